#include <algorithm>

#include "LYRAfrFrameServices.h"
#include "LYRAppDocuments.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRDocument.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRInteractiveApplication.h"
#include "LYRSession.h"

// Ends the program. It asks for every changed document first, also for those without a window, then saves, and closes when all of
// that is done: a user who cancels finds everything open. A question brings no other window to the front: that would end the
// command that runs there.
//
// It is a background command below the selector of the whole program. An editor that closes would end a command below its own
// selector, and the next command that starts would end an exclusive one.
class LYRPLMExitCmd : public LYRSavingCmd {
  LYR_CLASS(LYRPLMExitCmd)
 public:
  LYRPLMExitCmd() : LYRSavingCmd(ClassName(), LYRCommandBackground, LYRCommandSelector::GetCommandSelectorInstance()) {
    RequestStatusChange(LYRCommandActivate);
  }

 protected:
  ~LYRPLMExitCmd() override {
    if (!_isFirst) return;
    LYRAfrEndExitTransaction();
    if (LYRInteractiveApplication* application = LYRInteractiveApplication::Get()) application->EndAnswered();
  }

 private:
  void Begin() override {
    if (LYRAfrIsExitInProgress()) {  // another LYRPLMExitCmd asks already: shows its question
      if (!LYRAppDocuments::ShowStandingBox()) ShowQuestion();
      return RequestDelayedDestruction();
    }
    _isFirst = true;
    LYRAfrBeginExitTransaction();
    const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    if (!frame || !frame->GetDisplayAlertsMode()) return End();
    if (FindChanged().empty() || !LYRAppDocuments::ShowStandingBox()) return Ask();
    // Time-outs wait until the user has answered the open box.
    const auto ask = [](LYRBaseUnknown* exit, void*) { static_cast<LYRPLMExitCmd*>(exit)->Ask(); };
    LYRApplication::MainApplication()->AddTimeOut(0, this, ask);
  }

  struct Answered {
    LYRWeak<LYRDocument> document;
    int changes;  // at that time
  };

  void Ask() {
    _toSave.clear();
    for (const LYRWeak<LYRDocument>& document : FindChanged()) {
      if (!document) continue;  // closed during a question
      const int answer = LYRAppDocuments::AskToSave(*document.Get());
      if (answer != LYRAppDocuments::SaveChanges && answer != LYRAppDocuments::DropChanges) return RequestDelayedDestruction();
      if (!document) continue;
      auto& answered = answer == LYRAppDocuments::SaveChanges ? _toSave : _givenUp;
      answered.push_back({document, document.Get()->IsDirty()});
    }
    if (_toSave.empty()) return CloseAll();
    LYRList<LYRDocument*> documents;
    for (const Answered& answered : _toSave) {
      if (answered.document) documents.Append(answered.document.Get());
    }
    Save(documents);
  }

  std::vector<LYRWeak<LYRDocument>> FindChanged() const {
    std::vector<LYRWeak<LYRDocument>> changed;
    for (LYRDocument* document : LYRSession::GetPtrSession()->GetDocuments()) {
      if (document->IsDirty() && !IsGivenUp(document)) changed.push_back(document);
    }
    return changed;
  }

  bool IsGivenUp(const LYRDocument* document) const {
    return std::any_of(_givenUp.begin(), _givenUp.end(), [document](const Answered& other) {
      return other.document.Get() == document && other.changes == document->IsDirty();
    });
  }

  // A document of _toSave that was not saved stops the exit. Otherwise the exit asks again: while the user looked for a file, he
  // could change any document, also one that was saved just before.
  void Done() override {
    const auto isNotSaved = [](const Answered& asked) {
      return asked.document && asked.document.Get()->IsDirty() == asked.changes;
    };
    std::any_of(_toSave.begin(), _toSave.end(), isNotSaved) ? RequestDelayedDestruction() : Ask();
  }

  // The current editor last, so that no other one becomes current on the way.
  void CloseAll() {
    std::vector<LYRWeak<LYRFrmEditor>> editors;
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) {
      if (editor != LYRFrmEditor::GetCurrentEditor()) editors.push_back(editor);
    }
    editors.push_back(LYRFrmEditor::GetCurrentEditor());
    for (const LYRWeak<LYRFrmEditor>& editor : editors) {
      if (editor) editor.Get()->Close();
    }
    End();
  }

  void End() {
    if (LYRInteractiveApplication* application = LYRInteractiveApplication::Get()) application->StopApplication();
    RequestDelayedDestruction();
  }

  std::vector<Answered> _toSave, _givenUp;
  bool _isFirst = false;
};
LYR_DEFINE_CLASS(LYRPLMExitCmd, LYRSavingCmd)
LYR_CREATOR(LYRPLMExitCmd)
LYR_AT_LOAD((LYRRegisterCreator("LYRExitBox ", &LYRCreate_<LYRPLMExitCmd>), 0))  // in the older interface

// Made when the desktop ends the session, and when the title of the main window changes. Changes that are not saved stop the end
// of the session; then the user is asked about them as at any other end of the program.
class LYRFmuSessionManageCmd : public LYRCommand {
  LYR_CLASS(LYRFmuSessionManageCmd)
 public:
  LYRFmuSessionManageCmd() : LYRCommand(nullptr, ClassName()) {
    LYRInteractiveApplication* application = LYRInteractiveApplication::Get();
    LYRDlgSession* desktop = application ? application->GetSession() : nullptr;
    const bool mayEnd = !desktop || !HasUnsavedDocuments();
    // The desktop waits until this constructor returns, so FileExit starts later. If a box with a question is open already, the
    // user answers that one, and FileExit does not start.
    if (!mayEnd && !LYRAppDocuments::ShowStandingBox()) {
      application->AddTimeOut(0, this, &Exit);
      return;
    }
    if (desktop && mayEnd) desktop->Complete(1);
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
