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
LYRCAfrSearchSignatureControllerBase::LYRCAfrSearchSignatureControllerBase(LYRCommandHeader* headerOrNull)
    : LYRCAfrSearchSignatureControllerBase(headerOrNull ? LYRString(headerOrNull->GetID()) : LYRString()) {}
LYRCAfrSearchSignatureControllerBase::~LYRCAfrSearchSignatureControllerBase() {
  LYRCommandDeletion(_combo.Get());
  LYRDialogProtected::Deletion(_place.Get());
}

LYRCommandHeader* LYRCAfrSearchSignatureControllerBase::GetSearchHeader() const {
  return LYRCommandHeader::GetHeaderFromList(_header, 1);
}

HRESULT LYRCAfrSearchSignatureControllerBase::InitEditor() {
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  if (!LYR_CHECK(bar, "pSignatureContainer")) return E_FAIL;
  constexpr float kRetina = 2;
  LYRVizViewer* viewer = bar->GetCurrentViewer();
  const bool fine = viewer && LYRAfrIsMobileSource() && LYRXAfrServices::GetDensityFromViewer(viewer) >= kRetina;
  LYRSYP::Set(GetMenuEditor(), "RetinaFlag", int(fine));
  LYRCmdAccess *field = bar->GetChild(kField), *classic = bar->GetChild(kClassicField);
  if (!LYR_CHECK(field, "pNewSearch")) return E_FAIL;
  field->SetVisibility(1);
  if (!LYR_CHECK(classic, "pOldSearch")) return E_FAIL;
  classic->SetVisibility(0);
  SetEditorText("");
  if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument())
    AddCallback(this, window, LYRApplicationDocument::DOCUMENT_WINDOW_MOVED(),
                &LYRCAfrSearchSignatureControllerBase::OnWindowMoved);
  return S_OK;
}

// Answers E_NOTIMPL after a start, too: what is found is the library's affair.
HRESULT LYRCAfrSearchSignatureControllerBase::OnEditorActivated(const LYRUnicodeString& text) {
  const LYRHandle<LYRAfrBottomToolbarHeader> header = GetSearchHeader();
  if (!header) return E_FAIL;
  if (!_combo) {
    auto* place = new LYRDlgFrame(LYRApplicationFrame::GetFrame()->GetMainWindow(), "FakeComboPlace");
    place->SetVisibility(LYRDlgHidden);
    _place = place;
    _combo = new LYRAfrComboWrapper(place, "FakeComboWrapper", true, true);
  }
  auto* combo = static_cast<LYRAfrComboWrapper*>(_combo.Get());
  (*combo)->SetField(text);
  header->StartTarget(combo);
  return E_NOTIMPL;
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
