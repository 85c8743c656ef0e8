/*
 * Creates, opens, saves and removes the documents of the running session. New and Open build a
 * document that only a local handle holds, and Join then puts it into the session's list and
 * announces it. Save and SaveAs both go through Write, which updates what the document remembers
 * of its file, while SaveCopy writes the bytes and leaves that alone. Every announcement runs code
 * of subscribers, which may remove the document or end the session, so handles keep documents
 * alive and the session is fetched again afterwards.
 */
#include "LYRDocumentServices.h"

#include <cstring>

#include "LYRChecks.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFiles.h"
#include "LYRModelState.h"
#include "LYRSessionRecord.h"
#include "LYRStorageTable.h"

namespace {

// Without a session nothing is recorded or announced. The record comes first, so it stands before
// whatever the subscribers do in answer.
void Tell(LYRCallbackEvent event, LYRDocument* document) {
  LYRSession* session = LYRSession::GetPtrSession();
  if (!session) return;
  LYRRecordSession(event, document);
  LYRDocumentNotification notification(document);
  session->Announce(event, &notification);
}

// The type comes from outside, as the end of a file's name: so only classes of documents are created.
LYRHandle<LYRDocument> Make(const LYRUnicodeString& type) {
  const LYRMetaClass* meta = fct_FindMetaObject(type.ConvertToChar());
  if (!meta || !meta->IsAKindOf(LYRDocument::MetaObject())) return nullptr;
  const auto object = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject(LYRString(type), "", nullptr));
  return object;
}

struct NameParts {
  LYRUnicodeString folder, name, type;
};
// Only the last point counts: "parts/table.v2.LYRPart" gives the name "table.v2" and the type
// "LYRPart". Without a point the type stays empty, and Make then finds no class for it.
NameParts Split(const LYRUnicodeString& storageName) {
  NameParts parts;
  LYRSplitPath(storageName, parts.folder, parts.name);
  const int point = parts.name.SearchLastSubString(".");
  if (point < 0) return parts;
  // The type has to be taken before the next line cuts it off the name.
  parts.type = parts.name.SubString(point + 1);
  parts.name = parts.name.SubString(0, point);
  return parts;
}

// One spelling for each file. The file itself need not exist, its folder must.
HRESULT GetFullName(const LYRUnicodeString& path, LYRUnicodeString& full) {
  // Names of embedded documents are no paths, so they pass unchanged.
  if (LYRIsStorageName(path)) {
    full = path;
    return S_OK;
  }
  if (SUCCEEDED(LYRGetRealPath(path, full))) return S_OK;
  if (LYRFileAccess(path) == 0) return E_FAIL;  // the file is there, but its full name cannot be found
  LYRUnicodeString folder, name;
  LYRSplitPath(path, folder, name);
  // A bare "new.LYRPart" has no folder, so the current one, ".", is resolved in its place. A path
  // that ends in its folder has no file name and fails.
  if (name.IsEmpty() || FAILED(LYRGetRealPath(folder.IsEmpty() ? "." : folder, folder))) return E_FAIL;
  full = LYRMakePath(folder, name);
  return S_OK;
}

// Files and embedded storages part ways here and in WriteBytes, so callers need not know which one
// they have. An embedded name whose storage cannot be found gives E_FAIL.
HRESULT ReadBytes(const LYRUnicodeString& storageName, LYRBinary& bytes) {
  if (!LYRIsStorageName(storageName)) return LYRReadFile(storageName, bytes);
  IStorage* storage = LYRFindStorage(storageName);
  return storage ? storage->Read(bytes) : E_FAIL;
}

HRESULT WriteBytes(const LYRUnicodeString& storageName, const LYRBinary& bytes) {
  if (!LYRIsStorageName(storageName)) return LYRWriteFile(storageName, bytes);
  IStorage* storage = LYRFindStorage(storageName);
  return storage ? storage->Write(bytes) : E_FAIL;
}

}  // namespace

HRESULT LYRDocumentServices::New(const LYRUnicodeString& type, LYRDocument*& doc) {
  doc = nullptr;
  if (!LYRSession::GetPtrSession()) return E_FAIL;
  const LYRHandle<LYRDocument> made = Make(type);
  if (!made) return E_FAIL;

  // "LYRPart" becomes "Part", and the document is called "Part1", or "Part3" if the first two are
  // taken. Names that a living document had earlier count as taken, too.
  const LYRUnicodeString word = type.SearchSubString("LYR") == 0 ? type.SubString(3) : type;
  const auto& taken = LYRModelState::Get().displayNames;
  int number = 1;
  while (taken.contains(LYRUnicodeString(word).Append(number))) ++number;
  made->SetDisplayName(LYRUnicodeString(word).Append(number));

  // The document is filled before Join announces it, so subscribers meet it complete and with its
  // name.
  if (const LYRInit_var init = made) init->Init(1);
  return Join(made.Get(), doc);
}

