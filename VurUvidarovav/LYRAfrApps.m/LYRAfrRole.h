#pragma once

#include <vector>

#include "LYRAfrAbstractApps.h"

class LYRCAfrList;

// What the platform grants a user: a bundle of apps. The roles that he has chosen are a preference on the platform.
class LYRAfrRole : public LYRAfrAbstractApps {
  LYR_CLASS(LYRAfrRole)
 public:
  LYRAfrRole();

  const LYRUnicodeString& GetDescription() const { return _description; }
  void SetDescription(const LYRUnicodeString& text);
  LYRUnicodeString GetTooltip() override;                          // without one of its own, the description
  const LYRUnicodeString& GetProcess() const { return _process; }  // its name on the platform
  void SetProcess(const LYRUnicodeString& process);
  const unsigned char& GetGranted() const { return _granted; }
  void SetGranted(const unsigned char& granted);
  const unsigned char& GetRequested() const { return _requested; }
  void SetRequested(const unsigned char& requested);
  const unsigned char& GetSelectableFlag() const { return _selectable; }
  void SetSelectableFlag(const unsigned char& selectable);
  const unsigned char& GetSelectedFlag() const { return _selected; }
  void SetSelectedFlag(const unsigned char& selected, unsigned char synchronize);

  const std::vector<LYRString>& GetListApps() const { return _apps; }  // names
  void AppendApps(const LYRString& app) { _apps.push_back(app); }
  LYRString GetCommandId() const { return GetName() + "Hdr"; }
  void StartCommand() const;                                  // chooses it, or gives it up again
  virtual void Expand(const LYRBaseUnknown_var& parentView);  // shows its apps there

  static LYRCAfrList* GetAllGrantedRoles();    // the list of the compass, or null
  static LYRCAfrList* GetAllGrantableRoles();  // those that he may ask for
  static LYRAfrRole* GetFirstGrantedRole();    // null: none
  LYRAfrRole* GetNextRole() const;             // null: the last one
  static LYRAfrRole* GetGrantedRole(const LYRString& name);
  static LYRListValLYRUnicodeString GetChosenProcesses();  // the selected roles, by their names on the platform

  // Tells the platform which roles are selected in the list. E_FAIL: the same ones as the last time.
  static HRESULT SynchronizeActiveRole();
  void KeepChoice() const;  // for the next session: the user has chosen it, or given it up
  static void RestoreChoices();
  static void ShowChosen();            // as the commands of the roles have it, whatever the list has selected
  static void TellCommands();          // those of the current document, which has its own, learn what is chosen
  static void ResetActiveRolesSize();  // the next time it is told in any case

 private:
  LYRCAfrList* GetCAfrListApps(const unsigned char& canDownload);
  void StartWaiting();
  void OnFirstSelect();

  std::vector<LYRString> _apps;
  LYRUnicodeString _description, _process;
  unsigned char _granted = 0, _selected = 0, _requested = 0, _selectable = 1;
  bool _neverShown = true;
  LYRHandle<LYRCAfrList> _appsList;
};
