#pragma once
#include <functional>

#include "LYRCmdWorkbench.h"

class LYREditingContext;

// The menus and toolbars of one kind of document, whatever workbench is current, and the chain of its workbenches. The
// application frame is "Global", the first in the chain of workshops.
class LYRCmdWorkshop : public LYRCmdWorkbench {
  LYR_CLASS(LYRCmdWorkshop)
 public:
  LYRCmdWorkshop(const LYRString& name, Persistence persistence);
  explicit LYRCmdWorkshop(Persistence persistence = Code);
  LYRCmdWorkshop(LYRCmdWorkshop& source);  // without workbenches

  // Sent when a workshop has made its toolbars. Subscribe to the current LYRFrmLayout, which sends it for all workshops. The
  // `publisher` that your callback gets is the workshop. In the new look it is always GetGlobal(), which shows all toolbars.
  LYR_EVENT(END_OF_FILLVIEWS)

  static LYRCmdWorkshop* GetGlobal();       // the application frame; null before it is built and after its end
  static LYRCmdWorkshop* GetCurrent();      // null: none is current, or there is no frame
  static LYRCmdContainer* GetGlobalMenu();  // the menu bar; null without a frame

  // The workshop owns the chain of its workbenches: SetWorkbench, AppendWorkbench and ReplaceWorkbench take over the reference.
  LYRCmdWorkbench* GetWorkbench() const { return _workbenches; }       // the first one, or null
  void SetWorkbench(LYRCmdWorkbench* first) { _workbenches = first; }  // the former chain is the caller's again
  LYRCmdWorkbench* FindWorkbench(const LYRString& name) const;         // first one of that name, or null
  void AppendWorkbench(LYRCmdWorkbench* workbench);
  // `by` takes the place of the workbench, also as the current one. The workbench is released.
  void ReplaceWorkbench(LYRCmdWorkbench* workbench, LYRCmdWorkbench* by);

  void RemoveWorkbench(LYRCmdWorkbench* workbench);  // and releases it. It must not be the current one

  // Every change of the current workbench goes through LYRFrmContext. Only LYRFrmContext calls the functions named "FromContext".
  LYRCmdWorkbench* GetCurrentWorkbench() const;
  const LYRString& GetCurrentWorkbenchName() const;            // empty: none is current
  void SetCurrentWorkbench(const LYRString& name);             // always in the current workshop
  void SetCurrentWorkbench(LYRCmdWorkbench* workbenchOrNull);  // in this workshop: now, or when the user enters it
  void SetCurrentWorkbenchFromContext(const LYRString& name);
  unsigned char SetCurrentWorkbenchFromContext(LYRCmdWorkbench* workbenchOrNull);  // 0: refused, nothing has changed
  // Enters the workbench that LYRWorkbench::SetNextWorkbench asked for; else the one that the active object wants, the one that
  // was current last time, or GetFirstChoice.
  void SetInitialWorkbench();
  LYRCmdWorkbench* GetFirstChoice() const;  // the one of smallest priority that the application offers; else the first, or null
  const LYRString& GetLastWorkbench() const { return _lastWorkbench; }
  void SetLastWorkbench(const LYRString& name) { _lastWorkbench = name; }

  void ForOwnToolbars(const std::function<void(LYRCmdContainer&)>& visit);  // its toolbars, and those of its workbenches

  void LoadWorkbenches();  // headers and toolbars of all of them
  unsigned char WorkbenchesLoaded() const { return _workbenchesLoaded; }
  void SetWorkbenchesLoaded(unsigned char loaded) { _workbenchesLoaded = loaded; }
  // 1: the next LoadWorkbenches declares the headers of loaded workbenches again.
  unsigned char GetWorkbenchesHeadersToReload() const { return _headersToReload; }
  void SetWorkbenchesHeadersToReload(unsigned char reload) { _headersToReload = reload; }

  // Modes (LYRAfrAvailabilityMode) that are in force in this workshop: only commands that may run in all of them are available.
  // Change them by LYRAfrApplyHeaderAvailability, so that buttons follow.
  void RequireAvailabilityModes(unsigned modes) { _availability &= ~modes; }
  void LiftAvailabilityModes(unsigned modes) { _availability |= modes; }
  unsigned GetAvailabilitiesStatus() const { return _availability; }  // all bits but those of the modes in force
  unsigned char GetAvailabilityStatus(unsigned modes) const { return !(_availability & modes); }  // 1: all of them are in force
  void SetAvailabilityStatus(unsigned modes, unsigned char inForce) {
    inForce ? RequireAvailabilityModes(modes) : LiftAvailabilityModes(modes);
  }

  LYREditingContext* GetEditingContext() const;        // what an add-on has passed to SetEditingContext, or null
  void SetEditingContext(LYREditingContext* context);  // context: the answer of LYRFrmEditor::GetEditingContext

  using LYRCmdWorkbench::Merge;
  void Merge(LYRCmdWorkshop* other, int flag);  // workbenches too; flag: see LYRCmdContainer::Merge
  // InsertMenus, InsertToolbars and GetContainer begin with what the workshop itself has, and go on with its current workbench.
  void InsertMenus(LYRCmdContainer* target) override;
  void InsertToolbars(LYRCmdContainer* target) override;
  LYRCmdContainer* GetContainer(const LYRString& name) override;
  using LYRCmdWorkbench::ExtractMenus;
  using LYRCmdWorkbench::ExtractToolbars;
  void ExtractMenus(LYRCmdContainer* target);  // what the workshop and its workbench inserted
  void ExtractToolbars(LYRCmdContainer* target);

  void InitSetting();  // after a change of name: reads GetLastWorkbench from the settings, and resets the availability modes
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
  // Like FindWorkbench, but null if LYRWorkbench::GetWorkbench does not know the name.
  LYRCmdWorkbench* FindOffered(const LYRString& name) const;
  LYRString GetRequestedWorkbench() const;
  LYRString GetWorkbenchOfActiveObject() const;

  LYRCmdWorkbench* _workbenches = nullptr;
  LYRWeak<LYRCmdWorkbench> _currentWorkbench;
  LYRWeak<LYREditingContext> _editingContext;
  LYRString _lastWorkbench;
  unsigned _availability = ~3u;
  unsigned char _workbenchesLoaded = 0, _headersToReload = 0;
};
