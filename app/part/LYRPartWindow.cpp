/*
 * Shows a part as a tree beside a 3D viewer, and lets either the tree give way or the viewer. The
 * constructor first makes the path of part and root, on which the viewer, the tree and the test
 * for lowlighting rest, and then adds viewer, tree, settings and commands. Whether the tree shows
 * is kept in the settings, while the state in which it stands alone belongs to the window. Menu
 * marks are matched to both when the window's commands are added.
 */
#include "LYRPartWindow.h"

#include "LYR3DViewpoint.h"
#include "LYRAfrSwitches.h"
#include "LYRCheckHeader.h"
#include "LYRCommandSelector.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmEditor.h"
#include "LYRICamera.h"
#include "LYRModelEvents.h"
#include "LYRNavigation3DViewer.h"
#include "LYRPart.h"
#include "LYRPartTree.h"
#include "LYRSettingRepository.h"
#include "LYRVisManager.h"

LYR_DEFINE_CLASS(LYRPartWindow, LYRFrmWindow)

static LYRPathElement MakePath(LYRPart* part) {
  LYRPathElement path(part);
  path.AddChildElement(part->GetRoot());
  return path;
}

LYRPartWindow::LYRPartWindow(LYRPart* part, LYRFrmEditor* editor)
    : LYRFrmWindow(LYRString(part->displayName()), editor), _path(MakePath(part)) {
  if (LYRAfrIsGlobalWksSignatureOn()) _namedViews.SetAsToolsBarItem("VIEW", 1);  // the new bars have no menu for it
  MakeViewer();
  MakeTree();
  ReadSettings();
  InitViewCommand();
  GetViewer()->Reframe();
}

// Indexes of a path start at 1 here: the part went in first, the root box follows it.
LYRPart* LYRPartWindow::GetPart() const { return static_cast<LYRPart*>(_path[1]); }

static LYRSettingRepository* GetSettings() { return LYRSettingRepository::GetRepository("FrameGeneral"); }
static constexpr char kTree[] = "TreeDisplay";

void LYRPartWindow::MakeTree() {
  _tree = new LYRPartTree(this, GetPart());
  SetHorizontalAttachment(0, 1, _tree);  // the column that the frame leaves free beside the viewer
  SetHorizontalAttachment(1, 4, _tree);
  SetVerticalAttachment(0, 1, _tree);
  SetVerticalAttachment(1, 4, _tree);
  SetGridColumnResizable(1, 1);
  // Without a stored choice the default of 1 shows the tree.
  _tree->SetVisibility(GetSettings()->Get(kTree, 1) ? LYRDlgShown : LYRDlgHidden);
}

void LYRPartWindow::ShowTree(bool shown) {
  _tree->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
  // Stored before ShowTreeAlone(false), which reads it back: with the old value the tree would
  // appear again.
  GetSettings()->Set(kTree, int(shown));
  if (!shown) ShowTreeAlone(false);
  MarkTreeAlone();
}

void LYRPartWindow::ShowTreeAlone(bool alone) {
  // Stores the new state and leaves if it was the same already.
  if (std::exchange(_showsTreeAlone, alone) == alone) return;
  // On the way back the stored choice counts: a tree hidden by the user shows while it is alone
  // and is hidden again afterwards.
  _tree->SetVisibility(alone || GetSettings()->Get(kTree, 1) ? LYRDlgShown : LYRDlgHidden);
  GetViewerFrame()->SetVisibility(alone ? LYRDlgHidden : LYRDlgShown);
  // One of the two columns stays resizable: 1 while the viewer shows, as MakeTree sets it, and 0
  // while the tree stands alone.
  SetGridColumnResizable(0, alone);
  SetGridColumnResizable(1, !alone);
  ShowTreeMark();
}

void LYRPartWindow::ShowTreeMark() {
  auto* header = LYRSysDynamicCast<LYRCheckHeader>(LYRCommandHeader::GetHeaderFromList(kTree, 0));
  // The cast gives null for a missing header and for one of another type; then there is nothing to
  // mark.
  if (header) header->SetCheck(_tree->GetVisibility() == LYRDlgShown, 0);
}

// The mark of the command that shows the tree alone. ShowTreeAlone does not set it: that command switches it itself.
void LYRPartWindow::MarkTreeAlone() {
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("AfrGraphViewpointHdr", 0))
    header->SetSwitchedOn(_showsTreeAlone);
}

void LYRPartWindow::MakeViewer() {
  auto* viewer = new LYRNavigation3DViewer(GetViewerFrame(), "Viewer", 0, 640, 480);
  GetViewerFrame()->Attach4Sides(viewer);
  viewer->SetPickEditor();
  viewer->SetPreselectModeOn();
  SetViewer(viewer);
  SetViewerSelectable(viewer);
  JoinInteractiveSets(viewer);

  // What is picked begins with this path, as the active one does: so both can be compared.
  LYRVisManager::GetVisManager()->AttachTo(_path, viewer->GetMain3DViewpoint(), {IID_LYRI3DGeoVisu},
                                           GetEditor()->GetCommandSelector());
  // The query is made for its effect: it creates LYRPartEvents, whose constructor subscribes to
  // the part. Before that, changes of the part raise no model events. The variable itself is not
  // read.
  const LYRIModelEvents_var tellsOfChangesFromNowOn = GetPart();
}

LYRFrmWindow* LYRPartWindow::DuplicateWindow() {
  auto* copy = new LYRPartWindow(GetPart(), GetEditor());
  InitDuplicatedWindow(copy);
  // Comes after the constructor of the copy, which ends with a Reframe and would otherwise replace
  // this camera.
  copy->SetCurrentCamera(GetCurrentCamera().Get());
  return copy;
}

void LYRPartWindow::AddCommand() {
  LYRFrmWindow::AddCommand();
  const LYRString before = "Modify";
  _namedViews.AddToMenu(&before);
  _treeDisplay.AddToMenu(&before);
  // The headers are found by name and not owned by the window, so their marks are set to its state
  // when its commands come in.
  ShowTreeMark();
  MarkTreeAlone();
}

// The window's path has two elements. An active object with the path part, root, box has three and
// gives 1; the root itself has two and gives 0, as does a missing editor.
int LYRPartWindow::IsLowlightModeOn() { return GetEditor() && GetEditor()->GetUIActiveObject().GetSize() > _path.GetSize(); }

void LYRPartWindow::RemoveCommand() {
  _treeDisplay.RemoveFromMenu();
  _namedViews.RemoveFromMenu();
  LYRFrmWindow::RemoveCommand();
}
