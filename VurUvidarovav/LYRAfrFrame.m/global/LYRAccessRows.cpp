/*
 * Turns table rows into menu and toolbar accesses. Fill drops the rows whose conditions fail and
 * hands the others to Make, which calls Fill again for a row with entries, so nested menus are
 * complete before they are added. With a condition list the application decides by gate; without
 * one, IsBrought decides.
 */
#include "LYRAccessRows.h"

#include <algorithm>

#include "LYRAfrHeaderServices.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"

bool LYRAccessRowBuilder::Wants(const AccessRow& row) {
  return (!row.before || row.before()) && (!row.gate || !_conditions || _conditions->Wants(row.gate, row.description));
}

static bool IsBrought(const AccessRow& row) {
  // A container counts as soon as one entry at any depth does; a separator is enough.
  if (row.entries.size()) return std::ranges::any_of(row.entries, IsBrought);
  return !row.header || LYRAfrIsBrought(row.header);
}

void LYRAccessRowBuilder::Fill(LYRCmdContainer* containerOrNull, std::span<const AccessRow> rows) {
  LYRString gate;
  bool wanted = true;
  for (const AccessRow& row : rows) {
    if (row.before && !row.before()) continue;
    // Neighbouring rows with the same gate share one question and its answer. A row without a gate
    // between them makes the next one ask again.
    if (!row.gate || !_conditions)
      wanted = true;
    else if (gate != row.gate)
      wanted = _conditions->Wants(row.gate, row.description);
    gate = row.gate;
    if (!wanted || (row.when && !row.when()) || (!_conditions && !IsBrought(row))) continue;
    // Made even without a container, because Make asks about the gates of nested entries. An
    // access that no container took is released.
    LYRCmdAccess* access = Make(row);
    if (!containerOrNull || !containerOrNull->AddChild(access)) access->Release();
  }
}

LYRCmdContainer* LYRAccessRowBuilder::MakeContainer(const AccessRow& row) {
  auto* container = new LYRCmdContainer(row.name, LYRCmdAccess::Default);
  if (*row.customerName) container->SetCustomerName(row.customerName);
  if (*row.shownAs) container->SetRepresentationType(row.shownAs);
  container->SetWeight(row.weight);
  return container;
}

LYRCmdContainer* LYRAccessRowBuilder::MakeToolbar(const ToolbarRow& row) {
  LYRCmdContainer* toolbar = MakeContainer(row.bar);
  toolbar->AddView(row.columns, row.position);
  Fill(toolbar, row.bar.entries);
  if (row.fixed) toolbar->NoCusto();
  return toolbar;
}

LYRCmdAccess* LYRAccessRowBuilder::Make(const AccessRow& row) {
  if (row.entries.size()) {
    LYRCmdContainer* container = MakeContainer(row);
    Fill(container, row.entries);
    return container;
  }
  if (!row.header) {
    auto* separator = new LYRCmdSeparator(row.name, LYRCmdAccess::Default);
    if (*row.title) separator->SetTitle(row.title);
    return separator;
  }
  auto* starter = new LYRCmdStarter(row.name, LYRCmdAccess::Default);
  starter->SetCommand(row.header);
  starter->SetWeight(row.weight);
  if (*row.customerName) starter->SetCustomerName(row.customerName);
  if (*row.title) starter->SetTitle(row.title);
  if (*row.icon) starter->SetIconName(row.icon);
  return starter;
}