HRESULT LYRDocumentServices::Open(const LYRUnicodeString& storageName, LYRDocument*& doc) {
  doc = nullptr;
  LYRUnicodeString name;
  if (!LYRSession::GetPtrSession() || FAILED(GetFullName(storageName, name))) return E_FAIL;
  // Find compares spellings exactly, which is why the full name had to be made first.
  doc = Find(name);
  if (doc) return S_FALSE;
  const LYRHandle<LYRDocument> made = Load(name);
  if (!made) return E_FAIL;
  made->SetStorageName(name);
  made->SetDisplayName(Split(name).name);
  return Join(made.Get(), doc);
}

LYRHandle<LYRDocument> LYRDocumentServices::Load(const LYRUnicodeString& storageName) {
  const LYRHandle<LYRDocument> made = Make(Split(storageName).type);
  LYRBinary bytes;
  if (made) NoteFile(made.Get(), storageName);  // before reading: if another program writes meanwhile, IsFileChanged says so
  if (!made || FAILED(ReadBytes(storageName, bytes)) || FAILED(made->Read(bytes))) return nullptr;
  made->_fileContent = LYRDocument::GetFingerprint(bytes);
  // Whatever reading did to the state counts as saved, so a document just opened is not modified.
  made->_savedState = made->_state;
  return made;
}

HRESULT LYRDocumentServices::OpenAnew(LYRDocument*& doc, const std::function<void()>& close) {
  const LYRHandle<LYRDocument> former = doc;
  // Loading comes before anything is given up: if it fails, the former document, its editors and
  // `doc` are untouched.
  const LYRHandle<LYRDocument> made = Load(former->_storageName);
  if (!made) return E_FAIL;
  // From here on there is no way back. If Join fails, `doc` stays null.
  doc = nullptr;
  close();
  Remove(former.Get());
  // `former` is still alive, and so its names would still be taken. They are freed here for the
  // new document to bear the same one.
  std::erase_if(LYRModelState::Get().displayNames, [&](const auto& entry) { return entry.second == former.Get(); });
  made->SetStorageName(former->_storageName);
  made->SetDisplayName(former->_displayName);
  return Join(made.Get(), doc);
}

// The document joins the list before it is announced, so subscribers can find it there. `doc` is
// set only if it is still in the list afterwards. The caller must hold a handle on `made`
// meanwhile.
HRESULT LYRDocumentServices::Join(LYRDocument* made, LYRDocument*& doc) {
  LYRSession::GetPtrSession()->_documents.Append(made);
  Tell(LYRSession::InitializeDocument(), made);
  const LYRSession* session = LYRSession::GetPtrSession();
  if (!session || !session->_documents.Locate(made)) return E_FAIL;  // a subscriber has removed it
  doc = made;
  return S_OK;
}

// Needs a session; callers check that. A document that is leaving is passed over, so opening its
// file during the announcement in Remove loads a new document instead of answering the one about
// to go.
LYRDocument* LYRDocumentServices::Find(const LYRUnicodeString& storageName) {
  for (const LYRHandle<LYRDocument>& document : LYRSession::GetPtrSession()->_documents) {
    if (document->_storageName == storageName && !document->_leaving) return document.Get();
  }
  return nullptr;
}

void LYRDocumentServices::NoteFile(LYRDocument* doc, const LYRUnicodeString& storageName) {
  // A file that a document has read or written under this path is no longer a mere rescue copy, so
  // it leaves the list of copies to be deleted.
  std::erase_if(LYRModelState::Get().rescueCopies, [&](const auto& copy) { return copy.path == storageName; });
  LYRFileInfo info;
  if (LYRIsStorageName(storageName) || FAILED(LYRGetFileInfo(storageName, info))) return;
  doc->_fileDate = info.modificationTime;
  doc->_fileSize = info.size;
}

