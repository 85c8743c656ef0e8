// The undo history of the session for code that does not know its manager. There is no history yet: nothing is registered or
// noted.
#pragma once

#include "LYRBase.h"
#include "LYRIModelUndoRedoManager.h"

class LYRUndoRequest;

enum LYRAfrUndoRedoMode { LYRAfrNoUndoRedo, LYRAfrUndoRuns, LYRAfrRedoRuns };

inline unsigned char LYRAfrIsSessionUndoActive() { return 0; }
// asModel 1: the undo of the document of that name; 0: the client answers LYRIModelUndoRedoManager itself. S_FALSE: it is in
// already.
inline HRESULT LYRAfrAddToUndoRedoManagement(LYRBaseUnknown* /*client*/, const LYRUnicodeString& /*name*/,
                                             unsigned char /*asModel*/, unsigned char /*beforeModels*/) {
  return E_FAIL;
}
inline HRESULT LYRAfrRemoveFromUndoRedoManagement(LYRBaseUnknown* /*client*/) { return E_FAIL; }
inline HRESULT LYRAfrGetUndoRedoMode(LYRAfrUndoRedoMode& mode) {
  mode = LYRAfrNoUndoRedo;
  return S_OK;
}
// The number of the transaction that takes the changes from now on.
inline HRESULT LYRAfrNewTransaction(const LYRUnicodeString& /*title*/, OmbUndoRedoContext& /*context*/, unsigned char /*forced*/,
                                    unsigned char /*checkErrors*/, int& transaction) {
  transaction = 0;
  return S_OK;
}
inline HRESULT LYRAfrGetLastUndoRequest(LYRUndoRequest*& request) {
  request = nullptr;
  return S_OK;
}
