/*
 * Edits text in one line or several: LYRDlgEditor reaches its face through FaceOf, and without a
 * face its methods do nothing or return an empty result. The constructor picks OneLine or
 * SeveralLines by the style. Both faces share how text is set, limited and reported: Changed tells
 * of each change, Finish of an entry, and _finished is the text against which FinishIfChanged
 * compares. The methods that set lines and numbers go through the face's SetText, so what they set
 * counts as finished.
 */
#include "LYRDlgEditor.h"

#include <limits>
#include <QApplication>
#include <QFocusEvent>
#include <QLineEdit>
#include <QLocale>
#include <QPlainTextEdit>
#include <QScrollBar>
#include <QTextCursor>

#include "LYRDlgFaceQt.h"
#include "LYRDlgSizedQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgEditor, LYRDialog)

// What the field of one line and that of several have in common. An entry is finished by Enter (one line only), or by leaving a
// field whose text has changed.
class LYRDlgEditorFace : public LYRDlgFace {
 public:
  LYRDlgEditorFace(LYRDialog* dialog, QWidget* field) : LYRDlgFace(dialog, field) {}
  bool LaysOut() const override { return false; }

  virtual QString Text() const = 0;
  virtual void ShowText(const QString& text) = 0;
  virtual void SelectAll(bool select) = 0;
  virtual void SetHeight(int) {}
  virtual void SetFirstLine(int) {}

  // _finished comes first, so that leaving the field does not send the program's own text as an
  // entry. The limit must be raised before ShowText, or the field would cut the text.
  void SetText(const QString& text) {
    _finished = text;
    _limit = LimitFor(text);
    if (text != Text()) ShowText(text);
  }
  // A negative number means no limit. Text that is already longer raises the limit, so nothing is
  // cut.
  void SetLimit(int characters) {
    _longest = characters;
    _limit = LimitFor(Text());
    ShowLimit();
  }
  void SetWidth(int characters) {
    LYRDlgSetNaturalSize(Widget(), characters * Widget()->fontMetrics().averageCharWidth() + Frame(), -1);
  }

 protected:
  static constexpr int kMargin = 12;
  virtual void ShowLimit() {}
  int Limit() const { return _limit; }
  virtual int Frame() const { return kMargin; }
  void Changed() { Send(LYRDlgEditor::GetEditModifyExtNotification()); }
  // Enter in OneLine raises returnPressed and then editingFinished. _finished is set before the
  // sending, so FinishIfChanged finds no difference and the entry is sent once.
  void Finish() {
    _finished = Text();
    Send(LYRDlgEditor::GetEditModifyNotification());
  }
  void FinishIfChanged() {
    if (Text() != _finished) Finish();
  }

 private:
  static constexpr int kNoLimit = std::numeric_limits<int>::max();
  // With _longest 5, a text of 8 characters gives 8 and one of 3 gives 5.
  int LimitFor(const QString& text) const { return _longest < 0 ? kNoLimit : std::max(_longest, int(text.size())); }

  QString _finished;                     // the text that the program has set, or that was sent as an entry
  int _longest = -1, _limit = kNoLimit;  // what the user may type; what the program sets may be longer
};

namespace {

class OneLine : public LYRDlgEditorFace {
 public:
  explicit OneLine(LYRDialog* dialog) : LYRDlgEditorFace(dialog, new LYRDlgSized<QLineEdit>) {
    Field()->setReadOnly(Asked().style & LYRDlgReadOnly);
    if (Field()->isReadOnly()) Field()->setFocusPolicy(Qt::ClickFocus);  // a box opens on what the user can change
    connect(Field(), &QLineEdit::textChanged, this, &OneLine::Changed);
    connect(Field(), &QLineEdit::returnPressed, this, &OneLine::Finish);
    connect(Field(), &QLineEdit::editingFinished, this, &OneLine::FinishIfChanged);
  }
  void ShowTitle() override {
    Field()->setPlaceholderText(PlainTitle());  // pale, while it is empty
    Field()->setAccessibleName(PlainTitle());
  }
  QString Text() const override { return Field()->text(); }
  void ShowText(const QString& text) override {
    ShowLimit();
    Field()->setText(text);
  }
  void SelectAll(bool select) override { select ? Field()->selectAll() : Field()->deselect(); }

