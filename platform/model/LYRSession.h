#pragma once
#include "LYRBase.h"

class LYRDocument;

// The session owns the open documents. All others hold an LYRWeak, or a pointer that they clear at RemoveDocument.
class LYRSession : public LYRBaseUnknown {
  LYR_CLASS(LYRSession)
 public:
  static HRESULT Create_Session(const char* name);  // S_FALSE: there is one already
  static LYRSession* GetPtrSession();               // null before Create_Session
  LYRList<LYRDocument*> GetDocuments() const;       // in order of opening
  LYR_EVENT(InitializeDocument)                     // a document has joined the session; its display name and content are set
  LYR_EVENT(RemoveDocument)                         // a document is about to leave, still complete
  LYR_EVENT(ChangedOrSaved)                         // LYRDocument::IsDirty has become 0, or is 0 no more
  LYR_EVENT(StartSave)                              // before a document is written, also when that then fails

 private:
  friend struct LYRDocumentServices;
  LYRList<LYRHandle<LYRDocument>> _documents;
};

class LYRDocumentNotification : public LYRNotification {  // comes with each event of LYRSession
  LYR_CLASS(LYRDocumentNotification)
 public:
  explicit LYRDocumentNotification(LYRDocument* document);
  LYRDocument* GiveDocument() const;

 private:
  LYRDocument* _document;
};

extern int LYRSessionUndoRunning, LYRGlobalUndo;  // while both are 0, there is no undo. Create_Session sets the first to 1

void LYRResetModel();  // for tests: as at program start, but LYRFactoryTokens stay registered
