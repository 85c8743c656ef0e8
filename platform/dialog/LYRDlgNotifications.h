#pragma once

#include "LYRBase.h"
#include "LYRDlgDragNotification.h"

// The notifications of the widgets. Each kind is a class, LYRDlgXNotification, since subscriptions match by class.
//
// A widget class says with LYR_SENDS(X) that it sends X. Callers subscribe with GetXNotification(), always the same prototype:
//   AddAnalyseNotificationCB(button, LYRDlgPushButton::GetPushBActivateNotification(), &MyBox::OnClick);
// A notification without data is sent as that prototype; one with data is made on the stack each time.

#define LYR_DLG_NOTIFICATION(X, Base)           \
  class LYRDlg##X##Notification : public Base { \
    LYR_CLASS(LYRDlg##X##Notification)          \
   public:                                      \
    using Base::Base;                           \
  };
#define LYR_DEFINE_DLG_NOTIFICATION(X, Base) LYR_DEFINE_CLASS(LYRDlg##X##Notification, Base)

#define LYR_SENDS(X) \
  static LYRNotification* Get##X##Notification() { return LYRDlgPrototype<LYRDlg##X##Notification>(); }

template <class N>
LYRNotification* LYRDlgPrototype() {
  static LYRNotification* const prototype = new N;
  return prototype;
}

// Bases of the notifications that carry data.

class LYRDlgVisibilityValue : public LYRNotification {
  LYR_CLASS(LYRDlgVisibilityValue)
 public:
  explicit LYRDlgVisibilityValue(int visibility = 0);
  int GetVisibility() const;  // LYRDlgShown or LYRDlgHidden

 private:
  int _visibility;
};

class LYRDlgHelpValue : public LYRNotification {
  LYR_CLASS(LYRDlgHelpValue)
 public:
  explicit LYRDlgHelpValue(const LYRUnicodeString& longHelpId = LYRUnicodeString());
  const LYRUnicodeString& GetLongHelpId() const;  // of the clicked widget, or of its nearest parent that has one; else empty

 private:
  LYRUnicodeString _longHelpId;
};

class LYRDlgPathValue : public LYRNotification {
  LYR_CLASS(LYRDlgPathValue)
 public:
  explicit LYRDlgPathValue(const LYRUnicodeString& path = LYRUnicodeString());
  const LYRUnicodeString& GetPath() const;  // full path of the file

 private:
  LYRUnicodeString _path;
};

#define LYR_DLG_NOTIFICATIONS(ROW)                            \
  /* every widget */                                          \
  ROW(Visibility, LYRDlgVisibilityValue)                      \
  ROW(DragButton, LYRDlgDragNotification)                     \
  ROW(EndDrop, LYRDlgDragNotification)                        \
  ROW(CancelDrag, LYRDlgDragNotification)                     \
  ROW(DragEnter, LYRDlgDragNotification)                      \
  ROW(DragOver, LYRDlgDragNotification)                       \
  ROW(DragLeave, LYRDlgDragNotification)                      \
  ROW(Drop, LYRDlgDragNotification)                           \
  /* windows; toolbars send WindClose, too */                 \
  ROW(WindClose, LYRNotification)                             \
  ROW(WindMove, LYRNotification)                              \
  ROW(WindSize, LYRNotification)                              \
  ROW(ContextHelp, LYRDlgHelpValue)                           \
  /* main window */                                           \
  ROW(DropFile, LYRDlgPathValue)                              \
  ROW(Escape, LYRNotification)                                \
  ROW(Logo, LYRNotification)                                  \
  ROW(Session, LYRNotification)                               \
  ROW(KeyboardEarly, LYRNotification)                         \
  /* document windows; panels send MDIMinimize, too */        \
  ROW(MDIActivate, LYRNotification)                           \
  ROW(MDIRestore, LYRNotification)                            \
  ROW(MDIMinimize, LYRNotification)                           \
  ROW(MDIMaximize, LYRNotification)                           \
  /* standard buttons of boxes, notify windows, file boxes */ \
  ROW(DiaOK, LYRNotification)                                 \
  ROW(DiaAPPLY, LYRNotification)                              \
  ROW(DiaCANCEL, LYRNotification)                             \
  ROW(DiaCLOSE, LYRNotification)                              \
  ROW(NotifyOK, LYRNotification)                              \
  ROW(NotifyYes, LYRNotification)                             \
  ROW(NotifyNo, LYRNotification)                              \
  ROW(FileOK, LYRNotification)                                \
  ROW(FileCancel, LYRNotification)                            \
  /* toolbars and menu items */                               \
  ROW(WindDock, LYRNotification)                              \
  ROW(MenuIActivate, LYRNotification)                         \
  ROW(ChkIModify, LYRNotification)                            \
  ROW(RadIModify, LYRNotification)                            \
  /* buttons */                                               \
  ROW(PushBActivate, LYRNotification)                         \
  ROW(ChkBModify, LYRNotification)                            \
  ROW(ChkBDoubleClick, LYRNotification)                       \
  ROW(RadBModify, LYRNotification)                            \
  ROW(IBoxSelect, LYRNotification)                            \
  /* fields and lists */                                      \
  ROW(EditModify, LYRNotification)                            \
  ROW(EditModifyExt, LYRNotification)                         \
  ROW(ComboSelect, LYRNotification)                           \
  ROW(ComboModify, LYRNotification)                           \
  ROW(ComboModifyExt, LYRNotification)                        \
  ROW(ComboEditModify, LYRNotification)                       \
  ROW(ListSelect, LYRNotification)                            \
  ROW(ListActivate, LYRNotification)                          \
  ROW(ListClick, LYRNotification)

LYR_DLG_NOTIFICATIONS(LYR_DLG_NOTIFICATION)
