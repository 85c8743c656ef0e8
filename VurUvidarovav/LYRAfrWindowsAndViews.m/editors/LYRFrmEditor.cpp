/*
 * Builds an editor around a document or a container and keeps what belongs to it: selector, object
 * sets, undo engine, active object, header tables and OLE document. Both constructors go through
 * Init, whose order matters. An editor with a parent starts with the parent's sets and puts its
 * selector below the parent's. Changes of the active object go to the frame context and those of
 * windows to the current layout, and without a context or layout these requests have no effect
 * there.
 */
#include "LYRFrmEditor.h"

#include "LYRActiveObject.h"
#include "LYRAfrEditorMenu.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRCommandHeaderList.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDiaNoEngine.h"
#include "LYRDlgDecorator.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYREditingContext.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmCompassCommand.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmLayout.h"
#include "LYRFrmRollAvailability.h"
#include "LYRFrmWindow.h"
#include "LYRISO.h"
#include "LYROleDocument.h"
#include "LYRP3Editor.h"
#include "LYRSDO.h"
#include "LYRStorage.h"
#include "UndoJournal.h"

LYR_DEFINE_CLASS(LYRFrmEditor, LYRCommand)
LYR_DEFINE_EVENT(LYRFrmEditor, EDITOR_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmEditor, EDITOR_DEACTIVATED)
LYR_DEFINE_EVENT(LYRFrmEditor, EDITOR_CLOSE_ENDED)
LYR_DEFINE_EVENT(LYRFrmEditor, UIACTIVEOBJECT_TOBECHANGED)
LYR_DEFINE_EVENT(LYRFrmEditor, UIACTIVEOBJECT_CHANGED)
LYR_DEFINE_EVENT(LYRFrmEditor, UIACTIVEOBJECT_CHANGECOMPLETED)
LYR_DEFINE_EVENT(LYRFrmEditor, LYRFRM_CURRENT_COMMAND_END)
LYR_DEFINE_EVENT(LYRFrmEditor, CURRENTLOCALAXISSYSTEM_CHANGED)
LYR_DEFINE_EVENT(LYRFrmEditor, CURRENTLOCALAXISSYSTEM2D_CHANGED)
LYR_DEFINE_EVENT(LYRFrmEditor, SELECTIONSET_ACTIVATED)

namespace {

int editorCount = 0;  // how many have been made; numbers their names
// Set through SetInitByOleDocument before an editor is made. The next Init uses it up, so it holds
// for one editor only.
bool initByOleDocument = false;

}  // namespace

// Construction

LYRFrmEditor::LYRFrmEditor(LYRDocument* documentOrNull, LYRFrmEditor* parent)
    : LYRCommand(nullptr, "LYRFrmEditor" + LYRString::BuildFromNum(editorCount)), _document(documentOrNull) {
  Init(parent);
  // Only an editor with a document is counted there.
  if (documentOrNull) documentOrNull->ChangeEditorCount(1);
}

LYRFrmEditor::LYRFrmEditor(LYRIContainer* container, LYRFrmEditor* parent)
    : LYRCommand(nullptr, "LYRFrmEditor" + LYRString::BuildFromNum(editorCount)), _container(container) {
  // As _document stays null, Init makes no LYROleDocument, and SaveToStorage gives E_FAIL.
  Init(parent);
}

// In this order: each part relies on those before it.
void LYRFrmEditor::Init(LYRFrmEditor* parent) {
  _editingContext = LYRNew<LYREditingContext>(this);
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->AddEditor(this);
  if (LYRFrmRollAvailability* availability = LYRFrmRollAvailability::GetInstance()) availability->AddEditor(this);
  // The name of the editor has already used the old number, and the selector and the sets come
  // after this line. So "LYRFrmEditor0" gets a selector named "CommandSelector1".
  ++editorCount;
  // Must be set before MakeSelector and MakeSets, which both ask for the parent.
  _parent = parent;
  _contextualMenu = LYRAfrBuildEditorMenu(true);
  MakeSelector();
  MakeSets();
  MakeUndoEngine();
  _dropSource = LYRNew<LYRFrmDropSource>(this);
  _dropTarget = LYRNew<LYRFrmDropTarget>(this);
  _activeObject = LYRNew<LYRActiveObject>(this);
  _activeObject->SetDefaultUIActivationSite(_document.Get());
  MakeDecorator();
  if (_document && !initByOleDocument) {
    _ownOleDocument = LYRNew<LYROleDocument>(_document.Get()->IsA(), this);
    // _ownOleDocument keeps the object alive, while _oleDocument is the one in use. SetOleDocument
    // can later put the document of a container in its place.
    _oleDocument = _ownOleDocument.Get();
  }
  // Reset even if no OLE document was due, or the next editor would go without one, too.
  initByOleDocument = false;
}

