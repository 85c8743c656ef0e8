#pragma once

#include "LYRAfrModelView.h"
#include "LYRCmdStarterRep.h"

// Shows a starter in bars of the new look, by the view that the factory of its representation type makes.
class LYRCmdStarterViewRep : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdStarterViewRep)
 public:
  using LYRCmdStarterRep::LYRCmdStarterRep;

  // Answers the widget. Null: there is no header or no factory, or the starter stands directly in a section, not in a group.
  LYRCommand* CreateStarterView(LYRCommand* parentView);
  void DeleteStarterView();
  static void ShowHelp(LYRAfrModelView& view, LYRCommandHeader& header);  // texts and pictures

  void Press() override;
  void ReleaseButton() override;
  void Free() override;
  void Freeze() override;
  int Pressed() override;
  void SetMnemonic(LYRUnicodeChar character) override;
  int UpdateContext() override;

 protected:
  ~LYRCmdStarterViewRep() override { DeleteStarterView(); }
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  void BeforeStart() override;
  void ShowTexts() override;
  void ShowIcon() override;
  void ShowAccelerator() override;

 private:
  LYRAfrStarterView* GetStarterView() const;
  void CreateSearchField();
  void ShowHeader();
  void ShowPressed(bool pressed);
  void Repeat();

  LYRWeak<LYRCommand> _searchField;
};
