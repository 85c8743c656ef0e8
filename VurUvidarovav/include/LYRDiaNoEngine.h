#pragma once

#include "LYRBase.h"

class LYRAfrUIActivationUndoRedoManager;
class LYRFrmEditor;
class LYRUIActiveUndoManager;

// Connects an editor with the undo history. Each editor has one engine. The engine adds the editor's document to the history.
// While the editor is current, the engine announces the notifications of LYRUndoNotifications.h.
class LYRDiaNoEngine : public LYRBaseUnknown {
  LYR_CLASS(LYRDiaNoEngine)
 public:
  explicit LYRDiaNoEngine(LYRFrmEditor* editor);
  void End();                            // called by the editor's destructor: there are no managers from then on
  static LYRDiaNoEngine* GetNoEngine();  // of the current editor; null without one

  // One of these two answers null: the first if LYRAfrIsOldUIActivationManagementActive() is 1, else the second.
  LYRAfrUIActivationUndoRedoManager* GetUIActivationUndoRedoManager() const;
  LYRUIActiveUndoManager* GetUIActiveUndoRedoManager() const;
  LYRUnicodeString GetDocumentName();                        // empty without a document
  void DispatchNotification(LYRNotification* notification);  // called by the history
  void CheckFirstTransaction();  // called by the history before it opens a transaction: adds the document
  void OpenFirstTransaction();   // called by an editor that becomes current; does nothing once the document is added
  // Answers the number of the transaction that takes the changes from now on. forced 0: opens one only if the last takes no more.
  int NewTransaction(const LYRUnicodeString& title, unsigned char forced);

  static inline int _EmptyLocalTrans = 0;  // not 0: a transaction in which only the selection has changed is not empty

 protected:
  ~LYRDiaNoEngine() override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
  bool _registered = false;  // the document takes part in the history
  LYRHandle<LYRAfrUIActivationUndoRedoManager> _activation;
  LYRHandle<LYRUIActiveUndoManager> _oldActivation;
};
