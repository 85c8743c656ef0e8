#pragma once

#include <QColor>
#include <QPalette>

// Makes Qt's own style, where the desktop has chosen no other, draw plain toolbars.
void LYRDlgChooseStyle();
QColor LYRDlgBarColor(const QPalette& palette);
