/*
 * Turns tables of rows into command headers. A group passes its gate, then a row passes its own
 * condition and the check by ID, and then its kind makes the header, which gets its catalog and
 * settings. What the condition list refuses is noted as switched off.
 */
#include "LYRHeaderRows.h"

#include <unordered_set>

#include "LYRAfrForbiddenHeaders.h"
#include "LYRFrmEditor.h"

// A number goes before a text. Equal texts share one string, so a command must not change it.
void* ArgumentOf(const HeaderRow& row) {
  static auto* texts = new std::unordered_set<LYRString>;  // an element stays where it is
  if (row.argument.number) return const_cast<int*>(row.argument.number);
  if (!row.argument.text) return nullptr;
  return const_cast<LYRString*>(&*texts->insert(*row.argument.text ? row.argument.text : row.id).first);
}

void Apply(const Settings& settings, LYRCommandHeader* header) {
  // Ends when the shift pushes the bit out and leaves 0. Modes in neither set are not touched.
  for (unsigned bit = 1; bit; bit <<= 1)
    if ((settings.on | settings.off) & bit) header->SetAvailability(bit, (settings.on & bit) != 0);
  if (settings.hidden) header->SetVisibility(0);
  if (settings.check) header->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  if (settings.rarelyUsed) header->ExcludeOfMostUsed();
  if (settings.needsDocument && !LYRFrmEditor::GetCurrentEditor()) header->BecomeUnavailable();  // not its copies in documents
}

void Make(std::span<const HeaderRow> rows) {
  for (const HeaderRow& row : rows) {
    // Not switched off, since that works by ID and another row, as for FileExit, may still make
    // the header.
    if (row.when && !row.when()) continue;
    if (!LYRAfrConditionList::WantsCommand(row.id)) {
      SwitchOff({&row, 1});
      continue;
    }
    LYRCommandHeader* header = row.kind(row);
    if (*row.catalog) header->SetResourceFile(row.catalog);
    Apply(row.settings, header);
  }
}

void SwitchOff(std::span<const HeaderRow> rows) {
  for (const HeaderRow& row : rows) LYRAfrForbiddenHeaders::Current().switchedOff.insert(row.id);
}

void Make(std::span<const HeaderGroup> groups, LYRAfrConditionList& conditions) {
  for (const HeaderGroup& group : groups) {
    if (group.gate && !conditions.Wants(group.gate, group.description)) {
      SwitchOff(group.rows);
      continue;
    }
    Make(group.rows);
    if (group.more) group.more(conditions);
  }
}
