/*
 * Gathers the toolbars of a panel in a box over the main window. The factory finds the panel by
 * the toolbar's representation type, gets or makes its box, and gives the toolbar a view whose
 * frame lies in that box. Changes to the views or the workbench call ContentChanged, which leaves
 * the work to Arrange at idle time: rows, place, visibility, then the event. Place starts a
 * time-out, and until Settled ends it, MoveCB does not take a move for the user's.
 */
#include "LYRAfrToolbarsBoxManager.h"

#include <algorithm>

#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrModelBase.h"
#include "LYRAfrPanel.h"
#include "LYRAfrViewFactories.h"
#include "LYRApplication.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRAfrToolbarsBoxManager, LYRDlgDialog)
LYR_DEFINE_EVENT(LYRAfrToolbarsBoxManager, ToolbarBoxes_Visibility_Change_Event)
LYR_DEFINE_CLASS(LYRAfrToolbarsBoxContainerView, LYRAfrContainerView)

// The box

LYRAfrToolbarsBoxManager* LYRAfrToolbarsBoxManager::Get(const LYRAfrPanel& panel) {
  LYRDialog* mainWindow = LYRApplicationFrame::FindApplicationDocument();
  // The children of the main window serve as the register of boxes. A box is recognised by the
  // address of its panel, and it keeps that reference, so the panel must outlive it and must not
  // be a copy.
  for (int i = 0; mainWindow && i < mainWindow->GetChildCount(); ++i) {
    auto* box = LYRSysDynamicCast<LYRAfrToolbarsBoxManager>(mainWindow->GetChild(i));
    if (box && &box->_panel == &panel) return box;
  }
  return mainWindow ? new LYRAfrToolbarsBoxManager(mainWindow, panel) : nullptr;
}

LYRAfrToolbarsBoxManager::LYRAfrToolbarsBoxManager(LYRDialog* mainWindow, const LYRAfrPanel& panel)
    : LYRDlgDialog(mainWindow, panel.box, LYRDlgPanel), _panel(panel) {
  SetTitle(panel.GetTitle());
  constexpr int kBelowAllToolbars = 100;
  SetGridRowResizable(kBelowAllToolbars, 1);  // when the user makes the box higher, the new room stays empty
  for (LYRNotification* leave : {GetWindCloseNotification(), GetMDIMinimizeNotification()})  // its command brings it back
    AddAnalyseNotificationCB(this, leave, &LYRAfrToolbarsBoxManager::CloseCB);
  AddAnalyseNotificationCB(this, GetWindMoveNotification(), &LYRAfrToolbarsBoxManager::MoveCB);
  for (const LYRCallbackEvent change :
       {LYRApplicationDocument::DOCUMENT_WINDOW_RESIZED(), LYRApplicationDocument::DOCUMENT_WINDOW_MOVED()})
    AddCallback(this, mainWindow, change, &LYRAfrToolbarsBoxManager::MainWindowCB);
  // A change of workbench can change the place as well as the toolbars: Arrange calls Place, which
  // reads the place under the new key.
  AddCallback(this, LYRCmdWorkshop::GetGlobal(), LYRAfrAccessChangedNotification::ClassName(),
              &LYRAfrToolbarsBoxManager::WorkbenchCB);
}

bool LYRAfrToolbarsBoxManager::IsEmpty() const {
  for (int i = 0; i < GetChildCount(); ++i) {
    // A toolbar counts only if it has buttons and is shown itself.
    if (GetChild(i)->GetChildCount() && GetChild(i)->GetVisibility() == LYRDlgShown) return false;
  }
  return true;
}

void LYRAfrToolbarsBoxManager::WorkbenchCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ContentChanged(); }

void LYRAfrToolbarsBoxManager::ContentChanged() { LYRWhenIdle<&LYRAfrToolbarsBoxManager::Arrange>(this); }

