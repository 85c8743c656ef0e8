#pragma once
#include <functional>

#include "LYRCodes.h"
#include "LYRHandle.h"
#include "LYRUnicodeString.h"

class LYRBinary;
class LYRDocument;

// Opens and saves documents, but does not show them. To show `doc`, get its editor from LYRIEditor::GetEditor and call Show on
// it. If the editor has a window already, call ActivateByWindow instead. The session owns the documents: do not release `doc`.
// New and Open make it null when they fail. A storage name is the path of a file or, for an embedded document, comes from
// LYRStorageName() (LYRStorage.h). The document type stands behind its last ".".
struct LYRDocumentServices {
  static HRESULT New(const LYRUnicodeString& type, LYRDocument*& doc);
  // S_FALSE: `doc` was open already, maybe by another spelling of the path.
  static HRESULT Open(const LYRUnicodeString& storageName, LYRDocument*& doc);
  // Reads the file of an open document again, into a new document that takes its place; that cannot be undone. `close` has to end
  // the editors of the former one. If the file cannot be read, `doc` stays as it is.
  static HRESULT OpenAnew(LYRDocument*& doc, const std::function<void()>& close);
  // An empty display name is taken from the storage name. E_ACCESSDENIED: the file belongs to another open document, or exists
  // while overwrite is false. A failure leaves names and modified state alone. Windows keep their titles: call
  // LYRFrmEditor::SetWindowName next.
  static HRESULT SaveAs(LYRDocument* doc, const LYRUnicodeString& storageName, const LYRUnicodeString& displayName,
                        bool overwrite);
  // Adds the ending of the type if it is missing, as SaveAs does.
  static LYRUnicodeString WithEnding(const LYRDocument* doc, const LYRUnicodeString& storageName);
  // Replaces what is there, and adds no ending. The document keeps its names, and stays modified.
  static HRESULT SaveCopy(LYRDocument* doc, const LYRUnicodeString& storageName);
  // Writes copies of all changed documents, for when the program may end before the user can save: "table (rescued).LYRPart",
  // beside their files or else in his home folder. The documents stay modified, and no event is sent. Answers the paths of all
  // copies, earlier ones too.
  static LYRListValLYRUnicodeString WriteRescueCopies();
  // Deletes the rescue copies, once the user has saved his documents or wants to lose them. A copy stays when it was opened or
  // changed since, and where `isNeeded` answers true for its path. False: there were none.
  static bool RemoveRescueCopies(const std::function<bool(const LYRUnicodeString&)>& isNeeded);
  // For a document without an editor: out of the session at once; released at the next turn of the event loop. To close a
  // document that has an editor, call LYRFrmEditor::Close.
  static void Remove(LYRDocument* doc);

 private:
  friend class LYRDocument;
  static HRESULT Save(LYRDocument* doc);
  static HRESULT Write(LYRDocument* doc, const LYRUnicodeString& storageName);
  static LYRHandle<LYRDocument> Load(const LYRUnicodeString& storageName);  // not yet in the session; null: a failure
  static void NoteFile(LYRDocument* doc, const LYRUnicodeString& storageName);
  static HRESULT Join(LYRDocument* doc, LYRDocument*& out);
  static LYRDocument* Find(const LYRUnicodeString& storageName);
};

int IsCatalogType(const char* documentType);  // 1 for "LYRCatalog" and classes derived from it
