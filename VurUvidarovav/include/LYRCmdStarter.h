#pragma once
#include "LYRAfrPathComponent.h"
#include "LYRCmdAccess.h"

class LYRCommandHeader;

// An entry that starts a command. It knows the command's header by its ID only: the header is looked up in the current table
// whenever it is needed, and never owned. Buttons and menu items show the title and icon of that header, not those that
// SetTitle and SetIconName give to the starter.
class LYRCmdStarter : public LYRCmdAccess {
  LYR_CLASS(LYRCmdStarter)
 public:
  explicit LYRCmdStarter(Persistence persistence = Code);
  LYRCmdStarter(const LYRString& name, Persistence persistence);
  LYRCmdStarter(LYRCmdStarter& source);  // without the command, which Clone sets

  LYR_EVENT(SetCommandEvent)
  LYR_EVENT(SetSelectEvent)        // it has become the selected child of its container
  LYR_EVENT(PreselectedItemEvent)  // only in new bars: the pointer came over its view, or left it. Containers above send it, too
  LYR_EVENT(MouseHoveringEvent)    // not sent by the frame
  // The user has chosen the entry; not in classic toolbars. The entry on the screen sends it: where a menu shows a copy, the
  // original sends nothing.
  LYR_EVENT(Action)

  // For SetCommand. ResetDisplay: the entry's own title and icon go. Copied: no workbench is loaded to find the header.
  enum CommandMode { KeepDisplay, ResetDisplay, Copied = 11 };
  // An ID that no header has gets an empty header, so that the entry shows.
  void SetCommand(const LYRString& headerId, int mode = KeepDisplay);
  const LYRString& GetCommand() const;  // ID of the command; the entry's own name when SetCommand gave none
  int HasCommand() const { return !_command.IsEmpty(); }

  LYRCommandHeader* GetHeader(unsigned char load) const;  // in the current table; load: workbenches may be loaded to find it
  // For a command that the user has put into a toolbar or given a shortcut. Looks in the current table, then in workbenches that
  // are not loaded yet (load 1), then among the commands that enter a workbench. Null: there is none.
  static LYRCommandHeader* FindUsersHeader(const LYRString& headerId, unsigned char load);
  // The header that its rep shows, or null. In a classic toolbar it can still be that of the former workshop.
  LYRCommandHeader* GetHeaderBis() const;
  void SetHeaderBis(LYRCommandHeader* header);
  void SetStoredCommand(const LYRString& headerId) { _command = headerId; }  // without looking its header up
  const LYRString& GetHeaderOrigin() const { return _headerOrigin; }         // LYRCommandHeader::GetOrigin of its header
  void SetHeaderOrigin(const LYRString& origin) { _headerOrigin = origin; }

  LYRAfrPathComponent GetCAfrPathComponent() const { return _pathComponent; }  // for add-ons: the frame does not read it
  void SetCAfrPathComponent(const LYRAfrPathComponent& path);
  unsigned char GetPreselectedItemState() const { return _preselected; }  // 1: the pointer is on its view
  void SetPreselectedItemState(unsigned char state);

  int IsDisplayedWithCustomization() const;  // 0: the user has left it out. Always 1 without a current workbench
  void SetDisplayWithCustomizationFlag(int on) { _displayedWithCustomization = on; }

  LYRCmdAccess* Clone(int onlyThis) override;
  const LYRUnicodeString& GetTitle() override;  // its own, else that of its header
  LYRString GetIconName() override;             // its own, else that of its header
  void SaveAsSource(FILE* file, LYRString& variable, int noNext) override;

  LYRCmdRep* CreateToolbarRep(LYRDialog* parent) override;
  void DestroyToolbarRep() override;
  LYRCmdRep* CreateMenuRep(LYRDialog* parent) override;
  void DestroyMenuRep() override;
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override;
  void DestroyCtxMenuRep() override;
  LYRString GetTypeBelow(LYRAfrModelBase*) override { return "AfrActionBarV3_Starter"; }
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;

 protected:
  ~LYRCmdStarter() override;
  LYRCommand* CreateView(LYRCommand* parentView, LYRCommandHeader* headerOrNull);

 private:
  LYRCmdRep* CreateHeaderRep(LYRDialog* parent, LYRAfrAccessRepTypeDef kind);
  LYRCommand* CreateControl(LYRDialog* parent);
  void DestroyHeaderRep(LYRAfrAccessRepTypeDef kind);

  LYRString _command, _headerOrigin;
  LYRWeak<LYRCommandHeader> _header;
  LYRAfrPathComponent _pathComponent;
  bool _displayedWithCustomization = true;
  unsigned char _preselected = 0;
};

// A starter in a contextual menu.
class LYRCmdStarterCtxMenu : public LYRCmdStarter {
  LYR_CLASS(LYRCmdStarterCtxMenu)
 public:
  explicit LYRCmdStarterCtxMenu(const LYRString& name);
};

// A starter whose button in the new look is made with the header in the frame's own table, not in the current table.
class LYRCmdWorkButtonStarter : public LYRCmdStarter {
  LYR_CLASS(LYRCmdWorkButtonStarter)
 public:
  LYRCmdWorkButtonStarter();
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
};
