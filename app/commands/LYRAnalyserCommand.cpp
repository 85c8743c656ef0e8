#include <algorithm>

#include "Dravo.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRFrmEditor.h"
#include "LYRFrmPowerInput.h"
#include "LYRListedCommands.h"
#include "LYRTextArgument.h"
#include "LYRWorkbench.h"

// Runs what is typed into the power input, with or without "c:" in front: a workbench or command by its title or a part of it,
// a command also by its ID or alias. The words behind a command are its text argument.
class LYRAnalyserCommand : public LYRCommand {
  LYR_CLASS(LYRAnalyserCommand)
 public:
  LYRAnalyserCommand() : LYRCommand(nullptr, ClassName()) {
    AddCallback(this, LYRFrmPowerInput::GetFrmPowerInput(), LYRFrmPowerInput::PowerInputEvent(), &LYRAnalyserCommand::OnTyped);
  }

 private:
  void OnTyped(LYRCallbackEvent, void* labelAndText, LYRNotification*, void*, LYRCallback) {
    LYRUnicodeString typed = static_cast<const LYRUnicodeString*>(labelAndText)[1].Strip();
    if (typed.SubString(0, 2).Compare("c:")) typed = typed.SubString(2).Strip();
    if (!typed.IsEmpty()) Run(typed);
  }

  static void Run(const LYRUnicodeString& typed) {
    const LYRListValLYRUnicodeString proposals = LYRListedCommands::GetProposals();
    const auto startProposed = [&](bool (*fits)(const LYRUnicodeString& title, const LYRUnicodeString& typed)) {
      const auto first = std::ranges::find_if(proposals, [&](const LYRUnicodeString& title) { return fits(title, typed); });
      if (first == proposals.end()) return false;
      if (!LYRListedCommands::NeedsWholeName(*first)) return StartCalled(*first);
      Tell(LYRMsgCatalog::BuildMessage("AppCommands", "WholeName", first, 1, ""));
      return true;
    };
    if (StartCalled(typed) || startProposed(&LYRListedCommands::Begins) || StartWithText(typed) ||
        startProposed(&LYRListedCommands::Matches))
      return;
    Tell(LYRMsgCatalog::BuildMessage("AppCommands", "NoCommand", &typed, 1, typed));
  }

  // Starts the workbench or command of that name. false: there is none; true also when it cannot start now, as the user was told.
  // A workbench goes first: the command that hides its toolbar has the same title.
  static bool StartCalled(const LYRUnicodeString& name) {
    const auto& workbenches = LYRWorkbench::GetWorkbenches();
    const auto called = std::ranges::find_if(workbenches, [&](LYRWorkbench* each) { return name.Compare(each->GetTitle()); });
    if (called == workbenches.end()) {
      LYRCommandHeader* header = Find(name);
      return header && Start(*header, "");
    }
    const LYRUnicodeString title = (*called)->GetTitle();
    if (FAILED(LYRWorkbench::DoTransition(LYRString((*called)->GetName()))))
      TellNotPossible(title);
    else if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor())
      editor->DisplayPrompt();  // in place of a former message
    return true;
  }

  // Titles have blanks: the longest beginning that is the name of a command counts, and the rest is its text.
  static bool StartWithText(const LYRUnicodeString& typed) {
    for (int end = typed.SearchLastSubString(" "); end > 0; end = typed.SubString(0, end).SearchLastSubString(" ")) {
      LYRCommandHeader* header = Find(typed.SubString(0, end).Strip());
      if (header && TakesText(*header)) return Start(*header, typed.SubString(end).Strip());
    }
    return false;
  }
  static bool TakesText(LYRCommandHeader& header) {
    return header.TakesText() && !LYRTextArgument(header.GetClass(), header.GetName(), "").IsIgnored();
  }

  static bool Start(LYRCommandHeader& header, const LYRUnicodeString& text) {
    Dravo* application = Dravo::Get();
    if (!header.IsAvailable())
      TellNotPossible(header.GetTitle());
    else if (application)
      application->StartCommand(&header, text);
    return true;
  }

  static void Tell(const LYRUnicodeString& text) {
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information, text);
  }
  static void TellNotPossible(const LYRUnicodeString& title) {
    Tell(title + LYRMsgCatalog::BuildMessage("LYRCommandHeader", "impossible"));
  }

  // The commands that users see in lists go first, and of these the ones that can start now: several may have the same title.
  static LYRCommandHeader* Find(const LYRUnicodeString& name) {
    LYRCommandHeader* listed = nullptr;
    for (const LYRString& id : LYRListedCommands::Collect()) {
      LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
      if (!header || !LYRListedCommands::WithoutDots(name).Compare(LYRListedCommands::WithoutDots(header->GetTitle()))) continue;
      if (header->IsAvailable()) return header;
      listed = header;
    }
    if (listed) return listed;
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(LYRString(name), 0)) return header;
    for (int i = 1; LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(i); ++i)
      if (name.Compare(header->GetUserAlias()) || name.Compare(header->GetID())) return header;
    return nullptr;
  }
};
LYR_DEFINE_CLASS(LYRAnalyserCommand, LYRCommand)
LYR_CREATOR(LYRAnalyserCommand)
