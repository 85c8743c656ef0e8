#pragma once

#include "LYRDlgFaceQt.h"

// The Qt side of windows. It sends WindMove, WindSize and WindClose, and hides while a parent LYRDlgDecorator is hidden.
class LYRDlgWindowFace : public LYRDlgFace {
 public:
  using LYRDlgFace::LYRDlgFace;

  void ShowTitle() override;
  void ShowVisibility() override;
  void ShowPlace() override;
  void ShowSize() override;
  void Join(LYRDlgFace* parentOrNull) override;
  void Leave(LYRDlgFace* parentOrNull) override;
  void Complete() override;
  void End() override;

  virtual QString TitleOnScreen() const { return PlainTitle(); }
  virtual void BringToFront();
  virtual bool StaysWithoutDecorator() const { return false; }  // true: shows although its decorator is hidden
  bool IsWanted() const;                                        // whether it has to show now

  QPointer<QWidget> viewer;  // gets the keyboard when the window becomes active

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;
  virtual void CloseWanted();  // called when the user wants to close the window
  virtual void PutOnScreen(bool shown);
  void TellRect();  // sends WindMove and WindSize soon, once for all changes until then

 private:
  void LookForTitles();
  void SendRect();

  LYRDlgRect _told = {0, 0, -1, -1};
  bool _tellingRect = false;
};

QPoint LYRDlgOntoScreen(QPoint place, const QSize& size);  // the place; when no screen shows it, one on the first screen
// Chooses the window that a box stands over. That is its parent, if the parent is a box itself; else `asker`, if that is a box;
// else a view in full screen; else the parent. Call it before the box shows. `asker` is the active window, or null.
void LYRDlgChooseWindowBelow(QWidget& box, const QWidget* asker = nullptr);
QWidgetList LYRDlgFindOpenBoxes();  // those that show, modal or not; no panels
void LYRDlgEnterHelpMode();         // see LYRDlgWindow::QueryHelpOnContext
