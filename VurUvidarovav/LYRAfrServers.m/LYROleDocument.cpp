#include "LYROleDocument.h"

#include "CClassFactory.h"
#include "Dravo.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeaderWithEditor.h"
#include "LYRDataObject.h"
#include "LYRDlgNotify.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRGetInterfaceName.h"
#include "LYRProcess.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRSession.h"
#include "LYRStorage.h"

LYR_DEFINE_CLASS(LYROleDocument, LYRBaseUnknown)
LYR_ADAPTER(IUnknown, LYROleDocument)

namespace {

LYRTrace trace("OLEFRM", "OLE In-place activation traces");

constexpr int kLongestType = 15, kLongestMessage = 200;
constexpr char kTitle[] = "VORNA";

bool isActivated = false;
enum { NoneMade, Running, Exiting } program = NoneMade;

// The program, which counts the references of all documents; null once it ends.
Dravo* GetServer() { return program == Running ? Dravo::Get() : nullptr; }

// While this exists, the storage of the container can be found by its name.
class StorageAtHand {
 public:
  explicit StorageAtHand(IStorage* storage) : _storage(storage) { LYRSysOLEAddrValidate(_storage, 0); }
  ~StorageAtHand() { LYRSysOLEAddrValidate(_storage, 1); }
  StorageAtHand(const StorageAtHand&) = delete;
  StorageAtHand& operator=(const StorageAtHand&) = delete;

 private:
  IStorage* const _storage;
};

struct EditorForContainer {  // the next editor makes no LYROleDocument: Attach gives it one
  EditorForContainer() { LYRFrmEditor::SetInitByOleDocument(1); }
  ~EditorForContainer() { LYRFrmEditor::SetInitByOleDocument(0); }
};

struct ContainerLoads {
  ContainerLoads() { LYRStorageManager::SetLoadMode(1); }
  ~ContainerLoads() { LYRStorageManager::SetLoadMode(_former); }
  const int _former = LYRStorageManager::GetLoadMode();
};

HRESULT Refuse(const char* key, const char* otherwise, LYRDlgStyle icon = 0) {
  LYRUnicodeString text = LYRMsgCatalog::BuildMessage(LYROleDocument::ClassName(), key, nullptr, 0, otherwise);
  if (text.GetLengthInChar() > kLongestMessage) text = otherwise;
  LYRMessageBox(text, kTitle, icon);
  return E_FAIL;
}

HRESULT Fail(const char* reason) {
  trace.Print("\t... ERROR: %s\n", reason);
  return E_FAIL;
}

// The name of a storage is its address, which a former storage may have had. A document that still bears this name is not the one
// that is loaded now, so it loses the name.
void ForgetFormerOwner(const LYRUnicodeString& storageName) {
  for (LYRDocument* document : LYRSession::GetPtrSession()->GetDocuments())
    if (document->StorageName() == storageName) document->SetStorageName("");
}

}  // namespace

// References: each one also counts for the program

LYROleDocument::LYROleDocument(const LYRString& documentType, LYRFrmEditor* editorOrNull)
    : _type(documentType), _editor(editorOrNull) {
  if (_type.GetLengthInChar() > kLongestType) {
    trace.Print("Error : Document extension length should be inferior to %d\n", kLongestType);
    _type = _type.SubString(0, kLongestType);
  }
  if (program == NoneMade) {
    program = Running;
    LYRCallOnExit([] { program = Exiting; });
  }
  if (Dravo* server = GetServer()) server->AddRef2();
}

LYROleDocument::~LYROleDocument() {
  ROTRevoke();
  if (_adviseHolder) _adviseHolder->SendOnClose();
}

HRESULT LYROleDocument::QueryInterface(const IID& iid, void** out) {
  if (trace.IsActive()) trace.Print("LYROleDocument::QueryInterface %s\n", LYRGetInterfaceName(&iid));
  return IUnknown::QueryInterface(iid, out);
}

unsigned LYROleDocument::AddRef() {
  if (Dravo* server = GetServer()) server->AddRef2();
  return IUnknown::AddRef();
}

unsigned LYROleDocument::Release() {
  if (GetRefCount() == 1 && !IsNull() && !_leavesEditor) LetGoOfEditor();
  const unsigned left = IUnknown::Release();
  if (left && _insertion == Embedded && IsAbandoned()) LYRCommandHeaderForSave::CheckSaveAs();
  if (Dravo* server = GetServer()) server->Release2();
  return left;
}

void LYROleDocument::LetGoOfEditor() {
  const LYRScopedValue<bool> leaving(_leavesEditor, true);
  const bool keepsEditor = std::exchange(_keepsEditor, false);
  ROTRevoke();  // nobody who looks for the file finds this document any more
  LYRFrmEditor* editor = std::exchange(_editor, nullptr).Get();
  if (!editor || editor->GetClosingStatus()) return;
  LYROleDocument* last = editor->GetOleDocument();
  if (last && last != this)
    last->_keepsEditor = keepsEditor;  // another container links to the same file
  else if (keepsEditor)
    editor->SetOleDocument(nullptr);
  else
    editor->Close();
}

