#include "LYRDlgStatusBar.h"

#include <algorithm>
#include <QAbstractItemView>
#include <QAccessible>
#include <QApplication>
#include <QCompleter>
#include <QHBoxLayout>
#include <QLabel>
#include <QLineEdit>
#include <QPainter>
#include <QShortcut>
#include <QStatusBar>
#include <QStringListModel>
#include <QTimer>

#include "LYRDlgMainWindowQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgStatusBar, LYRDialog)

namespace {

// Shows the help of widgets where the other texts begin, so nothing jumps.
class StatusBar : public QStatusBar {
 protected:
  void paintEvent(QPaintEvent* event) override {
    const QString help = currentMessage();
    if (help.isEmpty()) return QStatusBar::paintEvent(event);
    int end = width();
    for (const QWidget* child : findChildren<QWidget*>(QString(), Qt::FindDirectChildrenOnly))
      if (child->isVisible()) end = std::min(end, child->x());
    const QWidget* text = findChild<QLabel*>(QString(), Qt::FindDirectChildrenOnly);
    const QRect rect(kTextStart, text ? text->y() : 0, end - kTextStart - kGap, text ? text->height() : height());
    QPainter painter(this);
    painter.setPen(palette().color(QPalette::WindowText));
    painter.drawText(rect, Qt::AlignLeft | Qt::AlignVCenter | Qt::TextSingleLine, help);
  }

 private:
  static constexpr int kTextStart = 9, kGap = 6;
};

}  // namespace

// The texts are ordinary widgets of the QStatusBar, which the help of the widget under the pointer covers for a while. The power
// input is a permanent widget, which stays.
class LYRDlgStatusBarFace : public LYRDlgFace {
 public:
  explicit LYRDlgStatusBarFace(LYRDialog* dialog) : LYRDlgFace(dialog, new StatusBar) {
    _text->setTextFormat(Qt::PlainText);
    _text->setMinimumWidth(1);  // a long text must not widen the window
    Bar()->addWidget(_text, 1);

    auto* row = new QHBoxLayout(_powerInput);
    row->setContentsMargins(0, 0, 0, 0);
    row->addWidget(_label);
    row->addWidget(_field);
    _label->setTextFormat(Qt::PlainText);
    _label->hide();
    _field->setFixedWidth(_field->fontMetrics().averageCharWidth() * 32);  // also while a help covers the text beside it
    _powerInput->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Preferred);
    Bar()->addPermanentWidget(_powerInput);
    _powerInput->hide();
    connect(_field, &QLineEdit::returnPressed, this, [this] {
      _finished = _field->text();
      _field->selectAll();  // the next entry takes its place
      LeaveField();
      Send(LYRDlgStatusBar::GetEditModifyNotification());
    });
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget*, QWidget* now) {
      if (now != _field) return;
      if (_proposals) Propose();
      // The next entry takes the place of the last one; a click would put the cursor into it.
      if (_field->text() == _finished) QMetaObject::invokeMethod(_field, &QLineEdit::selectAll, Qt::QueuedConnection);
    });
    connect(_field, &QLineEdit::textEdited, this, [this](const QString& typed) {
      SortProposals(typed);  // before the list of them opens
      QMetaObject::invokeMethod(this, &LYRDlgStatusBarFace::MarkFirstProposal, Qt::QueuedConnection);
    });
    // Escape brings back the last entry that was sent.
    auto* escape = new QShortcut(Qt::Key_Escape, _field);
    escape->setContext(Qt::WidgetShortcut);
    connect(escape, &QShortcut::activated, this, [this] {
      _field->setText(_finished);
      LeaveField();
    });
  }

  bool LaysOut() const override { return false; }
  void ShowTitle() override {
    if (Asked().titled || _text->text().isEmpty()) SetText(PlainTitle());  // the title from the catalogs comes late
  }
  void Insert(LYRDlgFace* child) override {
    Bar()->addPermanentWidget(child->Widget());
    QMetaObject::invokeMethod(this, &LYRDlgStatusBarFace::CoverTexts, Qt::QueuedConnection);
  }
  void Remove(LYRDlgFace* child) override {
    Bar()->removeWidget(child->Widget());
    child->Widget()->setParent(nullptr);
  }

  void SetText(const QString& text) {
    _text->setText(text);
    LYRDlgSay(*_text);
  }
  void EndHelp() { Bar()->clearMessage(); }
  void SetPowerInputMode(bool on) { _powerInput->setVisible(on); }
  bool EnterPowerInput() {
    if (!_field->isVisible()) return false;
    _field->activateWindow();  // the key may come from a box or a floating toolbar
    _field->setFocus(Qt::ShortcutFocusReason);
    return true;
  }
  QString PowerInputText() const { return _field->text(); }
  QString PowerInputLabel() const { return _label->text(); }
  void SetPowerInputHint(const QString& hint) {
    _field->setPlaceholderText(hint);
    _field->setAccessibleName(hint);
    const QFontMetrics letters = _field->fontMetrics();  // in another language it may be longer
    _field->setFixedWidth(std::max(_field->minimumWidth(), letters.horizontalAdvance(hint) + 2 * letters.averageCharWidth()));
  }
  void SetPowerInputProposals(LYRListValLYRUnicodeString (*texts)(), bool (*isToBeChosen)(const LYRUnicodeString& text)) {
    _proposals = texts;
    _isToBeChosen = isToBeChosen;
  }
  void SetPowerInputLabel(const QString& label) {
    _label->setText(label);
    _label->setVisible(!label.trimmed().isEmpty());
  }

 private:
  QStatusBar* Bar() const { return static_cast<QStatusBar*>(Widget()); }

  // Offers the proposals that contain the typed text. A chosen one is not sent before Enter.
  void Propose() {
    if (!_field->completer()) {
      auto* completer = new QCompleter(QStringList(), _field);
      completer->setCaseSensitivity(Qt::CaseInsensitive);
      completer->setFilterMode(Qt::MatchContains);
      _field->setCompleter(completer);
    }
    _proposed.clear();
    for (const LYRUnicodeString& text : _proposals()) _proposed += LYRToQt(text);
    SortProposals(_field->text());
  }

  // Proposals that begin with the typed text come first.
  void SortProposals(const QString& typed) {
    if (!_field->completer()) return;
    QStringList texts = _proposed;
    std::ranges::stable_partition(texts, [&](const QString& text) { return text.startsWith(typed, Qt::CaseInsensitive); });
    static_cast<QStringListModel*>(_field->completer()->model())->setStringList(texts);
  }

  // Marks the first proposal for Enter, without writing it into the field. None after a blank, or when the user has to choose it.
  void MarkFirstProposal() {
    QCompleter* completer = _field->completer();
    if (!completer || !completer->popup()->isVisible() || completer->popup()->currentIndex().isValid()) return;
    if (_field->text().endsWith(' ')) return;
    const QModelIndex first = completer->popup()->model()->index(0, 0);
    if (_isToBeChosen && _isToBeChosen(LYRFromQt(first.data().toString()))) return;
    const QSignalBlocker quiet(completer);
    completer->popup()->setCurrentIndex(first);
  }

  void LeaveField() {
    if (QCompleter* proposals = _field->completer()) proposals->popup()->hide();
    if (LYRDlgMainFace* main = LYRDlgMainFace::Of(Dialog())) main->GiveKeysToDocument();
  }

  // When a widget is added, Qt shows the texts again below the help: this hides them.
  void CoverTexts() {
    const QString help = Widget() ? Bar()->currentMessage() : QString();
    if (help.isEmpty()) return;
    Bar()->clearMessage();
    Bar()->showMessage(help);
  }

  QLabel* _text = new QLabel;
  QWidget* _powerInput = new QWidget;
  QLabel* _label = new QLabel;
  QLineEdit* _field = new QLineEdit;
  LYRListValLYRUnicodeString (*_proposals)() = nullptr;
  bool (*_isToBeChosen)(const LYRUnicodeString& text) = nullptr;
  QStringList _proposed;
  QString _finished;  // the last entry that was sent
};

