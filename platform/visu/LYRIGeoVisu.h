#pragma once

#include "LYRRep.h"

class LYRNotification;

// How an object shows. Classes implement it as an extension that derives from LYRExtIVisu:
//   class BoxVisu : public LYRExtIVisu { LYR_CLASS(BoxVisu) public: LYRHandle<LYRRep> BuildRep() override { ... } };
//   LYR_DEFINE_EXTENSION(BoxVisu, LYRExtIVisu, "LYRPartBox")
//   LYR_ADAPTER(LYRI3DGeoVisu, BoxVisu)
class LYRIGeoVisu : public LYRBaseUnknown {  // what the next two have in common
 public:
  virtual LYRHandle<LYRRep> BuildRep() = 0;  // a new one; empty: shows nothing
  virtual LYRRep* GiveRep() = 0;             // the current one, or null
  // Model events that the manager does not know; the answer is not read.
  virtual int HandleModelNotification(LYRNotification* event) = 0;
  virtual void SetRep(LYRRep* rep) = 0;  // the manager's: from now on the current one
};
class LYRI2DGeoVisu : public LYRIGeoVisu {};
class LYRI3DGeoVisu : public LYRIGeoVisu {};
LYR_INTERFACE(LYRI2DGeoVisu)
LYR_INTERFACE(LYRI3DGeoVisu)

template <class I, class T>
struct LYRGeoVisuTie : LYRTieTo<I, T> {
  LYRHandle<LYRRep> BuildRep() override { return this->Impl()->BuildRep(); }
  LYRRep* GiveRep() override { return this->Impl()->GiveRep(); }
  int HandleModelNotification(LYRNotification* event) override { return this->Impl()->HandleModelNotification(event); }
  void SetRep(LYRRep* rep) override { this->Impl()->SetRep(rep); }
};
template <class T>
struct LYRTie<LYRI2DGeoVisu, T> : LYRGeoVisuTie<LYRI2DGeoVisu, T> {};
template <class T>
struct LYRTie<LYRI3DGeoVisu, T> : LYRGeoVisuTie<LYRI3DGeoVisu, T> {};

class LYRExtIVisu : public LYRBaseUnknown {  // base of the extensions: keeps the current representation
  LYR_CLASS(LYRExtIVisu)
 public:
  virtual LYRHandle<LYRRep> BuildRep();  // empty
  virtual LYRRep* GiveRep();
  virtual int HandleModelNotification(LYRNotification* event);  // 0
  void SetRep(LYRRep* rep);

 private:
  LYRHandle<LYRRep> _rep;
};
