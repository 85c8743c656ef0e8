#pragma once
#include "LYRDOM.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdStarter;

// Writes a living workshop, workbench or add-in as a declarative file, which can be loaded in its place: interfaces, headers,
// toolbars and menus. Menus of the top bar are left out, and so is what add-ins have added to a workshop or workbench. One object
// writes one file.
class LYRAfrDumpToDeclarativeAlgo {
 public:
  enum AfrElementType { Workshop, Workbench, Addin };

  // access: the workshop or workbench; of an add-in, the one that it adds to. forceRepType 1: toolbars become panels that open
  // out of each other. Answers 0 when the file was not written; LYR_CHECK reports why.
  int DumpToDeclarativeFile(const LYRUnicodeString& filePath, const LYRUnicodeString& name, AfrElementType kind,
                            LYRCmdAccess* access, int forceRepType = 0);

 private:
  LYRDOMNode AddTemplate(const char* ending, const char* target);  // answers the element that stands for the target
  bool AddInterfaces();                                            // false: no library has the code of the workshop or workbench
  bool MustBeDumped(LYRCmdAccess* access) const;
  void Traverse(LYRCmdAccess* access, LYRDOMNode into, int depth);  // depth 0: as it is; else its level in a panel
  void DumpContainer(LYRCmdContainer* container, LYRDOMNode element, int depth);
  void DumpHeader(LYRCmdStarter* starter);

  LYRDOMNode _document, _headers;
  LYRString _name;
  AfrElementType _kind = Workshop;
  LYRListValLYRString _headersWritten;
};
