#pragma once

#include "LYRDlgWindow.h"

// A message with an icon and buttons.
class LYRDlgNotify : public LYRDlgWindow {
  LYR_CLASS(LYRDlgNotify)
 public:
  LYRDlgNotify(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  void SetText(const LYRUnicodeString& text);
  const LYRUnicodeString& GetText() const;

  // What its buttons do, in the order of the answers, split at ';': "Save;Don't Save". The others keep their usual titles.
  // The Enter key presses the one at this position.
  void SetButtons(const LYRUnicodeString& titles, int enter = 1);

  // Shows it and waits for the answer: the position of the button, 1 for OK or Yes, 2 for Cancel or No, 3 for Cancel beside Yes
  // and No. Closing the window is the last of them.
  int DisplayBlocked(const LYRUnicodeString& text, const LYRUnicodeString& title);
  int DisplayBlocked();  // with the text and title set before

  LYR_SENDS(NotifyOK)
  LYR_SENDS(NotifyYes)
  LYR_SENDS(NotifyNo)

 private:
  LYRUnicodeString _text;
};

// Without an owner; the buttons are as in SetButtons.
int LYRMessageBox(const LYRUnicodeString& text, const LYRUnicodeString& title, LYRDlgStyle style = 0,
                  const LYRUnicodeString& buttons = "");

// For tests: while it lives, blocked windows answer at once, unseen.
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
