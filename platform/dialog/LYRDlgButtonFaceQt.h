#pragma once

#include <QAbstractButton>
#include <QIcon>
#include <QStyle>

#include "LYRDlgFaceQt.h"

// The Qt side of a button. In toolbars and icon boxes, and when it can be dragged, it looks like a toolbar button.
class LYRDlgButtonFace : public LYRDlgFace {
 public:
  enum Kind { Push, Check, Radio };
  typedef void (*Act)(LYRDialog* dialog, bool checked);  // what a click does
  LYRDlgButtonFace(LYRDialog* dialog, Kind kind, Act act);

  QAbstractButton* Button() const { return static_cast<QAbstractButton*>(Widget()); }
  const QIcon& Icon(QStyle::State state) const;
  bool HasIcon() const { return !_normal.isNull(); }
  bool ShowsText() const;
  bool IsOn() const { return Asked().state == LYRDlgCheckOn; }

  void ShowTitle() override;
  void ShowHelp() override;
  void ShowState() override;
  void ShowSensitivity() override;
  bool NameIsTitle() const override { return !HasIcon(); }

  // The second click of a double click, and a drag. `where` is the button, or the one that stands for it in its icon box.
  bool Gesture(QAbstractButton* where, QEvent* event);
  void CheckedWithoutClick();  // or the program has set it

  bool opensMenu = false;      // a click opens the contextual menu only
  bool textBelowIcon = false;  // which is large then

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  void Clicked();
  void ShowName();
  void Changed();  // the icon box shows it too

  const Kind _kind;
  const Act _act;
  const bool _inBar;
  QIcon _normal, _pressed, _focused;
  QPoint _pressedAt;
  bool _dragged = false;
};

QAbstractButton* LYRDlgFindButtonForEnter();  // the focused one, once a frame shows that it is; null: none
bool LYRDlgPressByEnter(int key);             // that one, when it is one of the two Enter keys
