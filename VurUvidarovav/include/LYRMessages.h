#pragma once

#include "LYRBase.h"

// Carries one text. The headers of undo and redo announce their title with it, too.
class LYRFrameMessageNotification : public LYRNotification {
  LYR_CLASS(LYRFrameMessageNotification)
 public:
  LYRFrameMessageNotification() = default;
  explicit LYRFrameMessageNotification(const LYRUnicodeString& message) : _message(message) {}
  void SetMessage(const LYRUnicodeString& message) { _message = message; }
  const LYRUnicodeString& GetMessage() const { return _message; }

 private:
  LYRUnicodeString _message;
};

// Announces what LYRApplicationFrame::SetMessage tells the user. Each event comes with an LYRFrameMessageNotification, which
// subscribers must not keep.
class LYRMessages : public LYRCallbackManager {
  LYR_CLASS(LYRMessages)
 public:
  LYRMessages();                      // takes the place of the one before, which is released
  static LYRMessages* GetMessages();  // null before the frame is built

  static LYRCallbackEvent InformationChanged();
  static LYRCallbackEvent PromptChanged();
  static LYRCallbackEvent ShortPromptChanged();
  static LYRCallbackEvent LogChanged();

  // SetInformation and SetPrompt replace each other's text. Both do nothing when their text shows already, be it as
  // information or as prompt.
  void SetInformation(const LYRUnicodeString& text);  // goes to the log, too
  void SetPrompt(const LYRUnicodeString& text);
  bool ShowsInformation() const;  // false: there was none, or a prompt has taken its place
  void SetShortPrompt(const LYRUnicodeString& text);
  void SetLog(const LYRUnicodeString& text);

 protected:
  ~LYRMessages() override;

 private:
  void Dispatch(LYRCallbackEvent event, const LYRUnicodeString& text);
};
