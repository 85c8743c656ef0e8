#pragma once

#include "LYRCmdWorkshop.h"
#include "LYRIFrmEditorCtxMenu.h"

// Derive an extension of an editor's class from it, and the contextual menu of those editors stands in the declarative file
// "<class>_EditorCtxMenu.xml", or under the name that is set.
class LYREFrmEditorCtxMenu : public LYRIFrmEditorCtxMenu {
  LYR_CLASS(LYREFrmEditorCtxMenu)
 public:
  LYRCmdAccess* GetEditorContextualMenu() override;
  void SetEditorContextualName(const LYRString& name) override;  // a menu that has been read stays
  unsigned char AllowCommandHeaderInCtxMenu(const LYRString&) override { return 1; }

 protected:
  const LYRString& GetEditorContextualName() const { return _name; }

 private:
  LYRString _name;
  LYRHandle<LYRCmdAccess> _menu;
  LYRWeak<LYRCmdWorkshop> _workshop;  // whose headers were loaded last
  bool _looked = false;               // for the menu of that name; a file without one is not read again
};
