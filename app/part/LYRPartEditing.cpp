// A part as the frame edits it: its editor and window, which of its objects can be entered, and how one gets to its workbenches.
#include "LYR3DViewpoint.h"
#include "LYRActiveObject.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRDocumentInterfaces.h"
#include "LYRExtIEdit.h"
#include "LYRExtInPlaceSite.h"
#include "LYRExtIUIActivate.h"
#include "LYRExtIWorkbenchTransition.h"
#include "LYRFrmLayout.h"
#include "LYRFrmObjectEditor.h"
#include "LYRPartSelection.h"
#include "LYRPartWindow.h"
#include "LYRViewer.h"
#include "LYRVisManager.h"
#include "LYRVizPicture.h"

namespace {

class LYRPartEditor : public LYRIEditor {
  LYR_CLASS(LYRPartEditor)
 public:
  LYRPartEditor() { AddCallback(this, GetImpl(0), LYRPartToBeRemovedNotification::ClassName(), &LYRPartEditor::OnToBeRemoved); }
  LYRFrmEditor* GetEditor() override {
    if (!_editor) {
      _editor = new LYRFrmObjectEditor(GetImpl(0));
      AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::EDITOR_CLOSE_ENDED(), &LYRPartEditor::EditorClosed);
    }
    return _editor.Get();
  }

 private:
  void EditorClosed(LYRCallbackEvent, void* editor, LYRNotification*, void*, LYRCallback) {
    if (editor != _editor.Get()) return;
    _editor = nullptr;
    RemoveCallbacksOn(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::EDITOR_CLOSE_ENDED());
  }

  // Who works in an assembly that goes leaves it first. That is a change of the same step: undo leads back inside.
  void OnToBeRemoved(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
    const LYRPartBox* removed = static_cast<LYRPartToBeRemovedNotification*>(notification)->box;
    const LYRHandle<LYRPartBox> inside = _editor ? _editor.Get()->GetUIActiveObject().GetLeaf() : nullptr;
    const LYRPartBox* above = inside.Get();
    while (above && above != removed) above = above->GetFather();
    if (!above) return;
    const LYRHandle<LYRPartBox> outside = removed->GetFather();
    const auto enter = [this](const LYRHandle<LYRPartBox>& box, bool recorded) {
      if (!_editor) return;
      _editor.Get()->SetActivePath(LYRPartSelection::GetPath(box.Get())->GetSubPath("LYRIUIActivate").Get(), recorded);
      _editor.Get()->InternalGetActiveObject()->NotifyNewUIActiveObject();
    };
    static_cast<LYRPart*>(GetImpl(0))->Change([=] { enter(outside, false); }, [=] { enter(inside, true); });
  }
  LYRWeak<LYRFrmEditor> _editor;
};
LYR_DEFINE_EXTENSION(LYRPartEditor, LYRIEditor, "LYRPart")
LYR_ADAPTER(LYRIEditor, LYRPartEditor)

class LYRPartDocumentEdit : public LYRIDocumentEdit {
  LYR_CLASS(LYRPartDocumentEdit)
 public:
  LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor* editor) override {
    auto* part = static_cast<LYRPart*>(GetImpl(0));
    auto* window = new LYRPartWindow(part, editor ? editor : LYRIEditor_var(part)->GetEditor());
    _window = window;
    LYRFrmLayout::GetCurrentLayout()->SetCurrentWindow(window);
    return window;
  }
  void* MemoryDraw(unsigned short format, int width, int height) override {
    if (format != Picture) return nullptr;
    if (_window) return new LYRBinary(LYRDrawPicture(*_window.Get()->GetViewer()->GetMain3DViewpoint(), width, height));
    const auto view = LYRNew<LYR3DViewpoint>();
    auto* root = static_cast<LYRPart*>(GetImpl(0))->GetRoot();
    LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(root), view.Get(), {IID_LYRI3DGeoVisu}, nullptr);
    return new LYRBinary(LYRDrawPicture(*view.Get(), width, height));
  }
  // The window has it: a path holds its objects, and the part would hold itself.
  const LYRPathElement& GetActivePath() override { return _window ? _window.Get()->GetPath() : LYRPathElement::GetEmptyPath(); }

 private:
  LYRWeak<LYRPartWindow> _window;
};
LYR_DEFINE_EXTENSION(LYRPartDocumentEdit, LYRIDocumentEdit, "LYRPart")
LYR_ADAPTER(LYRIDocumentEdit, LYRPartDocumentEdit)

// An assembly is edited where its values say; the part where its root is.
class LYRPartActivation : public LYRExtIUIActivate {
  LYR_CLASS(LYRPartActivation)
 public:
  void UIActivate(const LYRPathElement& path) override {
    LYRExtIUIActivate::UIActivate(path);
    LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
    if (editor) editor->GetCSO()->RemoveElement(path.Clone().Get(), 1);  // Delete means what is in it now
  }
  const LYRString& GetWorkshop() override { return GetValues().workshop; }
  const LYRString& GetDefaultCommand() override { return GetValues().command; }
  LYRDocument* GetDocument() override {
    auto* box = LYRSysDynamicCast<LYRPartBox>(GetImpl(0));
    return box ? box->GetDocument() : static_cast<LYRPart*>(GetImpl(0));
  }
  void SetDocument(LYRDocument*) override {}  // the part would hold itself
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
  LYRCommand* Activate(LYRPathElement*) override { return LYRCommandHeader::StartCommand("ResizeBoxes"); }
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
    if (path.GetLeaf() == static_cast<LYRPart*>(path[1])->GetRoot()) return E_FAIL;  // left with its document
    path.RemoveElement(path.GetLeaf());
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(LYRPartExit, LYRIWorkbenchExit, "LYRPartAssembly")
LYR_ADAPTER(LYRIWorkbenchExit, LYRPartExit)

class LYRPartTransition : public LYRExtIWorkbenchTransition {
  LYR_CLASS(LYRPartTransition)
 public:
  LYRPartTransition() { _documentType = LYRPart::ClassName(); }
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override {
    if (fromWorkbench == toWorkbench) return 1;  // the user is there already, and wants no new part in front of his work
    return LYRExtIWorkbenchTransition::DoTransition(fromWorkshop, fromWorkbench, toWorkshop, toWorkbench);
  }
};
LYR_DEFINE_EXTENSION(LYRPartTransition, LYRExtIWorkbenchTransition, "BoxWorkshop_trans")
LYR_ADAPTER(LYRIWorkbenchTransition, LYRPartTransition)

}  // namespace
