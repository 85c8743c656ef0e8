// The headers MDIGatherAllTabs and MDIGlobalTile start these commands by name. The constructors do all the work.
#include "LYRDlgDocument.h"
#include "LYRDlgProcessQt.h"

namespace {
// Both commands differ just in the operation and the mode they pass. Without a main window nothing
// is arranged, but the command still asks for its end.
void Arrange(LYRCommand* command, void (LYRDlgDocument::*operation)(int), int mode) {
  if (LYRDlgDocument* window = LYRDlgProcess::Get().mainWindow.Get()) (window->*operation)(mode);
  // This runs inside the command's constructor, so the object must not be destroyed on the spot;
  // the delayed request lets construction finish.
  command->RequestDelayedDestruction();
}
}  // namespace

class LYRDlgMDIGatherAllTabs : public LYRCommand {
  LYR_CLASS(LYRDlgMDIGatherAllTabs)
 public:
  LYRDlgMDIGatherAllTabs() : LYRCommand(nullptr, "LYRDlgMDIGatherAllTabs") { Arrange(this, &LYRDlgDocument::MDICascade, 0); }
};
LYR_DEFINE_CLASS(LYRDlgMDIGatherAllTabs, LYRCommand)
LYR_CREATOR(LYRDlgMDIGatherAllTabs)

class LYRDlgMDIGlobalTile : public LYRCommand {
  LYR_CLASS(LYRDlgMDIGlobalTile)
 public:
  LYRDlgMDIGlobalTile() : LYRCommand(nullptr, "LYRDlgMDIGlobalTile") { Arrange(this, &LYRDlgDocument::MDITile, 1); }
};
LYR_DEFINE_CLASS(LYRDlgMDIGlobalTile, LYRCommand)
LYR_CREATOR(LYRDlgMDIGlobalTile)
