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
  void ShowContainerView();
  void HideContainerView(int now);  // with all that is open below it
  static void CloseFlyoutsAround(const LYRCmdAccess& chosen);
  static void CloseBeside(const LYRCmdAccess& opened);  // panels of its siblings, unless they always show
  int GetContainerViewVisibilityStatus() const;
  LYRAfrContainerView* GetContainerView() const;

  // A flyout shows the starter that was used last; the choice stays over a restart. name empty: the container's selected child.
  void UpdateSelectedStarterView(const LYRString& name);

 protected:
  ~LYRCmdContainerViewRep() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  void RecreateView(LYRCmdAccess* first) override;
  void DeleteView(LYRCmdAccess* first) override;
  void ContainerChanged(LYRCallbackEvent event) override;

 private:
  LYRCmdContainer* GetContainer() const;
  void ShowIfUseful();
  void ShowLook(LYRAfrContainerView& view);
  void FollowHeader(LYRCommandHeader& header);
  void ShowAvailability(bool available);
  void HeaderCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
  void Open(LYRCommand* parentOrNull);
  void OpenFirst();
  void OpenAlone(LYRCommand* parentOrNull);
  void Close();
  void HidePanel(int now);
  void MakeChild();
  bool IsSection() const;
  void NoteState();
  void ObeyState();

  LYRString GetSelected() const;  // name of the starter in the flyout's place, or empty

  LYRWeak<LYRCmdStarterViewRep> _selected;
  LYRString _selectedAtFirst;          // another one is the user's choice
  std::vector<LYRString> _components;  // made for children
  LYRWeak<LYRCommandHeader> _header;   // that the container stands for
};
