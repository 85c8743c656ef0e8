#pragma once
#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkshop;

// Folders in which declarative files stand, separated by ';': those of the catalogs, with "ApplicationFrame" for "msgcatalog".
LYRString moveToApplicationFrameFolder();

// One declarative file: a workshop, a workbench or an add-in written down instead of built in code.
class LYRDAfrLoader {
 public:
  enum Version { None, V1, V2 };  // V1: a plain ".xml"; V2: a ".safr"
  LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& reason, int version);

  int HasDeclarativeFile() const { return !_path.IsEmpty(); }
  int IsSecondVersion() const { return _version == V2; }
  int64_t GetLastModificationDate() const;  // nanoseconds; 0 without a file
  LYRString GetFrameworkName() const;
  int HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) const;

  // What the file declares; null, empty or E_FAIL when it declares none.
  void LoadCommandHeaders();
  LYRCmdWorkshop* LoadWorkshop();
  LYRCmdAccess* LoadToolbarsAndMenus();
  LYRCmdContainer* LoadAddin();
  LYRCmdAccess* LoadAccessChain();
  LYRString GetWorkbenchInterface() const;
  LYRString GetAddinInterface() const;
  LYRString GetAddinWksInterface() const;
  HRESULT GetCustomInterfaces(LYRListValLYRString* defaults, LYRListValLYRString* customs) const;

  // Full path of the file that declares it; empty when there is none.
  static LYRString BuildWorkshopPath(const LYRString& workshop);
  static LYRString BuildWorkbenchPath(const LYRString& workbench, const LYRString& workshop);
  static LYRString BuildMultiWorkshopWorkbenchPath(const LYRString& workbench);
  static LYRString BuildAddinWorkshopPath(const LYRString& addin, const LYRString& workshop);
  static LYRString BuildAddinWorkbenchPath(const LYRString& addin, const LYRString& workbench, const LYRString& workshop);
  static LYRString BuildPathDAfrV1(const LYRString& name);

  // The first line of such a file; empty when there is none.
  static LYRString ExtractFrameworkNameFromWks(const LYRString& workshop);
  static LYRString ExtractFrameworkNameFromWkb(const LYRString& workbench, const LYRString& workshop);
  static LYRString ExtractFrameworkNameFromMultiWksWkb(const LYRString& workbench);
  static LYRString ExtractFrameworkNameFromAddinWks(const LYRString& addin, const LYRString& workshop);
  static LYRString ExtractFrameworkNameFromAddinWkb(const LYRString& addin, const LYRString& workbench,
                                                    const LYRString& workshop);

 private:
  LYRString _name, _path;
  int _version;
};
