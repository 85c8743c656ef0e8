/*
 * Decides what happens when files, text, a command or the selection are dragged over the viewers
 * of an editor. A taker of files that accepts an enter, move, leave or drop keeps that step from
 * the selected object. Begin and End bracket the state that one target keeps for a drag, whereas
 * SelectionDrag is shared by all targets, since the selection can pass from one viewer to another.
 * A notification set through the Set...Notif methods marks the drag as one of the selection, so it
 * has to be there before the step it belongs to.
 */
#include "LYRFrmDragAndDrop.h"

#include "l_LYRApplicationFrame.h"
#include "LYRActiveObject.h"
#include "LYRAfrDropInterfaces.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYRCSO.h"
#include "LYRDataObject.h"
#include "LYRDlgValues.h"
#include "LYRDrag.h"
#include "LYRFiles.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRInteractiveApplication.h"
#include "LYRPathElement.h"
#include "LYRViewer.h"

LYR_DEFINE_CLASS(LYRFrmDropSource, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRFrmDropTarget, LYRViewerDropTarget)

namespace {

// A drag of the selection, which may lead from one viewer to another.
struct SelectionDrag {
  enum { Inside, Outside, Nowhere } state = Nowhere;  // Inside: over the empty part of a viewer; Nowhere: not there yet
  LYRWeak<LYRFrmEditor> editor;                       // where the drag began
  LYRWeak<LYRViewer> viewer;

  // The record is never deleted, so it stays valid at program exit, whatever the order in which
  // static objects are destroyed.
  static SelectionDrag& Current() {
    static auto* const drag = new SelectionDrag;
    return *drag;
  }
};

// Gives the first selected object that has the interface and passes Test. If the second and third
// of three qualify, the second alone is told of the drag. Elements that are no paths are skipped,
// and an empty selection gives null.
LYRIDroppableInViewerEmptiness_var FindDroppable(LYRFrmEditor* editorOrNull) {
  const LYRCSO* selection = editorOrNull ? editorOrNull->GetCSO() : nullptr;
  for (int i = 1; selection && i <= selection->GetSize(); ++i) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(selection->GetElement(i));
    const LYRIDroppableInViewerEmptiness_var object = path ? path->GetLeaf() : nullptr;
    if (object && object->Test()) return object;
  }
  return nullptr;
}

// The current editor may change on the way, so the one where the drag began goes first. The
// current one serves before a start is recorded, or when that editor is gone.
LYRFrmEditor* GetEditorOfDrag() {
  const SelectionDrag& drag = SelectionDrag::Current();
  return drag.editor ? drag.editor.Get() : LYRFrmEditor::GetCurrentEditor();
}

LYRIDroppableInViewerEmptiness_var DraggedObject() { return FindDroppable(GetEditorOfDrag()); }

// DragOver calls this at every move, but the state lets Enter through just once until the pointer
// leaves. The argument is null when the pointer comes from an object and not from outside the
// viewer.
void EnterEmptiness(LYRBeginPreDrop* beginOrNull) {
  SelectionDrag& drag = SelectionDrag::Current();
  const LYRIDroppableInViewerEmptiness_var object = DraggedObject();
  if (!object || drag.state == SelectionDrag::Inside) return;
  drag.state = SelectionDrag::Inside;
  object->Enter(beginOrNull, drag.viewer.Get(), LYRViewer::GetCurrentViewer());
}

void LeaveEmptiness(LYREndPreDrop* endOrNull) {
  SelectionDrag& drag = SelectionDrag::Current();
  const LYRIDroppableInViewerEmptiness_var object = DraggedObject();
  if (!object || drag.state != SelectionDrag::Inside) return;
  // Outside, not Nowhere: the object has been entered once, and CancelDrag must still be able to
  // tell it of the end.
  drag.state = SelectionDrag::Outside;
  object->Leave(endOrNull);
}

// Files

typedef HRESULT (LYRIAfrDnDExternalObjects::*FileStep)(const LYRListValLYRUnicodeString& files);

LYRDataObject* GetDragData() {
  const auto* application = LYRInteractiveApplication::Get();
  return application ? application->GetDragDataObject() : nullptr;
}

