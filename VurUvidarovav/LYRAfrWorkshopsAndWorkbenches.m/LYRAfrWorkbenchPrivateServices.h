#pragma once
#include "LYRBase.h"

// Which workshops, workbenches and add-ins exist: those that libraries registered, then those declared in files.
//
// Nothing is kept: each call looks anew. Lists are appended to. A declarative one is found by its file, which is not read.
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

  // Both sorts.
  static void GetWorkshops(LYRListValLYRString& names);
  static void GetWorkshops(WWAInfos& infos);
  static void GetWorkbenches(const LYRString& workshop, const LYRString& interface, LYRListValLYRString& names);
  static void GetWorkbenches(const LYRString& workshop, const LYRString& interface, WWAInfos& infos);
  static void GetMultiWorkshopWorkbenches(LYRListValLYRString& names);
  static void GetAddins(const LYRString& interface, const LYRString& workshop, LYRListValLYRString& names);
  static void GetAddins(const LYRString& interface, const LYRString& workshop, const LYRString& workbench,
                        LYRListValLYRString& names);
  static LYRString GetWorkbenchInterface(const LYRString& workshop) { return "LYRI" + workshop + "Configuration"; }

  enum DeclarativeWorkbenchOccurrence {  // of a workbench that may be declared under its workshop and for several workshops
    None,
    UnderWorkshop,
    MultiWorkshop,
    InSameFolder,
    MultiWorkshopFirst,  // which one the search path finds first
    UnderWorkshopFirst
  };
  static DeclarativeWorkbenchOccurrence GetDeclarativeWorkbenchOccurrence(const LYRString& workbench, const LYRString& workshop);

  // Libraries that they come from; "NoSuchFramework" when nobody tells.
  static void GetFrameworkForWorkshop(const WWAInfo& info, LYRString& framework);
  static void GetFrameworkForWorkbench(const WWAInfo& info, const LYRString& workshop, LYRString& framework);
  static void GetFrameworkForMultiWorkshopWorkbench(const LYRString& workbench, LYRString& framework);

  // Its workshops; empty: it belongs to one only.
  static LYRListValLYRString GetWbMultiWsWorkshopList(const LYRString& workbench);
  static bool IsAllowedInWorkshop(const LYRString& workbench, const LYRString& workshop);  // an extension of it may refuse
};
