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
  LYRCmdWorkbench(const LYRString& name, LYRCmdWorkshop* workshop);  // of the program, with a loader
  LYRCmdWorkbench(const LYRString& name, Persistence persistence);
  explicit LYRCmdWorkbench(Persistence persistence = Code);
  LYRCmdWorkbench(LYRCmdWorkbench& source);  // without children and loader; it shares the menus of the source
  static LYRCmdWorkbench* GetCurrent();      // that of the current workshop, or null

  enum { UsualPriority = 1000 };                 // of those that were given none
  int GetPriority() const { return _priority; }  // the smallest one of a workshop is its first choice
  void SetPriority(int priority) { _priority = priority; }
  int GetTransient() const { return _transient; }  // 1: not remembered as the last one of its workshop
  void SetTransient(unsigned char transient);      // of its descriptor, too
  enum LYRAfrToolbarStyle { IconsOnly, WithTitles };
  LYRAfrToolbarStyle GetToolbarStyle() const { return _toolbarStyle; }
  void SetToolbarStyle(LYRAfrToolbarStyle style) { _toolbarStyle = style; }
  // 0: the workshop's toolbars show beside its own; 1: they are hidden; 2: they stay as they are, and are not listed.
  int GetToolbarsExclusivity() const { return _toolbarsExclusivity; }
  void SetToolbarsExclusive(const int& exclusivity) { _toolbarsExclusivity = exclusivity; }
  const LYRListValLYRString& GetHiddenToolbars() const { return _hiddenToolbars; }
  void HideToolbar(const LYRString& toolbar) { _hiddenToolbars.Append(toolbar); }
  void UnhideToolbar(const LYRString& toolbar) { _hiddenToolbars.RemoveValue(toolbar); }
  const LYRListValLYRString& GetRemovedToolbars() const { return _removedToolbars; }
  void RemoveToolbar(const LYRString& toolbar) { _removedToolbars.Append(toolbar); }

  // While the workbench is current, objects are asked for another interface in place of some: the second list's, at the same
  // position. Without such a pair the answer is the interface itself.
  const IID& GetCustomIID(const IID& iid) const;
  void SetIIDList(const LYRList<IID>& defaults, const LYRList<IID>& customs);

  LYRCmdWorkbenchLoader* GetLoader() const { return _loader.get(); }  // null: built without one
  void SetLoader(std::unique_ptr<LYRCmdWorkbenchLoader> loader);
  std::unique_ptr<LYRCmdWorkbenchLoader> TakeLoader();

  void Merge(LYRCmdWorkbench* other, int flag);  // toolbars as of any container, and menus
  virtual void InsertMenus(LYRCmdContainer* target);
  virtual void InsertToolbars(LYRCmdContainer* target);
  // Take out of the frame's menus or toolbars what was inserted there and is local in that mode, of whatever workbench.
  void ExtractMenus(LYRCmdContainer* target, LocalMode mode);
  void ExtractToolbars(LYRCmdContainer* target, LocalMode mode);
  virtual LYRCmdContainer* GetContainer(const LYRString& name);  // at any depth, or null

  // Commands that an administrator made unavailable: their headers are taken out of the current table.
  const LYRListValLYRString& GetForbiddenHeaders();
  virtual void MergeAdminSettings();

  LYRCmdAccess* Clone(int onlyThis) override;
  const LYRUnicodeString& GetTitle() override;
  void SetType(const LYRString& /*type*/) override {}  // always "Workbench"
  virtual void CreateHeaders() {}                      // of workbenches that the user put together
  void SaveAsSource(FILE* file, LYRString& variable, int noNext) override;
  void FilterPersistence(Persistence persistence, int keepOnly, int depth) override;
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int full) override;

 protected:
  ~LYRCmdWorkbench() override;
  void WriteDump(LYRString& text, DumpMode mode, int onlyThis) const override;
  void RenameActionPad(LYRCmdWorkbench* other);  // while trees of whole workshops are merged: as the other one calls it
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
  LYRString _listedName;  // in MLKWbNames
};
