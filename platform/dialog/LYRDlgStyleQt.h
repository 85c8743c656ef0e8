#pragma once

#include <QColor>
#include <QPalette>

class QToolBar;
class QWidget;

// Gives the program plain bars and title bars, thin lines and airy lists, unless the desktop has chosen a style.
void LYRDlgChooseStyle();
bool LYRDlgIsDark(const QPalette& palette);
const QToolBar* LYRDlgFindFootBar(const QWidget* inside);  // the toolbar that holds `inside`, if docked at the bottom; else null
QColor LYRDlgBarColor(const QPalette& palette);
QColor LYRDlgEmptyColor(const QPalette& palette);                // of the area behind the document windows
QColor LYRDlgLineColor(const QPalette& palette);                 // of thin lines between areas
void LYRDlgFillBackground(QWidget* widget, bool filled = true);  // with the colour of windows; false: what lies below shows

// What is selected, in views and trees alike. Texts on it are black.
constexpr QRgb kLYRDlgSelected = 0xFFFF8000;
