#pragma once

#include "LYRBase.h"

class LYRBeginPreDrop;
class LYRDrop;
class LYREndPreDrop;
class LYRPreDrop;
class LYRViewer;

// For add-ons that take what is dropped on the application or a viewer. Files are first offered to the selected object or, in a
// viewer, to the one under the pointer. Then the extensions of "X_AfrDropOnApplication" are asked, where X is the current
// workbench, its workshop, "Dravo", and at last the common ending of the files, such as "gear". A document that nobody has taken
// is opened by the program.

// Takes every file that is dropped on the application. Only asked where X is a workbench or "Dravo". Derive from the bases in
// LYRExtIAfrDropOnApplication.h. `n` is an LYRDlgDropFileNotification: its GetPath() is the file.
class LYRIAfrDropOnApplication : public LYRBaseUnknown {
 public:
  virtual void ManageDropOnApplication(LYRNotification* n) = 0;
  // Called on an LYRIAfrDropExternalObject only. 0: taken; else the next one is asked. `message` is not shown.
  virtual int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) = 0;
};
LYR_INTERFACE(LYRIAfrDropOnApplication)

// Chooses the files that it takes, by DropOnApplication. Also asked on the selected object.
class LYRIAfrDropExternalObject : public LYRIAfrDropOnApplication {};
LYR_INTERFACE(LYRIAfrDropExternalObject)

// Takes files that are dragged over a viewer. Each function is called on one extension after the other, until one answers S_OK.
// The object under the pointer comes before the extensions, but gets only Over and Drop. If nobody answers S_OK to the last Over,
// Drop is not called: the main window gets the files. Keep nothing in members of an extension: each call is on a new one. The
// current document need not be the one under the pointer.
class LYRIAfrDnDExternalObjects : public LYRBaseUnknown {
 public:
  virtual HRESULT Enter(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Over(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Leave(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Drop(const LYRListValLYRUnicodeString& files) = 0;
};
LYR_INTERFACE(LYRIAfrDnDExternalObjects)

// A selected object that the user drags into the empty part of a viewer. The notifications say where the pointer is
// (LYRViewerDropTarget.h); those of Enter, Leave and Cancel can be null. Leave is called when the pointer comes over another
// object or leaves the viewer, and Cancel when the drag ends without Drop.
class LYRIDroppableInViewerEmptiness : public LYRBaseUnknown {
 public:
  virtual bool Test() = 0;  // the first selected object that answers true gets the other calls; none: no drag begins
  // source, current: the current viewer when the drag began, and now; not always the one under the pointer.
  virtual void Enter(LYRBeginPreDrop* /*n*/, LYRViewer* /*source*/, LYRViewer* /*current*/) {}
  virtual void Over(LYRPreDrop* /*n*/) {}
  virtual void Leave(LYREndPreDrop* /*n*/) {}
  virtual void Drop(LYRDrop* n) = 0;
  virtual void Cancel(LYRNotification* /*n*/) {}
};
LYR_INTERFACE(LYRIDroppableInViewerEmptiness)
