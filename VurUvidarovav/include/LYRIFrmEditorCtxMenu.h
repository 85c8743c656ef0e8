#pragma once
#include "LYRBase.h"

class LYRCmdAccess;
class LYRFrmEditor;

class LYRIFrmEditorCtxMenu : public LYRBaseUnknown {  // an editor that brings its contextual menu, or keeps commands out of it
 public:
  virtual LYRCmdAccess* GetEditorContextualMenu() = 0;  // first entry, or null
  virtual void SetEditorContextualName(const LYRString& name) = 0;
  virtual unsigned char AllowCommandHeaderInCtxMenu(const LYRString& headerId) = 0;  // 1: yes
};
LYR_INTERFACE(LYRIFrmEditorCtxMenu)

LYRCmdAccess* LYRGetCtxMenuOf(LYRFrmEditor* editor);  // its own, else that of its active object; first entry, or null
