#pragma once

#include "LYRAfrModelView.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdStarterViewRep.h"
#include "LYRCommandHeader.h"

// Shows a container in the newer bars: a section, a group or a flyout, by the view that the factory of its representation type
// makes. Its children stand in a sub-panel, and are made when that opens.
class LYRCmdContainerViewRep : public LYRCmdContainerRep {
  LYR_CLASS(LYRCmdContainerViewRep)
 public:
  using LYRCmdContainerRep::LYRCmdContainerRep;

  LYRCommand* CreateContainerView(LYRCommand* parent);  // its widget; null: there is no factory, or nothing to show
  void DeleteContainerView();
  LYRAfrContainerView* GetContainerView() const;

  // The panel. Of the containers beside each other one is open, and those that always are.
  void ShowContainerView(LYRCommand* parentOrNull = nullptr);  // parent: the widget to open it under; null: the view's own
  void HideContainerView(int now);                             // with all that is open below it
  int GetContainerViewVisibilityStatus() const;
  static void CloseBeside(const LYRCmdAccess& opened);
  static void CloseFlyoutsAround(const LYRCmdAccess& chosen);

  int UpdateContext() override;

  // A flyout shows one of its starters: the one whose command runs or is on, else the one that the user chose last, else the
  // first. What only opens a list never takes that place.
  void UpdateSelectedStarterView(const LYRString& name);  // empty: the container's selected child
  // In the flyout in which it stands, if any. The user's choice stays over a restart.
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

  LYRWeak<LYRCmdStarterRep> _selected;               // of a flyout: stands in its place
  std::vector<LYRWeak<LYRCmdStarterRep>> _starters;  // of a flyout: each follows a command, also while the panel is closed
  std::vector<LYRString> _components;                // made for children
  LYRWeak<LYRCommandHeader> _header;                 // that the container stands for
  bool _hadOpenSection = false;                      // these two: while its sections are made anew
  LYRWeak<LYRCmdContainer> _openSection;
};