// Fills rows up to 240 wide. Buttons of 100, 100 and 60 add up to 260, so the third starts row 1
// and the width begins again at 60. A button of 300 at the start of a row stays there, as column
// is 0; without that test it would leave an empty row before it.
static void ArrangeInRows(LYRDialog& toolbar) {
  constexpr int kWidest = 240;
  int row = 0, column = 0, width = 0;
  for (int i = 0; i < toolbar.GetChildCount(); ++i) {
    LYRDialog* button = toolbar.GetChild(i);
    width += button->GetRectDimensions().width;
    if (width > kWidest && column > 0) {
      ++row;
      column = 0;
      width = button->GetRectDimensions().width;
    }
    button->SetGridConstraints(row, column++, 1, 1, LYRDlgNaturalSize);
  }
}

// Called when the program is idle: then the buttons have their sizes, and the main window stands behind the box.
void LYRAfrToolbarsBoxManager::Arrange() {
  for (int i = 0; i < GetChildCount(); ++i) ArrangeInRows(*GetChild(i));
  // Before the box is shown, so that it appears in its place and the moves that showing it may
  // cause fall within the settling time.
  Place();
  SetVisibility(!IsEmpty() && _panel.IsWanted() ? LYRDlgShown : LYRDlgHidden);
  LYRAfrDialogDisplayManager::LinkPanel(_panel);
  Announce(ToolbarBoxes_Visibility_Change_Event());
}

// The place of the box, for each workbench

LYRString LYRAfrToolbarsBoxManager::GetPlaceKey() const {
  // Workshop "A", workbench "B" and box "C" give "ABC.path". Without a context, one place serves
  // for the box everywhere.
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return GetName() + ".path";
  return context->GetWorkshopName() + context->GetWorkbenchName() + GetName() + ".path";
}

bool LYRAfrToolbarsBoxManager::ReadUsersPlace(short (&place)[2]) const {
  // A place counts only if both numbers were read and neither is 0; otherwise Place works out its
  // own.
  return LYRSettingRepository::GetRepository("DialogBox")->ReadSetting(GetPlaceKey(), place, 2) == 2 && place[0] && place[1];
}

// Until the user has moved the box, it stays at the same edge of the main window.
void LYRAfrToolbarsBoxManager::MainWindowCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  short place[2];
  if (!ReadUsersPlace(place)) Place();
}

void LYRAfrToolbarsBoxManager::Place() {
  short place[2] = {};
  if (!ReadUsersPlace(place)) {
    constexpr int kFromRight = 275, kGap = 8;  // beside the main window where there is room: not over the model
    const LYRDlgRect main = GetParentDialog()->GetRectDimensions();
    const int room = static_cast<const LYRDlgWindow*>(GetParentDialog())->GetRoomBeside();
    // For a main window at x 0 with width 1000: no room beside it gives 725, room of 100 gives
    // 825, and room of 283 or more gives 1008, which is 8 beyond its edge.
    place[0] = short(main.x + main.width - kFromRight + std::min(room, kFromRight + kGap));
    // The first panel starts at a quarter of the height and the others at half: 200 and 400 for a
    // height of 800.
    place[1] = short(main.y + main.height / (&_panel == &LYRAfrPanel::kAll[0] ? 4 : 2));
  }
  constexpr int kWidthOfTitle = 240;
  _x = place[0];
  _y = place[1];
  SetRectDimensions({_x, _y, -1, -1});
  // The width is known only after the first call. A box of 180 is widened to 240, one of 300 stays
  // as it is.
  if (GetRectDimensions().width < kWidthOfTitle) SetRectDimensions({_x, _y, kWidthOfTitle, -1});
  constexpr int kDesktopIsDone = 500;
  LYRApplication* application = LYRApplication::MainApplication();
  // Placing the box again restarts the wait, so that an earlier time-out cannot measure the box
  // too soon.
  if (_settling) application->RemoveTimeOut(_settling);
  _settling = application->AddTimeOut(kDesktopIsDone, this, &Settled);
}

