// A part as the frame edits it: its editor and window, which of its objects can be entered, and how one gets to its workbenches.
#include "LYR3DViewpoint.h"
#include "LYRActiveObject.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRDocumentEditing.h"
#include "LYRExtIEdit.h"
#include "LYRExtInPlaceSite.h"
#include "LYRExtIWorkbenchTransition.h"
#include "LYRPartSelection.h"
#include "LYRPartWindow.h"
#include "LYRViewer.h"
#include "LYRVisManager.h"
#include "LYRVizPicture.h"

namespace {

class LYRPartEditing : public LYRDocumentEditing {
  LYR_CLASS(LYRPartEditing)
 public:
  LYRPartEditing() { AddCallback(this, GetImpl(0), LYRPartToBeRemovedNotification::ClassName(), &LYRPartEditing::OnToBeRemoved); }
  void* MemoryDraw(unsigned short format, int width, int height) override {
    if (format != LYRIDocumentEdit::Picture) return nullptr;
    if (_window) return new LYRBinary(LYRDrawPicture(*_window.Get()->GetViewer()->GetMain3DViewpoint(), width, height));
    const auto view = LYRNew<LYR3DViewpoint>();
    LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(GetPart()->GetRoot()), view.Get(), {IID_LYRI3DGeoVisu}, nullptr);
    return new LYRBinary(LYRDrawPicture(*view.Get(), width, height));
  }
  // The window keeps the path. An extension of the part that kept it would hold the part, which would never end.
  const LYRPathElement& GetActivePath() override { return _window ? _window.Get()->GetPath() : LYRPathElement::GetEmptyPath(); }

 private:
  LYRPart* GetPart() { return static_cast<LYRPart*>(GetDocument()); }
  LYRFrmWindow* MakeWindow(LYRFrmEditor* editor) override {
    auto* window = new LYRPartWindow(GetPart(), editor);
    _window = window;
    return window;
  }

  // A user who works in an assembly that is removed leaves it first. That is part of the same step: undo leads back inside.
  void OnToBeRemoved(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
    const LYRPartBox* removed = static_cast<LYRPartToBeRemovedNotification*>(notification)->box;
    const LYRHandle<LYRPartBox> inside = GetOpenEditor() ? GetOpenEditor()->GetUIActiveObject().GetLeaf() : nullptr;
    const LYRPartBox* above = inside.Get();
    while (above && above != removed) above = above->GetFather();
    if (!above) return;
    const LYRHandle<LYRPartBox> outside = removed->GetFather();
    const auto enter = [this](const LYRHandle<LYRPartBox>& box, bool recorded) {
      LYRFrmEditor* editor = GetOpenEditor();
      if (!editor) return;
      editor->SetActivePath(LYRPartSelection::GetPath(box.Get())->GetSubPath("LYRIUIActivate").Get(), recorded);
      editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
    };
    GetPart()->Change([=] { enter(outside, false); }, [=] { enter(inside, true); });
  }

  LYRWeak<LYRPartWindow> _window;
};
LYR_DEFINE_EXTENSION(LYRPartEditing, LYRDocumentEditing, "LYRPart")
LYR_ADAPTER(LYRIEditor, LYRPartEditing)
LYR_ADAPTER(LYRIDocumentEdit, LYRPartEditing)

// An assembly is edited in the workshop that its values name, the part in that of its root.
class LYRPartActivation : public LYRExtIUIActivate {
  LYR_CLASS(LYRPartActivation)
 public:
  void UIActivate(const LYRPathElement& path) override {
    LYRExtIUIActivate::UIActivate(path);
    LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
    if (editor) editor->GetCSO()->RemoveElement(path.Clone().Get(), 1);  // Delete must not remove what was entered
  }
  const LYRString& GetWorkshop() override { return GetValues().workshop; }
  const LYRString& GetDefaultCommand() override { return GetValues().command; }
  LYRDocument* GetDocument() override {
    auto* box = LYRSysDynamicCast<LYRPartBox>(GetImpl(0));
    return box ? box->GetDocument() : static_cast<LYRPart*>(GetImpl(0));
  }
  LYRCmdContainer* GetContextualMenu() override {
    LYRCmdContainer* menu = LYRExtIUIActivate::GetContextualMenu();
    if (!menu->GetChild("MoveBoxes")) {
      for (const char* command : {"MoveBoxes", "ResizeBoxes", "RenameBox"}) {
        menu->AddChild(new LYRCmdStarter(command, LYRCmdAccess::Code), "Separator2");
      }
    }
    return menu;
  }

 private:
  const LYRPartBoxValues& GetValues() {
    auto* box = LYRSysDynamicCast<LYRPartBox>(GetImpl(0));
    return (box ? box : static_cast<LYRPart*>(GetImpl(0))->GetRoot())->GetValues();
  }
};
LYR_DEFINE_EXTENSION(LYRPartActivation, LYRExtIUIActivate, "LYRPart", "LYRPartAssembly")
LYR_ADAPTER(LYRIUIActivate, LYRPartActivation)

// The definition of a box is its size.
class LYRBoxDefinition : public LYRExtIEdit {
  LYR_CLASS(LYRBoxDefinition)
 public:
  LYRCommand* Activate(LYRPathElement*) override { return LYRCommandHeader::StartCommand("BoxDefinition"); }
};
LYR_DEFINE_EXTENSION(LYRBoxDefinition, LYRExtIEdit, "LYRPartBox")
LYR_ADAPTER(LYRIEdit, LYRBoxDefinition)

class LYRPartSite : public LYRExtInPlaceSite {
  LYR_CLASS(LYRPartSite)
};
LYR_DEFINE_EXTENSION(LYRPartSite, LYRExtInPlaceSite, "LYRPartAssembly")
LYR_ADAPTER(LYRInPlaceSite, LYRPartSite)

class LYRPartExit : public LYREWorkbenchExit {
  LYR_CLASS(LYRPartExit)
 public:
  HRESULT GetExitPath(LYRFrmEditor* editor, LYRPathElement& path) override {
    path = editor->GetUIActiveObject();
    if (path.GetLeaf() == static_cast<LYRPart*>(path[1])->GetRoot()) return E_FAIL;  // the root is left by closing the document
    path.RemoveElement(path.GetLeaf());
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(LYRPartExit, LYRIWorkbenchExit, "LYRPartAssembly")
LYR_ADAPTER(LYRIWorkbenchExit, LYRPartExit)

LYR_NEW_DOCUMENT_IN(BoxWorkshop, LYRPart)

}  // namespace
