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
  int IsDirty() const;                       // 0: as it was read or saved. Grows with each change; undo and redo are changes too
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
  friend class LYRModelUndoLog;

  LYRUnicodeString _storageName, _displayName;
  int _dirty = 0, _editorCount = 0;
  bool _leaving = false;  // its removal is being announced
};
