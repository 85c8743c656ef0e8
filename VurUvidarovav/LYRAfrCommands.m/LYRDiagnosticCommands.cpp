// Commands that help to find faults: they show what a shortcut starts, and which apps the compass has received.
#include <cstdio>

#include "l_LYRAfrApp.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrWriteFileCmd.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRFrmContext.h"

namespace {

class LYRAfrCompassDataDumpCmd : public LYRAfrWriteFileCmd {  // writes the lists of apps that the program has received
  LYR_CLASS(LYRAfrCompassDataDumpCmd)
 public:
  explicit LYRAfrCompassDataDumpCmd(LYRUnicodeString* fileOrNull)
      : LYRAfrWriteFileCmd(ClassName(), fileOrNull, "CompassData.xml") {}

 protected:
  // The base class has settled the path by now, given or chosen, and gets the result back to judge
  // whether the file was written.
  HRESULT Write(const LYRUnicodeString& file) override { return l_LYRAfrApp::DumpCompassDataToXML(&file); }
};
LYR_DEFINE_CLASS(LYRAfrCompassDataDumpCmd, LYRAfrWriteFileCmd)
LYR_CREATOR(LYRAfrCompassDataDumpCmd, LYRUnicodeString*)

// Prints what a key combination starts; without one, all that are in use.
class LYRAfrQueryAccelCmd : public LYRCommand {
  LYR_CLASS(LYRAfrQueryAccelCmd)
 public:
  // The constructor does all the work. The deletion is requested first, so that the early return
  // without a context also ends the command.
  explicit LYRAfrQueryAccelCmd(LYRUnicodeString* keysOrNull) : LYRCommand(nullptr, "AfrQueryAccelCmd") {
    RequestDelayedDestruction();
    const LYRFrmContext* context = LYRFrmContext::GetContext();
    if (!context) return;
    const LYRString workshop = context->GetWorkshopName();
    // Must come before the queries: a shortcut from a workbench that is not loaded yet would be
    // reported as unused.
    if (LYRCmdWorkshop* current = context->GetWorkshop()) current->LoadWorkbenches();  // they bring shortcuts, too
    if (keysOrNull && !keysOrNull->IsEmpty())
      PrintOne(workshop, *keysOrNull);
    else
      PrintAll(workshop);
  }

 private:
  static constexpr char kSays[] = "** Afr Accelerator Query ";

  static void PrintOne(const LYRString& workshop, const LYRUnicodeString& keys) {
    // The call needs this variable for a second answer, which is not used here.
    int position = 0;
    const LYRString id = LYRAfrAcceleratorManager::GetAcceleratorManager()->GetHeaderFromAccelerator(workshop, keys, position);
    // printf needs plain characters, and the pointer to them is valid only as long as this string
    // lives.
    const LYRString text(keys);
    if (id.IsEmpty()) {
      std::printf("%ssays %s is not used in current context.\n", kSays, text.CastToCharPtr());
      return;
    }
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
    // The name of the started command comes from the header, so nothing is printed without one.
    if (!header) return;
    std::printf("%ssays %s is used by command header named %s (starts %s command).\n", kSays, text.CastToCharPtr(),
                id.CastToCharPtr(), header->GetStarted().CastToCharPtr());
  }

  // Prints the workbenches of the workshop that have shortcuts, then the workshop itself, then the
  // global table. A workshop with two workbenches, one of them without shortcuts, gives three
  // lists.
  static void PrintAll(const LYRString& workshop) {
    const LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
    for (const LYRAfrWsWbAccel& workbench : manager->GetAfrWorkbenchAccelList())
      if (workbench.workshop == workshop && !workbench.entries.empty()) Print(workbench, workbench.name);
    const std::vector<LYRAfrWsWbAccel>& tables = manager->GetAfrWorkshopAccelList();
    for (const LYRAfrWsWbAccel& table : tables) {
      if (table.name != workshop) continue;
      Print(table, workshop);
      // The first table in the list of workshops is the global one. It exists here, because the
      // loop has just found a table in the same list.
      Print(tables.front(), "Global");
      return;
    }
  }
  // `workshop` is only the name to print; PrintAll also passes the name of a workbench or
  // "Global". An empty table still gets its heading.
  static void Print(const LYRAfrWsWbAccel& table, const LYRString& workshop) {
    std::printf("%slists accelerator strings usages for %s workshop.\n", kSays, workshop.CastToCharPtr());
    // The temporary strings below live until printf has returned, so their pointers stay valid
    // that long.
    for (const LYRAfrAccelEntry& entry : table.entries)
      std::printf("  %s is used by command header %s.\n", LYRString(entry.combination).CastToCharPtr(),
                  entry.headerId.CastToCharPtr());
  }
};
LYR_DEFINE_CLASS(LYRAfrQueryAccelCmd, LYRCommand)
LYR_CREATOR(LYRAfrQueryAccelCmd, LYRUnicodeString*)

}  // namespace
