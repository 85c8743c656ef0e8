#pragma once

#include <QAbstractButton>
#include <QIcon>
#include <QStyle>

#include "LYRDlgFaceQt.h"

// The Qt side of a button. In toolbars and icon boxes, and when it can be dragged, it looks like a toolbar button.
class LYRDlgButtonFace : public LYRDlgFace {
 public:
  enum Kind { Push, Check, Radio };
  // What a click does. For Check and Radio it has to set the state of the dialog, too: the face only shows it.
  typedef void (*Act)(LYRDialog* dialog, bool checked);
  LYRDlgButtonFace(LYRDialog* dialog, Kind kind, Act act);

  QAbstractButton* Button() const { return static_cast<QAbstractButton*>(Widget()); }
  const QIcon& Icon(QStyle::State state) const;
  bool HasIcon() const { return !_normal.isNull(); }
  bool ShowsText() const;
  // Shows the picture in place of the icon, and the emblem in a corner. Either may be null.
  void ShowPicture(const QIcon& picture, const QIcon& emblem);
  bool IsOn() const { return Asked().state == LYRDlgCheckOn; }

  void ShowTitle() override;
  void ShowHelp() override;
  void ShowState() override;
  void ShowSensitivity() override;
  bool NameIsTitle() const override { return !HasIcon(); }

  // Sends ChkBDoubleClick (see LYRDlgCheckButton) for a double click, and DragButton for a drag. False: the event is for the Qt
  // button. `where` is the Qt button that got the event: Button(), or the one of the icon box around it.
  bool Gesture(QAbstractButton* where, QEvent* event);
  // Called by the Qt button when it is checked or unchecked without a click. If assistive technology does that, it counts as a
  // click.
  void CheckedWithoutClick();

  bool opensMenu = false;      // a click opens the contextual menu only
  bool textBelowIcon = false;  // makes the icon large, too. Call ShowTitle after a change

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  void Clicked();
  void ShowName();
  QIcon Decorated(const QIcon& icon) const;  // with the picture and the emblem that ShowPicture was given
  void Changed();                            // tells the icon box, which may show this button

  const Kind _kind;
  const Act _act;
  const bool _inBar;
  QIcon _normal, _pressed, _focused;
  QIcon _picture, _emblem;
  QPoint _pressedAt;
  bool _dragged = false;
};

// The focused button, if it is drawn with a focus mark. Null: none, or a check box or radio button.
QAbstractButton* LYRDlgFindButtonForEnter();
bool LYRDlgPressByEnter(int key);  // if key is an Enter key, presses LYRDlgFindButtonForEnter(); false: has pressed none
