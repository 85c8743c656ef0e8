/*
 * Reads in the application's catalog whether a command group or an access is wanted. The four
 * public functions choose the family of keys and the default, and IsWanted decides.
 */
#include "LYRAfrGlobalConfig.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrYesNo.h"
#include "LYRCatalogs.h"

namespace {

constexpr char kHeaders[] = "CommandHeader.", kAccesses[] = "CommandAccess.", kStandard[] = "StandardConfig";

LYRString Read(const char* family, const LYRString& name) {
  return LYRRscCatalog::BuildResource(l_LYRApplicationFrame::GetFrame()->GetApplicationResourceFile() + "_GlobalConfig",
                                      family + name);
}

bool IsWanted(const char* family, const LYRString& name, bool standardIsOn) {
  if (!l_LYRApplicationFrame::GetFrame()) return false;
  const LYRString value = Read(family, name);
  // The entry's own value goes first. If it is neither on nor off, StandardConfig decides, and
  // refuses only when it is off itself. With standardIsOn, StandardConfig is not read.
  if (LYRAfrIsOff(value)) return false;
  return LYRAfrIsOn(value) || standardIsOn || !LYRAfrIsOff(Read(family, kStandard));
}

}  // namespace

bool LYRAfrIsGlobalHeaderGroupAuthorized(const LYRString& group, bool standardCounts) {
  return IsWanted(kHeaders, group, !standardCounts);
}

bool LYRAfrIsGlobalAccessAuthorized(const LYRString& access) { return IsWanted(kAccesses, access, LYRAfrIsInsertingToolbars()); }

bool LYRAfrReadGlobalHeaderStandardConfig() { return IsWanted(kHeaders, kStandard, false); }

bool LYRAfrReadGlobalAccessStandardConfig() { return IsWanted(kAccesses, kStandard, false); }
