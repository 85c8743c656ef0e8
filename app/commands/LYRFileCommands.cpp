// New, Open, Save, Save As, Save All and Close.
#include <algorithm>

#include "LYRAppDocuments.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgLists.h"
#include "LYRDocument.h"
#include "LYRExtIAfrDropOnApplication.h"
#include "LYRFiles.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmEditor.h"
#include "LYROleDocument.h"
#include "LYRPanelCommand.h"
#include "LYRScopedValue.h"
#include "LYRSession.h"

namespace {

class LYRPLMNewCmd : public LYRPanelCommand {  // a document of the type given; without one, the user chooses the type
  LYR_CLASS(LYRPLMNewCmd)
 public:
  explicit LYRPLMNewCmd(LYRString* typeOrNull) : LYRPanelCommand("NewBox"), _types(LYRAppDocuments::GetTypes()) {
    if (typeOrNull && !typeOrNull->IsEmpty()) _types = {FindType(*typeOrNull)};
    if (_types.Size() > 1) MakeList();
  }

 private:
  void Begin() override {
    if (GetPanel()) return;
    RequestDelayedDestruction();
    if (_types.Size() == 1) Make(_types[1]);
  }

  // By its class, or by its title, as users call it.
  LYRString FindType(const LYRString& name) const {
    for (const LYRString& type : _types)
      if (LYRUnicodeString(name).Compare(LYRAppDocuments::GetTitle(type))) return type;
    if (!_types.Locate(name)) LYRAppDocuments::TellBelow("NoType", LYRUnicodeString(name));
    return name;
  }

  void MakeList() {
    _list = new LYRDlgSelectorList(MakePanel("AppCommands"), "Types");
    for (const LYRString& type : _types) _list->SetLine(LYRAppDocuments::GetTitle(type));
    _list->SetVisibleTextHeight(8);
    _list->SetSelect(0);
    AddAnalyseNotificationCB(_list, LYRDlgSelectorList::GetListActivateNotification(), &LYRPLMNewCmd::OnOK);
  }
  bool Apply() override {
    const LYRRawCollint rows = _list->GetSelect();
    if (rows.Size()) Make(_types[rows[1] + 1]);
    return rows.Size();
  }

  static void Make(const LYRString& type) {
    const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList("AfrNew", 1);
    if (!header) return;
    header->SetCharArgument(type);
    // Repeat means this command, which asks for the type again.
    const LYRScopedValue<LYRString> noRepeat(LYRCommandHeader::LastCommandArgument, "#LYRAfrNoRepeat#");
    header->StartCommand();
    header->SetArgument(nullptr);
  }

  LYRListValLYRString _types;
  LYRDlgSelectorList* _list = nullptr;
};
LYR_DEFINE_CLASS(LYRPLMNewCmd, LYRPanelCommand)
LYR_CREATOR(LYRPLMNewCmd, LYRString*)

class OpenBox : public LYRPanelCommand {  // the file given; otherwise the user chooses
  LYR_CLASS(OpenBox)
 public:
  explicit OpenBox(LYRUnicodeString* fileOrNull)
      : LYRPanelCommand(ClassName()), _file(fileOrNull ? GetPath(*fileOrNull) : LYRUnicodeString()) {}

 private:
  void Begin() override {
    if (_file.IsEmpty()) return Ask();
    RequestDelayedDestruction();
    Open(_file);
  }

  // The list of recent files puts a mark before the path.
  static LYRUnicodeString GetPath(const LYRUnicodeString& argument) {
    constexpr char kMark[] = "MRU/";
    const bool isMarked = argument.SearchSubString(kMark) == 0 && LYRFileAccess(argument);
    return isMarked ? argument.SubString(sizeof kMark - 2) : argument;
  }

  void Ask() {
    LYRUnicodeString patterns, titles;
    for (const LYRString& type : LYRAppDocuments::GetTypes()) {
      patterns += (patterns.IsEmpty() ? "*." : ";*.") + type;
      titles += (titles.IsEmpty() ? LYRUnicodeString() : ", ") + LYRAppDocuments::GetFiles(type);
    }
    LYRDlgFile* box = MakeFileBox(ClassName());
    box->AddResourcePath("AppCommands", ClassName());
    box->SetFilter(patterns, titles);
  }
  bool Apply() override { return Open(GetFileBox()->GetSelection()); }

  // Also finds a file whose name was given without its ending: saving has added that.
  static LYRUnicodeString FindFile(const LYRUnicodeString& name) {
    if (!LYRFileAccess(name)) return name;
    for (const LYRString& type : LYRAppDocuments::GetTypes())
      if (const LYRUnicodeString file = name + "." + type; !LYRFileAccess(file)) return file;
    return name;
  }

