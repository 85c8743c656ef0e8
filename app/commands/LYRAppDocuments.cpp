/*
 * Finds and shows the editors of documents, tells the user what went wrong, and saves a queue of
 * documents one after the other. SaveNext works through the queue until a document needs a file
 * name; then it returns with the file box open. Apply takes the choice, removes that document from
 * the queue and calls SaveNext again, so the command lives on between the two. The queue holds
 * weak references, as the user may close a document in the meantime. Two more weak references in
 * static functions remember the message box and the command that wait for the user.
 */
#include "LYRAppDocuments.h"

#include <algorithm>
#include <memory>

#include "Dravo.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDlgNotify.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFiles.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRMRUManager.h"
#include "LYROleDocument.h"
#include "LYRScopedValue.h"
#include "LYRSession.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRSavingCmd, LYRPanelCommand)

constexpr HRESULT E_NOTINCONTAINER = HRESULT(0x80040000);  // the container has gone, or refuses

// Starts from the classes that support LYRIDocumentEdit and keeps those derived from LYRDocument.
// A name without a meta object is left out.
LYRListValLYRString LYRAppDocuments::GetTypes() {
  LYRListValLYRString names, types;
  LYRMetaClass::ListOfSupportedClass("LYRIDocumentEdit", names);
  for (const LYRString& name : names) {
    const LYRMetaClass* type = fct_FindMetaObject(name.CastToCharPtr());
    if (type && type->IsAKindOf("LYRDocument")) types.Append(name);
  }
  return types;
}

LYRUnicodeString LYRAppDocuments::GetTitle(const LYRString& type) {
  return LYRMsgCatalog::BuildMessage(type, type + ".Title", nullptr, 0, type);
}

LYRUnicodeString LYRAppDocuments::GetFiles(const LYRString& type) {
  return LYRMsgCatalog::BuildMessage(type, type + ".Files", nullptr, 0, GetTitle(type));
}

void LYRAppDocuments::Show(LYRDocument* document) {
  const LYRIEditor_var answers = document;
  LYRFrmEditor* editor = answers ? answers->GetEditor() : nullptr;
  if (!editor) return;
  // An editor that has windows already is brought to the front, so that no second window is made.
  editor->GetWindowCount() ? editor->ActivateByWindow() : editor->Show();
}

LYRFrmEditor* LYRAppDocuments::FindEditor(const LYRDocument* document) {
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList())
    if (editor->GetDocument() == document) return editor;
  return nullptr;
}

// Only what a user has worked on: nobody looks at a batch run, and the settings of an administrator are everybody's.
void LYRAppDocuments::Remember(const LYRDocument* document) {
  const bool isUser = LYRApplicationFrame::GetFrame()->GetDisplayAlertsMode() && LYRSettingRepository::GetMode() != 'a';
  if (isUser) LYRMRUManager::GetMRUManager()->SetMRU(document->StorageName());
}

static LYRWeak<LYRDlgNotify>& StandingBox() {  // of LYRAppDocuments::Tell
  // Allocated once and not deleted, so the reference stays valid while other static objects are
  // destroyed at exit.
  static auto& box = *new LYRWeak<LYRDlgNotify>;
  return box;
}

int LYRAppDocuments::Tell(const LYRString& key, const LYRUnicodeString& name, LYRDlgStyle style, int enter,
                          const LYRUnicodeString& more) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  Dravo::NoteFailure();  // in a batch run nobody answers: it ends with 1
  LYRUnicodeString title;
  frame->GetApplicationName(title);
  auto* box = new LYRDlgNotify(frame->GetMainWindow(), key, style);
  const bool isQuestion = style & (LYRDlgYesNo | LYRDlgOKCancel);
  if (isQuestion) box->SetButtons(LYRMsgCatalog::BuildMessage("AppCommands", key + ".Buttons"), enter);
  const LYRUnicodeString texts[] = {name, more};
  // Has to be set before DisplayBlocked, which returns only with the answer: ShowStandingBox looks
  // for the box in the meantime.
  const LYRScopedValue<LYRWeak<LYRDlgNotify>> standing(StandingBox(), box);
  const int answer = box->DisplayBlocked(LYRMsgCatalog::BuildMessage("AppCommands", key, texts, 2, name), title);
  box->RequestDelayedDestruction();
  return answer;
}

bool LYRAppDocuments::ShowStandingBox() {
  if (StandingBox()) StandingBox().Get()->BringToFront();
  return bool(StandingBox());
}