void LYRFrmEditor::MakeSelector() {
  // Without a parent, the selector goes below the common one of the application.
  LYRCommand* above = _parent ? _parent.Get()->GetCommandSelector() : LYRCommandSelector::GetCommandSelectorInstance();
  SetCommandSelector(new LYRCommandSelector(above, "CommandSelector" + LYRString::BuildFromNum(editorCount)));
  SetFather(_selector.Get());
  // When this command ends, the selector announces NoMoreActivatedLYRCommand, and that starts the default command.
  (new LYRCommand(_selector.Get()))->RequestDelayedDestruction();
}

void LYRFrmEditor::MakeSets() {
  if (_parent) {
    // Both editors now share the same set objects, so a selection in one is the selection of the
    // other. _setsOfParent remembers which ones came from the parent, for ReplaceISO must not
    // empty those.
    _sets = _setsOfParent = _parent.Get()->_sets;
  } else {
    _sets.highlighted = LYRNew<LYRHSO>();
    _sets.preselected = LYRNew<LYRPSO>();
    _sets.selected = LYRNew<LYRCSO>(_sets.highlighted.Get());
    for (const LYRDisplayType type : {LYRDisplayNormal, LYRDisplayFurtive, LYRDisplayBackground}) {
      _sets.interactive[type] = LYRNew<LYRISO>(this, type);
    }
    _sets.displayed = LYRNew<LYRSDO>();
  }
  // The callback is tied to the preselection set, so that set must be in place by now.
  OpenCBPSO();
}

void LYRFrmEditor::MakeUndoEngine() {
  _undoEngine = LYRNew<LYRDiaNoEngine>(this);
  // asModel is 0: the object is the model itself, and no document is looked for under the name "Journaling".
  LYRAfrAddToUndoRedoManagement(LYRNew<LYRAfrModelUndoRedoManagerForJournaling>(this).Get(), "Journaling", 0, 0);
  // Needs the selection set, so MakeSets has to run first.
  _sets.selected->AddToUndoRedoManagement();
}

void LYRFrmEditor::MakeDecorator() {
  auto* decorator = new LYRDlgDecorator(LYRApplicationFrame::FindApplicationDocument(), GetName() + "Decorator");
  decorator->SetFather(_selector.Get());
  _decorator = decorator;
}

// Parts of the editor

LYRDocument* LYRFrmEditor::GetDocument() { return _document.Get(); }
LYRIContainer* LYRFrmEditor::GetContainer() { return _container.Get(); }
// The caller gets a reference of its own and has to release it, unlike with GetDocument or
// GetContainer.
LYRBaseUnknown* LYRFrmEditor::GetEditedContents() const { return LYRBaseUnknown_var(_editedContents.Get()).Detach(); }
LYRCommandSelector* LYRFrmEditor::GetCommandSelector() const { return _selector.Get(); }
LYREditingContext* LYRFrmEditor::GetEditingContext() const { return _editingContext.Get(); }
LYRP3Editor* LYRFrmEditor::GetP3Editor() {
  // Made at the first request, as not every editor needs one.
  if (!_p3Editor) _p3Editor = LYRNew<LYRP3Editor>(this);
  return _p3Editor.Get();
}
LYRDiaNoEngine* LYRFrmEditor::GetNoEngine() const { return _undoEngine.Get(); }
LYRActiveObject* LYRFrmEditor::InternalGetActiveObject() const { return _activeObject.Get(); }
LYRDlgDecorator* LYRFrmEditor::GetDecorator() const { return _decorator.Get(); }
LYRCmdContainer* LYRFrmEditor::GetContextualMenu() { return _contextualMenu.Get(); }
LYRFrmDropSource* LYRFrmEditor::GetDropSource() { return _dropSource.Get(); }
void LYRFrmEditor::SetDropSource(LYRFrmDropSource* source) { _dropSource = source; }
LYRFrmDropTarget* LYRFrmEditor::GetDropTarget() { return _dropTarget.Get(); }
void LYRFrmEditor::SetDropTarget(LYRFrmDropTarget* target) { _dropTarget = target; }

