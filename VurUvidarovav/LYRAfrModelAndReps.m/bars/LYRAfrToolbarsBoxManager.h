#pragma once

#include "LYRAfrModelView.h"
#include "LYRDlgDialog.h"

class LYRCmdContainer;
struct LYRAfrPanel;

// The box of a panel. It stands over the main window and lives as long as that; only the toolbars in it come and go. It
// remembers its place for each workbench, and takes the keyboard only when clicked.
class LYRAfrToolbarsBoxManager : public LYRDlgDialog {
  LYR_CLASS(LYRAfrToolbarsBoxManager)
 public:
  LYR_EVENT(ToolbarBoxes_Visibility_Change_Event)
  static LYRAfrToolbarsBoxManager* Get(const LYRAfrPanel& panel);  // null without a main window

  bool IsEmpty() const;
  void ContentChanged();  // the box arranges itself as soon as the program is idle

 private:
  LYRAfrToolbarsBoxManager(LYRDialog* mainWindow, const LYRAfrPanel& panel);
  void Arrange();
  void Place();
  bool ReadUsersPlace(short (&place)[2]) const;
  static void Settled(LYRBaseUnknown* box, void*);
  LYRString GetPlaceKey() const;
  void MainWindowCB(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void WorkbenchCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
  void CloseCB(LYRCommand* box, LYRNotification* notification, void* clientData);
  void MoveCB(LYRCommand* box, LYRNotification* notification, void* clientData);

  const LYRAfrPanel& _panel;
  int _x = 0, _y = 0;            // where the program or the user has put it
  int _asideX = 0, _asideY = 0;  // how far the desktop has moved it off _x and _y, to make room for its frame
  int _settling = 0;             // time-out after Place: until it ends, the desktop moves the box, and not the user
};

// One toolbar in such a box. Its buttons show their titles.
class LYRAfrToolbarsBoxContainerView : public LYRAfrContainerView {
  LYR_CLASS(LYRAfrToolbarsBoxContainerView)
 public:
  explicit LYRAfrToolbarsBoxContainerView(LYRAfrToolbarsBoxManager* box) : _box(box) {}
  void DestroyWidget() override;
  void AddComponent(LYRCommand* child) override;

 protected:
  LYRDialog* MakeDefaultPlace(const LYRString& /*name*/) override { return nullptr; }
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
  bool IsAlwaysVisible() const override { return true; }

 private:
  LYRWeak<LYRAfrToolbarsBoxManager> _box;
};
