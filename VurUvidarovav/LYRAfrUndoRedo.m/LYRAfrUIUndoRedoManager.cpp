// The life of the undo history, and who takes part in it.
#include "LYRAfrUIUndoRedoManager.h"

#include <algorithm>

#include "LYRActiveObjectUndo.h"
#include "LYRAfrTraces.h"
#include "LYRApplication.h"
#include "LYRDiaNoEngine.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRProcess.h"
#include "LYRRecord.h"
#include "LYRSession.h"
#include "LYRSettingRepository.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoHistory.h"
#include "LYRUndoNotifications.h"

LYR_DEFINE_CLASS(LYRAfrUIUndoRedoManager, LYRBaseUnknown)

typedef LYRAfrUIUndoRedoManager Manager;

LYRUndoHistory& LYRUndoHistory::Get() {
  static auto* const history = new LYRUndoHistory;
  return *history;
}

LYRAfrUITransaction::Models LYRUndoHistory::GetModels() const {
  LYRAfrUITransaction::Models models;
  models.reserve(clients.size());
  for (const Client& client : clients) models.push_back(client.model);
  return models;
}

// Beginning and end

unsigned char Manager::IsActive() {
  if (!LYRSessionUndoRunning && !LYRGlobalUndo) return 0;
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.manager && !history.ended) Init();
  return history.manager ? 1 : 0;
}

void Manager::Init() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  history.manager = LYRNew<Manager>();
  LYRCallOnExit(&End);
  LYRRecord* record = LYRRecord::GetMain();
  if (record->IsCapture()) record->SetSoftwareRecordLevel("LYRAfrUndoRedoRecordLevel", 2);

  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralPCS");
  AddCallback(history.manager.Get(), settings, LYRSettingRepository::Updated(), &Manager::SettingsCB);
  SetCmdUndoMax(settings->Get("UndoMax", 10), 0);
  history.warning = settings->Get("StackFullWarning", 0);
  int limit = 0;
  if (LYRString(LYRGetEnv("LYRUndoMax")).ConvertToNum(limit) && limit >= 0) history.limit = limit;
  if (!history.limit) history.status = 4;
  if (LYRGetEnv("LYRNoTrans")) history.locked = 1;
  FollowSession();
}

void Manager::SettingsCB(LYRCallbackEvent, void* repository, LYRNotification*, void*, LYRCallback) {
  const auto* settings = static_cast<LYRSettingRepository*>(repository);
  SetCmdUndoMax(settings->Get("UndoMax", 10), 1);
  SetStackFullWarningRequestedByUser(settings->Get("StackFullWarning", 0));
}

void Manager::End() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.manager) return;
  Empty();
  history.clients.clear();
  history.engines.clear();
  history.controller = nullptr;
  history.ended = true;
  history.manager = nullptr;
}

void Manager::Reset() {
  End();
  LYRUndoHistory::Get() = LYRUndoHistory();
}

// It can be made after the history: whoever opens a transaction looks again.
void Manager::FollowSession() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRSession* session = LYRSession::GetPtrSession();
  if (session && history.session.Get() != session) {
    history.session = session;
    AddCallback(history.manager.Get(), session, LYRSession::RemoveDocument(), &Manager::RemoveDocumentCB);
    AddCallback(history.manager.Get(), session, LYRSession::StartSave(), &Manager::StartSaveCB);
  }
}

void Manager::StartSaveCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  history.saved = true;
  history.stepRemoved = history.flushedWithoutSave = 0;
}

// Events

LYRCallbackManager* Manager::GetUIUndoRedoCallbackManager() {
  return IsActive() ? LYRUndoHistory::Get().manager->GetCallbackManager() : nullptr;
}

void Manager::DispatchNotification(LYRNotification* notification) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.manager || !notification) return;
  LYRCallbackManager* announcer = history.manager->GetCallbackManager();
  announcer->DispatchCallbacks(notification, announcer);
  if (LYRDiaNoEngine* engine = LYRDiaNoEngine::GetNoEngine()) engine->DispatchNotification(notification);
}

// Who takes part

HRESULT Manager::AddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& id, unsigned char asModel,
                                         unsigned char beforeModels) {
  if (!IsActive() || !client) return E_FAIL;
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRIModelUndoRedoManager_var model;
  if (asModel) {
    if (!history.controller) history.controller = LYRNew<LYRAfrUndoRedoController>();
    GetUndoRedoClient(history.controller.Get(), id, model);
    if (model) history.controller->SetAssociatedSubscriber(model.Get());
  } else {
    model = client;
  }
  if (!model) {
    LYRAfrUndoTrace.Print("  !!! %s takes no part in undo\n", id.ConvertToChar());
    return E_FAIL;
  }
  const auto isModel = [&model](const LYRUndoHistory::Client& other) { return other.model == model; };
  if (std::any_of(history.clients.begin(), history.clients.end(), isModel)) return S_FALSE;

  const auto group = asModel ? LYRUndoHistory::Models : beforeModels ? LYRUndoHistory::BeforeModels : LYRUndoHistory::AfterModels;
  const auto isLater = [group](const LYRUndoHistory::Client& other) { return other.group > group; };
  const auto place = std::find_if(history.clients.begin(), history.clients.end(), isLater);
  history.clients.insert(place, {group, model, client});
  return S_OK;
}

