#pragma once
#include <functional>

#include "LYRCodes.h"
#include "LYRHandle.h"
#include "LYRUnicodeString.h"

class LYRBinary;
class LYRDocument;

// Documents come into the session, are saved and leave it. A document type is a class: the text after the last "." of a
// storage name, be it a file's or a container's. On failure doc is null and the session is as before; doc carries no reference.
struct LYRDocumentServices {
  static HRESULT New(const LYRUnicodeString& type, LYRDocument*& doc);
  // S_FALSE: open already, however the path is spelt; the same document.
  static HRESULT Open(const LYRUnicodeString& storageName, LYRDocument*& doc);
  // What the file of an open document holds now, as another document in its place: no undo step leads back. `close` ends its
  // editors. A failure leaves it as it is.
  static HRESULT OpenAnew(LYRDocument*& doc, const std::function<void()>& close);
  // An empty display name is taken from the storage name. A name without its type's ending gets it. E_ACCESSDENIED: the file
  // belongs to another open document, or exists while overwrite is false. A failure leaves names and modified state alone.
  static HRESULT SaveAs(LYRDocument* doc, const LYRUnicodeString& storageName, const LYRUnicodeString& displayName,
                        bool overwrite);
  static LYRUnicodeString WithEnding(const LYRDocument* doc, const LYRUnicodeString& storageName);  // what SaveAs makes of a name
  static HRESULT SaveCopy(LYRDocument* doc, const LYRUnicodeString& storageName);  // names and modified state stay, written over
  // For when the program may end before the user can save: copies of all changed documents, as "table (rescued).LYRPart", beside
  // their files or else in his home folder. They are no saving, and nobody hears of them. Answers where all of them are.
  static LYRListValLYRUnicodeString WriteRescueCopies();
  // He has said what is to become of the documents. A copy that was opened, or written over by saving, is his own file and stays.
  // `isNeeded` tells of those that another program has opened. Answers whether this program had written any.
  static bool RemoveRescueCopies(const std::function<bool(const LYRUnicodeString&)>& isNeeded);
  static void Remove(LYRDocument* doc);  // announces it at once; the session's reference goes at the next turn of the event loop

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