int LYRFrmEditor::SaveToStorage(IStorage* storage, int sameAsLoad) {
  static LYRTrace trace("OLEFRM");
  if (!_document) return E_FAIL;
  const LYRUnicodeString name = LYRStorageName(storage, _document.Get()->IsA());
  const HRESULT rc = sameAsLoad ? LYRDocumentServices::SaveAs(_document.Get(), name, "", true)
                                : LYRDocumentServices::SaveCopy(_document.Get(), name);
  if (trace.IsActive()) trace.Print("LYRFrmEditor::SaveToStorage %s: %x\n", name.ConvertToChar(), unsigned(rc));
  // Every failure becomes E_FAIL and every success S_OK. The exact code appears only in the trace.
  return FAILED(rc) ? E_FAIL : S_OK;
}

// Active objects. Each change goes through the frame context, which announces it.

const LYRPathElement& LYRFrmEditor::GetActivePath() {
  // Init makes _activeObject near its end. Whoever asks earlier, for instance while the editor is
  // being added to the context, gets the empty path.
  return _activeObject ? _activeObject->GetActivePath() : LYRPathElement::GetEmptyPath();
}
const LYRPathElement& LYRFrmEditor::GetUIActiveObject() {
  return _activeObject ? _activeObject->GetUIActiveObject() : LYRPathElement::GetEmptyPath();
}

void LYRFrmEditor::SetActivePath(const LYRPathElement& path) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetActivePath(path, this, 1);
}

HRESULT LYRFrmEditor::SetActivePath(LYRPathElement* path, unsigned char edition) {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  // This overload reports the result. Without a frame context nothing changes, and the caller gets
  // E_FAIL.
  return context ? context->SetActivePath(path, this, edition) : E_FAIL;
}

void LYRFrmEditor::SetUIActiveObject(const LYRPathElement& path) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetUIActivePath(path, this);
}

LYRHandle<LYRInPlaceSite> LYRFrmEditor::GetActivationSite() {
  return _activeObject ? _activeObject->GetActivationSite() : LYRInPlaceSite_var();
}

LYRHandle<LYRInPlaceSite> LYRFrmEditor::GetDeactivationSite() {
  return _activeObject ? _activeObject->GetDeactivationSite() : LYRInPlaceSite_var();
}

// Sets

LYRCSO* LYRFrmEditor::GetCSO() const { return _sets.selected.Get(); }
LYRHSO* LYRFrmEditor::GetHSO() const { return _sets.highlighted.Get(); }
LYRPSO* LYRFrmEditor::GetPSO() const { return _sets.preselected.Get(); }
LYRISO* LYRFrmEditor::GetISO() const { return _sets.interactive[LYRDisplayNormal].Get(); }
LYRISO* LYRFrmEditor::GetFurtiveISO() const { return _sets.interactive[LYRDisplayFurtive].Get(); }
LYRISO* LYRFrmEditor::GetBackgrdISO() const { return _sets.interactive[LYRDisplayBackground].Get(); }
LYRSDO* LYRFrmEditor::GetSDO() const { return _sets.displayed.Get(); }

