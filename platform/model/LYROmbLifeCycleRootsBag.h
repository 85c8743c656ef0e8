#pragma once
#include "LYRBase.h"

class LYRIOmbLifeCycleOwnerNLSInfo : public LYRBaseUnknown {  // who keeps objects alive, and how the user can end that
 public:
  virtual HRESULT GetOwner(LYRUnicodeString& owner) = 0;
  virtual HRESULT GetAdvice(LYRUnicodeString& advice) = 0;
};
LYR_INTERFACE(LYRIOmbLifeCycleOwnerNLSInfo)

class LYROmbLifeCycleRootsBag {  // keeps its roots alive, one reference each
 public:
  explicit LYROmbLifeCycleRootsBag(LYRIOmbLifeCycleOwnerNLSInfo* owner);  // `owner` is kept, and never asked
  void InsertRoot(LYRBaseUnknown* root);
  void RemoveRoot(LYRBaseUnknown* root);
  void RemoveAll();

 private:
  LYRIOmbLifeCycleOwnerNLSInfo_var _owner;
  LYRListValLYRBaseUnknown_var _roots;
};
