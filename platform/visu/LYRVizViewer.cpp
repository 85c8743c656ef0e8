/*
 * Wraps the Qt widget in which a viewer is painted, and gives access to its size, navigation and
 * light. Sizes are read from the widget at each call; without one they are 0, and the density is
 * 1. The navigation, the trap settings, the material and the ambient light lie in the viewer's
 * LYRViewerInside, which the setters change before they tell it to react.
 */
#include "LYRVizViewer.h"

#include <QWidget>

#include "LYRDlgQt.h"
#include "LYRViewerDrop.h"
#include "LYRViewerInside.h"
#include "LYRVisAmbiences.h"
#include "LYRVizAreaQt.h"

LYR_DEFINE_CLASS(LYRBackgroundIndicator, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRVizViewer, LYRDlgBlackBox)
LYR_DEFINE_EVENT(LYRBackgroundIndicator, TRAP_ENDED)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_UPDATE)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_VIEWMODE_CHANGED)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_BACKGROUND_CHANGED)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_TRANSFO_MODE_CHANGED)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_MAINVIEWPOINT_CHANGED)
LYR_DEFINE_EVENT(LYRVizViewer, VIEWER_POINTER_MOVED)

LYRVizViewer::LYRVizViewer(LYRViewer* viewer) : LYRDlgBlackBox(viewer, viewer->GetName()), _viewer(viewer) {
  LYRDlgSetWidget(this, new LYRVizArea(viewer));
}

LYRViewer* LYRVizViewer::GetViewer() const { return _viewer.Get(); }

float LYRVizViewer::GetDensity() const {
  const QWidget* area = LYRDlgWidget(this);
  return area ? float(area->devicePixelRatioF()) : 1;
}

// In Qt's device-independent pixels: 600 at a density of 1.5 are 900 on the screen.
int LYRVizViewer::GetGraphicHeight() const {
  const QWidget* area = LYRDlgWidget(this);
  return area ? area->height() : 0;
}

void LYRVizViewer::GetUsableArea(int& x, int& y, int& width, int& height) const {
  x = y = width = height = 0;
  const QWidget* area = LYRDlgWidget(this);
  if (!area) return;
  QRect free = area->rect();
  for (const QWidget* panel : area->findChildren<QWidget*>(Qt::FindDirectChildrenOnly)) {
    // A panel that is invisible only because the viewer does not show yet is not isHidden, so it
    // counts.
    if (panel->isHidden() || panel->isWindow()) continue;
    const QRect covered = panel->geometry() & area->rect();
    // What covers everything touches all four sides and would leave nothing free.
    if (covered == area->rect()) continue;
    // QRect::right is the last column inside. In an area 800 wide, a panel of 200 at the left
    // covers 0 to 199, so 200 is the first free column. Of several panels at one side, the one
    // that reaches furthest counts.
    if (covered.height() == area->height()) {
      if (covered.left() == 0) free.setLeft(std::max(free.left(), covered.right() + 1));
      if (covered.right() == area->width() - 1) free.setRight(std::min(free.right(), covered.left() - 1));
    } else if (covered.width() == area->width()) {
      if (covered.top() == 0) free.setTop(std::max(free.top(), covered.bottom() + 1));
      if (covered.bottom() == area->height() - 1) free.setBottom(std::min(free.bottom(), covered.top() - 1));
    }
  }
  free.getRect(&x, &y, &width, &height);
}

int LYRVizViewer::GetWalkFlyActivated() const {
  const LYRViewerNavigation::Action asked = LYRViewerInside::Of(GetViewer()).navigation.GetAsked();
  return asked == LYRViewerNavigation::Walk ? 1 : asked == LYRViewerNavigation::Fly ? 2 : 0;
}

LYRBackgroundIndicator* LYRVizViewer::GetBackgroundIndicator() const {
  return LYRViewerInside::Of(GetViewer()).selection.indicator.Get();
}

LYRViewpointEditor* LYRVizViewer::GetViewpointEditor(int) const { return nullptr; }

void LYRVizViewer::CloneInfiniteEnvironment(LYRSupport* target) const {
  LYRVisInfiniteEnvironment::SetDefaultEnv(GetViewer()->GetInfiniteEnvironmentRootName(), target);
}

void LYRVizViewer::SetDefaultMaterialProperties(float diffuseAmbient, float specular, float shininess) {
  LYRViewerInside& inside = LYRViewerInside::Of(GetViewer());
  inside.material = {diffuseAmbient, specular, shininess};
  inside.Draw();
}

void LYRVizViewer::SetAmbientActivation(int on) {
  LYRViewerInside& inside = LYRViewerInside::Of(GetViewer());
  // Any value but 0 means on. An unchanged setting ends here, so BackgroundChanged runs only for
  // real changes.
  if (inside.ambientLight == (on != 0)) return;
  inside.ambientLight = on != 0;
  inside.BackgroundChanged();
}

LYRNotifPropagationMode LYRVizViewer::AnalyseNotification(LYRCommand* from, LYRNotification* notification) {
  auto* const drag = LYRSysDynamicCast<LYRDlgDragNotification>(notification);
  // Handle is asked only about drags sent by this area itself. Those it declines, and all other
  // notifications, go to the base class.
  if (from == this && drag && LYRViewerDrop::Handle(*this, *drag)) return 1;
  return LYRDlgBlackBox::AnalyseNotification(from, notification);
}