HRESULT LYRDocumentServices::Write(LYRDocument* doc, const LYRUnicodeString& storageName) {
  // Announced before the bytes are made, so what subscribers change in answer is still saved.
  Tell(LYRSession::StartSave(), doc);
  LYRBinary bytes;
  if (FAILED(doc->Write(bytes))) return E_FAIL;
  // Leaving here keeps the old fingerprint and saved state, so the document stays modified after a
  // failure.
  if (const HRESULT rc = WriteBytes(storageName, bytes); FAILED(rc)) return rc;
  NoteFile(doc, storageName);
  doc->_fileContent = LYRDocument::GetFingerprint(bytes);
  doc->_savedState = doc->_state;
  doc->TellWhetherDirty();
  return S_OK;
}

HRESULT LYRDocumentServices::Save(LYRDocument* doc) {
  const LYRHandle<LYRDocument> alive = doc;
  // Write gets a copy of the name, because a subscriber to the announcement may change the
  // document's own. A document that was never saved has no name and fails.
  return doc->_storageName.IsEmpty() ? E_FAIL : Write(doc, LYRUnicodeString(doc->_storageName));
}

LYRUnicodeString LYRDocumentServices::WithEnding(const LYRDocument* doc, const LYRUnicodeString& storageName) {
  // For an LYRPart, "table.LYRPart" stays as it is, and "table.v2" becomes "table.v2.LYRPart",
  // since "v2" is not its type.
  return Split(storageName).type == doc->IsA() ? storageName : storageName + "." + doc->IsA();
}

HRESULT LYRDocumentServices::SaveAs(LYRDocument* doc, const LYRUnicodeString& storageName, const LYRUnicodeString& displayName,
                                    bool overwrite) {
  if (!LYR_CHECK(doc)) return E_POINTER;
  const LYRHandle<LYRDocument> alive = doc;
  LYRUnicodeString name = WithEnding(doc, storageName);
  if (LYRLeadsThroughForeignLinks(name)) return E_FAIL;  // before GetFullName resolves them
  if (FAILED(GetFullName(name, name))) return E_FOLDERPROTECTED;

  const LYRDocument* other = LYRSession::GetPtrSession() ? Find(name) : nullptr;
  const bool embedded = LYRIsStorageName(name);
  // The document's own file needs `overwrite` as well, if it exists. For embedded names only the
  // clash with another open document is checked.
  if ((other && other != doc) || (!embedded && !overwrite && LYRFileAccess(name) == 0)) return E_ACCESSDENIED;

  const HRESULT rc = Write(doc, name);
  if (FAILED(rc)) return rc;
  doc->SetStorageName(name);
  // The names change only after the writing has succeeded. An embedded document saved without a
  // display name keeps the one it has.
  if (!displayName.IsEmpty())
    doc->SetDisplayName(displayName);
  else if (!embedded)
    doc->SetDisplayName(Split(name).name);
  return S_OK;
}

HRESULT LYRDocumentServices::SaveCopy(LYRDocument* doc, const LYRUnicodeString& storageName) {
  if (!LYR_CHECK(doc)) return E_POINTER;
  const LYRHandle<LYRDocument> alive = doc;
  Tell(LYRSession::StartSave(), doc);
  LYRBinary bytes;
  // Neither NoteFile nor the saved state is touched, as the document still belongs to its former
  // file.
  return FAILED(doc->Write(bytes)) ? E_FAIL : WriteBytes(storageName, bytes);
}

void LYRDocumentServices::Remove(LYRDocument* doc) {
  LYRSession* session = LYRSession::GetPtrSession();
  // The test of _leaving ends a second call that a subscriber makes while the first is still
  // announcing.
  if (!doc || !session || !session->_documents.Locate(doc) || doc->_leaving) return;
  const LYRHandle<LYRDocument> leaving = doc;
  doc->_leaving = true;
  Tell(LYRSession::RemoveDocument(), doc);
  doc->_leaving = false;
  session = LYRSession::GetPtrSession();
  if (session) session->_documents.RemoveValue(leaving);
  // The empty function only holds the handle, so callers with a plain pointer can finish their
  // work before the document is released.
  LYRAtNextTurn([leaving] {});
}

int IsCatalogType(const char* documentType) {
  const LYRMetaClass* meta = documentType ? fct_FindMetaObject(documentType) : nullptr;
  // The name itself is compared first, so "LYRCatalog" counts even when no such class is found.
  // Null gives 0.
  return documentType && (!strcmp(documentType, "LYRCatalog") || (meta && meta->IsAKindOf("LYRCatalog")));
}
