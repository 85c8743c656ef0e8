/*
 * Prints diagnostics for entries that the action bar leaves out. Both entry points first ask
 * IsWanted, then build an Owner from the entry, and print a sentence for a person to read. Report
 * follows with the same facts as one line of fields divided by bars.
 */
#include "LYRActionBarReport.h"

#include <cstdio>
#include <string>

#include "LYRAfrFunctionUse.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"

namespace {

struct Owner {
  // The name stays "unknown" when there is no current workshop or workbench, or when GetAddin
  // fails.
  std::string kind, name = "unknown", title, responsible;

  explicit Owner(const LYRCmdAccess& access) {
    LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
    if (access.IsLocal(LYRCmdAccess::Config)) {
      kind = "Workbench";
      Take(workshop ? workshop->GetCurrentWorkbench() : nullptr);
    } else if (access.IsLocal(LYRCmdAccess::Workshop)) {
      kind = "Workshop";
      Take(workshop);
    } else {
      kind = "Addin";
      LYRString addin;
      if (access.GetAddin(addin)) name = addin.CastToCharPtr();
    }
    // Comes last because the lookup needs the final kind and name.
    responsible = GetWWAResponsible(kind.c_str(), name.c_str()).CastToCharPtr();
  }
  void Take(LYRCmdAccess* ownerOrNull) {
    if (!ownerOrNull) return;
    name = ownerOrNull->GetName().CastToCharPtr();
    title = LYRString(ownerOrNull->GetTitle()).CastToCharPtr();
  }
  // A workbench W1 with the title Part gives "Workbench W1 / Part " and then the responsible. The
  // title of an add-in stays empty.
  std::string GetText() const { return kind + " " + name + " / " + title + " " + responsible; }
};

bool IsWanted() { return LYRFrmContext::GetContext() && !LYRGetEnv("AfrNoActionBarTrace"); }

void Report(const char* what, const LYRCmdAccess& access, const Owner& owner) {
  // A separator Sep1 from the add-in A1 prints "Separator|Sep1|Addin|A1||", then the responsible
  // and a last bar: the empty title keeps its field.
  printf("\n*** [ActionBar reporting] %s|%s|%s|%s|%s|%s|\n\n", what, access.GetName().CastToCharPtr(), owner.kind.c_str(),
         owner.name.c_str(), owner.title.c_str(), owner.responsible.c_str());
}

}  // namespace

void LYRReportMisplacedStarter(const LYRCmdAccess& starter) {
  if (!IsWanted()) return;
  const Owner owner(starter);
  printf("\n*** [ActionBar error] Starter %s can not be displayed because it was put directly in a section of %s.\n\n ",
         starter.GetName().CastToCharPtr(), owner.GetText().c_str());
  Report("Starter", starter, owner);
}

void LYRReportSeparator(const LYRCmdAccess& separator) {
  if (!IsWanted()) return;
  const Owner owner(separator);
  printf(
      "\n*** [ActionBar error] LYRCmdSeparator objects are not displayed by the ActionBar. Please instead use LYRCmdContainer "
      "at a group level to get separation between commands of a section and remove separator %s from %s\n\n",
      separator.GetName().CastToCharPtr(), owner.GetText().c_str());
  Report("Separator", separator, owner);
}
