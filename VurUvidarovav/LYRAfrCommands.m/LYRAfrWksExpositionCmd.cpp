// The box that writes commands, menus and toolbars of workshops, workbenches and add-ins as texts.
#include <cstdarg>
#include <cstdio>
#include <cstring>
#include <string>
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "l_LYRCmdHeader.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgNotify.h"
#include "LYRDlgPlainControls.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"

namespace {

constexpr char kCatalog[] = "LYRAfrWksExpositionCmd";

LYRUnicodeString Text(const char* key, const char* otherwise) {
  return LYRMsgCatalog::BuildMessage(kCatalog, key, nullptr, 0, otherwise);
}

// The text of one workshop, workbench or add-in.
class Exposition {
 public:
  // Builds the whole text at once: the header list first and then, only if there is an access, the
  // access list. A null access therefore gives a text that ends after the headers.
  Exposition(LYRCmdAccess* access, const LYRString& title, const LYRString& origin) {
    Add("Workshop Exposition of %s \n\n1- Header List \n\n", title.CastToCharPtr());
    LYRCommandHeaderList* headers = LYRCommandHeaderList::GetCurrentList();
    const int count = headers->GetCount(1);
    for (int i = 1; i <= count; ++i) {
      LYRCommandHeader* header = headers->GetHeader(i);
      // Takes only the visible headers whose origin equals the one given, which is the name of the
      // row's owner or add-in. Headers count from 1, hence the inclusive limit of the loop.
      if (header && header->GetVisibility() && header->GetOrigin() == origin) AddHeader(*header);
    }
    if (access) AddAccesses(access);
  }
  const std::string& GetText() const { return _text; }

 private:
  // The attribute lets the compiler check the values against the format; the numbers are 2 and 3
  // because this is the hidden first argument.
  __attribute__((format(printf, 2, 3))) void Add(const char* format, ...) {
    va_list values, again;
    va_start(values, format);
    va_copy(again, values);
    // The first vsnprintf only measures and the second writes; as the first uses up its list, a
    // copy is needed. For %d with the value 12 it measures 2, and the second call gets 3 bytes,
    // the last for the closing zero that the string already has room for.
    std::string part(std::vsnprintf(nullptr, 0, format, values), 0);
    std::vsnprintf(part.data(), part.size() + 1, format, again);
    va_end(again);
    va_end(values);
    _text += part;
  }
  static LYRString TitleOf(LYRCmdAccess& access) { return LYRString(access.GetTitle()); }

  void AddHeader(LYRCommandHeader& header) {
    // The temporary strings last until the end of the statement, so the pointers stay valid while
    // Add formats them.
    Add("Title= %s\n", LYRString(header.GetTitle()).CastToCharPtr());
    // A non-empty alias goes before the ID.
    Add("   Id \t= %s\n", header.GetAlias() && *header.GetAlias() ? header.GetAlias() : header.GetID());
    Add("   DLL \t= %s\n", header.GetName().CastToCharPtr());
    Add("   Cmd \t= %s\n", header.GetClass().CastToCharPtr());
    const l_LYRCmdHeader* definition = header.GetCmdLetterObject();
    // Without a definition the entry ends here, since the initial state is read from it.
    if (!definition) return;
    const LYRString text = header.GetArgument();
    // An argument given as a pointer without a text is written as a fixed phrase.
    Add("   Arg \t= %s\n", header.GetPtrArgument() && text.IsEmpty() ? "<an address>" : text.CastToCharPtr());
    Add("   State Initial\t= %d\n", definition->state);
    Add("   State Current\t= %d\n", header.IsAvailable());
  }

  void AddAccesses(LYRCmdAccess* access) {
    Add("\n2- Access List \n");
    const auto* owner = LYRSysDynamicCast<LYRCmdWorkbench>(access);
    if (LYRCmdContainer* menu = owner ? owner->GetMenu() : nullptr) {
      Add("\n Name of the menubar=%s \n", menu->GetAliasName().CastToCharPtr());
      AddMenu(*menu, 1);
    }
    // In a workbench the toolbars are its children, and those of add-ins are left out. Otherwise
    // the walk begins at the access itself, goes on to its later siblings and keeps only those of
    // add-ins.
    AddToolbars(owner ? owner->GetChild() : access, owner == nullptr);
  }

