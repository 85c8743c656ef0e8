/*
 * Puts a search field into the bottom toolbar and starts the header's search with its text.
 * InitEditor makes the field in the visible menu row; when OnEditorActivated finds none, it makes
 * one in a hidden frame, so a search can run without a visible field. _field and _hidden together
 * tell which of the two exists, and MakeField replaces a hidden field by a visible one when
 * InitEditor comes later. Typing and Enter come back from the field as OnEditorModified and
 * OnEditorActivated.
 */
#include "LYRCAfrSearchSignatureControllerBase.h"

#include "LYRAfrBottomToolbar.h"
#include "LYRAfrBottomToolbarHeader.h"
#include "LYRAfrLevels.h"
#include "LYRAfrWidgetWrappers.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrMenu.h"
#include "LYRDlgPlainControls.h"
#include "LYRICAfrComponent.h"
#include "LYRSYP.h"
#include "LYRXAfrServices.h"

LYR_DEFINE_CLASS(LYRCAfrSearchSignatureControllerBase, LYRCAfrEditorControllerBase)

static constexpr char kField[] = "LYRAfrSearchFieldMenu", kClassicField[] = "LYRAfrRAZSearchStr";

LYRCAfrSearchSignatureControllerBase::LYRCAfrSearchSignatureControllerBase(const LYRString& headerId)
    : LYRCAfrEditorControllerBase(kField), _header(headerId) {}
// A null header is accepted and leaves the ID empty.
LYRCAfrSearchSignatureControllerBase::LYRCAfrSearchSignatureControllerBase(LYRCommandHeader* headerOrNull)
    : LYRCAfrSearchSignatureControllerBase(headerOrNull ? LYRString(headerOrNull->GetID()) : LYRString()) {}
// The field stands in a row that belongs to the toolbar, so it has to be removed here and does not
// go with the controller by itself.
LYRCAfrSearchSignatureControllerBase::~LYRCAfrSearchSignatureControllerBase() { RemoveField(); }

namespace {

// Tells the controller when the user types, and when he presses Enter. Leaving the field starts nothing.
class SearchField : public LYRAfrComboWrapper {
 public:
  SearchField(LYRDialog* row, LYRCAfrSearchSignatureControllerBase* controller)
      : LYRAfrComboWrapper(row, kField, true, false), _controller(controller) {
    // Through this reference, -> is the wrapper's own operator and reaches the combo; on `this` it
    // would be plain member access.
    LYRAfrComboWrapper& combo = *this;
    combo->SetComboFather(this);
    AddAnalyseNotificationCB(combo->GetWrappedCombo(), combo->GetComboEditModifyNotification(), &SearchField::OnTyped);
    AddAnalyseNotificationCB(combo->GetWrappedCombo(), combo->GetComboModifyExtNotification(), &SearchField::OnEntered);
  }
  LYRUnicodeString GetText() {
    LYRUnicodeString text;
    (*this)->GetField(text);
    return text;
  }

 private:
  void OnTyped(LYRCommand*, LYRNotification*, void*) {
    if (_controller) _controller.Get()->OnEditorModified(GetText());
  }
  void OnEntered(LYRCommand*, LYRNotification*, void*) {
    if (_controller) _controller.Get()->OnEditorActivated(GetText());
  }
  // Weak, so a notification that comes after the controller's end finds null and is dropped.
  const LYRWeak<LYRCAfrSearchSignatureControllerBase> _controller;
};

}  // namespace

// Looks the header up by its ID at each call instead of keeping a pointer; callers must be ready
// for null.
LYRCommandHeader* LYRCAfrSearchSignatureControllerBase::GetSearchHeader() const {
  return LYRCommandHeader::GetHeaderFromList(_header, 1);
}

