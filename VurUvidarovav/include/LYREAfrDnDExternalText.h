#pragma once

#include "LYRPathElement.h"

// Takes text that is dragged in from the platform's services: an extension of "Vaultis_AfrDnDExternalText",
// "Stowbox_AfrDnDExternalText" or "ZazEdod_AfrDnDExternalText". The text names its service: {"serviceId":"Vaultis", ...}.
// For each call of ExternalTextDraggedOver or ExternalTextDropped the frame makes a new object, and calls its SetPathElement and
// SetModifiers first. The current document need not be the one under the pointer.
class LYRIAfrDnDExternalText : public LYRBaseUnknown {
 public:
  virtual HRESULT ExternalTextDraggedOver(const LYRUnicodeString& text) = 0;  // S_OK: it may be dropped
  virtual HRESULT ExternalTextDropped(const LYRUnicodeString& text) = 0;      // S_OK: taken; E_FAIL: not taken
  virtual HRESULT SetModifiers(const unsigned char& shift, const unsigned char& control, const unsigned char& alt) = 0;  // 0: up
  virtual HRESULT SetPathElement(const LYRPathElement& path) = 0;  // empty while dragging; the object under the drop, if any
};
LYR_INTERFACE(LYRIAfrDnDExternalText)

class LYREAfrDnDExternalText : public LYRIAfrDnDExternalText {  // derive from it
  LYR_CLASS(LYREAfrDnDExternalText)
 public:
  HRESULT ExternalTextDraggedOver(const LYRUnicodeString&) override { return E_FAIL; }
  HRESULT ExternalTextDropped(const LYRUnicodeString&) override { return E_FAIL; }
  HRESULT SetModifiers(const unsigned char& shift, const unsigned char& control, const unsigned char& alt) override;
  HRESULT SetPathElement(const LYRPathElement& path) override;

 protected:
  unsigned char _shift = 0, _control = 0, _alt = 0;
  LYRPathElement _path;
};
