/*
 * Carries changes of model objects to the display and to subscribers. An event names the object
 * and, for some kinds, its father. Dispatch hands it to the manager in the shared LYRVisuState
 * first, then to the object's own dispatcher, so subscribers run after the manager has handled the
 * change.
 */
#include "LYRModelEvents.h"

#include <algorithm>

#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRModelEvent, LYRNotification)
LYR_DEFINE_CLASS(LYRCreate, LYRModelEvent)
LYR_DEFINE_CLASS(LYRDelete, LYRModelEvent)
LYR_DEFINE_CLASS(LYRModify, LYRModelEvent)
LYR_DEFINE_CLASS(LYRModifyMatrix, LYRModify)
LYR_DEFINE_CLASS(LYRModifyRemoveRep, LYRModify)
LYR_DEFINE_CLASS(LYRNotificationDispatcher, LYRCallbackManager)
LYR_DEFINE_CLASS(LYRExtIModelEvents, LYRBaseUnknown)

LYRModelEvent::LYRModelEvent(LYRBaseUnknown* object, LYRBaseUnknown* father) : _object(object), _father(father) {}

// The int has no effect.
LYRCreate::LYRCreate(LYRBaseUnknown* object, LYRBaseUnknown* father, int) : LYRModelEvent(object, father) {}

LYRDelete::LYRDelete(LYRBaseUnknown* object) : LYRModelEvent(object) {}

LYRModify::LYRModify(LYRBaseUnknown* object, const IID& visu, int) : LYRModelEvent(object), _visu(visu) {}

LYRModify::LYRModify(LYRBaseUnknown* object, LYRBaseUnknown* father) : LYRModelEvent(object, father) {}

// Passes an empty IID, so this event names no particular visu interface.
LYRModifyMatrix::LYRModifyMatrix(LYRBaseUnknown* object, const float m[16], int flag) : LYRModify(object, IID(), flag) {
  // Copies the 16 floats, so the caller's array need not outlive the constructor.
  std::copy(m, m + 16, _matrix);
}

LYRModifyRemoveRep::LYRModifyRemoveRep(LYRBaseUnknown* father, LYRBaseUnknown* object) : LYRModify(object, father) {}

LYRCallbackEvent LYRNotificationDispatcher::GetConnexion() const { return LYRModelEvent::ClassName(); }

void LYRExtIModelEvents::Dispatch(LYRNotification& event) {
  LYRBaseUnknown* const object = GetImpl(0);
  const LYRBaseUnknown_var alive = object;  // a subscriber may let go of the last reference
  LYRVisuState::Get().manager.Handle(object, event);
  if (_dispatcher) _dispatcher->DispatchCallbacks(&event, object);
}

LYRNotificationDispatcher* LYRExtIModelEvents::GetDispatcher() {
  // Made on first demand: objects that nobody has asked for a dispatcher carry none, and Dispatch
  // then skips the callbacks.
  if (!_dispatcher) _dispatcher = LYRNew<LYRNotificationDispatcher>();
  return _dispatcher.Get();
}