 protected:
  void ShowLimit() override { Field()->setMaxLength(Limit()); }

 private:
  QLineEdit* Field() const { return static_cast<QLineEdit*>(Widget()); }
};

class SeveralLines : public LYRDlgEditorFace {
 public:
  explicit SeveralLines(LYRDialog* dialog) : LYRDlgEditorFace(dialog, new LYRDlgSized<QPlainTextEdit>) {
    Field()->setReadOnly(Asked().style & LYRDlgReadOnly);
    Field()->setTabChangesFocus(true);
    Field()->installEventFilter(this);
    connect(Field(), &QPlainTextEdit::textChanged, this, [this] {
      // QPlainTextEdit has no maximum length. With a limit of 10 and 12 characters after typing,
      // the 2 before the cursor go, for new text ends there. Changed is sent by the second
      // textChanged, when the text fits.
      const int tooMany = int(Text().size()) - Limit();
      if (tooMany > 0) return RemoveBeforeCursor(tooMany);  // which raises textChanged once more
      Changed();
    });
  }
  void ShowTitle() override { Field()->setAccessibleName(PlainTitle()); }
  QString Text() const override { return Field()->toPlainText(); }
  void ShowText(const QString& text) override { Field()->setPlainText(text); }
  void SelectAll(bool select) override {
    if (select) return Field()->selectAll();
    QTextCursor cursor = Field()->textCursor();
    cursor.clearSelection();
    Field()->setTextCursor(cursor);
  }
  void SetHeight(int lines) override {
    LYRDlgSetNaturalSize(Field(), -1, lines * Field()->fontMetrics().lineSpacing() + kMargin);
  }
  // The scroll bar of a QPlainTextEdit counts lines, not pixels, and keeps the value in its range.
  void SetFirstLine(int line) override { Field()->verticalScrollBar()->setValue(line); }

 protected:
  int Frame() const override { return kMargin + Field()->verticalScrollBar()->sizeHint().width(); }
  // Does the work of editingFinished, which QPlainTextEdit lacks. A change of window or an opening
  // menu does not count as leaving the field. False lets the field handle the event as usual.
  bool eventFilter(QObject*, QEvent* event) override {
    if (event->type() != QEvent::FocusOut || !Dialog()) return false;
    const Qt::FocusReason reason = static_cast<QFocusEvent*>(event)->reason();
    if (reason != Qt::ActiveWindowFocusReason && reason != Qt::PopupFocusReason) FinishIfChanged();
    return false;
  }

 private:
  QPlainTextEdit* Field() const { return static_cast<QPlainTextEdit*>(Widget()); }
  void RemoveBeforeCursor(int characters) {
    QTextCursor cursor = Field()->textCursor();
    cursor.movePosition(QTextCursor::PreviousCharacter, QTextCursor::KeepAnchor, characters);
    cursor.removeSelectedText();
  }
};

LYRDlgEditorFace* FaceOf(const LYRDialog* editor) { return LYRDlgFaceOf<LYRDlgEditorFace>(editor); }

}  // namespace

LYRDlgEditor::LYRDlgEditor(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  if (style & LYRDlgLines) {
    LYRDlgSetFace(this, new SeveralLines(this));
  } else {
    LYRDlgSetFace(this, new OneLine(this));
  }
}

void LYRDlgEditor::SetText(const LYRUnicodeString& text) {
  if (auto* face = FaceOf(this)) face->SetText(LYRToQt(text));
}

LYRUnicodeString LYRDlgEditor::GetText() const {
  auto* face = FaceOf(this);
  return face ? LYRFromQt(face->Text()) : LYRUnicodeString();
}

// The decimal point of the user's language. Where people write other digits than 0 to 9, the numbers here are not theirs, and
// have a point.
static QString DecimalPoint() {
  const QLocale locale;
  return locale.zeroDigit() == "0" ? locale.decimalPoint() : ".";
}

