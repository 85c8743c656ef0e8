// What objects derive from inside which others can be entered.
#pragma once

#include <vector>

#include "LYRAfrObjectInterfaces.h"
#include "LYRMath.h"

class LYRFrmEditor;

// Remembers for each editor what was active when an object in it was entered, and makes that active again when it is left.
class LYRExtInPlaceSite : public LYRInPlaceSite {
  LYR_CLASS(LYRExtInPlaceSite)
 public:
  int OnUIActivate() override;
  int OnUIDeactivate() override;

 private:
  struct Record {
    LYRWeak<LYRFrmEditor> editor;
    std::vector<LYRBaseUnknown_WR> path;
  };
  Record* Find(LYRFrmEditor* editor);

  std::vector<Record> _records;
};

class LYRExtInPlace3DSite : public LYRInPlace3DSite {  // with axes of its own
  LYR_CLASS(LYRExtInPlace3DSite)
 public:
  HRESULT GetModelMatrix(LYRMathTransformation* matrix) override;  // as computed last; the identity at first
  HRESULT GetLocalTransfo(LYRMathTransformation&, LYRInPlace3DSite*) override { return S_FALSE; }
  HRESULT ComputeModelMatrix(LYRInPlace3DSite* father) override;

 private:
  LYRMathTransformation _modelMatrix;
};

class LYRExtInPlaceSiteVeto : public LYRIInPlaceSiteVeto {  // lets nobody in
  LYR_CLASS(LYRExtInPlaceSiteVeto)
 public:
  long CanInPlaceActivate(LYRPathElement*, LYRFrmEditor*) override { return E_FAIL; }
};

class LYRFrmDocumentSite : public LYRExtInPlaceSite {  // every document is a site
  LYR_CLASS(LYRFrmDocumentSite)
};