// The names under which add-ons register to take files, in the order in which they are asked: workbench and workshop of the
// editor, the application, the extension of the files.
std::vector<LYRString> TakersOf(const LYRListValLYRUnicodeString& files, LYRFrmEditor* editorOrNull) {
  std::vector<LYRString> names;
  // An object that is active in place can have another workshop than the frame context, so its
  // workshop is looked up by name. If the frame or the workshop is not found, the workbench name
  // stays empty and OfferFiles skips it.
  if (editorOrNull && editorOrNull->GetActivePath().FindElement(IID_LYRIUIActivate)) {
    const LYRString name = editorOrNull->InternalGetActiveObject()->GetWorkshopOf(editorOrNull->GetActivePath());
    const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
    const LYRCmdWorkshop* workshop = frame ? l_LYRApplicationFrame::GetWorkshop(frame->GetFirstWorkshop(), name) : nullptr;
    const LYRCmdWorkbench* workbench = workshop ? workshop->GetCurrentWorkbench() : nullptr;
    names = {workbench ? workbench->GetName() : LYRString(), name};
  } else if (const LYRFrmContext* context = LYRFrmContext::GetContext(); context && context->GetEditor() == editorOrNull) {
    names = {context->GetWorkbenchName(), context->GetWorkshopName()};
  }
  // The application exists here, because OfferFiles has already got the dragged data from it.
  names.push_back(LYRInteractiveApplication::Get()->IsA());
  names.push_back(LYRFrmDropTarget::GetUniqueExtension(files));
  return names;
}

// Offers a step of the drag to the object under the pointer, then to add-ons. True: one of them has taken it.
bool OfferFiles(FileStep step, const LYRPathElement* pathOrNull, LYRFrmEditor* editorOrNull) {
  LYRListValLYRUnicodeString files;
  LYRDataObject* data = GetDragData();
  if (!data || !LYRGetFilesFromDataObject(data, files)) return false;
  // Nothing but S_OK counts as taken. S_FALSE or an error passes the files on to the next taker.
  const auto takes = [&](const LYRIAfrDnDExternalObjects_var& taker) { return taker && (taker.Get()->*step)(files) == S_OK; };
  if (pathOrNull && takes(pathOrNull->Search<LYRIAfrDnDExternalObjects>())) return true;
  for (const LYRString& name : TakersOf(files, editorOrNull)) {
    // For files with the extension "part", the last name asked is "part_AfrDropOnApplication". The
    // loop ends at the first taker, so the later ones do not hear of this step.
    if (!name.IsEmpty() && takes(LYRExtensionOf<LYRIAfrDnDExternalObjects>(name + "_AfrDropOnApplication"))) return true;
  }
  return false;
}

// Text

LYRUnicodeString DraggedText() {
  // The name of a dragged command counts as text, too, and then the data object is not asked.
  const LYRString command = LYRGetDraggedCommand();
  LYRDataObject* data = command.IsEmpty() ? GetDragData() : nullptr;
  return data ? LYRGetStringFromDataObject(data) : LYRUnicodeString(command);
}

}  // namespace

LYRFrmDropTarget::LYRFrmDropTarget(LYRFrmEditor* editor) : _editor(editor) {}
LYRFrmEditor* LYRFrmDropTarget::GetEditor() const { return _editor.Get(); }

// A viewer in an auxiliary window leads to the editor of the window it belongs to. The search ends
// at the first window that shows the viewer, even if that window has no editor and the result is
// null.
LYRViewerDropTarget* LYRFrmDropTarget::Find(LYRViewer* viewer) {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout || !viewer) return nullptr;
  for (LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored)) {
    bool shows = window->GetViewer() == viewer;
    for (const LYRFrmAuxWindow* auxiliary : window->GetAuxWindowList()) shows = shows || auxiliary->GetViewer() == viewer;
    if (shows) return window->GetEditor() ? window->GetEditor()->GetDropTarget() : nullptr;
  }
  return nullptr;
}

// The extension of the first file, if the names of all others end with it, too: "b.xpart" counts as a "part".
LYRString LYRFrmDropTarget::GetUniqueExtension(const LYRListValLYRUnicodeString& files) {
  LYRString extension;
  for (const LYRUnicodeString& file : files) {
    LYRUnicodeString folder, name;
    LYRSplitPath(file, folder, name);
    const std::string text = LYRString(name).CastToCharPtr();
    const std::string ending = extension.CastToCharPtr();
    const size_t dot = text.rfind('.');
    // The list counts from 1, so this holds for all files but the first, which sets the extension.
    // With "a.part" first, "b.part" passes, while "b.txt" makes the result empty.
    if (&file != &files[1]) {
      if (text.size() <= ending.size() || !text.ends_with(ending)) return "";
    } else if (dot == std::string::npos || dot == 0 || dot + 1 == text.size()) {
      // There is no extension without a dot, with the only dot in front as in ".part", or with
      // nothing behind the dot as in "a.".
      return "";
    } else {
      // The last dot counts: in "a.b.part" it is at 3, and the text from 4 on is "part".
      extension = text.c_str() + dot + 1;
    }
  }
  return extension;
}

