/*
 * Turns Qt's drag events into notifications of the widgets under the pointer, runs drags that the
 * program starts, and converts data between Qt's form and the library's, for the clipboard too.
 * Filter takes a window's events: Note records keys, effects and data, MoveTo changes the target,
 * and Move or Drop tells it. They share the state that Current returns, and handlers answer by
 * SetDropEffect and SetDropSide, which write to it. StartDrag keeps that state until it returns;
 * for a drag from outside, Drop or LeaveProgram forgets it.
 */
#include <limits>
#include <QApplication>
#include <QClipboard>
#include <QDrag>
#include <QDropEvent>
#include <QMimeData>
#include <QToolBar>
#include <QWidget>

#include "LYRDataObject.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgFaceQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRNotifier.h"
#include "LYRQtText.h"

namespace {

LYRDlgDragState& Current() { return LYRDlgProcess::Get().drag; }

// Resets the state in place, so references to it stay valid. dropOn survives, for it belongs to
// the LYRDlgDropOn that is alive and not to a single drag.
void Forget() {
  const LYRDlgDropOn* dropOn = Current().dropOn;
  Current() = {};
  Current().dropOn = dropOn;
}

constexpr std::pair<Qt::DropAction, int> kEffects[] = {{Qt::CopyAction, LYRDropCopy}, {Qt::MoveAction, LYRDropMove}};
constexpr std::pair<Qt::KeyboardModifier, int> kKeys[] = {
    {Qt::ShiftModifier, LYRDlgShift}, {Qt::ControlModifier, LYRDlgControl}, {Qt::AltModifier, LYRDlgAlt}};

template <class Flags, class Table>
int FromQt(Flags flags, const Table& table) {
  int bits = 0;
  for (const auto& [flag, bit] : table) bits |= flags & flag ? bit : 0;
  return bits;
}

Qt::DropActions ToQt(int effects) {
  Qt::DropActions actions;
  for (const auto& [action, effect] : kEffects) actions |= effects & effect ? action : Qt::IgnoreAction;
  return actions;
}

Qt::DropAction OneAction(int effect) {
  return effect & LYRDropCopy ? Qt::CopyAction : effect & LYRDropMove ? Qt::MoveAction : Qt::IgnoreAction;
}

// Data

QMimeData* ToMime(const LYRDataObject* data) {
  auto* mime = new QMimeData;
  for (const LYRString& format : data->GetFormats()) {
    LYRString bytes;
    data->GetData(format, bytes);
    mime->setData(LYRToQt(format), QByteArray(bytes.CastToCharPtr(), bytes.GetLengthInChar()));
  }
  return mime;
}

// Copies the contents at once, because the QMimeData of an event belongs to Qt and may be gone
// when the event is over.
LYRHandle<LYRDataObject> FromMime(const QMimeData* mime) {
  auto data = LYRNew<LYRDataObject>();
  for (const QString& format : mime->formats()) {
    if (format.startsWith("image/")) continue;  // a data object holds texts
    const QByteArray bytes = mime->data(format);
    data->SetData(LYRString(LYRFromQt(format)), LYRString(bytes.constData(), size_t(bytes.size())));
  }
  return data;
}

// Notifications and events

template <class Notification>
void Tell(LYRDialog* dialog, const QPoint& position = {}, int effect = 0) {
  if (!dialog) return;
  const LYRDlgDragState& drag = Current();
  Notification notification;
  notification.SetState({drag.source, position.x(), position.y(), drag.allowedEffects, drag.keys, effect});
  dialog->SendNotification(dialog, &notification);
}

void Announce(LYRCallbackEvent event) {
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Announce(event);
}

// What is dropped on a button of a toolbar lands beside it or goes into it: a line across the bar, or along it, shows where.
void ShowWhereItLands() {
  constexpr int kWidth = 2;
  LYRDlgDragState& drag = Current();
  const QWidget* button = drag.target ? LYRDlgWidget(drag.target.Get()) : nullptr;
  auto* toolbar = button ? qobject_cast<QToolBar*>(button->parentWidget()) : nullptr;
  if (drag.line && drag.line->parentWidget() != toolbar) delete drag.line;
  if (!toolbar || drag.side == LYRDropSide::None || !(drag.effect & drag.allowedEffects)) return delete drag.line;
  if (!drag.line) {
    drag.line = new QWidget(toolbar);
    // childAt passes over widgets with this attribute, so TargetAt finds the button beneath the
    // line and not the line.
    drag.line->setAttribute(Qt::WA_TransparentForMouseEvents);
    drag.line->setAutoFillBackground(true);
    drag.line->setPalette(QColor::fromRgb(kLYRDlgSelected));
  }
  QRect line = button->geometry();
  // A flat line lies level. In a horizontal bar, Into gives a level line at the button's lower
  // edge, Before and Behind an upright one at its left or right; a vertical bar swaps the two
  // directions. For a button in rows 0 to 29, the far edge starts at 29 - 2 + 1 = 28, so the line
  // fills rows 28 and 29.
  const bool isFlat = (toolbar->orientation() == Qt::Vertical) != (drag.side == LYRDropSide::Into);
  if (drag.side == LYRDropSide::Before)
    isFlat ? line.setHeight(kWidth) : line.setWidth(kWidth);
  else
    isFlat ? line.setTop(line.bottom() - kWidth + 1) : line.setLeft(line.right() - kWidth + 1);
  drag.line->setGeometry(line);
  drag.line->raise();
  drag.line->show();
}

// Clears the target before telling it, so that a nested call finds none and the widget hears of
// the leave once. Sets leaving even without a target, because LeaveProgram checks it.
void LeaveTarget() {
  delete Current().line;
  Current().leaving = true;
  if (LYRDialog* target = Current().target.Get()) {
    Current().target = {};
    Tell<LYRDlgDragLeaveNotification>(target);
  }
}

// Does nothing if a window was entered since the leave, for MoveTo has then reset leaving, or if a
// drop has reset inside. In the program's own drag the state stays, since StartDrag still needs
// the source.
void LeaveProgram() {
  LYRDlgDragState& drag = Current();
  if (!drag.inside || !drag.leaving) return;
  drag.inside = false;
  Announce(LYRInteractiveApplication::DRAGLEAVE());
  if (!drag.ours) Forget();
}

// Targets

// Between the buttons of a toolbar, and behind the last one, the nearest button is meant.
const QWidget* FindNearestButton(const QToolBar* toolbar, const QPoint& position) {
  const QWidget* nearest = toolbar;
  int least = std::numeric_limits<int>::max();
  for (QAction* action : toolbar->actions()) {
    const QWidget* button = toolbar->widgetForAction(action);
    if (!button || !button->isVisible() || !LYRDlgProcess::Get().faces.contains(button)) continue;
    const int distance = (button->geometry().center() - position).manhattanLength();
    if (distance < least) nearest = button;
    least = std::min(least, distance);
  }
  return nearest;
}

// Takes the deepest child, or the nearest button if that child is a toolbar, and climbs to the
// first sensitive parent. Null if there is none up to the top.
LYRDialog* TargetAt(QWidget* window, const QPoint& position) {
  const QWidget* child = window->childAt(position);
  if (!child) child = window;
  if (const auto* toolbar = qobject_cast<const QToolBar*>(child))
    child = FindNearestButton(toolbar, toolbar->mapFrom(window, position));
  LYRDialog* dialog = LYRDlgFromWidget(child);
  while (dialog && dialog->GetSensitivity() != LYRDlgSensitive) dialog = dialog->GetParentDialog();
  return dialog;
}

QPoint Inside(LYRDialog* target, QWidget* window, const QPoint& position) {
  const QWidget* widget = LYRDlgWidget(target);
  return widget ? widget->mapFromGlobal(window->mapToGlobal(position)) : position;
}

// Keys may change with each event. Effects and data of the program's own drag were set by
// StartDrag and stay; a foreign drag's data is converted at its first event and kept until Forget,
// not converted again for each move.
void Note(const QDropEvent& event) {
  LYRDlgDragState& drag = Current();
  drag.keys = FromQt(event.modifiers(), kKeys);
  if (drag.ours) return;
  drag.allowedEffects = FromQt(event.possibleActions(), kEffects);
  if (!drag.data) drag.data = FromMime(event.mimeData());
}

// Announces DRAGENTER before the first target hears anything. The old target gets its DragLeave
// before the new one its DragEnter. LeaveTarget sets leaving, so it is reset after that call; a
// waiting LeaveProgram then finds nothing to do.
void MoveTo(QWidget* window, const QPoint& position) {
  LYRDlgDragState& drag = Current();
  if (!drag.inside) {
    drag.inside = true;
    Announce(LYRInteractiveApplication::DRAGENTER());
  }
  LYRDialog* target = TargetAt(window, position);
  if (target != drag.target.Get()) LeaveTarget();
  drag.leaving = false;
  if (target == drag.target.Get()) return;
  drag.effect = LYRDropNone;
  drag.side = LYRDropSide::None;
  drag.target = LYRWeak<LYRDialog>(target);
  if (target) Tell<LYRDlgDragEnterNotification>(target, Inside(target, window, position));
}

// Files go to the main window, wherever in it they are dropped, unless what is under the pointer takes them.
LYRListValLYRUnicodeString FilesFor(const QWidget* window) {
  LYRListValLYRUnicodeString files;
  const bool taken = Current().target && Current().effect & Current().allowedEffects;
  if (!taken && LYRDlgWidget(LYRDlgProcess::Get().mainWindow.Get()) == window->window())
    LYRGetFilesFromDataObject(Current().data.Get(), files);
  return files;
}

void DropFiles(const LYRListValLYRUnicodeString& files) {
  for (const LYRUnicodeString& file : files) {
    // Read anew for each file, because a handler may close the main window.
    LYRDlgDocument* mainWindow = LYRDlgProcess::Get().mainWindow.Get();
    if (!mainWindow) return;
    LYRDlgDropFileNotification notification(file);
    mainWindow->SendNotification(mainWindow, &notification);
  }
}

// A new target gets DragEnter and DragOver from the same event. The line is drawn last, when the
// handlers have set effect and side.
void Move(QWidget* window, QDropEvent& event) {
  const QPoint position = event.position().toPoint();
  Note(event);
  MoveTo(window, position);
  LYRDialog* target = Current().target.Get();
  if (target) Tell<LYRDlgDragOverNotification>(target, Inside(target, window, position));
  ShowWhereItLands();
}

void Drop(QWidget* window, QDropEvent& event) {
  const QPoint position = event.position().toPoint();
  Note(event);
  const LYRListValLYRUnicodeString files = FilesFor(window);
  if (files.Size() == 0) MoveTo(window, position);
  LYRDlgDragState& drag = Current();
  const int effect = files.Size() ? LYRDropCopy : drag.effect & drag.allowedEffects;
  event.setDropAction(OneAction(effect));
  event.setAccepted(effect);
  if (!effect) return LeaveTarget(), LeaveProgram();

  // A drop ends the stay without DRAGLEAVE, for LeaveProgram does nothing once inside is false.
  // The target is taken out before LeaveTarget, so that it gets Drop and no DragLeave; with files,
  // a target that did not take them does get DragLeave.
  drag.inside = false;
  LYRDialog* target = files.Size() ? nullptr : drag.target.Get();
  if (target) drag.target = {};
  LeaveTarget();
  DropFiles(files);
  if (target) {
    Tell<LYRDlgDropNotification>(target, Inside(target, window, position), effect);
  }
  if (!drag.ours) Forget();
}

}  // namespace

