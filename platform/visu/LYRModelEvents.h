#pragma once

#include "LYRBase.h"

// What happens to the objects of a model, told to those who show them. An event acts below the object on which it is
// dispatched:
// - LYRCreate: the object's representation comes under its father's, if the father shows; once, however often it is announced.
// - LYRDelete: it leaves the dispatching object's tree; dispatched on the deleted object itself, it leaves every view.
// - LYRModify: it is built anew, in the same place of every list.
// - LYRModifyMatrix: it is moved.
// - Others, LYRModifyRemoveRep too, go to the dispatching object's HandleModelNotification.
class LYRModelEvent : public LYRNotification {
  LYR_CLASS(LYRModelEvent)
 public:
  LYRBaseUnknown* GetObject() const { return _object.Get(); }
  LYRBaseUnknown* GetFather() const { return _father.Get(); }  // null where none is given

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
  LYRModify(LYRBaseUnknown* object, const IID& visu, int flag = 0);  // an identifier of neither dimension means both
  const IID& GetVisu() const { return _visu; }

 protected:
  LYRModify(LYRBaseUnknown* object, LYRBaseUnknown* father);

 private:
  IID _visu{};
};

class LYRModifyMatrix : public LYRModify {
  LYR_CLASS(LYRModifyMatrix)
 public:
  LYRModifyMatrix(LYRBaseUnknown* object, const float m[16], int flag = 0);
  const float* GetMatrix() const { return _matrix; }

 private:
  float _matrix[16];
};

class LYRModifyRemoveRep : public LYRModify {
  LYR_CLASS(LYRModifyRemoveRep)
 public:
  LYRModifyRemoveRep(LYRBaseUnknown* father, LYRBaseUnknown* object);
  LYRBaseUnknown* GetDataToRemove() const { return GetObject(); }
};

class LYRNotificationDispatcher : public LYRCallbackManager {
  LYR_CLASS(LYRNotificationDispatcher)
 public:
  LYRCallbackEvent GetConnexion() const;  // "LYRModelEvent": its subscribers hear all of them
};

class LYRIModelEvents : public LYRBaseUnknown {
 public:
  virtual void Dispatch(LYRNotification& event) = 0;  // tells the manager first, then the object's subscribers
  virtual LYRNotificationDispatcher* GetDispatcher() = 0;
};
LYR_INTERFACE(LYRIModelEvents)
template <class T>
struct LYRTie<LYRIModelEvents, T> : LYRTieTo<LYRIModelEvents, T> {
  void Dispatch(LYRNotification& event) override { this->Impl()->Dispatch(event); }
  LYRNotificationDispatcher* GetDispatcher() override { return this->Impl()->GetDispatcher(); }
};

class LYRExtIModelEvents : public LYRIModelEvents {  // base of the extensions: does all of it
  LYR_CLASS(LYRExtIModelEvents)
 public:
  void Dispatch(LYRNotification& event) override;
  LYRNotificationDispatcher* GetDispatcher() override;

 private:
  LYRHandle<LYRNotificationDispatcher> _dispatcher;
};
