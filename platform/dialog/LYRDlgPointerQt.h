#pragma once

class QWidget;

// Lets the widgets in a window, menu or toolbar open their contextual menus, take part in drags and show their help.
void LYRDlgWatchPointer(QWidget* window);
