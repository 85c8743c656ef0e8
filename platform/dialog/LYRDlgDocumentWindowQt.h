#pragma once

#include <QMdiSubWindow>

#include "LYRDlgDialog.h"
#include "LYRDlgWindowFaceQt.h"

class LYRDlgMainFace;

// The Qt side of a document window. It stands in the main window, whatever its parent is.
class LYRDlgDocumentWindowFace : public LYRDlgWindowFace {
 public:
  LYRDlgDocumentWindowFace(LYRDlgDialog* dialog, LYRDlgMainFace* main);
  ~LYRDlgDocumentWindowFace() override;

  QMdiSubWindow* SubWindow() const { return static_cast<QMdiSubWindow*>(Widget()); }
  QWidget* Area() override { return _inside; }
  void Join(LYRDlgFace*) override;
  void Leave(LYRDlgFace*) override;
  void ShowTitle() override;
  void BringToFront() override;
  bool StaysWithoutDecorator() const override { return true; }

  int cascadeNumber = -1;  // its number in the cascade (LYRDlgMainFace::CascadePlace); -1: none yet
  bool isChanged = false;  // true: '*' stands before the title. Call ShowTitle after you set isChanged
  QString TitleOnScreen() const override { return (isChanged ? "*" : "") + PlainTitle(); }

  void Activated(bool again);  // called when the window has become the active one; again: no other document was active in between
  void SetState(Qt::WindowStates state);  // also shows the window if it was hidden

 protected:
  void PutOnScreen(bool shown) override;

 private:
  void StateChanged(Qt::WindowStates before, Qt::WindowStates now);

  QPointer<LYRDlgMainFace> _main;
  QWidget* _inside;
  bool _shownBefore = false;
};
