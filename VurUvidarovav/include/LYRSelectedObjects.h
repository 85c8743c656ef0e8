// The selection of the current editor as objects: the last object of each selected path. Without an editor nothing is selected.
#pragma once

#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

// T: a class with LYR_CLASS, not an interface. To use an interface, let T be LYRBaseUnknown and query each object:
//   const LYRIAlias_var alias = object;
template <class T>
LYRList<LYRHandle<T>> LYRGetSelectedObjects(LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) {
  LYRList<LYRHandle<T>> objects;  // those that are a T, in the order in which they were selected
  if (!editor) return objects;
  for (const LYRBaseUnknown_var& element : *editor->GetCSO()) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(element.Get());
    if (auto* object = path ? LYRSysDynamicCast<T>(path->GetLeaf()) : nullptr) objects.Append(object);
  }
  return objects;
}

// Selects these objects in place of what is selected; nulls are left out. getPath gets an object and returns the path that a
// click on the object selects. That path begins with the document.
template <class T, class GetPath>
void LYRSelectObjects(const LYRList<LYRHandle<T>>& objects, GetPath getPath) {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return;
  LYRSO paths;
  for (const LYRHandle<T>& object : objects) {
    if (!object) continue;
    const LYRHandle<LYRPathElement> path = getPath(object.Get());
    paths.AddElement(path.Get());
  }
  editor->GetCSO()->AddSO(&paths, LYRCSO::Replace);
}
