#pragma once

#include "LYRBase.h"

class LYRAfrDialogRep;
class LYRCmdAccess;
class LYRCmdContainer;
class LYRCommand;
class LYRCommandGlobalUndo;
class LYRDialog;
class LYRDocument;
class LYRFrmDropSource;
class LYRFrmDropTarget;
class LYRFrmEditor;
class LYRFrmWindow;
class LYRMathTransformation;
class LYRPathElement;

// What objects of a document answer, so that the frame can enter, edit and show them.

class LYRIUIActivate : public LYRBaseUnknown {  // can be entered for edition. Derive from the frame's LYRExtIUIActivate
 public:
  virtual void UIActivate(const LYRPathElement& path) = 0;
  virtual void UIDeactivate() = 0;
  virtual const LYRString& GetWorkshop() = 0;        // edited there; empty: where what is around it is edited
  virtual const LYRString& GetDefaultCommand() = 0;  // header that runs when nothing else does
  virtual LYRCmdContainer* GetContextualMenu() = 0;
  virtual LYRCommandGlobalUndo* GetGlobalUndo() = 0;
  virtual LYRDocument* GetDocument() = 0;
  virtual void SetDocument(LYRDocument* document) = 0;
  virtual LYRFrmDropSource* GetDropSource() = 0;
  virtual void SetDropSource(LYRFrmDropSource* source) = 0;
  virtual LYRFrmDropTarget* GetDropTarget() = 0;
  virtual void SetDropTarget(LYRFrmDropTarget* target) = 0;
  virtual void ChangePathToActivate(LYRPathElement* path) = 0;
  virtual void ObjectEdition(unsigned char edited) = 0;  // 0: a passing change, without an undo step
};
LYR_INTERFACE(LYRIUIActivate)

class LYRInPlaceSite : public LYRBaseUnknown {  // what holds such objects: every document does
 public:
  virtual int CanInPlaceActivate() { return 1; }  // 0 refuses: the object is not entered
  virtual int OnInPlaceActivate() { return 1; }
  virtual int OnInPlaceDeactivate() { return 1; }
  virtual int OnUIActivate() { return 1; }
  virtual int OnUIDeactivate() { return 1; }
};
LYR_INTERFACE(LYRInPlaceSite)

class LYRInPlace3DSite : public LYRBaseUnknown {  // has axes of its own
 public:
  virtual HRESULT GetModelMatrix(LYRMathTransformation* matrix) = 0;
  // S_OK: filled. father may be null.
  virtual HRESULT GetLocalTransfo(LYRMathTransformation& matrix, LYRInPlace3DSite* father) = 0;
  virtual HRESULT ComputeModelMatrix(LYRInPlace3DSite* father) = 0;
  virtual int CanDrawBoundingBox() { return 1; }
};
LYR_INTERFACE(LYRInPlace3DSite)

class LYRIInPlaceSiteVeto : public LYRBaseUnknown {
 public:
  virtual long CanInPlaceActivate(LYRPathElement* path, LYRFrmEditor* editor) = 0;  // not 0: no
};
LYR_INTERFACE(LYRIInPlaceSiteVeto)

// Hears of it when an object is entered or left, also by undo and redo: a change made each time would end what can be redone.
// Who follows the objects of a class answers an interface that is called after it, and extends a name that nothing else has:
//   class LYRINoteUIActivated : public LYRIAfrUIActivation {};
//   LYR_INTERFACE(LYRINoteUIActivated)
//   class NoteFollower : public LYRINoteUIActivated { ... };
//   LYR_DEFINE_EXTENSION(NoteFollower, LYRINoteUIActivated, "NoteFollower")
//   LYR_ADAPTER(LYRINoteUIActivated, NoteFollower)
//   LYR_ADAPTER(LYRIAfrUIActivation, NoteFollower)
// The note is the last object of the editor's GetUIActiveObject().
class LYRIAfrUIActivation : public LYRBaseUnknown {
 public:
  virtual HRESULT AfterUIActivate() { return S_OK; }
  virtual HRESULT BeforeUIDeactivate() { return S_OK; }  // E_FAIL: the object stays active
};
LYR_INTERFACE(LYRIAfrUIActivation)

