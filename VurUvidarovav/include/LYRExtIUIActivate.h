#pragma once

#include "LYRAfrObjectInterfaces.h"
#include "LYRPathElement.h"

class LYRCmdContainer;
class LYRDocument;
class LYREditionUndo;

// Base for extensions of objects that the user can enter to work inside them. The frame calls them by LYRIUIActivate, which
// explains the functions. UIActivate tells the site that holds the object, makes the object the UI-active one of the current
// editor, and notes that for undo.
class LYRExtIUIActivate : public LYRBaseUnknown {
  LYR_CLASS(LYRExtIUIActivate)
 public:
  virtual void UIActivate(const LYRPathElement& path);
  virtual void UIDeactivate();
  virtual int IsActive();  // 1: UI-active in the current editor
  virtual const LYRString& GetWorkshop() { return _workshop; }
  virtual const LYRString& GetDefaultCommand() { return _defaultCommand; }
  virtual LYRCmdContainer* GetContextualMenu();
  virtual LYRCommandGlobalUndo* GetGlobalUndo() { return nullptr; }
  virtual LYRDocument* GetDocument();  // undo needs it when the object is not in the editor's document
  virtual void SetDocument(LYRDocument* document);
  // The frame does not use these: what is dragged over a viewer goes to the drop target of the viewer's editor.
  virtual LYRFrmDropSource* GetDropSource();
  virtual void SetDropSource(LYRFrmDropSource* source);
  virtual LYRFrmDropTarget* GetDropTarget();
  virtual void SetDropTarget(LYRFrmDropTarget* target);

  virtual void ChangePathToActivate(LYRPathElement*) {}
  void ObjectEdition(unsigned char edited) { _edited = edited; }  // 0: entering and leaving make no undo step
  void ChangeComponentState(int from, int to) override;

  static LYRHandle<LYRCmdContainer> GetInitialContextualMenu();  // a new one, with Cut, Copy, Paste and the like

 protected:
  ~LYRExtIUIActivate() override;
  void Clean();  // gives up the menu, the document, and drop source and target

  // For derived classes, set in their constructor.
  LYRString _workshop;             // where the object is edited; empty: in the workshop of the object around it
  LYRString _defaultCommand;       // ID of the header that starts when nothing else runs
  unsigned char _undoByModel = 1;  // set 0 if GetDocument() is no open document, but has an LYRIModelUndoRedoManager

 private:
  bool IsWorkshopKnown();
  void LinkTo3DSite(LYRBaseUnknown* deactivationSite, LYRBaseUnknown* site);
  void RecordActivation();
  void RecordDeactivation();
  void EnterUndoManagement();
  void LeaveUndoManagement();

  LYRHandle<LYRCmdContainer> _contextualMenu;
  LYRBaseUnknown_WR _document;
  LYRHandle<LYRFrmDropSource> _dropSource;
  LYRHandle<LYRFrmDropTarget> _dropTarget;
  LYRBaseUnknown_WR _registered;  // the document, while it takes part in undo on behalf of this object
  LYRHandle<LYREditionUndo> _edition;
  unsigned char _edited = 1;
};

template <class T>
struct LYRTie<LYRIUIActivate, T> : LYRTieTo<LYRIUIActivate, T> {
  void UIActivate(const LYRPathElement& path) override { this->Impl()->UIActivate(path); }
  void UIDeactivate() override { this->Impl()->UIDeactivate(); }
  const LYRString& GetWorkshop() override { return this->Impl()->GetWorkshop(); }
  const LYRString& GetDefaultCommand() override { return this->Impl()->GetDefaultCommand(); }
  LYRCmdContainer* GetContextualMenu() override { return this->Impl()->GetContextualMenu(); }
  LYRCommandGlobalUndo* GetGlobalUndo() override { return this->Impl()->GetGlobalUndo(); }
  LYRDocument* GetDocument() override { return this->Impl()->GetDocument(); }
  void SetDocument(LYRDocument* document) override { this->Impl()->SetDocument(document); }
  LYRFrmDropSource* GetDropSource() override { return this->Impl()->GetDropSource(); }
  void SetDropSource(LYRFrmDropSource* source) override { this->Impl()->SetDropSource(source); }
  LYRFrmDropTarget* GetDropTarget() override { return this->Impl()->GetDropTarget(); }
  void SetDropTarget(LYRFrmDropTarget* target) override { this->Impl()->SetDropTarget(target); }
  void ChangePathToActivate(LYRPathElement* path) override { this->Impl()->ChangePathToActivate(path); }
  void ObjectEdition(unsigned char edited) override { this->Impl()->ObjectEdition(edited); }
};

// 1: the deepest object of the path that can be entered is UI-active in another editor.
unsigned char LYRFrmIsAlreadyUIActive(const LYRPathElement& path);
