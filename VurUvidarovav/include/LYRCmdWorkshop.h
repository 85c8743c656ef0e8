#pragma once
#include <functional>

#include "LYRCmdWorkbench.h"

class LYREditingContext;

// The menus and toolbars of one kind of document, whatever workbench is current, and the chain of its workbenches. The
// application frame is the workshop "Global"; the others follow it.
class LYRCmdWorkshop : public LYRCmdWorkbench {
  LYR_CLASS(LYRCmdWorkshop)
 public:
  LYRCmdWorkshop(const LYRString& name, Persistence persistence);
  explicit LYRCmdWorkshop(Persistence persistence = Code);
  LYRCmdWorkshop(LYRCmdWorkshop& source);  // without workbenches

  LYR_EVENT(END_OF_FILLVIEWS)  // its toolbars stand in the window; on the current layout, the workshop is the sender

  static LYRCmdWorkshop* GetGlobal();       // the application frame; null before it is built and after its end
  static LYRCmdWorkshop* GetCurrent();      // null: none is current, or there is no frame
  static LYRCmdContainer* GetGlobalMenu();  // the menu bar; null without a frame

  // The chain of workbenches. The workshop holds it; the setter and the next two take over the caller's reference.
  LYRCmdWorkbench* GetWorkbench() const { return _workbenches; }       // the first one, or null
  void SetWorkbench(LYRCmdWorkbench* first) { _workbenches = first; }  // the former chain is the caller's again
  LYRCmdWorkbench* FindWorkbench(const LYRString& name) const;         // first one of that name, or null
  void AppendWorkbench(LYRCmdWorkbench* workbench);
  // Same place, also as the current one; the old one is released.
  void ReplaceWorkbench(LYRCmdWorkbench* workbench, LYRCmdWorkbench* by);

  void RemoveWorkbench(LYRCmdWorkbench* workbench);  // released, too; not the current one

  // Every change of the current workbench goes through the frame context, which calls back the operations named "FromContext".
  LYRCmdWorkbench* GetCurrentWorkbench() const;
  const LYRString& GetCurrentWorkbenchName() const;  // empty: none is current
  void SetCurrentWorkbench(const LYRString& name);
  void SetCurrentWorkbench(LYRCmdWorkbench* workbenchOrNull);
  void SetCurrentWorkbenchFromContext(const LYRString& name);
  unsigned char SetCurrentWorkbenchFromContext(LYRCmdWorkbench* workbenchOrNull);  // 0: refused, nothing has changed
  // The one that a transition asked for, that the active object wants, that was current last time, or of the smallest priority.
  void SetInitialWorkbench();
  LYRCmdWorkbench* GetFirstChoice() const;  // by priority, of those that are offered; else the first one, or null
  const LYRString& GetLastWorkbench() const { return _lastWorkbench; }
  void SetLastWorkbench(const LYRString& name) { _lastWorkbench = name; }

  void ForOwnToolbars(const std::function<void(LYRCmdContainer&)>& visit);  // and those of its workbenches

  void LoadWorkbenches();  // headers and toolbars of all of them
  unsigned char WorkbenchesLoaded() const { return _workbenchesLoaded; }
  void SetWorkbenchesLoaded(unsigned char loaded) { _workbenchesLoaded = loaded; }
  unsigned char GetWorkbenchesHeadersToReload() const { return _headersToReload; }
  void SetWorkbenchesHeadersToReload(unsigned char reload) { _headersToReload = reload; }

  // Availability modes in force here: a command must list them to be available. The word that the headers combine with theirs has
  // a bit cleared for each of them.
  void RequireAvailabilityModes(unsigned modes) { _availability &= ~modes; }
  void LiftAvailabilityModes(unsigned modes) { _availability |= modes; }
  unsigned GetAvailabilitiesStatus() const { return _availability; }
  unsigned char GetAvailabilityStatus(unsigned modes) const { return !(_availability & modes); }  // 1: all of them are in force
  void SetAvailabilityStatus(unsigned modes, unsigned char inForce) {
    inForce ? RequireAvailabilityModes(modes) : LiftAvailabilityModes(modes);
  }

  LYREditingContext* GetEditingContext() const;  // null once it has been destroyed
  void SetEditingContext(LYREditingContext* context);

  using LYRCmdWorkbench::Merge;
  void Merge(LYRCmdWorkshop* other, int flag);         // workbenches too
  void InsertMenus(LYRCmdContainer* target) override;  // this and the next two: its own, then those of its current workbench
  void InsertToolbars(LYRCmdContainer* target) override;
  LYRCmdContainer* GetContainer(const LYRString& name) override;
  using LYRCmdWorkbench::ExtractMenus;
  using LYRCmdWorkbench::ExtractToolbars;
  void ExtractMenus(LYRCmdContainer* target);  // what the workshop and its workbench inserted
  void ExtractToolbars(LYRCmdContainer* target);

  void InitSetting();  // after a change of name: reads what is stored for the workshop
  LYRCmdAccess* Clone(int onlyThis) override;
  void CreateHeaders() override;
  void SaveAsSource(FILE* file, LYRString& variable, int noNext) override;
  void FilterPersistence(Persistence persistence, int keepOnly, int depth) override;
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int full) override;

 protected:
  ~LYRCmdWorkshop() override;
  void WriteDump(LYRString& text, DumpMode mode, int onlyThis) const override;

 private:
  friend class LYRWorkbenchSwitch;
  friend class l_LYRApplicationFrame;
  void _LoadForbiddenHeaders() override;
  void UpdateAdminForbiddenCommandHeaders() override;
  bool Try(LYRCmdWorkbench& workbench);
  LYRCmdWorkbench* FindOffered(const LYRString& name) const;  // null also when the registry does not know it
  LYRString GetRequestedWorkbench() const;
  LYRString GetWorkbenchOfActiveObject() const;

  LYRCmdWorkbench* _workbenches = nullptr;
  LYRWeak<LYRCmdWorkbench> _currentWorkbench;
  LYRWeak<LYREditingContext> _editingContext;
  LYRString _lastWorkbench;
  unsigned _availability = ~3u;
  unsigned char _workbenchesLoaded = 0, _headersToReload = 0;
};
