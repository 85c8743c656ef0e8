#pragma once

#include <QFrame>
#include <QToolButton>

#include "LYRDlgButtonFaceQt.h"
#include "LYRDlgIconBox.h"

// The Qt side of an icon box: a button that stands for one of the children, and a popup that holds them all.
class LYRDlgIconBoxFace : public LYRDlgFace {
 public:
  explicit LYRDlgIconBoxFace(LYRDlgIconBox* dialog);
  static LYRDlgIconBoxFace* Above(const LYRDialog* button);  // face of the icon box around the button; null: there is none

  void ShowHelp() override { Refresh(); }  // the help of Shown(), else that of the box
  QWidget* Area() override { return _popup; }
  void Insert(LYRDlgFace* child) override;
  void Remove(LYRDlgFace* child) override;
  void ShowChild(LYRDlgFace* child, bool shown) override;

  LYRDlgButtonFace* Shown() const;  // the selected child, even when hidden, else the first visible one; null: none
  void Select(LYRDialog* childOrNull);
  void Pick(LYRDialog* child);  // closes the popup and selects the child; sends nothing
  void Open();                  // opens the popup
  void Close();
  void ChildChanged(const LYRDlgButtonFace* child);

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  QToolButton* Button() const { return static_cast<QToolButton*>(Widget()); }
  void Refresh();
  void Arrange();
  QPoint PlaceOfPopup() const;

  QFrame* _popup;
};