  void AddMenu(LYRCmdAccess& menu, int depth) {
    for (LYRCmdAccess* child = menu.GetChild(); child; child = child->GetNextVisible()) {
      // Skips the entry together with what lies below it.
      if (child->GetName() == "START") continue;
      // Three spaces for each level: 3 for the entries of the menu bar, 6 for those below them.
      _text.append(size_t(3) * depth, ' ');
      const LYRString name = child->GetAliasName();
      // The class name is compared exactly, so a starter of a derived class with a name of its own
      // is written by the last branch, as a title with a name.
      if (!std::strcmp(child->IsA(), "LYRCmdStarter"))
        Add("Starter Name=%s\n", name.CastToCharPtr());
      else if (!std::strcmp(child->IsA(), "LYRCmdSeparator"))
        Add("Separator Name=%s\n", name.CastToCharPtr());
      else
        Add("Title=%s \t Name=%s \n", TitleOf(*child).CastToCharPtr(), name.CastToCharPtr());
      AddMenu(*child, depth + 1);
    }
  }

  void AddToolbars(LYRCmdAccess* first, bool ofAddins) {
    for (LYRCmdAccess* toolbar = first; toolbar; toolbar = toolbar->GetNextVisible()) {
      LYRString addin;
      // The comparison with 0 turns the result of GetAddin into a bool, so that it can be compared
      // with ofAddins.
      if ((toolbar->GetAddin(addin) != 0) != ofAddins) continue;
      Add("\n Title of the toolbar=%s and is Name=%s\n", TitleOf(*toolbar).CastToCharPtr(),
          toolbar->GetAliasName().CastToCharPtr());
      for (LYRCmdAccess* child = toolbar->GetChild(); child; child = child->GetNextVisible()) AddButton(*child);
    }
  }

  void AddButton(LYRCmdAccess& button) {
    const LYRString name = button.GetAliasName();
    if (!std::strcmp(button.IsA(), "LYRCmdStarter")) {
      Add("   Starter Name=%s\n", name.CastToCharPtr());
    } else if (!std::strcmp(button.IsA(), "LYRCmdSeparator")) {
      Add("Separator Name=%s\n", name.CastToCharPtr());
    } else {
      Add("   Title of the Icon Box=%s \t Name=%s \n", TitleOf(button).CastToCharPtr(), name.CastToCharPtr());
      // Goes one level down and writes whatever it finds there as a starter.
      for (const LYRCmdAccess* child = button.GetChild(); child; child = child->GetNextVisible())
        Add("      Starter Name=%s\n", child->GetAliasName().CastToCharPtr());
    }
  }

  std::string _text;
};

// The box lists what can be written; the rows picked there become a text file each in the folder
// named in the editor. OK and Cancel close the box, while PRINT leaves it open.
class LYRAfrWksExpositionCmd : public LYRDlgDialog {
  LYR_CLASS(LYRAfrWksExpositionCmd)
 public:
  LYRAfrWksExpositionCmd();
  // Level 0 is the catalogue of this class; the base class is asked with one level less, so 2
  // becomes 1 there.
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? kCatalog : LYRDlgDialog::GetResourceFilename(level - 1);
  }

 private:
  struct Row {
    // Weak, since the box can outlive what it lists.
    LYRWeak<LYRCmdAccess> access;
    const char* kind;
    // The title names the file; the origin is matched with that of the headers.
    LYRString title, origin;
  };
  void FindRows();
  void AddRows(LYRCmdContainer* owner, const char* kind);  // with its add-ins
  void ShowRows();
  bool Write(const Row& row) const;
  void Complain(const char* key, const char* otherwise);

  void OnAccessChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback);
  void OnOK(LYRCommand*, LYRNotification*, void*);
  void OnPrint(LYRCommand*, LYRNotification*, void*);
  void OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  // In the order of the lines in _list, whose selected numbers OnPrint uses as indexes. FindRows
  // must therefore be followed by ShowRows.
  std::vector<Row> _rows;
  LYRCmdWorkshop* _workshop = nullptr;  // _workshop and _workbench are those that _rows shows; only compared
  LYRCmdWorkbench* _workbench = nullptr;
  LYRDlgMultiList* _list;
  LYRDlgEditor* _folder;
};
LYR_DEFINE_CLASS(LYRAfrWksExpositionCmd, LYRDlgDialog)
LYR_BOX_CREATOR(LYRAfrWksExpositionCmd)

