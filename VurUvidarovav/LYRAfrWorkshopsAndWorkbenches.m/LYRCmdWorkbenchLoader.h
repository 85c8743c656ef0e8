#pragma once
#include <vector>

#include "LYRBase.h"

class LYRCmdWorkbench;
class LYRCmdWorkshop;
struct LYRWorkbenchDefinition;

// Puts the real workbench in the place of a placeholder when it is needed. The command headers are made first, then the menus and
// toolbars. All of them come from the code of a library or from a declarative file.
class LYRCmdWorkbenchLoader {
 public:
  LYRCmdWorkbenchLoader(const LYRString& workbench, LYRCmdWorkshop* workshopOrNull);  // null: AppendWorkbench sets it

  void Load();          // LoadCommands and LoadConfig, unless the workbench is built
  void LoadCommands();  // makes the command headers for the current document. Called whenever the user enters the workbench
  void LoadConfig();    // builds the workbench with its menus and toolbars, unless it is built
  void Reload();        // LoadCommands in any case, and LoadConfig

  LYRCmdWorkbench* GetWorkbench() const { return _workbench.Get(); }  // null until it is built
  void ResetWorkbench() { _workbench = nullptr; }                     // the next Reload builds it anew
  LYRCmdWorkshop* GetWorkshop() const { return _workshop.Get(); }
  void SetWorkshop(LYRCmdWorkshop* workshop) { _workshop = workshop; }
  const LYRString& GetName() const { return _name; }

  // Marks what `built` adds to the menus and bars of the frame, so that the frame can remove it when the user leaves `built`.
  static void MakeLocal(const LYRCmdWorkbench& built, int mode);  // a LYRCmdAccess::LocalMode

  unsigned char IsXmlWorkbench() const { return _isDeclarative; }
  int64_t GetFileDate() const { return _fileDate; }  // of the declarative file; 0: there is none
  unsigned char IsXmlFileUpdated() const;            // 1: this file, or that of an add-in, has changed since it was read

 private:
  friend class LYRCmdWorkbench;
  struct AddinFile {
    LYRString name;
    int64_t date;
  };
  LYRString GetWorkshopName() const;
  void NoteFiles();
  int64_t ReadAddinDate(const LYRString& addin) const;
  void CreateHeaders(const LYRWorkbenchDefinition& definition);
  LYRCmdWorkbench* Build(const LYRWorkbenchDefinition& definition) const;
  void Finish(LYRCmdWorkbench& built, const LYRWorkbenchDefinition& definition) const;
  void TakePlace(LYRCmdWorkbench* built);

  LYRWeak<LYRCmdWorkshop> _workshop;
  LYRWeak<LYRCmdWorkbench> _workbench;
  LYRWeak<LYRCmdWorkbench> _holder;  // owns this loader
  LYRString _name;
  bool _inProgress = false, _isDeclarative = false;
  int64_t _fileDate = 0;
  std::vector<AddinFile> _addinFiles;
};