  static const char* GetProblem(const LYRUnicodeString& file) {
    constexpr char kNoText[] = "\uFFFD";  // in the place of bytes that are no UTF-8
    if (LYRFileAccess(file)) return file.SearchSubString(kNoText) < 0 ? "NotThere" : "NameNotRead";
    LYRUnicodeString path;
    return FAILED(LYRGetRealPath(file, path)) ? "NameNotRead" : "NotOpened";
  }

  static bool Open(const LYRUnicodeString& name) {
    const LYRUnicodeString file = FindFile(name);
    LYRDocument* document = nullptr;
    HRESULT rc = LYRDocumentServices::Open(file, document);
    if (rc == S_FALSE && document->IsFileChanged()) rc = ShowFileAsItIs(document);
    if (FAILED(rc)) {
      LYRAppDocuments::Tell(GetProblem(file), file);
      return false;
    }
    LYRAppDocuments::Show(document);
    LYRAppDocuments::Remember(document);
    return true;
  }

  // For an open document whose file another program has changed: reads it again. Where the user has made changes himself, the
  // document stays as it is, and saving will ask.
  static HRESULT ShowFileAsItIs(LYRDocument*& document) {
    LYRList<LYRFrmEditor*> editors;
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList())
      if (editor->GetDocument() == document) editors.Append(editor);
    const auto isInserted = [](const LYRFrmEditor* editor) {  // in a document of another program, which holds it
      return editor->GetOleDocument() && editor->GetOleDocument()->GetInsertionType() != LYROleDocument::NotInserted;
    };
    if (document->IsDirty() || std::ranges::any_of(editors, isInserted)) {
      LYRAppDocuments::TellBelow("FileIsNewer", document->displayName());
      return S_FALSE;
    }
    return LYRDocumentServices::OpenAnew(document, [&editors] {
      for (LYRFrmEditor* editor : editors) editor->Close();
    });
  }

  const LYRUnicodeString _file;
};
LYR_DEFINE_CLASS(OpenBox, LYRPanelCommand)
LYR_CREATOR(OpenBox, LYRUnicodeString*)

class LYROpenDroppedFile : public LYRExtIAfrDropExternalObject {  // a document dropped on the window
  LYR_CLASS(LYROpenDroppedFile)
 public:
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override {
    LYRUnicodeString file = static_cast<LYRDlgDropFileNotification*>(n)->GetPath();
    for (const LYRString& type : LYRAppDocuments::GetTypes()) {
      if (type != LYRFrmDropTarget::GetUniqueExtension({file})) continue;
      new OpenBox(&file);
      if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument()) window->BringToFront();
      return 0;
    }
    return LYRExtIAfrDropExternalObject::DropOnApplication(n, message);
  }
};
LYR_DEFINE_EXTENSION(LYROpenDroppedFile, LYRExtIAfrDropExternalObject, "LYRDocument_AfrDropOnApplication")
LYR_ADAPTER(LYRIAfrDropExternalObject, LYROpenDroppedFile)

class LYRImmRAZSaveCmd : public LYRSavingCmd {
  LYR_CLASS(LYRImmRAZSaveCmd)
 public:
  LYRImmRAZSaveCmd() : LYRSavingCmd(ClassName()) {}

 private:
  void Begin() override {
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    if (editor && editor->GetDocument())
      Save({editor->GetDocument()});
    else
      Done();
  }
};
LYR_DEFINE_CLASS(LYRImmRAZSaveCmd, LYRSavingCmd)
LYR_CREATOR(LYRImmRAZSaveCmd)

class SavAsBox : public LYRSavingCmd {  // the current document, in the file given; otherwise the user chooses
  LYR_CLASS(SavAsBox)
 public:
  explicit SavAsBox(LYRUnicodeString* fileOrNull)
      : LYRSavingCmd(ClassName()), _file(fileOrNull ? *fileOrNull : LYRUnicodeString()) {}

 private:
  void Begin() override {
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    LYRDocument* document = editor ? editor->GetDocument() : nullptr;
    const bool mayAsk = LYRApplicationFrame::GetFrame()->GetDisplayAlertsMode();
    const bool isWrittenOver =
        document && !_file.IsEmpty() && LYRFileAccess(LYRDocumentServices::WithEnding(document, _file)) == 0;
    if (document && (_file.IsEmpty() || (mayAsk && isWrittenOver))) {
      LYRUnicodeString proposal;
      if (isWrittenOver) LYRGetRealPath(LYRDocumentServices::WithEnding(document, _file), proposal);
      SaveAs({document}, proposal);
    } else {
      if (document) SaveIn(document, _file);
      Done();
    }
  }

  const LYRUnicodeString _file;
};
LYR_DEFINE_CLASS(SavAsBox, LYRSavingCmd)
LYR_CREATOR(SavAsBox, LYRUnicodeString*)