int LYRAppDocuments::AskToSave(const LYRDocument& document) {
  return Tell("SaveFirst", document.displayName(), LYRDlgYesNo | LYRDlgOKCancel);
}

void LYRAppDocuments::TellBelow(const LYRString& key, const LYRUnicodeString& name) {
  constexpr int kMilliseconds = 50;
  const auto show = [](LYRBaseUnknown*, void* text) {
    // Takes over the string allocated for AddTimeOut, so it is freed even when the frame has gone
    // by then.
    const std::unique_ptr<LYRUnicodeString> message(static_cast<LYRUnicodeString*>(text));
    if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame())
      frame->SetMessage(LYRApplicationFrame::Information, *message);
  };
  LYRApplication* application = LYRApplication::MainApplication();
  // The text is built now and not when the time is up, because the document may be closed by then.
  application->AddTimeOut(kMilliseconds, application, show,
                          new LYRUnicodeString(LYRMsgCatalog::BuildMessage("AppCommands", key, &name, 1, name)));
}

// Saving

static int TellNotSaved(const LYRUnicodeString& name, HRESULT rc, LYRDlgStyle buttons = 0) {
  // Each key completes a catalog key: E_DISKFULL gives "NotSaved.DiskFull", and a code that is not
  // in the table gives "NotSaved.Otherwise".
  static constexpr std::pair<HRESULT, const char*> kReasons[] = {
      {E_DISKFULL, "DiskFull"},          {E_FILEPROTECTED, "FileProtected"}, {E_FOLDERPROTECTED, "FolderProtected"},
      {E_ACCESSDENIED, "OpenElsewhere"}, {E_NOTINCONTAINER, "Container"},
  };
  LYRString reason = "Otherwise";
  for (const auto& [code, key] : kReasons)
    if (code == rc) reason = key;
  return LYRAppDocuments::Tell("NotSaved", name, LYRDlgError | buttons, 1,
                               LYRMsgCatalog::BuildMessage("AppCommands", "NotSaved." + reason));
}

void LYRSavingCmd::Save(const LYRList<LYRDocument*>& documents) {
  _waiting.assign(documents.begin(), documents.end());
  // SaveNext takes documents from the back, so A, B, C is kept as C, B, A and A is saved first.
  std::reverse(_waiting.begin(), _waiting.end());
  SaveNext();
}

// Both settings stay for the whole queue, so SaveNext finds them again after each file box.
void LYRSavingCmd::SaveAs(const LYRList<LYRDocument*>& documents, const LYRUnicodeString& proposal) {
  _asksAlways = true;
  _proposal = proposal;
  Save(documents);
}

// The document in work stays at the back until it is dealt with. Leaving through AskForFile skips
// pop_back, and Apply relies on finding that document there; "continue" does run pop_back.
void LYRSavingCmd::SaveNext() {
  for (; !_waiting.empty(); _waiting.pop_back()) {
    LYRDocument* document = _waiting.back().Get();
    if (!document) continue;
    const LYRFrmEditor* editor = LYRAppDocuments::FindEditor(document);
    const bool isEmbedded = editor && editor->IsOleEmbedded();
    // An embedded document has its place in its container, so an empty storage name is no reason
    // to ask for a file.
    if (!isEmbedded && (_asksAlways || document->StorageName().IsEmpty())) {
      if (LYRApplicationFrame::GetFrame()->GetDisplayAlertsMode()) return AskForFile(document);
      LYRAppDocuments::Tell("NoFileGiven", document->displayName());
      continue;
    }
    enum Answer { WriteOver = 1, OtherName, Cancel };
    if (document->IsFileChanged()) {
      // Enter stands for OtherName, which leaves the changed file as it is. In a batch run Tell
      // answers with the last button, Cancel, so nothing is written over.
      const int answer = LYRAppDocuments::Tell("FileChanged", document->displayName(), LYRDlgYesNo | LYRDlgOKCancel, OtherName);
      if (answer == OtherName) return AskForFile(document);
      // Cancel ends the whole queue: the documents behind this one are not saved either.
      if (answer != WriteOver) return Done();
    }
    const HRESULT rc = SaveInPlace(document);
    constexpr int kSaveAs = 1;
    if (SUCCEEDED(rc))
      Saved(document);
    else if (TellNotSaved(document->displayName(), rc, LYRDlgOKCancel) == kSaveAs)
      return AskForFile(document);
  }
  Done();
}

