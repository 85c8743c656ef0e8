#pragma once

#include <QColor>
#include <QPalette>

class QToolBar;
class QWidget;

// Gives the program plain bars and title bars, thin lines and airy lists, unless the desktop has chosen a style.
void LYRDlgChooseStyle();
bool LYRDlgIsDark(const QPalette& palette);
const QToolBar* LYRDlgFindFootBar(const QWidget* inside);  // the toolbar around it, at the foot of a main window; or null
QColor LYRDlgBarColor(const QPalette& palette);
QColor LYRDlgEmptyColor(const QPalette& palette);                // where documents will be
QColor LYRDlgLineColor(const QPalette& palette);                 // of thin lines between areas
void LYRDlgFillBackground(QWidget* widget, bool filled = true);  // with the colour of windows; false: what lies below shows

// What is selected, in views and trees alike. Texts on it are black.
constexpr QRgb kLYRDlgSelected = 0xFFFF8000;
