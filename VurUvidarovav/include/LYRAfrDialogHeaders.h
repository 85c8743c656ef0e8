// Headers whose buttons, or whose commands, are about dialog elements.
#pragma once

#include "LYRCommandHeader.h"

// Shows as a control that an add-on builds. For the late type "Scale" it brings an extension of "LYRAfrDialogHeaderRepScale" that
// answers LYRIAfrCommandHeaderRep, and makes an LYRAfrCommandHeaderRep for each place.
class LYRAfrDialogCommandHeader : public LYRCommandHeader {
  LYR_CLASS(LYRAfrDialogCommandHeader)
 public:
  LYRAfrDialogCommandHeader(const LYRString& id, int state) : LYRCommandHeader(id, state) {}
  LYRCommandHeader* Clone() override { return new LYRAfrDialogCommandHeader(*this); }
  const LYRString& GetTypeLate() const { return _lateType; }
  void SetTypeLate(const LYRString& lateType) { _lateType = lateType; }

  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override { EndRep(starter); }
  bool HasOwnControl() const override { return true; }
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }

 protected:
  template <class... Rest>
  explicit LYRAfrDialogCommandHeader(const LYRString& id, const LYRString& library, Rest... rest)
      : LYRCommandHeader(id, library, rest...) {}
  LYRAfrDialogCommandHeader(const LYRAfrDialogCommandHeader& source) = default;

 private:
  LYRString _lateType;
};

struct LYRAfrDialogCommandHeaderFactory {
  static LYRBaseUnknown* LYRCreateDialogCommandHeader(const LYRString& id, const LYRString& resourceFile,
                                                      const LYRString& lateType, int state);
};
LYRBaseUnknown* CreateDialogCmdHdrArgs(const LYRString& id, const LYRString& resourceFile, const LYRString& lateType,
                                       const LYRString& framework, LYRFrmState state);

// Shows and hides one part of the main window, and is checked while that shows. A part of type "CAfr" is a component, known by
// its name; any other one is the linked object, as LYRAfrDisplay takes it.
struct LYRAfrDialogDisplayArg {
  LYRUnicodeString type, value;  // type "LYRString": the value is the component's name
};
class LYRAfrDialogDisplayCheckHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRAfrDialogDisplayCheckHeader, LYRCommandHeader)
 public:
  LYRAfrDialogDisplayCheckHeader(const LYRString& id, LYRBaseUnknown* elementOrNull, const LYRString& elementType,
                                 const LYRAfrDialogDisplayArg* argument);
  LYR_EVENT(Statusbar_Visibility_Change_Event)  // on the status bar, when the user has shown or hidden it

  LYRBaseUnknown_var GetLinkedElement() const;  // empty: none, or gone
  void SetLinkedElement(LYRBaseUnknown* element);
  const LYRString& GetLinkedElementType() const { return _elementType; }
  const LYRString& GetCAfrLinkedElementName() const { return _componentName; }
  void SetCAfrLinkedElementName(const LYRString& name);  // of type "CAfr" only

  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRAfrDialogDisplayCheckHeader(const LYRAfrDialogDisplayCheckHeader& source);

 private:
  void SetArguments();
  void FollowElement();
  void ShowState();
  void ElementCB(LYRCallbackEvent event, void* element, LYRNotification* n, void* clientData, LYRCallback id);

  LYRBaseUnknown_WR _element;
  LYRString _elementType, _componentName;
};
