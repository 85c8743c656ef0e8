/*
 * Builds and clones ghosts. The copy constructor carries the stored header name, locality and
 * persistence along, so a clone still has the values kept for the starter.
 */
#include "LYRCmdGhostStarter.h"

LYR_DEFINE_CLASS(LYRCmdGhostStarter, LYRCmdAccess)

LYRCmdGhostStarter::LYRCmdGhostStarter() : LYRCmdAccess(Code) {}
LYRCmdGhostStarter::LYRCmdGhostStarter(const LYRString& name, Persistence persistence) : LYRCmdAccess(name, persistence) {}
LYRCmdGhostStarter::LYRCmdGhostStarter(LYRCmdGhostStarter& source)
    : LYRCmdAccess(source),
      _commandHeaderName(source._commandHeaderName),
      _starterLocality(source._starterLocality),
      _starterPersistence(source._starterPersistence) {}

// Translates the mode into this class's own constants; a ghost never given one keeps 0 and answers
// no to both locality questions.
void LYRCmdGhostStarter::SetStarterLocalMode(int mode) {
  if (mode == Workshop) _starterLocality = StarterLocalToWorkshop;
  if (mode == Config) _starterLocality = StarterLocalToWorkbench;
}

LYRCmdAccess* LYRCmdGhostStarter::Clone(int onlyThis) {
  auto* copy = new LYRCmdGhostStarter(*this);
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}
