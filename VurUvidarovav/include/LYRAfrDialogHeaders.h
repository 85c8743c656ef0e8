#pragma once

#include "LYRCommandHeader.h"

// A header that shows as a control of an add-on. The add-on brings the class that makes the control: an LYRIAfrCommandHeaderRep.
// If the header's late type is "Scale", make this class an extension of "LYRAfrDialogHeaderRepScale" (LYR_DEFINE_EXTENSION).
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

// Functions that make an LYRAfrDialogCommandHeader. The current header table owns it. resourceFile: catalog of its texts.
struct LYRAfrDialogCommandHeaderFactory {
  static LYRBaseUnknown* LYRCreateDialogCommandHeader(const LYRString& id, const LYRString& resourceFile,
                                                      const LYRString& lateType, int state);
};
LYRBaseUnknown* CreateDialogCmdHdrArgs(const LYRString& id, const LYRString& resourceFile, const LYRString& lateType,
                                       const LYRString& framework, LYRFrmState state);

// Names the component that an LYRAfrDialogDisplayCheckHeader shows: type "LYRString", value the name. Pass null instead
// when the header shows something else, such as the status bar.
struct LYRAfrDialogDisplayArg {
  LYRUnicodeString type, value;
};
// Shows and hides one part of the main window, and is checked while the part shows. With the element type "CAfr" the part is a
// component, found by its name; with any other type it is the linked element: the status bar, the LYRCmdContainer of a toolbar,
// or any other widget.
class LYRAfrDialogDisplayCheckHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRAfrDialogDisplayCheckHeader, LYRCommandHeader)
 public:
  LYRAfrDialogDisplayCheckHeader(const LYRString& id, LYRBaseUnknown* elementOrNull, const LYRString& elementType,
                                 const LYRAfrDialogDisplayArg* argument);
  LYR_EVENT(Statusbar_Visibility_Change_Event)  // announced on the status bar when the user has shown or hidden it

  LYRBaseUnknown_var GetLinkedElement() const;     // empty: none, or gone
  void SetLinkedElement(LYRBaseUnknown* element);  // null: no change
  const LYRString& GetLinkedElementType() const { return _elementType; }
  const LYRString& GetCAfrLinkedElementName() const { return _componentName; }
  void SetCAfrLinkedElementName(const LYRString& name);  // does nothing unless the element type is "CAfr"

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
