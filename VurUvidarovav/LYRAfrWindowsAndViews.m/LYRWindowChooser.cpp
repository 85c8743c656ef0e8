/*
 * Lists the open windows in a menu and lets the user switch to one. The header makes the menu
 * representations and rebuilds them when an auxiliary window comes or goes; each representation
 * keeps lines that pair an item with its windows. A click either starts a command that activates
 * the window or, for the line that stands for many, opens a box listing them all. Windows are held
 * by weak references, so one closed meanwhile reads as null and is skipped.
 */
#include "LYRWindowChooser.h"

#include "LYRAfrFrameUtilities.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRDlgDocument.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRFrmAuxWindow.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRWindowChooserHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRWindowHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCmdWindowChooserRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRWindowChooserItemCmd, LYRCommand)
LYR_DEFINE_CLASS(LYRCmdWindowSelector, LYRDlgDialog)

namespace {

// So many windows get an item of their own in each menu. Beyond that, one more item stands for the
// whole list.
constexpr int kNumbered = 9;

LYRUnicodeString Text(const char* key, const char* otherwise) {
  // A text missing from the catalog comes back empty, and the given one is used instead.
  const LYRUnicodeString text = LYRMsgCatalog::BuildMessage("LYRWindowChooserHeader", key);
  return text.IsEmpty() ? LYRUnicodeString(otherwise) : text;
}

LYRListPtrLYRFrmWindow GetWindows() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  return layout ? layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored) : LYRListPtrLYRFrmWindow();
}

LYRFrmWindowChoices DocumentWindows() {
  const LYRListPtrLYRFrmWindow windows = GetWindows();
  return {windows.begin(), windows.end()};
}

LYRFrmWindowChoices AuxiliaryWindows() {
  LYRFrmWindowChoices all;
  for (const LYRFrmWindow* window : GetWindows()) {
    for (LYRFrmAuxWindow* auxiliary : window->GetAuxWindowList()) all.emplace_back(auxiliary);
  }
  return all;
}

bool IsShown(const LYRWeak<LYRDlgDialog>& window, const LYRFrmWindow* currentOrNull) {
  // The test of window in the second half matters: a closed window reads as null and would
  // otherwise equal a null active auxiliary window.
  return currentOrNull && (window.Get() == currentOrNull || (window && window.Get() == currentOrNull->GetActiveAuxWindow()));
}

}  // namespace

// Headers

LYRWindowHeader::LYRWindowHeader(const LYRString& id, const LYRString& argument, int state)
    : LYRCommandHeader(id, "LYRFrmViewCmd", argument, state) {}

LYRCmdRep* LYRWindowChooserHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();  // another one than when the header was made, perhaps
  for (const LYRCallbackEvent event : {LYRFrmAuxWindow::AUXWINDOW_CREATED(), LYRFrmAuxWindow::AUXWINDOW_DELETED()}) {
    // Removed before being added, since this runs for each menu made, and one event would
    // otherwise rebuild the list several times.
    RemoveCallbacksOn(this, layout, event);
    AddCallback(this, layout, event, &LYRWindowChooserHeader::AuxWindowCB);
  }
  return _reps.emplace_back(new LYRCmdWindowChooserRep(starter, parent, this)).Get();
}

void LYRWindowChooserHeader::DestroyMenuRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = starter ? starter->GetRep() : nullptr;
  if (!rep) return;
  // The starter lets go of the representation first, so it does not keep a pointer to one about to
  // be destroyed. The items go at once, the representation itself later.
  starter->SetRep(nullptr);
  static_cast<LYRCmdWindowChooserRep*>(rep)->DeleteItems();
  rep->RequestDelayedDestruction();  // perhaps one of its items was clicked
}

void LYRWindowChooserHeader::AuxWindowCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { SetWindowList(); }

void LYRWindowChooserHeader::SetWindowList() {
  std::erase_if(_reps, [](const LYRWeak<LYRCmdRep>& rep) { return !rep; });
  // Loops over a copy, so that a change to _reps during Build cannot upset the iteration.
  for (const LYRWeak<LYRCmdRep>& rep : std::vector(_reps)) {
    if (rep && rep.Get()->GetAccess()) static_cast<LYRCmdWindowChooserRep*>(rep.Get())->Build();
  }
}

// Moves the check marks only. The items are left as they are.
void LYRWindowChooserHeader::UpdateWindowList(LYRFrmWindow* current) {
  for (const LYRWeak<LYRCmdRep>& rep : _reps) {
    if (rep) static_cast<LYRCmdWindowChooserRep*>(rep.Get())->SetCheck(current);
  }
}

// Items

