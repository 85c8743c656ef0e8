#pragma once

#include "LYREmbedding.h"

class Dravo;

// Makes the objects by which containers embed one type of document. What is declared is found by LYREmbedding::FindClass.
class CClassFactory : public IClassFactory {
  LYR_CLASS(CClassFactory)
 public:
  static int DeclareAllTheOLEClassFactories(Dravo* application);  // 1, also when there is nothing to do
  static void RevokeAllTheOLEClassFactories();
  static const CLSID* FindClassId(const LYRString& documentType);  // null: containers cannot ask for it

  CClassFactory(Dravo* application, int type);  // a row of the table of types
  HRESULT CreateInstance(IUnknown* outer, const IID& iid, void** out) override;
  HRESULT LockServer(int lock) override;  // the program stays although no document is held

 private:
  const LYRWeak<Dravo> _application;
  const int _type;
};
