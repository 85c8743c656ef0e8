#pragma once
#include "LYRList.h"
#include "LYRString.h"

class LYRBinary;
class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkshop;

// Makes what the templates of declarative files describe. A name may bear the ending of its file. What is made comes with one
// reference; null, or empty texts, when no template describes it.
struct LYRDeclarUIParser {
  static void LoadFile(const LYRString& path);                         // costs next to nothing when the file is known
  static void LoadText(const LYRString& path, const LYRBinary& text);  // likewise; the text that the file holds scrambled
  static void Reset();                                                 // files that changed are read again
  static int HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className);

  static void LoadCommandHeaders(const LYRString& name, const LYRString& framework);  // they enter the current table
  static LYRCmdWorkshop* LoadWorkshop(const LYRString& name);
  static LYRCmdAccess* LoadToolbarsAndMenus(const LYRString& name);  // a workbench
  static LYRCmdContainer* LoadAddin(const LYRString& name);
  static LYRCmdAccess* LoadAccessChain(const LYRString& name);
  static LYRString GetWorkbenchInterface(const LYRString& name);
  static LYRString GetAddinInterface(const LYRString& name);
  static LYRString GetAddinWksInterface(const LYRString& name);
  // Names of interfaces, in pairs.
  static void GetCustomInterfaces(LYRListValLYRString& defaults, LYRListValLYRString& customs, const LYRString& name);

  static int IsLoading();                           // above 0: a declarative file is being loaded
  static LYRString GetName(const LYRString& path);  // without a three-letter ending
  static LYRString GetApplicationFramePath();       // folders of declarative files, separated by ';'
};

// Around what is made from a declarative file: entries whose command is still to be declared get no empty header.
struct LYRDeclarativeLoading {
  LYRDeclarativeLoading();
  ~LYRDeclarativeLoading();
  LYRDeclarativeLoading(const LYRDeclarativeLoading&) = delete;
};
