#include "LYRMessages.h"

#include <utility>

#include "LYRAfrTraces.h"

LYR_DEFINE_CLASS(LYRFrameMessageNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRMessages, LYRCallbackManager)

namespace {

LYRMessages* theMessages = nullptr;

// Informations and prompts share it: they take each other's place on the screen.
LYRUnicodeString& Shown() {
  static auto* shown = new LYRUnicodeString;
  return *shown;
}

void Trace(const char* kind, const LYRUnicodeString& text) { LYRAfrMessagesTrace.Print(" %s[%s]\n", kind, text.ConvertToChar()); }

}  // namespace

LYRMessages::LYRMessages() {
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
  if (text == Shown()) return;
  Shown() = text;
  Dispatch(InformationChanged(), text);
  SetLog(text);
}

void LYRMessages::SetPrompt(const LYRUnicodeString& text) {
  Trace(" Prompt", text);
  if (text == Shown()) return;
  Shown() = text;
  Dispatch(PromptChanged(), text);
}

void LYRMessages::SetShortPrompt(const LYRUnicodeString& text) {
  Trace(" Short prompt", text);
  Dispatch(ShortPromptChanged(), text);
}

void LYRMessages::SetLog(const LYRUnicodeString& text) {
  Trace(" Log message", text);
  if (HasClients(LogChanged())) Dispatch(LogChanged(), text);
}

void LYRMessages::Dispatch(LYRCallbackEvent event, const LYRUnicodeString& text) {
  LYRFrameMessageNotification message(text);
  DispatchCallbacks(event, &message, this);
}
