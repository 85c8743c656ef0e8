#pragma once

#include "LYRCmdWorkshop.h"
#include "LYRIFrmEditorCtxMenu.h"

// Base for an extension of an editor's class. The extension needs an LYR_ADAPTER for LYRIFrmEditorCtxMenu. It reads the
// contextual menu of the editor from the file "<editor's class>_EditorCtxMenu.xml" in app/resources/ApplicationFrame. Write the
// file like an add-in (docs/add-ons.md), with LYRCmdAccessChain in place of LYRCmdAddin and the entries directly in it.
//
// All documents with an LYRDocumentEditing have the same class of editor, LYRFrmObjectEditor. For the menu of one document type,
// derive from LYRExtIContextualMenu instead, and extend the class of the documents.
class LYREFrmEditorCtxMenu : public LYRIFrmEditorCtxMenu {
  LYR_CLASS(LYREFrmEditorCtxMenu)
 public:
  LYRCmdAccess* GetEditorContextualMenu() override;
  void SetEditorContextualName(const LYRString& name) override;  // replaces <editor's class>; call it in your constructor
  unsigned char AllowCommandHeaderInCtxMenu(const LYRString&) override { return 1; }  // allows all; override it to keep some out

 protected:
  const LYRString& GetEditorContextualName() const { return _name; }

 private:
  LYRString _name;
  LYRHandle<LYRCmdAccess> _menu;
  LYRWeak<LYRCmdWorkshop> _workshop;  // for which the headers of the file were loaded last
  bool _looked = false;               // true: _menu was read from the file, or is null because there is none
};
