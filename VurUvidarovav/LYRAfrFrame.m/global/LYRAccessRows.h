// How the tables of the frame's own menus and toolbars are written, and what makes accesses of them.
#pragma once

#include <span>

#include "LYRAfrConditionList.h"
#include "LYRCmdContainer.h"

// An entry of a menu or toolbar, or a menu or toolbar itself. Entries that follow each other with the same gate are asked for
// once.
struct AccessRow {
  const char* name;
  const char* header = nullptr;  // without one it is a separator, or a container when it has entries of its own
  const char* gate = nullptr;    // the application may leave it out; null: it cannot
  const char* description = "";
  bool (*before)() = nullptr;  // where it is false, the application is not even asked
  bool (*when)() = nullptr;
  std::span<const AccessRow> entries = {};
  const char* customerName = "";
  const char* shownAs = "";  // representation type
  float weight = 1;
  const char* title = "";  // these two: in place of the header's
  const char* icon = "";
};

struct ToolbarRow {
  static constexpr int kHidden = -1, kShown = 0;

  AccessRow bar;
  int columns;
  LYRCmdContainer::ComponentPosition position;
  bool fixed = false;  // the user cannot rearrange it
};

class LYRAccessRowBuilder {
 public:
  // Without conditions all are wanted whose command somebody brings.
  explicit LYRAccessRowBuilder(LYRAfrConditionList* conditionsOrNull) : _conditions(conditionsOrNull) {}
  bool Wants(const AccessRow& row);
  // Without a container the entries are only asked for: the list of conditions stays whole.
  void Fill(LYRCmdContainer* containerOrNull, std::span<const AccessRow> rows);
  static LYRCmdContainer* MakeContainer(const AccessRow& row);  // still without entries
  LYRCmdContainer* MakeToolbar(const ToolbarRow& row);

 private:
  LYRCmdAccess* Make(const AccessRow& row);

  LYRAfrConditionList* _conditions;
};

std::span<const AccessRow> GetDevelopmentRows();  // what developers see only
