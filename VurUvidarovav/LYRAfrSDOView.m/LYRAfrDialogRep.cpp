#include "LYRAfrDialogRep.h"

#include <algorithm>

#include "LYRDialog.h"

LYR_DEFINE_CLASS(LYRAfrDialogRep, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRAfrDialogStdRep, LYRAfrDialogRep)
LYR_DEFINE_CLASS(LYRAfrDialogBagRep, LYRAfrDialogRep)

LYRAfrDialogRep::LYRAfrDialogRep(LYRBaseUnknown* model, LYRDialog* parent)
    : _model(model ? model->GetImpl() : nullptr), _parent(parent) {}

void LYRAfrDialogRep::SetModelID(LYRBaseUnknown* model) {
  if (model) _model = model->GetImpl();
}

LYRDialog* LYRAfrDialogRep::GetParent() const { return _parent.Get(); }

LYRAfrDialogStdRep::LYRAfrDialogStdRep(LYRBaseUnknown* model, LYRDialog* parent, int expected) : LYRAfrDialogRep(model, parent) {
  _widgets.reserve(size_t(std::max(1, expected)));
}

void LYRAfrDialogStdRep::AddDialog(LYRDialog* widget) { _widgets.emplace_back(widget); }

LYRDialog* LYRAfrDialogStdRep::GetDialog(int position) const {
  return position >= 1 && position <= GetDlgCount() ? _widgets[size_t(position) - 1].Get() : nullptr;
}

LYRAfrDialogBagRep::LYRAfrDialogBagRep(LYRBaseUnknown* model, LYRDialog* parent, int expected) : LYRAfrDialogRep(model, parent) {
  if (LYR_CHECK(model, "ExpressionCheck:iModelID")) _reps.reserve(size_t(std::max(1, expected)));
}

int LYRAfrDialogBagRep::AddChildRep(LYRAfrDialogRep* rep) {
  if (!rep || rep->GetParent() != GetParent()) return 1;
  _reps.push_back(LYRHandle<LYRAfrDialogRep>::Adopt(rep));
  return 0;
}

int LYRAfrDialogBagRep::GetDlgCount() const {
  int count = 0;
  for (const auto& rep : _reps) count += rep->GetDlgCount();
  return count;
}

LYRDialog* LYRAfrDialogBagRep::GetDialog(int position) const {
  int last = 0;
  for (const auto& rep : _reps) {
    last += rep->GetDlgCount();
    if (position <= last) return position >= 1 ? rep->GetDialog(last - position + 1) : nullptr;
  }
  return nullptr;
}
