#pragma once

class QWidget;

// Watches a window, a menu or a toolbar for what concerns the widget under the pointer: right clicks, drags, help texts.
void LYRDlgWatchPointer(QWidget* window);
