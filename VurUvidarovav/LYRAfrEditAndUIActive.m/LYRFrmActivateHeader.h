#pragma once

#include "LYRAfrObjectInterfaces.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRMenuOnlyHeader.h"
#include "LYRPathElement.h"

// What can be done with the selected object: enter it or edit its definition, and the entries that the object itself brings. In
// menus it is a submenu named after the object. The submenu shows only while the header is available.
class LYRFrmActivateHeader : public LYRMenuOnlyHeader<LYRCommandHeaderWithCSO> {
  LYR_HEADER_KIND(LYRFrmActivateHeader, LYRCommandHeaderWithCSO)
 public:
  explicit LYRFrmActivateHeader(const LYRString& id);

  // "Edit" or "Definition...": the first entry, while IsPathActivable.
  const LYRUnicodeString& GetActionName() const { return _actionName; }
  LYRPathElement* GetCurrentPath() const { return _path.Get(); }  // its leaf is what the submenu is for; null: none, or several
  bool IsPathActivable() const { return _activable; }             // the object can be entered or edited
  bool WithOpenInNewWindow() const { return _opensInNewWindow; }
  LYRCmdAccess* GetTopClientAccess() const;  // first of the other entries, or null
  LYRUnicodeString GetHeaderTitle() const;   // of the submenu

  LYRCommand* StartCommand() override;  // answers null, also when the command has started
  using LYRCommandHeader::StartCommand;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override;
  void CheckCSO(LYRCSO* selectionOrNull) override;

 protected:
  LYRFrmActivateHeader(const LYRFrmActivateHeader& source);
  void DeleteCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id) override;

 private:
  void Prepare();
  // CheckElement, CheckSeveral and SetCurrentProperties answer whether there is something to do with the selection.
  bool CheckElement(LYRBaseUnknown* element);
  bool CheckSeveral(const LYRCSO& selection);
  bool SetCurrentProperties(LYRBaseUnknown* objectOrNull, const LYRPathElement* pathOrNull);
  bool CollectSubMenus(const LYRCSO& selection);  // false: one of the objects brings no entries
  void UpdateClientAccess();
  bool CanOpenInNewWindow(const LYRPathElement& path) const;
  void SituationChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRUnicodeString _editTitle, _definitionTitle, _severalTitle, _actionName;
  LYRHandle<LYRPathElement> _path;
  std::vector<LYRIContextualSubMenu_var> _subMenus;  // submenus of the selected objects, one for each class
  bool _mixed = false;                               // true: the menu shows only the entries that all _subMenus have
  LYRHandle<LYRCmdAccess> _clientAccess;
  bool _activable = false, _opensInNewWindow = false;
  LYRWeak<LYRCmdRep> _contextualRep;  // while it shows, the header stays as it is
};
