/*
 * Creates the single session, held by a handle in LYRModelState, and defines its events and the
 * notification that carries a document to their receivers.
 */
#include "LYRSession.h"

#include "LYRModelState.h"

LYR_DEFINE_CLASS(LYRSession, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRSession, InitializeDocument)
LYR_DEFINE_EVENT(LYRSession, RemoveDocument)
LYR_DEFINE_EVENT(LYRSession, ChangedOrSaved)
LYR_DEFINE_EVENT(LYRSession, StartSave)
LYR_DEFINE_CLASS(LYRDocumentNotification, LYRNotification)

int LYRSessionUndoRunning = 0;
int LYRGlobalUndo = 0;

HRESULT LYRSession::Create_Session(const char* /*name*/) {
  LYRHandle<LYRSession>& session = LYRModelState::Get().session;
  // A second call leaves the session and the undo flags as they are.
  if (session) return S_FALSE;
  session = LYRNew<LYRSession>();
  LYRSessionUndoRunning = 1;
  return S_OK;
}

LYRSession* LYRSession::GetPtrSession() { return LYRModelState::Get().session.Get(); }

LYRList<LYRDocument*> LYRSession::GetDocuments() const {
  LYRList<LYRDocument*> documents;
  // Copies bare pointers: the list keeps no document alive, but stays unchanged when documents
  // join or leave.
  for (const LYRHandle<LYRDocument>& document : _documents) documents.Append(document.Get());
  return documents;
}

LYRDocumentNotification::LYRDocumentNotification(LYRDocument* document) : _document(document) {}
LYRDocument* LYRDocumentNotification::GiveDocument() const { return _document; }
