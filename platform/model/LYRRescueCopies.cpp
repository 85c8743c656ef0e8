/*
 * Saves changed documents to separate files and later removes those files. WriteRescueCopies keeps
 * a list in LYRModelState with the document, path and file state of each copy, so a further call
 * replaces a document's copy instead of adding one. RemoveRescueCopies takes that list over and
 * deletes only files that still match it.
 */
#include <algorithm>
#include <cstdio>
#include <functional>

#include "LYRChecks.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRModelState.h"
#include "LYRStorageTable.h"

namespace {

LYRUnicodeString GetFileFolder(const LYRDocument& document) {
  LYRUnicodeString folder, name;
  // A storage name is no path. The empty folder then makes MakeFile answer an empty path, and
  // WriteNew goes on to the home folder.
  if (!LYRIsStorageName(document.StorageName())) LYRSplitPath(document.StorageName(), folder, name);
  return folder;
}

// Makes an empty file for a copy and answers its path; empty: the folder allows none.
LYRUnicodeString MakeFile(const LYRUnicodeString& folder, const LYRDocument& document) {
  constexpr int kMost = 100;
  if (folder.IsEmpty()) return "";
  const LYRUnicodeString title = LYRIsPlainName(document.displayName()) ? document.displayName() : document.IsA();
  for (int number = 1; number <= kMost; ++number) {
    const LYRUnicodeString count = number > 1 ? " " + LYRUnicodeString::BuildFromNum(number) : LYRUnicodeString();
    // The first try for "Plan" of type "Part" is "Plan (rescued).Part", the second "Plan (rescued
    // 2).Part".
    const LYRUnicodeString path = LYRMakePath(folder, title + " (rescued" + count + ")." + document.IsA());
    if (SUCCEEDED(LYRMakePrivateFile(path))) return path;
    // A file in place means that the name is taken, so the next number is tried. Without one the
    // folder refuses new files, and more tries are useless.
    if (LYRFileAccess(path) != 0) return "";
  }
  return "";
}

bool WriteNew(const LYRDocument& document, const LYRBinary& bytes, LYRUnicodeString& path) {
  for (const LYRUnicodeString& folder : {GetFileFolder(document), LYRUnicodeString(LYRGetEnv("HOME"))}) {
    path = MakeFile(folder, document);
    if (path.IsEmpty()) continue;
    if (SUCCEEDED(LYRWriteFile(path, bytes))) {
      LYRGetRealPath(path, path);  // the spelling of LYRDocument::StorageName
      return true;
    }
    LYRDeleteFile(path);
  }
  return false;
}

// False: another program has saved something there since, which is not ours to write over, nor to delete.
bool IsAsWritten(const LYRModelState::RescueCopy& copy) {
  LYRFileInfo now;
  return SUCCEEDED(LYRGetFileInfo(copy.path, now)) && now == copy.file;
}

// No box, since nobody may be there to close it.
void SayNotRescued(const LYRDocument& document, const char* why) {
  std::fprintf(stderr, "%s is not rescued: %s\n", document.displayName().ConvertToChar(), why);
}

}  // namespace

LYRListValLYRUnicodeString LYRDocumentServices::WriteRescueCopies() {
  LYRListValLYRUnicodeString paths;
  const LYRSession* session = LYRSession::GetPtrSession();
  if (!session) return paths;
  auto& copies = LYRModelState::Get().rescueCopies;
  // Forgets copies that others have changed; a document that is still dirty gets a new file below.
  std::erase_if(copies, std::not_fn(&IsAsWritten));
  for (LYRDocument* document : session->GetDocuments()) {
    LYRBinary bytes;
    try {
      if (!document->IsDirty()) continue;
      if (FAILED(document->Write(bytes))) {
        SayNotRescued(*document, "its content cannot be written");
        continue;
      }
    } catch (...) {  // the other documents are still rescued
      SayNotRescued(*document, LYRTakeError().CastToCharPtr());
      continue;
    }
    auto copy = std::ranges::find_if(copies, [=](const auto& former) { return former.document.Get() == document; });
    LYRUnicodeString path;
    if (copy != copies.end()) {
      if (FAILED(LYRWriteFile(copy->path, bytes))) SayNotRescued(*document, "its copy cannot be replaced by a newer one");
    } else if (WriteNew(*document, bytes, path)) {
      // The empty file state is filled in by LYRGetFileInfo below, as for a replaced copy, so the
      // next IsAsWritten compares with this write.
      copy = copies.insert(copy, {document, path, {}});
    } else {
      SayNotRescued(*document, "no copy can be written beside its file or in the home folder");
      continue;
    }
    LYRGetFileInfo(copy->path, copy->file);
  }
  for (const auto& copy : copies) paths.Append(copy.path);
  return paths;
}

bool LYRDocumentServices::RemoveRescueCopies(const std::function<bool(const LYRUnicodeString&)>& isNeeded) {
  // Empties the shared list before isNeeded is called. The answer tells whether there were copies,
  // not whether files were deleted.
  const auto copies = std::exchange(LYRModelState::Get().rescueCopies, {});
  for (const auto& copy : copies)
    if (IsAsWritten(copy) && !isNeeded(copy.path)) LYRDeleteFile(copy.path);
  return !copies.empty();
}
