/*
 * Passes messages to whoever listens: each setter traces its text and sends it through Dispatch to
 * the clients of its event. Informations and prompts share one shown text, and repeating that text
 * sends nothing. A new information also goes to the log. GetMessages returns the object created
 * last.
 */
#include "LYRMessages.h"

#include <utility>

#include "LYRAfrTraces.h"

LYR_DEFINE_CLASS(LYRFrameMessageNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRMessages, LYRCallbackManager)

namespace {

LYRMessages* theMessages = nullptr;

// The text on the screen. Informations and prompts replace each other there.
struct ShownText {
  LYRUnicodeString text;
  bool isInformation = false;
};
ShownText& Shown() {
  // Never deleted, so it can still be used while static objects are destroyed at the end of the
  // program.
  static auto* shown = new ShownText;
  return *shown;
}
bool Show(const LYRUnicodeString& text, bool isInformation) {  // false: the text is shown already
  // Only the last text is compared: A, B, A sends three times, but A, A once.
  if (text == Shown().text) return false;
  Shown() = {text, isInformation};
  return true;
}

void Trace(const char* kind, const LYRUnicodeString& text) { LYRAfrMessagesTrace.Print(" %s[%s]\n", kind, text.ConvertToChar()); }

}  // namespace

LYRMessages::LYRMessages() {
  // The pointer is exchanged before the release, so that the destructor of the former object does
  // not find itself there and clear the new one.
  if (LYRMessages* former = std::exchange(theMessages, this)) former->Release();
}

LYRMessages::~LYRMessages() {
  if (theMessages == this) theMessages = nullptr;
}

LYRMessages* LYRMessages::GetMessages() { return theMessages; }

LYRCallbackEvent LYRMessages::InformationChanged() { return "Information Changed"; }
LYRCallbackEvent LYRMessages::PromptChanged() { return "Prompt Changed"; }
LYRCallbackEvent LYRMessages::ShortPromptChanged() { return "Short Prompt Changed"; }
LYRCallbackEvent LYRMessages::LogChanged() { return "Log Changed"; }

void LYRMessages::SetInformation(const LYRUnicodeString& text) {
  Trace(" Information", text);
  if (!Show(text, true)) return;
  Dispatch(InformationChanged(), text);
  SetLog(text);
}

void LYRMessages::SetPrompt(const LYRUnicodeString& text) {
  Trace(" Prompt", text);
  if (Show(text, false)) Dispatch(PromptChanged(), text);
}

bool LYRMessages::ShowsInformation() const { return Shown().isInformation; }

void LYRMessages::SetShortPrompt(const LYRUnicodeString& text) {
  Trace(" Short prompt", text);
  Dispatch(ShortPromptChanged(), text);
}

void LYRMessages::SetLog(const LYRUnicodeString& text) {
  Trace(" Log message", text);
  if (HasClients(LogChanged())) Dispatch(LogChanged(), text);
}

void LYRMessages::Dispatch(LYRCallbackEvent event, const LYRUnicodeString& text) {
  // Lives only during the dispatch, so clients must copy the text if they need it later.
  LYRFrameMessageNotification message(text);
  DispatchCallbacks(event, &message, this);
}
