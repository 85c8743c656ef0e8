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

std::vector<Target> GetTargets();  // menus, entries, buttons, rows of lists. An open menu takes all clicks, then an open box
QStringList GetBoxTexts();         // of labels, buttons, columns and choices in boxes
QStringList GetBlanks();  // entries of all menus without a text; buttons without text and picture, or with a picture alone
QWidget* GetFrontWindow();
QMdiArea* GetDocumentArea();
QWidget* GetView();  // the picture in the current document's window, or null

void DoubleClick(QPointer<QWidget> widget, Qt::MouseButton button, Qt::KeyboardModifiers keys, QPoint place);

// Something that a user could do now; the same number in the same state: the same deed.
Deed Roam(unsigned number, QString& what);
