/*
 * Keeps the viewpoints of one viewer with the history of their views, moves the picture between
 * views and prepares the scenes to be painted. Draw and DrawFromElsewhere paint nothing
 * themselves: they set flags for GetLayers, which does the work when the layers are next wanted.
 * The _numbers of a viewpoint say where the view is going and `shown` where the picture is, so the
 * two differ during an animation. Subscribers of an event may end the viewer, so Go and Animate
 * check `ended` before they change a view.
 */
#include "LYRViewerInside.h"

#include <algorithm>
#include <cmath>
#include <QQuaternion>
#include <QVariantAnimation>

#include "LYRApplication.h"
#include "LYRDlgQt.h"
#include "LYRVisualizationRepository.h"
#include "LYRVisuState.h"

LYRViewerInside::LYRViewerInside(LYRViewer& viewer, LYRVizViewer* viz)
    : viewer(viewer),
      viz(viz),
      area(static_cast<LYRVizArea*>(LYRDlgWidget(viz))),
      support(LYRHandle<LYRSupport>::Adopt(new LYRSupport(&viewer))),
      navigation(*this),
      selection(*this) {
  int red, green, blue;
  LYRGetBackgroundRGB(red, green, blue);
  background[0] = float(red) / 255;
  background[1] = float(green) / 255;
  background[2] = float(blue) / 255;
  LYRGetDefaultMaterialProperties(material.diffuseAmbient, material.specular, material.shininess);
  LYRVisuState::Get().viewers.push_back(&viewer);
}

LYRViewerInside::~LYRViewerInside() { std::erase(LYRVisuState::Get().viewers, &viewer); }

void LYRViewerInside::End() {
  // The event goes out before anything is taken down. Once `ended` is set, Go and Animate return
  // without changing a view.
  viewer.Announce(LYRViewer::VIEWER_DESTROYED(), LYRViewer::GetSharedVIEWER_DESTROYEDEvt());
  viewer.EndNavigation();
  SetFullScreen(0);
  for (LYRDialog* box : {lightBox.Get(), fadingBox.Get()})
    if (box) box->RequestDelayedDestruction();
  LYRVisuState::Get().contextualSelection = nullptr;  // would keep a closed document alive
  ended = true;
}

// ---- Viewpoints

bool LYRViewerInside::Is2D() const { return viewer.IsAKindOf("LYR2DViewer"); }

LYR2DViewpoint* LYRViewerInside::Get2D() {
  if (!flat) {
    flat = LYRNew<LYR2DViewpoint>();
    static_cast<LYRViewpoint*>(flat.Get())->_viewer = &viewer;
  }
  return flat.Get();
}

LYR3DViewpoint* LYRViewerInside::Get3D() {
  if (!space && !Is2D()) {
    space = LYRNew<LYR3DViewpoint>();
    static_cast<LYRViewpoint*>(space.Get())->_viewer = &viewer;
  }
  return space.Get();
}

LYRViewpoint& LYRViewerInside::GetMain() {
  if (!main) main = Is2D() ? static_cast<LYRViewpoint*>(Get2D()) : Get3D();
  return *main;
}

void LYRViewerInside::Enlarge(double factor) {
  LYRViewpoint& viewpoint = GetMain();
  LYRViewNumbers numbers = viewpoint._numbers;
  numbers.Enlarge(factor);
  // The pair leads to ChangeBegins and ChangeEnds, which note the views before and after as stops.
  // Change alone would leave no way back.
  viewpoint.BeginChange();
  viewpoint.Change(numbers);
  viewpoint.EndChange(1);
}

void LYRViewerInside::SetMain(LYRViewpoint* viewpoint) {
  if (!viewpoint || viewpoint->GetViewer() != &viewer || viewpoint == &GetMain()) return;
  EndAnimation();
  main = viewpoint;
  // `shown` still holds the view of the former main viewpoint, and Animate must not start from it.
  painted = false;
  Draw();
  viewer.Announce(LYRViewer::VIEWER_MAINVIEWPOINT_CHANGED(), LYRViewer::GetSharedVIEWER_MAINVIEWPOINT_CHANGEDEvt());
  viz->Announce(LYRVizViewer::VIEWER_MAINVIEWPOINT_CHANGED(), LYRVizViewer::GetSharedVIEWER_MAINVIEWPOINT_CHANGEDEvt());
}

