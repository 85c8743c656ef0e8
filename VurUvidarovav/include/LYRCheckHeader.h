#pragma once

#include "LYRCommandHeader.h"

// A header that is on or off, and shows as a check item or check button. StartCommand only switches it, and makes no command. To
// do more, a derived class overrides StartCommand, and calls SetCheck(new state, 0) there exactly once.
//
// Each document has a copy of the header, with a state of its own. A header for a setting, which counts in all documents, asks
// the setting for its state:
//   class GridHeader : public LYRCheckHeader {
//     LYR_HEADER_KIND(GridHeader, LYRCheckHeader)
//    public:
//     using LYRCheckHeader::LYRCheckHeader;
//     int IsChecked() override { return LYRSettingRepository::GetRepository("Drawing")->Get("Grid", false); }
//     LYRCommand* StartCommand() override {
//       if (!IsAvailable() || !BeginStart()) return nullptr;
//       LYRSettingRepository::GetRepository("Drawing")->Set("Grid", !IsChecked());
//       SetCheck(IsChecked(), 0);
//       return nullptr;
//     }
//   };
//   LYR_DEFINE_CLASS(GridHeader, LYRCheckHeader)
class LYRCheckHeader : public LYRCommandHeader {
  LYR_CLASS(LYRCheckHeader)
 public:
  // Its texts stand in the catalog resourcePrefix + "CheckHeader".
  explicit LYRCheckHeader(const LYRString& id, LYRString resourcePrefix = LYRString());
  LYRCheckHeader() = default;
  LYRCommandHeader* Clone() override;

  virtual LYRString GetSpecialResourcesFile(const LYRString& suffix);  // resourcePrefix + suffix
  virtual int IsChecked();
  virtual void SetCheck(int checked, int start);  // start 0: sets the state; 1: lets StartCommand do that, as after a click
  virtual void SetChecked() {}                    // called by each SetCheck(1, 0)
  virtual void SetUnChecked() {}                  // called by each SetCheck(0, 0)

  void SetCheckFromRep(unsigned char checked, unsigned char start, unsigned char doubleClick);  // SetCheck, for a click
  unsigned char IsModifiedWithDoubleClick() const { return _doubleClick; }  // 1 while SetCheckFromRep handles a double click
  void SetIconBoxAutoSelect(unsigned char on) { _iconBoxAutoSelect = on; }  // 1: the icon box shows the button that is on
  // Lets toolbar buttons that are made from now on stay when the workshop changes: see LYRCmdRep::ContextCanChange.
  void SetContextCanChange() { _contextCanChange = 1; }

  // The rep's LYRDlgCheckButton follows each later change of the state. Set the button to the present state yourself.
  void AddRepToList(LYRCmdRep* rep);
  void RemoveRepFromList(LYRCmdRep* rep);

  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  const char* GetFW() const override;
  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override;

 protected:
  LYRCheckHeader(const LYRCheckHeader& source);

 private:
  void ShowState();
  void SelectInIconBox(LYRCmdRep* rep);
  LYRCmdRep* TakeRep(LYRCmdStarter* item);  // takes the item's rep away from the item and from _reps. Null: it had none

  LYRString _resourcePrefix;
  std::vector<LYRWeak<LYRCmdRep>> _reps;
  unsigned char _checked = 0;
  unsigned char _doubleClick = 0;
  unsigned char _iconBoxAutoSelect = 0;
  unsigned char _contextCanChange = 0;
};
