// What is dropped on the main window: files, and texts of the platform's services.
#include "Dravo.h"
#include "LYRAfrDropInterfaces.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYRCSO.h"
#include "LYRDataObject.h"
#include "LYRDrag.h"
#include "LYREAfrDnDExternalText.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYREAfrDnDExternalText, LYRIAfrDnDExternalText)

HRESULT LYREAfrDnDExternalText::SetModifiers(const unsigned char& shift, const unsigned char& control, const unsigned char& alt) {
  _shift = shift;
  _control = control;
  _alt = alt;
  return S_OK;
}

HRESULT LYREAfrDnDExternalText::SetPathElement(const LYRPathElement& path) {
  _path = path;
  return S_OK;
}

// Texts

namespace {

// The extension for the service that the text names, which has been told the target and the keys that are down.
LYRIAfrDnDExternalText_var FindTextTaker(const LYRUnicodeString& text, unsigned long keys, const LYRPathElement* targetOrNull) {
  for (const char* service : {"Vaultis", "Stowbox", "ZazEdod"}) {
    // The closing quotation mark is part of the search, so a longer id that only begins with this
    // name does not match. Spaces around the colon are not allowed for.
    if (text.SearchSubString(LYRString("\"serviceId\":\"") + service + "\"") < 0) continue;
    const LYRIAfrDnDExternalText_var taker = LYRExtensionOf<LYRIAfrDnDExternalText>(LYRString(service) + "_AfrDnDExternalText");
    // A service that is named but has no extension ends the search; both callers turn null into
    // E_FAIL.
    if (!taker) return nullptr;
    // Target and keys must be set before the taker is asked, because its two text methods get only
    // the text. An empty path stands for no target.
    taker->SetPathElement(targetOrNull ? *targetOrNull : LYRPathElement());
    const auto key = [keys](unsigned long bit) { return static_cast<unsigned char>(keys & bit); };
    taker->SetModifiers(key(LYRDlgShift), key(LYRDlgControl), key(LYRDlgAlt));
    return taker;
  }
  return nullptr;
}

LYRUnicodeString DraggedText(const LYRInteractiveApplication* application) {
  LYRDataObject* data = application->GetDragDataObject();
  return data ? LYRGetStringFromDataObject(data) : LYRUnicodeString();
}

}  // namespace

HRESULT LYRApplicationDocument::AnalyzeTextForDragEnterOrOver(const LYRUnicodeString& text, unsigned long keys) {
  const LYRIAfrDnDExternalText_var taker = FindTextTaker(text, keys, nullptr);
  return taker ? taker->ExternalTextDraggedOver(text) : E_FAIL;
}

HRESULT LYRApplicationDocument::AnalyzeTextForDrop(const LYRUnicodeString& text, unsigned long keys,
                                                   const LYRPathElement* targetOrNull) {
  const LYRIAfrDnDExternalText_var taker = FindTextTaker(text, keys, targetOrNull);
  return taker ? taker->ExternalTextDropped(text) : E_FAIL;
}

void LYRApplicationDocument::DragEnterCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  static LYRTrace trace("CCP");
  // Opens the drag that DragLeaveCB closes, and then gives it the data of the system's drag.
  LYROpenDrag();
  LYRSetSystemDrag(_application->GetDragDataObject());
  trace.Print(" LYRApplicationDocument::DragEnterCB obj %p\n", static_cast<void*>(LYRGetDrag(CommandBindNativeFormat)));
}

void LYRApplicationDocument::DragLeaveCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { LYRCloseDrag(0); }

// Drags over those parts of this window that do not deal with them.
LYRNotifPropagationMode LYRApplicationDocument::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  if (!LYRSysDynamicCast<LYRDlgDragNotification>(n)) return LYRDlgDocument::AnalyseNotification(from, n);
  while (from && !LYRSysDynamicCast<LYRDialog>(from)) from = from->GetFather();
  // The loop has climbed from the sender to the nearest dialog, or to null if there is none above
  // it.
  LYRDialog* dialog = from ? LYRSysDynamicCast<LYRDialog>(from) : nullptr;
  // Only this window and dialogs directly in it are handled here.
  if (!dialog || (dialog != this && dialog->GetFatherWindow() != this)) return 0;
  if (LYRSysDynamicCast<LYRDlgDragEnterNotification>(n) || LYRSysDynamicCast<LYRDlgDragOverNotification>(n)) {
    if (AnalyzeTextForDragEnterOrOver(DraggedText(_application), 0) == S_OK) {
      // The copy effect is set only after a taker has accepted the text; otherwise the base class
      // decides.
      _application->SetDropEffect(LYRDropCopy);
      return 1;
    }
  } else if (LYRSysDynamicCast<LYRDlgDropNotification>(n)) {
    if (AnalyzeTextForDrop(DraggedText(_application), 0, nullptr) == S_OK) return 1;
  }
  // From here on `from` is the dialog found above, not the original sender.
  return LYRDlgDocument::AnalyseNotification(from, n);
}