bool LYRDlgDrag::Filter(QWidget* window, QEvent* event) {
  switch (event->type()) {
    case QEvent::DragEnter:
      LYRApplication::RunEvent([&] {
        Note(*static_cast<QDropEvent*>(event));
        MoveTo(window, static_cast<QDropEvent*>(event)->position().toPoint());
      });
      event->accept();  // else no moves follow
      return true;
    case QEvent::DragMove: {
      auto& move = *static_cast<QDragMoveEvent*>(event);
      LYRApplication::RunEvent([&] { Move(window, move); });
      const int effect = FilesFor(window).Size() ? LYRDropCopy : Current().effect & Current().allowedEffects;
      move.setDropAction(OneAction(effect));
      move.setAccepted(effect);
      return true;
    }
    case QEvent::DragLeave:
      // The target hears of it now, but LeaveProgram waits in the event queue. If the drag enters
      // another window first, MoveTo resets leaving and no DRAGLEAVE is sent.
      LYRApplication::RunEvent([] { LeaveTarget(); });
      // A drag from one window of the program to another is a leave and an enter.
      QMetaObject::invokeMethod(
          qApp, [] { LYRApplication::RunEvent(LeaveProgram); }, Qt::QueuedConnection);
      return true;
    case QEvent::Drop:
      LYRApplication::RunEvent([&] { Drop(window, *static_cast<QDropEvent*>(event)); });
      return true;
    default:
      return false;
  }
}

