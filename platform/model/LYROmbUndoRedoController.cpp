/*
 * Orders sharable objects by address, and leads from a document's display name to its undo
 * manager.
 */
#include "LYROmbUndoRedoController.h"

#include <functional>

#include "LYRDocument.h"
#include "LYRModelState.h"
#include "LYRModelUndoLog.h"

int LYROmxSharable::Hash() const { return int(std::hash<const void*>()(this)); }
int LYROmxSharable::Cmp(const LYROmxSharable* other) const {
  // std::less orders unrelated pointers, too, which the built-in comparison does not promise.
  return std::less<>()(this, other) ? -1 : std::less<>()(other, this) ? 1 : 0;
}

HRESULT GetUndoRedoClient(LYROmbUndoRedoController* controller, LYRUnicodeString id, LYRIModelUndoRedoManager_var& out) {
  out = nullptr;
  const LYRSession* session = LYRSession::GetPtrSession();
  const auto& names = LYRModelState::Get().displayNames;
  const auto found = names.find(id);
  // A name in the table is not enough: its document must also be among the session's.
  if (!session || found == names.end() || !session->GetDocuments().Locate(found->second)) return E_FAIL;
  out = found->second;
  if (!out) return E_FAIL;
  if (auto* log = LYRSysDynamicCast<LYRModelUndoLog>(out->GetImpl(1))) log->SetController(controller);
  return S_OK;
}
