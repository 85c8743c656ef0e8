#pragma once

#include "LYRDlgNotify.h"

// Tells why a page of the documentation does not show. It shows itself, and ends when the user closes it.
class LYRHelpNotify : public LYRDlgNotify {
  LYR_CLASS(LYRHelpNotify)
 public:
  enum Kind { NoDocInstallPath, NoOnlineDoc, BrowserProblem, FileAccessProblem, NoMappingTable, NotFoundInMappingTables };

  explicit LYRHelpNotify(int kind, const LYRUnicodeString& detail = "");  // detail: the path, address or id at fault
  const char* GetResourceFilename(int level) override;

 private:
  LYRUnicodeString Describe(int kind, const LYRUnicodeString& detail);
  void CloseCB(LYRCommand* from, LYRNotification* n, void* clientData);
};