LYRCmdWindowChooserRep::LYRCmdWindowChooserRep(LYRCmdStarter* starter, LYRDialog* parent, LYRWindowChooserHeader* header)
    : LYRCmdListRep(starter, parent, header) {
  CreateItems();
}

void LYRCmdWindowChooserRep::CreateItems() {
  _lines.clear();
  const LYRFrmWindowChoices windows = DocumentWindows(), auxiliary = AuxiliaryWindows();
  // Auxiliary windows are found through the document windows, so without the latter there is
  // nothing to list at all.
  if (!GetParent() || windows.empty()) return;
  AddItem(new LYRDlgSeparatorItem(GetParent(), "WindowChooserSep"));
  AddLines(GetParent(), windows);
  if (!auxiliary.empty()) {
    AddItem(new LYRDlgSeparatorItem(GetParent(), "AuxWindowChooserSep"));
    auto* menu = new LYRDlgSubMenu(GetParent(), "AuxWindowSubMenu");
    AddItem(menu);
    menu->SetTitle(Text("AuxWindowSubMenu.Title", "Secondary Window"));
    AddLines(menu, auxiliary);
  }
  // Comes after all lines are made, as it can only mark lines already in _lines.
  SetCheck(LYRFrmLayout::FindCurrentWindow());
  if (GetHeader() && !GetHeader()->IsAvailable()) Freeze();
}

void LYRCmdWindowChooserRep::AddLines(LYRDialog* menu, const LYRFrmWindowChoices& windows) {
  // Numbers start at 1 and indices at 0. With 12 windows this makes items 1 to 9, and the item
  // after the loop gets number 10 and all 12 windows.
  for (int number = 1; number <= std::min(int(windows.size()), kNumbered); ++number) {
    const LYRWeak<LYRDlgDialog>& window = windows[size_t(number) - 1];
    const LYRUnicodeString digit = LYRUnicodeString::BuildFromNum(number);
    const auto* document = LYRSysDynamicCast<LYRFrmWindow>(window.Get());
    // A changed document has a star before its title, as in "3 *Title". Auxiliary windows fail the
    // cast and never get one.
    const LYRUnicodeString mark = document && document->IsChanged() ? "*" : "";
    AddLine(menu, number, digit + " " + mark + LYRAfrShortenMenuTitle(window.Get()->GetTitle()), digit, {window});
  }
  if (windows.size() <= kNumbered) return;
  AddLine(menu, kNumbered + 1, Text("MoreWindows.Title", "More Windows ..."), Text("MoreWindows.Mnemonic", "M"), windows);
}

void LYRCmdWindowChooserRep::AddLine(LYRDialog* menu, int number, const LYRUnicodeString& title, const LYRUnicodeString& mnemonic,
                                     LYRFrmWindowChoices windows) {
  auto* item = new LYRDlgCheckItem(menu, LYRString("WindowChooser").Append(number));
  AddItem(item);
  item->SetTitle(title);
  item->SetHelp(title);
  // Takes the first character, so the mnemonic must not be empty. The digits and the fallback "M"
  // see to that.
  item->SetMnemonic(mnemonic[0]);
  _lines.push_back({item, std::move(windows)});
}

void LYRCmdWindowChooserRep::SetCheck(LYRFrmWindow* currentOrNull) {
  for (const Line& line : _lines) {
    // Only the line for more windows holds more than one. With 12 windows it is checked for the
    // tenth to the twelfth, so that a current window among the first nine is not marked twice.
    const auto first = line.windows.begin() + (line.windows.size() > 1 ? kNumbered : 0);  // the first have items of their own
    const bool shown = std::any_of(first, line.windows.end(), [&](const auto& window) { return IsShown(window, currentOrNull); });
    if (line.item) line.item.Get()->SetState(shown ? LYRDlgCheckOn : LYRDlgCheckOff);
  }
}

void LYRCmdWindowChooserRep::SetSensitivity(unsigned long sensitivity) {
  for (const Line& line : _lines) {
    if (line.item) line.item.Get()->SetSensitivity(sensitivity);
  }
}

void LYRCmdWindowChooserRep::Clicked(LYRDialog* widget) {
  const auto line = std::find_if(_lines.begin(), _lines.end(), [&](const Line& l) { return l.item.Get() == widget; });
  if (line == _lines.end()) return;
  // A copy, so that the rest does not depend on _lines staying as it is.
  const LYRFrmWindowChoices windows = line->windows;
  SetCheck(LYRFrmLayout::FindCurrentWindow());  // the click has moved the mark
  if (windows.size() > 1) {
    LYRMakeOnlyBox<LYRCmdWindowSelector>(windows);
  } else if (windows.front()) {
    new LYRWindowChooserItemCmd(windows.front().Get());
  }
}

