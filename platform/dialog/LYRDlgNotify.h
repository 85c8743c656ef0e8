#pragma once

#include "LYRDlgWindow.h"

// A message with an icon and buttons, which the style chooses: LYRDlgWarning | LYRDlgYesNo.
class LYRDlgNotify : public LYRDlgWindow {
  LYR_CLASS(LYRDlgNotify)
 public:
  LYRDlgNotify(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  void SetText(const LYRUnicodeString& text);
  const LYRUnicodeString& GetText() const;

  // Titles that say what the buttons do, in the order of the answers, split at ';': "Save;Don't Save". If these are too few,
  // the last buttons keep their usual titles. enter: position of the button that the Enter key presses, from 1.
  void SetButtons(const LYRUnicodeString& titles, int enter = 1);

  // Shows the message and waits for the answer: the position of the button, 1 for OK or Yes, 2 for Cancel or No, 3 for Cancel
  // beside Yes and No. Closing the window answers like the last button. So does a batch run.
  int DisplayBlocked(const LYRUnicodeString& text, const LYRUnicodeString& title);
  int DisplayBlocked();  // with the text and title set before

  // Sent only when SetVisibility has shown the message; the handler hides it. Cancel sends WindClose.
  LYR_SENDS(NotifyOK)
  LYR_SENDS(NotifyYes)
  LYR_SENDS(NotifyNo)

 private:
  LYRUnicodeString _text;
};

// Shows a message over the main window and answers like DisplayBlocked. buttons: as for SetButtons; empty: their usual titles.
int LYRMessageBox(const LYRUnicodeString& text, const LYRUnicodeString& title, LYRDlgStyle style = 0,
                  const LYRUnicodeString& buttons = "");

// For tests: while it lives, DisplayBlocked shows nothing and gives this answer at once. `shown` collects the messages.
struct LYRDlgNotifyAnswer {
  explicit LYRDlgNotifyAnswer(int answer);
  ~LYRDlgNotifyAnswer();
  LYRDlgNotifyAnswer(const LYRDlgNotifyAnswer&) = delete;
  LYRDlgNotifyAnswer& operator=(const LYRDlgNotifyAnswer&) = delete;

  struct Shown {
    LYRString name;
    LYRDlgStyle style;
    LYRUnicodeString title, text;
    bool operator==(const Shown& other) const = default;
  };
  LYRList<Shown> shown;

 private:
  friend class LYRDlgNotify;
  int _answer;
  LYRDlgNotifyAnswer* _outer;
};
