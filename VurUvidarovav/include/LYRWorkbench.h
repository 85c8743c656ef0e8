#pragma once
#include "LYRBase.h"

class LYRAfrApp;
class LYRCmdWorkbench;

// A workshop or workbench as the user sees it: title, helps, icons, place in the start menu. There is one for each that the
// application offers, loaded or not. Its menus and toolbars are in the LYRCmdWorkshop or LYRCmdWorkbench of the same name.
//
// All LYRWorkbench objects form a tree: workshops, and below each its workbenches. ResetLists replaces them all, so keep names.
// In a callback of FavWorkbenchesUpdate, subscribe again if `publisher` is no longer GetFirstWorkbench.
class LYRWorkbench : public LYRCallbackManager {
  LYR_CLASS(LYRWorkbench)
 public:
  // Subscribe on GetFirstWorkbench(). Sent when favourites, titles or shortcuts change, or AddWorkbenches has added workbenches.
  LYR_EVENT(FavWorkbenchesUpdate)

  static LYRWorkbench* GetFirstWorkbench();                  // the first workshop; the others by GetNext
  static LYRWorkbench* GetWorkbench(const LYRString& name);  // null: unknown
  static LYRWorkbench* GetWorkbenchFromTitle(const LYRUnicodeString& title);
  static const LYRList<LYRWorkbench*>& GetWorkbenches();  // those that menus may list. Menus sort them by GetPosition
  static const LYRList<LYRWorkbench*>& GetFavWorkbenches(unsigned char unused = 0);
  static void SetFavWorkbenches(const LYRList<LYRWorkbench*>& workbenches);
  static void AddWorkbenches();  // those that appeared since the registry was built
  static void ResetLists();

  // The categories of the start menu ("markets"), in its order: names, titles and icons. GetMarketAndWorkbenches lists the names
  // of the workbenches in each. A subcategory stands there as LYRWorkbenchSubcategory::SubcategoryMarker followed by its name.
  static const LYRListValLYRString& GetMarketList();
  static const LYRListValLYRUnicodeString& GetMarketTitleList();
  static const LYRListValLYRString& GetMarketIconList();
  static const LYRList<LYRListValLYRString>& GetMarketAndWorkbenches();
  static LYRListValLYRString GetWorkbenchesForSubmarket(const LYRString& subcategory);
  static void CleanStaticList();  // frees these lists; not called by the frame

  LYRWorkbench* GetNext() const { return _next; }
  LYRWorkbench* GetChild() const { return _child; }
  LYRWorkbench* GetFather() const { return _father; }

  const LYRString& GetName() const { return _name; }
  const LYRString& GetFW() const { return _framework; }
  // Only where IsUser is 1: the factory that fills the workbench, "XFactory" for LYR_FACTORY(X). Empty: the user fills it.
  const LYRString& GetFactoryId() const { return _factory; }
  int IsUser() const { return _user; }  // 1: the user's own, or deployed by an add-on
  void SetAsUser() { _user = 1; }
  int IsTransient() const { return _transient; }  // 1: left out of menus and of the list of apps
  void SetTransient(unsigned char transient) { _transient = transient; }
  // External: the framework is "External". Test: it contains ".tst". The frame never sets Transient.
  enum WorkbenchType { Ordinary, External, Test, Transient = 5 };
  WorkbenchType GetWorkbenchType() const { return _workbenchType; }
  void SetWorkbenchType(WorkbenchType type) { _workbenchType = type; }
  const LYRListValLYRString& GetListOfWorkshops() const { return _workshops; }  // its ".MultiWorkshop" entries; empty without any
  void SetListOfWorkshops(const LYRListValLYRString& workshops) { _workshops = workshops; }
  LYRAfrApp* GetApp() const;  // the app that stands for it, or null
  void SetApp(LYRAfrApp* app);

  // Texts and resources come from the catalogs of its name, on first need. If the catalog has no short or long help, the getter
  // answers the help. If it has no help, the getter answers the title.
  const LYRUnicodeString& GetTitle();
  void SetTitle(const LYRUnicodeString& title, int notify = 1);  // notify 1: sends FavWorkbenchesUpdate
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
  const LYRString& GetIconName(int type);  // an IconType; any other number counts as NormalPanel
  const LYRString& GetAccelerator();
  // notify 1: sends FavWorkbenchesUpdate, and stores the shortcut if the workbench is a favourite. Any other workbench has its
  // former shortcut again at the next start.
  void SetAccelerator(const LYRString& accelerator, int notify);
  const LYRString& GetPosition();  // in its category. Compared as text: "10" stands before "9"
  const LYRString& GetCategory();  // its submenu of Start, if GetMarketList has that name
  const LYRString& GetSubcategory();
  // A product line, such as "VORNA". GetBrand and GetDomain do not load the catalog: call GetTitle first.
  const LYRString& GetBrand() const { return _brand; }
  static LYRString ToBrand(LYRString entry);              // entry: the value of "X.Brand". Answers "" for a side of the compass
  const LYRString& GetDomain() const { return _domain; }  // the frame does not use it
  const LYRListValLYRString& GetQuadrantPositions();  // sides of the compass where it stands: "West", "North", "East", "South"

  // Switches to the workbench. Add-ons can do that in their own way (LYRIWorkbenchTransition). E_FAIL: it is unknown, or refused.
  // Only an add-on can switch to a workbench of another workshop. Without such an add-on the answer is S_OK, but nothing changes
  // yet: that workshop will begin with the workbench (SetNextWorkbench).
  static HRESULT DoTransition(const LYRString& workbench);
  // The workbench with which the workshop begins when it becomes the current one. Entering that workbench clears the request.
  static void SetNextWorkbench(const LYRString& workshop, const LYRString& workbench);
  static void GetNextWorkbench(LYRString& workshop, LYRString& workbench);
  static void ResetNextWorkbench();

  static int IsTransient(const char* name);  // 1: hidden by a resource file, has no LYRWorkbench
  // Answers "" for a workshop, and for a workbench of several workshops. If a workbench is not transient, ask GetFather instead.
  static LYRString GetWorkshopForTransientWorkbench(const LYRString& name);
  static int IsInAppsList(const LYRString& name);  // 0: its catalog keeps it out of the list of apps
  // Forbidden workbenches: the user, or an administrator, took them out of the start menu. SetCurrentListOfForbiddenWkbs changes
  // what OkToCreate answers. The start menu follows at the next start, if WriteForbiddenWkbsInSettings has stored the list.
  static int OkToCreate(const char* name);                                   // 0: forbidden
  static const LYRListValLYRString& GetForbiddenWkbsInSettings();            // names
  static const LYRListValLYRUnicodeString& GetCurrentListOfForbiddenWkbs();  // titles
  static void SetCurrentListOfForbiddenWkbs(const LYRListValLYRUnicodeString& titles);
  static void WriteForbiddenWkbsInSettings();

  // CreateUserItfWorkbench and CreateDeployedWorkbench make no container for menus and toolbars. Call CreateUserWorkbench and
  // CreateDeployedWorkbench in LYRWorkbenchServices.h, which do. CreateUserItfWorkbench stores the workbench in the settings
  // and makes it a favourite. It answers -1 when the workbench is stored, but there are too many favourites.
  static int CreateUserItfWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop = "",
                                    const LYRString& factory = "");
  static void DestroyUserWorkbench(const LYRString& name);
  static int CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                     const LYRString& factory);
  // S_FALSE: unknown; E_FAIL: its factory is not "LYRIKwdGenericWkBenchFactory"
  static HRESULT DestroyDeployedWorkbench(const LYRString& name);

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