void LYRFrmEditor::SetCSO(LYRCSO* set) { _sets.selected = set; }
void LYRFrmEditor::SetHSO(LYRHSO* set) { _sets.highlighted = set; }
void LYRFrmEditor::SetSDO(LYRSDO* set) { _sets.displayed = set; }
void LYRFrmEditor::SetISO(LYRISO* set) { ReplaceISO(LYRDisplayNormal, set); }
void LYRFrmEditor::SetFurtiveISO(LYRISO* set) { ReplaceISO(LYRDisplayFurtive, set); }
void LYRFrmEditor::SetBackgrdISO(LYRISO* set) { ReplaceISO(LYRDisplayBackground, set); }

void LYRFrmEditor::ReplaceISO(int type, LYRISO* set) {
  LYRHandle<LYRISO>& place = _sets.interactive[type];
  // Without this test, setting the same set again would empty it while it stays in use.
  if (set == place.Get()) return;
  // A set that came from the parent is still in use there, so only one of the editor's own is
  // emptied.
  if (place && place != _setsOfParent.interactive[type]) place->Clean();
  place = set;
}

void LYRFrmEditor::SetPSO(LYRPSO* set) {
  if (set == GetPSO()) return;
  // The callback hangs on the old set, so it must be removed while GetPSO still gives that one.
  // OpenCBPSO then subscribes to the new set.
  CloseCBPSO();
  _sets.preselected = set;
  OpenCBPSO();
}

void LYRFrmEditor::OpenCBPSO() {
  // A non-zero _preselection means that the callback is there, so a second call adds no other.
  if (!_preselection) _preselection = AddCallback(this, GetPSO(), LYRPSO::SO_NOTIFICATION(), &LYRFrmEditor::PSOChanged);
}

// The zero left in _preselection lets OpenCBPSO subscribe again.
void LYRFrmEditor::CloseCBPSO() { RemoveCallback(this, GetPSO(), std::exchange(_preselection, 0)); }

// Header tables

LYRCommandHeaderList* LYRFrmEditor::GetHeaderList(const LYRString& workshop) const {
  for (const auto& [name, list] : _headerLists) {
    if (name == workshop) return list.get();
  }
  return nullptr;
}

// The editor takes ownership of the list. Null removes the table of this workshop, and for an
// unknown workshop null does nothing.
void LYRFrmEditor::SetHeaderList(const LYRString& workshop, LYRCommandHeaderList* orNull) {
  std::unique_ptr<LYRCommandHeaderList> former;  // destroyed at the end, for its headers may still ask for their table
  const auto place =
      std::find_if(_headerLists.begin(), _headerLists.end(), [&](const auto& kept) { return kept.first == workshop; });
  if (place == _headerLists.end()) {
    if (orNull) _headerLists.emplace_back(workshop, orNull);
    return;
  }
  // Going on with the same pointer would delete the table while it is still listed.
  if (place->second.get() == orNull) return;
  // From here on GetHeaderList finds the new table, or none after the erase below, even while the
  // headers of the former one are being destroyed.
  former = std::exchange(place->second, std::unique_ptr<LYRCommandHeaderList>(orNull));
  if (!orNull) _headerLists.erase(place);
}

LYRCommandHeaderList* LYRFrmEditor::GetUnsubscribedHeaderList() {
  if (!_unsubscribedHeaders) _unsubscribedHeaders = std::make_unique<LYRCommandHeaderList>(1);
  return _unsubscribedHeaders.get();
}

// Windows

void LYRFrmEditor::Show() {
  // An editor that already has a window gets no second one from here.
  if (_windowCount > 0) return;
  LYRFrmWindow* window = CreateDefaultWindow();
  LYRFrmLayout::ShowNewWindow(window);
  (new LYRCommand(nullptr, "EditorInitializer", LYRCommandExclusive))->RequestDelayedDestruction();
}

void LYRFrmEditor::ActivateByWindow() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout || _windowCount == 0) return;
  // The latest window comes first, so the one chosen is the window of this editor that was used
  // last. If the order is one of another editor, then two of this one, the second in the list
  // becomes current.
  for (LYRFrmWindow* window : LYRList<LYRFrmWindow*>(layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::LatestFirst))) {
    if (window->GetEditor() != this) continue;
    layout->SetCurrentWindow(window);
    return;
  }
}