void LYRViewerInside::ChangeBegins(LYRViewpoint& viewpoint) {
  ++openChanges;
  NoteStart(viewpoint, viewpoint._numbers);
}

void LYRViewerInside::ChangeEnds(LYRViewpoint& viewpoint, bool remember) {
  --openChanges;
  if (remember) NoteEnd(viewpoint);
  if (scenesChanged) PaintAgain();
}

// ---- History

// Before a change. Other changes since the last stop, which were not noted, are added to that stop: so "previous" leads back to
// what the user saw last.
void LYRViewerInside::NoteStart(LYRViewpoint& viewpoint, const LYRViewNumbers& numbers) {
  if (stop >= 0 && history[stop].viewpoint == &viewpoint) {
    // Stops after this one stay for now; NoteEnd cuts them off if the view really changes.
    history[stop].numbers = numbers;
    return;
  }
  history.resize(stop + 1);
  history.push_back({&viewpoint, numbers});
  ++stop;
}

void LYRViewerInside::NoteEnd(LYRViewpoint& viewpoint) {
  // An action that changed nothing ends here and keeps the stops ahead. Otherwise they go: with
  // stops 0 to 3 and `stop` at 1, the new view becomes stop 2, and the old 2 and 3 are lost.
  if (stop >= 0 && history[stop].viewpoint == &viewpoint && history[stop].numbers == viewpoint._numbers) return;
  history.resize(stop + 1);
  history.push_back({&viewpoint, viewpoint._numbers});
  ++stop;
}

void LYRViewerInside::Go(int stops) {
  viewer.EndNavigation();
  // CanGo is asked after EndNavigation, so that it judges the history as that call leaves it.
  if (ended || !CanGo(stops)) return;
  stop += stops;
  history[stop].viewpoint->Change(history[stop].numbers);
}

// ---- Animation

void LYRViewerInside::Animate(const LYRViewpoint& target, int milliseconds) {
  LYRViewpoint& moved = GetMain();
  // A copy, because EndAnimation announces an event and a subscriber may change the target.
  const LYRViewNumbers numbers = target._numbers;
  const bool onItsWay = animation != nullptr;
  const LYRHandle<LYRViewer> alive = &viewer;
  EndAnimation();
  if (ended) return;
  if (numbers.flat != moved._numbers.flat)
    return viewer.Announce(LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION(), LYRViewer::GetSharedVIEWER_END_VIEWPOINT_ANIMATIONEvt());
  // EndAnimation has only asked for a repaint, so `shown` is still where an interrupted animation
  // stood, and the new one goes on from there without a jump.
  const LYRViewNumbers from = painted ? shown : moved._numbers;
  // A target that is the main viewpoint itself has been changed already: the change began at what was painted last.
  NoteStart(moved, &target != &moved ? moved._numbers : onItsWay && stop >= 0 ? history[stop].numbers : from);
  moved.Change(numbers);
  NoteEnd(moved);

  animation = std::make_unique<QVariantAnimation>();
  const bool aboutTarget = LYRVisuState::Get().turnAboutTarget;
  // The goal is read anew at each step, so a change of the main viewpoint on the way bends the
  // path instead of being lost.
  QObject::connect(animation.get(), &QVariantAnimation::valueChanged, [this, from, aboutTarget](const QVariant& share) {
    shown = LYRViewBetween(from, GetMain()._numbers, share.toDouble(), aboutTarget);
    DrawFromElsewhere();
  });
  QObject::connect(animation.get(), &QVariantAnimation::finished, area,
                   [this] { LYRApplication::RunEvent([this] { EndAnimation(); }); });
  animation->setStartValue(0.0);
  animation->setEndValue(1.0);
  animation->setEasingCurve(QEasingCurve::InOutQuad);
  // Before the first painting, or with the animation mode off, the picture goes straight to the
  // target. Qt refuses negative durations, hence the max.
  animation->setDuration(painted && LYRGetViewpointAnimationMode() ? std::max(milliseconds, 0) : 0);
  animation->start();
}

