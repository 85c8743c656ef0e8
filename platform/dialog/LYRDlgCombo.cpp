/*
 * Wraps a QComboBox as a dialog whose methods reach the box through its face; without a face they
 * do nothing or answer -1, 0 or an empty text. Choosing a line sends ComboSelect at once. Typing
 * goes through the signals of the line edit to Finish, which asks the check callback and then
 * either sends ComboModify or puts the former text back. The flag _typed tells the user's typing
 * from the program's changes, and _former holds the text to return to.
 */
#include "LYRDlgCombo.h"

#include <QAbstractItemView>
#include <QComboBox>
#include <QKeyEvent>
#include <QLineEdit>

#include "LYRDlgFaceQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgCombo, LYRDialog)

class LYRDlgComboFace : public LYRDlgFace {
 public:
  explicit LYRDlgComboFace(LYRDialog* dialog) : LYRDlgFace(dialog, new QComboBox) {
    Box()->setPlaceholderText(" ");  // without one, Qt selects the first line that is added
    // Qt emits activated only for a choice by the user, so SetSelect has to send its own
    // notification.
    connect(Box(), &QComboBox::activated, this, [this] { Send(LYRDlgCombo::GetComboSelectNotification()); });
    if (Asked().style & LYRDlgEditable) MakeEditable();
  }

  QComboBox* Box() const { return static_cast<QComboBox*>(Widget()); }
  bool LaysOut() const override { return false; }

  // A typed text counts as the line that reads the same.
  int Selected() const {
    const int current = Box()->currentIndex();
    const bool typed = Box()->isEditable() && (current < 0 || Box()->itemText(current) != Box()->currentText());
    return typed ? Box()->findText(Box()->currentText(), Qt::MatchExactly | Qt::MatchCaseSensitive) : current;
  }

  void SetText(const QString& text) {
    Box()->setCurrentText(text);
    _typed = false;
  }

  void MakeEditable() {
    if (Box()->isEditable()) return;
    Box()->setEditable(true);
    // The box is the focus proxy of its field, so the keys meant for the field arrive at the box.
    Box()->installEventFilter(this);
    Box()->setCompleter(nullptr);  // it changes what is typed
    QLineEdit* field = Box()->lineEdit();
    // Qt's own answers to these two signals select or add a line.
    disconnect(field, &QLineEdit::returnPressed, Box(), nullptr);
    disconnect(field, &QLineEdit::editingFinished, Box(), nullptr);
    // Qt emits textEdited only for the user's edits, and before textChanged. So _typed is already
    // set when the handler below runs, and _former keeps the text from before the typing.
    connect(field, &QLineEdit::textEdited, this, [this] {
      _typed = true;
      Send(LYRDlgCombo::GetComboEditModifyNotification());
    });
    connect(field, &QLineEdit::textChanged, this, [this](const QString& text) {
      if (!_typed) _former = text;
    });
    connect(field, &QLineEdit::returnPressed, this, [this] { Finish(true); });
    // Enter emits returnPressed and then this signal. Finish(true) has cleared _typed by then, so
    // the entry is not sent twice. Enter counts as an entry even when nothing was typed; leaving
    // the field does not.
    connect(field, &QLineEdit::editingFinished, this, [this] {
      if (_typed) Finish(false);
    });
  }

  // Null accepts each entry. checkData is only handed back to check, so the caller must keep it
  // valid while check is set.
  int (*check)(const LYRUnicodeString& text, void* data) = nullptr;
  void* checkData = nullptr;

 protected:
  // Up and Down open the list. Qt would choose the next line with each of them, and a choice may lead away from the field.
  bool eventFilter(QObject*, QEvent* event) override {
    if (event->type() != QEvent::KeyPress) return false;
    const auto* key = static_cast<QKeyEvent*>(event);
    // Arrows on the keypad carry KeypadModifier, so it is let through. With Shift, Ctrl or Alt the
    // key goes on to Qt.
    if ((key->key() != Qt::Key_Down && key->key() != Qt::Key_Up) || key->modifiers() & ~Qt::KeypadModifier) return false;
    Box()->showPopup();
    return true;
  }

 private:
  void Finish(bool byEnter) {
    Handle([this, byEnter](LYRDialog* dialog) {
      const QString text = Box()->currentText();
      const bool accepted = !check || check(LYRFromQt(text), checkData);
      _typed = false;
      // The check callback is code of the program and may end the dialog. The same holds for
      // receivers of ComboModify, hence the second test below.
      if (!Dialog()) return;
      // If 10 was accepted before and abc is refused, the field shows 10 again and nothing is
      // sent.
      if (!accepted) return Box()->setEditText(_former);
      _former = text;
      dialog->SendNotification(dialog, LYRDlgCombo::GetComboModifyNotification());
      if (byEnter && Dialog()) dialog->SendNotification(dialog, LYRDlgCombo::GetComboModifyExtNotification());
    });
  }

  bool _typed = false;  // the user has typed since the text was last set by the program or sent as an entry
  QString _former;
};

static LYRDlgComboFace* FaceOf(const LYRDialog* combo) { return LYRDlgFaceOf<LYRDlgComboFace>(combo); }
static QComboBox* BoxOf(const LYRDialog* combo) { return FaceOf(combo) ? FaceOf(combo)->Box() : nullptr; }

