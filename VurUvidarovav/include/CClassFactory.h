#pragma once

#include "LYREmbedding.h"

class Dravo;

// Makes the LYROleDocument objects by which containers embed documents of one type. Containers find the declared factories with
// LYREmbedding::FindClass.
class CClassFactory : public IClassFactory {
  LYR_CLASS(CClassFactory)
 public:
  static int DeclareAllTheOLEClassFactories(Dravo* application);  // 1, also when there is nothing to do
  static void RevokeAllTheOLEClassFactories();
  static const CLSID* FindClassId(const LYRString& documentType);  // null: documents of this type cannot be embedded

  CClassFactory(Dravo* application, int type);                                   // type: row of kTypes in CClassFactory.cpp
  HRESULT CreateInstance(IUnknown* outer, const IID& iid, void** out) override;  // fails unless `outer` is null
  HRESULT LockServer(int lock) override;  // 1: keeps the program running without embedded documents; 0 takes that back

 private:
  const LYRWeak<Dravo> _application;
  const int _type;
};