void LYRViewerInside::EndAnimation() {
  if (!animation) return;
  // Disconnected first, so that stopping cannot call back into here. After the release below
  // `animation` is null: a nested call returns at once, and GetLayers takes `shown` from the main
  // viewpoint again.
  animation->disconnect();
  animation->stop();
  animation.release()->deleteLater();  // it may be what calls this function
  DrawFromElsewhere();
  viewer.Announce(LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION(), LYRViewer::GetSharedVIEWER_END_VIEWPOINT_ANIMATIONEvt());
}

LYRViewNumbers LYRViewBetween(const LYRViewNumbers& from, const LYRViewNumbers& to, double share, bool aboutTarget) {
  const auto between = [share](const auto& a, const auto& b) { return a + (b - a) * float(share); };
  // Equal shares give equal ratios, so a zoom looks even: from 1 to 4, half the way is 2 and not
  // 2.5. Both values must be positive.
  const auto scaled = [share](float a, float b) { return a * std::pow(b / a, float(share)); };
  LYRViewNumbers numbers = to;
  numbers.origin = between(from.origin, to.origin);
  numbers.zoom = scaled(from.zoom, to.zoom);
  if (to.flat) return numbers;

  // fromAxes wants right-handed axes at right angles, so the third one is the negative sight.
  const auto turned = [](const LYRViewNumbers& n) {
    const LYRMathDirectionf right = Cross(n.sight, n.up);
    return QQuaternion::fromAxes({right.x, right.y, right.z}, {n.up.x, n.up.y, n.up.z}, {-n.sight.x, -n.sight.y, -n.sight.z});
  };
  QVector3D right, up, back;
  QQuaternion::slerp(turned(from), turned(to), float(share)).getAxes(&right, &up, &back);
  numbers.up = {up.x(), up.y(), up.z()};
  numbers.sight = {-back.x(), -back.y(), -back.z()};
  numbers.focus = scaled(from.focus, to.focus);
  numbers.tangent = scaled(from.tangent, to.tangent);
  // The target moves straight, and the eye is set back from it along the turned sight. With one
  // target, focus 10 and a quarter turn, the eye is still 10 away at half the way, where a
  // straight line would bring it to about 7.1.
  if (aboutTarget)
    numbers.origin =
        between(from.origin + from.sight * from.focus, to.origin + to.sight * to.focus) - numbers.sight * numbers.focus;
  return numbers;
}

// ---- Picture

void LYRViewerInside::Draw() {
  // Makes GetLayers build the trees anew; DrawFromElsewhere by itself draws the known trees from
  // another view.
  modelChanged = true;
  DrawFromElsewhere();
}

void LYRViewerInside::DrawFromElsewhere() {
  scenesChanged = true;
  if (!openChanges) PaintAgain();
}

void LYRViewerInside::PaintAgain() {
  if (area) area->update();
}

const LYRViewNumbers& LYRViewerInside::GetNumbersOnScreen(const LYRViewpoint& viewpoint) {
  return &viewpoint == &GetMain() ? shown : viewpoint._numbers;
}

const std::vector<LYRViewerInside::Layer>& LYRViewerInside::GetLayers() {
  const int width = int(std::lround(GetWidth() * viz->GetDensity())), height = int(std::lround(GetHeight() * viz->GetDensity()));
  const bool hasOtherSize = width != sceneWidth || height != sceneHeight;
  if (!hasOtherSize && !scenesChanged) return layers;
  if (hasOtherSize) {
    ++openChanges;  // this is the repaint: ask for no other
    LYRReframeAgain(*this);
    --openChanges;
  }
  // Cleared after LYRReframeAgain, whose change of the view may set it.
  scenesChanged = false;
  sceneWidth = width;
  sceneHeight = height;
  if (!animation) shown = GetMain()._numbers;
  if (width <= 0 || height <= 0) {
    layers.clear();
    // The layers were dropped for want of a size, so the next call that has one must collect them
    // again.
    modelChanged = true;
  } else if (std::exchange(modelChanged, false)) {
    CollectLayers();
  }
  for (const Layer& layer : layers) {
    LYRViewNumbers numbers = GetNumbersOnScreen(*layer.viewpoint);
    numbers.zoom *= viz->GetDensity();
    layer.scene->Draw(numbers, width, height, GetLook());
  }
  return layers;
}

