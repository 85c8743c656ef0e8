/*
 * Connects dialogs with their Qt objects: it keeps the lists of which dialog owns which, puts a
 * face into its dialog and shows on the widget or action what callers asked for. LYRDlgSetFace
 * joins a new face to that of the parent and then dresses it; the Show functions read their values
 * from LYRDialogData, so a change is stored first and shown afterwards. What the user does goes
 * back to the dialog through Send. Part separates the two when the dialog ends or gets another
 * face, while the Qt object may live on for a time.
 */
#include "LYRDlgFaceQt.h"

#include <QAction>
#include <QLayout>
#include <QWidget>

#include "LYRDlgGridQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgWindow.h"
#include "LYRNotifier.h"
#include "LYRQtText.h"

void LYRDialogData::BelongTo(LYRDialog* self, LYRDialog* newOwnerOrNull) {
  auto& top = LYRDlgProcess::Get().topWindows;
  std::erase(owner ? Of(owner).owned : top, self);
  owner = newOwnerOrNull;
  // An ended dialog leaves its old list and enters no new one, so no list keeps a pointer to it.
  if (!ended) (owner ? Of(owner).owned : top).push_back(self);
}

LYRDlgFace::LYRDlgFace(LYRDialog* dialog, QWidget* widget, QAction* action)
    : QObject(widget ? static_cast<QObject*>(widget) : action),
      _dialog(dialog),
      _widget(widget),
      _action(action),
      _loopDepth(LYRNestedLoop::Depth()) {
  const QString name = LYRToQt(dialog->GetName());
  if (widget) {
    widget->setObjectName(name);
    LYRDlgProcess::Get().faces.insert(widget, this);
  }
  if (action) action->setObjectName(name);
}

LYRDlgFace::~LYRDlgFace() {
  // The key is parent() and not _widget: when a widget is destroyed, Qt clears the QPointers to it
  // before it deletes its children, of which this face is one.
  LYRDlgProcess::Get().faces.remove(parent());
  // After Part, _dialog is null, so a newer face of the same dialog stays in its place.
  if (_dialog) LYRDialogData::Of(_dialog).face = nullptr;
}

void LYRDlgSetFace(LYRDialog* dialog, LYRDlgFace* face) {
  LYRDialogData& data = LYRDialogData::Of(dialog);
  if (LYRDlgFace* base = data.face) {  // a derived dialog class has a face of its own
    base->Leave(LYRDlgFaceOf<LYRDlgFace>(data.parent));
    base->Part();
  }
  data.face = face;
  // Visibility must be shown after Join, for setParent hides a widget.
  face->Join(LYRDlgFaceOf<LYRDlgFace>(data.parent));
  face->ShowTitle();
  face->ShowSensitivity();
  face->ShowVisibility();
  LYRDlgProcess::Get().Announce(face);
}

void LYRDlgFace::Part() {
  LYRDlgProcess& process = LYRDlgProcess::Get();
  process.faces.remove(_widget);
  LYRDialogData::Of(_dialog).face = nullptr;
  _dialog = nullptr;
  if (_widget) _widget->hide();
  process.Bury(parent() ? parent() : this, _loopDepth);
}

void LYRDlgFace::Send(LYRNotification* notification) {
  Handle([notification](LYRDialog* dialog) { dialog->SendNotification(dialog, notification); });
}

// Showing

void LYRDlgFace::ShowSensitivity() {
  const bool sensitive = Asked().sensitivity == LYRDlgSensitive;
  if (_action) _action->setEnabled(sensitive);
  if (_widget) _widget->setEnabled(sensitive);
}

void LYRDlgFace::ShowVisibility() {
  if (auto* parent = LYRDlgFaceOf<LYRDlgFace>(Asked().parent)) parent->ShowChild(this, Asked().visibility == LYRDlgShown);
}

void LYRDlgFace::ShowPlace() {
  if (!_widget) return;
  const LYRDlgRect& rect = Asked().rect;
  if (_widget->pos() != QPoint(rect.x, rect.y)) _widget->move(rect.x, rect.y);
}

void LYRDlgFace::ShowSize() {
  if (!_widget) return;
  const LYRDlgRect& rect = Asked().rect;
  const QSize natural = _widget->sizeHint();
  // Each negative measure is replaced by itself: asked 200 x -1 with a natural size of 80 x 24
  // gives 200 x 24.
  _widget->resize(rect.width < 0 ? natural.width() : rect.width, rect.height < 0 ? natural.height() : rect.height);
  _widget->updateGeometry();  // in a grid the size is a wish, which the layout reads
}

