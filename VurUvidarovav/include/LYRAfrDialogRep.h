// An object shows itself in a toolbar by an interface derived from LYRISDOVisu. Pass its IID to the LYRCommandHeaderWithSDO:
//
//   class BoxButtons : public LYRISDOVisu {};
//   LYR_INTERFACE(BoxButtons)
#pragma once

#include <vector>

#include "LYRAfrObjectInterfaces.h"

class LYRDialog;

// The widgets of one object in one toolbar. LYRISDOVisu::CreateDialogRep makes them, the frame ends them.
class LYRAfrDialogRep : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrDialogRep)
 public:
  LYRAfrDialogRep(LYRBaseUnknown* model, LYRDialog* parent);
  virtual LYRBaseUnknown* GetModelID() const { return _model.Get(); }
  virtual void SetModelID(LYRBaseUnknown* model);  // null: no change
  virtual int GetDlgCount() const = 0;
  virtual LYRDialog* GetDialog(int position) const = 0;  // from 1; null: no such position, or the widget is gone
  virtual LYRDialog* GetParent() const;

 private:
  LYRBaseUnknown_var _model;
  LYRWeak<LYRDialog> _parent;
};

// An LYRAfrDialogRep for widgets that you make yourself: pass each one to AddDialog. expected: about how many there will be.
class LYRAfrDialogStdRep : public LYRAfrDialogRep {
  LYR_CLASS(LYRAfrDialogStdRep)
 public:
  LYRAfrDialogStdRep(LYRBaseUnknown* model, LYRDialog* parent, int expected = 1);
  void AddDialog(LYRDialog* widget);
  int GetDlgCount() const override { return int(_widgets.size()); }
  LYRDialog* GetDialog(int position) const override;

 private:
  std::vector<LYRWeak<LYRDialog>> _widgets;
};

// The widgets of several reps, one rep after the other; the widgets of each rep come in reverse order.
class LYRAfrDialogBagRep : public LYRAfrDialogRep {
  LYR_CLASS(LYRAfrDialogBagRep)
 public:
  LYRAfrDialogBagRep(LYRBaseUnknown* model, LYRDialog* parent, int expected = 1);
  int AddChildRep(LYRAfrDialogRep* rep);  // 0: the caller's reference is the bag's now; 1: it has another parent, or is null
  void DestroyAllChildReps() { _reps.clear(); }
  int GetChildCount() const { return int(_reps.size()); }
  int GetDlgCount() const override;
  LYRDialog* GetDialog(int position) const override;

 private:
  std::vector<LYRHandle<LYRAfrDialogRep>> _reps;
};
