#pragma once

#include "LYRCommand.h"

class LYRAfrModelView;
class LYRCmdAccess;
class LYRDialog;

// What shows an entry of the access tree: in a menu or toolbar through a widget, in the newer bars through a component view.
//
// A rep owns neither entry nor widget. Who made it ends the widget first, then the rep; the widget may die before, with its menu.
class LYRCmdRep : public LYRCommand {
 public:
  LYRCmdRep(LYRCmdAccess* accessOrNull, LYRCommand* parent);

  virtual LYRCmdAccess* GetAccess() const;  // this and the next two: null once it is gone
  virtual LYRDialog* GetParent() const;     // in which its widget was made
  virtual LYRDialog* GetDialog() const;     // its widget
  virtual void SetDialog(LYRDialog* widgetOrNull);
  virtual void Free();  // the user can use it
  virtual void Freeze();

  // A toolbar that stays while the workshop changes takes its buttons over. It asks all of them whether they can do that; if so,
  // they forget the old header and look up the new one. UpdateContext answers 0 when there is none to show.
  virtual int ContextCanChange() { return 0; }
  virtual int ForgetContext() { return 0; }
  virtual int UpdateContext() { return 0; }

  // The widget is dragged, and let go. Both tell the father with an LYRFrameDnDNotification.
  virtual void DoStartDrag(LYRCommand* from, LYRNotification* n);
  virtual void DoEndDrop(LYRCommand* from, LYRNotification* n);

 protected:
  // From the widget, when it is its father.
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  HRESULT GetAccessRepresentationType(LYRString& type) const;  // E_FAIL: classic menus and toolbars
  LYRAfrModelView* GetAccessView() const;
  void SetAccessView(LYRAfrModelView* viewOrNull);
  void DeleteAccessView();                        // and its widget
  void SetDialogMember(LYRDialog* widgetOrNull);  // and nothing else

 private:
  LYRWeak<LYRCmdAccess> _access;
  LYRWeak<LYRCommand> _parent;
  LYRWeak<LYRDialog> _dialog;
  LYRWeak<LYRAfrModelView> _view;
};
