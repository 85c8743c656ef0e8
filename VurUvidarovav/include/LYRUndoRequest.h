#pragma once

#include <vector>

#include "LYRBase.h"

class LYRDocument;
class LYRFrmEditor;
struct OmbUndoRedoContext;

// One step of the undo history: what one Ctrl+Z takes back, under the title that the menu shows. It names the transaction that
// holds its changes. What a step does beyond that, derived classes write into the four hooks.
//
// The history owns its steps; who releases one that is in it withdraws it.
class LYRUndoRequest : public LYRBaseUnknown {
  LYR_CLASS(LYRUndoRequest)
 public:
  // The changes since the step before become this one. Null: undo is off. The pointer carries no reference.
  static LYRUndoRequest* Create(const LYRUnicodeString& title, OmbUndoRedoContext& context);

  virtual void Undo();
  virtual void Redo();
  virtual void BeforeUndoCommand();  // the base versions of these four hand the call to the steps that this one has absorbed
  virtual void BeforeRedoCommand();
  virtual void AfterUndoCommand();
  virtual void AfterRedoCommand();
  virtual int RedoRegistered();  // 0: there is nothing that could be done again

  void SetTitle(const LYRUnicodeString& undo, const LYRUnicodeString& redo);
  const LYRUnicodeString& GetUndoTitle() const { return _undoTitle; }
  const LYRUnicodeString& GetRedoTitle() const { return _redoTitle; }
  int IsExclusive() const { return _exclusive; }  // 1: the running command ends before the step is undone or redone
  void SetExclusive(int exclusive) { _exclusive = exclusive; }
  int IsPurgeable() const { return _purgeable; }  // 0: neither it nor a later step goes when there are too many
  void SetPurgeable(int purgeable);
  unsigned char GetLocalSave() const { return _localSave; }  // only kept
  void SetLocalSave(unsigned char localSave) { _localSave = localSave; }

  LYRFrmEditor* GetEditor() const;  // in which the change was made, and is shown again; null: closed
  void SetEditor(LYRFrmEditor* editor);
  bool IsOf(const LYRDocument* document) const { return _document == document; }  // made in its editor, also when that is closed
  int GetAge() const { return _age; }                                             // higher than that of all steps before

  // The first step of a command that the editor repeats: its undo ends the repetition.
  void SetUndoOfRepeatedCommand(const LYRString& headerId);
  unsigned char IsUndoRedoOfRepeatedCommand() const { return _ofRepeatedCommand; }
  const LYRString& GetRepeatedCommandName() const { return _repeatedCommand; }

  // Its transaction, which it holds: see LYRAfrUIUndoRedoManager::SetBusyTransaction.
  int GetFirstTransaction() const;  // 0: none, or the numbering has begun anew since
  void SetTransactionNumber(int transaction);
  void AddTransaction(int transaction);  // begins with this earlier one from now on, and takes the steps since then in. 0: none

  // One undo for several steps: those from that slot of the history up to this one become parts of it.
  void AddUndoUntilNum(int slot);
  void SetUndoParent(LYRUndoRequest* parentOrNull) { _parent = parentOrNull; }
  void RemoveUndoFromList(LYRUndoRequest* part);

  // Where it stands. Called by the history.
  virtual void InStack(int slot);
  virtual void InRedoStack(int slot);
  virtual int GetNumInStack() const { return _slot; }  // -1: not among the steps that can be undone
  virtual void ResetNumInStack();
  virtual void ResetNumInRedoStack();

  void Dump(int slot) const;  // a line on the undo trace

 protected:
  explicit LYRUndoRequest(const LYRUnicodeString& title);
  ~LYRUndoRequest() override;

  // Becomes the last step. S_FALSE: it is not in the history, which was emptied meanwhile or is off.
  virtual HRESULT Manage(OmbUndoRedoContext& context);
  // The end of every Create. False: it was refused, and is given back.
  bool EnterHistory(OmbUndoRedoContext& context);

 private:
  bool IsInHistory() const;
  void LeaveHistory();
  bool Absorb(int firstSlot);
  int FindFirstSharing() const;
  void TellParts(void (LYRUndoRequest::*hook)(), bool lastFirst);
  void RunWhole(void (LYRUndoRequest::*before)(), int (*change)(int transaction), void (LYRUndoRequest::*after)());

  LYRUndoRequest* _parent = nullptr;              // that has absorbed it
  std::vector<LYRHandle<LYRUndoRequest>> _parts;  // absorbed, the last step first
  const int _age;
  int _slot = -1, _redoSlot = -1;
  bool _inRedoStack = false;  // which of the two counts
  LYRUnicodeString _undoTitle, _redoTitle;
  int _transaction = 0, _transactionSet = 0;
  LYRWeak<LYRFrmEditor> _editor;
  const LYRDocument* _document = nullptr;  // of that editor; only compared
  int _purgeable = 1, _exclusive = 0;
  unsigned char _localSave = 0, _ofRepeatedCommand = 0;
  LYRString _repeatedCommand;
};
