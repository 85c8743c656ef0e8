#pragma once

#include <QMenu>
#include <vector>

#include "LYRDlgFaceQt.h"

class LYRDlgContextualMenu;

// The Qt side of menus.
class LYRDlgMenuFace : public LYRDlgFace {
 public:
  using LYRDlgFace::LYRDlgFace;

  bool LaysOut() const override { return false; }
  void ShowTitle() override;
  void ShowPlace() override {}
  void ShowSize() override {}
  void Insert(LYRDlgFace* child) override;
  void Remove(LYRDlgFace* child) override;
  void TellOpenings();  // see LYRDlgSubMenu
};

// An entry of a menu.
class LYRDlgItemFace : public LYRDlgFace {
 public:
  typedef void (*Act)(LYRDialog* dialog, bool checked);  // runs when the user chooses the entry
  LYRDlgItemFace(LYRDialog* dialog, Act act);

  void ShowTitle() override;
  void ShowState() override;

  static void Dress(LYRDlgFace* face);  // shows the dialog's title, keys and icon in its action
};

class LYRDlgContextualMenuFace : public LYRDlgMenuFace {
 public:
  explicit LYRDlgContextualMenuFace(LYRDlgContextualMenu* dialog);

  QMenu* Menu() const { return static_cast<QMenu*>(Widget()); }
  void Join(LYRDlgFace* parentOrNull) override;
  void Leave(LYRDlgFace* parentOrNull) override;
  void ShowVisibility() override {}

  void Open(const QPoint& place, LYRDialog* originOrNull, bool above = false);  // place: on the screen
  void Close();
  LYRDialog* Origin() const { return _origin.Get(); }
  LYRDialog* UnderPointer() const { return _underPointer.Get(); }  // see LYRDlgContextualMenu::GetUnderPointer

  // Lives while the handlers of a chosen entry run. The contextual menu sends Visibility with LYRDlgHidden only after that.
  class Choice {
   public:
    explicit Choice(const LYRDialog* item);
    ~Choice();

   private:
    LYRWeak<LYRDialog> _menu;
  };

 protected:
  bool eventFilter(QObject* menu, QEvent* event) override;

 private:
  std::vector<LYRWeak<LYRDialog>> Items() const;
  void Tell(int visibility);
  void FinishUnlessChoosing();
  void Finish();

  enum { Closed, Opened, Leaving } _state = Closed;
  int _choices = 0;
  LYRWeak<LYRDialog> _origin, _underPointer;
  std::vector<LYRWeak<LYRDialog>> _itemsFromBefore;  // items made before the menu opened; the others end when it closes
};
