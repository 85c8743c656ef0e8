#pragma once
#include "LYRDOM.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdStarter;

// Writes a declarative file for a loaded workshop, workbench or add-in. To let the program use the file instead of the code of
// BoxWorkshop, call it BoxWorkshop.xml and put it into one of the folders that moveToApplicationFrameFolder answers.
// The file has the interfaces, headers, toolbars and the menu bar. It lacks the menus of the new look (GetSignatureBarMenu), and
// what add-ins have added to a workshop or workbench. One object writes one file.
class LYRAfrDumpToDeclarativeAlgo {
 public:
  enum AfrElementType { Workshop, Workbench, Addin };

  // access: the workshop or workbench; for an add-in, the one that it adds to. forceRepType 1: one panel holds all toolbars.
  // Answers 0 when the file was not written; LYR_CHECK reports why.
  int DumpToDeclarativeFile(const LYRUnicodeString& filePath, const LYRUnicodeString& name, AfrElementType kind,
                            LYRCmdAccess* access, int forceRepType = 0);

 private:
  LYRDOMNode AddTemplate(const char* ending, const char* target);  // names it _name + ending; answers its root element
  bool AddInterfaces();                                            // false: no library has the code of the workshop or workbench
  bool MustBeDumped(LYRCmdAccess* access) const;
  // depth 0: `access` is not in the panel of forceRepType. Else its level there: 2 for a toolbar, 3 for its entries, and so on.
  void Traverse(LYRCmdAccess* access, LYRDOMNode into, int depth);
  void DumpContainer(LYRCmdContainer* container, LYRDOMNode element, int depth);
  void DumpHeader(LYRCmdStarter* starter);

  LYRDOMNode _document, _headers;
  LYRString _name;
  AfrElementType _kind = Workshop;
  LYRListValLYRString _headersWritten;
};