void LYROleDocument::SetFrmEditor(LYRFrmEditor* editor) {
  if (!editor) ROTRevoke();
  _editor = editor;
}

void LYROleDocument::LockByWindow(int lock) {
  if (std::exchange(_lockedByWindow, lock != 0) != (lock != 0) && isActivated) LYREmbedding::LockExternal(this, lock);
}

// The document

LYRDocument* LYROleDocument::GetDocument() const { return _editor ? _editor.Get()->GetDocument() : nullptr; }

HRESULT LYROleDocument::InitNew(IStorage* storage) {
  if (_type == "model") return Refuse("ModelCreation", "Creation of VORNA Model is not allowed");
  if (_type == "VORNA") return Refuse("VORNACreation", "Creation of VORNA Compound File is not allowed");
  LetGoOfEditor();
  _insertion = Embedded;
  if (!LYRSession::GetPtrSession()) LYRSession::Create_Session("test session");
  LYRDocument* document = nullptr;
  LYRDocumentServices::New(_type, document);
  if (document) {
    const LYRUnicodeString name = LYRStorageName(storage, _type.CastToCharPtr());
    ForgetFormerOwner(name);
    document->SetStorageName(name);
  }
  const HRESULT rc = Attach(document, true);
  if (SUCCEEDED(rc)) _editor.Get()->Init(this);
  return rc;
}

HRESULT LYROleDocument::LoadFromStorage(IStorage* storage) {
  if (_type == "model" || !LYRSession::GetPtrSession()) return E_FAIL;
  LetGoOfEditor();
  _insertion = Embedded;
  const LYRUnicodeString name = LYRStorageName(storage, _type.CastToCharPtr());
  ForgetFormerOwner(name);
  const StorageAtHand atHand(storage);
  return Open(name);
}

HRESULT LYROleDocument::Load(const LYRUnicodeString& file, unsigned long) {
  LetGoOfEditor();
  _insertion = Linked;
  const HRESULT rc = Open(file);
  if (SUCCEEDED(rc)) _editor.Get()->ROTRegister(LYRString(file));
  return rc;
}

HRESULT LYROleDocument::Open(const LYRUnicodeString& name) {
  const ContainerLoads loading;
  LYRDocument* document = nullptr;
  const HRESULT rc = LYRDocumentServices::Open(name, document);
  const bool isNew = rc == S_OK;
  _keepsEditor = !isNew;  // somebody else has opened it, and goes on with it
  return Attach(document, isNew);
}

HRESULT LYROleDocument::Attach(LYRDocument* documentOrNull, bool isNew) {
  if (!documentOrNull) return Fail("couldn't create document ()");
  LYRFrmEditor* editor = nullptr;
  {
    const EditorForContainer announced;
    const LYRIEditor_var answers = documentOrNull;
    if (answers) editor = answers->GetEditor();
  }
  if (!editor) {
    if (isNew) LYRDocumentServices::Remove(documentOrNull);
    return Fail("couldn't get LYRIEditor");
  }
  _editor = editor;
  editor->SetOleDocument(this);
  return S_OK;
}

HRESULT LYROleDocument::SaveToStorage(IStorage* storage, int sameAsLoad) {
  if (_type == "model") return Refuse("ModelEmbed", "Embedding of VORNA Model is not allowed", LYRDlgWarning);
  if (!_editor || !storage) return E_FAIL;
  if (sameAsLoad) _insertion = Embedded;
  if (IsDirty() == S_OK) NotifyDataChange();
  {
    const StorageAtHand atHand(storage);
    if (_editor.Get()->SaveToStorage(storage, sameAsLoad)) return E_FAIL;
  }
  if (_adviseHolder) _adviseHolder->SendOnSave();
  return S_OK;
}

void LYROleDocument::GiveToUser() {
  const LYRHandle<LYROleDocument> alive(this);
  LYRFrmEditor* editor = _editor.Get();
  SetFrmEditor(nullptr);
  if (editor) editor->SetOleDocument(nullptr);
  LYRCommandHeaderForSave::CheckSaveAs();
}

bool LYROleDocument::IsAbandoned() const { return _lockedByWindow && isActivated && GetRefCount() == 1; }

HRESULT LYROleDocument::SaveEmbed() { return _clientSite && !IsAbandoned() ? _clientSite->SaveObject() : E_FAIL; }

HRESULT LYROleDocument::SaveForContainer() {
  if (_insertion == Embedded) return SaveEmbed();
  const LYRIPersistent_var persistent = GetDocument();
  const HRESULT rc = persistent ? persistent->Save() : E_FAIL;
  if (SUCCEEDED(rc)) NotifySave();
  return rc;
}

