#pragma once

#include <QObject>
#include <QPointer>
#include <QString>
#include <vector>

#include "LYRApplication.h"
#include "LYRDialog.h"
#include "LYRDlgQt.h"

class LYRDlgFace;
class QAction;
class QWidget;

// What callers asked of a widget. It answers from here; the face shows it.
struct LYRDialogData {
  LYRDialog* parent = nullptr;    // on screen
  LYRDialog* owner = nullptr;     // ends it: the parent, or after Reparent(nullptr) the last one
  std::vector<LYRDialog*> owned;  // in order of creation
  LYRDlgStyle style = 0;

  int visibility = LYRDlgShown;
  int sensitivity = LYRDlgSensitive;
  LYRUnicodeString title;
  bool titled = false;  // SetTitle was called; else the title comes from the catalogs of the window
  LYRUnicodeString catalogTitle;
  LYRUnicodeChar mnemonic = 0;
  LYRUnicodeString accelerator;
  LYRString icon, pressedIcon, focusedIcon;
  LYRUnicodeString help, shortHelp, longHelp, longHelpId, powerInputHelp;
  LYRDlgRect rect = {0, 0, -1, -1};  // as asked; from the end of the widget on, the last one
  bool placed = false;               // a position was asked for
  bool maximized = false;            // main window, from its end on

  LYRWeak<LYRDialog> contextualMenu;
  void* userData = nullptr;
  std::vector<std::pair<LYRString, LYRString>> resources;  // catalog, identifier

  LYRDlgFace* face = nullptr;  // null before LYRDlgSetFace, and once the widget has ended

  static LYRDialogData& Of(const LYRDialog* dialog) { return *dialog->_data; }
};

// The Qt side of a widget: it dresses the Qt object in what was asked and turns what the user does into notifications. Each kind
// of widget that does more than show its title derives one; the constructor of the dialog class gives it with LYRDlgSetFace.
//
// A face belongs to its Qt object, which lives until Qt has done with it: a dialog may end while its click is being handled.
// From then on Dialog() is null. So operations of dialog classes that ask Qt begin with
//   auto* face = LYRDlgFaceOf<EditorFace>(this);   // null once it has ended
//   if (!face) return ...;
class LYRDlgFace : public QObject {
 public:
  LYRDlgFace(LYRDialog* dialog, QWidget* widget);                           // the widget owns the face
  LYRDlgFace(LYRDialog* dialog, QAction* action, QWidget* menu = nullptr);  // an entry of a menu, and what it opens
  ~LYRDlgFace() override;

  LYRDialog* Dialog() const { return _dialog; }
  const LYRDialogData& Asked() const { return LYRDialogData::Of(_dialog); }  // only while there is a dialog
  QWidget* Widget() const { return _widget; }
  QAction* Action() const { return _action; }

  // Called when that has changed, and once at the start. Also for a widget below a hidden one.
  virtual void ShowTitle();  // title, mnemonic, accelerator, icons
  virtual void ShowSensitivity();
  virtual void ShowVisibility();  // tells the parent's ShowChild
  virtual void ShowRect();        // place and size
  virtual void ShowHelp() {}      // help, short help, power input help

  // What a widget does with its children. By itself it lays them out in a grid.
  virtual void Insert(LYRDlgFace* child);  // at the end
  virtual void Remove(LYRDlgFace* child);  // lives on, without a place on screen
  virtual void ShowChild(LYRDlgFace* child, bool shown);

  virtual LYRDlgRect Rect();  // place and size at present
  virtual void End();         // the dialog ends: last look at it, it is whole; its children have gone

  // The title as it shows. Marked: for items, buttons, tabs and titled borders, where '&' marks the mnemonic.
  QString Title() const;
  QString MarkedTitle() const;

  // Every slot, event filter and overridden event calls this and touches nothing afterwards. The body gets the dialog; once it
  // has ended, nothing runs.
  template <class Body>
  void Handle(Body body) {
    if (LYRDialog* dialog = _dialog) LYRApplication::RunEvent([dialog, &body] { body(dialog); });
  }
  void Send(LYRNotification* notification);  // Handle of the commonest case: the dialog sends this to itself

 private:
  friend struct LYRDialogData;
  LYRDialog* _dialog;
  QPointer<QWidget> _widget;
  QPointer<QAction> _action;
};

// Puts the face into its dialog and the widget into its parent, then dresses it.
void LYRDlgSetFace(LYRDialog* dialog, LYRDlgFace* face);

template <class F>
F* LYRDlgFaceOf(const LYRDialog* dialog) {
  return dialog ? static_cast<F*>(LYRDialogData::Of(dialog).face) : nullptr;
}

// Text of ours in a place where '&' marks the next letter.
QString LYRDlgPlain(const LYRUnicodeString& text);
