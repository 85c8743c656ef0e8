#pragma once

#include "LYRCommandHeader.h"

// A command that is on or off, shown as a check item or check button. Starting the plain one switches it and makes no command;
// kinds that mean something by it override StartCommand, and switch exactly once there, with SetCheck(opposite, 0).
//
// Each document has a copy, with a state of its own. The switch of a setting, which counts in all of them, asks the setting:
//   class GridHeader : public LYRCheckHeader {
//     LYR_HEADER_KIND(GridHeader, LYRCheckHeader)
//    public:
//     using LYRCheckHeader::LYRCheckHeader;
//     int IsChecked() override { return LYRSettingRepository::GetRepository("Drawing")->Get("Grid", false); }
//     LYRCommand* StartCommand() override {
//       LYRSettingRepository::GetRepository("Drawing")->Set("Grid", !IsChecked());
//       SetCheck(IsChecked(), 0);
//       return nullptr;
//     }
//   };
//   LYR_DEFINE_CLASS(GridHeader, LYRCheckHeader)
class LYRCheckHeader : public LYRCommandHeader {
  LYR_CLASS(LYRCheckHeader)
 public:
  explicit LYRCheckHeader(const LYRString& id, LYRString resourcePrefix = LYRString());
  LYRCheckHeader() = default;
  LYRCommandHeader* Clone() override;

  virtual LYRString GetSpecialResourcesFile(const LYRString& suffix);  // resource prefix and suffix
  virtual int IsChecked();
  virtual void SetCheck(int checked, int start);  // start 1: by StartCommand, as if the user had switched it
  virtual void SetChecked() {}                    // called when it has been switched on, and off
  virtual void SetUnChecked() {}

  void SetCheckFromRep(unsigned char checked, unsigned char start, unsigned char doubleClick);
  unsigned char IsModifiedWithDoubleClick() const { return _doubleClick; }  // within SetCheckFromRep
  void SetIconBoxAutoSelect(unsigned char on) { _iconBoxAutoSelect = on; }  // switched on, its button shows in its icon box
  void SetContextCanChange() { _contextCanChange = 1; }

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
  LYRCmdRep* TakeRep(LYRCmdStarter* item);  // out of the list and of the starter; null when it has none

  LYRString _resourcePrefix;
  std::vector<LYRWeak<LYRCmdRep>> _reps;
  unsigned char _checked = 0;
  unsigned char _doubleClick = 0;
  unsigned char _iconBoxAutoSelect = 0;
  unsigned char _contextCanChange = 0;
};
