#pragma once
#include <memory>

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkshop;

// Folders in which declarative files stand, separated by ';': those of the catalogs, with "ApplicationFrame" for "msgcatalog".
LYRString moveToApplicationFrameFolder();
LYRString getFirstPath();                                // the first of them
LYRListValLYRString getPathList(const LYRString& path);  // parts between ';', empty ones too

// Where they stand, below any of those folders.
struct LYRDeclarativeFolders {
  static constexpr char kWorkshops[] = "AfrWorkshop", kSharedWorkbenches[] = "AfrMultiWorkshopWorkbench";
  static LYRString GetWorkbenches(const LYRString& workshop);
  static LYRString GetAddins(const LYRString& workshop);
  static LYRString GetAddins(const LYRString& workshop, const LYRString& workbench);
  static LYRString GetSharedAddins(const LYRString& workbench);  // of a workbench that several workshops share
};

// One declarative file: a workshop, a workbench, an add-in or a menu written down instead of built in code.
class LYRDAfrLoader {
 public:
  // V1: a plain ".xml". V2: a ".safr", with the name of the framework in its first line and the rest scrambled.
  enum Version { None, V1, V2 };
  LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& reason, int version);

  // The file at the path or, without one, the older one of that name.
  static LYRDAfrLoader Choose(const LYRString& name, const LYRString& path, const LYRString& reason);
  // Likewise, but without a file where the look cannot use what it declares, an element of that class.
  static LYRDAfrLoader ChooseUsable(const LYRString& name, const LYRString& path, const LYRString& reason, const char* className);
  bool SuitsLook(const char* className) const;  // the classic look takes only files that were made for it

  int HasDeclarativeFile() const { return _isUsable; }
  int IsSecondVersion() const { return _version == V2; }
  int64_t GetLastModificationDate() const;                          // nanoseconds; 0 without a file
  const LYRString& GetFrameworkName() const { return _framework; }  // V2 only
  int HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) const;

  // What the file declares; null, empty or E_FAIL when it declares none.
  void LoadCommandHeaders() const;
  LYRCmdWorkshop* LoadWorkshop() const;
  LYRCmdAccess* LoadToolbarsAndMenus() const;
  LYRCmdContainer* LoadAddin() const;
  LYRCmdAccess* LoadAccessChain() const;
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
  template <class F>
  auto Load(F load) const -> decltype(load());
  void LoadFile() const;

  LYRString _name, _path, _framework;
  int _version;
  bool _isUsable = false;
  std::shared_ptr<void> _record;  // open while a copy of this loader lives
};
