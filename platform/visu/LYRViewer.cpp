/*
 * Forwards the viewer's public calls to one LYRViewerInside, which holds the viewpoints, view
 * mode, background, display context and selection. The functions here mostly turn int switches
 * into bool, skip changes that change nothing, and ask the inside for a repaint. The constructor
 * makes the inside as its last step, and the functions below use it unchecked, so none that needs
 * it may run earlier. LogicalDeath ends the inside but leaves it allocated until the destructor,
 * so it can still be asked in between.
 */
#include "LYRViewer.h"

#include <QWidget>

#include "LYR2DViewer.h"
#include "LYR3DViewer.h"
#include "LYRDlgMenus.h"
#include "LYRDlgQt.h"
#include "LYRDlgToolBar.h"
#include "LYRSelectionNotification.h"
#include "LYRViewerInside.h"
#include "LYRVisAmbiences.h"
#include "LYRVisReframe.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRViewer, LYRDialog)
LYR_DEFINE_CLASS(LYR2DViewer, LYRViewer)
LYR_DEFINE_CLASS(LYR3DViewer, LYRViewer)
LYR_DEFINE_EVENT(LYRViewer, VIEWER_SELECTED)
LYR_DEFINE_EVENT(LYRViewer, VIEWER_DESTROYED)
LYR_DEFINE_EVENT(LYRViewer, VIEWER_MAINVIEWPOINT_CHANGED)
LYR_DEFINE_EVENT(LYRViewer, VIEWER_END_VIEWPOINT_ANIMATION)

LYRViewer::LYRViewer(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, int width, int height)
    : LYRDialog(parent, name, style) {
  // The outer widget comes first: the size, the painted area and the focus proxy below all build
  // on it.
  LYRDlgSetWidget(this, new QWidget);
  // Both must be positive: 400 by 0 sets no size at all.
  if (width > 0 && height > 0) SetRectDimensions({0, 0, width, height});
  auto* const viz = new LYRVizViewer(this);
  Attach4Sides(viz);
  // Focus given to the outer widget goes on to the painted area, which is where the keys are
  // wanted.
  LYRDlgWidget(this)->setFocusProxy(LYRDlgWidget(viz));
  if (LYRSysDynamicCast<LYRDlgToolBar>(parent)) LYRDlgWidget(viz)->setFocusPolicy(Qt::NoFocus);  // the document keeps the keys
  _inside = std::make_unique<LYRViewerInside>(*this, viz);
}

// Defaulted here and not in the header, because unique_ptr needs the complete LYRViewerInside to
// delete it.
LYRViewer::~LYRViewer() = default;

// The inside ends before the base class does its part, while the dialog is still whole. The test
// on ended keeps End from being called on an inside that has already ended.
int LYRViewer::LogicalDeath() {
  if (!_inside->ended) _inside->End();
  return LYRDialog::LogicalDeath();
}

LYRViewer* LYRViewer::GetCurrentViewer() { return LYRVisuState::Get().currentViewer.Get(); }

void LYRViewer::SetCurrentViewer(LYRViewer* viewer) { LYRVisuState::Get().currentViewer = viewer; }

LYRVizViewer* LYRViewer::GetVizViewer() const { return _inside->viz.Get(); }

LYRSupport* LYRViewer::GetSupport() const { return _inside->support.Get(); }

// ---- Viewpoints

LYRViewpoint* LYRViewer::GetMainViewpoint() const { return &_inside->GetMain(); }

void LYRViewer::SetMainViewpoint(LYRViewpoint* viewpoint) { _inside->SetMain(viewpoint); }

LYR2DViewpoint* LYRViewer::GetMain2DViewpoint() { return _inside->Get2D(); }

LYR3DViewpoint* LYRViewer::GetMain3DViewpoint() { return _inside->Get3D(); }

void LYRViewer::GetGraphicSize(float& width, float& height) const {
  width = float(_inside->GetWidth());
  height = float(_inside->GetHeight());
}

void LYRViewer::Draw() { _inside->Draw(); }

void LYRViewer::Reframe() { LYRReframe(GetVizViewer(), GetMainViewpoint(), 0); }

