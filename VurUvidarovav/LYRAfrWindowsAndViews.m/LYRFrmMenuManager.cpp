/*
 * Tells the commands which viewer is active and passes requests to refresh the window list on to
 * the header named WindowList. It listens on the layout, where the windows announce their events,
 * so one subscription serves the windows that come later too.
 */
#include "LYRFrmMenuManager.h"

#include "LYRAfrUILevelManager.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRScopedValue.h"
#include "LYRViewer.h"
#include "LYRViewHeaders.h"
#include "LYRWindowChooser.h"

LYR_DEFINE_CLASS(LYRFrmMenuManager, LYRCommand)

// Registers the program for automation, where an add-on brings that. It never becomes the command that can be repeated.
static void RegisterForAutomation() {
  LYRCommandHeader* header = LYRViewHeaders::Find("AutoInit");
  if (!header || LYRAfrUILevelManager::Is3DRAZNavOn()) return;
  // Both values last until the end of the function, so they cover the stop as well as the start.
  const LYRScopedValue<LYRString> argument(LYRCommandHeader::LastCommandArgument, "#LYRAfrNoRepeat#");
  const LYRScopedValue<LYRString> name(LYRCommandHeader::LastCommandName, "");
  header->StartCommand();
  header->StopCommand();
}

LYRFrmMenuManager::LYRFrmMenuManager(LYRFrmLayout* layout) : LYRCommand(layout, "LYRFrmMenuManager") {
  RegisterForAutomation();
  AddCallback(this, layout, LYRFrmWindow::VIEWER_ACTIVATED(), &LYRFrmMenuManager::WindowCB);
  AddCallback(this, layout, LYRFrmEditor::UIACTIVEOBJECT_CHANGED(), &LYRFrmMenuManager::WindowCB);
}

void LYRFrmMenuManager::WindowCB(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
  // This event carries the viewer itself, as LYRFrmWindow::Activate dispatches it. The other one
  // does not, so the viewer is taken from the current window.
  if (event == LYRFrmWindow::VIEWER_ACTIVATED()) return UpdateCommand(static_cast<LYRViewer*>(sender));
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  const LYRFrmWindow* window = layout ? layout->GetCurrentWindow() : nullptr;
  if (window) UpdateCommand(window->GetViewer());
}

// Null when there is no such header or it has another class; both callers then do nothing.
static LYRWindowChooserHeader* WindowList() {
  return LYRSysDynamicCast<LYRWindowChooserHeader>(LYRViewHeaders::Find("WindowList"));
}

void LYRFrmMenuManager::SetWindowList() {
  if (LYRWindowChooserHeader* list = WindowList()) list->SetWindowList();
}
void LYRFrmMenuManager::UpdateWindowList(LYRFrmWindow* window) {
  if (LYRWindowChooserHeader* list = WindowList()) list->UpdateWindowList(window);
}
