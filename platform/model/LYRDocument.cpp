/*
 * Keeps the names of a document, its dirty state and its way into the undo log. Each change gives
 * _state a new number, and comparing it with _savedState tells whether the document is dirty.
 * TellWhetherDirty announces this only when the answer flips. Saving and leaving the session are
 * left to LYRDocumentServices.
 */
#include "LYRDocument.h"

#include <string_view>

#include "LYRDocumentInterfaces.h"
#include "LYRDocumentServices.h"
#include "LYRFiles.h"
#include "LYRIAlias.h"
#include "LYRModelState.h"
#include "LYRModelUndoLog.h"
#include "LYRSession.h"
#include "LYRStorageTable.h"

LYR_DEFINE_CLASS(LYRDocument, LYRBaseUnknown)
LYR_ADAPTER(LYRIPersistent, LYRDocument)
LYR_ADAPTER(LYRILinkableObject, LYRDocument)
LYR_ADAPTER(LYRIAlias, LYRDocument)

LYRDocument::LYRDocument() = default;

LYRDocument::~LYRDocument() {
  // Drops every name that this document ever took, so that the shared map keeps no pointer to it
  // and the names are free again.
  std::erase_if(LYRModelState::Get().displayNames, [this](const auto& entry) { return entry.second == this; });
}

const LYRUnicodeString& LYRDocument::StorageName() const { return _storageName; }
void LYRDocument::SetStorageName(const LYRUnicodeString& name) { _storageName = name; }
const LYRUnicodeString& LYRDocument::displayName() const { return _displayName; }

void LYRDocument::SetDisplayName(const LYRUnicodeString& name) {
  auto& taken = LYRModelState::Get().displayNames;
  LYRUnicodeString free = name;
  // try_emplace leaves an existing entry alone, so the loop ends at a name that is new or already
  // this document's. If others hold "Part1" and "Part1 (2)", the result is "Part1 (3)".
  for (int number = 2; taken.try_emplace(free, this).first->second != this; ++number) {
    free = LYRUnicodeString(name).Append(" (").Append(number).Append(")");
  }
  _displayName = free;
}

// The added 1 keeps state 0 from looking unsullied: saved at 3 and undone to 0, the answer is 1.
int LYRDocument::IsDirty() const { return _state == _savedState ? 0 : _state + 1; }
void LYRDocument::TellWhetherDirty() {
  const bool isDirty = IsDirty();
  LYRSession* session = LYRSession::GetPtrSession();
  // The exchange comes first, so the new value is noted even without a session.
  if (std::exchange(_toldDirty, isDirty) == isDirty || !session) return;
  LYRDocumentNotification notification(this);
  session->Announce(LYRSession::ChangedOrSaved(), &notification);
}

int LYRDocument::IsFileChanged() const {
  LYRFileInfo info;
  // An embedded document, or a file whose data can't be had, counts as unchanged. If only the
  // later reading fails, it counts as changed.
  if (LYRIsStorageName(_storageName) || FAILED(LYRGetFileInfo(_storageName, info))) return 0;
  if (info.size != _fileSize) return 1;
  if (info.modificationTime == _fileDate) return 0;
  LYRBinary content;  // a backup may have changed only the date
  return FAILED(LYRReadFile(_storageName, content)) || GetFingerprint(content) != _fileContent;
}

size_t LYRDocument::GetFingerprint(const LYRBinary& bytes) {
  return std::hash<std::string_view>()({bytes.GetData(), bytes.GetSize()});
}

HRESULT LYRDocument::Save() { return LYRDocumentServices::Save(this); }
HRESULT LYRDocument::Write(LYRBinary& /*bytes*/) const { return E_NOTIMPL; }
HRESULT LYRDocument::Read(const LYRBinary& /*bytes*/) { return E_NOTIMPL; }

HRESULT LYRDocument::GetAlias(LYRUnicodeString& name) {
  name = _displayName;
  return S_OK;
}

LYRDocument* LYRDocument::GetDocument() { return this; }

void LYRDocument::ChangeEditorCount(int delta) {
  _editorCount += delta;
  if (_editorCount > 0) return;
  // The handle keeps the document alive until the queued check has run.
  LYRAtNextTurn([document = LYRHandle<LYRDocument>(this)] {
    if (document->_editorCount <= 0) LYRDocumentServices::Remove(document.Get());
  });
}

// Null if no undo manager or log of this kind is found. Changes are then made without being
// recorded.
static LYRModelUndoLog* LogOf(LYRDocument* document) {
  const LYRIModelUndoRedoManager_var manager = document;
  return manager ? LYRSysDynamicCast<LYRModelUndoLog>(manager->GetImpl(1)) : nullptr;
}

void LYRDocument::ChangeForGood(const std::function<void()>& change) {
  // Set before `change` runs, so that IsDirty already answers for the new state during it.
  _state = ++_lastState;
  change();
  TellWhetherDirty();
  if (LYRModelUndoLog* log = LogOf(this)) log->PurgeHistory();
}

void LYRDocument::Change(std::function<void()> redo, std::function<void()> undo) {
  LYRModelUndoLog* log = LogOf(this);
  // Both numbers are fixed here, so that undo returns to the exact former state: saved at 4,
  // changed to 5, undone to 4, clean again. If Pass finds a state other than the expected one, it
  // takes a fresh number, and the document isn't mistaken for the saved one.
  const int before = _state, after = ++_lastState;
  const auto forth = [=, this] {
    Pass(before, after);
    redo();
    TellWhetherDirty();
  };
  const auto back = [=, this] {
    Pass(after, before);
    undo();
    TellWhetherDirty();
  };
  if (log) log->Record(forth, back);  // first: a subscriber may answer the change with another one
  forth();
}
