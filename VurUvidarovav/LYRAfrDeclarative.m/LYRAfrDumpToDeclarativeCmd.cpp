// The box that writes the current workshop, its workbench or an add-in of either as a declarative file.
#include <iterator>

#include "LYRAfrDumpToDeclarativeAlgo.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdWorkshop.h"
#include "LYRDAfrLoader.h"
#include "LYRDlgButtons.h"
#include "LYRDlgCombo.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgFile.h"
#include "LYRDlgNotify.h"
#include "LYRDlgPlainControls.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"

class LYRAfrDumpToDeclarativeCmd : public LYRDlgDialog {
  LYR_CLASS(LYRAfrDumpToDeclarativeCmd)
 public:
  LYRAfrDumpToDeclarativeCmd();
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? "LYRAfrDumpToDeclarativeCmd" : LYRDlgDialog::GetResourceFilename(level - 1);
  }

 private:
  struct Choice {  // a radio button: the workshop, the workbench, or one of the add-ins of either
    const char *button, *field;
    LYRAfrDumpToDeclarativeAlgo::AfrElementType kind;
    LYRWeak<LYRCmdContainer> owner;
    LYRListValLYRString names;
    LYRDlgRadioButton* radio = nullptr;
    LYRDlgCombo* combo = nullptr;  // of the add-ins
  };
  void FindChoices();
  void AddRow(Choice& choice, int row, LYRDialog* frame);
  const Choice* GetChoice() const;
  LYRString GetChosenName() const;  // empty: nothing is chosen

  void OnChoice(LYRCommand*, LYRNotification*, void*);
  void OnBrowse(LYRCommand*, LYRNotification*, void*);
  void OnFolder(LYRCommand*, LYRNotification*, void*);
  void OnFolderCancel(LYRCommand*, LYRNotification*, void*);
  void OnOK(LYRCommand*, LYRNotification*, void*);
  void OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  typedef LYRAfrDumpToDeclarativeAlgo Algo;
  Choice _choices[4] = {{"WksRadioButton", "WksNameEditor", Algo::Workshop, {}, {}},
                        {"WkbRadioButton", "WkbNameEditor", Algo::Workbench, {}, {}},
                        {"AddinWksRadioButton", "AddinWksToDump", Algo::Addin, {}, {}},
                        {"AddinWkbRadioButton", "AddinWkbToDump", Algo::Addin, {}, {}}};
  LYRUnicodeString _folder;
  LYRDlgEditor* _path;
  LYRDlgCheckButton* _forceRepType;
  LYRWeak<LYRDlgFile> _browser;
};
LYR_DEFINE_CLASS(LYRAfrDumpToDeclarativeCmd, LYRDlgDialog)
LYR_BOX_CREATOR(LYRAfrDumpToDeclarativeCmd)

LYRAfrDumpToDeclarativeCmd::LYRAfrDumpToDeclarativeCmd()
    : LYRDlgDialog(LYRApplicationFrame::GetFrame()->GetMainWindow(), "LYRAfrDumpToDeclarativeCmdId", LYRDlgOK | LYRDlgCancel) {
  FindChoices();
  auto* what = new LYRDlgFrame(this, "MainFrame");
  what->SetGridConstraints(0, 0, 1, 1, 0);
  what->SetGridColumnResizable(1, 1);
  for (int row = 0; row < int(std::size(_choices)); ++row) AddRow(_choices[row], row, what);

  auto* where = new LYRDlgFrame(this, "MainFrame2");
  where->SetGridConstraints(1, 0, 1, 1, 0);
  where->SetGridColumnResizable(0, 1);
  _path = new LYRDlgEditor(where, "PathEditor");
  _path->SetVisibleTextWidth(40);
  _path->SetGridConstraints(0, 0, 1, 1, 0);
  auto* browse = new LYRDlgPushButton(where, "DlgFileLauncher");
  browse->SetGridConstraints(1, 0, 1, 1, LYRDlgNaturalSize);
  auto* how = new LYRDlgFrame(this, "MainFrame3");
  how->SetGridConstraints(2, 0, 1, 1, 0);
  _forceRepType = new LYRDlgCheckButton(how, "ForceRepTypeBtn");
  SetGridColumnResizable(0, 1);

  _folder = LYRGetEnv("LYRAfrDeclarativeDumpFolder");
  if (_folder.IsEmpty()) _folder = getFirstPath();
  _choices[0].radio->SetState(LYRDlgCheckOn);
  OnChoice(nullptr, nullptr, nullptr);

  AddAnalyseNotificationCB(browse, LYRDlgPushButton::GetPushBActivateNotification(), &LYRAfrDumpToDeclarativeCmd::OnBrowse);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRAfrDumpToDeclarativeCmd::OnOK);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRAfrDumpToDeclarativeCmd::OnCancel);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRAfrDumpToDeclarativeCmd::OnCancel);
  SetVisibility(LYRDlgShown);
}

static void CollectAddins(LYRCmdAccess* first, LYRListValLYRString& names) {
  for (LYRCmdAccess* access = first; access; access = access->GetNext()) {
    LYRString addin;
    if (access->GetAddin(addin) && !names.Locate(addin)) names.Append(addin);
    CollectAddins(access->GetChild(), names);
  }
}

static void CollectAddins(LYRCmdContainer* owner, LYRListValLYRString& names) {
  CollectAddins(owner->GetChild(), names);
  if (const LYRCmdContainer* menu = owner->GetMenu()) CollectAddins(menu->GetChild(), names);
}

