#include "LYRUIActivationLevels.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRFrmEditor.h"

namespace {

// An empty path begins every other.
bool BeginsWith(const LYRPathElement& path, const LYRPathElement& beginning) {
  if (beginning.GetSize() > path.GetSize()) return false;
  for (int i = 1; i <= beginning.GetSize(); ++i) {
    if (path[i] != beginning[i]) return false;
  }
  return true;
}

// The beginning of the path, down to `last`; the whole path when `last` is not in it.
LYRPathElement DownTo(const LYRPathElement& path, const LYRBaseUnknown* last) {
  LYRPathElement begin;
  for (int i = 1; i <= path.GetSize(); ++i) {
    begin.AddChildElement(path[i]);
    if (path[i] == last) break;
  }
  return begin;
}

// The active path. When it leaves out the document with which uiActive begins: uiActive without that document.
LYRPathElement Align(const LYRPathElement& active, const LYRPathElement& uiActive) {
  if (uiActive[1] == active[1] || uiActive[2] != active[1]) return active;
  LYRPathElement aligned = uiActive;
  aligned.RemoveElement(uiActive[1]);
  return aligned;
}

}  // namespace

LYRUIActivationLevels::Change LYRUIActivationLevels::Enter(LYRFrmEditor* editor, const LYRPathElement& uiActive,
                                                           const LYRPathElement& active) {
  if (_levels.empty()) Seed(editor, uiActive, active);
  const bool isFirst = _levels.empty();
  while (!_levels.empty() && !BeginsWith(uiActive, _levels.back().uiActive)) _levels.pop_back();
  if (!isFirst && _levels.empty()) return Elsewhere;
  if (!isFirst && _levels.back().uiActive == uiActive) return Back;
  _levels.push_back({uiActive, Align(active, uiActive)});
  return isFirst ? First : Inside;
}

void LYRUIActivationLevels::Cut(size_t count) {
  while (_levels.size() > count) _levels.pop_back();
}

void LYRUIActivationLevels::Seed(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active) {
  const LYRInPlaceSite_var site = editor->GetDeactivationSite();
  if (!site || uiActive[1]->IsEqual(site.Get())) return;
  int i = 1;
  while (i <= uiActive.GetSize() && !LYRIUIActivate_var(uiActive[i])) ++i;
  if (i < uiActive.GetSize()) _levels.push_back({DownTo(uiActive, uiActive[i]), DownTo(active, uiActive[i])});
}