// Files

namespace {

// A dropped file, which is offered to several extensions until one of them has taken it.
class FileDrop {
 public:
  explicit FileDrop(LYRNotification* n) : _notification(n) {}
  bool IsTaken() const { return _taken; }
  bool WasOffered() const { return _offered; }

  // Does nothing once the file is taken, so callers can go through their candidates without asking
  // after each one.
  void OfferTo(const LYRIAfrDropExternalObject_var& takerOrNone) {
    if (_taken || !takerOrNone) return;
    LYRUnicodeString message;
    // Set even if the extension then refuses: OnFileDropped distinguishes "nobody was there to
    // ask" from "all refused".
    _offered = true;
    _taken = takerOrNone->DropOnApplication(_notification, message) == 0;
  }
  // An extension with LYRIAfrDropOnApplication takes every file.
  void OfferToManager(const LYRString& name) {
    const LYRIAfrDropOnApplication_var manager = _taken ? nullptr : LYRExtensionOf<LYRIAfrDropOnApplication>(Name(name));
    // Without a manager the same name gets a second chance as a LYRIAfrDropExternalObject, which
    // may refuse.
    if (!manager) return OfferTo(name);
    // ManageDropOnApplication returns nothing, so a manager has no way to refuse.
    _offered = _taken = true;
    manager->ManageDropOnApplication(_notification);
  }
  void OfferTo(const LYRString& name) {
    // An empty name would otherwise look for an extension called just "_AfrDropOnApplication".
    if (!name.IsEmpty()) OfferTo(LYRExtensionOf<LYRIAfrDropExternalObject>(Name(name)));
  }

 private:
  static LYRString Name(const LYRString& owner) { return owner + "_AfrDropOnApplication"; }
  LYRNotification* _notification;
  bool _taken = false, _offered = false;
};

void OfferToSelection(FileDrop& drop) {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRCSO* selection = editor ? editor->GetCSO() : nullptr;
  // Only a single selected object can be the target; with several it would be unclear which one is
  // meant. Elements count from 1.
  if (!selection || selection->GetSize() != 1) return;
  if (const auto* path = LYRSysDynamicCast<LYRPathElement>(selection->GetElement(1)))
    drop.OfferTo(path->Search<LYRIAfrDropExternalObject>());
}

}  // namespace

// Offers the file from the most specific candidate to the most general: the selected object,
// workbench, workshop, application, kind of file, and at last the program itself. The order
// decides who wins, as the first taker ends the offers.
void LYRApplicationDocument::OnFileDropped(LYRCommand* from, LYRNotification* n, void*) {
  const auto* file = LYRSysDynamicCast<LYRDlgDropFileNotification>(n);
  if (!file) return;
  Announce(LYRAfrFrameLayoutServices::FILE_DROPPED_ON_APPLICATION());
  if (const LYRFrmContext* context = LYRFrmContext::GetContext()) {
    const LYRString workbench = context->GetWorkbenchName();
    FileDrop drop(n);
    OfferToSelection(drop);
    // Checked here because OfferToManager does not test for an empty name before its first lookup.
    if (!workbench.IsEmpty()) drop.OfferToManager(workbench);
    drop.OfferTo(LYRString(context->GetWorkshopName()));
    drop.OfferToManager(_application->IsA());
    drop.OfferTo(LYRFrmDropTarget::GetUniqueExtension({file->GetPath()}));
    drop.OfferTo(LYRString("LYRDocument"));  // the program's own extension; the names above are for add-ons
    // In this workbench the open command steps in only if no extension was found at all. If one
    // was asked and refused, the user gets the message below instead.
    if (!drop.WasOffered() && workbench == "LYRMorvelWorkbench") {
      LYRCommandHeader* open = LYRCommandHeader::GetHeaderFromList("MorvelFileOpen", 1);
      if (!open) return;
      if (Dravo* program = Dravo::Get()) program->StartCommand(open, file->GetPath());
    } else if (!drop.IsTaken()) {
      TellAbout(file->GetPath(), "FileNotTaken");
    }
  }
  // The notification goes on to the father of this window even if an extension has taken the file.
  if (from) from->SendNotification(GetFather(), n);
}
