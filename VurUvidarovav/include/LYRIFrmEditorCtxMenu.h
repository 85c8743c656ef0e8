#pragma once
#include "LYRBase.h"

class LYRCmdAccess;
class LYRDialog;
class LYRFrmEditor;

class LYRIFrmEditorCtxMenu : public LYRBaseUnknown {  // an editor that brings its contextual menu, or keeps commands out of it
 public:
  virtual LYRCmdAccess* GetEditorContextualMenu() = 0;              // first entry, which the editor keeps; null: the usual menu
  virtual void SetEditorContextualName(const LYRString& name) = 0;  // the frame does not call it: see LYREFrmEditorCtxMenu
  virtual unsigned char AllowCommandHeaderInCtxMenu(const LYRString& headerId) = 0;  // 1: yes
};
LYR_INTERFACE(LYRIFrmEditorCtxMenu)

// Answers the first entry of the contextual menu that the editor has in the view. Null: there is none. Do not release it.
LYRCmdAccess* LYRGetCtxMenuOf(LYRFrmEditor* editor);
// Gives a control, such as a list of the document's objects, the contextual menu that the editor has in the view.
void LYRAddCtxMenuOf(LYRFrmEditor* editor, LYRDialog* control);
