#pragma once
#include <functional>

#include "LYRBase.h"
#include "LYRDocumentServices.h"

// Base of all documents. The name of the class is the document type, and the ending of the files: "Table.LYRPart".
class LYRDocument : public LYRBaseUnknown {
  LYR_CLASS(LYRDocument)
 public:
  LYRDocument();
  // Full path of the file; empty until first saved. An embedded document has a name from LYRStorageName() (LYRStorage.h) instead.
  const LYRUnicodeString& StorageName() const;
  void SetStorageName(const LYRUnicodeString& name);
  const LYRUnicodeString& displayName() const;  // "Part1" when new, then the file's name without folder and type
  // Adds " (2)" if another open document has this name, or had it earlier. Windows keep their titles: change those by
  // LYRFrmEditor::SetWindowName.
  void SetDisplayName(const LYRUnicodeString& name);
  // 0: as it was read or saved, also when undo and redo brought it back there. Else a number, another one after each change.
  int IsDirty() const;
  int IsFileChanged() const;                 // 1: others have changed its file since it was read or saved here
  HRESULT Save();                            // under its storage name; E_FAIL without one
  HRESULT GetAlias(LYRUnicodeString& name);  // the display name
  LYRDocument* GetDocument();                // this document

  // Called by each LYRFrmEditor of the document: +1, and -1 when it closes. At 0, the document leaves the session in the next
  // turn of the event loop, unless it has an editor again.
  void ChangeEditorCount(int delta);

  // Makes a change that the user can undo: runs `redo` now, and adds both functions to the current undo step. They set values
  // directly, never through Change, and hold references on the objects that they bring back.
  void Change(std::function<void()> redo, std::function<void()> undo);
  void ChangeForGood(const std::function<void()>& change);  // cannot be undone, and empties the undo history of all documents

 protected:
  ~LYRDocument() override;
  virtual HRESULT Write(LYRBinary& bytes) const;  // the whole file. Override Write and Read: here they answer E_NOTIMPL
  virtual HRESULT Read(const LYRBinary& bytes);

 private:
  friend struct LYRDocumentServices;

  LYRUnicodeString _storageName, _displayName;
  // Each change leads to a new _state, its undo back to the former one.
  void Pass(int from, int to) { _state = _state == from ? to : ++_lastState; }
  void TellWhetherDirty();
  static size_t GetFingerprint(const LYRBinary& bytes);
  bool _toldDirty = false;
  int _state = 0, _lastState = 0, _savedState = 0, _editorCount = 0;
  int64_t _fileDate = 0, _fileSize = 0;  // of the file when it was read or saved
  size_t _fileContent = 0;               // GetFingerprint of the file then
  bool _leaving = false;                 // LYRSession::RemoveDocument is being announced
};
