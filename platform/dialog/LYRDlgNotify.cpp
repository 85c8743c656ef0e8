/*
 * Shows a message and reports which button was pressed, in one of two ways. DisplayBlocked runs
 * the box in a loop of its own and returns the button's position; a box shown without blocking
 * sends the button's notification instead. ButtonsOf derives the buttons from the style, and their
 * order defines the answers for both the face and DisplayBlocked. A living LYRDlgNotifyAnswer or
 * the offscreen platform answers before a box is run.
 */
#include "LYRDlgNotify.h"

#include <cstdio>
#include <QApplication>
#include <QDialogButtonBox>
#include <QKeyEvent>
#include <QMessageBox>
#include <QPushButton>

#include "LYRDlgProcessQt.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgNotify, LYRDlgWindow)

namespace {

// name serves as the object name, as the start of the resource key and as the last resort for the
// title. The notification is held as a getter, so its prototype is made only when first asked for.
struct Button {
  const char* name;
  QMessageBox::StandardButton standard;
  LYRNotification* (*notification)();
};
constexpr Button kOK = {"OK", QMessageBox::Ok, &LYRDlgNotify::GetNotifyOKNotification};
constexpr Button kYes = {"Yes", QMessageBox::Yes, &LYRDlgNotify::GetNotifyYesNotification};
constexpr Button kNo = {"No", QMessageBox::No, &LYRDlgNotify::GetNotifyNoNotification};
constexpr Button kCancel = {"Cancel", QMessageBox::Cancel, &LYRDlgNotify::GetWindCloseNotification};

// The buttons in the order of the answers. Closing the window answers like the last one.
std::vector<Button> ButtonsOf(LYRDlgStyle style) {
  const bool cancel = style & LYRDlgOKCancel;
  // Yes and No take precedence over OK: with both LYRDlgYesNo and LYRDlgOKCancel the list is Yes,
  // No, Cancel, and Cancel answers 3.
  if (style & LYRDlgYesNo) return cancel ? std::vector{kYes, kNo, kCancel} : std::vector{kYes, kNo};
  return cancel ? std::vector{kOK, kCancel} : std::vector{kOK};
}

class MessageFace;

class MessageBox : public QMessageBox {
 public:
  // Set by the constructor of MessageFace, because the box is made before its face is complete.
  MessageFace* face = nullptr;

 protected:
  void keyPressEvent(QKeyEvent* event) override;
};

class MessageFace : public LYRDlgWindowFace {
 public:
  explicit MessageFace(LYRDlgNotify* dialog) : LYRDlgWindowFace(dialog, new MessageBox), _buttons(ButtonsOf(Asked().style)) {
    Box()->face = this;
    // Otherwise Qt might take a text with angle brackets for markup.
    Box()->setTextFormat(Qt::PlainText);
    const LYRDlgStyle style = Asked().style;
    const bool warning = style & (LYRDlgWarning | 0x2000000);
    const QMessageBox::Icon plain = style & LYRDlgYesNo ? QMessageBox::Question : QMessageBox::Information;
    // An error outranks a warning, and a warning outranks the question mark: LYRDlgWarning with
    // LYRDlgYesNo shows the warning icon.
    Box()->setIcon(style & LYRDlgError ? QMessageBox::Critical : warning ? QMessageBox::Warning : plain);
    for (const Button& button : _buttons) Box()->addButton(button.standard)->setObjectName(button.name);
    Box()->findChild<QDialogButtonBox*>()->disconnect(Box());  // Qt would hide the box at each click
    for (int i = 0; i < Last(); ++i) {
      connect(Box()->button(_buttons[size_t(i)].standard), &QPushButton::clicked, this, [this, i] { Pressed(i + 1); });
    }
  }

  MessageBox* Box() const { return static_cast<MessageBox*>(Widget()); }

  int Last() const { return int(_buttons.size()); }

  int Run() {
    // Stands if the loop ends without a click, so that this counts as closing the window.
    _answer = Last();
    _blocked = true;
    // Handlers that run during exec may end this face. Then no member may be touched any more, and
    // 0 tells DisplayBlocked that there was no answer.
    const QPointer<MessageFace> alive(this);
    {
      const LYRDlgBlockingLoop loop;
      // exec is called on the box directly and not through PutOnScreen, so the titles are brought
      // up to date here.
      TitleButtons();
      LYRDlgChooseWindowBelow(*Box(), QApplication::activeWindow());
      Box()->exec();
    }
    if (alive) _blocked = false;
    return alive ? _answer : 0;
  }

  // Positions count from 1.
  void Pressed(int position) {
    // Must be stored before hide(), which lets exec return and Run read it.
    _answer = position;
    if (_blocked) {
      Box()->hide();  // ends its loop
    } else {
      Send(_buttons[size_t(position) - 1].notification());
    }
  }

  void SetButtons(std::vector<LYRUnicodeString> titles, int enter) {
    _titles = std::move(titles);
    // A position outside the buttons leaves the default button as it was.
    if (enter >= 1 && enter <= Last()) Box()->setDefaultButton(_buttons[size_t(enter) - 1].standard);
    TitleButtons();
  }

