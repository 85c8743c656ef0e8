#pragma once
#include "LYRBase.h"

class LYRDataObject;

// The data that is being dragged: one slot for the whole process.
// Before a drag, call LYROpenDrag, LYRSetDrag for each format, and LYRCloseDrag: they put the data into the slot. After the drag,
// call LYROpenDrag and LYRCloseDrag to empty it.
// Where something may be dropped, LYRGetDrag gives the data. Objects that the user drags in a view are not in the slot: see
// LYRAfrDropInterfaces.h.
inline constexpr char CommandBindNativeFormat[] = "application/x-lyr-command";  // an LYRIText: see LYRGetDraggedCommand

void LYROpenDrag();
void LYRSetDrag(const char* format, LYRBaseUnknown* data);
void LYRCloseDrag(int /*0*/);
// The data in that format, or null; add a reference to keep it. While another process drags, the answer for
// CommandBindNativeFormat is null.
LYRBaseUnknown* LYRGetDrag(const char* format);
LYRDataObject* LYRGetSystemDrag();           // the texts in the slot, for LYRInteractiveApplication::StartDrag; do not release it
void LYRSetSystemDrag(LYRDataObject* data);  // called by the main window when a drag comes into the program

class LYRIText : public LYRBaseUnknown {  // data that other programs can take, too
 public:
  virtual HRESULT SetText(const LYRString& text) = 0;
  virtual HRESULT GetText(LYRString& text) = 0;
};
LYR_INTERFACE(LYRIText)

LYRString LYRGetDraggedCommand();  // ID of the dragged command; "AddIconBox": a new icon box; empty: no command

class LYRTextTempo : public LYRIText {
  LYR_CLASS(LYRTextTempo)
 public:
  HRESULT SetText(const LYRString& text) override;
  HRESULT GetText(LYRString& text) override;

 private:
  LYRString _text;
};
