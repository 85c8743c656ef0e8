#pragma once
#include "LYRList.h"
#include "LYRString.h"

class LYRBinary;
class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkshop;

// Loads declarative files, and makes the objects that their templates describe. `name` is that of the workshop, workbench, add-in
// or menu, with or without ".xml". Objects come with one reference. Null, or an empty text: no loaded file has such a template.
struct LYRDeclarUIParser {
  static void LoadFile(const LYRString& path);  // a full path. Costs next to nothing when the file is known
  static void LoadText(const LYRString& path, const LYRBinary& text);  // LoadFile for a scrambled file: `text` is its plain text
  static void Reset();                                                 // forgets all files
  // 1: the template has a form for the classic look. For BoxWorkbench, pass "BoxWorkbenchAccess", "LYRCmdWorkbench".
  static int HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className);

  static void LoadCommandHeaders(const LYRString& name, const LYRString& framework);  // they enter the current table
  static LYRCmdWorkshop* LoadWorkshop(const LYRString& name);
  static LYRCmdAccess* LoadToolbarsAndMenus(const LYRString& name);  // an LYRCmdWorkbench
  static LYRCmdContainer* LoadAddin(const LYRString& name);
  static LYRCmdAccess* LoadAccessChain(const LYRString& name);  // the first entry of a contextual menu
  // Names of interfaces: see the functions of LYRDAfrLoader that are called the same.
  static LYRString GetWorkbenchInterface(const LYRString& name);
  static LYRString GetAddinInterface(const LYRString& name);
  static LYRString GetAddinWksInterface(const LYRString& name);
  static void GetCustomInterfaces(LYRListValLYRString& defaults, LYRListValLYRString& customs, const LYRString& name);

  static int IsLoading();                           // above 0: an LYRDeclarativeLoading exists
  static LYRString GetName(const LYRString& path);  // the path without a three-letter ending; folders stay
  static LYRString GetApplicationFramePath();       // folders of declarative files, separated by ';'
};

// While this exists, IsLoading is above 0, and LYRCmdStarter::SetCommand makes no empty headers for unknown commands.
struct LYRDeclarativeLoading {
  LYRDeclarativeLoading();
  ~LYRDeclarativeLoading();
  LYRDeclarativeLoading(const LYRDeclarativeLoading&) = delete;
};
