#pragma once

#include "LYRBase.h"

class LYRBeginPreDrop;
class LYRDrop;
class LYREndPreDrop;
class LYRPreDrop;
class LYRViewer;

// Who takes what is dropped on the application or on a viewer. Files are offered to the object, then to extensions of four names:
// of the current workbench, its workshop, the application's class and the ending that the files have in common, each followed by
// "_AfrDropOnApplication". One of "gear_AfrDropOnApplication" takes files that end in ".gear".

class LYRIAfrDropOnApplication : public LYRBaseUnknown {
 public:
  virtual void ManageDropOnApplication(LYRNotification* n) = 0;
  virtual int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) = 0;  // 0: taken; else the next one is asked
};
LYR_INTERFACE(LYRIAfrDropOnApplication)

class LYRIAfrDropExternalObject : public LYRIAfrDropOnApplication {};  // asked on the selected object too
LYR_INTERFACE(LYRIAfrDropExternalObject)

class LYRIAfrDnDExternalObjects : public LYRBaseUnknown {  // files over a viewer. S_OK takes the step; else the next one is asked
 public:
  virtual HRESULT Enter(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Over(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Leave(const LYRListValLYRUnicodeString& /*files*/) { return E_NOTIMPL; }
  virtual HRESULT Drop(const LYRListValLYRUnicodeString& files) = 0;
};
LYR_INTERFACE(LYRIAfrDnDExternalObjects)

// A selected object that the user drags into the empty part of a viewer. Each notification says where it is
// (LYRViewerDropTarget.h); only that of Drop is always there. Over another object it leaves, and dropped there it is cancelled.
class LYRIDroppableInViewerEmptiness : public LYRBaseUnknown {
 public:
  virtual bool Test() = 0;  // true: it wants the rest
  virtual void Enter(LYRBeginPreDrop* /*n*/, LYRViewer* /*source*/, LYRViewer* /*current*/) {}
  virtual void Over(LYRPreDrop* /*n*/) {}
  virtual void Leave(LYREndPreDrop* /*n*/) {}
  virtual void Drop(LYRDrop* n) = 0;
  virtual void Cancel(LYRNotification* /*n*/) {}
};
LYR_INTERFACE(LYRIDroppableInViewerEmptiness)
