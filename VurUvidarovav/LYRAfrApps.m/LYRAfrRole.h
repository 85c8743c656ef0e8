#pragma once

#include <vector>

#include "LYRAfrAbstractApps.h"

class LYRCAfrList;

// A bundle of apps that the platform can grant to a user.
class LYRAfrRole : public LYRAfrAbstractApps {
  LYR_CLASS(LYRAfrRole)
 public:
  LYRAfrRole();

  const LYRUnicodeString& GetDescription() const { return _description; }
  void SetDescription(const LYRUnicodeString& text);
  LYRUnicodeString GetTooltip() override;                          // without one of its own, the description
  const LYRUnicodeString& GetProcess() const { return _process; }  // name of the role on the platform
  void SetProcess(const LYRUnicodeString& process);
  const unsigned char& GetGranted() const { return _granted; }
  void SetGranted(const unsigned char& granted);
  const unsigned char& GetRequested() const { return _requested; }  // 1: the user has asked for it
  void SetRequested(const unsigned char& requested);
  const unsigned char& GetSelectableFlag() const { return _selectable; }  // as the platform says; no list of roles obeys it
  void SetSelectableFlag(const unsigned char& selectable);
  const unsigned char& GetSelectedFlag() const { return _selected; }
  // Called by the list of roles. To choose a role yourself, call StartCommand. synchronize 1: also tells the platform.
  void SetSelectedFlag(const unsigned char& selected, unsigned char synchronize);

  const std::vector<LYRString>& GetListApps() const { return _apps; }  // names
  void AppendApps(const LYRString& app) { _apps.push_back(app); }
  LYRString GetCommandId() const { return GetName() + "Hdr"; }
  // Selects the role, or deselects it when it is selected. If you have added the role yourself, call CreateRoleHeaders before.
  void StartCommand() const;
  virtual void Expand(const LYRBaseUnknown_var& viewerOrDialog);  // shows the apps of the role there; null: in a window

  static LYRCAfrList* GetAllGrantedRoles();    // the list of the compass, or null
  static LYRCAfrList* GetAllGrantableRoles();  // the list of roles that the user may ask for, or null
  static LYRAfrRole* GetFirstGrantedRole();    // null: none
  LYRAfrRole* GetNextRole() const;             // null: this is the last one
  static LYRAfrRole* GetGrantedRole(const LYRString& name);
  static LYRListValLYRUnicodeString GetChosenProcesses();  // the selected roles, by their names on the platform

  // Tells the platform which roles are selected. E_FAIL: it was told the same ones the last time, or cannot be told.
  static HRESULT SynchronizeActiveRole();
  void KeepChoice() const;       // stores whether the role is selected, for the next session
  static void RestoreChoices();  // selects the roles as KeepChoice has stored them
  static void ShowChosen();      // needs the list; selects in it only the roles whose commands are on
  static void TellCommands();    // in the current document, switches on the commands of the selected roles, and off the others
  static void ResetActiveRolesSize();  // the next SynchronizeActiveRole tells the platform, even when nothing has changed

 private:
  LYRCAfrList* GetCAfrListApps(const unsigned char& canDownload);  // made once; canDownload 0: pictures come later
  void StartWaiting();   // tells the user to wait for the pictures, and calls OnFirstSelect in a moment
  void OnFirstSelect();  // lets the pictures be fetched

  std::vector<LYRString> _apps;
  LYRUnicodeString _description, _process;
  unsigned char _granted = 0, _selected = 0, _requested = 0, _selectable = 1;
  bool _neverShown = true;
  LYRHandle<LYRCAfrList> _appsList;
};
