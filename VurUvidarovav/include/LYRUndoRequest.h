#pragma once

#include <vector>

#include "LYRBase.h"

class LYRDocument;
class LYRFrmEditor;
struct OmbUndoRedoContext;

// One step of the undo history: what one Ctrl+Z takes back. With the title "Pad", the menu shows "Undo Pad". The step names
// the transaction that holds its changes. Derived classes do more in the four hooks, such as BeforeUndoCommand.
//
// The history holds the only reference to a step. To withdraw a step, call its Release once. Its changes stay, and belong to
// the step before it from then on.
class LYRUndoRequest : public LYRBaseUnknown {
  LYR_CLASS(LYRUndoRequest)
 public:
  // Makes a step of all changes since the step before, also when there are none. Null: undo is off. The pointer carries no
  // reference. context may be an empty one.
  static LYRUndoRequest* Create(const LYRUnicodeString& title, OmbUndoRedoContext& context);

  // Called by the history. To undo the last step, call LYRAfrExecuteUndo.
  virtual void Undo();
  virtual void Redo();
  // Hooks, called by Undo and Redo. The base versions call those of the steps that this one has absorbed.
  virtual void BeforeUndoCommand();
  virtual void BeforeRedoCommand();
  virtual void AfterUndoCommand();
  virtual void AfterRedoCommand();

  // Called before the step is undone. 0: the step cannot be redone, and the history releases it after the undo. The base version
  // answers 0 when the step has changed no document. If your hooks do all the work, override it and answer 1.
  virtual int RedoRegistered();

  void SetTitle(const LYRUnicodeString& undo, const LYRUnicodeString& redo);
  const LYRUnicodeString& GetUndoTitle() const { return _undoTitle; }
  const LYRUnicodeString& GetRedoTitle() const { return _redoTitle; }
  int IsExclusive() const { return _exclusive; }  // 1: the running command ends before the step is undone or redone
  void SetExclusive(int exclusive) { _exclusive = exclusive; }
  int IsPurgeable() const { return _purgeable; }  // 0: the history keeps it and all later steps, even when there are too many
  void SetPurgeable(int purgeable);
  unsigned char GetLocalSave() const { return _localSave; }  // the history makes no use of it
  void SetLocalSave(unsigned char localSave) { _localSave = localSave; }

  // The editor in which the change was made. Undo and redo bring its window to the front. Null: the editor is closed.
  LYRFrmEditor* GetEditor() const;
  void SetEditor(LYRFrmEditor* editor);
  // Whether the step was made in the document's editor. That editor may be closed by now.
  bool IsOf(const LYRDocument* document) const { return _document == document; }
  int GetAge() const { return _age; }  // higher than that of all steps before

  // After this call, the undo of the step also makes the editor stop repeating its command (LYRFrmEditor::GetRepeatedCommand).
  // headerId: the ID of that command's header.
  void SetUndoOfRepeatedCommand(const LYRString& headerId);
  unsigned char IsUndoRedoOfRepeatedCommand() const { return _ofRepeatedCommand; }
  const LYRString& GetRepeatedCommandName() const { return _repeatedCommand; }

  // The transaction with the step's changes. The step holds it: see LYRAfrUIUndoRedoManager::SetBusyTransaction.
  int GetFirstTransaction() const;  // 0: none, or the history was emptied since
  void SetTransactionNumber(int transaction);
  // Adds an earlier transaction and all after it to the step, and absorbs their steps. AddTransaction(0) leaves the step
  // without a transaction.
  void AddTransaction(int transaction);

  // Absorbs the earlier steps from `slot` on: all are undone together.
  void AddUndoUntilNum(int slot);
  void SetUndoParent(LYRUndoRequest* parentOrNull) { _parent = parentOrNull; }
  void RemoveUndoFromList(LYRUndoRequest* part);  // called by the destructor of an absorbed step

  // The slot of the step among those to undo or to redo. The history calls these functions.
  virtual void InStack(int slot);
  virtual void InRedoStack(int slot);
  virtual int GetNumInStack() const { return _slot; }  // -1: not among the steps that can be undone
  virtual void ResetNumInStack();
  virtual void ResetNumInRedoStack();

  void Dump(int slot) const;  // a line on the undo trace

 protected:
  explicit LYRUndoRequest(const LYRUnicodeString& title);
  ~LYRUndoRequest() override;

  // Puts the step at the end of the history. S_FALSE: it is not there, for the history was emptied meanwhile, or is off.
  virtual HRESULT Manage(OmbUndoRedoContext& context);
  // Last line of Create in a derived class: return step->EnterHistory(context) ? step : nullptr;
  bool EnterHistory(OmbUndoRedoContext& context);

 private:
  bool IsInHistory() const;
  void LeaveHistory();
  bool Absorb(int firstSlot);
  int FindFirstSharing() const;
  void TellParts(void (LYRUndoRequest::*hook)(), bool lastFirst);
  void RunWhole(void (LYRUndoRequest::*before)(), int (*change)(int transaction), void (LYRUndoRequest::*after)());

  LYRUndoRequest* _parent = nullptr;              // the step that has absorbed this one
  std::vector<LYRHandle<LYRUndoRequest>> _parts;  // steps that this one has absorbed, the last one first
  const int _age;
  int _slot = -1, _redoSlot = -1;
  bool _inRedoStack = false;  // true: _redoSlot counts; false: _slot
  LYRUnicodeString _undoTitle, _redoTitle;
  int _transaction = 0, _transactionSet = 0;
  LYRWeak<LYRFrmEditor> _editor;
  const LYRDocument* _document = nullptr;  // of _editor; only compared
  int _purgeable = 1, _exclusive = 0;
  unsigned char _localSave = 0, _ofRepeatedCommand = 0;
  LYRString _repeatedCommand;
};