void LYRViewer::ZoomIn() { _inside->Enlarge(1.4142135623730951); }

// The reciprocal of the factor in ZoomIn: one step each way multiplies to 1, up to rounding, and
// two steps out give one half.
void LYRViewer::ZoomOut() { _inside->Enlarge(0.7071067811865475); }

void LYRViewer::AnimateViewpoint(const LYRViewpoint& target, int milliseconds) { _inside->Animate(target, milliseconds); }

// The sign is the direction in the history of views: -1 is back and 1 is forward, here as in Go
// below.
int LYRViewer::IsPreviousViewpoint() const { return _inside->CanGo(-1); }

int LYRViewer::IsNextViewpoint() const { return _inside->CanGo(1); }

void LYRViewer::DisplayPreviousViewpoint() { _inside->Go(-1); }

void LYRViewer::DisplayNextViewpoint() { _inside->Go(1); }

// Ending the action or the animation sends events, and a receiver may drop the last other
// reference to the viewer. The handle keeps it, and with it _inside, alive until the second call
// is done.
void LYRViewer::EndNavigation() {
  const LYRHandle<LYRViewer> alive = this;
  _inside->navigation.End();
  _inside->EndAnimation();
}

// Takes both x limits first, then both y limits. The main 2D viewpoint is used without a test, and
// the whole reframing lies between BeginChange and EndChange.
void LYR2DViewer::Reframe(float x1, float x2, float y1, float y2) {
  float width, height;
  GetGraphicSize(width, height);
  LYR2DViewpoint& main = *GetMain2DViewpoint();
  main.BeginChange();
  main.ReframeOn(x1, x2, y1, y2, width, height);
  main.EndChange(1);
}

// ---- Appearance

int LYRViewer::ViewMode(int mask) const { return mask == -1 ? _inside->mode & ~0x1000 : _inside->mode & mask; }

void LYRViewer::SetViewMode(int mask, int on) { _inside->SetMode(mask, on != 0); }

int LYRViewer::IsFullScreen() const { return _inside->fullScreen; }

void LYRViewer::SetFullScreen(int mode) { _inside->SetFullScreen(mode); }

void LYRViewer::SetReferenceAxis(int on) {
  _inside->referenceAxis = on != 0;
  _inside->PaintAgain();
}

void LYRViewer::GetBackgroundColor(float& red, float& green, float& blue) const {
  red = _inside->background[0];
  green = _inside->background[1];
  blue = _inside->background[2];
}

// The comparison is exact and the values are stored unclamped, so the caller has to keep them
// within 0 to 1. Setting the present colour again returns before BackgroundChanged; a difference
// in one component is enough to go on.
void LYRViewer::SetBackgroundColor(float red, float green, float blue, int) {
  // A reference to the array itself, so the assignments below write straight into the inside.
  float(&colour)[3] = _inside->background;
  if (colour[0] == red && colour[1] == green && colour[2] == blue) return;
  colour[0] = red;
  colour[1] = green;
  colour[2] = blue;
  _inside->BackgroundChanged();
}

// Compares as on or off, not by number: going from mode 1 to mode 2 changes nothing and returns at
// once.
void LYRViewer::SetBackgroundMode(int mode) {
  if (_inside->graduated == (mode != 0)) return;
  _inside->graduated = mode != 0;
  _inside->BackgroundChanged();
}

// LYRViewer has no call that takes this back.
void LYRViewer::DarkenWithDesktop() {
  _inside->darkensWithDesktop = true;
  _inside->PaintAgain();
}

// With this attribute on, Qt relies on the widget to paint each of its pixels. Switched off, Qt
// paints what lies behind first, so the parent can show through.
void LYRViewer::RemoveBackground() { _inside->area->setAttribute(Qt::WA_OpaquePaintEvent, false); }

void LYRViewer::SetInfiniteEnvironment(const LYRString& ambience) {
  LYRVisInfiniteEnvironment::SetDefaultEnv(ambience, GetSupport());
}

LYRString LYRViewer::GetInfiniteEnvironmentRootName() const { return _inside->GetAmbience(); }

