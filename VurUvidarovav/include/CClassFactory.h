#pragma once

#include "LYREmbedding.h"

class Dravo;

// Makes the LYROleDocument for a document that is to be embedded in another one. Each factory serves one document type.
// To get a factory, pass the answer of FindClassId to LYREmbedding::FindClass. FindClass answers null unless the
// environment variable REGISTER_CLASS_FACTORIES is TRUE.
class CClassFactory : public IClassFactory {
  LYR_CLASS(CClassFactory)
 public:
  static int DeclareAllTheOLEClassFactories(Dravo* application);  // 1, also when there is nothing to do
  static void RevokeAllTheOLEClassFactories();
  static const CLSID* FindClassId(const LYRString& documentType);  // null: documents of this type cannot be embedded

  CClassFactory(Dravo* application, int type);                                   // type: row of kTypes in CClassFactory.cpp
  HRESULT CreateInstance(IUnknown* outer, const IID& iid, void** out) override;  // fails unless `outer` is null
  HRESULT LockServer(int lock) override;  // 1 adds a lock, 0 removes one. A lock keeps a server without a window running

 private:
  const LYRWeak<Dravo> _application;
  const int _type;
};
