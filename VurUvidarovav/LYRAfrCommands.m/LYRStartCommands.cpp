// Commands that start an app, a workbench, a header or a command by its name.
#include <cstdio>

#include "Dravo.h"
#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrStartAppCmd.h"
#include "LYRBoxedValue.h"
#include "LYRCommandHeader.h"
#include "LYRExtIWorkbenchTransition.h"
#include "LYRStarterCommand.h"

LYR_DEFINE_CLASS(LYRAfrStartAppCmd, LYRCommand)
LYR_CREATOR(LYRAfrStartAppCmd, LYRUnicodeString*)

template <class Text>
static Text TextOf(const Text* textOrNull) {
  return textOrNull ? *textOrNull : Text();
}

LYRAfrStartAppCmd::LYRAfrStartAppCmd(LYRUnicodeString* workbenchOrTitle)
    : LYRCommand(nullptr, "AfrStartAppCmd"), _app(TextOf(workbenchOrTitle)) {
  RequestStatusChange(LYRCommandTakeOver);
}

LYRStatusChangeRC LYRAfrStartAppCmd::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  StartApp(_app);
  return 0;
}

void LYRAfrStartAppCmd::StartApp(const LYRUnicodeString& workbenchOrTitle) {
  const LYRAfrApp* app = l_LYRAfrApp::GetAppFromWorkbenchId(LYRString(workbenchOrTitle));
  if (!app) app = l_LYRAfrApp::GetAppFromTitle(workbenchOrTitle);
  if (app && app->GetLetter()->StartApps() == S_OK) return;
  LYRListValLYRUnicodeString titles;
  l_LYRAfrApp::RetrieveAllAppsTitle(titles);
  std::printf(" --- List of supported Apps ---\n");
  for (const LYRUnicodeString& title : titles) std::printf("%s\n", title.ConvertToChar());
  std::printf(" --- End of list of supported Apps ---\n");
  std::fflush(stdout);
  Dravo::NoteFailure();
}

namespace {

class LYRAfrStartWorkbenchCmd : public LYRWorkbenchTransitionCmd {
  LYR_CLASS(LYRAfrStartWorkbenchCmd)
 public:
  explicit LYRAfrStartWorkbenchCmd(LYRString* workbench) : LYRWorkbenchTransitionCmd(TextOf(workbench)) {
    RequestStatusChange(LYRCommandTakeOver);
  }
};
LYR_DEFINE_CLASS(LYRAfrStartWorkbenchCmd, LYRWorkbenchTransitionCmd)
LYR_CREATOR(LYRAfrStartWorkbenchCmd, LYRString*)

// Starts the command of a text "Class library". Without a library, the class must be loaded already.
class LYRAfrStartCommandCmd : public LYRCommand {
  LYR_CLASS(LYRAfrStartCommandCmd)
 public:
  explicit LYRAfrStartCommandCmd(LYRUnicodeString* classAndLibrary)
      : LYRCommand(nullptr, "AfrStartCommandCmd"), _names(TextOf(classAndLibrary)) {
    if (classAndLibrary) std::printf("LYRAfrStartCommandCmd %s\n", _names.CastToCharPtr());
    RequestStatusChange(LYRCommandTakeOver);
  }
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    RequestDelayedDestruction();
    const int space = _names.SearchSubString(" ");
    const LYRString library = space < 0 ? LYRString() : _names.SubString(space + 1);
    if (LYRStarterCommand::Create(space < 0 ? _names : _names.SubString(0, space), library, nullptr)) return 0;
    std::fprintf(stderr, "No command has this class: %s\n", _names.CastToCharPtr());
    Dravo::NoteFailure();
    return 0;
  }

 private:
  const LYRString _names;
};
LYR_DEFINE_CLASS(LYRAfrStartCommandCmd, LYRCommand)
LYR_CREATOR(LYRAfrStartCommandCmd, LYRUnicodeString*)

// Keeps numbers for the next LYRAfrStartCommandHeaderCmd, which gives them to its header as arguments "arg1", "arg2" ...
class LYRAfrSetCommandHeaderData : public LYRCommand {
  LYR_CLASS(LYRAfrSetCommandHeaderData)
 public:
  explicit LYRAfrSetCommandHeaderData(LYRRawCollfloat* numbers)
      : LYRCommand(nullptr, ClassName()), _numbers(numbers ? *numbers : LYRRawCollfloat()) {
    TakePendingData();
    Pending() = this;
  }
  static LYRRawCollfloat TakePendingData() {
    LYRAfrSetCommandHeaderData* command = Pending().Get();
    if (!command) return {};
    command->RequestDelayedDestruction();
    return command->_numbers;
  }

 private:
  static LYRWeak<LYRAfrSetCommandHeaderData>& Pending() {
    static auto* const pending = new LYRWeak<LYRAfrSetCommandHeaderData>;
    return *pending;
  }
  const LYRRawCollfloat _numbers;
};
LYR_DEFINE_CLASS(LYRAfrSetCommandHeaderData, LYRCommand)
LYR_CREATOR(LYRAfrSetCommandHeaderData, LYRRawCollfloat*)

// Starts the header of an ID, and lives as long as the header's command. "repeat:ID" calls Repeat instead, "stop:ID" StopCommand.
// Without an argument, the ID is the argument of the header that has started this command.
class LYRAfrStartCommandHeaderCmd : public LYRCommand {
  LYR_CLASS(LYRAfrStartCommandHeaderCmd)
 public:
  explicit LYRAfrStartCommandHeaderCmd(LYRString* idOrNull) : LYRCommand(nullptr, "LYRAfrStartCommandHeader") {
    LYRString id = TextOf(idOrNull);
    if (id.IsEmpty()) id = LYRCommandHeader::GetCurrentArgument();
    const bool repeats = TakeWord(id, "repeat:"), stops = !repeats && TakeWord(id, "stop:");
    const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList(id, 0);
    LYRCommand* command = nullptr;
    if (header && repeats)
      header->Repeat();
    else if (header && stops)
      header->StopCommand();
    else if (header)
      command = Start(*header.Get());
    if (!command) RequestDelayedDestruction();
    for (const LYRCallbackEvent end : {LYRCommand::Delete(), LYRCommand::Cancel()})
      AddCallback(this, command, end, &LYRAfrStartCommandHeaderCmd::CommandEnded);
  }

 private:
  static bool TakeWord(LYRString& text, const char* word) {
    if (text.SearchSubString(word) < 0) return false;
    text.ReplaceSubString(word, "");
    return true;
  }
  static LYRCommand* Start(LYRCommandHeader& header) {
    const LYRRawCollfloat numbers = LYRAfrSetCommandHeaderData::TakePendingData();
    const LYRHandle<LYRAfrCommandHeaderArgs> arguments = header.GetArgs();
    const auto name = [](int position) { return "arg" + LYRString::BuildFromNum(position); };
    int former = 1;
    while (SUCCEEDED(arguments->Remove(name(former)))) ++former;  // removes the numbers of the last start, and no other arguments
    for (int i = 1; i <= numbers.Size(); ++i) arguments->Set(name(i), LYRBox(numbers[i]));
    return header.StartCommand();
  }
  void CommandEnded(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { RequestDelayedDestruction(); }
};
LYR_DEFINE_CLASS(LYRAfrStartCommandHeaderCmd, LYRCommand)
LYR_CREATOR(LYRAfrStartCommandHeaderCmd, LYRString*)

}  // namespace
