/*
 * Builds the lists behind the start menu: the names of the markets, their titles and icons, and
 * the entries of each market. The lists run parallel, since titles, icons and entries are made by
 * walking through GetNames in order, and each is kept until it is forgotten. ListMarket creates
 * subcategories as a side effect, so these have to be deleted before the entries are built again.
 */
#include "LYRWorkbenchMarkets.h"

#include "LYRAfrLevels.h"
#include "LYRCatalogs.h"
#include "LYRDeclarUIParser.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchSubcategory.h"

LYRWorkbenchMarkets& LYRWorkbenchMarkets::Get() {
  static auto* const markets = new LYRWorkbenchMarkets;
  return *markets;
}

// The file holds one market a line, in the order of the menu. The last two are for authors of workbenches.
const LYRListValLYRString& LYRWorkbenchMarkets::GetNames() {
  if (_names) return *_names;
  _names = LYRReadNames(LYRFindPath("ExperienceCategories.txt", LYRDeclarUIParser::GetApplicationFramePath()));
  if (!LYRDevelopmentStage()) {
    _names->RemoveValue("Debug");
    _names->RemoveValue("Development");
    if (!GetAfrVersionningRecordLevel("AFR_NEW_MARKETLIST_VERSION")) _names->RemoveValue("Factory");
  }
  return *_names;
}

const LYRListValLYRUnicodeString& LYRWorkbenchMarkets::GetTitles() {
  if (_titles) return *_titles;
  _titles.emplace();
  for (const LYRString& name : GetNames())
    _titles->Append(LYRMsgCatalog::BuildMessage("ApplicationFrame", name + ".Title", nullptr, 0, name));
  const int count = _titles->Size();
  // The lists count from 1, so these are the last two: with 8 names, entries 7 and 8.
  if (LYRDevelopmentStage() && count >= 2) {
    (*_titles)[count - 1] = "Debug";
    (*_titles)[count] = "Development";
  }
  return *_titles;
}

const LYRListValLYRString& LYRWorkbenchMarkets::GetIcons() {
  if (_icons) return *_icons;
  _icons.emplace();
  for (const LYRString& name : GetNames()) _icons->Append(LYRRscCatalog::BuildResource("ApplicationFrame", name + ".Icon"));
  return *_icons;
}

const LYRList<LYRListValLYRString>& LYRWorkbenchMarkets::GetWorkbenches() {
  if (_workbenches) return *_workbenches;
  _workbenches.emplace();
  const LYRListValLYRString& names = GetNames();
  for (int i = 1; i <= names.Size(); ++i) {
    // In development the last market collects the workbenches with an empty category, not those
    // whose category is its name.
    const bool withoutCategory = LYRDevelopmentStage() && i == names.Size();
    _workbenches->Append(ListMarket(withoutCategory ? LYRString() : names[i]));
  }
  return *_workbenches;
}

// Sorts by position; entries without one come last. Positions compare as texts: "10" stands before "9".
static void Sort(LYRListValLYRString& entries) {
  const auto positionOf = [](const LYRString& entry) -> LYRString {
    const LYRString& marker = LYRWorkbenchSubcategory::SubcategoryMarker;
    if (entry.SearchSubString(marker) == 0) {
      LYRWorkbenchSubcategory* subcategory = LYRWorkbenchSubcategory::GetSubcategory(entry.SubString(marker.GetLengthInChar()));
      return subcategory ? subcategory->GetPosition() : LYRString();
    }
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry);
    return workbench ? workbench->GetPosition() : LYRString();
  };
  entries.QuickSort([&](const LYRString& a, const LYRString& b) {
    const LYRString first = positionOf(a), second = positionOf(b);
    // Two empty positions give 1 - 1 = 0. If only the first is empty, 1 - 0 = 1 puts it behind the
    // second.
    if (first.IsEmpty() || second.IsEmpty()) return int(first.IsEmpty()) - int(second.IsEmpty());
    return first < second ? -1 : second < first ? 1 : 0;
  });
}

LYRListValLYRString LYRWorkbenchMarkets::ListMarket(const LYRString& market) {
  LYRListValLYRString entries;
  for (LYRWorkbench* workbench : LYRWorkbench::GetWorkbenches()) {
    if (workbench->GetCategory() != market) continue;
    const LYRString& subcategory = workbench->GetSubcategory();
    if (subcategory.IsEmpty()) {
      entries.Append(workbench->GetName());
    } else if (!LYRWorkbenchSubcategory::GetSubcategory(subcategory)) {
      // The first workbench of a subcategory creates it and adds its single entry. Later ones find
      // it and add nothing, even in another market. Create has to come before Sort, which looks up
      // the subcategory for its position.
      LYRWorkbenchSubcategory::Create(subcategory);
      entries.Append(LYRWorkbenchSubcategory::SubcategoryMarker + subcategory);
    }
  }
  Sort(entries);
  return entries;
}

// The market plays no part here: workbenches of different categories are listed together if their
// subcategory matches. The result is made anew at each call.
LYRListValLYRString LYRWorkbenchMarkets::ListSubcategory(const LYRString& subcategory) {
  LYRListValLYRString names;
  for (LYRWorkbench* workbench : LYRWorkbench::GetWorkbenches())
    if (workbench->GetSubcategory() == subcategory) names.Append(workbench->GetName());
  Sort(names);
  return names;
}
