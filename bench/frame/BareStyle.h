#pragma once

#include <QApplication>
#include <QStyle>

// While a BareStyle lives, Qt's own style paints all widgets: benchmarks compare ours with plain widgets of Qt.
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
