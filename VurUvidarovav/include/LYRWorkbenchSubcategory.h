#pragma once
#include "LYRBase.h"

// A group inside a category of the start menu: the workbenches that name it as ".Subcategory" in their .rsc files. A group Wood
// has Wood.Title in Wood.msg, Wood.Icon and Wood.Position in Wood.rsc. LYRWorkbench::GetMarketAndWorkbenches makes the groups:
// call it before GetSubcategory. The frame deletes them when a workbench comes or goes: keep the name, not the pointer.
class LYRWorkbenchSubcategory {
 public:
  // In LYRWorkbench::GetMarketAndWorkbenches, a subcategory stands as this marker followed by its name.
  static inline const LYRString SubcategoryMarker = "#marqueur de sous-categorie#";

  static LYRWorkbenchSubcategory* GetSubcategory(const LYRString& name);  // null when there is none
  static LYRWorkbenchSubcategory* GetFirstSubcategory();                  // the one made last
  // Only the frame calls Create and DeleteAll.
  static LYRWorkbenchSubcategory* Create(const LYRString& name);
  static void DeleteAll();

  const LYRString& GetName() const { return _name; }
  LYRWorkbenchSubcategory* GetNext() const { return _next; }
  const LYRUnicodeString& GetTitle();
  const LYRString& GetIconName();
  const LYRString& GetPosition();  // sorts it in its category, as a text: "10" stands before "9"; empty: at the end

 private:
  explicit LYRWorkbenchSubcategory(const LYRString& name);
  void LoadResources();

  LYRWorkbenchSubcategory* _next = nullptr;
  LYRString _name, _iconName = "I_WorkbenchesSubCategory", _position;
  LYRUnicodeString _title;
  bool _resourcesLoaded = false;
};
