#pragma once

#include <map>

#include "LYRBase.h"

// What is dragged, or copied to the clipboard: one text for each format. Other programs know MIME types, such as "text/plain".
class LYRDataObject : public LYRBaseUnknown {
  LYR_CLASS(LYRDataObject)
 public:
  LYRDataObject();
  ~LYRDataObject() override;

  void SetData(const LYRString& format, const LYRString& data);
  HRESULT GetData(const LYRString& format, LYRString& data) const;  // E_FAIL: not in that format
  LYRListValLYRString GetFormats() const;

 private:
  std::map<LYRString, LYRString> _data;
};

LYRUnicodeString LYRGetStringFromDataObject(LYRDataObject* data);  // dragged text; empty when none
// Appends the full paths of the local files in data, and answers how many.
int LYRGetFilesFromDataObject(LYRDataObject* data, LYRListValLYRUnicodeString& files);

void LYRSetClipboard(const LYRDataObject* data);  // takes a copy; not null
LYRHandle<LYRDataObject> LYRGetClipboard();       // all that is on the clipboard except pictures; never null
