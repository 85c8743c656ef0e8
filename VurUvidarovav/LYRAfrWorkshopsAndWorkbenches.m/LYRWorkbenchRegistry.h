#pragma once
#include <optional>
#include <unordered_map>
#include <vector>

#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRWorkbench.h"

struct LYRUserWorkbench;

// All descriptors and how they are found: a tree of workshops with their workbenches, as the discovery lists them.
class LYRWorkbenchRegistry {
 public:
  static LYRWorkbenchRegistry& Get();

  LYRWorkbench* GetRoot();                     // the first workshop; the tree is built on the first call
  LYRWorkbench* Find(const LYRString& name);   // of several, the first one in the order of the tree
  const LYRList<LYRWorkbench*>& GetOffered();  // those that menus may list
  void AddNewOnes();                           // that the discovery lists by now
  LYRHandle<LYRWorkbench> Reset();             // the former tree ends with the answer
  void AnnounceFavourites() const;

  // Behind the sibling, else in front of the father's children. Without a father it is a workshop.
  LYRWorkbench* Add(const LYRString& name, const LYRString& framework, const LYRString& factory, LYRWorkbench* sibling,
                    LYRWorkbench* father);
  static LYRWorkbench* GetLast(LYRWorkbench* first);  // of the chain; null for null

  void Offer(LYRWorkbench* descriptor) { _offered.Append(descriptor); }  // made while the program runs
  void OfferNewOnes(const LYRList<LYRWorkbench*>& descriptors);          // likewise, but only what menus list
  static void MenusChanged();                                            // they list the workbenches anew
  // A shipped one of that workshop that does not show. Where all are hidden, it tells the place of the user's own.
  LYRWorkbench* GetHiddenOne(const LYRString& workshop) const;
  // Its place in the workshop, which is filled on first need; not where the workshop is not built yet, or has one of that name.
  static void CreateContainer(const LYRString& workbench, const LYRString& workshop);
  // Likewise, for one that an add-on handed out before the workshop was built, or long after.
  void CreateMissingContainer(const LYRString& workbench, const LYRString& workshop);
  void AddUser(const LYRUserWorkbench& workbench, LYRWorkbench* father);
  void Remove(LYRWorkbench* workbench);
  HRESULT RemoveDeployed(const LYRString& name);  // S_FALSE: unknown; E_FAIL: another sort of workbench

  // Workbenches that do not show are stored by name and compared by title: two of one title are one for the user.
  const LYRListValLYRString& GetForbiddenNames();
  const LYRListValLYRUnicodeString& GetForbiddenTitles();
  void SetForbiddenTitles(const LYRListValLYRUnicodeString& titles);
  void WriteForbidden();
  bool IsForbidden(const LYRString& name);
  void ForgetUserTitles() { _userTitles.reset(); }  // those of the user's workbenches have changed in the settings
  LYRString GetWorkshopOfTransient(const LYRString& name) const;

 private:
  typedef LYRAfrWorkbenchPrivateServices Discovery;
  void Build();
  Discovery::WWAInfos ListWorkshops(LYRListValLYRString* transientOnes) const;
  bool IsListable(const LYRString& name, const LYRString& framework, LYRWorkbench::WorkbenchType& type);
  static void SetType(LYRWorkbench& workbench, LYRWorkbench::WorkbenchType type);
  void AddWorkbenches(LYRWorkbench& workshop, LYRListValLYRString& multiWorkshop);
  LYRWorkbench* AddMultiWorkshop(const LYRString& name, bool withContainer);
  void NoteHidden(const LYRString& workbench, const LYRString& workshop);
  LYRWorkbench* FindWorkshop(const LYRString& name) const;
  void AddDeployed();
  LYRList<LYRWorkbench*> ListAll();
  void ReadForbidden();
  void SetForbidden(const std::vector<LYRString>& names);
  bool IsWorkshopForbidden(const LYRString& name);
  LYRUnicodeString GetTitleOf(const LYRString& name);

  LYRWorkbench* _root = nullptr;
  bool _built = false, _offeredKnown = false, _forbiddenKnown = false;
  std::unordered_map<LYRString, LYRWorkbench*> _byName;            // empty: to be made anew
  std::unordered_map<LYRString, LYRString> _transient;             // name, workshop; that of a workshop is empty
  std::unordered_map<LYRString, LYRHandle<LYRWorkbench>> _hidden;  // by workshop
  LYRList<LYRWorkbench*> _offered;
  LYRListValLYRString _forbiddenNames;
  LYRListValLYRString _onceForbidden;  // since the start: the tree may lack them, and the user may hide them again
  LYRListValLYRUnicodeString _forbiddenTitles;
  std::optional<std::unordered_map<LYRString, LYRUnicodeString>> _userTitles;  // by name; empty: to be read
};
