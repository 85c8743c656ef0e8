#pragma once

#include <set>

#include "LYRCommandHeader.h"

// A choice among numbered items, which have texts and icons of their own; one is selected. A menu shows them as radio items, a
// toolbar as an icon box. Derived classes do in StartCommand what the choice means.
class LYRRadioHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRRadioHeader, LYRCommandHeader)
 public:
  explicit LYRRadioHeader(const LYRString& id, int count = 0);
  LYR_EVENT(RH_MODIFIED)     // sent by SetSelected, also when the item was selected already
  LYR_EVENT(SET_RADIO_ICON)  // sent by SetIconName for an item

  int GetSize() const { return _size; }     // items are numbered from 1
  void SetSize(int size) { _size = size; }  // menus and toolbars that show already keep their items
  virtual int GetSelected() { return _selected; }
  virtual void SetSelected(int item, int start);  // clicks call it; start 1 calls StartCommand
  virtual void SetSelect(int item, int start) { SetSelected(item, start); }
  void SetSelectedNoNotif(int item, int start);  // without RH_MODIFIED
  // Override it to switch items off: return LYRDlgInsensitive. SetSensitivity cannot switch such an item on.
  // GetInitialSensitivity is called again at each BecomeAvailable.
  virtual unsigned long GetInitialSensitivity(int item);
  // LYRDlgInsensitive switches an item off until LYRDlgSensitive switches it on; BecomeAvailable does not. Item 0 with
  // LYRDlgInsensitive: all items are off, but only until the next SetSensitivity or change of the header's availability.
  void SetSensitivity(int item, unsigned long sensitivity);
  bool IsUsable(int item);  // true: the user can choose the item while the header is available
  // True: in toolbars, each item is a check button. Call SetState when the command of the selected item starts and ends.
  virtual bool HasCheckButtons() const { return false; }
  void SetState(int state);  // shows the selected item's check button as LYRDlgCheckOn or LYRDlgCheckOff

  // Texts and icons of an item, from the catalogs by keys with its number ("Title.2"); empty when missing. Setters do not
  // replace, they insert: after SetTitle(text, 2), item 3 has the former title of item 2. The first call of a getter inserts the
  // texts of the catalogs in the same way, which can move the texts that were set earlier.
  const LYRUnicodeString& GetTitle(int item) { return GetText(Title, item); }
  const LYRUnicodeString& GetHelp(int item) { return GetText(Help, item); }
  const LYRUnicodeString& GetShortHelp(int item) { return GetText(ShortHelp, item); }
  const LYRUnicodeString& GetLongHelp(int item) { return GetText(LongHelp, item); }
  LYRString GetIconName(int item, int state);  // state 0 normal, 2 pressed, 4 focused
  void SetTitle(const LYRUnicodeString& text, int item) { SetText(Title, text, item); }
  void SetHelp(const LYRUnicodeString& text, int item) { SetText(Help, text, item); }
  void SetShortHelp(const LYRUnicodeString& text, int item) { SetText(ShortHelp, text, item); }
  void SetLongHelp(const LYRUnicodeString& text, int item) { SetText(LongHelp, text, item); }
  void SetIconName(const LYRString& name, int item, int state);
  using LYRCommandHeader::GetHelp;
  using LYRCommandHeader::GetIconName;
  using LYRCommandHeader::GetShortHelp;
  using LYRCommandHeader::GetTitle;
  using LYRCommandHeader::SetHelp;
  using LYRCommandHeader::SetIconName;
  using LYRCommandHeader::SetShortHelp;
  using LYRCommandHeader::SetTitle;

  LYRCommand* StartCommand() override { return nullptr; }
  using LYRCommandHeader::StartCommand;
  void BecomeAvailable() override;
  void BecomeUnavailable() override;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { DestroyMenuRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override;

 protected:
  LYRRadioHeader(const LYRRadioHeader& source);
  void ForgetItem(int item);  // all that was set for it; the items behind it move up. GetSize stays: call SetSize, too
  void ShowSensitivities();

 private:
  enum Text { Title, Help, ShortHelp, LongHelp, TextCount };
  const LYRUnicodeString& GetText(Text kind, int item);
  void SetText(Text kind, const LYRUnicodeString& text, int item) { _texts[kind].InsertAt(item, text); }
  void ReadResources();
  template <class F>
  void ForEachRep(F f);

  LYRListValLYRUnicodeString _texts[TextCount];
  LYRListValLYRString _icons[3];  // normal, pressed, focused
  std::vector<LYRWeak<LYRCmdRep>> _reps;
  std::set<int> _switchedOff;  // items
  int _size, _selected = 1;
  bool _resourcesRead = false;
};
