#pragma once

#include <QAction>
#include <QObject>
#include <QPointer>
#include <QString>
#include <QWidget>
#include <vector>

#include "LYRApplication.h"
#include "LYRDialog.h"
#include "LYRDlgQt.h"

class LYRDlgFace;

// Where a child stands in its parent's grid: between the grid lines left and right, top and bottom. -1: not given.
struct LYRDlgPlace {
  int left = -1, right = -1, top = -1, bottom = -1;
  bool fillsParent = false;
  bool naturalSize = false;
  LYRWeak<LYRDialog> above;  // the child stands directly below this widget
  bool IsFree() const { return left < 0 && right < 0 && top < 0 && bottom < 0 && !fillsParent; }
};

// What callers asked of a widget: LYRDialog answers from here, and the face shows it.
struct LYRDialogData {
  struct Icons {
    LYRString normal, pressed, focused;
    bool operator==(const Icons& other) const = default;
  };
  struct Resource {
    LYRString catalog, identifier;
  };

  LYRDialog* parent = nullptr;    // holds it on screen; null: a window made without a parent widget, or after Reparent(nullptr)
  LYRDialog* owner = nullptr;     // ends it; null: a window of the application
  std::vector<LYRDialog*> owned;  // in the order in which they came
  LYRDlgStyle style = 0;

  int visibility = LYRDlgShown;
  int sensitivity = LYRDlgSensitive;
  int state = LYRDlgCheckOff;  // check and radio items and buttons
  LYRUnicodeString title;
  bool titled = false;  // SetTitle was called; else the title comes from the catalogs of the window
  LYRUnicodeString catalogTitle;
  LYRUnicodeChar mnemonic = 0;
  LYRUnicodeString accelerator;
  Icons icons;
  LYRUnicodeString help, shortHelp, longHelp, longHelpId, powerInputHelp;
  LYRDlgRect rect = {0, 0, -1, -1};  // as asked, -1: natural size; once a window has ended, where it stood last
  bool maximized = false;            // whether the main window was maximized when it ended
  LYRDlgPlace place;
  int orientation = 0;  // of the children that nobody placed

  LYRDlgContextualMenu* contextualMenu = nullptr;
  LYRBaseUnknown_WR contextualMenuLife;
  void* userData = nullptr;
  std::vector<Resource> resources;

  LYRDlgFace* face = nullptr;  // null before LYRDlgSetFace, and once the widget has ended
  bool ended = false;

  static LYRDialogData& Of(const LYRDialog* dialog) { return *dialog->_data; }
  void BelongTo(LYRDialog* self, LYRDialog* newOwnerOrNull);

  // Sets the member, and calls `show` only if the value is a new one: callers set everything at each event.
  template <class T>
  void Change(T& member, const T& value, void (LYRDlgFace::*show)());
  void SetState(int asked);  // LYRDlgCheckOn or anything else
};

// The Qt side of a widget: it dresses the Qt object in what was asked and turns what the user does into notifications. Each kind
// of widget that does more than hold others derives one; the constructor of the dialog class gives it with LYRDlgSetFace.
//
// A face belongs to its Qt object, which lives until Qt has done with it: a dialog may end while its click is being handled.
// From then on Dialog() is null. So operations of dialog classes that ask Qt begin with
//   auto* face = LYRDlgFaceOf<EditorFace>(this);   // null once it has ended
//   if (!face) return ...;
class LYRDlgFace : public QObject {
 public:
  // An entry of a menu has an action, and a widget if it opens one. The widget owns the face, or else the action.
  LYRDlgFace(LYRDialog* dialog, QWidget* widget, QAction* action = nullptr);
  ~LYRDlgFace() override;

  LYRDialog* Dialog() const { return _dialog; }
  LYRDialogData& Asked() const { return LYRDialogData::Of(_dialog); }  // only while there is a dialog
  QWidget* Widget() const { return _widget; }
  QAction* Action() const { return _action; }

  // Each is called when what it shows has changed; ShowTitle, ShowSensitivity and ShowVisibility also by LYRDlgSetFace.
  virtual void ShowTitle() {}  // title, mnemonic, accelerator, icons
  virtual void ShowHelp();     // help, short help, long help, power input help
  virtual void ShowState() {}  // of check and radio items and buttons
  virtual void ShowSensitivity();
  virtual void ShowVisibility();  // calls ShowChild of the parent
  virtual void ShowPlace();       // x and y as asked; places in a grid are LYRDlgGrid's
  virtual void ShowSize();        // width and height as asked
  virtual LYRDlgRect Rect();      // place and size now; also correct before the widget shows for the first time

  // Children. A widget lays them out in a grid. When LaysOut() is false, it does so only with children that were attached; the
  // others stand where their rectangles say.
  virtual bool LaysOut() const { return true; }
  virtual QWidget* Area();                 // the widget that holds them
  virtual void Insert(LYRDlgFace* child);  // at the end
  virtual void Remove(LYRDlgFace* child);  // the child lives on without a place on screen, or is about to end
  virtual void ShowChild(LYRDlgFace* child, bool shown);

  // Called once, by the event loop after construction, when virtual functions of the dialog can be called. Calls LookForTitle.
  virtual void Complete();
  void LookForTitle();  // in the catalogs of the window, unless SetTitle was called

  // Puts the widget into its parent and takes it out again. Windows do it their own way.
  virtual void Join(LYRDlgFace* parentOrNull);
  virtual void Leave(LYRDlgFace* parentOrNull);
  virtual void End() {}  // the dialog is ending: its children have gone, it still is in its parent

  // The title as it shows. Marked: for items, buttons, labels of fields and titled borders, where '&' marks the mnemonic.
  virtual bool NameIsTitle() const { return false; }  // true: without a title, the name shows
  LYRUnicodeString Title() const;
  QString PlainTitle() const;
  QString MarkedTitle() const;

  // Runs `body` with the dialog, unless the dialog has ended. Slots and event filters call this as their last step, for what
  // `body` sends may end the dialog.
  template <class Body>
  void Handle(Body body) {
    if (LYRDialog* dialog = _dialog) LYRApplication::RunEvent([dialog, &body] { body(dialog); });
  }
  void Send(LYRNotification* notification);  // lets the dialog send this to itself, by Handle

  void Part();  // hides the widget and forgets the dialog; the Qt object is deleted later

 private:
  LYRDialog* _dialog;
  QPointer<QWidget> _widget;
  QPointer<QAction> _action;
  int _loopDepth;  // how many event loops were nested when it was made; while there are more, its Qt object is not deleted
};

// Puts the face into its dialog and the widget into its parent, then dresses it.
void LYRDlgSetFace(LYRDialog* dialog, LYRDlgFace* face);

template <class F>
F* LYRDlgFaceOf(const LYRDialog* dialog) {
  return dialog ? static_cast<F*>(LYRDialogData::Of(dialog).face) : nullptr;
}

template <class T>
void LYRDialogData::Change(T& member, const T& value, void (LYRDlgFace::*show)()) {
  if (member == value) return;
  member = value;
  if (face) (face->*show)();
}

inline void LYRDialogData::SetState(int asked) {
  Change(state, asked & LYRDlgCheckOn ? LYRDlgCheckOn : LYRDlgCheckOff, &LYRDlgFace::ShowState);
}

// The text with each '&' doubled, for titles in which Qt takes a single one for the mark of the mnemonic.
QString LYRDlgPlain(const LYRUnicodeString& text);