void LYRDlgSay([[maybe_unused]] QLabel& message) {
#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
  constexpr int kRest = 200;  // milliseconds. Some prompts show for a moment only, between two commands
  auto* rest = message.findChild<QTimer*>();
  if (!rest) {
    rest = new QTimer(&message);
    rest->setSingleShot(true);
    QObject::connect(rest, &QTimer::timeout, &message, [&message] {
      if (message.text().isEmpty()) return;
      QAccessibleAnnouncementEvent event(&message, message.text());
      QAccessible::updateAccessibility(&event);
    });
  }
  rest->start(kRest);
#endif
}

static LYRDlgStatusBarFace* FaceOf(const LYRDialog* bar) { return LYRDlgFaceOf<LYRDlgStatusBarFace>(bar); }

LYRDlgStatusBar::LYRDlgStatusBar(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(mainWindow, name, style) {
  LYRDlgSetFace(this, new LYRDlgStatusBarFace(this));
}

void LYRDlgStatusBar::SetStatusBarText(const LYRUnicodeString& text) {
  auto* face = FaceOf(this);
  if (!face) return;
  face->SetText(LYRToQt(text));
  if (!text.IsEmpty()) face->EndHelp();  // the answer to a click shows while the pointer is still on the button
}

void LYRDlgStatusBar::SetPowerInputMode(int on) {
  if (auto* face = FaceOf(this)) face->SetPowerInputMode(on);
}

int LYRDlgStatusBar::EnterPowerInput() {
  auto* face = FaceOf(this);
  return face && face->EnterPowerInput();
}

LYRUnicodeString LYRDlgStatusBar::GetPowerInputText() const {
  auto* face = FaceOf(this);
  return face ? LYRFromQt(face->PowerInputText()) : LYRUnicodeString();
}

LYRUnicodeString LYRDlgStatusBar::GetPowerInputLabel() const {
  auto* face = FaceOf(this);
  return face ? LYRFromQt(face->PowerInputLabel()) : LYRUnicodeString();
}

void LYRDlgStatusBar::SetPowerInputLabel(const LYRUnicodeString& label) {
  if (auto* face = FaceOf(this)) face->SetPowerInputLabel(LYRToQt(label));
}

void LYRDlgStatusBar::SetPowerInputHint(const LYRUnicodeString& hint) {
  if (auto* face = FaceOf(this)) face->SetPowerInputHint(LYRToQt(hint));
}

void LYRDlgStatusBar::SetPowerInputProposals(LYRListValLYRUnicodeString (*texts)(),
                                             bool (*isToBeChosen)(const LYRUnicodeString& text)) {
  if (auto* face = FaceOf(this)) face->SetPowerInputProposals(texts, isToBeChosen);
}