HRESULT LYROleDocument::Close(unsigned long option) {
  const LYRHandle<LYROleDocument> alive(this);
  bool saves = option == SaveIfDirty && IsDirty() == S_OK;
  if (option == PromptSave && IsDirty() == S_OK) {
    enum Answer { Yes = 1, No };
    const auto text = [](const char* key, const char* otherwise) {
      return LYRMsgCatalog::BuildMessage(ClassName(), key, nullptr, 0, otherwise);
    };
    const int answer = LYRMessageBox(text("Save.Text", "Do you want to save modifications ?"), kTitle,
                                     LYRDlgYesNo | LYRDlgOKCancel, text("Save.Buttons", "Save;Don't Save"));
    if (answer != Yes && answer != No) return OLE_E_PROMPTSAVECANCELLED;
    saves = answer == Yes;
  }
  if (saves && FAILED(SaveForContainer())) return Fail("not saved, so it stays open");
  LetGoOfEditor();
  _held = nullptr;
  if (Dravo* server = GetServer()) CClassFactory::DeclareAllTheOLEClassFactories(server);
  return S_OK;
}

HRESULT LYROleDocument::IsDirty() const {
  const LYRIPersistent_var persistent = GetDocument();
  return persistent && persistent->IsDirty() ? S_OK : S_FALSE;
}

void LYROleDocument::GetClassId(GUID* id) const {
  const CLSID* known = CClassFactory::FindClassId(_type);
  if (known && id)
    *id = *known;
  else
    trace.Print("\t... ERROR: classId not found\n");
}

HRESULT LYROleDocument::GetCurFile(LYRUnicodeString& name) const {
  const LYRDocument* document = GetDocument();
  if (!document) return E_FAIL;
  name = document->StorageName();
  return S_OK;
}

// Windows, pictures and titles

HRESULT LYROleDocument::OpenEdit(IOleClientSite*) {
  trace.Print("LYROleDocument::OpenEdit\n");
  if (!_editor) return S_OK;
  if (Dravo* application = Dravo::Get()) application->SetVisibility(1);
  LYRFrmEditor* editor = _editor.Get();
  if (editor->GetWindowCount()) {
    editor->ActivateByWindow();
  } else {
    editor->Show();
  }
  if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument()) window->BringToFront();
  return S_OK;
}

std::unique_ptr<LYRBinary> LYROleDocument::GetData(unsigned short format) {
  if (!_editor || (_insertion == Embedded && _type == "model")) return nullptr;
  std::unique_ptr<LYRBinary> data(static_cast<LYRBinary*>(_editor.Get()->MemoryDraw(format, _width, _height)));
  if (data && format == LYRIDocumentEdit::Picture && LYRGetEnv("OLE_DEBUG")) {
    const auto copy = LYRNew<LYRDataObject>();
    copy->SetData("image/png", LYRString(data->GetData(), data->GetSize()));
    LYRSetClipboard(copy.Get());
  }
  return data;
}

void LYROleDocument::SetExtent(unsigned long aspect, int width, int height) {
  constexpr unsigned long kContent = 1;
  if (aspect != kContent) return;
  _width = XformWidthInHimetricToPixels(width);
  _height = XformHeightInHimetricToPixels(height);
}

HRESULT LYROleDocument::SetHostNames(const LYRUnicodeString&, const LYRUnicodeString& object) {
  if (object.IsEmpty()) return E_FAIL;
  if (LYRDocument* document = GetDocument()) {
    document->SetDisplayName(LYRUnicodeString(_type) + " in " + object);
    _editor.Get()->SetWindowName(document->displayName());
  }
  return S_OK;
}

// Telling containers

void LYROleDocument::NotifyDataChange() {
  if (isActivated && _runningCookie) LYREmbedding::NoteChange(_runningCookie);
}

void LYROleDocument::NotifySave() {
  if (_insertion != Linked) return;
  NotifyDataChange();
  if (_adviseHolder) _adviseHolder->SendOnSave();
}

void LYROleDocument::ROTRegister(const LYRString& name) {
  if (!isActivated) return;
  ROTRevoke();
  _runningCookie = LYREmbedding::RegisterRunning(name, this);
}

void LYROleDocument::ROTRevoke() {
  if (isActivated && _runningCookie) LYREmbedding::RevokeRunning(std::exchange(_runningCookie, 0));
}

int LYROleDocument::ShouldRegister() {
  static const bool should = [] {
    const char* choice = LYRGetEnv("REGISTER_CLASS_FACTORIES");
    const bool registers = choice && LYRString(choice) == "TRUE";
    const bool isReplay = LYRRecord::GetMain()->IsReplay();
    trace.PutLine(isReplay ? "Replay" : "Interactive");
    if (!registers && !isReplay) trace.Print("*** OLE ***   disabling OLE registrations\n");
    return registers;
  }();
  return should;
}

int LYROleDocument::IsOleActivated() { return isActivated; }
void LYROleDocument::SetOleActivated(int activated) { isActivated = activated != 0; }

int XformWidthInHimetricToPixels(int width) { return LYRMulDiv(LYRGetScreenDpi(0), width, 2540); }
int XformHeightInHimetricToPixels(int height) { return LYRMulDiv(LYRGetScreenDpi(1), height, 2540); }
int XformWidthInPixelsToHimetric(int width) { return LYRMulDiv(2540, width, LYRGetScreenDpi(0)); }
int XformHeightInPixelsToHimetric(int height) { return LYRMulDiv(2540, height, LYRGetScreenDpi(1)); }