void LYRDlgDrag::Begin(LYRDialog* source, const QPoint& position, Qt::KeyboardModifiers keys) {
  LYRApplication::RunEvent([&] {
    LYRDlgDragState& drag = Current();
    if (drag.ours) return;
    Forget();
    // StartDrag reads the source from the state, so it is known only while the handler of
    // DragButton runs. If the handler starts a drag, Tell returns when that drag is over.
    drag.source = LYRWeak<LYRDialog>(source);
    drag.keys = FromQt(keys, kKeys);
    Tell<LYRDlgDragButtonNotification>(source, position);
    drag.source = {};
  });
}

// Functions of LYRInteractiveApplication

static Qt::DropAction Run(QDrag* drag, Qt::DropActions actions) {
  const LYRNestedLoop loop;
  const LYRDlgDropOn* dropOn = Current().dropOn;
  if (!dropOn) return drag->exec(actions);
  const Qt::DropAction done = dropOn->Play(drag->mimeData(), actions);
  drag->deleteLater();
  return done;
}

void LYRInteractiveApplication::StartDrag(LYRDataObject* data, int allowedEffects) {
  LYRDlgDragState& drag = Current();
  if (!data || drag.ours) return;
  drag.ours = true;
  drag.data = data;
  drag.allowedEffects = allowedEffects;
  drag.effect = LYRDropNone;

  LYRDialog* source = drag.source.Get();
  auto* qtDrag = new QDrag(source && LYRDlgWidget(source) ? static_cast<QObject*>(LYRDlgWidget(source)) : qApp);
  qtDrag->setMimeData(ToMime(data));
  const LYRString icon = source ? LYRDialogData::Of(source).icons.normal : LYRString();
  if (!icon.IsEmpty()) qtDrag->setPixmap(LYRDlgIcon(icon).pixmap(24));
  const int done = FromQt(Run(qtDrag, ToQt(allowedEffects)), kEffects);

  // Clears what the end of the drag left behind, such as a line or a target after a cancel.
  // LeaveTarget must come first, for it sets leaving, without which LeaveProgram returns at once.
  LeaveTarget();
  LeaveProgram();
  // Read again, because the source may have ended while the drag ran. It hears one of two
  // outcomes: done is 0 if nothing took the drop.
  source = drag.source.Get();
  if (source && done) Tell<LYRDlgEndDropNotification>(source, {}, done);
  if (source && !done) Tell<LYRDlgCancelDragNotification>(source);
  Forget();
}