void LYRFrmEditor::SetWindowName(const LYRUnicodeString& name) {
  // Comes before the test for a layout, so the name is passed on even when there are no windows to
  // rename.
  if (this == GetCurrentEditor()) LYRFrmAbendInfo::Get()->SetDocument(name);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return;
  // The loop runs over a copy of the list, so a change in the layout during SetBaseName does not
  // upset it.
  for (LYRFrmWindow* window : LYRList<LYRFrmWindow*>(layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored))) {
    if (window->GetEditor() == this) window->SetBaseName(name);
  }
}

void LYRFrmEditor::AddWindow(LYRFrmWindow*) {
  // Show, ActivateByWindow and SetOleDocument rely on this count to know whether the editor has a
  // window.
  ++_windowCount;
  // If the OLE document is set after the window has come, SetOleDocument does the locking.
  if (_oleDocument) _oleDocument.Get()->LockByWindow(1);
}

// Axes

void LYRFrmEditor::GetCurrentLocalAxisSystemInfo(LYRUnicodeString& name, int& type) const {
  name = _axisName;
  type = _axisType;
}

void LYRFrmEditor::SetCurrentLocalAxisSystem(const LYRMathAxis& axis, const LYRUnicodeString* nameOrNull, int type) {
  _axis = axis;
  _axisType = type;
  // Null keeps the former name, while axis and type are replaced in any case. All three are stored
  // before the event, so listeners read the new values.
  if (nameOrNull) _axisName = *nameOrNull;
  LYRFrmLayout::AnnounceOnLayout(CURRENTLOCALAXISSYSTEM_CHANGED(), this);
}

void LYRFrmEditor::SetCurrentLocalAxisSystem2D(const LYRMathAxis2D& axis) {
  _axis2D = axis;
  LYRFrmLayout::AnnounceOnLayout(CURRENTLOCALAXISSYSTEM2D_CHANGED(), this);
}

// Compass

LYRBaseUnknown* LYRFrmEditor::GetCompass(int level) { return _compass ? _compass.Get()->GetCompass(level) : nullptr; }

void LYRFrmEditor::SetCompass(LYRBaseUnknown* compass, int level) {
  // The command is made with the first compass. Until then GetCompass gives null for every level.
  if (!_compass) _compass = new LYRFrmCompassCommand(this);
  _compass.Get()->SetCompass(compass, level);
}

// The document as an embedded one

LYROleDocument* LYRFrmEditor::GetOleDocument() const { return _oleDocument.Get(); }
void LYRFrmEditor::SetInitByOleDocument(int byIt) { initByOleDocument = byIt != 0; }

void LYRFrmEditor::SetOleDocument(LYROleDocument* ofContainerOrNull) {
  if (ofContainerOrNull == _oleDocument.Get()) return;
  // The handles keep both objects alive to the end of the method, though _ownOleDocument is
  // emptied here. If the editor's own document was in use, both refer to the same object.
  const LYRHandle<LYROleDocument> former = _oleDocument.Get(), own = std::exchange(_ownOleDocument, nullptr);
  _oleDocument = ofContainerOrNull;
  // The new document is locked before the former one is unlocked, so with a window open there is
  // no moment without a lock.
  if (ofContainerOrNull && _windowCount) ofContainerOrNull->LockByWindow(1);
  if (former) former->LockByWindow(0);
  if (own) own->SetFrmEditor(nullptr);  // so that the end of `own` does not close the editor
}

int LYRFrmEditor::IsOleEmbedded() const {
  return _oleDocument && _oleDocument.Get()->GetInsertionType() == LYROleDocument::Embedded;
}

void LYRFrmEditor::NotifyDataChange() {
  if (_oleDocument) _oleDocument.Get()->NotifyDataChange();
}

void LYRFrmEditor::NotifySave() {
  if (_oleDocument) _oleDocument.Get()->NotifySave();
}

void LYRFrmEditor::ROTRegister(const LYRString& name) {
  if (_oleDocument) _oleDocument.Get()->ROTRegister(name);
}