  // While Run waits, closing must give an answer: 3 for Yes, No, Cancel. Otherwise the base class
  // handles it like any other window.
  void CloseWanted() override { _blocked ? Pressed(Last()) : LYRDlgWindowFace::CloseWanted(); }

 protected:
  void PutOnScreen(bool shown) override {
    if (shown) TitleButtons();
    LYRDlgWindowFace::PutOnScreen(shown);
  }

 private:
  void TitleButtons() {
    for (size_t i = 0; i < _buttons.size(); ++i) {
      const Button& button = _buttons[i];
      // The title comes from SetButtons, then from the resource, such as "Yes.Title", then from
      // the button's name. An empty title counts as missing, and titles beyond the last button are
      // ignored.
      LYRUnicodeString title = i < _titles.size() ? _titles[i] : "";
      const LYRString key = LYRString(button.name) + ".Title";
      if (title.IsEmpty() && FAILED(Dialog()->GetResourceValueFromKey(key.CastToCharPtr(), title))) title = button.name;
      // Goes by the button's role and not by its title: a Yes button titled "Save" gets the text
      // "&Save".
      const bool isAnswer = button.standard == QMessageBox::Yes || button.standard == QMessageBox::No;
      if (!_titles.empty()) Box()->button(button.standard)->setIcon({});  // an icon for No would look wrong beside "Other Name"
      Box()->button(button.standard)->setText((isAnswer ? "&" : "") + LYRDlgPlain(title));  // the first letter answers, too
    }
  }

  const std::vector<Button> _buttons;
  std::vector<LYRUnicodeString> _titles;  // from SetButtons
  int _answer = 0;
  // True while Run waits; decides whether a click ends the loop or sends a notification.
  bool _blocked = false;
};

// Escape takes the same path as closing the window, instead of leaving the choice of a button to
// QMessageBox.
void MessageBox::keyPressEvent(QKeyEvent* event) {
  event->key() == Qt::Key_Escape ? face->CloseWanted() : QMessageBox::keyPressEvent(event);
}

}  // namespace

LYRDlgNotify::LYRDlgNotify(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style)
    : LYRDlgWindow(parentOrNull, name, style) {
  LYRDlgSetFace(this, new MessageFace(this));
}

void LYRDlgNotify::SetText(const LYRUnicodeString& text) {
  if (text == _text) return;
  // Kept here as well as in the box, since DisplayBlocked may report the text without showing the
  // box.
  _text = text;
  if (auto* face = LYRDlgFaceOf<MessageFace>(this)) face->Box()->setText(LYRToQt(text));
}

const LYRUnicodeString& LYRDlgNotify::GetText() const { return _text; }

void LYRDlgNotify::SetButtons(const LYRUnicodeString& titles, int enter) {
  const LYRListValLYRUnicodeString members = LYRGetMembers(titles, ";");
  if (auto* face = LYRDlgFaceOf<MessageFace>(this)) face->SetButtons({members.begin(), members.end()}, enter);
}

int LYRDlgNotify::DisplayBlocked(const LYRUnicodeString& text, const LYRUnicodeString& title) {
  SetText(text);
  SetTitle(title);
  return DisplayBlocked();
}

int LYRDlgNotify::DisplayBlocked() {
  const LYRDlgStyle style = LYRDialogData::Of(this).style;
  const int last = int(ButtonsOf(style).size());
  // Asked before the platform, so that a test running offscreen still gets the answer it has set.
  if (LYRDlgNotifyAnswer* answer = LYRDlgProcess::Get().answer) {
    answer->shown.Append({GetName(), style, GetTitle(), _text});
    return answer->_answer;
  }
  if (QGuiApplication::platformName() == "offscreen") {  // nobody sees the message, so the answer is the last one
    std::fprintf(stderr, "%s: %s\n", GetTitle().ConvertToChar(), _text.ConvertToChar());
    return last;
  }
  auto* face = LYRDlgFaceOf<MessageFace>(this);
  const int pressed = face ? face->Run() : 0;
  // 0 means that the face was missing or ended during the loop; the caller then gets the last
  // answer, as if the window had been closed.
  return pressed ? pressed : last;
}

int LYRMessageBox(const LYRUnicodeString& text, const LYRUnicodeString& title, LYRDlgStyle style,
                  const LYRUnicodeString& buttons) {
  const LYRHandle<LYRDlgNotify> box = new LYRDlgNotify(LYRDlgProcess::Get().mainWindow.Get(), "LYRMessageBox", style);
  if (!buttons.IsEmpty()) box->SetButtons(buttons);
  // The answer is kept in a local variable because the box is ended before returning.
  const int answer = box->DisplayBlocked(text, title);
  LYRCommandDeletion(box.Get());
  return answer;
}

// Nested objects form a chain: the newest one answers, and its destructor puts back the one
// before. They must therefore end in the reverse order of their creation, as local variables do.
LYRDlgNotifyAnswer::LYRDlgNotifyAnswer(int answer) : _answer(answer), _outer(LYRDlgProcess::Get().answer) {
  LYRDlgProcess::Get().answer = this;
}

LYRDlgNotifyAnswer::~LYRDlgNotifyAnswer() { LYRDlgProcess::Get().answer = _outer; }
