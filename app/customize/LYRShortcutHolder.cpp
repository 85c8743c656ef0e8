/*
 * Finds out who has a key combination and settles with the user whether it may change hands. The
 * constructor looks up a command and a workbench; GivesWay puts the question and takes the keys
 * from the workbench, ClearCommand takes them from the command. Both go by what the constructor
 * found, so a holder speaks for the moment it was made.
 */
#include "LYRShortcutHolder.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRByUser.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgNotify.h"
#include "LYRScopedValue.h"
#include "LYRWorkbench.h"

bool LYRAskToCustomize(LYRDialog* parent, const char* question, const LYRUnicodeString* texts, int count) {
  constexpr char kCatalog[] = "LYRDnDCustomize";
  auto* box = new LYRDlgNotify(parent, question, LYRDlgYesNo);
  box->SetButtons(LYRMsgCatalog::BuildMessage(kCatalog, LYRString(question) + ".Buttons"));
  const int answer = box->DisplayBlocked(LYRMsgCatalog::BuildMessage(kCatalog, LYRString(question) + ".Text", texts, count),
                                         LYRMsgCatalog::BuildMessage(kCatalog, LYRString(question) + ".Title"));
  box->RequestDelayedDestruction();
  return answer == 1;
}

static LYRCommandHeader* FindCommand(const LYRUnicodeString& keys) {
  int position = 0;
  const LYRString workshop = l_LYRApplicationFrame::GetFrame()->GetCurrentWorkshopName();
  const LYRString id = LYRAfrAcceleratorManager::GetAcceleratorManager()->GetHeaderFromAccelerator(workshop, keys, position);
  return id.IsEmpty() ? nullptr : LYRCommandHeader::GetHeaderFromList(id, 0);
}

static LYRWorkbench* FindWorkbench(const LYRUnicodeString& keys, const LYRString& asking) {
  LYRList<LYRWorkbench*> workbenches(LYRWorkbench::GetFavWorkbenches());
  workbenches.Append(LYRWorkbench::GetWorkbenches());
  for (LYRWorkbench* workbench : workbenches) {
    // The workbench that asks is no rival to itself. A favourite may come up twice in the joined
    // list, which does no harm: the first match ends the search.
    if (workbench->GetName() == asking || workbench->GetAccelerator().IsEmpty()) continue;
    if (LYRAfrAcceleratorManager::CheckAccelCompatibility(workbench->GetAccelerator(), keys) == S_OK) return workbench;
  }
  return nullptr;
}

LYRShortcutHolder::LYRShortcutHolder(const LYRUnicodeString& keys, const LYRString& asking)
    : _keys(keys),
      _command(keys.IsEmpty() ? nullptr : FindCommand(keys)),
      _workbench(keys.IsEmpty() ? nullptr : FindWorkbench(keys, asking)) {
  // A command that asks for keys it has already is no rival either.
  if (_command && asking == _command->GetID()) _command = nullptr;
}

bool LYRShortcutHolder::GivesWay(LYRDialog* parent, const LYRUnicodeString& to) const {
  if (!_command && !_workbench) return true;
  // If a command and a workbench both have the keys, the question names the command, yet a yes
  // takes them from the workbench too.
  const LYRUnicodeString texts[] = {_keys, _command ? _command->GetTitle() : _workbench->GetTitle(), to};
  if (!LYRAskToCustomize(parent, "ShortcutTaken", texts, 3)) return false;
  if (_workbench) _workbench->SetAccelerator("", 1);
  return true;
}

void LYRShortcutHolder::ClearCommand() const {
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  if (_command) _command->SetAccelerator("");
}