class LYRSaveAllAsCmd : public LYRSavingCmd {  // asks for a file for each open document
  LYR_CLASS(LYRSaveAllAsCmd)
 public:
  LYRSaveAllAsCmd() : LYRSavingCmd(ClassName()) {}

 private:
  void Begin() override { SaveAs(LYRSession::GetPtrSession()->GetDocuments()); }
};
LYR_DEFINE_CLASS(LYRSaveAllAsCmd, LYRSavingCmd)
LYR_CREATOR(LYRSaveAllAsCmd)

class LYRImmRAZPropagateAllCmd : public LYRSavingCmd {
  LYR_CLASS(LYRImmRAZPropagateAllCmd)
 public:
  LYRImmRAZPropagateAllCmd() : LYRImmRAZPropagateAllCmd(GetModified()) {}

 private:
  void Begin() override { Save(GetModified()); }
  // With nothing to do it leaves the running command alone, whose prompt would take the place of the message.
  explicit LYRImmRAZPropagateAllCmd(const LYRList<LYRDocument*>& modified)
      : LYRSavingCmd(ClassName(), modified.Size() ? LYRCommandExclusive : LYRCommandBackground) {
    if (modified.Size()) return;
    RequestDelayedDestruction();
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information,
                                                LYRMsgCatalog::BuildMessage("AppCommands", "SaveAll.Nothing"));
  }
  static LYRList<LYRDocument*> GetModified() {
    LYRList<LYRDocument*> modified;
    for (LYRDocument* document : LYRSession::GetPtrSession()->GetDocuments())
      if (document->IsDirty()) modified.Append(document);
    return modified;
  }
};
LYR_DEFINE_CLASS(LYRImmRAZPropagateAllCmd, LYRSavingCmd)
LYR_CREATOR(LYRImmRAZPropagateAllCmd)

class LYRPLMCloseCmd : public LYRSavingCmd {  // the current document with all its windows
  LYR_CLASS(LYRPLMCloseCmd)
 public:
  LYRPLMCloseCmd() : LYRSavingCmd(ClassName()) {}

 private:
  void Begin() override {
    _editor = LYRFrmEditor::GetCurrentEditor();
    LYRDocument* document = _editor ? _editor.Get()->GetDocument() : nullptr;
    const bool mayAsk = LYRApplicationFrame::GetFrame()->GetDisplayAlertsMode();
    const bool asks = document && document->IsDirty() && mayAsk;
    switch (asks ? LYRAppDocuments::AskToSave(*document) : LYRAppDocuments::DropChanges) {
      case LYRAppDocuments::SaveChanges:
        Save({document});
        break;
      case LYRAppDocuments::DropChanges:
        Close();
        break;
      default:
        RequestDelayedDestruction();
    }
  }
  void Done() override {
    LYRDocument* document = _editor ? _editor.Get()->GetDocument() : nullptr;
    document && document->IsDirty() ? RequestDelayedDestruction() : Close();
  }
  void Close() {
    RequestDelayedDestruction();
    if (_editor) _editor.Get()->Close();
  }

  LYRWeak<LYRFrmEditor> _editor;
};
LYR_DEFINE_CLASS(LYRPLMCloseCmd, LYRSavingCmd)
LYR_CREATOR(LYRPLMCloseCmd)

class RAZBusCloseCmd : public LYRCommand {  // closes the current document without a question
  LYR_CLASS(RAZBusCloseCmd)
 public:
  RAZBusCloseCmd() : LYRCommand(nullptr, ClassName(), LYRCommandExclusive) {}
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    RequestDelayedDestruction();
    if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) editor->Close();
    return 0;
  }
};
LYR_DEFINE_CLASS(RAZBusCloseCmd, LYRCommand)
LYR_CREATOR(RAZBusCloseCmd)

// The older interface has other names for these commands. Its "New" may name a type of another application: then the user
// chooses.
LYRBaseUnknown* MakeNewBox(void* type) {
  auto* name = static_cast<LYRString*>(type);
  return new LYRPLMNewCmd(name && LYRAppDocuments::GetTypes().Locate(*name) ? name : nullptr);
}
LYR_AT_LOAD((LYRRegisterCreator("NewBox LYRString*", &MakeNewBox), 0))
LYR_AT_LOAD((LYRRegisterCreator("SaveBox ", &LYRCreate_<LYRImmRAZSaveCmd>), 0))
LYR_AT_LOAD((LYRRegisterCreator("LYRSaveAllCmd ", &LYRCreate_<LYRImmRAZPropagateAllCmd>), 0))
LYR_AT_LOAD((LYRRegisterCreator("LYRCloseBox ", &LYRCreate_<LYRPLMCloseCmd>), 0))

}  // namespace
