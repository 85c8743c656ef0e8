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
#include "LYRUndoState.h"

LYR_DEFINE_CLASS(LYRAfrUIUndoRedoManager, LYRBaseUnknown)

LYRUndoState& LYRUndoState::Get() {
  // Made on first use and never deleted, so End, which runs at exit, and callers later than that
  // still find it.
  static auto* const state = new LYRUndoState;
  return *state;
}

LYRAfrUITransaction::Models LYRUndoState::GetModels() const {
  LYRAfrUITransaction::Models models;
  models.reserve(clients.size());
  for (const Client& client : clients) models.push_back(client.model);
  return models;
}

// Beginning and end

unsigned char History::IsActive() {
  // Both switches are read on each call: with both off the answer is 0, even if a manager exists.
  if (!LYRSessionUndoRunning && !LYRGlobalUndo) return 0;
  const LYRUndoState& state = LYRUndoState::Get();
  // The first caller starts the history. Once End has set `ended`, late callers cannot start it
  // again.
  if (!state.manager && !state.ended) Init();
  return state.manager ? 1 : 0;
}

void History::Init() {
  LYRUndoState& state = LYRUndoState::Get();
  // Set before the rest, since the callbacks below need the manager, and a nested IsActive must
  // not run Init again.
  state.manager = LYRNew<History>();
  LYRCallOnExit(&End);
  LYRRecord* record = LYRRecord::GetMain();
  // Marks a record that is being made with level 2. FoldsEditions reads this at replay and takes a
  // lower level for an old record.
  if (record->IsCapture()) record->SetSoftwareRecordLevel("LYRAfrUndoRedoRecordLevel", 2);

  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralPCS");
  AddCallback(state.manager.Get(), settings, LYRSettingRepository::Updated(), &History::SettingsCB);
  SetCmdUndoMax(settings->Get("UndoMax", 10), 0);
  state.warning = settings->Get("StackFullWarning", 0);
  int limit = 0;
  // Comes after the settings, so the variable wins: "5" gives 5, while "-1" or a text that is no
  // number leaves the limit from UndoMax.
  if (LYRString(LYRGetEnv("LYRUndoMax")).ConvertToNum(limit) && limit >= 0) state.limit = limit;
  if (!state.limit) state.status = 4;
  // That the variable is set is enough; its value is not looked at. The history then exists, but
  // stays locked until UnlockTransactions.
  if (LYRGetEnv("LYRNoTrans")) state.locked = 1;
  FollowSession();
}

void History::SettingsCB(LYRCallbackEvent, void* repository, LYRNotification*, void*, LYRCallback) {
  const auto* settings = static_cast<LYRSettingRepository*>(repository);
  // Unlike in Init, apply is 1 here: there can be steps already, and a lower limit has to take
  // effect on them.
  SetCmdUndoMax(settings->Get("UndoMax", 10), 1);
  SetStackFullWarningRequestedByUser(settings->Get("StackFullWarning", 0));
}

// Runs at exit and from Reset; a call that finds no manager returns at once. Empty comes first,
// while the models are still in the list.
void History::End() {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.manager) return;
  Empty();
  state.clients.clear();
  state.engines.clear();
  state.controller = nullptr;
  // Set before the manager goes, so that an IsActive called during its release does not start a
  // new history.
  state.ended = true;
  state.manager = nullptr;
}

// The new state also clears `ended` and `foldsEditions`, so the next IsActive runs Init again and
// the environment is read anew.
void History::Reset() {
  End();
  LYRUndoState::Get() = LYRUndoState();
}

// The session can be made after the history, so each NewTransaction calls this, too.
void History::FollowSession() {
  LYRUndoState& state = LYRUndoState::Get();
  LYRSession* session = LYRSession::GetPtrSession();
  // Without this comparison each NewTransaction would add both callbacks once more. They are added
  // again only when the session is another one.
  if (session && state.session.Get() != session) {
    state.session = session;
    AddCallback(state.manager.Get(), session, LYRSession::RemoveDocument(), &History::RemoveDocumentCB);
    AddCallback(state.manager.Get(), session, LYRSession::StartSave(), &History::StartSaveCB);
  }
}

void History::StartSaveCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRUndoState& state = LYRUndoState::Get();
  state.saved = true;
  state.stepRemoved = state.flushedWithoutSave = 0;
}

// Events

LYRCallbackManager* History::GetUIUndoRedoCallbackManager() {
  // Can start the history, so a subscriber may ask before anyone else has used undo.
  // DispatchNotification does not start it.
  return IsActive() ? LYRUndoState::Get().manager->GetCallbackManager() : nullptr;
}

