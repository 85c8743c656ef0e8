/*
 * Switches a check and starts one of two other headers, chosen by the new state. The two are kept
 * as IDs and looked up at each use, so they need not exist when this header is made. Either may
 * lead back here: _starts stops a nested start, and _asks stops nested questions about icon or
 * presence. LYRGroundHeader adds a first state taken from the current viewer.
 */
#include "LYRFrmCheckHeader.h"

#include "LYRAfrUILevelManager.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation3DViewer.h"
#include "LYRScopedValue.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRFrmCheckHeader, LYRCheckHeader)
LYR_MEMBERS(LYRFrmCheckHeader, LYRCheckHeader) {
  Creator();
  Property("CheckCommand", &LYRFrmCheckHeader::GetCheckCommand, &LYRFrmCheckHeader::SetCheckCommand);
  Property("UncheckCommand", &LYRFrmCheckHeader::GetUncheckCommand, &LYRFrmCheckHeader::SetUncheckCommand);
  // A lambda, because GetResourceFile takes a level that the property cannot supply; the call
  // leaves it to the default.
  Property(
      "ResourceFile", [](LYRFrmCheckHeader& header) { return header.GetResourceFile(); }, &LYRFrmCheckHeader::SetResourceFile);
}

LYRFrmCheckHeader::LYRFrmCheckHeader(const LYRString& id) : LYRCheckHeader(id) { SetResourceFile("LYRFrmCheckHeader"); }
LYRFrmCheckHeader::LYRFrmCheckHeader() { SetResourceFile("LYRFrmCheckHeader"); }
// Without _starts: the source may be starting just now, when its command opens the document that needs this copy.
LYRFrmCheckHeader::LYRFrmCheckHeader(const LYRFrmCheckHeader& source)
    : LYRCheckHeader(source), _checkCommand(source._checkCommand), _uncheckCommand(source._uncheckCommand) {}
LYRCommandHeader* LYRFrmCheckHeader::Clone() { return new LYRFrmCheckHeader(*this); }

LYRString LYRFrmCheckHeader::GetResourceFile(int level) { return LYRCommandHeader::GetResourceFile(level); }

LYRCommandHeader* LYRFrmCheckHeader::GetCommandHeader(int checked) {
  return GetHeaderFromList(checked ? _checkCommand : _uncheckCommand, 1);
}

bool LYRFrmCheckHeader::IsBrought() {
  // A header that is asked again while it asks says no. So if its check command is its own ID, the
  // inner call gives false and the outer one does, too.
  if (_asks) return false;
  const LYRScopedValue<bool> asking(_asks, true);
  const auto isBrought = [](const LYRString& id) {
    if (id.IsEmpty()) return true;  // it only switches
    LYRCommandHeader* header = GetHeaderFromList(id, 1);
    return header && header->IsBrought();
  };
  return isBrought(_checkCommand) && isBrought(_uncheckCommand);
}

LYRString LYRFrmCheckHeader::GetIconName(int state) {
  const LYRString own = LYRCheckHeader::GetIconName(state);
  // The own icon wins. In a nested call the own result is returned even if empty, which ends the
  // circle.
  if (!own.IsEmpty() || _asks) return own;
  const LYRScopedValue<bool> asking(_asks, true);
  // Chosen by the present state, whereas StartCommand chooses by the state to come.
  LYRCommandHeader* header = GetCommandHeader(IsChecked());
  return header ? header->GetIconName(state) : LYRString();
}

LYRCommand* LYRFrmCheckHeader::StartCommand() {
  if (_starts) return nullptr;
  // The started command may release this header, yet _starts is reset on return. Declared first,
  // the handle is released last.
  const LYRHandle<LYRFrmCheckHeader> self(this);
  const LYRScopedValue<bool> starting(_starts, true);
  // Comes before the switch, so a refused start leaves the check as it was.
  if (!BeginStart()) return nullptr;
  // From unchecked, checked becomes 1 and _checkCommand starts; from checked it becomes 0 and
  // _uncheckCommand starts. The check is set first, so the command already finds the new state.
  const int checked = !IsChecked();
  SetCheck(checked, 0);
  if (LYRCommandHeader* header = GetCommandHeader(checked)) header->StartCommand();
  return nullptr;
}

LYRGroundHeader::LYRGroundHeader(const LYRGroundHeader& source) : LYRFrmCheckHeader(source) {
  // Here, and without a viewer of the right kind below, the state copied from the source stays.
  if (LYRAfrUILevelManager::GetUIClass() < 3) return;
  LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  auto* viewer = window ? LYRSysDynamicCast<LYRNavigation3DViewer>(window->GetViewer()) : nullptr;
  if (viewer) SetCheck(viewer->GetP3GroundPilot() != nullptr, 0);
}

// Without this override the inherited Clone would make a plain LYRFrmCheckHeader, and the state
// would not be read from the viewer.
LYRCommandHeader* LYRGroundHeader::Clone() { return new LYRGroundHeader(*this); }
