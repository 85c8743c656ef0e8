#pragma once

#include <memory>

#include "LYRDialog.h"

class LYR2DViewpoint;
class LYR3DViewpoint;
class LYRDeviceEvent;
class LYRSupport;
class LYRViewpoint;
class LYRVizDisplayContext;
class LYRVizViewer;
struct LYRViewerInside;

enum LYRVisWorldOrientation { LYRVisZUp = 0, LYRVisYUp = 1 };
enum LYRDisplayType { LYRDisplayNormal = 0, LYRDisplayFurtive = 1, LYRDisplayBackground = 2 };  // of an LYRISO
enum VisuType { Visu2D = 0, Visu3D = 1 };

// Shows a model and tells the running command what the user points at. The viewer selects nothing: that is up to the command.
// All viewers highlight what is in an LYRHSO or LYRPSO.
//
// View modes, bits of SetViewMode:
//   0x1     faces, shaded by their angle to the light (0x8, material, is painted the same)
//   0x2     edges; without 0x1 those behind as well
//   0x10    edges without the hidden ones
//   0x20    edges, the hidden ones dashed
//   0x40    with 0x2: the hidden edges dashed
//   0x2000  with 0x2: no smooth edges (where the surface bends by less than 25 degrees)
//   0x1000, 0x10000, 0x200000 are only kept (customised, ray tracing)
// 0x2000 switches 0x2 on, and 0x2 switched off takes 0x2000 along.
class LYRViewer : public LYRDialog {
  LYR_CLASS(LYRViewer)
 public:
  LYRViewer(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, int width, int height);

  LYR_EVENT(VIEWER_SELECTED)                 // the user clicked in the viewer. Comes before the selection notification
  LYR_EVENT(VIEWER_DESTROYED)                // from LogicalDeath, before Delete: everything still works
  LYR_EVENT(VIEWER_MAINVIEWPOINT_CHANGED)    // another viewpoint became the main one
  LYR_EVENT(VIEWER_END_VIEWPOINT_ANIMATION)  // once for each AnimateViewpoint

  // The viewer in which the user works, set by the frame. While he works in a window without a viewer, this is still the viewer
  // of the window before. Null: there was none yet, or it has died.
  static LYRViewer* GetCurrentViewer();
  static void SetCurrentViewer(LYRViewer* viewer);

  LYRVizViewer* GetVizViewer() const;  // the painted area inside; same life
  LYRSupport* GetSupport() const;      // never null
  LYRViewpoint* GetMainViewpoint() const;
  void SetMainViewpoint(LYRViewpoint* viewpoint);  // GetMain2DViewpoint or GetMain3DViewpoint; another is ignored
  LYR2DViewpoint* GetMain2DViewpoint();            // on a 3D viewer what it shows lies over the 3D scene
  LYR3DViewpoint* GetMain3DViewpoint();            // null on an LYR2DViewer

  void GetGraphicSize(float& width, float& height) const;  // pixels
  void Draw();                                             // asks for a repaint; many requests, one paint
  virtual void Reframe();                                  // fits all that shows into the viewer, without animation
  void ZoomIn();                                           // by the square root of 2, at once, the target stays
  void ZoomOut();
  // Copies `target` to the main viewpoint at once, and moves the picture there within `milliseconds`. You may change the main
  // viewpoint and pass it as the target: the picture then starts from what was painted last. A running animation ends first, with
  // its event. A 2D target does not move a 3D viewpoint, nor a 3D target a 2D viewpoint: VIEWER_END_VIEWPOINT_ANIMATION then
  // comes at once.
  void AnimateViewpoint(const LYRViewpoint& target, int milliseconds);
  int IsPreviousViewpoint() const;  // 1: DisplayPreviousViewpoint leads back to an earlier view
  int IsNextViewpoint() const;      // 1: DisplayNextViewpoint takes back a DisplayPreviousViewpoint
  void DisplayPreviousViewpoint();
  void DisplayNextViewpoint();
  virtual void EndNavigation();  // ends the user's action and a running animation, with their events

  int ViewMode(int mask) const;        // the bits of mask that are on; -1 leaves 0x1000 out
  void SetViewMode(int mask, int on);  // (-1, 0) clears all without LYRVizViewer::VIEWER_VIEWMODE_CHANGED: set the new mode next
  int IsFullScreen() const;            // the mode of SetFullScreen
  void SetFullScreen(int mode);        // 1 the scene alone, 2 with the panels over it; 0, or the user's Escape, ends it
  // 0 while the viewer's window is not the current one: LYRFrmWindow sets that. The pointer then preselects nothing. A click
  // makes the window current, and then picks as usual.
  int GetActivity() const;
  void SetActivity(int on);

  void SetPickEditor();             // from now on clicks pick; a document's viewer needs this
  void SetPreselectModeOn();        // what the pointer is over is preselected; a document's viewer needs this, too
  void SetDrillSelectorOn(int on);  // does nothing
  void SetReferenceAxis(int on);    // small axis cross in the corner; on in a new viewer
  void GetBackgroundColor(float& red, float& green, float& blue) const;       // 0 to 1
  void SetBackgroundColor(float red, float green, float blue, int flag = 1);  // flag is not used
  void SetBackgroundMode(int mode);                                           // 1 graduated: paler towards the bottom; 0 plain
  void DarkenWithDesktop();                                // on a dark desktop, the background is as dark as an empty main window
  void RemoveBackground();                                 // the viewer's parent dialog shows behind the scene
  void SetInfiniteEnvironment(const LYRString& ambience);  // a name of LYRVisInfiniteEnvironmentFactory; any other: none
  LYRString GetInfiniteEnvironmentRootName() const;        // "" when none
  LYRVisWorldOrientation GetWorldOrientation() const;      // always LYRVisZUp
  LYRVizDisplayContext* GetDisplayContext() const;         // null until one is set
  void SetDisplayContext(LYRVizDisplayContext* context);   // adds a reference. Call it again when the context's tables change

  LYRDlgContextualMenu* GetContextualMenu() override;       // made when first asked for; cleared each time it has closed
  void GetMousePosition(int& x, int& y) const;              // pixels, from the viewer's top left corner
  LYRDeviceEvent* GetLastDeviceEvent() const;               // the last of mouse or keyboard; null: none yet
  int GetNumberForStatusBar(LYRUnicodeString& text) const;  // always 0; text becomes empty

  // Tells a command that received a selection notification more about it. className "LYRPathElement": the object under the
  // pointer, null over an empty place, and for LYRMultiSel an LYRSO of paths; "LYRMouseEvent"; "LYRViewer". The caller releases
  // the answer.
  LYRBaseUnknown* SendCommandSpecificObject(const char* className, LYRNotification* notification) override;
  int LogicalDeath() override;

 protected:
  ~LYRViewer() override;

 private:
  friend struct LYRViewerInside;
  void MenuVisibilityCB(LYRCommand* menu, LYRNotification* notification, void*);

  std::unique_ptr<LYRViewerInside> _inside;
};
