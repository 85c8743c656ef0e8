#pragma once
#include <optional>
#include <unordered_map>
#include <vector>

#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRWorkbench.h"

struct LYRUserWorkbench;

// Owns all descriptors, which are LYRWorkbench objects: a tree of workshops with their workbenches, as the discovery
// (LYRAfrWorkbenchPrivateServices) lists them.
class LYRWorkbenchRegistry {
 public:
  static LYRWorkbenchRegistry& Get();

  LYRWorkbench* GetRoot();                     // the first workshop; the tree is built on the first call
  LYRWorkbench* Find(const LYRString& name);   // of several, the first one in the order of the tree
  const LYRList<LYRWorkbench*>& GetOffered();  // those that menus may list
  void AddNewOnes();                           // adds what the discovery has found since the tree was built
  // Forgets all. The former tree lives until the answer is released.
  // Call LYRWorkbench::ResetLists instead: it also calls Forget of LYRFavouriteWorkbenches, which points into the former tree.
  LYRHandle<LYRWorkbench> Reset();
  void AnnounceFavourites() const;  // LYRWorkbench::FavWorkbenchesUpdate, on the root

  // Adds a descriptor behind the sibling or, without one, in front of the father's children. Without a father it is a workshop.
  // factory: see LYRWorkbench::GetFactoryId.
  // To add a workbench while the program runs, call CreateContainer next, so that the user can enter it, and then OfferNewOnes.
  LYRWorkbench* Add(const LYRString& name, const LYRString& framework, const LYRString& factory, LYRWorkbench* sibling,
                    LYRWorkbench* father);
  static LYRWorkbench* GetLast(LYRWorkbench* first);  // of the chain; null for null

  void Offer(LYRWorkbench* descriptor) { _offered.Append(descriptor); }  // adds it to GetOffered. Call GetOffered first
  // Adds those that menus may list to GetOffered, and calls AnnounceFavourites.
  void OfferNewOnes(const LYRList<LYRWorkbench*>& descriptors);
  static void MenusChanged();  // lets menus list the workbenches anew
  // A forbidden or transient workbench of the workshop, or null. The user's own workbenches take its category when the tree has
  // no shipped workbench of that workshop.
  LYRWorkbench* GetHiddenOne(const LYRString& workshop) const;
  // Adds an empty LYRCmdWorkbench to the LYRCmdWorkshop `workshop`. The workbench is filled when it is first needed.
  // Nothing happens while there is no such LYRCmdWorkshop, or when that has the workbench already.
  static void CreateContainer(const LYRString& workbench, const LYRString& workshop);
  void AddUser(const LYRUserWorkbench& workbench, LYRWorkbench* father);
  void Remove(LYRWorkbench* workbench);           // and releases it; not for workshops
  HRESULT RemoveDeployed(const LYRString& name);  // as LYRWorkbench::DestroyDeployedWorkbench

  // The tree is built without forbidden workbenches. They are stored by name and compared by title: two of one title are one for
  // the user.
  const LYRListValLYRString& GetForbiddenNames();
  const LYRListValLYRUnicodeString& GetForbiddenTitles();
  void SetForbiddenTitles(const LYRListValLYRUnicodeString& titles);
  void WriteForbidden();  // call it after SetForbiddenTitles: stores the names of these workbenches and updates GetForbiddenNames
  bool IsForbidden(const LYRString& name);
  void ForgetUserTitles() { _userTitles.reset(); }                // call it when a stored LYRUserWorkbench has changed
  LYRString GetWorkshopOfTransient(const LYRString& name) const;  // of a workbench that LYRWorkbench::IsTransient keeps out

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
  std::unordered_map<LYRString, LYRString> _transient;             // by name: the workshop; empty for a workshop
  std::unordered_map<LYRString, LYRHandle<LYRWorkbench>> _hidden;  // by workshop
  LYRList<LYRWorkbench*> _offered;
  LYRListValLYRString _forbiddenNames;
  LYRListValLYRString _onceForbidden;  // each name that was ever in _forbiddenNames
  LYRListValLYRUnicodeString _forbiddenTitles;
  std::optional<std::unordered_map<LYRString, LYRUnicodeString>> _userTitles;  // by name; empty: to be read
};
