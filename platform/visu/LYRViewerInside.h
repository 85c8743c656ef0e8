#pragma once

#include <memory>
#include <vector>

#include "LYR2DViewpoint.h"
#include "LYR3DViewpoint.h"
#include "LYRSupport.h"
#include "LYRViewer.h"
#include "LYRViewerNavigation.h"
#include "LYRViewerSelection.h"
#include "LYRVizAreaQt.h"
#include "LYRVizDisplayContext.h"
#include "LYRVizScene.h"
#include "LYRVizViewer.h"

class QVariantAnimation;

// What a viewer consists of: its viewpoints with their history, how it paints them, and what the user does in it.
struct LYRViewerInside {
  static LYRViewerInside& Of(const LYRViewer* viewer) { return *viewer->_inside; }

  LYRViewerInside(LYRViewer& viewer, LYRVizViewer* viz);
  ~LYRViewerInside();
  void End();  // called when the viewer dies, before its widgets go

  LYRViewer& viewer;
  const LYRHandle<LYRVizViewer> viz;
  const QPointer<LYRVizArea> area;  // the Qt widget; null when it has gone
  const LYRHandle<LYRSupport> support;
  LYRViewerNavigation navigation;
  LYRViewerSelection selection;
  bool ended = false;

  // ---- Viewpoints
  LYRHandle<LYR2DViewpoint> flat;  // made when first asked for
  LYRHandle<LYR3DViewpoint> space;
  LYRViewpoint* main = nullptr;  // GetMain sets it when first asked

  int GetWidth() const { return area ? area->width() : 0; }
  int GetHeight() const { return area ? area->height() : 0; }

  LYR2DViewpoint* Get2D();
  LYR3DViewpoint* Get3D();  // null on a 2D viewer
  LYRViewpoint& GetMain();
  void SetMain(LYRViewpoint* viewpoint);
  bool Is2D() const;
  void SetNumbers(LYRViewpoint& viewpoint, const LYRViewNumbers& numbers) { viewpoint.Change(numbers); }
  static const LYRViewNumbers& GetNumbers(const LYRViewpoint& viewpoint) { return viewpoint._numbers; }

  // View and bounds of the model after "fit all in". As long as both stay the same, LYRReframeAgain fits all in again when the
  // viewer gets another size.
  struct {
    LYRViewNumbers numbers;
    LYRVizBounds bounds;
  } fitted;

  void Enlarge(double factor);  // zooms the main viewpoint, at once; its target stays

  // Called by LYRViewpoint::BeginChange and EndChange, not by SetNumbers. remember: the user can go back.
  void ChangeBegins(LYRViewpoint& viewpoint);
  void ChangeEnds(LYRViewpoint& viewpoint, bool remember);

  // ---- History: the views between which LYRViewer::DisplayPreviousViewpoint and DisplayNextViewpoint move
  struct Stop {
    LYRViewpoint* viewpoint;
    LYRViewNumbers numbers;
  };
  std::vector<Stop> history;
  int stop = -1;  // index in `history` of the present view; -1: none yet

  void NoteStart(LYRViewpoint& viewpoint, const LYRViewNumbers& numbers);  // numbers: the view before the change
  void NoteEnd(LYRViewpoint& viewpoint);                                   // adds the view after the change
  bool CanGo(int stops) const { return stop + stops >= 0 && stop + stops < int(history.size()); }
  void Go(int stops);

  // ---- Animation
  std::unique_ptr<QVariantAnimation> animation;
  LYRViewNumbers shown;  // the view of the main viewpoint that was painted last
  const LYRViewNumbers& GetNumbersOnScreen(const LYRViewpoint& viewpoint);
  bool painted = false;  // `shown` is set: the viewer has been painted since SetMain

  // Gives the main viewpoint the target's numbers at once; the picture moves there.
  void Animate(const LYRViewpoint& target, int milliseconds);
  void EndAnimation();  // the picture is at the target at once

  // ---- Picture
  struct Layer {
    LYRViewpoint* viewpoint;
    // The scene takes pixels of the screen. Multiply a position in the viewer by LYRVizViewer::GetDensity first.
    std::unique_ptr<LYRVizScene> scene;
  };
  std::vector<Layer> layers;  // in the order in which they are painted
  bool modelChanged = true, scenesChanged = true;
  int sceneWidth = 0, sceneHeight = 0;
  int openChanges = 0;                  // not 0: DrawFromElsewhere leaves the repaint to ChangeEnds
  int mode = 0x3, announcedMode = 0x3;  // bits of LYRViewer::SetViewMode
  float background[3];
  bool graduated = false, referenceAxis = true, darkensWithDesktop = false;
  // Set by ApplyDefaultAppearance. WriteDefaultAppearance stores what the user has changed since.
  bool graduatedAtFirst = false;
  LYRString ambienceAtFirst;
  struct {
    float diffuseAmbient, specular, shininess;
  } material;
  bool ambientLight = true;
  LYRMathDirection light = LYRVizScene::Look().light;
  LYRVizScene::Look::Fading fading;
  LYRWeak<LYRDialog> lightBox, fadingBox;
  int groundStyle = 0;  // see LYRNavigation3DViewer::GetGroundStyle
  int fullScreen = 0;   // see LYRViewer::SetFullScreen
  LYRHandle<LYRVizDisplayContext> displayContext;

  void Draw();                            // the model, or how it shows, has changed
  void DrawFromElsewhere();               // only the view has changed
  void PaintAgain();                      // only what is painted over the scenes has changed, such as the highlighting
  const std::vector<Layer>& GetLayers();  // up to date
  void CollectLayers();
  LYRVizScene::Look GetLook() const;
  const LYRString& GetAmbience() const { return support->_ambience; }
  bool HasSmoothLines() const { return support->_smoothLines; }
  struct Backdrop {
    uint32_t top, bottom;  // 0xRRGGBB
  };
  Backdrop GetBackdrop() const;
  void SetMode(int mask, bool on);
  void BackgroundChanged();
  void SetFullScreen(int mode);
};

void LYRReframeAgain(LYRViewerInside& inside);  // after a change of size; see LYRViewerInside::fitted

// The view on the way `from` - `to` at `share`, 0 to 1. aboutTarget: the eye turns about the target, else it moves straight.
LYRViewNumbers LYRViewBetween(const LYRViewNumbers& from, const LYRViewNumbers& to, double share, bool aboutTarget);
