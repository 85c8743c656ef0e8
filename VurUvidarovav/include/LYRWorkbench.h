#pragma once
#include "LYRBase.h"

class LYRAfrApp;
class LYRCmdWorkbench;

// A workshop or workbench as the user sees it: title, helps, icons, place in the start menu. There is one for each that the
// application offers, loaded or not; menus and toolbars are LYRCmdWorkshop's and LYRCmdWorkbench's, of the same name.
//
// The registry is a tree of two levels, built on first use. ResetLists ends all descriptors and the subscriptions on them: keep
// names, and look them up again after FavWorkbenchesUpdate.
class LYRWorkbench : public LYRCallbackManager {
  LYR_CLASS(LYRWorkbench)
 public:
  LYR_EVENT(FavWorkbenchesUpdate)  // the favourites, or texts of a descriptor, changed; on the first workshop

  static LYRWorkbench* GetFirstWorkbench();                  // the first workshop
  static LYRWorkbench* GetWorkbench(const LYRString& name);  // null: unknown
  static LYRWorkbench* GetWorkbenchFromTitle(const LYRUnicodeString& title);
  static const LYRList<LYRWorkbench*>& GetWorkbenches();  // those that are offered, in the order of menus
  static const LYRList<LYRWorkbench*>& GetFavWorkbenches(unsigned char unused = 0);
  static void SetFavWorkbenches(const LYRList<LYRWorkbench*>& workbenches);
  static void AddWorkbenches();  // those that appeared since the registry was built
  static void ResetLists();

  // Categories of the start menu, in its order: names, titles, icons, and the workbenches of each. These are names, or the marker
  // of LYRWorkbenchSubcategory with the name of a subcategory.
  static const LYRListValLYRString& GetMarketList();
  static const LYRListValLYRUnicodeString& GetMarketTitleList();
  static const LYRListValLYRString& GetMarketIconList();
  static const LYRList<LYRListValLYRString>& GetMarketAndWorkbenches();
  static LYRListValLYRString GetWorkbenchesForSubmarket(const LYRString& subcategory);
  static void CleanStaticList();  // at the end of the process

  LYRWorkbench* GetNext() const { return _next; }
  LYRWorkbench* GetChild() const { return _child; }
  LYRWorkbench* GetFather() const { return _father; }

  const LYRString& GetName() const { return _name; }
  const LYRString& GetFW() const { return _framework; }
  const LYRString& GetFactoryId() const { return _factory; }  // of those that users made
  int IsUser() const { return _user; }
  void SetAsUser() { _user = 1; }
  int IsTransient() const { return _transient; }
  void SetTransient(unsigned char transient) { _transient = transient; }
  enum WorkbenchType { Ordinary, External, Test, Transient = 5 };
  WorkbenchType GetWorkbenchType() const { return _workbenchType; }
  void SetWorkbenchType(WorkbenchType type) { _workbenchType = type; }
  const LYRListValLYRString& GetListOfWorkshops() const { return _workshops; }  // of one that stands in several; else empty
  void SetListOfWorkshops(const LYRListValLYRString& workshops) { _workshops = workshops; }
  LYRAfrApp* GetApp() const;  // the app that stands for it, or null
  void SetApp(LYRAfrApp* app);

  // Texts and resources from the catalogs named like it, read on first need. A missing help is the one before it, then the title.
  const LYRUnicodeString& GetTitle();
  void SetTitle(const LYRUnicodeString& title, int notify = 1);
  const LYRUnicodeString& GetHelp();
  void SetHelp(const LYRUnicodeString& help);
  const LYRUnicodeString& GetShortHelp();
  const LYRUnicodeString& GetLongHelp();
  enum IconType {
    NormalPanel,
    PressedPanel,
    FocusedPanel,
    NormalContextual,
    PressedContextual,
    FocusedContextual,
    NormalRep,
    PressedRep,
    FocusedRep
  };
  const LYRString& GetIconName(int type);  // outside of the types: the first one
  const LYRString& GetAccelerator();
  void SetAccelerator(const LYRString& accelerator, int notify);
  const LYRString& GetPosition();
  const LYRString& GetCategory();  // its market in the start menu
  const LYRString& GetSubcategory();
  const LYRString& GetBrand() const { return _brand; }
  static LYRString ToBrand(LYRString entry);  // of a catalog, "X.Brand": a side of the compass is none
  const LYRString& GetDomain() const { return _domain; }
  const LYRListValLYRString& GetQuadrantPositions();  // of the compass: "West", "North", "East", "South"

  // Switch to the workbench of that name, through the extensions that may do it in their own way. E_FAIL: unknown, or refused.
  static HRESULT DoTransition(const LYRString& workbench);
  // What the next workshop that becomes current starts with.
  static void SetNextWorkbench(const LYRString& workshop, const LYRString& workbench);
  static void GetNextWorkbench(LYRString& workshop, LYRString& workbench);
  static void ResetNextWorkbench();

  static int IsTransient(const char* name);  // by its resources: 1 keeps it out of the registry
  static LYRString GetWorkshopForTransientWorkbench(const LYRString& name);
  static int IsInAppsList(const LYRString& name);
  // Those that do not show: the user, or an administrator, took them out of the start menu. A change of the titles counts from
  // the next start on, once it is written.
  static int OkToCreate(const char* name);                                   // 0: forbidden
  static const LYRListValLYRString& GetForbiddenWkbsInSettings();            // names
  static const LYRListValLYRUnicodeString& GetCurrentListOfForbiddenWkbs();  // titles
  static void SetCurrentListOfForbiddenWkbs(const LYRListValLYRUnicodeString& titles);
  static void WriteForbiddenWkbsInSettings();

  // Workbenches that users put together: stored, and among the favourites; -1: these are full. A deployed one lasts as long as
  // the program. workshop empty: the current one. Nothing happens where the workshop is unknown or the name taken.
  static int CreateUserItfWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop = "",
                                    const LYRString& factory = "");
  static void DestroyUserWorkbench(const LYRString& name);
  static int CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                     const LYRString& factory);
  static HRESULT DestroyDeployedWorkbench(const LYRString& name);  // S_FALSE: unknown; E_FAIL: another sort of workbench

 private:
  friend class LYRWorkbenchRegistry;
  LYRWorkbench(const LYRString& name, const LYRString& framework, const LYRString& factory);
  ~LYRWorkbench() override;
  void LoadResources();
  LYRWorkbench* GetNeighbour() const;
  template <class T>
  const T& Loaded(const T& value);

  LYRWorkbench *_next = nullptr, *_child = nullptr, *_father = nullptr;  // next and child are held
  LYRString _name, _framework, _factory;
  LYRUnicodeString _title, _help, _shortHelp, _longHelp;
  LYRString _icons[FocusedRep + 1];
  LYRString _accelerator, _position, _category, _subcategory, _brand, _domain;
  LYRListValLYRString _quadrants, _workshops;
  LYRWeak<LYRAfrApp> _app;
  WorkbenchType _workbenchType = Ordinary;
  unsigned char _user = 0, _transient = 0;
  bool _resourcesLoaded = false;
};
