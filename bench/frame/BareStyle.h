#pragma once

#include <QApplication>
#include <QStyle>

// The bare program beside ours is painted by Qt's own style, as long as this stands.
class BareStyle {
 public:
  BareStyle() : _ours(QApplication::style()) {
    _ours->setParent(nullptr);  // or Qt deletes it
    QApplication::setStyle("fusion");
  }
  ~BareStyle() { QApplication::setStyle(_ours); }

 private:
  QStyle* _ours;
};
