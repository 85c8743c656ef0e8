// Bases for extensions of sites: objects that hold others which the user can enter.
#pragma once

#include <vector>

#include "LYRAfrObjectInterfaces.h"
#include "LYRMath.h"

class LYRFrmEditor;

// When the user enters an object of this site, the site remembers which path was UI-active before. When he leaves the object, the
// site makes that path UI-active again.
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

class LYRExtInPlace3DSite : public LYRInPlace3DSite {  // for sites with axes of their own: override GetLocalTransfo
  LYR_CLASS(LYRExtInPlace3DSite)
 public:
  // The matrix that ComputeModelMatrix has computed last; before that, the identity. It can lack the axes of some sites. For the
  // UI-active object, LYRFrmEditor::GetModelMatrix returns the complete matrix.
  HRESULT GetModelMatrix(LYRMathTransformation* matrix) override;
  // S_FALSE: the axes of the site around it. Override this for other axes.
  HRESULT GetLocalTransfo(LYRMathTransformation&, LYRInPlace3DSite*) override { return S_FALSE; }
  HRESULT ComputeModelMatrix(LYRInPlace3DSite* father) override;  // father null: changes nothing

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
