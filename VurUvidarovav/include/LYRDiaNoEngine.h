#pragma once

#include "LYRBase.h"

class LYRAfrUIActivationUndoRedoManager;
class LYRFrmEditor;
class LYRUIActiveUndoManager;

// What an editor has to do with the undo history: it brings its document into it, and announces for this editor alone what the
// history announces while it is current (LYRUndoNotifications; subscribe on the engine). The steps belong to the history.
class LYRDiaNoEngine : public LYRBaseUnknown {
  LYR_CLASS(LYRDiaNoEngine)
 public:
  explicit LYRDiaNoEngine(LYRFrmEditor* editor);
  void End();                            // by the editor's destructor; no manager from then on
  static LYRDiaNoEngine* GetNoEngine();  // of the current editor

  // One of the two is there, see LYRAfrIsOldUIActivationManagementActive.
  LYRAfrUIActivationUndoRedoManager* GetUIActivationUndoRedoManager() const;
  LYRUIActiveUndoManager* GetUIActiveUndoRedoManager() const;
  LYRUnicodeString GetDocumentName();  // empty without a document
  void DispatchNotification(LYRNotification* notification);
  void CheckFirstTransaction();  // by the history, before it opens a transaction
  void OpenFirstTransaction();   // by an editor in which no object can be entered: that would open it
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
