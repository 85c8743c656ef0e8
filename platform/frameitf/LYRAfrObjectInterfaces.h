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

// Interfaces that objects of a document have, so that the frame can enter, edit and show them.

class LYRIUIActivate : public LYRBaseUnknown {  // an object that the user can enter. Derive from the frame's LYRExtIUIActivate
 public:
  virtual void UIActivate(const LYRPathElement& path) = 0;
  virtual void UIDeactivate() = 0;
  virtual const LYRString& GetWorkshop() = 0;        // in which it is edited; empty: in that of the object around it
  virtual const LYRString& GetDefaultCommand() = 0;  // ID of the header that starts when nothing else runs
  virtual LYRCmdContainer* GetContextualMenu() = 0;  // stays the object's; null: no menu
  // Called when the user leaves the object, but only while LYRAfrIsOldUIActivationManagementActive answers 1. Answer a new
  // object, which the undo step takes over, or null: then the step only undoes changes of documents.
  virtual LYRCommandGlobalUndo* GetGlobalUndo() = 0;
  virtual LYRDocument* GetDocument() = 0;               // holds the object; null: the editor's does
  virtual void SetDocument(LYRDocument* document) = 0;  // call it for an object outside the editor's document: undo needs it
  // The frame does not use these: what is dragged over a viewer goes to the drop target of the viewer's editor.
  virtual LYRFrmDropSource* GetDropSource() = 0;
  virtual void SetDropSource(LYRFrmDropSource* source) = 0;
  virtual LYRFrmDropTarget* GetDropTarget() = 0;
  virtual void SetDropTarget(LYRFrmDropTarget* target) = 0;
  // Called when the user wants to enter or edit the object: may change the path that becomes active.
  virtual void ChangePathToActivate(LYRPathElement* path) = 0;
  // Called before UIActivate and before UIDeactivate. edited 0: entering and leaving make no undo step.
  virtual void ObjectEdition(unsigned char edited) = 0;
};
LYR_INTERFACE(LYRIUIActivate)

// An object in which others can be entered; every document is one. Derive from the frame's LYRExtInPlaceSite. When the user
// leaves an object, LYRExtInPlaceSite takes him back to the object in which he was before.
class LYRInPlaceSite : public LYRBaseUnknown {
 public:
  virtual int CanInPlaceActivate() { return 1; }  // 0: neither the site nor an object in it can be entered
  // Called on the nearest site around an object (a document is its own): when it is entered OnInPlaceActivate, then OnUIActivate;
  // when it is left OnUIDeactivate, then OnInPlaceDeactivate. The answers do not count.
  virtual int OnInPlaceActivate() { return 1; }
  virtual int OnInPlaceDeactivate() { return 1; }
  virtual int OnUIActivate() { return 1; }
  virtual int OnUIDeactivate() { return 1; }
};
LYR_INTERFACE(LYRInPlaceSite)

class LYRInPlace3DSite : public LYRBaseUnknown {  // a site with axes of its own
 public:
  virtual HRESULT GetModelMatrix(LYRMathTransformation* matrix) = 0;  // from its axes to those of the root
  // From its axes to those of the site around it, also if father is null. S_OK: matrix is filled; S_FALSE: the axes are equal.
  virtual HRESULT GetLocalTransfo(LYRMathTransformation& matrix, LYRInPlace3DSite* father) = 0;
  // Called when the object has been entered: sets what GetModelMatrix answers. father: the site around it, or null.
  virtual HRESULT ComputeModelMatrix(LYRInPlace3DSite* father) = 0;
  virtual int CanDrawBoundingBox() { return 1; }  // not called by the frame
};
LYR_INTERFACE(LYRInPlace3DSite)

class LYRIInPlaceSiteVeto : public LYRBaseUnknown {  // on a site: may forbid to enter a path that leads through it
 public:
  virtual long CanInPlaceActivate(LYRPathElement* path, LYRFrmEditor* editor) = 0;  // 0: allowed
};
LYR_INTERFACE(LYRIInPlaceSiteVeto)

// Hears when objects of one class are entered or left, also by undo and redo: change no document here, or nothing could be redone
// any more. The frame makes a new object for each call. For the class Note, the interface has to be called LYRINoteUIActivated.
// Extend a name that nothing else extends:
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

class LYRIDelegate : public LYRBaseUnknown {  // an active object for which another one answers LYRIWorkbenchExit
 public:
  virtual HRESULT GetDelegate(const IID& wanted, LYRBaseUnknown*& object) = 0;  // that other object, with one reference
};
LYR_INTERFACE(LYRIDelegate)