HRESULT LYRCAfrSearchSignatureControllerBase::InitEditor() {
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  if (!LYR_CHECK(bar, "pSignatureContainer")) return E_FAIL;
  constexpr float kRetina = 2;
  LYRVizViewer* viewer = bar->GetCurrentViewer();
  // Without a viewer the density is not asked for and the flag is 0. A density of 2 gives 1, one
  // of 1.5 gives 0.
  const bool fine = viewer && LYRAfrIsMobileSource() && LYRXAfrServices::GetDensityFromViewer(viewer) >= kRetina;
  LYRSYP::Set(GetMenuEditor(), "RetinaFlag", int(fine));
  LYRCmdAccess *field = bar->GetChild(kField), *classic = bar->GetChild(kClassicField);
  if (!LYR_CHECK(field, "pNewSearch")) return E_FAIL;
  if (!LYR_CHECK(classic, "pOldSearch") || !bar->GetMenuRow()) return E_FAIL;
  // The two fields are swapped only now that both and the menu row are known to exist, so a
  // failure above leaves the toolbar showing what it showed.
  field->SetVisibility(1);
  classic->SetVisibility(0);
  MakeField(bar->GetMenuRow());
  // MakeField may have kept an earlier visible field, whose old text goes here.
  SetEditorText("");
  if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument())
    AddCallback(this, window, LYRApplicationDocument::DOCUMENT_WINDOW_MOVED(),
                &LYRCAfrSearchSignatureControllerBase::OnWindowMoved);
  return S_OK;
}

void LYRCAfrSearchSignatureControllerBase::MakeField(LYRDialog* place) {
  // A field that is already in the visible row is kept. One in the hidden frame is removed and
  // made again in the new place.
  if (_field && !_hidden) return;
  RemoveField();
  auto* field = new SearchField(place, this);
  _field = field;
  if (const LYRHandle<LYRAfrBottomToolbarHeader> header = GetSearchHeader()) header->ShowTextsOf(*field);
}

// The field goes before the frame that may hold it. With _hidden cleared, the next field counts as
// visible unless OnEditorActivated sets _hidden again.
void LYRCAfrSearchSignatureControllerBase::RemoveField() {
  LYRCommandDeletion(_field.Get());
  LYRDialogProtected::Deletion(_hidden.Get());
  _hidden = nullptr;
}

// Answers E_NOTIMPL also when the search has started: the results are left to the library that searches.
HRESULT LYRCAfrSearchSignatureControllerBase::OnEditorActivated(const LYRUnicodeString& text) {
  const LYRHandle<LYRAfrBottomToolbarHeader> header = GetSearchHeader();
  if (!header) return E_FAIL;
  if (!_field) {
    auto* hidden = new LYRDlgFrame(LYRApplicationFrame::GetFrame()->GetMainWindow(), "FakeComboPlace");
    hidden->SetVisibility(LYRDlgHidden);
    MakeField(hidden);
    // Set only after MakeField, which calls RemoveField: set earlier, the frame would be deleted
    // just before the field is made in it.
    _hidden = hidden;
  }
  // The search is given the field, not the text, so the text must be in the field first.
  SetEditorText(text);
  header->StartTarget(static_cast<SearchField*>(_field.Get()));
  return E_NOTIMPL;
}

HRESULT LYRCAfrSearchSignatureControllerBase::SetEditorText(const LYRUnicodeString& text) {
  if (!_field) return E_FAIL;
  // The cast holds because MakeField is where _field is set, and it makes a SearchField.
  auto* field = static_cast<SearchField*>(_field.Get());
  // After Enter the text comes from this same field, and the comparison spares writing it back.
  if (field->GetText() != text) (*field)->SetField(text);
  return S_OK;
}

HRESULT LYRCAfrSearchSignatureControllerBase::SetVisibilityList(unsigned char on) {
  const LYRHandle<LYRCAfrMenu> menu = GetMenuEditor();
  if (!menu) return E_FAIL;
  menu->SetContentVisibleFlag(on, 1);
  return S_OK;
}

void LYRCAfrSearchSignatureControllerBase::OnWindowMoved(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetVisibilityList(0);
}
