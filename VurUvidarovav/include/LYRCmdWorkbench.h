#pragma once
#include <memory>

#include "LYRCmdContainer.h"

class LYRCmdWorkbenchLoader;
class LYRCmdWorkshop;

// One way of working inside a workshop: its children are toolbars, and it has menus beside them.
//
// A workbench made for a workshop is a placeholder at first, with a loader. When it is needed, the loader builds the real one,
// which takes its name, its place and the loader. So keep workbenches by name or in LYRWeak.
class LYRCmdWorkbench : public LYRCmdContainer {
  LYR_CLASS(LYRCmdWorkbench)
 public:
  LYRCmdWorkbench(const LYRString& name, LYRCmdWorkshop* workshop);  // with a loader. Then call workshop->AppendWorkbench
  LYRCmdWorkbench(const LYRString& name, Persistence persistence);
  explicit LYRCmdWorkbench(Persistence persistence = Code);
  LYRCmdWorkbench(LYRCmdWorkbench& source);  // without children, loader, and hidden and removed toolbars; shares the menus
  static LYRCmdWorkbench* GetCurrent();      // that of the current workshop, or null

  enum { UsualPriority = 1000 };  // of a workbench without a priority of its own
  // The default workbench of a workshop is the one with the smallest priority. To set a priority, write a line such as
  // TallyWorkbench.Priority = 1 into LYRWorkbenchPriority.rsc. SetPriority in CreateWorkbench is too late: the frame has chosen
  // by then.
  int GetPriority() const { return _priority; }
  void SetPriority(int priority) { _priority = priority; }
  int GetTransient() const { return _transient; }  // 1: not remembered as the last one of its workshop
  void SetTransient(unsigned char transient);      // also for its LYRWorkbench
  enum LYRAfrToolbarStyle { IconsOnly, WithTitles };
  LYRAfrToolbarStyle GetToolbarStyle() const { return _toolbarStyle; }
  void SetToolbarStyle(LYRAfrToolbarStyle style) { _toolbarStyle = style; }
  // Which toolbars show beside those of the workbench. 0: those of the frame and of the workshop; 1: none; 2: those of the
  // workshop that are open already. With 2, the user cannot open the workshop's other toolbars.
  int GetToolbarsExclusivity() const { return _toolbarsExclusivity; }
  void SetToolbarsExclusive(const int& exclusivity) { _toolbarsExclusivity = exclusivity; }
  // The toolbars of these names close when the user enters the workbench, and open again when he leaves it. In the workbench he
  // can open the hidden ones, but not the removed ones.
  const LYRListValLYRString& GetHiddenToolbars() const { return _hiddenToolbars; }
  void HideToolbar(const LYRString& toolbar) { _hiddenToolbars.Append(toolbar); }
  void UnhideToolbar(const LYRString& toolbar) { _hiddenToolbars.RemoveValue(toolbar); }
  const LYRListValLYRString& GetRemovedToolbars() const { return _removedToolbars; }
  void RemoveToolbar(const LYRString& toolbar) { _removedToolbars.Append(toolbar); }

  // See LYRIWorkbench::GetCustomInterfaces. GetCustomIID answers `iid` itself when nothing replaces it.
  const IID& GetCustomIID(const IID& iid) const;
  void SetIIDList(const LYRList<IID>& defaults, const LYRList<IID>& customs);

  LYRCmdWorkbenchLoader* GetLoader() const { return _loader.get(); }  // null: built without one
  void SetLoader(std::unique_ptr<LYRCmdWorkbenchLoader> loader);
  std::unique_ptr<LYRCmdWorkbenchLoader> TakeLoader();

  void Merge(LYRCmdWorkbench* other, int flag);       // adds the toolbars and menus of the other one: see LYRCmdContainer::Merge
  virtual void InsertMenus(LYRCmdContainer* target);  // target: LYRCmdWorkshop::GetGlobalMenu(), or the top bar
  virtual void InsertToolbars(LYRCmdContainer* target);  // called only in the new look. target: LYRCmdWorkshop::GetGlobal()
  // Take all entries with IsLocal(mode) out of the menus or toolbars in `target`, whichever workbench has inserted them.
  void ExtractMenus(LYRCmdContainer* target, LocalMode mode);
  void ExtractToolbars(LYRCmdContainer* target, LocalMode mode);
  virtual LYRCmdContainer* GetContainer(const LYRString& name);  // among its toolbars at any depth, or null

  // IDs of the commands that an administrator has forbidden. MergeAdminSettings takes their headers out of the current table.
  const LYRListValLYRString& GetForbiddenHeaders();
  virtual void MergeAdminSettings();

  LYRCmdAccess* Clone(int onlyThis) override;
  const LYRUnicodeString& GetTitle() override;
  void SetType(const LYRString& /*type*/) override {}  // stays "Workbench" or "Workshop"
  virtual void CreateHeaders() {}                      // the frame never calls it on a class of an add-on
  void SaveAsSource(FILE* file, LYRString& variable, int noNext) override;
  void FilterPersistence(Persistence persistence, int keepOnly, int depth) override;
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int full) override;

 protected:
  ~LYRCmdWorkbench() override;
  void WriteDump(LYRString& text, DumpMode mode, int onlyThis) const override;
  // Called by Merge. If the user's changes in `other` have an action pad, the one here gets the same name, so that the two merge.
  void RenameActionPad(LYRCmdWorkbench* other);
  void SetForbiddenHeaders(const LYRListValLYRString& ids) { _forbiddenHeaders = ids; }

 private:
  friend class LYRCmdWorkshop;
  virtual void _LoadForbiddenHeaders();
  virtual void UpdateAdminForbiddenCommandHeaders();
  void Init();

  int _priority = UsualPriority, _toolbarsExclusivity = 0;
  LYRAfrToolbarStyle _toolbarStyle = IconsOnly;
  unsigned char _transient = 0;
  bool _titleLookedUp = false, _forbiddenHeadersLoaded = false;
  LYRList<IID> _defaultInterfaces, _customInterfaces;
  LYRListValLYRString _removedToolbars, _hiddenToolbars, _forbiddenHeaders;
  std::unique_ptr<LYRCmdWorkbenchLoader> _loader;
  LYRString _listedName;  // its name in MLKWbNames, the list of workbenches alive
};
