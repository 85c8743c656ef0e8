// What a user of the running program can get at now.
#pragma once

#include <functional>
#include <QPointer>
#include <QWidget>
#include <vector>

class QMdiArea;

typedef std::function<void()> Deed;

struct Target {
  QString name;  // as it shows
  QPointer<QWidget> widget;
  QPoint place;
};

// Menus, entries, buttons, fields and rows of lists. While a menu is open, only its entries; in a modal box, only what it holds.
std::vector<Target> GetTargets();
QStringList GetBoxTexts();  // of labels, buttons, columns and choices in boxes
QStringList GetBlanks();    // texts, pictures and names that are missing in menus and bars: see User::Blanks
QWidget* GetFrontWindow();
QMdiArea* GetDocumentArea();
QWidget* GetView();  // the picture in the current document's window, or null

void DoubleClick(QPointer<QWidget> widget, Qt::MouseButton button, Qt::KeyboardModifiers keys, QPoint place);

// Answers something that a user could do now, and describes it in `what`. In the same state, a number chooses the same deed.
Deed Roam(unsigned number, QString& what);
