#pragma once
#include "LYRBase.h"

class LYRDataObject;

// What is dragged: one slot for the process, used by both ends of a drag.
// Source: open, set, close puts the data into the slot; open and close with nothing between empties it, which ends every drop.
// Target: open and LYRSetSystemDrag on entering, close on leaving; the slot stays as it is.
inline constexpr char CommandBindNativeFormat[] = "application/x-lyr-command";  // a command header's ID, or "AddIconBox"

void LYROpenDrag();
void LYRSetDrag(const char* format, LYRBaseUnknown* data);
void LYRCloseDrag(int /*0*/);
// Null when none; no reference. The command format counts only when dragged from this process.
LYRBaseUnknown* LYRGetDrag(const char* format);
LYRDataObject* LYRGetSystemDrag();  // for StartDrag: each format with the text of its LYRIText; the slot's, no reference
void LYRSetSystemDrag(LYRDataObject* data);

class LYRIText : public LYRBaseUnknown {
 public:
  virtual HRESULT SetText(const LYRString& text) = 0;
  virtual HRESULT GetText(LYRString& text) = 0;
};
LYR_INTERFACE(LYRIText)

LYRString LYRGetDraggedCommand();  // ID of its header; empty: something else is dragged

class LYRTextTempo : public LYRIText {  // holds one text
  LYR_CLASS(LYRTextTempo)
 public:
  HRESULT SetText(const LYRString& text) override;
  HRESULT GetText(LYRString& text) override;

 private:
  LYRString _text;
};