HRESULT LYRSavingCmd::SaveInPlace(LYRDocument* document) {
  const LYRFrmEditor* editor = LYRAppDocuments::FindEditor(document);
  if (!editor || !editor->IsOleEmbedded()) return document->Save();
  // Whatever SaveEmbed reports becomes one code, for which TellNotSaved has the reason
  // "Container".
  return SUCCEEDED(editor->GetOleDocument()->SaveEmbed()) ? S_OK : E_NOTINCONTAINER;
}

void LYRSavingCmd::Saved(const LYRDocument* document) {
  if (LYRFrmEditor* editor = LYRAppDocuments::FindEditor(document)) editor->NotifySave();
  LYRAppDocuments::Remember(document);
  LYRAppDocuments::TellBelow("Saved", document->displayName());
}

static LYRWeak<LYRSavingCmd>& Asking() {  // the command that asked for a file last
  static auto& asking = *new LYRWeak<LYRSavingCmd>;
  return asking;
}

void LYRSavingCmd::ShowQuestion() {
  LYRDlgFile* box = Asking() ? Asking().Get()->GetFileBox() : nullptr;
  if (box) box->BringToFront();
}

// Only one file box at a time: that of LYRPLMExitCmd may be open while the user goes on working.
void LYRSavingCmd::EndFormerQuestion() {
  LYRSavingCmd* former = Asking().Get();
  // The former command ends without calling Done, and what still waits in its queue is not saved
  // by it.
  if (former && former != this && former->GetFileBox()) former->RequestDelayedDestruction();
  Asking() = this;
}

void LYRSavingCmd::AskForFile(LYRDocument* document) {
  EndFormerQuestion();
  LYRDlgFile* box = MakeFileBox("SaveBox", LYRDlgSaveFile);
  box->AddResourcePath("AppCommands", "SaveBox");
  // For the type LYRPart the filter is "*.LYRPart", shown with the text of LYRPart.Files.
  box->SetFilter(LYRUnicodeString("*.") + document->IsA(), LYRAppDocuments::GetFiles(document->IsA()));
  LYRUnicodeString folder, name;
  LYRSplitPath(document->StorageName(), folder, name);
  // A document that was never stored has no folder, so the box proposes its bare name.
  const bool hasFolder = !folder.IsEmpty() && !LYRFileAccess(folder);  // beside its present file
  const LYRUnicodeString present = hasFolder ? LYRMakePath(folder, document->displayName()) : document->displayName();
  box->SetSelection(_proposal.IsEmpty() ? present : _proposal);
  box->SetVisibility(LYRDlgShown);
  AddCallback(this, LYRSession::GetPtrSession(), LYRSession::RemoveDocument(), &LYRSavingCmd::OnRemoved);
}

// When the user closes the document for which the file box asks, the command ends, and with LYRPLMExitCmd the end of the program.
void LYRSavingCmd::OnRemoved(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  const auto* about = LYRSysDynamicCast<LYRDocumentNotification>(n);
  // Only the document at the back matters here. Others that are closed leave an empty reference,
  // which SaveNext skips.
  if (about && !_waiting.empty() && about->GiveDocument() == _waiting.back().Get()) RequestDelayedDestruction();
}

bool LYRSavingCmd::Apply() {
  const LYRHandle<LYRDlgFile> box = GetFileBox();
  // The queue is not empty here, since AskForFile is called only from within the loop of SaveNext.
  // The document itself may be gone; then nothing is saved and the next one follows.
  LYRDocument* document = _waiting.back().Get();
  if (document && !SaveIn(document, box->GetSelection())) return false;  // the user may choose another file
  box->SetVisibility(LYRDlgHidden);  // at once: another question may come before it is destroyed
  box->RequestDelayedDestruction();
  // Has to come before SaveNext, which would otherwise take the same document again.
  _waiting.pop_back();
  SaveNext();
  return false;  // Done ends it
}

bool LYRSavingCmd::SaveIn(LYRDocument* document, const LYRUnicodeString& file) {
  // On failure the window keeps its name and the document is not reported as saved.
  if (const HRESULT rc = LYRDocumentServices::SaveAs(document, file, "", true); FAILED(rc)) {
    TellNotSaved(file, rc);
    return false;
  }
  LYRFrmEditor* editor = LYRIEditor_var(document)->GetEditor();
  editor->SetWindowName(document->displayName());
  // Comes after the saving, so an embedded document is handed to the user only once it has a file
  // of its own.
  if (editor->IsOleEmbedded()) editor->GetOleDocument()->GiveToUser();
  Saved(document);
  return true;
}
