#pragma once
#include <functional>

#include "LYRBase.h"
#include "LYRDocumentServices.h"

// Base of every document type. A type is a class: its name ends the names of its files.
class LYRDocument : public LYRBaseUnknown {
  LYR_CLASS(LYRDocument)
 public:
  LYRDocument();
  const LYRUnicodeString& StorageName() const;  // full path or container name; empty until first saved
  void SetStorageName(const LYRUnicodeString& name);
  const LYRUnicodeString& displayName() const;  // "Part1" when new, then the file's name without folder and type
  // A name already taken gets " (2)". Former names stay reserved while the document lives.
  void SetDisplayName(const LYRUnicodeString& name);
  // 0: as it was read or saved, also when undo and redo brought it back there. Else a number that each change changes.
  int IsDirty() const;
  int IsFileChanged() const;                 // it holds something else than what was read or saved here
  HRESULT Save();                            // under its storage name; E_FAIL without one
  HRESULT GetAlias(LYRUnicodeString& name);  // the display name
  LYRDocument* GetDocument();                // itself

  // +1 for each editor, -1 when it closes. Back at 0, the document leaves the session at the next turn of the event loop,
  // unless an editor came back: the closing editor still uses it.
  void ChangeEditorCount(int delta);

  // Runs redo now; the pair goes into the open transaction. Both set values directly, never through Change, and hold
  // references on what they bring back.
  void Change(std::function<void()> redo, std::function<void()> undo);
  void ChangeForGood(const std::function<void()>& change);  // cannot be undone, nor can what was done before

 protected:
  ~LYRDocument() override;
  virtual HRESULT Write(LYRBinary& bytes) const;  // the whole file; both answer E_NOTIMPL
  virtual HRESULT Read(const LYRBinary& bytes);

 private:
  friend struct LYRDocumentServices;

  LYRUnicodeString _storageName, _displayName;
  // Each change leads to another state, its undo back to the one before.
  void Pass(int from, int to) { _state = _state == from ? to : ++_lastState; }
  void TellWhetherDirty();
  static size_t GetFingerprint(const LYRBinary& bytes);
  bool _toldDirty = false;
  int _state = 0, _lastState = 0, _savedState = 0, _editorCount = 0;
  int64_t _fileDate = 0, _fileSize = 0;  // as it was read or saved
  size_t _fileContent = 0;               // its fingerprint
  bool _leaving = false;                 // its removal is being announced
};