class LYRIDelegate : public LYRBaseUnknown {
 public:
  virtual HRESULT GetDelegate(const IID& wanted, LYRBaseUnknown*& object) = 0;  // who answers in its place; one reference
};
LYR_INTERFACE(LYRIDelegate)

class LYRIEdit : public LYRBaseUnknown {  // derive from the frame's LYRExtIEdit
 public:
  virtual LYRCommand* Activate(LYRPathElement* path) = 0;  // the command that edits
  virtual LYRCommand* GetPanelItem(LYRDialog* parent, const LYRString& name) = 0;
  virtual void* GetInPanelEditor() = 0;
  virtual void Deactivate() = 0;
  virtual int IsActive() = 0;
};
LYR_INTERFACE(LYRIEdit)

class LYRIEditVeto : public LYRBaseUnknown {
 public:
  virtual unsigned char CanEdit(LYRPathElement* path) = 0;
};
LYR_INTERFACE(LYRIEditVeto)

class LYRIContextualMenu : public LYRBaseUnknown {
 public:
  virtual HRESULT GetContextualMenu(LYRCmdContainer*& menu) = 0;
};
LYR_INTERFACE(LYRIContextualMenu)

class LYRIContextualSubMenu : public LYRBaseUnknown {
 public:
  virtual LYRCmdAccess* GetContextualSubMenu() = 0;
};
LYR_INTERFACE(LYRIContextualSubMenu)

class LYRIAfrOpenInNewWindow : public LYRBaseUnknown {
 public:
  virtual HRESULT CanOpen(LYRPathElement* path) = 0;  // S_OK: yes
};
LYR_INTERFACE(LYRIAfrOpenInNewWindow)

class LYRIOleInsertion : public LYRBaseUnknown {};  // takes inserted objects; only whether it answers matters
LYR_INTERFACE(LYRIOleInsertion)

class LYRIDocumentEdit : public LYRBaseUnknown {  // a document shown by the frame's LYRFrmObjectEditor
 public:
  virtual void Activate() {}
  virtual void Deactivate() {}
  virtual LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor* editor) = 0;  // null: on an editor that it makes
  // For a container that embeds the document: an LYRBinary, which the caller deletes. Picture is PNG. Null: not in that format.
  enum { Picture = 3 };
  virtual void* MemoryDraw(unsigned short /*format*/, int /*width*/, int /*height*/) { return nullptr; }
  virtual const LYRPathElement& GetActivePath() = 0;  // active at first. It holds the document: keep it in the window
};
LYR_INTERFACE(LYRIDocumentEdit)

class LYRISDOVisu : public LYRBaseUnknown {  // shows itself in a toolbar
 public:
  // One reference; a failure, or null: shows nothing.
  virtual HRESULT CreateDialogRep(LYRDialog* parent, LYRAfrDialogRep*& rep) = 0;
  virtual HRESULT UpdateDialogRep(LYRAfrDialogRep* rep, int zero) = 0;  // S_OK: done in place; else it is made again
  virtual void InvalidateDialogRep(LYRAfrDialogRep* rep) = 0;           // its widgets go now
};
LYR_INTERFACE(LYRISDOVisu)

// The selection as other components see it.

class LYRIObjectPath : public LYRBaseUnknown {};  // an element that may leave the selection
LYR_INTERFACE(LYRIObjectPath)

class LYRIObjectSet : public LYRBaseUnknown {
 public:
  virtual HRESULT GetObjects(LYRListValLYRBaseUnknown_var& paths) = 0;        // the elements that answer LYRIObjectPath
  virtual HRESULT AddObjects(const LYRListValLYRBaseUnknown_var& paths) = 0;  // announced once, likewise the next
  virtual HRESULT RemoveObjects(const LYRListValLYRBaseUnknown_var& paths) = 0;
  virtual HRESULT Empty() = 0;
};
LYR_INTERFACE(LYRIObjectSet)

class LYRIConnectionPointContainerInit : public LYRBaseUnknown {
 public:
  virtual HRESULT GetCount(int& count) = 0;
  virtual HRESULT GetInterface(int position, IID& iid) = 0;  // from 0; E_FAIL beyond the end
};
LYR_INTERFACE(LYRIConnectionPointContainerInit)