void History::DispatchNotification(LYRNotification* notification) {
  const LYRUndoState& state = LYRUndoState::Get();
  if (!state.manager || !notification) return;
  LYRCallbackManager* announcer = state.manager->GetCallbackManager();
  // A subscriber that throws an error must not stop a step halfway.
  LYRApplication::Try([&] { announcer->DispatchCallbacks(notification, announcer); });
  // Has a Try of its own, so the engine is told even if a subscriber above has thrown.
  LYRApplication::Try([&] {
    if (LYRDiaNoEngine* engine = LYRDiaNoEngine::GetNoEngine()) engine->DispatchNotification(notification);
  });
}

// Who takes part in undo

HRESULT History::AddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& id, unsigned char asModel,
                                         unsigned char beforeModels) {
  if (!IsActive() || !client) return E_FAIL;
  LYRUndoState& state = LYRUndoState::Get();
  LYRIModelUndoRedoManager_var model;
  if (asModel) {
    // All models share one controller, made when the first model is added.
    if (!state.controller) state.controller = LYRNew<LYRAfrUndoRedoController>();
    const auto* document = LYRSysDynamicCast<LYRDocument>(client->GetImpl(0));  // `id` may be another name of it
    GetUndoRedoClient(state.controller.Get(), document ? document->displayName() : id, model);
    if (model) state.controller->SetAssociatedSubscriber(model.Get());
  } else {
    // A client that is no model must be an undo manager itself. If the assignment leaves `model`
    // null, the check below refuses it.
    model = client;
  }
  if (!model) {
    LYRAfrUndoTrace.Print("  !!! %s takes no part in undo\n", id.ConvertToChar());
    return E_FAIL;
  }
  const auto isModel = [&model](const LYRUndoState::Client& other) { return other.model == model; };
  // A model takes part only once. A second call changes nothing in the list: the first group and
  // client stay.
  if (std::any_of(state.clients.begin(), state.clients.end(), isModel)) return S_FALSE;

  // beforeModels counts only if asModel is 0.
  const auto group = asModel ? LYRUndoState::Models : beforeModels ? LYRUndoState::BeforeModels : LYRUndoState::AfterModels;
  const auto isLater = [group](const LYRUndoState::Client& other) { return other.group > group; };
  // Finds the end of the client's own group, which keeps the list sorted by group and, within a
  // group, by arrival. With groups 0, 1, 1, 2 a new client of group 1 goes to index 3.
  const auto place = std::find_if(state.clients.begin(), state.clients.end(), isLater);
  state.clients.insert(place, {group, model, client});
  return S_OK;
}

HRESULT History::RemoveFromUndoRedoManagement(const LYRBaseUnknown* client) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.manager) return E_FAIL;
  // `client` can be the model itself, or the object that it was added for.
  const auto isClient = [client](const LYRUndoState::Client& other) {
    return other.model == client || (other.client && other.client.Get()->IsEqual(client));
  };
  const auto found = std::find_if(state.clients.begin(), state.clients.end(), isClient);
  if (!client || found == state.clients.end()) return S_FALSE;
  // A copy, because erase makes `found` invalid while RemoveManager still needs the model.
  const LYRIModelUndoRedoManager_var model = found->model;
  state.clients.erase(found);
  state.transactions.RemoveManager(model.Get());
  return S_OK;
}

unsigned char History::FoldsEditions() {
  std::optional<bool>& folds = LYRUndoState::Get().foldsEditions;
  if (!folds) {
    const LYRRecord* record = LYRRecord::GetMain();
    const bool oldRecord = record->IsReplay() && record->GetSoftwareRecordLevel("LYRAfrUndoRedoRecordLevel") < 2;
    // The variable for the new way beats everything: with both set the answer is false. With
    // neither set, only the replay of an old record gives true.
    folds =
        !LYRGetEnv("LYRAfrNewUIActivationManagementActive") && (LYRGetEnv("LYRAfrOldUIActivationManagementActive") || oldRecord);
  }
  return *folds;
}

// The list holds bare pointers, so an engine must call RemoveDiaNoEngine before it is deleted.
void History::AddDiaNoEngine(LYRDiaNoEngine* engine) {
  if (IsActive()) LYRUndoState::Get().engines.push_back(engine);
}

void History::RemoveDiaNoEngine(LYRDiaNoEngine* engine) { std::erase(LYRUndoState::Get().engines, engine); }

void History::RemoveDocumentCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  if (const auto* about = LYRSysDynamicCast<LYRDocumentNotification>(notification)) ForgetDocument(about->GiveDocument());
}

