#pragma once

#include "LYRBase.h"

// Says what has happened to an object of the model, so that viewers follow. Whoever has changed the object sends the event, by
// LYRIModelEvents::Dispatch:
// - LYRCreate: the object shows below its father, if that shows. When no father is given, the object that dispatches
//   the event is the father.
// - LYRDelete: if the object's father dispatches the event, the object no longer shows below that father. If the object itself
//   dispatches the event, the object leaves every view.
// - LYRModify: the object's representation is built anew, wherever it shows.
// - LYRModifyMatrix: LYRVisManager calls LYRRep::SetMatrix for the object. Store the matrix, and set it in
//   LYRIGeoVisu::BuildRep as well: the next LYRModify builds a new representation.
// - Others, also LYRModifyRemoveRep, go to LYRIGeoVisu::HandleModelNotification of the object that dispatches them.
// The arguments `mode` and `flag` are not used.
class LYRModelEvent : public LYRNotification {
  LYR_CLASS(LYRModelEvent)
 public:
  LYRBaseUnknown* GetObject() const { return _object.Get(); }
  LYRBaseUnknown* GetFather() const { return _father.Get(); }  // null: none was given

 protected:
  explicit LYRModelEvent(LYRBaseUnknown* object, LYRBaseUnknown* father = nullptr);

 private:
  LYRBaseUnknown_var _object, _father;
};

class LYRCreate : public LYRModelEvent {
  LYR_CLASS(LYRCreate)
 public:
  LYRCreate(LYRBaseUnknown* object, LYRBaseUnknown* father, int mode = 0);
};

class LYRDelete : public LYRModelEvent {
  LYR_CLASS(LYRDelete)
 public:
  explicit LYRDelete(LYRBaseUnknown* object);
};

class LYRModify : public LYRModelEvent {
  LYR_CLASS(LYRModify)
 public:
  LYRModify(LYRBaseUnknown* object, const IID& visu, int flag = 0);  // IID_LYRI2DGeoVisu or IID_LYRI3DGeoVisu; any other: both
  const IID& GetVisu() const { return _visu; }

 protected:
  LYRModify(LYRBaseUnknown* object, LYRBaseUnknown* father);

 private:
  IID _visu{};
};

class LYRModifyMatrix : public LYRModify {
  LYR_CLASS(LYRModifyMatrix)
 public:
  LYRModifyMatrix(LYRBaseUnknown* object, const float m[16], int flag = 0);  // row by row; m[3], m[7], m[11]: the translation
  const float* GetMatrix() const { return _matrix; }

 private:
  float _matrix[16];
};

// Dispatched by the father, whose HandleModelNotification must take the object out of the father's representation.
class LYRModifyRemoveRep : public LYRModify {
  LYR_CLASS(LYRModifyRemoveRep)
 public:
  LYRModifyRemoveRep(LYRBaseUnknown* father, LYRBaseUnknown* object);
  LYRBaseUnknown* GetDataToRemove() const { return GetObject(); }
};

// To hear the model events that an object dispatches, subscribe to the answer of its LYRIModelEvents::GetDispatcher.
class LYRNotificationDispatcher : public LYRCallbackManager {
  LYR_CLASS(LYRNotificationDispatcher)
 public:
  LYRCallbackEvent GetConnexion() const;  // the event to pass to AddCallback
};

class LYRIModelEvents : public LYRBaseUnknown {
 public:
  virtual void Dispatch(LYRNotification& event) = 0;  // LYRVisManager hears of it first, then the subscribers of GetDispatcher
  virtual LYRNotificationDispatcher* GetDispatcher() = 0;
};
LYR_INTERFACE(LYRIModelEvents)
template <class T>
struct LYRTie<LYRIModelEvents, T> : LYRTieTo<LYRIModelEvents, T> {
  void Dispatch(LYRNotification& event) override { this->Impl()->Dispatch(event); }
  LYRNotificationDispatcher* GetDispatcher() override { return this->Impl()->GetDispatcher(); }
};

// Implements LYRIModelEvents. Classes derive an extension from it, with nothing to add.
class LYRExtIModelEvents : public LYRIModelEvents {
  LYR_CLASS(LYRExtIModelEvents)
 public:
  void Dispatch(LYRNotification& event) override;
  LYRNotificationDispatcher* GetDispatcher() override;

 private:
  LYRHandle<LYRNotificationDispatcher> _dispatcher;
};
