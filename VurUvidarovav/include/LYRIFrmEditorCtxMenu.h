#pragma once
#include "LYRBase.h"

class LYRCmdAccess;
class LYRDialog;
class LYRFrmEditor;

class LYRIFrmEditorCtxMenu : public LYRBaseUnknown {  // an editor that brings its contextual menu, or keeps commands out of it
 public:
  virtual LYRCmdAccess* GetEditorContextualMenu() = 0;  // first entry, or null
  virtual void SetEditorContextualName(const LYRString& name) = 0;
  virtual unsigned char AllowCommandHeaderInCtxMenu(const LYRString& headerId) = 0;  // 1: yes
};
LYR_INTERFACE(LYRIFrmEditorCtxMenu)

LYRCmdAccess* LYRGetCtxMenuOf(LYRFrmEditor* editor);  // its own, else that of its active object; first entry, or null
// What it offers in the view, it offers on this control, too: a list of the document's objects, say.
void LYRAddCtxMenuOf(LYRFrmEditor* editor, LYRDialog* control);