void LYRAfrDumpToDeclarativeCmd::FindChoices() {
  LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  LYRCmdWorkbench* workbench = LYRCmdWorkbench::GetCurrent();
  LYRCmdContainer* const global = LYRCmdWorkshop::GetGlobal();
  const auto offer = [this](int choice, LYRCmdContainer* owner, const LYRString& name) {
    _choices[choice].owner = _choices[choice + 2].owner = owner;
    _choices[choice].names = {name};
    CollectAddins(owner, _choices[choice + 2].names);
  };
  offer(0, workshop ? workshop : global, workshop ? workshop->GetName() : LYRString("GlobalWorkshop"));
  if (workbench) offer(1, workbench, workbench->GetName());
}

void LYRAfrDumpToDeclarativeCmd::AddRow(Choice& choice, int row, LYRDialog* frame) {
  constexpr int kWidth = 20;
  choice.radio = new LYRDlgRadioButton(frame, choice.button);
  choice.radio->SetGridConstraints(row, 0, 1, 1, 0);
  LYRDialog* field = nullptr;
  if (choice.kind == Algo::Addin) {
    field = choice.combo = new LYRDlgCombo(frame, choice.field);
    choice.combo->SetVisibleTextWidth(kWidth);
    for (const LYRString& name : choice.names) choice.combo->SetLine(name);
    if (choice.names.Size()) choice.combo->SetSelect(0);
    AddAnalyseNotificationCB(field, LYRDlgCombo::GetComboSelectNotification(), &LYRAfrDumpToDeclarativeCmd::OnChoice);
  } else {
    auto* editor = new LYRDlgEditor(frame, choice.field, LYRDlgReadOnly);
    editor->SetVisibleTextWidth(kWidth);
    if (choice.names.Size()) editor->SetText(choice.names[1]);
    field = editor;
  }
  field->SetGridConstraints(row, 1, 1, 1, 0);
  if (!choice.names.Size()) {
    choice.radio->SetSensitivity(LYRDlgInsensitive);
    field->SetSensitivity(LYRDlgInsensitive);
  }
  AddAnalyseNotificationCB(choice.radio, LYRDlgRadioButton::GetRadBModifyNotification(), &LYRAfrDumpToDeclarativeCmd::OnChoice);
}

const LYRAfrDumpToDeclarativeCmd::Choice* LYRAfrDumpToDeclarativeCmd::GetChoice() const {
  for (const Choice& choice : _choices)
    if (choice.radio->GetState() == LYRDlgCheckOn) return &choice;
  return nullptr;
}

LYRString LYRAfrDumpToDeclarativeCmd::GetChosenName() const {
  const Choice* choice = GetChoice();
  const int line = !choice ? 0 : choice->combo ? choice->combo->GetSelect() + 1 : 1;
  return choice && line >= 1 && line <= choice->names.Size() ? choice->names[line] : LYRString();
}

void LYRAfrDumpToDeclarativeCmd::OnChoice(LYRCommand*, LYRNotification*, void*) {
  const Choice* chosen = GetChoice();
  for (const Choice& choice : _choices)
    if (choice.combo) choice.combo->SetSensitivity(&choice == chosen ? LYRDlgSensitive : LYRDlgInsensitive);
  _path->SetText(LYRMakePath(_folder, GetChosenName() + ".xml"));
}

void LYRAfrDumpToDeclarativeCmd::OnBrowse(LYRCommand*, LYRNotification*, void*) {
  if (!_browser) {
    auto* browser = new LYRDlgFile(this, "FileChooser", LYRDlgFolder);
    AddAnalyseNotificationCB(browser, LYRDlgFile::GetFileOKNotification(), &LYRAfrDumpToDeclarativeCmd::OnFolder);
    AddAnalyseNotificationCB(browser, LYRDlgFile::GetFileCancelNotification(), &LYRAfrDumpToDeclarativeCmd::OnFolderCancel);
    AddAnalyseNotificationCB(browser, GetWindCloseNotification(), &LYRAfrDumpToDeclarativeCmd::OnFolderCancel);
    _browser = browser;
  }
  _browser.Get()->SetVisibility(LYRDlgShown);
}

void LYRAfrDumpToDeclarativeCmd::OnFolder(LYRCommand*, LYRNotification*, void*) {
  _folder = _browser.Get()->GetSelection();
  OnChoice(nullptr, nullptr, nullptr);
  OnFolderCancel(nullptr, nullptr, nullptr);
}
void LYRAfrDumpToDeclarativeCmd::OnFolderCancel(LYRCommand*, LYRNotification*, void*) {
  _browser.Get()->SetVisibility(LYRDlgHidden);
}

void LYRAfrDumpToDeclarativeCmd::OnOK(LYRCommand*, LYRNotification*, void*) {
  const Choice* choice = GetChoice();
  const LYRString name = GetChosenName();
  if (!name.IsEmpty() && !LYRDlgFile::MayReplace(this, _path->GetText(), GetTitle())) return;
  const bool written = !name.IsEmpty() &&
                       LYRAfrDumpToDeclarativeAlgo().DumpToDeclarativeFile(
                           _path->GetText(), name, choice->kind, choice->owner.Get(), _forceRepType->GetState() == LYRDlgCheckOn);
  LYRUnicodeString title = "Result of the dump",
                   text = written ? "The dump was correctly done." : "Errors occured during the dump process.";
  auto* message = new LYRDlgNotify(this, "errorMessage", LYRDlgOK);
  message->DisplayBlocked(text, title);
  message->RequestDelayedDestruction();
  RequestDelayedDestruction();
}
