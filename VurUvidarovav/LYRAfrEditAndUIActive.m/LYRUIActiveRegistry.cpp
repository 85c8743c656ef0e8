#include "LYRUIActiveRegistry.h"

#include <unordered_map>

#include "LYRAfrObjectInterfaces.h"
#include "LYREnvironment.h"
#include "LYRPathElement.h"

namespace {

LYRTrace trace("ACTIVEREGISTRY");

typedef std::unordered_map<const LYRBaseUnknown*, LYRFrmEditor*> Editors;  // by object; keys are compared only

Editors* GetEditors() {  // null: the registry is off
  static Editors* const editors = new Editors;
  return LYRGetEnv("ENABLE_SAFE_UIACTIVATION") ? editors : nullptr;
}

template <class F>
void ForEachActivable(const LYRPathElement& path, F act) {
  for (int i = 1; i <= path.GetSize(); ++i) {
    if (LYRIUIActivate_var(path[i])) act(path[i]);
  }
}

}  // namespace

void registerUI(const LYRPathElement& path, LYRFrmEditor* editor) {
  if (Editors* editors = GetEditors()) ForEachActivable(path, [&](LYRBaseUnknown* object) { (*editors)[object] = editor; });
}

void unregisterUI(const LYRPathElement& path) {
  if (Editors* editors = GetEditors()) ForEachActivable(path, [&](LYRBaseUnknown* object) { editors->erase(object); });
}

void unregisterEditorUI(LYRFrmEditor* editor) {
  if (Editors* editors = GetEditors()) std::erase_if(*editors, [&](const auto& entry) { return entry.second == editor; });
}

bool findUIEditor(LYRBaseUnknown* object, LYRFrmEditor** editor) {
  const Editors* editors = object ? GetEditors() : nullptr;
  const auto found = editors ? editors->find(object->GetImpl()) : Editors::const_iterator();
  if (!editors || found == editors->end()) return false;
  trace.Print("%s %p is active in the editor %p\n", object->IsA(), static_cast<void*>(object), static_cast<void*>(found->second));
  if (editor) *editor = found->second;
  return true;
}