void LYRFrmDropTarget::SetDragBeginNotif(LYRBeginPreDrop* begin) { _ofSelection = begin; }
void LYRFrmDropTarget::SetDragNotif(LYRPreDrop* move) { _ofSelection = move; }
void LYRFrmDropTarget::SetDragEndNotif(LYREndPreDrop* end) { _ofSelection = end; }
void LYRFrmDropTarget::SetDropNotif(LYRDrop* drop) { _ofSelection = drop; }

bool LYRFrmDropTarget::TakesSelection() { return bool(FindDroppable(_editor.Get())); }

void LYRFrmDropTarget::Begin(Bits keys) {
  // Each enter and move comes through here, but the text is analyzed once for a drag. End makes
  // the next call start afresh.
  if (std::exchange(_begun, true)) return;
  LYRNoEffectOnPurpose = 0;
  const LYRString command = LYRGetDraggedCommand();
  _textWanted = LYRApplicationDocument::AnalyzeTextForDragEnterOrOver(DraggedText(), keys) == S_OK;
  static LYRTrace trace("CCP");
  trace.Print("LYRFrmDropTarget: command '%s', text %s\n", command.CastToCharPtr(), _textWanted ? "wanted" : "not wanted");
  if (_textWanted || command.IsEmpty()) return;
  // A command can be dropped only on the current editor. Over another one there is no header, so
  // DragOverRep does not accept the command for its own sake.
  if (_editor && _editor.Get() == LYRFrmEditor::GetCurrentEditor()) {
    _header = LYRCommandHeader::GetHeaderFromList(command, 1);
  } else {
    LYRNoEffectOnPurpose = 1;
  }
}

// Clears _header and _ofSelection as well, so a caller that still needs them must copy them first,
// as DragLeave and the drop methods do.
void LYRFrmDropTarget::End() {
  _begun = _textWanted = false;
  _header = nullptr;
  _ofSelection = nullptr;
  LYRNoEffectOnPurpose = 0;
}

HRESULT LYRFrmDropTarget::DragEnter(LYRDialog*, Bits keys, const LYRMathPoint2Df&, Bits, Bits& effect) {
  Begin(keys);
  // The first enter records where the drag began. Later ones, in other viewers, find an editor
  // there and leave the record as it is.
  if (SelectionDrag& drag = SelectionDrag::Current(); _ofSelection && !drag.editor) {
    drag.editor = LYRFrmEditor::GetCurrentEditor();
    drag.viewer = LYRViewer::GetCurrentViewer();
  }
  effect = LYRDropNone;
  if (OfferFiles(&LYRIAfrDnDExternalObjects::Enter, nullptr, _editor.Get())) return S_OK;
  if (_ofSelection) EnterEmptiness(LYRSysDynamicCast<LYRBeginPreDrop>(_ofSelection.Get()));
  return S_OK;
}

HRESULT LYRFrmDropTarget::DragOver(LYRDialog*, Bits keys, const LYRMathPoint2Df&, Bits allowed, Bits& effect) {
  Begin(keys);
  // If the text is wanted, the files are not offered at all. A non-zero effect then keeps the
  // selected object out of this step.
  effect = _textWanted || OfferFiles(&LYRIAfrDnDExternalObjects::Over, nullptr, _editor.Get()) ? LYRDropCopy : LYRDropNone;
  const LYRIDroppableInViewerEmptiness_var object = _ofSelection && !effect ? DraggedObject() : nullptr;
  if (!object) return S_OK;
  // With copy and move both allowed, the selection moves, or is copied while Ctrl is down. If copy
  // alone is allowed, it is copied. Without LYRDropCopy the effect stays none.
  if (allowed & LYRDropCopy) effect = allowed & LYRDropMove && !(keys & LYRDlgControl) ? LYRDropMove : LYRDropCopy;
  EnterEmptiness(nullptr);  // the pointer may come from an object
  if (auto* move = LYRSysDynamicCast<LYRPreDrop>(_ofSelection.Get())) object->Over(move);
  return S_OK;
}