LYRWindowChooserItemCmd::LYRWindowChooserItemCmd(LYRDlgDialog* window) : LYRCommand(nullptr) {
  // The command does all its work in this constructor. Asking for destruction first covers the
  // early return below, and as it is delayed the object stays valid to the end.
  RequestDelayedDestruction();
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (auto* document = LYRSysDynamicCast<LYRFrmWindow>(window); document && layout) layout->SetCurrentWindow(document);
  auto* auxiliary = LYRSysDynamicCast<LYRFrmAuxWindow>(window);
  if (!auxiliary) return;
  // A minimised window is restored before it is activated.
  if (auxiliary->GetWindowMDIState() == LYRFrmWindowMinimized) {
    auxiliary->SendNotification(auxiliary, LYRDlgDialog::GetMDIRestoreNotification());
  }
  auxiliary->Activate();
  if (auto* mainWindow = LYRSysDynamicCast<LYRDlgDocument>(LYRFrmLayout::applicationWindow)) mainWindow->MDIActivate(auxiliary);
}

// The box with all windows

static LYRSettingRepository* Places() { return LYRSettingRepository::GetRepository("AfrWindows"); }
// In the order x, y, width, height, which the constructor and LogicalDeath both rely on. The names
// are those in stored settings, so a renamed key would lose the user's value.
static constexpr const char* kPlaceKeys[] = {"MoreWindowsPosX", "MoreWindowPosY", "MoreWindowsWidth", "MoreWindowsHeight"};

LYRCmdWindowSelector::LYRCmdWindowSelector(const LYRFrmWindowChoices& windows)
    : LYRDlgDialog(LYRFrmLayout::applicationWindow, "WindowSelector", LYRDlgOK | LYRDlgCancel),
      _list(new LYRDlgSelectorList(this, "winList")),
      _windows(windows) {
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRCmdWindowSelector::ChooseCB);
  AddAnalyseNotificationCB(_list, _list->GetListActivateNotification(), &LYRCmdWindowSelector::ChooseCB);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRCmdWindowSelector::EndCB);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRCmdWindowSelector::EndCB);
  Attach4Sides(_list);
  // The stored place is used only if all four values are there. Otherwise a partial one would give
  // zeros, such as a width of 0.
  if (std::all_of(std::begin(kPlaceKeys), std::end(kPlaceKeys),
                  [](const char* key) { return Places()->IsPresent(key, "int"); })) {
    const auto place = [](int i) { return Places()->Get(kPlaceKeys[i], 0); };
    SetRectDimensions({place(0), place(1), place(2), place(3)});
  } else {
    _list->SetVisibleTextWidth(12);
    _list->SetVisibleTextHeight(10);
  }
  for (size_t row = 0; row < _windows.size(); ++row) {
    // A closed window still gets an empty line, so that row numbers go on matching the indices of
    // _windows.
    _list->SetLine(_windows[row] ? _windows[row].Get()->GetTitle() : LYRUnicodeString());
    if (IsShown(_windows[row], LYRFrmLayout::FindCurrentWindow())) _list->SetSelect(int(row));
  }
  SetVisibility(LYRDlgShown);
}

const char* LYRCmdWindowSelector::GetResourceFilename(int level) {
  // Level 0 is this class's own resource file. Higher levels go to the base class, counted one
  // less.
  return level <= 0 ? "LYRCmdWindowSelector" : LYRDlgDialog::GetResourceFilename(level - 1);
}

void LYRCmdWindowSelector::ChooseCB(LYRCommand* from, LYRNotification* notification, void* clientData) {
  // The destruction is delayed, so _list and _windows can still be read below.
  EndCB(from, notification, clientData);
  const LYRRawCollint rows = _list->GetSelect();
  // The collection counts from 1, but the row in it counts from 0: with the third line selected,
  // rows[1] is 2 and fits _windows directly.
  LYRDlgDialog* window = rows.Size() ? _windows[size_t(rows[1])].Get() : nullptr;  // null: closed, or none selected
  if (window) Choose(window);
}

void LYRCmdWindowSelector::Choose(LYRDlgDialog* window) { new LYRWindowChooserItemCmd(window); }

void LYRCmdWindowSelector::EndCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

int LYRCmdWindowSelector::LogicalDeath() {
  // Read before the base class takes the dialog down. The place is kept however the box was ended,
  // by cancelling too.
  const LYRDlgRect place = GetRectDimensions();
  const int values[] = {place.x, place.y, place.width, place.height};
  for (int i = 0; i < 4; ++i) Places()->Set(kPlaceKeys[i], values[i]);
  Places()->SaveRepository();
  return LYRDlgDialog::LogicalDeath();
}
