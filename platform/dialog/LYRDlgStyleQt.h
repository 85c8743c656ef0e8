#pragma once

#include <QColor>
#include <QPalette>

// Makes Qt's own style, where the desktop has chosen no other, draw plain toolbars.
void LYRDlgChooseStyle();
QColor LYRDlgBarColor(const QPalette& palette);

// What is selected, in views and trees alike. Texts on it are black.
constexpr QRgb kLYRDlgSelected = 0xFFFF8000;
