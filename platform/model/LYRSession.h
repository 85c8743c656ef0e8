#pragma once
#include "LYRBase.h"

class LYRDocument;

// The session owns the open documents. Everybody else holds an LYRWeak, or a bare pointer that RemoveDocument clears.
class LYRSession : public LYRBaseUnknown {
  LYR_CLASS(LYRSession)
 public:
  static HRESULT Create_Session(const char* name);  // S_FALSE: there is one already
  static LYRSession* GetPtrSession();               // null before that
  LYRList<LYRDocument*> GetDocuments() const;       // in order of opening
  LYR_EVENT(InitializeDocument)                     // it has joined the session, complete
  LYR_EVENT(RemoveDocument)                         // it is about to leave, still complete
  LYR_EVENT(ChangedOrSaved)                         // it differs from what is stored now, or does so no more
  LYR_EVENT(StartSave)                              // before the first byte, once a save, also when the save then fails

 private:
  friend struct LYRDocumentServices;
  LYRList<LYRHandle<LYRDocument>> _documents;
};

class LYRDocumentNotification : public LYRNotification {  // comes with all of them
  LYR_CLASS(LYRDocumentNotification)
 public:
  explicit LYRDocumentNotification(LYRDocument* document);
  LYRDocument* GiveDocument() const;

 private:
  LYRDocument* _document;
};

extern int LYRSessionUndoRunning, LYRGlobalUndo;  // both 0: every undo operation of the frame is neutral

void LYRResetModel();  // for tests: no session, documents, drag, apps source; online. Tokens stay