// Qt lays a window out when it shows. This does it earlier, for callers that ask for sizes.
static void LayOut(QWidget* widget) {
  if (QLayout* layout = widget->layout()) {
    // Without this, activate() would do nothing for a layout that Qt takes to be up to date.
    layout->invalidate();
    layout->activate();
  }
  // The children come after their parent, whose layout has just given them the sizes in which
  // their own layouts work.
  for (QObject* child : widget->children()) {
    auto* childWidget = qobject_cast<QWidget*>(child);
    if (childWidget && !childWidget->isWindow()) LayOut(childWidget);
  }
}

LYRDlgRect LYRDlgFace::Rect() {
  if (!_widget) return Asked().rect;
  QWidget* window = _widget->window();
  if (!window->isVisible()) {
    if (!window->testAttribute(Qt::WA_Resized) && !window->testAttribute(Qt::WA_WState_Created)) {
      window->adjustSize();
      // adjustSize() marks the window as resized. With the mark taken back, Qt computes the size
      // again when the window shows, and children added until then still count.
      window->setAttribute(Qt::WA_Resized, false);
    }
    LayOut(window);
  }
  return {_widget->x(), _widget->y(), _widget->width(), _widget->height()};
}

// Children

QWidget* LYRDlgFace::Area() { return _widget; }

void LYRDlgFace::Insert(LYRDlgFace* child) {
  child->Widget()->setParent(Area());
  LYRDlgGrid::Rearrange(this);
}

void LYRDlgFace::Remove(LYRDlgFace* child) {
  // A widget without a parent is a window of its own and must not appear as one.
  child->Widget()->hide();
  child->Widget()->setParent(nullptr);
}

void LYRDlgFace::ShowChild(LYRDlgFace* child, bool shown) {
  // The action goes first: an entry that opens a menu also has a widget, and showing that would
  // open the menu.
  if (QAction* action = child->Action()) {
    action->setVisible(shown);
  } else if (QWidget* widget = child->Widget()) {
    widget->setVisible(shown);
  }
}

void LYRDlgFace::Join(LYRDlgFace* parentOrNull) {
  if (parentOrNull) parentOrNull->Insert(this);
}

void LYRDlgFace::Leave(LYRDlgFace* parentOrNull) {
  if (parentOrNull) parentOrNull->Remove(this);
}

// Texts

void LYRDlgFace::Complete() { LookForTitle(); }

void LYRDlgFace::LookForTitle() {
  LYRDialogData& asked = Asked();
  if (asked.titled || !asked.catalogTitle.IsEmpty()) return;
  LYRDialog* window = _dialog->GetFatherWindow();
  if (!window) return;
  // A child "Ok" is looked up as "Ok.Title"; the window itself goes by its resource identifier
  // instead of its name.
  const LYRString name = window == _dialog ? window->GetResourceIdentifier() : _dialog->GetName();
  if (SUCCEEDED(window->GetResourceValueFromKey((name + ".Title").CastToCharPtr(), asked.catalogTitle))) ShowTitle();
}

LYRUnicodeString LYRDlgFace::Title() const {
  const LYRDialogData& asked = Asked();
  // A title that was set wins even if it is empty.
  if (asked.titled) return asked.title;
  if (asked.catalogTitle.IsEmpty() && NameIsTitle()) return _dialog->GetName();
  return asked.catalogTitle;
}

QString LYRDlgPlain(const LYRUnicodeString& text) { return LYRToQt(text).replace('&', "&&"); }
QString LYRDlgFace::PlainTitle() const { return LYRToQt(Title()); }

QString LYRDlgFace::MarkedTitle() const {
  const LYRUnicodeString title = Title();
  const LYRUnicodeChar mnemonic = Asked().mnemonic;
  if (!mnemonic) return LYRDlgPlain(title);
  const LYRUnicodeString letter(mnemonic);
  int position = title.SearchSubString(letter);
  for (int i = 0; position < 0 && i < title.GetLengthInChar(); ++i) {
    if (title.SubString(i, 1).Compare(letter)) position = i;  // in the other letter case
  }
  // Both parts are doubled separately, so that the mark stays single: "R&D" with the mnemonic D
  // becomes "R&&&D", which Qt shows as "R&D" with the D underlined. A letter that is not in the
  // title follows it: "Save" with X becomes "Save (&X)".
  if (position >= 0) return LYRDlgPlain(title.SubString(0, position)) + '&' + LYRDlgPlain(title.SubString(position));
  return LYRDlgPlain(title) + " (&" + LYRToQt(letter) + ')';
}