// True: the path belongs to the selection that is dragged. Such an object is no target, so one may move it by less than its size.
static bool IsDragged(const LYRPathElement* path) {
  const LYRFrmEditor* editor = GetEditorOfDrag();
  return editor && path && editor->GetCSO()->Locate(path);
}

HRESULT LYRFrmDropTarget::DragOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) {
  // The dragged object counts as an empty part of the viewer. DragOver does not use the point, so
  // an empty one will do.
  if (_ofSelection && IsDragged(path)) return DragOver(area, keys, {}, allowed, effect);
  Begin(keys);
  // A command is taken here and not in DragOver, for it needs an object to work on.
  const bool wanted = _textWanted || _header || OfferFiles(&LYRIAfrDnDExternalObjects::Over, path, _editor.Get());
  effect = wanted ? LYRDropCopy : LYRDropNone;
  // Over another object the selection is no longer above emptiness. The next DragOver enters it
  // again.
  if (_ofSelection && !wanted) LeaveEmptiness(nullptr);
  return S_OK;
}

HRESULT LYRFrmDropTarget::DragLeave(LYRDialog*) {
  const LYRHandle<LYRNotification> ofSelection = _ofSelection;
  // The shared SelectionDrag is not reset here, because the drag may go on in another viewer.
  End();
  if (OfferFiles(&LYRIAfrDnDExternalObjects::Leave, nullptr, _editor.Get())) return S_OK;
  if (ofSelection) LeaveEmptiness(LYRSysDynamicCast<LYREndPreDrop>(ofSelection.Get()));
  return S_OK;
}

HRESULT LYRFrmDropTarget::Drop(LYRDialog*, Bits keys, const LYRMathPoint2Df&, Bits, Bits& effect) {
  // The calls below run code of others, which may release the last reference to this target.
  const LYRHandle<LYRFrmDropTarget> alive = this;
  const LYRHandle<LYRNotification> ofSelection = _ofSelection;
  End();
  effect = LYRDropNone;
  if (OfferFiles(&LYRIAfrDnDExternalObjects::Drop, nullptr, _editor.Get())) return S_OK;
  // Any result but E_FAIL means that the text has been dealt with, and the selection is then left
  // alone.
  if (LYRApplicationDocument::AnalyzeTextForDrop(DraggedText(), keys, nullptr) != E_FAIL || !ofSelection) return S_OK;
  const LYRIDroppableInViewerEmptiness_var object = DraggedObject();
  // The object is looked up before this line, since the search needs the recorded editor. The
  // record is cleared before Drop runs, so whatever Drop calls finds no drag under way.
  SelectionDrag::Current() = {};
  if (object) object->Drop(LYRSysDynamicCast<LYRDrop>(ofSelection.Get()));
  return S_OK;
}

// The command that is dropped works on the object under it.
HRESULT LYRFrmDropTarget::DropOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) {
  if (_ofSelection && IsDragged(path)) return Drop(area, keys, {}, allowed, effect);
  const LYRHandle<LYRFrmDropTarget> alive = this;
  const LYRHandle<LYRCommandHeader> header = _header.Get();
  const bool ofSelection = bool(_ofSelection);
  End();
  effect = LYRDropNone;
  if (OfferFiles(&LYRIAfrDnDExternalObjects::Drop, path, _editor.Get())) return S_OK;
  // The selection has come down on an object outside itself, so its own drag ends as cancelled.
  if (ofSelection) CancelDrag(nullptr);
  LYRFrmEditor* editor = _editor ? _editor.Get() : LYRFrmEditor::GetCurrentEditor();
  if (LYRApplicationDocument::AnalyzeTextForDrop(DraggedText(), keys, path) != E_FAIL || !editor || !path) return S_OK;
  LYRSO dropped;
  dropped.AddElement(path);
  // The object replaces the selection before the command starts, so that the command finds it
  // there. Without a header it is just selected, and the effect stays none.
  editor->GetCSO()->AddSO(&dropped, LYRCSO::Replace);
  if (!header) return S_OK;
  header->StartCommand();
  effect = LYRDropCopy;
  return S_OK;
}

void LYRFrmDropTarget::CancelDrag(LYRNotification* cancel) {
  End();
  const LYRIDroppableInViewerEmptiness_var object = DraggedObject();
  // Read before the reset below. An object that has never been entered gets no Cancel.
  const bool entered = SelectionDrag::Current().state != SelectionDrag::Nowhere;
  SelectionDrag::Current() = {};
  if (object && entered) object->Cancel(cancel);
}
