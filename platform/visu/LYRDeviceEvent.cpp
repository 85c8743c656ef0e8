/*
 * Passes what the user did up through the base constructors, each keeping its own part. The
 * contextual manager stores no selection itself: it reads the one in the shared LYRVisuState at
 * each call.
 */
#include "LYRDeviceEvent.h"

#include "LYRPathElement.h"
#include "LYRViewpoint.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRDeviceEvent, LYRNotification)
LYR_DEFINE_CLASS(LYRViewerEvent, LYRDeviceEvent)
LYR_DEFINE_CLASS(LYRMouseEvent, LYRViewerEvent)
LYR_DEFINE_CLASS(LYRVisContextualManager, LYRBaseUnknown)

LYRViewerEvent::LYRViewerEvent(int modifiers, LYRPathElement* under, LYRViewpoint* viewpoint)
    : LYRDeviceEvent(modifiers), _under(under), _viewpoint(viewpoint) {}

// Defined here because the header only declares LYRPathElement and LYRViewpoint, and destroying
// the handles may need the complete types.
LYRViewerEvent::~LYRViewerEvent() = default;

LYRPathElement* LYRViewerEvent::GetPickPathUnder() const { return _under.Get(); }

LYRViewpoint* LYRViewerEvent::GetViewpoint() const { return _viewpoint.Get(); }

LYRMouseEvent::LYRMouseEvent(int x, int y, int button, int clickCount, int modifiers, LYRPathElement* under,
                             LYRViewpoint* viewpoint)
    : LYRViewerEvent(modifiers, under, viewpoint), _x(x), _y(y), _button(button), _clickCount(clickCount) {}

void LYRMouseEvent::GetPosition(int& x, int& y) const {
  x = _x;
  y = _y;
}

LYRVisContextualManager* LYRVisContextualManager::GetContextualManager() {
  // Made on the first call. No static destructor deletes it, so the pointer outlives the static
  // objects at exit.
  static auto* const manager = new LYRVisContextualManager;
  return manager;
}

LYRHandle<LYRPathElement> LYRVisContextualManager::GetSelection() const { return LYRVisuState::Get().contextualSelection; }