class LYRIEdit : public LYRBaseUnknown {  // can be edited by a command. Derive from the frame's LYRExtIEdit
 public:
  virtual LYRCommand* Activate(LYRPathElement* path) = 0;  // starts the command that edits, and answers it
  // The frame calls neither GetPanelItem nor GetInPanelEditor. LYRExtIEdit asks IsActive before it calls Deactivate.
  virtual LYRCommand* GetPanelItem(LYRDialog* parent, const LYRString& name) = 0;
  virtual void* GetInPanelEditor() = 0;
  virtual void Deactivate() = 0;  // called by LYRExtIEdit when that command has ended
  virtual int IsActive() = 0;
};
LYR_INTERFACE(LYRIEdit)

class LYRIEditVeto : public LYRBaseUnknown {
 public:
  virtual unsigned char CanEdit(LYRPathElement* path) = 0;  // 0: LYRIEdit::Activate is not called
};
LYR_INTERFACE(LYRIEditVeto)

// The whole contextual menu while the user works inside the object. It replaces the menu of LYRIUIActivate.
class LYRIContextualMenu : public LYRBaseUnknown {
 public:
  virtual HRESULT GetContextualMenu(LYRCmdContainer*& menu) = 0;  // it stays yours; null: that of LYRIUIActivate
};
LYR_INTERFACE(LYRIContextualMenu)

class LYRIContextualSubMenu : public LYRBaseUnknown {  // a submenu of a selected object. Derive from LYRExtIContextualSubMenu
 public:
  virtual LYRCmdAccess* GetContextualSubMenu() = 0;  // first of a chain, which stays yours; or null
};
LYR_INTERFACE(LYRIContextualSubMenu)

// Says whether the user can open the object in a new window. The command that does so, LYRPLMOpenInNewWndCmd, has to come from an
// add-on: without it, the frame does not ask.
class LYRIAfrOpenInNewWindow : public LYRBaseUnknown {
 public:
  virtual HRESULT CanOpen(LYRPathElement* path) = 0;  // S_OK: yes; E_FAIL: the frame decides; all else: no
};
LYR_INTERFACE(LYRIAfrOpenInNewWindow)

class LYRIOleInsertion : public LYRBaseUnknown {};  // an object that takes embedded ones while the user works inside it
LYR_INTERFACE(LYRIOleInsertion)

class LYRIDocumentEdit : public LYRBaseUnknown {  // a document shown by the frame's LYRFrmObjectEditor
 public:
  virtual void Activate() {}                                            // its editor has become the current one
  virtual void Deactivate() {}                                          // another editor becomes current
  virtual LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor* editor) = 0;  // editor null: takes the document's own editor
  // For a container that embeds the document: an LYRBinary, which the caller deletes. Picture is PNG. Null: not in that format.
  enum { Picture = 3 };
  virtual void* MemoryDraw(unsigned short /*format*/, int /*width*/, int /*height*/) { return nullptr; }
  // What is active when the document is first edited; empty: the document itself. Keep the path in the window, not in the
  // document: it holds references to its objects, and the document would never be deleted.
  virtual const LYRPathElement& GetActivePath() = 0;
};
LYR_INTERFACE(LYRIDocumentEdit)

// An object that shows itself in a toolbar. Pass the object to AddElement of the editor's GetSDO(). The toolbar needs a header of
// yours, too: derive it from LYRCommandHeaderWithSDO.
class LYRISDOVisu : public LYRBaseUnknown {
 public:
  // One reference; null: shows nothing. The answer does not count.
  virtual HRESULT CreateDialogRep(LYRDialog* parent, LYRAfrDialogRep*& rep) = 0;
  // S_OK: done in place. Else the widgets are made anew, but only when they are the last in the toolbar.
  virtual HRESULT UpdateDialogRep(LYRAfrDialogRep* rep, int zero) = 0;
  virtual void InvalidateDialogRep(LYRAfrDialogRep* rep) = 0;  // the frame is about to destroy its widgets
};
LYR_INTERFACE(LYRISDOVisu)

// The selection as other components see it.

class LYRIObjectPath : public LYRBaseUnknown {};  // an LYRPathElement that other components may use
LYR_INTERFACE(LYRIObjectPath)

class LYRIObjectSet : public LYRBaseUnknown {  // what is selected: an LYRCSO answers it
 public:
  virtual HRESULT GetObjects(LYRListValLYRBaseUnknown_var& paths) = 0;  // the elements that answer LYRIObjectPath
  // AddObjects and RemoveObjects announce one change of the selection, however many paths they get.
  virtual HRESULT AddObjects(const LYRListValLYRBaseUnknown_var& paths) = 0;
  virtual HRESULT RemoveObjects(const LYRListValLYRBaseUnknown_var& paths) = 0;
  virtual HRESULT Empty() = 0;
};
LYR_INTERFACE(LYRIObjectSet)

class LYRIConnectionPointContainerInit : public LYRBaseUnknown {  // each LYRCSO answers it, to list its event interfaces
 public:
  virtual HRESULT GetCount(int& count) = 0;
  virtual HRESULT GetInterface(int position, IID& iid) = 0;  // from 0; E_FAIL beyond the end
};
LYR_INTERFACE(LYRIConnectionPointContainerInit)
