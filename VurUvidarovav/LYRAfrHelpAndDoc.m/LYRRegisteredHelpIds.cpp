/*
 * Keeps the help ids that callers register, together with the editor that was current at the time.
 * GetRegisteredHelpId searches from the newest back, so a later registration hides earlier ones of
 * the same editor until it is removed. Changes made through the methods announce HELP_ID_CHANGED
 * on the current layout, if there is one.
 */
#include <algorithm>
#include <vector>

#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRHelpIdToURL.h"
#include "LYRReset.h"

LYR_DEFINE_EVENT(LYRHelpIdToURL, HELP_ID_CHANGED)

namespace {

struct Registered {
  LYRUnicodeString id;
  LYRWeak<LYRFrmEditor> editor;
};
std::vector<Registered>& AllRegistered() {
  static auto* const registered = new std::vector<Registered>;
  return *registered;
}
// Clears without announcing HELP_ID_CHANGED, unlike EmptyRegisteredHelpId.
LYRResetHook forget([] { AllRegistered().clear(); });

// True for the first page of the embedded navigator, when the current app has help pages of its own: those say more.
bool YieldsToApp(const LYRUnicodeString& id) {
  LYRUnicodeString web, panel;
  if (id != ":EHURL:mcw_embed/ICW_index.htm") return false;
  LYRAfrGetWbHelpPreference(web, panel);
  return !web.IsEmpty() || !panel.IsEmpty();
}

}  // namespace

void LYRHelpIdToURL::RegisterHelpId(const LYRUnicodeString& longHelpId) {
  if (LYRAfrIsHelpCommandId(longHelpId)) return LYRAfrHelpTrace.PutLine("  Help command Id ignored");
  // Duplicates are kept, so an id registered twice has to be unregistered twice.
  AllRegistered().push_back({longHelpId, LYRFrmEditor::GetCurrentEditor()});
  DispatchHelpIdChanged();
}

void LYRHelpIdToURL::UnregisterHelpId(const LYRUnicodeString& longHelpId) {
  std::vector<Registered>& all = AllRegistered();
  // Takes the oldest match, whatever its editor.
  const auto first = std::find_if(all.begin(), all.end(), [&](const Registered& one) { return one.id == longHelpId; });
  if (first == all.end()) return LYRAfrHelpTrace.PutLine("  Not a registered Id");
  all.erase(first);
  DispatchHelpIdChanged();
}

LYRUnicodeString LYRHelpIdToURL::GetRegisteredHelpId() {
  const LYRWeak<LYRFrmEditor> current = LYRFrmEditor::GetCurrentEditor();
  const std::vector<Registered>& all = AllRegistered();
  // Skips ids of other editors and the page that gives way to the app, so an older id can be the
  // answer.
  const auto latest = std::find_if(all.rbegin(), all.rend(),
                                   [&](const Registered& one) { return one.editor == current && !YieldsToApp(one.id); });
  return latest == all.rend() ? LYRUnicodeString() : latest->id;
}

void LYRHelpIdToURL::EmptyRegisteredHelpId() {
  if (AllRegistered().empty()) return;
  AllRegistered().clear();
  DispatchHelpIdChanged();
}

void LYRHelpIdToURL::DispatchHelpIdChanged() {
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) layout->Announce(HELP_ID_CHANGED());
}