// A viewpoint keeps its LYRVizScene, which draws into the same memory again.
void LYRViewerInside::CollectLayers() {
  std::vector<Layer> former = std::exchange(layers, {});
  // The order is that of painting, 3D first and 2D over it. Picking goes through the layers
  // backwards and so meets the topmost first.
  for (LYRViewpoint* viewpoint : {static_cast<LYRViewpoint*>(space.Get()), static_cast<LYRViewpoint*>(flat.Get())}) {
    if (!viewpoint) continue;
    LYRVizTree tree(*viewpoint);
    if (viewpoint != &GetMain() && !tree.HasFaces()) continue;  // most 3D viewers show nothing in 2D
    const auto known = std::ranges::find(former, viewpoint, &Layer::viewpoint);
    if (known == former.end()) {
      layers.push_back({viewpoint, std::make_unique<LYRVizScene>(std::move(tree))});
    } else {
      known->scene->SetTree(std::move(tree));
      layers.push_back(std::move(*known));
    }
  }
}

LYRVizScene::Look LYRViewerInside::GetLook() const {
  LYRVizScene::Look look;
  // The start value 0x3 gives faces by 0x1 and edges by 0x2, and `hidden` keeps the default of
  // Look. With 0x2 alone there are no faces, and hidden edges are solid.
  look.faces = mode & 0x9;
  look.shaded = support->_style != "Flat";
  look.edges = mode & 0x32;
  look.smoothEdges = !(mode & 0x2000);
  if (mode & 0x20 || (mode & 0x42) == 0x42)
    look.hidden = LYRVizScene::Look::Dashed;
  else if (!look.faces && !(mode & 0x10))
    look.hidden = LYRVizScene::Look::Solid;
  look.paleBackground = support->_paleBackground;
  look.ambient = ambientLight ? 0.35 : 0;
  look.diffuse = material.diffuseAmbient;
  look.specular = material.specular;
  look.shininess = material.shininess;
  look.light = light;
  look.fading = fading;
  return look;
}

void LYRViewerInside::SetMode(int mask, bool on) {
  mode = on ? mode | mask : mode & ~mask;
  // 0x2000 needs 0x2: setting it on 0x1 gives 0x2003, and clearing 0x2 then leads back to 0x1.
  if (on && mask & 0x2000) mode |= 0x2;
  if (!on && mask & 0x2) mode &= ~0x2000;
  Draw();
  // Callers clear all modes first and then set the new ones: that is one change.
  if (mode == announcedMode || (mask == -1 && !on)) return;
  // Clearing everything and then setting the same modes again announces nothing, because this
  // value outlasts the clearing.
  announcedMode = mode;
  viz->Announce(LYRVizViewer::VIEWER_VIEWMODE_CHANGED(), LYRVizViewer::GetSharedVIEWER_VIEWMODE_CHANGEDEvt());
}

void LYRViewerInside::BackgroundChanged() {
  Draw();
  viz->Announce(LYRVizViewer::VIEWER_BACKGROUND_CHANGED(), LYRVizViewer::GetSharedVIEWER_BACKGROUND_CHANGEDEvt());
}

void LYRViewerInside::SetFullScreen(int otherMode) {
  if (otherMode == fullScreen) return;
  fullScreen = otherMode;
  if (area) area->ShowFullScreen(fullScreen != 0, fullScreen == 1);
  viz->Announce(LYRVizViewer::VIEWER_UPDATE(), LYRVizViewer::GetSharedVIEWER_UPDATEEvt());
}
