#pragma once
#include <memory>

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkshop;

// Folders in which declarative files stand, separated by ';': those of the catalogs, with "ApplicationFrame" for "msgcatalog".
LYRString moveToApplicationFrameFolder();
LYRString getFirstPath();                                // the first of these folders
LYRListValLYRString getPathList(const LYRString& path);  // parts between ';', empty ones too

// Folders of declarative files, relative to the folders that moveToApplicationFrameFolder answers.
struct LYRDeclarativeFolders {
  static constexpr char kWorkshops[] = "AfrWorkshop", kSharedWorkbenches[] = "AfrMultiWorkshopWorkbench";
  static LYRString GetWorkbenches(const LYRString& workshop);
  static LYRString GetAddins(const LYRString& workshop);
  static LYRString GetAddins(const LYRString& workshop, const LYRString& workbench);
  static LYRString GetSharedAddins(const LYRString& workbench);  // of a workbench that several workshops share
};

// Reads one declarative file, which describes a workshop, workbench, add-in or menu.
class LYRDAfrLoader {
 public:
  // V1: a plain ".xml". V2: a ".safr", with the name of the framework in its first line and the rest scrambled.
  enum Version { None, V1, V2 };
  LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& reason, int version);  // reason: for LYRDAfrLogger

  // The V2 file at `path`. An empty `path`: the V1 file of the name.
  static LYRDAfrLoader Choose(const LYRString& name, const LYRString& path, const LYRString& reason);
  // Like Choose, but a file that does not suit the look is not used: HasDeclarativeFile answers 0 then. className: what the file
  // declares, such as "LYRCmdWorkbench".
  static LYRDAfrLoader ChooseUsable(const LYRString& name, const LYRString& path, const LYRString& reason, const char* className);
  bool SuitsLook(const char* className) const;  // false: the look is classic, and the file has no template for the classic look

  int HasDeclarativeFile() const { return _isUsable; }
  int IsSecondVersion() const { return _version == V2; }
  int64_t GetLastModificationDate() const;                          // nanoseconds; 0 without a file
  const LYRString& GetFrameworkName() const { return _framework; }  // V2 only
  int HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) const;  // for the classic look

  // What the file declares. The caller owns the objects. Null or empty: the file declares nothing of the kind.
  void LoadCommandHeaders() const;  // into the current table
  LYRCmdWorkshop* LoadWorkshop() const;
  LYRCmdAccess* LoadToolbarsAndMenus() const;
  LYRCmdContainer* LoadAddin() const;       // the first toolbar, else a menu: see LYRCmdAddin::GetAddinAccess
  LYRCmdAccess* LoadAccessChain() const;    // the first entry of a contextual menu
  LYRString GetWorkbenchInterface() const;  // the interface that the workbenches of this workshop implement
  LYRString GetAddinInterface() const;      // the interface that the add-ins of this workbench implement
  LYRString GetAddinWksInterface() const;   // the interface that the add-ins of this workshop implement
  // Pairs of names, see LYRIWorkbench::GetCustomInterfaces. E_FAIL: there is no file.
  HRESULT GetCustomInterfaces(LYRListValLYRString* defaults, LYRListValLYRString* customs) const;

  // Full path of the V2 file of a workshop, workbench or add-in; empty when there is none.
  static LYRString BuildWorkshopPath(const LYRString& workshop);
  static LYRString BuildWorkbenchPath(const LYRString& workbench, const LYRString& workshop);
  static LYRString BuildMultiWorkshopWorkbenchPath(const LYRString& workbench);
  static LYRString BuildAddinWorkshopPath(const LYRString& addin, const LYRString& workshop);
  static LYRString BuildAddinWorkbenchPath(const LYRString& addin, const LYRString& workbench, const LYRString& workshop);
  static LYRString BuildPathDAfrV1(const LYRString& name);  // of the V1 file

  // The framework of a workshop, workbench or add-in, as the first line of its file names it. Empty: it has no V2 file.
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
  std::shared_ptr<void> _record;  // of LYRDAfrLogger: closed when the last copy of this loader ends
};
