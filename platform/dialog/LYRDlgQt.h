#pragma once

// The Qt side of the dialog library, for its own sources, for the platform libraries above it and for tests. The classes
// behind the widgets of this library are declared in LYRDlgFaceQt.h.

class LYRDialog;
class LYRString;
class LYRUnicodeString;
class QAction;
class QIcon;
class QPixmap;
class QString;
class QWidget;

// The Qt widget or action behind a dialog. Null if the dialog has none, or has ended.
QWidget* LYRDlgWidget(const LYRDialog* dialog);
QAction* LYRDlgAction(const LYRDialog* dialog);  // menu items

// Makes `widget` the Qt object of `dialog`. Call it in the dialog's constructor. The Qt object then belongs to the dialog, which
// sets its name, size, visibility, sensitivity and place in the parent, and has Qt delete it when the dialog ends.
void LYRDlgSetWidget(LYRDialog* dialog, QWidget* widget);

// The nearest dialog upwards from a Qt widget; null when it belongs to none.
LYRDialog* LYRDlgFromWidget(const QWidget* widget);

// The icon that the resource catalog "Icons" gives to the name; else the theme's icon of that name; else a picture file beside
// the catalogs. Null: there is none. Each name is looked up only once.
QIcon LYRDlgIcon(const LYRString& name);

// Picture of that name beside the catalogs, else the icon in its natural size; null when there is neither.
QPixmap LYRDlgImage(const LYRString& name);

// A tooltip that shows the text as it is written. Qt would take a text that looks like HTML for HTML, and read files that it
// names.
QString LYRDlgTooltip(const QString& text);

// Puts open dialog boxes in front again. Call it when a view has taken the whole screen or given it back.
void LYRDlgTakeBoxesAlong();

// Asks the program whether the desktop may end the session.
bool LYRDlgMaySessionEnd();