LYRAfrWksExpositionCmd::LYRAfrWksExpositionCmd()
    : LYRDlgDialog(LYRApplicationFrame::GetFrame()->GetMainWindow(), kCatalog, LYRDlgOK | LYRDlgApply | LYRDlgCancel) {
  const LYRUnicodeString titles[] = {Text("WorkList.Name", "Name"), Text("WorkList.Kind", "Kind")};
  _list = new LYRDlgMultiList(this, "WorkList", LYRDlgSeveral, 2, titles);
  _list->SetVisibleTextHeight(10);
  _list->SetColumnTextWidth(0, 20);
  _list->SetGridConstraints(0, 0, 2, 1, 0);
  auto* label = new LYRDlgLabel(this, "DirLabel");
  label->SetGridConstraints(1, 0, 1, 1, 0);
  _folder = new LYRDlgEditor(this, "DirEditor");
  _folder->SetVisibleTextWidth(25);
  _folder->SetGridConstraints(1, 1, 1, 1, 0);
  SetGridColumnResizable(1, 1);
  SetGridRowResizable(0, 1);
  SetApplyTitle("PRINT");

  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository(kCatalog);
  _folder->SetText(settings->Get("WorkshopDir", LYRUnicodeString()));
  FindRows();
  ShowRows();
  AddCallback(this, l_LYRApplicationFrame::GetFrame(), LYRAfrAccessChangedNotification::ClassName(),
              &LYRAfrWksExpositionCmd::OnAccessChanged);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRAfrWksExpositionCmd::OnOK);
  AddAnalyseNotificationCB(this, GetDiaAPPLYNotification(), &LYRAfrWksExpositionCmd::OnPrint);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRAfrWksExpositionCmd::OnCancel);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRAfrWksExpositionCmd::OnCancel);
  SetVisibility(LYRDlgShown);
}

void LYRAfrWksExpositionCmd::FindRows() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Replaces the earlier rows; the frame has its row even when there is no current workshop or
  // workbench.
  _rows = {{static_cast<LYRCmdAccess*>(frame), "Workshop", frame->GetAliasName(), frame->GetName()}};
  _workshop = LYRCmdWorkshop::GetCurrent();
  _workbench = LYRCmdWorkbench::GetCurrent();
  if (_workshop) AddRows(_workshop, "Workshop");
  if (_workbench) AddRows(_workbench, "Workbench");
}

void LYRAfrWksExpositionCmd::AddRows(LYRCmdContainer* owner, const char* kind) {
  _rows.push_back({owner, kind, owner->GetAliasName(), owner->GetName()});
  for (LYRCmdAccess* access = owner->GetChild(); access; access = access->GetNextVisible()) {
    LYRString addin;
    if (access->IsAddin() && access->GetAddin(addin)) _rows.push_back({access, "Addin", addin, addin});
  }
}

void LYRAfrWksExpositionCmd::ShowRows() {
  _list->ClearLine();
  for (const Row& row : _rows) {
    _list->SetColumnItem(0, row.title);
    _list->SetColumnItem(1, row.kind);
  }
  // Chooses the first row, which is that of the frame.
  _list->SetSelect(0);
}

void LYRAfrWksExpositionCmd::OnAccessChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (!LYR_CHECK(LYRCmdWorkshop::GetGlobal(), "l_LYRApplicationFrame::GetFrame()")) return;
  // With the same workshop and workbench the list is left alone, which keeps the user's selection:
  // ShowRows would set it back to the first row.
  if (LYRCmdWorkshop::GetCurrent() == _workshop && LYRCmdWorkbench::GetCurrent() == _workbench) return;
  FindRows();
  ShowRows();
}

void LYRAfrWksExpositionCmd::OnOK(LYRCommand*, LYRNotification*, void*) {
  // Only OK stores the folder for the next time, and an empty one does not replace what is stored;
  // OnPrint uses the text without storing it.
  if (!_folder->GetText().IsEmpty()) LYRSettingRepository::GetRepository(kCatalog)->Set("WorkshopDir", _folder->GetText());
  RequestDelayedDestruction();
}

void LYRAfrWksExpositionCmd::OnPrint(LYRCommand*, LYRNotification*, void*) {
  if (_folder->GetText().IsEmpty()) return Complain("ErrorDialogBox.NullPath", "The directory path is empty");
  for (int row : _list->GetSelect()) {
    // Stops at the first file that fails; those written before it remain. The selected numbers
    // start at 0, like the indexes of _rows.
    if (row < int(_rows.size()) && !Write(_rows[row])) return Complain("ErrorDialogBox.BadPath", "The directory doesn't exist");
  }
}

bool LYRAfrWksExpositionCmd::Write(const Row& row) const {
  LYRUnicodeString file = LYRMakePath(_folder->GetText(), row.title + ".txt");
  const LYRRecord* record = LYRRecord::GetMain();
  // In replay or capture the whole path is put below the directory that KMR_PWV_OUT names.
  if (record->IsReplay() || record->IsCapture()) file = LYRMakePath(LYRGetEnv("KMR_PWV_OUT"), file);
  const std::string text = Exposition(row.access.Get(), row.title, row.origin).GetText();
  return SUCCEEDED(LYRWriteFile(file, LYRBinary(text.data(), text.size())));
}

void LYRAfrWksExpositionCmd::Complain(const char* key, const char* otherwise) {
  auto* box = new LYRDlgNotify(this, "ErrorDialogBox", LYRDlgOK);
  box->DisplayBlocked(Text(key, otherwise), Text("ErrorDialogBox.Title", "Error"));
  box->RequestDelayedDestruction();
}

}  // namespace