LYRDlgCombo::LYRDlgCombo(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, new LYRDlgComboFace(this));
}

void LYRDlgCombo::SetEditable() {
  if (LYRDlgComboFace* face = FaceOf(this)) face->MakeEditable();
}

// Lines

int LYRDlgCombo::SetLine(const LYRUnicodeString& text, int position, const LYRString& icon) {
  QComboBox* box = BoxOf(this);
  if (!box) return -1;
  const int row = position < 0 || position > box->count() ? box->count() : position;
  box->insertItem(row, icon.IsEmpty() ? QIcon() : LYRDlgIcon(icon), LYRToQt(text));
  return 0;
}

int LYRDlgCombo::GetLineCount() const {
  const QComboBox* box = BoxOf(this);
  return box ? box->count() : 0;
}

int LYRDlgCombo::GetLine(LYRUnicodeString& text, int position) const {
  if (position < 0 || position >= GetLineCount()) return -1;
  text = LYRFromQt(BoxOf(this)->itemText(position));
  return 0;
}

void LYRDlgCombo::ClearLine(int position) {
  if (position < 0 || position >= GetLineCount()) return;
  QComboBox* box = BoxOf(this);
  const bool selected = position == box->currentIndex();
  // Read before the removal, because Qt then writes the text of a neighbour into the field.
  const QString field = box->currentText();
  box->removeItem(position);
  if (!selected) return;
  box->setCurrentIndex(-1);  // Qt takes a neighbour
  if (box->isEditable()) box->setEditText(field);
}

void LYRDlgCombo::ClearLine() {
  QComboBox* box = BoxOf(this);
  if (!box) return;
  // An editable field keeps its text although clear() empties it along with the list.
  const QString field = box->currentText();
  box->clear();
  if (box->isEditable()) box->setEditText(field);
}

// The field

void LYRDlgCombo::SetField(const LYRUnicodeString& text) {
  if (auto* face = FaceOf(this)) face->SetText(LYRToQt(text));
}

void LYRDlgCombo::GetField(LYRUnicodeString& text) const {
  const QComboBox* box = BoxOf(this);
  text = box ? LYRFromQt(box->currentText()) : LYRUnicodeString();
}

void LYRDlgCombo::ClearField() { ClearSelect(); }

void LYRDlgCombo::SetInputCallback(int (*check)(const LYRUnicodeString& text, void* data), void* data) {
  if (auto* face = FaceOf(this)) {
    face->check = check;
    face->checkData = data;
  }
}

// Selection

int LYRDlgCombo::SetSelect(int position, int notify) {
  if (position < 0 || position >= GetLineCount()) return -1;
  BoxOf(this)->setCurrentIndex(position);
  // This also clears _typed, so an unfinished entry is dropped and leaving the field later sends
  // no ComboModify.
  FaceOf(this)->SetText(BoxOf(this)->itemText(position));
  if (notify) SendNotification(this, GetComboSelectNotification());
  return 0;
}

int LYRDlgCombo::SetSelect(const LYRUnicodeString& line, int notify) {
  const QComboBox* box = BoxOf(this);
  // Case counts, and the first of several equal lines is taken. If none matches, findText gives
  // -1, which the other SetSelect refuses.
  return box ? SetSelect(box->findText(LYRToQt(line), Qt::MatchExactly | Qt::MatchCaseSensitive), notify) : -1;
}

int LYRDlgCombo::GetSelect() const {
  const auto* face = FaceOf(this);
  return face ? face->Selected() : -1;
}

void LYRDlgCombo::ClearSelect() {
  QComboBox* box = BoxOf(this);
  if (!box) return;
  box->setCurrentIndex(-1);
  // Does nothing in a box without a field, so both kinds can share this path.
  box->clearEditText();
}

void LYRDlgCombo::SetHint(const LYRUnicodeString& hint) {
  QComboBox* box = BoxOf(this);
  if (!box) return;
  box->setAccessibleName(LYRToQt(hint));  // else it is called like what is in it
  if (box->lineEdit())
    box->lineEdit()->setPlaceholderText(LYRToQt(hint));
  else
    box->setPlaceholderText(LYRToQt(hint));
}

// Size

void LYRDlgCombo::SetVisibleTextWidth(int characters) {
  if (QComboBox* box = BoxOf(this)) {
    // With this policy the minimum length sets the width, not the longest line.
    box->setSizeAdjustPolicy(QComboBox::AdjustToMinimumContentsLengthWithIcon);
    box->setMinimumContentsLength(characters);
  }
}

void LYRDlgCombo::SetVisibleTextHeight(int lines) {
  if (QComboBox* box = BoxOf(this)) box->setMaxVisibleItems(lines);
}

int LYRDlgCombo::GetVisibleTextHeight() const {
  const QComboBox* box = BoxOf(this);
  return box ? box->maxVisibleItems() : 0;
}

void LYRDlgCombo::SetDropDownTextWidth(int characters) {
  // A least width in pixels, from the average character: 20 characters of 7 pixels make 140.
  if (QComboBox* box = BoxOf(this)) box->view()->setMinimumWidth(characters * box->fontMetrics().averageCharWidth());
}