HRESULT Manager::RemoveFromUndoRedoManagement(const LYRBaseUnknown* client) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.manager) return E_FAIL;
  // A document is registered by an object in it, or its undo by the document.
  const auto isClient = [client](const LYRUndoHistory::Client& other) {
    return other.model == client || (other.client && other.client.Get()->IsEqual(client));
  };
  const auto found = std::find_if(history.clients.begin(), history.clients.end(), isClient);
  if (!client || found == history.clients.end()) return S_FALSE;
  const LYRIModelUndoRedoManager_var model = found->model;
  history.clients.erase(found);
  history.transactions.RemoveManager(model.Get());
  return S_OK;
}

unsigned char Manager::FoldsEditions() {
  std::optional<bool>& folds = LYRUndoHistory::Get().foldsEditions;
  if (!folds) {
    const LYRRecord* record = LYRRecord::GetMain();
    const bool oldRecord = record->IsReplay() && record->GetSoftwareRecordLevel("LYRAfrUndoRedoRecordLevel") < 2;
    folds =
        !LYRGetEnv("LYRAfrNewUIActivationManagementActive") && (LYRGetEnv("LYRAfrOldUIActivationManagementActive") || oldRecord);
  }
  return *folds;
}

void Manager::AddDiaNoEngine(LYRDiaNoEngine* engine) {
  if (IsActive()) LYRUndoHistory::Get().engines.push_back(engine);
}

void Manager::RemoveDiaNoEngine(LYRDiaNoEngine* engine) { std::erase(LYRUndoHistory::Get().engines, engine); }

void Manager::RemoveDocumentCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  if (const auto* about = LYRSysDynamicCast<LYRDocumentNotification>(notification)) ForgetDocument(about->GiveDocument());
}

// Its steps would be undone where nobody sees it. Those that changed other documents too stay.
void Manager::ForgetDocument(LYRDocument* document) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  const auto hasChanges = [](LYRUndoRequest* step) { return !IsEmptyTransaction(step->GetFirstTransaction()); };
  std::vector<std::pair<LYRHandle<LYRUndoRequest>, bool>> steps;
  for (const LYRUndoStack* stack : {&history.undo, &history.redo}) {
    for (int slot = stack->GetFirstSlot(); slot < stack->GetSlotCount(); ++slot) {
      if (LYRUndoRequest* step = stack->Get(slot)) steps.emplace_back(step, hasChanges(step));
    }
  }
  RemoveFromUndoRedoManagement(document);
  for (const auto& [step, hadChanges] : steps) {
    const auto* activation = LYRSysDynamicCast<LYRActiveObjectUndo>(step.Get());
    if (activation ? !activation->IsIn(document) : !hadChanges || hasChanges(step.Get())) continue;
    const int slot = GetUndoNumber(step.Get());
    const auto dropped = LYRHandle<LYRUndoRequest>::Adopt(slot >= 0 ? RemoveUndo(slot) : RemoveRedo(GetRedoNumber(step.Get())));
    step->ResetNumInStack();
    step->ResetNumInRedoStack();
  }
}

LYRFrmEditor* Manager::FindEditorOfChanges(int transaction) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRFrmEditor* const current = LYRFrmEditor::GetCurrentEditor();
  const LYRAfrUITransaction* changes = history.transactions.Find(transaction);
  if (!changes) return current;
  LYRFrmEditor* other = nullptr;
  for (const LYRUndoHistory::Client& client : history.clients) {
    const int part = changes->GetModelTransaction(client.model.Get());
    if (!part || !client.client || client.model->IsEmptyTransaction(unsigned(part))) continue;
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) {
      if (!editor->GetDocument() || !editor->GetDocument()->IsEqual(client.client.Get())) continue;
      if (editor == current) return current;
      other = editor;
    }
  }
  return other ? other : current;
}

// When the program has nothing to do

void Manager::OnIdle(LYRBaseUnknown* manager, void*) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRApplication::MainApplication()->RemoveSubscribe(2, manager);
  history.undone = 0;
  history.currentAtIdle = GetCurrentTransaction();
  OmbUndoRedoErrorId error = history.error;
  if (LYRIsUndoErrorForUser(error)) LYRAfrManageUndoRedoError(error);
}

// Errors, and the lock

void Manager::PushError(OmbUndoRedoErrorId error) { LYRUndoHistory::Get().error = error; }
OmbUndoRedoErrorId Manager::PullError() { return std::exchange(LYRUndoHistory::Get().error, OMBUNDO_NO_ERROR); }

unsigned char Manager::LockTransactions(unsigned char confirm) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (history.mode) return 0;
  if (history.locked) return 1;
  if (confirm && !LYRConfirmUndoLock()) return 0;
  Empty();
  history.locked = 1;
  return 1;
}

void Manager::UnlockTransactions() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.mode) history.locked = 0;
}

unsigned char Manager::IsLocked() { return LYRUndoHistory::Get().locked; }
