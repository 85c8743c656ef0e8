#include "LYRCommandHeaderWithSDO.h"

#include <algorithm>

#include "LYRCmdStarter.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmEditor.h"
#include "LYRSDO.h"

LYR_DEFINE_CLASS(LYRCommandHeaderWithSDORep, LYRCmdRep)
LYR_DEFINE_CLASS(LYRCommandHeaderWithSDO, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRSDOAddRepNotification, LYRNotification)

// The objects in one toolbar

LYRCommandHeaderWithSDORep::LYRCommandHeaderWithSDORep(LYRCmdAccess* starter, LYRDialog* parent, const IID* visu)
    : LYRCmdRep(starter, parent), _visu(*visu) {}

LYRCommandHeaderWithSDORep::~LYRCommandHeaderWithSDORep() {
  for (const Shown& shown : _shown) End(shown);
}

LYRHandle<LYRISDOVisu> LYRCommandHeaderWithSDORep::Query(LYRBaseUnknown* object) const {
  void* answer = nullptr;
  if (object) object->QueryInterface(_visu, &answer);
  return LYRHandle<LYRISDOVisu>::Adopt(static_cast<LYRISDOVisu*>(static_cast<LYRBaseUnknown*>(answer)));
}

LYRHandle<LYRAfrDialogRep> LYRCommandHeaderWithSDORep::MakeWidgets(LYRBaseUnknown* object) const {
  const auto visu = Query(object);
  LYRAfrDialogRep* rep = nullptr;
  if (visu) visu->CreateDialogRep(GetParent(), rep);
  return LYRHandle<LYRAfrDialogRep>::Adopt(rep);
}

void LYRCommandHeaderWithSDORep::EndWidgets(LYRAfrDialogRep* rep) const {
  if (const auto visu = Query(rep->GetModelID())) visu->InvalidateDialogRep(rep);
  for (int i = 1; i <= rep->GetDlgCount(); ++i)
    if (LYRDialog* widget = rep->GetDialog(i)) widget->RequestDelayedDestruction();
}

void LYRCommandHeaderWithSDORep::End(const Shown& shown) const {
  if (shown.rep) EndWidgets(shown.rep.Get());
  if (shown.separator) shown.separator.Get()->RequestDelayedDestruction();
}

void LYRCommandHeaderWithSDORep::AddRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (LYRBaseUnknown* object : objects) {
    auto* separator = new LYRDlgSeparator(GetParent(), "SDORepSeparator");
    if (const auto rep = MakeWidgets(object))
      _shown.push_back({rep, separator});
    else
      separator->RequestDelayedDestruction();
  }
}

void LYRCommandHeaderWithSDORep::UpdateRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (LYRBaseUnknown* object : objects) {
    const auto visu = Query(object);
    const auto shown =
        std::find_if(_shown.begin(), _shown.end(), [&](const Shown& s) { return object->IsEqual(s.rep->GetModelID()); });
    if (!visu || shown == _shown.end() || visu->UpdateDialogRep(shown->rep.Get(), 0) == S_OK) continue;
    if (shown != _shown.end() - 1) continue;
    EndWidgets(shown->rep.Get());
    shown->rep = MakeWidgets(object);
    if (shown->rep) continue;
    End(*shown);
    _shown.pop_back();
  }
}

void LYRCommandHeaderWithSDORep::RemoveRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (LYRBaseUnknown* object : objects) {
    const auto shows = [&](const Shown& s) { return object->IsEqual(s.rep->GetModelID()); };
    for (const Shown& shown : _shown)
      if (shows(shown)) End(shown);
    std::erase_if(_shown, shows);
  }
}

// The header

LYRCommandHeaderWithSDO::LYRCommandHeaderWithSDO(const LYRString& id, const IID& visu)
    : LYRToolbarOnlyHeader(id, "NotUsed", "", nullptr, 1), _visu(visu) {}

void LYRCommandHeaderWithSDO::SetVisuIID(const IID& visu) {
  _visu = visu;
  for (const auto& rep : _reps)
    if (rep) rep.Get()->SetVisuIID(visu);
}

LYRString LYRCommandHeaderWithSDO::GetResourceFile(int level) {
  return level <= 0 ? ClassName() : LYRCommandHeader::GetResourceFile(level - 1);
}

LYRSDO* LYRCommandHeaderWithSDO::GetSet() const {
  const LYRFrmEditor* editor = GetEditor();
  return editor ? editor->GetSDO() : nullptr;
}

LYRCmdRep* LYRCommandHeaderWithSDO::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  std::erase_if(_reps, [](const auto& rep) { return !rep; });
  for (const auto& rep : _reps)
    if (rep.Get()->GetAccess() == starter) return nullptr;
  if (_reps.empty() && GetSet())
    AddCallback(this, GetSet(), LYRSDONotification::ClassName(), &LYRCommandHeaderWithSDO::OnSDOChangeCB);
  auto* rep = new LYRCommandHeaderWithSDORep(starter, parent, &_visu);
  _reps.emplace_back(rep);
  BuildSDORep(rep);
  return rep;
}

void LYRCommandHeaderWithSDO::DestroyToolbarRep(LYRCmdStarter* starter) {
  for (const auto& rep : std::vector(_reps))
    if (rep && rep.Get()->GetAccess() == starter) LYRCommandDeletion(rep.Get());
  std::erase_if(_reps, [](const auto& rep) { return !rep; });
  if (_reps.empty() && GetSet()) RemoveSubscriberCallbacks(this, GetSet());
}

void LYRCommandHeaderWithSDO::BuildSDORep(LYRCommandHeaderWithSDORep* rep) {
  LYRListPtrLYRBaseUnknown objects;
  LYRSDO* set = GetSet();
  for (int i = 1; set && i <= set->GetSize(); ++i) objects.Append(set->GetElement(i));
  rep->AddRep(objects);
}

void LYRCommandHeaderWithSDO::OnSDOChangeCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  const auto* change = LYRSysDynamicCast<LYRSDONotification>(n);
  if (!change) return;
  if (change->_RemovedElements.Size()) ElementsRemoved(change->_RemovedElements);
  if (change->_AddedElements.Size()) ElementsAdded(change->_AddedElements);
}

void LYRCommandHeaderWithSDO::AddRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (const auto& rep : _reps)
    if (rep) rep.Get()->AddRep(objects);
  if (!_reps.empty()) Announce(LYRNew<LYRSDOAddRepNotification>().Get());
}

void LYRCommandHeaderWithSDO::UpdateRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (const auto& rep : _reps)
    if (rep) rep.Get()->UpdateRep(objects);
}

void LYRCommandHeaderWithSDO::RemoveRep(const LYRListPtrLYRBaseUnknown& objects) {
  for (const auto& rep : _reps)
    if (rep) rep.Get()->RemoveRep(objects);
}