void LYRInteractiveApplication::SetDropEffect(int effect) { Current().effect = effect; }
void LYRInteractiveApplication::SetDropSide(LYRDropSide side) { Current().side = side; }

LYRDataObject* LYRInteractiveApplication::GetDragDataObject() const { return Current().data.Get(); }

// Drags in tests

LYRDlgDropOn::LYRDlgDropOn(const LYRDialog* target, int x, int y) : _target(LYRDlgWidget(target)), _position(x, y) {
  Current().dropOn = this;
}
LYRDlgDropOn::~LYRDlgDropOn() { Current().dropOn = nullptr; }

// Sends enter and move, then a drop if the move was accepted and a leave if not, as Qt reports a
// real drag. sendEvent returns after the handlers, so the result is known at once.
Qt::DropAction LYRDlgDropOn::Play(const QMimeData* data, Qt::DropActions actions) const {
  if (!_target) return Qt::IgnoreAction;
  QWidget* window = _target;  // the widget that gets the drag events of the target: its window or toolbar
  while (!window->acceptDrops() && !window->isWindow()) window = window->parentWidget();
  const QPoint at = _target->mapTo(window, _position);
  QDragEnterEvent enter(at, actions, data, Qt::LeftButton, Qt::NoModifier);
  QCoreApplication::sendEvent(window, &enter);
  QDragMoveEvent move(at, actions, data, Qt::LeftButton, Qt::NoModifier);
  QCoreApplication::sendEvent(window, &move);
  if (!move.isAccepted()) {
    QDragLeaveEvent leave;
    QCoreApplication::sendEvent(window, &leave);
    return Qt::IgnoreAction;
  }
  QDropEvent drop(at, actions, data, Qt::LeftButton, Qt::NoModifier);
  QCoreApplication::sendEvent(window, &drop);
  return drop.isAccepted() ? drop.dropAction() : Qt::IgnoreAction;
}

// The clipboard holds the same kind of data as a drag.

void LYRSetClipboard(const LYRDataObject* data) { QGuiApplication::clipboard()->setMimeData(ToMime(data)); }

// A clipboard without data gives an empty data object, not null.
LYRHandle<LYRDataObject> LYRGetClipboard() {
  const QMimeData* mime = QGuiApplication::clipboard()->mimeData();
  return mime ? FromMime(mime) : LYRNew<LYRDataObject>();
}
