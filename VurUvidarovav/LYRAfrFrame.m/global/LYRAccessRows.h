// How the tables of the frame's own menus and toolbars are written, and what makes accesses of them.
#pragma once

#include <span>

#include "LYRAfrConditionList.h"
#include "LYRCmdContainer.h"

// An entry of a menu or toolbar, or a menu or toolbar itself. LYRAccessRowBuilder asks the application whether it wants the
// entry: the answer stands in the application's catalog (LYRAfrConditionList).
struct AccessRow {
  const char* name;
  const char* header = nullptr;  // ID of the command; null: a separator, or a container when the row has entries
  const char* gate = nullptr;    // such as "EDIT": the catalog answers under "CommandAccess.EDIT"; null: the catalog is not asked
  const char* description = "";  // of the gate
  bool (*before)() = nullptr;    // false: the entry is left out, and the application is not asked
  bool (*when)() = nullptr;      // false: the entry is left out, but the application is asked
  std::span<const AccessRow> entries = {};
  const char* customerName = "";  // key of its texts and icons; empty: the name
  const char* shownAs = "";       // a container's representation type in the new look
  float weight = 1;               // less than 1: bars show it after the others
  const char* title = "";         // in place of the header's title
  const char* icon = "";          // in place of the header's icon
};

struct ToolbarRow {
  static constexpr int kHidden = -1, kShown = 0;

  AccessRow bar;  // its `when` is ignored: use `before`
  int columns;    // kHidden or kShown
  LYRCmdContainer::ComponentPosition position;
  bool fixed = false;  // the user cannot add, move or remove its buttons
};

class LYRAccessRowBuilder {
 public:
  // conditionsOrNull null: ignores gates, and leaves out commands for which LYRAfrIsBrought is false.
  explicit LYRAccessRowBuilder(LYRAfrConditionList* conditionsOrNull) : _conditions(conditionsOrNull) {}
  // False: leave the row out. Call Wants before MakeContainer and MakeToolbar: they do not check the row itself. Ignores `when`.
  bool Wants(const AccessRow& row);
  // containerOrNull null: only asks the application for each entry, so that the file of LYRAfrConditionList names them all.
  void Fill(LYRCmdContainer* containerOrNull, std::span<const AccessRow> rows);
  static LYRCmdContainer* MakeContainer(const AccessRow& row);  // still without entries; one reference
  LYRCmdContainer* MakeToolbar(const ToolbarRow& row);          // with its entries; one reference

 private:
  LYRCmdAccess* Make(const AccessRow& row);

  LYRAfrConditionList* _conditions;
};

std::span<const AccessRow> GetDevelopmentRows();  // entries that only developers see
