#pragma once

#include "LYRCommandHeaderWithCSO.h"
#include "LYRPathElement.h"

class LYRFrmEditor;

// Enters the selected object. It looks for one that can be entered or edited, from the selected one upwards.
class LYRFrmActivateHeader : public LYRCommandHeaderWithCSO {
  LYR_HEADER_KIND(LYRFrmActivateHeader, LYRCommandHeaderWithCSO)
 public:
  explicit LYRFrmActivateHeader(const LYRString& id);

  const LYRUnicodeString& GetActionName() const { return _actionName; }
  LYRPathElement* GetCurrentPath() const { return _path.Get(); }  // down to the object that it acts on; null when none
  bool IsPathActivable() const { return _activable; }

  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;  // titled after what it would do
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void CheckCSO(LYRCSO* selectionOrNull) override;

 protected:
  LYRFrmActivateHeader(const LYRFrmActivateHeader& source);
  void DeleteCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id) override;

 private:
  void Init();
  bool SetCurrentProperties(LYRBaseUnknown* object, LYRPathElement* path);
  void UIActiveObjectChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRUnicodeString _editTitle, _definitionTitle, _actionName;
  LYRHandle<LYRPathElement> _path;
  bool _activable = false;
};
