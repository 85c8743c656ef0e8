#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRDAfrLoader;
class l_LYRApplicationFrame;

// Adds what add-ins bring to a workshop, a workbench or the frame itself: their command headers, toolbars and menus. An add-in is
// an extension with the interface `addinInterface`, or a declarative file.
//
// Three catalogs may refuse an add-in: Dravo_GlobalConfig, that of the workshop or workbench, and the add-in's own.
class LYRAfrAddins {
 public:
  // container: gets the toolbars and menus; null: headers only. workbench: empty for add-ins of the workshop. workshop: the
  // frame's GetName() for add-ins of the frame.
  LYRAfrAddins(l_LYRApplicationFrame& frame, const LYRString& addinInterface, const LYRString& workshop,
               const LYRString& workbench, LYRCmdContainer* container);
  void Load(bool headers, bool toolbars);        // toolbars: menus, too
  bool IsTopBarAuthorized() const;               // false: the catalog Dravo_GlobalConfig wants no top bar
  static void KeepWindows(LYRCmdAccess* chain);  // keeps classic toolbars out of the action bar: each has its own window

 private:
  enum Admission { Nobody, Listed, Everybody };  // Listed: only add-ins that the catalog names
  struct AddinInfo {
    LYRString name;
    bool declarative;
  };
  const LYRString& Owner() const { return _workbench.IsEmpty() ? _workshop : _workbench; }  // whose catalog counts
  static Admission Read(const LYRString& catalog, const LYRString& key);
  Admission AreAddinsAuthorizedByExe() const;
  Admission AreAddinsAuthorizedByWorkbench() const;
  bool IsAddinAuthorized(const AddinInfo& addin) const;
  LYRList<AddinInfo> GetAddinsToLoad() const;
  LYRDAfrLoader FindFile(const AddinInfo& addin) const;
  LYRString GetFramework(const AddinInfo& addin) const;
  void LoadAddin(const AddinInfo& addin, bool headers, bool toolbars) const;
  static void HideAtFirst(LYRCmdAccess* chain);
  void AddMenu(LYRCmdAccess* chain, const LYRString& addin) const;
  void LoadSignatureBarAddin(LYRCmdAccess* chain, const LYRString& addin) const;
  void AddToolbars(LYRCmdAccess* chain) const;
  void MakeLocal(LYRCmdAccess* access) const;

  l_LYRApplicationFrame& _frame;
  LYRString _interface, _workshop, _workbench;
  LYRCmdContainer* _container;
  Admission _byApplication = Everybody, _byOwner = Everybody;
};
