#pragma once
#include "LYRBase.h"

// Lists the workshops, workbenches and add-ins that exist: first those that libraries registered, then those declared in files.
//
// Each call looks anew, and appends to the list. What is declared in a file is found by the file's name; the file is not read.
class LYRAfrWorkbenchPrivateServices {
 public:
  struct WWAInfo {
    enum Kind { InCode, Declarative = 2 };
    LYRString name;
    LYRString interface;  // by which it was found in code
    int kind = InCode;
  };
  typedef LYRList<WWAInfo> WWAInfos;

  static void GetListOfCodeWorkshops(LYRListValLYRString& names);
  static void GetListOfCodeMultiWksWorkbenches(LYRListValLYRString& names);
  static void GetListOfCodeAddins(const LYRString& interface, LYRListValLYRString& names);
  static void GetListOfDeclarativeWorkshops(LYRListValLYRString& names);
  static void GetListOfDeclarativeWorkbenches(const LYRString& workshop, LYRListValLYRString& names);
  static void GetListOfDeclarativeMultiWksWorkbenches(LYRListValLYRString& names);
  static void GetListOfDeclarativeAddins(const LYRString& workshop, LYRListValLYRString& names);
  static void GetListOfDeclarativeAddins(const LYRString& workshop, const LYRString& workbench, LYRListValLYRString& names);

  // These look in libraries and in files. GetWorkbenches leaves out workbenches for several workshops.
  // A class in a library is listed when it has `interface`. For workbenches, pass GetWorkbenchInterface(workshop). For add-ins,
  // pass GetAddinInterface of their workshop or workbench.
  static void GetWorkshops(LYRListValLYRString& names);
  static void GetWorkshops(WWAInfos& infos);
  static void GetWorkbenches(const LYRString& workshop, const LYRString& interface, LYRListValLYRString& names);
  static void GetWorkbenches(const LYRString& workshop, const LYRString& interface, WWAInfos& infos);
  static void GetMultiWorkshopWorkbenches(LYRListValLYRString& names);
  static void GetAddins(const LYRString& interface, const LYRString& workshop, LYRListValLYRString& names);
  static void GetAddins(const LYRString& interface, const LYRString& workshop, const LYRString& workbench,
                        LYRListValLYRString& names);
  static LYRString GetWorkbenchInterface(const LYRString& workshop) { return "LYRI" + workshop + "Configuration"; }

  enum DeclarativeWorkbenchOccurrence {  // where the file of a workbench stands
    None,
    UnderWorkshop,       // only under the workshop
    MultiWorkshop,       // only among the workbenches for several workshops
    InSameFolder,        // in both places, in the same folder of the search path
    MultiWorkshopFirst,  // in both places; the search path finds the one for several workshops first
    UnderWorkshopFirst
  };
  static DeclarativeWorkbenchOccurrence GetDeclarativeWorkbenchOccurrence(const LYRString& workbench, const LYRString& workshop);

  // The library that a workshop or workbench comes from: LYR_FRAMEWORK of its code, or the library that its file names.
  // "NoSuchFramework": unknown. When the name in the file ends in ".edu", the answer is "External" instead.
  static void GetFrameworkForWorkshop(const WWAInfo& info, LYRString& framework);
  static void GetFrameworkForWorkbench(const WWAInfo& info, const LYRString& workshop, LYRString& framework);
  static void GetFrameworkForMultiWorkshopWorkbench(const LYRString& workbench, LYRString& framework);

  // The workshops of a workbench for several workshops; empty for any other.
  static LYRListValLYRString GetWbMultiWsWorkshopList(const LYRString& workbench);
  // False: the workbench refuses the workshop by LYRIAfrMultiWsWbBehaviors. True does not say that the workshop has it.
  static bool IsAllowedInWorkshop(const LYRString& workbench, const LYRString& workshop);
};