// Measures what the desktop has added: a box put at x 700 and found at 708 gives an _asideX of 8.
// Clearing _settling lets MoveCB work again.
void LYRAfrToolbarsBoxManager::Settled(LYRBaseUnknown* client, void*) {
  auto& box = *static_cast<LYRAfrToolbarsBoxManager*>(client);
  const LYRDlgRect rect = box.GetRectDimensions();
  box._settling = 0;
  box._asideX = rect.x - box._x;
  box._asideY = rect.y - box._y;
}

// What the user does with the box

void LYRAfrToolbarsBoxManager::CloseCB(LYRCommand*, LYRNotification*, void*) { LYRAfrDisplay::Show(this, false); }

void LYRAfrToolbarsBoxManager::MoveCB(LYRCommand*, LYRNotification*, void*) {
  const LYRDlgRect rect = GetRectDimensions();
  // Takes the desktop's share off again: with an _asideX of 8, a box found at 758 is stored as
  // 750. Otherwise it would creep by 8 each time it is put back.
  const int x = rect.x - _asideX, y = rect.y - _asideY;
  const bool isMaximized = rect.width >= GetParentDialog()->GetRectDimensions().width;
  // Moves by the program, a box as wide as the main window, a box that is not shown and a move
  // that changes nothing must not overwrite the user's place.
  if (_settling || isMaximized || GetVisibility() != LYRDlgShown || (x == _x && y == _y)) return;
  _x = x;
  _y = y;
  const short place[] = {short(_x), short(_y)};
  LYRSettingRepository* places = LYRSettingRepository::GetRepository("DialogBox");
  places->WriteSetting(GetPlaceKey(), place, 2);
  places->SaveRepository();
}

// A toolbar in the box

LYRDialog* LYRAfrToolbarsBoxContainerView::MakeWidget(LYRDialog* /*parent*/, const LYRString& name) {
  // May come before the frame exists, since Arrange waits until the program is idle. The frame
  // becomes a child of the box and not of the given parent, because Arrange and IsEmpty look at
  // the box's children.
  _box.Get()->ContentChanged();
  return new LYRDlgFrame(_box.Get(), name);
}

void LYRAfrToolbarsBoxContainerView::AddComponent(LYRCommand* child) {
  LYRAfrContainerView::AddComponent(child);
  if (_box) _box.Get()->ContentChanged();
}

void LYRAfrToolbarsBoxContainerView::DestroyWidget() {
  LYRAfrContainerView::DestroyWidget();
  // The box may have ended before this view, as the reference to it is weak.
  if (_box) _box.Get()->ContentChanged();
}

class LYRAfrToolbarsBoxFactory : public LYRIAfrContainerViewFactory {
  LYR_CLASS(LYRAfrToolbarsBoxFactory)
 public:
  LYRAfrModelView* CreateView(LYRAfrModelBase* toolbar) override {
    if (LYRGetEnv("LYRAfrToolbarsBoxVID")) {  // an add-on shows these toolbars in its own way
      // For "AppModeRepType" this looks for "AppModeRepTypeVID". Without such an add-on the answer
      // is null, and the box is not used instead.
      const auto other = LYRExtensionOf<LYRIAfrContainerViewFactory>(toolbar->GetRepresentationType() + "VID");
      return other ? other->CreateView(toolbar) : nullptr;
    }
    const LYRAfrPanel* panel = LYRAfrPanel::Find(toolbar->GetRepresentationType());
    LYRAfrToolbarsBoxManager* box = panel ? LYRAfrToolbarsBoxManager::Get(*panel) : nullptr;
    // Either the type belongs to no panel, or there is no main window.
    if (!box) return nullptr;
    auto* view = new LYRAfrToolbarsBoxContainerView(box);
    view->SetElement(toolbar);
    return view;
  }
};
LYR_DEFINE_EXTENSION(LYRAfrToolbarsBoxFactory, LYRIAfrContainerViewFactory, "AppModeRepType", "ObjectPropertiesRepType")
LYR_ADAPTER(LYRIAfrContainerViewFactory, LYRAfrToolbarsBoxFactory)
