#include <algorithm>

#include "LYRAfrFrameServices.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRCreation.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRInteractiveApplication.h"
#include "LYRSession.h"

// Ends the program when every document has been closed by the command "FileClose", which asks for unsaved changes. One that the
// user keeps open keeps the program running. It runs beside the others, below the selector of the whole program: an editor that
// closes ends the commands below its own, and the next one that comes ends any other.
class LYRPLMExitCmd : public LYRCommand {
  LYR_CLASS(LYRPLMExitCmd)
 public:
  LYRPLMExitCmd() : LYRCommand(LYRCommandSelector::GetCommandSelectorInstance(), ClassName()) {
    RequestStatusChange(LYRCommandActivate);
  }

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    LYRAfrBeginExitTransaction();
    CloseNextDocument();
    return 0;
  }

 protected:
  ~LYRPLMExitCmd() override { LYRAfrEndExitTransaction(); }

 private:
  static LYRFrmEditor* FindOpenEditor() {
    LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
    if (!layout) return nullptr;
    for (const LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::LatestFirst))
      if (LYRFrmEditor* editor = window->GetEditor()) return editor;
    return nullptr;
  }

  void CloseNextDocument() {
    const bool mayAsk = LYRApplicationFrame::GetFrame() && LYRApplicationFrame::GetFrame()->GetDisplayAlertsMode();
    LYRFrmEditor* editor = mayAsk ? FindOpenEditor() : nullptr;
    if (!editor) return End(true);
    if (editor == _asked.Get()) return End(false);
    _asked = editor;
    if (editor != LYRFrmEditor::GetCurrentEditor()) editor->ActivateByWindow();
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FileClose", 1);
    LYRCommand* command = header ? header->StartCommand() : nullptr;
    // The header may be forbidden, or lost with a workshop. The program must end all the same.
    if (!command) command = LYRSysDynamicCast<LYRCommand>(LYRCreateExternalObject("LYRPLMCloseCmd", "LYRPLMCloseExit", nullptr));
    if (!command) return End(false);
    AddCallback(this, command, LYRCommand::Delete(), &LYRPLMExitCmd::OnAnswered);
  }

  void OnAnswered(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { CloseNextDocument(); }

  void End(bool program) {
    auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
    if (program && application) application->StopApplication();
    RequestDelayedDestruction();
  }

  LYRWeak<LYRFrmEditor> _asked;
};
LYR_DEFINE_CLASS(LYRPLMExitCmd, LYRCommand)
LYR_CREATOR(LYRPLMExitCmd)

// Made when the desktop ends the session, and when the title of the main window changes. Changes that are not saved stop the end
// of the session; then the user is asked about them as at any other end of the program.
class LYRFmuSessionManageCmd : public LYRCommand {
  LYR_CLASS(LYRFmuSessionManageCmd)
 public:
  LYRFmuSessionManageCmd() : LYRCommand(nullptr, ClassName()) {
    auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
    LYRDlgSession* desktop = application ? application->GetSession() : nullptr;
    if (desktop && HasUnsavedDocuments()) {
      application->AddTimeOut(0, this, &Exit);  // the desktop waits for its answer
      return;
    }
    if (desktop) desktop->Complete(1);
    RequestDelayedDestruction();
  }

 private:
  static bool HasUnsavedDocuments() {
    const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    if (!frame || !frame->GetDisplayAlertsMode()) return false;
    const auto documents = LYRSession::GetPtrSession()->GetDocuments();
    return std::any_of(documents.begin(), documents.end(), [](const LYRDocument* document) { return document->IsDirty(); });
  }
  static void Exit(LYRBaseUnknown* command, void*) {
    static_cast<LYRFmuSessionManageCmd*>(command)->RequestDelayedDestruction();
    LYRCommandHeader::StartCommand("FileExit");
  }
};
LYR_DEFINE_CLASS(LYRFmuSessionManageCmd, LYRCommand)
LYR_CREATOR(LYRFmuSessionManageCmd)