LYRVisWorldOrientation LYRViewer::GetWorldOrientation() const { return LYRVisZUp; }

LYRVizDisplayContext* LYRViewer::GetDisplayContext() const { return _inside->displayContext.Get(); }

// Repaints also for the same context, whose tables may have changed.
void LYRViewer::SetDisplayContext(LYRVizDisplayContext* context) {
  _inside->displayContext = context;
  _inside->PaintAgain();
}

// ---- What the user points at

int LYRViewer::GetActivity() const { return _inside->selection.active; }

void LYRViewer::SetActivity(int on) { _inside->selection.active = on != 0; }

void LYRViewer::SetPickEditor() { _inside->selection.picks = true; }

void LYRViewer::SetPreselectModeOn() { _inside->selection.preselects = true; }

void LYRViewer::SetDrillSelectorOn(int) {}

// The new menu is not stored here: since it attaches itself, the next call finds it through the
// base class. Once the inside has ended no menu is made, though one that exists is still returned.
LYRDlgContextualMenu* LYRViewer::GetContextualMenu() {
  if (LYRDlgContextualMenu* menu = LYRDialog::GetContextualMenu()) return menu;
  if (_inside->ended) return nullptr;
  auto* const menu = new LYRDlgContextualMenu(this, GetName());  // which attaches itself
  AddAnalyseNotificationCB(menu, LYRDialog::GetVisibilityNotification(), &LYRViewer::MenuVisibilityCB);
  return menu;
}

// Acts on hiding only, so the items stay while the menu is open. The static cast relies on
// GetContextualMenu, which registers this callback on an LYRDlgContextualMenu.
void LYRViewer::MenuVisibilityCB(LYRCommand* menu, LYRNotification* notification, void*) {
  const auto* visibility = LYRSysDynamicCast<LYRDlgVisibilityNotification>(notification);
  if (visibility && visibility->GetVisibility() == LYRDlgHidden) static_cast<LYRDlgContextualMenu*>(menu)->ClearItems();
}

// The casts cut off any fraction: 12.7 becomes 12.
void LYRViewer::GetMousePosition(int& x, int& y) const {
  x = int(_inside->selection.GetPointer().x);
  y = int(_inside->selection.GetPointer().y);
}

LYRDeviceEvent* LYRViewer::GetLastDeviceEvent() const { return _inside->selection.GetLastEvent(); }

int LYRViewer::GetNumberForStatusBar(LYRUnicodeString& text) const {
  text = "";
  return 0;
}

// Answers from the device event inside a selection notification, or from the last device event if
// the notification is of another kind. If that event was a key, "LYRMouseEvent" therefore gives
// null. Names not listed here go to the base class.
LYRBaseUnknown* LYRViewer::SendCommandSpecificObject(const char* className, LYRNotification* notification) {
  const auto* selection = LYRSysDynamicCast<LYRSelectionNotification>(notification);
  LYRNotification* const event = selection ? selection->GetDeviceEvent() : GetLastDeviceEvent();
  const LYRString name(className);
  LYRBaseUnknown* object = nullptr;
  if (name == "LYRViewer") {
    object = this;
  } else if (name == "LYRMouseEvent") {
    object = LYRSysDynamicCast<LYRMouseEvent>(event);
  } else if (name == "LYRPathElement") {
    // A multiple selection has no single place under the pointer, so this case is told by the
    // notification itself and answered with what was caught.
    if (LYRSysDynamicCast<LYRMultiSel>(notification))
      object = _inside->selection.GetCaught();
    else if (const auto* place = LYRSysDynamicCast<LYRViewerEvent>(event))
      object = place->GetPickPathUnder();
  } else {
    return LYRDialog::SendCommandSpecificObject(className, notification);
  }
  // This reference is the one the caller releases. The base class branch returns before it, so its
  // answer gets no second reference here.
  if (object) object->AddRef();
  return object;
}

std::vector<LYRMathPoint> LYR3DViewer::GetFaceUnder(int x, int y) const {
  return LYRViewerInside::Of(this).selection.GetFaceUnder(x, y);
}
