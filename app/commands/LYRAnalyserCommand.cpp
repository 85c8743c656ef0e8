#include "Dravo.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRFrmPowerInput.h"

// Runs what is typed into the power input: "c:", then the alias, ID or title of a command, then its argument.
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

  // Titles hold blanks, so the longest name that somebody bears counts, and the rest is the argument.
  void Run(const LYRUnicodeString& typed) {
    for (LYRUnicodeString name = typed; !name.IsEmpty();
         name = name.SubString(0, std::max(name.SearchLastSubString(" "), 0)).Strip()) {
      LYRCommandHeader* header = Find(name);
      if (!header) continue;
      if (!header->IsAvailable()) {
        const LYRUnicodeString why = LYRMsgCatalog::BuildMessage("LYRCommandHeader", "impossible");
        return LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information, header->GetTitle() + why);
      }
      const LYRUnicodeString argument = typed.SubString(name.GetLengthInChar()).Strip();
      if (auto* application = LYRSysDynamicCast<Dravo>(LYRApplication::MainApplication()))
        application->StartCommand(header, argument);
      return;
    }
    const LYRUnicodeString text = LYRMsgCatalog::BuildMessage("AppCommands", "NoCommand", &typed, 1, typed);
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information, text);
  }

  // "Open..." asks something; nobody types that.
  static LYRUnicodeString WithoutDots(const LYRUnicodeString& title) {
    int end = title.GetLengthInChar();
    while (end > 0 && title[end - 1] == '.') --end;
    return title.SubString(0, end);
  }

  static LYRCommandHeader* Find(const LYRUnicodeString& name) {
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(LYRString(name), 0)) return header;
    for (int i = 1; LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(i); ++i)
      if (name.Compare(header->GetUserAlias()) || WithoutDots(name).Compare(WithoutDots(header->GetTitle())) ||
          name.Compare(header->GetID()))
        return header;
    return nullptr;
  }
};
LYR_DEFINE_CLASS(LYRAnalyserCommand, LYRCommand)
LYR_CREATOR(LYRAnalyserCommand)
