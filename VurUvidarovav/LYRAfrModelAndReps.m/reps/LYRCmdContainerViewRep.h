#pragma once

#include "LYRAfrModelView.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdStarterViewRep.h"
#include "LYRCommandHeader.h"

// Shows a container in bars of the new look: a section, a group or a flyout. The container's representation type tells which
// LYRIAfrContainerViewFactory makes the view. The container's panel shows the children. Their views are made when the panel
// first opens.
class LYRCmdContainerViewRep : public LYRCmdContainerRep {
  LYR_CLASS(LYRCmdContainerViewRep)
 public:
  using LYRCmdContainerRep::LYRCmdContainerRep;

  LYRCommand* CreateContainerView(LYRCommand* parent);  // makes the widget anew; null: no factory, or a section without groups
  void DeleteContainerView();
  LYRAfrContainerView* GetContainerView() const;

  // Open and close the panel. ShowContainerView also closes the panels of sibling containers, except those that are always open.
  void ShowContainerView(LYRCommand* parentOrNull = nullptr);  // parent: the widget to open it under; null: the view's own
  void HideContainerView(int now);                             // closes its children's panels, too. HideWidgetsPanel gets `now`
  int GetContainerViewVisibilityStatus() const;                // 1: the panel is open
  static void CloseBeside(const LYRCmdAccess& opened);
  static void CloseFlyoutsAround(const LYRCmdAccess& chosen);

  int UpdateContext() override;

  // Puts the starter of this name on top of the flyout. Empty: the container's selected child. If that starter only opens a list,
  // the next one that does not is put there.
  void UpdateSelectedStarterView(const LYRString& name);
  // Lets the flyout that holds the starter show it; does nothing when it stands elsewhere. Called when the starter's command
  // starts. byUser: the settings keep the choice.
  static void Select(const LYRCmdStarter& starter, bool byUser = false);

 protected:
  ~LYRCmdContainerViewRep() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  void RecreateView(LYRCmdAccess* first) override;
  void DeleteView(LYRCmdAccess* first) override;
  void ContainerChanged(LYRCallbackEvent event) override;

 private:
  LYRCmdContainer* GetContainer() const;
  static LYRCmdContainerViewRep* Of(const LYRCmdAccess* containerOrNull);
  void ShowIfUseful();
  void ShowLook(LYRAfrContainerView& view);
  void FollowHeader(LYRCommandHeader* headerOrNull);
  void ShowAvailability(bool available);
  void HeaderCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);

  bool IsSection() const;
  void OpenPanel(LYRCommand* parentOrNull);
  void ClosePanel(int now);
  void NoteState();
  void ObeyState(bool active);
  void OpenActiveSection(bool orFirst);
  void MakeChild();

  bool IsFlyout() const;
  void FollowStarters(const LYRString& shown);

  LYRWeak<LYRCmdStarterRep> _selected;               // of a flyout: shows the starter that it has on top
  std::vector<LYRWeak<LYRCmdStarterRep>> _starters;  // of a flyout: each follows a command, also while the panel is closed
  std::vector<LYRString> _components;                // names of the components that MakeChild has made
  LYRWeak<LYRCommandHeader> _header;                 // the container's own header, or null
  bool _hadOpenSection = false;                      // while sections are made anew: one of them was open
  LYRWeak<LYRCmdContainer> _openSection;             // the section that was open, or null
};