// 15 digits show 0.1 as 0.1, without the rounding error that 17 digits would bring out.
// QString::number writes a point, which the user's own replaces: 0.5 becomes 0,5 where the comma
// is used.
void LYRDlgEditor::SetFloatValue(double value) {
  SetText(LYRFromQt(QString::number(value, 'g', 15).replace(".", DecimalPoint())));
}

double LYRDlgEditor::GetFloatValue() const {
  double value = 0;
  ReadFloatValue(value);
  return value;
}

// Turns what the user typed into plain digits with a point: 0,5 becomes 0.5 where the comma is
// used, and a typed point is understood there too.
bool LYRDlgEditor::ReadFloatValue(double& value) const {
  constexpr QChar kArabicPoint(0x066B);
  QString text = LYRToQt(GetText().Strip()).replace(DecimalPoint(), ".").replace(kArabicPoint, '.');
  for (QChar& character : text)  // some keyboards write the digits of another script
    if (character.isDigit()) character = QChar('0' + character.digitValue());
  return LYRFromQt(text).ConvertToNum(value);
}

// Starts from the application's palette each time, so marks do not add up and 0 brings back the
// usual colour. A white base gives (255 + 192) / 2 = 223 for red and 170 for green and blue.
void LYRDlgEditor::SetMark(int wrong) {
  auto* face = FaceOf(this);
  if (!face) return;
  QPalette palette = QApplication::palette(face->Widget());
  const QColor base = palette.color(QPalette::Base);
  constexpr int kRed = 0xC0;
  const QColor marked((base.red() + kRed) / 2, base.green() * 2 / 3, base.blue() * 2 / 3);
  if (wrong) palette.setColor(QPalette::Base, marked);
  face->Widget()->setPalette(palette);
}

// Lines

static QStringList Lines(const LYRDlgEditorFace* face) {
  // split would make one empty line of an empty text; here it has none.
  return face->Text().isEmpty() ? QStringList() : face->Text().split('\n');
}

void LYRDlgEditor::SetLine(const LYRUnicodeString& text, int position) {
  auto* face = FaceOf(this);
  if (!face) return;
  QStringList lines = Lines(face);
  // A position outside the text adds the line at the end: with lines a and b, x goes between them
  // at 1, and behind b at -1 or 2.
  const bool inside = position >= 0 && position < lines.size();
  lines.insert(inside ? position : lines.size(), LYRToQt(text));
  face->SetText(lines.join('\n'));
}

void LYRDlgEditor::ClearLine(int position) {
  auto* face = FaceOf(this);
  if (!face) return;
  QStringList lines = Lines(face);
  if (position < 0 || position >= lines.size()) return;
  lines.removeAt(position);
  face->SetText(lines.join('\n'));
}

int LYRDlgEditor::GetLineCount() const {
  auto* face = FaceOf(this);
  return face ? int(Lines(face).size()) : 0;
}

void LYRDlgEditor::SetFirstVisibleLine(int position) {
  if (auto* face = FaceOf(this)) face->SetFirstLine(position);
}

// Selection and size

void LYRDlgEditor::SelectAll() {
  if (auto* face = FaceOf(this)) face->SelectAll(true);
}

void LYRDlgEditor::Edit() {
  auto* face = FaceOf(this);
  if (!face) return;
  // A widget has the keyboard focus only in the active window, so the window comes first.
  face->Widget()->activateWindow();
  face->Widget()->setFocus();
  face->SelectAll(true);
}

void LYRDlgEditor::ClearSelection() {
  if (auto* face = FaceOf(this)) face->SelectAll(false);
}

void LYRDlgEditor::SetVisibleTextWidth(int characters) {
  if (auto* face = FaceOf(this)) face->SetWidth(characters);
}

void LYRDlgEditor::SetVisibleTextHeight(int lines) {
  if (auto* face = FaceOf(this)) face->SetHeight(lines);
}

void LYRDlgEditor::SetMaxCharacterWidth(int characters) {
  if (auto* face = FaceOf(this)) face->SetLimit(characters);
}
