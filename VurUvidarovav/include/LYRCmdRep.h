#pragma once

#include "LYRCommand.h"

class LYRAfrModelView;
class LYRCmdAccess;
class LYRDialog;

// Shows an entry of the access tree: in a menu or toolbar by a widget, in the bars of the new look by a component view.
//
// A rep owns neither its entry nor its widget. Whoever has made the rep ends the widget first, then the rep. A widget also ends
// with the menu that it stands in: GetDialog answers null then.
class LYRCmdRep : public LYRCommand {
 public:
  LYRCmdRep(LYRCmdAccess* accessOrNull, LYRCommand* parent);

  virtual LYRCmdAccess* GetAccess() const;  // the entry; null once it is gone
  virtual LYRDialog* GetParent() const;     // the menu or toolbar; null once it is gone
  virtual LYRDialog* GetDialog() const;     // the widget; null once it is gone
  virtual void SetDialog(LYRDialog* widgetOrNull);
  // Free enables the widget, Freeze disables it. For reps of add-ons nobody calls them.
  virtual void Free();
  virtual void Freeze();

  // When the workshop changes, a toolbar keeps its buttons if ContextCanChange of each answers 1. Then ForgetContext drops the
  // old header, and UpdateContext looks up the new one. UpdateContext answers 0 when the button has to be made anew.
  // The top bar of the new look calls UpdateContext without ForgetContext.
  virtual int ContextCanChange() { return 0; }
  virtual int ForgetContext() { return 0; }
  virtual int UpdateContext() { return 0; }

  // Called when the user begins to drag the widget, and when the drag ends. Both send the father an LYRFrameDnDNotification.
  virtual void DoStartDrag(LYRCommand* from, LYRNotification* n);
  virtual void DoEndDrop(LYRCommand* from, LYRNotification* n);

 protected:
  // Calls DoStartDrag and DoEndDrop when the user drags the widget. The rep has to be the father of the widget for that.
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  HRESULT GetAccessRepresentationType(LYRString& type) const;  // E_FAIL: classic menus and toolbars
  LYRAfrModelView* GetAccessView() const;
  void SetAccessView(LYRAfrModelView* viewOrNull);
  void DeleteAccessView();                        // with its widget
  void SetDialogMember(LYRDialog* widgetOrNull);  // without what derived classes add to SetDialog

 private:
  LYRWeak<LYRCmdAccess> _access;
  LYRWeak<LYRCommand> _parent;
  LYRWeak<LYRDialog> _dialog;
  LYRWeak<LYRAfrModelView> _view;
};
