#pragma once

#include "LYRRep.h"

class LYRNotification;

// Tells viewers what to draw for an object. Classes implement it as an extension that derives from LYRExtIVisu:
//   class BoxVisu : public LYRExtIVisu { LYR_CLASS(BoxVisu) public: LYRHandle<LYRRep> BuildRep() override { ... } };
//   LYR_DEFINE_EXTENSION(BoxVisu, LYRExtIVisu, "LYRPartBox")
//   LYR_ADAPTER(LYRI3DGeoVisu, BoxVisu)
class LYRIGeoVisu : public LYRBaseUnknown {  // base of LYRI2DGeoVisu and LYRI3DGeoVisu
 public:
  // Makes a new representation; null: the object shows nothing. To show its children as well, answer an LYR2DBagRep or
  // LYR3DBagRep, and add to it what LYRVisManager::BuildRep answers for each of them.
  virtual LYRHandle<LYRRep> BuildRep() = 0;
  virtual LYRRep* GiveRep() = 0;  // the representation that was last passed to SetRep, or null
  // Called for the model events that LYRVisManager does not carry out itself. The answer is not read.
  virtual int HandleModelNotification(LYRNotification* event) = 0;
  virtual void SetRep(LYRRep* rep) = 0;  // LYRVisManager says which one shows from now on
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

// Base of the extensions: keeps the representation that shows. Derived classes override BuildRep.
class LYRExtIVisu : public LYRBaseUnknown {
  LYR_CLASS(LYRExtIVisu)
 public:
  virtual LYRHandle<LYRRep> BuildRep();  // null
  virtual LYRRep* GiveRep();
  virtual int HandleModelNotification(LYRNotification* event);  // 0
  void SetRep(LYRRep* rep);

 private:
  LYRHandle<LYRRep> _rep;
};