// Forgets the steps of a document that is closed, for nobody would see them undone. This includes steps with changes outside of
// the model. Steps that have changed other documents, too, stay.
void History::ForgetDocument(LYRDocument* document) {
  // Compares each step before and after the document's model leaves. A step that had changes and
  // now has none changed this document only, and goes. One that still has changes stays. One that
  // never had any goes only if IsOf names this document.
  const LYRUndoState& state = LYRUndoState::Get();
  const auto hasChanges = [](LYRUndoRequest* step) { return !IsEmptyTransaction(step->GetFirstTransaction()); };
  // The handles keep the steps alive while the stacks change below.
  std::vector<std::pair<LYRHandle<LYRUndoRequest>, bool>> steps;
  for (const LYRUndoStack* stack : {&state.undo, &state.redo}) {
    for (int slot = stack->GetFirstSlot(); slot < stack->GetSlotCount(); ++slot) {
      if (LYRUndoRequest* step = stack->Get(slot)) steps.emplace_back(step, hasChanges(step));
    }
  }
  // Must stand between the two looks at the changes: it takes the document's part out of the
  // transactions.
  RemoveFromUndoRedoManagement(document);
  for (const auto& [step, hadChanges] : steps) {
    const auto* activation = LYRSysDynamicCast<LYRActiveObjectUndo>(step.Get());
    const bool isItsOwn = !hasChanges(step.Get()) && (hadChanges || step->IsOf(document));
    // For an activation step only IsIn counts, whatever its changes are.
    if (activation ? !activation->IsIn(document) : !isItsOwn) continue;
    const int slot = GetUndoNumber(step.Get());
    // The slot is looked up anew for each step, as earlier removals may have moved it; -1 means
    // that the step is in the redo stack. Adopt takes over the reference of the stack and releases
    // it at the end of the round.
    const auto dropped = LYRHandle<LYRUndoRequest>::Adopt(slot >= 0 ? RemoveUndo(slot) : RemoveRedo(GetRedoNumber(step.Get())));
    step->ResetNumInStack();
    step->ResetNumInRedoStack();
  }
}

LYRFrmEditor* History::FindEditorOfChanges(int transaction) {
  const LYRUndoState& state = LYRUndoState::Get();
  LYRFrmEditor* const current = LYRFrmEditor::GetCurrentEditor();
  const LYRAfrUITransaction* changes = state.transactions.Find(transaction);
  if (!changes) return current;
  LYRFrmEditor* other = nullptr;
  for (const LYRUndoState::Client& client : state.clients) {
    const int part = changes->GetModelTransaction(client.model.Get());
    // Skips clients without a part in the transaction, without an object to compare with a
    // document, or without changes.
    if (!part || !client.client || client.model->IsEmptyTransaction(unsigned(part))) continue;
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) {
      if (!editor->GetDocument() || !editor->GetDocument()->IsEqual(client.client.Get())) continue;
      // The current editor wins as soon as it shows one changed document. Otherwise the last match
      // found is the answer.
      if (editor == current) return current;
      other = editor;
    }
  }
  return other ? other : current;
}

// When the program has nothing to do

void History::OnIdle(LYRBaseUnknown* manager, void*) {
  LYRUndoState& state = LYRUndoState::Get();
  // Ends its own subscription first, so it runs once for each time that it was subscribed.
  LYRApplication::MainApplication()->RemoveSubscribe(2, manager, &OnIdle);
  state.undone = 0;
  state.currentAtIdle = GetCurrentTransaction();
  // A copy that only decides whether to act: LYRAfrManageUndoRedoError pulls the error itself and
  // overwrites its argument.
  OmbUndoRedoErrorId error = state.error;
  if (LYRIsUndoErrorForUser(error)) LYRAfrManageUndoRedoError(error);
  // Cleared last, because LYRAfrManageUndoRedoError reads it to tell whether the failed step is
  // undone already.
  state.endsWithUndo = false;
}

// Errors, and the lock

void History::PushError(OmbUndoRedoErrorId error) { LYRUndoState::Get().error = error; }
// Reading clears the error, so it is handled once: a second call gives OMBUNDO_NO_ERROR.
OmbUndoRedoErrorId History::PullError() { return std::exchange(LYRUndoState::Get().error, OMBUNDO_NO_ERROR); }

unsigned char History::LockTransactions(unsigned char confirm) {
  LYRUndoState& state = LYRUndoState::Get();
  // Tested before `locked`: while an undo or redo runs the answer is 0 even if the history is
  // locked.
  if (state.mode) return 0;
  if (state.locked) return 1;
  if (confirm && !LYRConfirmUndoLock()) return 0;
  // Has to come before `locked` is set, since functions that work on steps do nothing while it is
  // locked.
  Empty();
  state.locked = 1;
  return 1;
}

void History::UnlockTransactions() {
  LYRUndoState& state = LYRUndoState::Get();
  // Ignored while an undo or redo runs; the caller gets no sign of that.
  if (!state.mode) state.locked = 0;
}

// Does not start the history, so a lock that comes from LYRNoTrans shows here only after Init.
unsigned char History::IsLocked() { return LYRUndoState::Get().locked; }
