#pragma once
#include <optional>

#include "LYRList.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

// The start menu sorts workbenches by markets, their categories. Each list is made on first need.
class LYRWorkbenchMarkets {
 public:
  static LYRWorkbenchMarkets& Get();

  // All four lists have the order of the menu.
  const LYRListValLYRString& GetNames();
  const LYRListValLYRUnicodeString& GetTitles();
  const LYRListValLYRString& GetIcons();
  // Names of workbenches. A subcategory is one entry: LYRWorkbenchSubcategory::SubcategoryMarker + its name.
  const LYRList<LYRListValLYRString>& GetWorkbenches();
  static LYRListValLYRString ListSubcategory(const LYRString& subcategory);  // pass the name without the marker
  void ForgetWorkbenches() { _workbenches.reset(); }  // for LYRWorkbenchRegistry::MenusChanged, which forgets subcategories, too
  void Forget() { *this = LYRWorkbenchMarkets(); }    // call LYRWorkbench::CleanStaticList instead: it deletes subcategories, too

 private:
  static LYRListValLYRString ListMarket(const LYRString& market);

  std::optional<LYRListValLYRString> _names, _icons;
  std::optional<LYRListValLYRUnicodeString> _titles;
  std::optional<LYRList<LYRListValLYRString>> _workbenches;
};
