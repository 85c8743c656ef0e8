/*
 * Checks the life of documents in a session: opening, saving, rescue copies, noticing foreign
 * changes to a file, storage inside a container, and removal. Most tests use Counter, whose file
 * is just its number, so a file can be written and compared as plain text; the last one covers the
 * format of parts. A failed operation must leave document, file and session as they were, so the
 * tests check the state after a failure as well as the answer. Removal is announced at once, while
 * the session's last reference goes only when the notifier settles.
 */
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <stdexcept>

#include "Counter.h"
#include "FullDisk.h"
#include "LYRFiles.h"
#include "LYRPart.h"
#include "LYRStorage.h"
#include "PrivateHome.h"

namespace {

// A class that can be made by its name, but is no document. Opening "x.NoDocument" must not make it.
class NoDocument : public LYRBaseUnknown {
  LYR_CLASS(NoDocument)
 public:
  NoDocument() { ADD_FAILURE() << "made from a file name"; }
};
LYR_DEFINE_CLASS(NoDocument, LYRBaseUnknown)
LYR_CREATOR(NoDocument)

struct MemoryStorage : IStorage {
  HRESULT Read(LYRBinary& out) override {
    out = bytes;
    return S_OK;
  }
  HRESULT Write(const LYRBinary& in) override {
    bytes = in;
    return S_OK;
  }
  LYRBinary bytes;
};

class Unwritable : public Counter {
  LYR_CLASS(Unwritable)
  HRESULT Write(LYRBinary& /*bytes*/) const override {
    // Gives both kinds of failure: a negative number returns an error, any other throws.
    if (Get() < 0) return E_FAIL;
    throw std::runtime_error("out of order");
  }
};
LYR_DEFINE_CLASS(Unwritable, Counter)
LYR_CREATOR(Unwritable)

class DocumentTest : public ModelTest {
 protected:
  TestFolder folder;
};

TEST_F(DocumentTest, WhatCannotBeOpenedLeavesTheSessionAlone) {
  MemoryStorage storage;
  // The byte FF cannot occur in UTF-8. The link has a readable name but leads to a file whose name
  // is not.
  folder.Write("\xff.Counter", "1");
  std::filesystem::create_symlink("\xff.Counter", folder.path + "/unreadable.Counter");
  // Beside unknown types and damaged contents, the list has a storage that was never declared
  // valid and an invented address. Neither may be followed as a pointer.
  const LYRUnicodeString paths[] = {folder.Write("x.NoDocument", "1"),
                                    folder.Write("x.nothing", "1"),
                                    folder.Write("x", "1"),
                                    folder.Write("half.Counter", "1;"),
                                    folder.Write("half.LYRPart", R"({"format": 1, "root": {"boxes": [)"),
                                    folder / "missing.Counter",
                                    folder / "unreadable.Counter",
                                    LYRStorageName(&storage, "Counter"),
                                    "ISTO:0x1.Counter",
                                    "",
                                    ".Counter"};
  for (const LYRUnicodeString& path : paths) {
    // Starts from a pointer that is not null, so the test can tell that a failed Open sets it to
    // null.
    LYRDocument* document = reinterpret_cast<LYRDocument*>(1);
    EXPECT_EQ(LYRDocumentServices::Open(path, document), E_FAIL) << path.ConvertToChar();
    EXPECT_EQ(document, nullptr);
  }
  EXPECT_EQ(LYRSession::GetPtrSession()->GetDocuments().Size(), 0);
  EXPECT_EQ(heard, "");
}

TEST_F(DocumentTest, OneFileIsOneDocument) {
  folder.Write("bracket.Counter", "7");
  // The link leads back to its own folder, so loop/loop/bracket.Counter is another spelling of the
  // same file.
  std::filesystem::create_symlink(folder.path, folder.path + "/loop");
  LYRDocument *document = nullptr, *again = nullptr;
  EXPECT_EQ(LYRDocumentServices::Open(folder / "bracket.Counter", document), S_OK);
  EXPECT_EQ(static_cast<Counter*>(document)->Get(), 7);
  EXPECT_FALSE(document->IsDirty());
  EXPECT_EQ(document->displayName(), "bracket");
  for (const char* spelling : {"./bracket.Counter", "loop/loop/bracket.Counter"}) {
    // S_FALSE tells that the document was open already; the same object comes back and is not
    // announced again.
    EXPECT_EQ(LYRDocumentServices::Open(folder / spelling, again), S_FALSE) << spelling;
    EXPECT_EQ(again, document);
  }
  EXPECT_EQ(heard, "+bracket ");

  folder.Write("loop\\bracket.Counter", "8");  // a backslash separates no folders
  EXPECT_EQ(LYRDocumentServices::Open(folder / "loop\\bracket.Counter", again), S_OK);
  EXPECT_EQ(static_cast<Counter*>(again)->Get(), 8);
  EXPECT_EQ(LYRDocumentServices::SaveAs(again, folder / "loop\\nut.Counter", "", false), S_OK);
  EXPECT_EQ(folder.Read("loop\\nut.Counter"), "8");
}

TEST_F(DocumentTest, SavingFailsWhole) {
  Counter* other = NewCounter();
  ASSERT_EQ(LYRDocumentServices::SaveAs(other, folder / "other.Counter", "", false), S_OK);
  folder.Write("old.Counter", "1");
  std::filesystem::create_directory(folder.path + "/folder.Counter");

  Counter* counter = NewCounter();
  counter->Set(5);
  EXPECT_EQ(counter->Save(), E_FAIL);  // it has no name yet
  // The four obstacles are a missing folder, a folder with the name of the file, an existing file
  // without leave to overwrite, and the file of another open document. The last is refused even
  // though overwriting is allowed.
  const struct {
    const char* name;
    bool overwrite;
    HRESULT answer;
  } cases[] = {{"missing/x.Counter", true, E_FOLDERPROTECTED},
               {"folder.Counter", true, E_FAIL},
               {"old.Counter", false, E_ACCESSDENIED},
               {"other.Counter", true, E_ACCESSDENIED}};
  for (const auto& [name, overwrite, answer] : cases) {
    // None of the failures may take over the new path or "New name", or mark the document as
    // saved.
    EXPECT_EQ(LYRDocumentServices::SaveAs(counter, folder / name, "New name", overwrite), answer) << name;
    EXPECT_TRUE(counter->IsDirty());
    EXPECT_EQ(counter->StorageName(), "");
    EXPECT_EQ(counter->displayName(), "Counter2");
  }
  EXPECT_EQ(folder.Read("old.Counter"), "1");
  EXPECT_EQ(folder.Read("other.Counter"), "0");

  // The path has no ending and gets that of the document's type. With an empty name given, the
  // document is named after the file.
  EXPECT_EQ(LYRDocumentServices::SaveAs(counter, folder / "old", "", true), S_OK);
  EXPECT_EQ(folder.Read("old.Counter"), "5");
  EXPECT_FALSE(counter->IsDirty());
  EXPECT_EQ(counter->displayName(), "old");
  counter->Set(6);
  EXPECT_EQ(counter->Save(), S_OK);
  EXPECT_EQ(folder.Read("old.Counter"), "6");
}

TEST_F(DocumentTest, SavingFollowsNoLinksOfOthers) {
  if (geteuid() != 0) GTEST_SKIP() << "only root can make files of others";
  constexpr uid_t kSomebody = 1234;
  folder.Write("precious", "mine");
  std::filesystem::create_symlink("precious", folder.path + "/table.Counter");
  // lchown changes the owner of the link itself, not of the file it leads to.
  ASSERT_EQ(lchown((folder.path + "/table.Counter").c_str(), kSomebody, kSomebody), 0);
  // Even with overwriting allowed, a link that belongs to another user is not followed, so
  // "precious" keeps its content.
  EXPECT_EQ(LYRDocumentServices::SaveAs(NewCounter(), folder / "table", "", true), E_FAIL);
  EXPECT_EQ(folder.Read("precious"), "mine");
}

TEST_F(DocumentTest, RescueCopiesLastUntilTheyAreNotNeeded) {
  static_cast<Counter*>(New("Unwritable"))->Set(1);  // the others are rescued all the same
  Counter* counters[4];
  for (Counter*& counter : counters) (counter = NewCounter())->Set(5);
  const LYRListValLYRUnicodeString copies = LYRDocumentServices::WriteRescueCopies();
  ASSERT_EQ(copies.Size(), 4);
  // Copies count from 1 and counters from 0, so the first document is saved over its own rescue
  // copy. From now on that file is the document's, and cleaning up must leave it alone.
  EXPECT_EQ(LYRDocumentServices::SaveAs(counters[0], copies[1], "", true), S_OK);
  // The length 17 leaves out the closing zero. The file now holds foreign content, so it may be
  // neither reused as a rescue copy nor deleted.
  LYRWriteFile(copies[2], LYRBinary("another program's", 17));
  // The first counter is saved and the Unwritable still fails, which leaves three documents to
  // rescue.
  EXPECT_EQ(LYRDocumentServices::WriteRescueCopies().Size(), 3) << "a new one for the second";
  // The function answers true for a copy that is to be kept. Of the four, only the last is
  // therefore deleted.
  LYRDocumentServices::RemoveRescueCopies([&](const LYRUnicodeString& path) { return path == copies[3]; });
  LYRBinary content;
  // An empty expectation means that the file must be gone.
  for (const auto& [copy, expected] : {std::pair(1, "5"), {2, "another program's"}, {3, "5"}, {4, ""}}) {
    EXPECT_EQ(SUCCEEDED(LYRReadFile(copies[copy], content)), *expected != 0) << copy;
    EXPECT_EQ(std::string(content.GetData(), content.GetSize()), expected) << copy;
    LYRDeleteFile(copies[copy]);
  }
}

TEST_F(DocumentTest, NamesWorkThatCannotBeRescued) {
  // One document has no file yet, the other has one in the test folder. Only the second can still
  // be rescued once the home folder is missing.
  Counter *nowhere = NewCounter(), *beside = NewCounter();
  ASSERT_EQ(LYRDocumentServices::SaveAs(beside, folder / "a.Counter", "", false), S_OK);
  for (Counter* counter : {nowhere, beside}) counter->Set(5);
  // A negative number makes writing fail by its result rather than by an exception; that too must
  // be reported by name.
  static_cast<Counter*>(New("Unwritable"))->Set(-1);
  const std::string home = getenv("HOME");
  setenv("HOME", (folder.path + "/missing").c_str(), 1);
  testing::internal::CaptureStderr();
  EXPECT_EQ(LYRDocumentServices::WriteRescueCopies().Size(), 1);
  const std::string said = testing::internal::GetCapturedStderr();
  // The home folder is restored before the checks, so later tests find it whatever these show.
  setenv("HOME", home.c_str(), 1);
  for (const char* name : {"Counter1", "Unwritable1"})
    EXPECT_NE(said.find(std::string(name) + " is not rescued"), std::string::npos) << said;
  // One line for each lost document, and none for the one that was rescued.
  EXPECT_EQ(std::ranges::count(said, '\n'), 2) << said;
}

TEST_F(DocumentTest, KnowsWhenAnotherProgramHasWrittenItsFile) {
  Counter* counter = NewCounter();
  EXPECT_FALSE(counter->IsFileChanged());
  ASSERT_EQ(LYRDocumentServices::SaveAs(counter, folder / "a.Counter", "", false), S_OK);
  EXPECT_FALSE(counter->IsFileChanged());
  // The saved file held "0", so here the size differs too.
  folder.Write("a.Counter", "12");
  EXPECT_TRUE(counter->IsFileChanged());
  EXPECT_EQ(counter->Save(), S_OK);
  EXPECT_FALSE(counter->IsFileChanged());
  // A new date with the same content is no change.
  std::filesystem::last_write_time(folder.path + "/a.Counter", {});
  EXPECT_FALSE(counter->IsFileChanged()) << "a backup has set its date";
  // The save has put "0" back, so "7" differs in content but not in length: size alone cannot
  // decide either.
  folder.Write("a.Counter", "7");
  EXPECT_TRUE(counter->IsFileChanged()) << "of the same size";

  LYRDocumentServices::Remove(counter);
  LYRDocument* document = nullptr;
  ASSERT_EQ(LYRDocumentServices::Open(folder / "a.Counter", document), S_OK);
  EXPECT_FALSE(document->IsFileChanged());
  // A missing file holds no foreign work that saving could overwrite, so it does not count as
  // changed.
  std::filesystem::remove(folder.path + "/a.Counter");
  EXPECT_FALSE(document->IsFileChanged()) << "nobody's work is lost";
}

// In the folder of another user, a file is written in place. If the disk is full, its former content is written back.
TEST_F(DocumentTest, SavingThatFailsIsNoChangeByAnotherProgram) {
  if (geteuid() != 0) GTEST_SKIP() << "only root can become somebody else";
  constexpr uid_t kUser = 1234;
  const TestFolder cache;
  setenv("XDG_CACHE_HOME", cache.path.c_str(), 1);
  Counter* counter = NewCounter();
  ASSERT_EQ(LYRDocumentServices::SaveAs(counter, folder / "a.Counter", "", false), S_OK);
  // The user may write in the cache folder but cannot create files in the test folder, which
  // belongs to root. With the file itself writable for all, writing in place is the way left.
  ASSERT_EQ(chmod(cache.path.c_str(), 0777) | chmod(folder.path.c_str(), 0755), 0);
  ASSERT_EQ(chmod((folder.path + "/a.Counter").c_str(), 0666), 0);
  counter->Set(12345);
  // Changes just the effective user, so the process can become root again below.
  ASSERT_EQ(seteuid(kUser), 0);
  {
    // The block bounds the life of the full disk; the save after it has to succeed.
    const FullDisk disk(3);
    EXPECT_EQ(counter->Save(), E_DISKFULL);
  }
  // Failed writing and putting back the old content have touched the file, but both were done by
  // this program.
  EXPECT_FALSE(counter->IsFileChanged());
  EXPECT_EQ(counter->Save(), S_OK);
  ASSERT_EQ(seteuid(0), 0);
  EXPECT_EQ(folder.Read("a.Counter"), "12345");
  unsetenv("XDG_CACHE_HOME");
}

TEST_F(DocumentTest, ContainerStorage) {
  MemoryStorage storage;
  const LYRUnicodeString name = LYRStorageName(&storage, "Counter");
  Counter* counter = NewCounter();
  counter->Set(3);
  // A storage name is refused until its address has been declared valid.
  EXPECT_EQ(LYRDocumentServices::SaveAs(counter, name, "", true), E_FAIL);

  // Declarations are counted. After two of them, one withdrawal still leaves the storage usable
  // for Open, and the second makes Save fail.
  LYRSysOLEAddrValidate(&storage, 0);
  LYRSysOLEAddrValidate(&storage, 0);
  EXPECT_EQ(LYRDocumentServices::SaveAs(counter, name, "", true), S_OK);
  EXPECT_EQ(counter->displayName(), "Counter1");
  counter->Set(4);
  MemoryStorage copy;
  const LYRUnicodeString copyName = LYRStorageName(&copy, "Counter");
  // The copy needs a declaration of its own; that of the first storage does not cover it.
  EXPECT_EQ(LYRDocumentServices::SaveCopy(counter, copyName), E_FAIL);
  LYRSysOLEAddrValidate(&copy, 0);
  EXPECT_EQ(LYRDocumentServices::SaveCopy(counter, copyName), S_OK);
  LYRSysOLEAddrValidate(&copy, 1);
  EXPECT_NE(copy.bytes, storage.bytes);
  // A copy leaves the document tied to its former storage and still unsaved, because the number 4
  // has gone only into the copy.
  EXPECT_EQ(counter->StorageName(), name);
  EXPECT_TRUE(counter->IsDirty());
  // Without the removal, Open would find the document still in the session instead of reading the
  // storage. The storage holds 3, the number last saved there.
  LYRDocumentServices::Remove(counter);
  LYRSysOLEAddrValidate(&storage, 1);
  LYRDocument* document = nullptr;
  ASSERT_EQ(LYRDocumentServices::Open(name, document), S_OK);
  EXPECT_EQ(static_cast<Counter*>(document)->Get(), 3);
  LYRSysOLEAddrValidate(&storage, 1);
  EXPECT_EQ(document->Save(), E_FAIL);
}

TEST_F(DocumentTest, LeavesWithItsLastEditor) {
  Counter* counter = NewCounter();
  const LYRWeak<Counter> alive = counter;
  // The count falls to zero and rises again before the notifier settles, as when one editor
  // replaces another. The document must stay.
  counter->ChangeEditorCount(1);
  counter->ChangeEditorCount(-1);
  counter->ChangeEditorCount(1);
  LYRNotifier::Settle();
  EXPECT_EQ(heard, "+Counter1 ");

  counter->ChangeEditorCount(-1);
  EXPECT_EQ(heard, "+Counter1 ") << "the closing editor still uses it";
  LYRNotifier::Settle();
  EXPECT_EQ(heard, "+Counter1 -Counter1 ");
  // The weak reference shows that the document is really destroyed, not just taken off the
  // session's list.
  EXPECT_FALSE(alive);
}

class RemovingAnother : public ModelTest {
 protected:
  void OnRemove(LYRDocument* document) override {
    EXPECT_EQ(static_cast<Counter*>(document)->Get(), 1);
    // Removes the other document from inside the announcement of the first, and then the first
    // once more. When the second is announced, both calls name a document that is already leaving.
    // Neither repetition may announce anything again or recurse without end.
    LYRDocumentServices::Remove(other);
    LYRDocumentServices::Remove(document);
  }
  LYRDocument* other = nullptr;
};

TEST_F(RemovingAnother, BothAreAnnouncedOnce) {
  Counter* first = NewCounter();
  Counter* second = NewCounter();
  first->Set(1);
  second->Set(1);
  other = second;
  heard = "";
  LYRDocumentServices::Remove(first);
  // The name is noted before OnRemove runs, so the outer removal stands first and the nested one
  // follows.
  EXPECT_EQ(heard, "-Counter1 -Counter2 ");
  EXPECT_EQ(LYRSession::GetPtrSession()->GetDocuments().Size(), 0);
  EXPECT_EQ(first->Get(), 1);  // the session's reference goes at the next turn
  LYRNotifier::Settle();
  EXPECT_EQ(Counter::made, 0);
}

TEST_F(DocumentTest, PartFile) {
  auto* part = static_cast<LYRPart*>(New("LYRPart"));
  LYRPartBoxValues values;
  // The values are chosen to strain the text format: quotes and an umlaut in the name, 0.1, which
  // has no exact binary form, a very small size, and a colour with leading zeros.
  values.name = "Fläche \"1\"";
  values.position[1] = 0.1;
  values.size[2] = 1e-9;
  values.colour = 0x00FF01;
  LYRPartBox* box = part->AddBox(part->GetRoot(), values);
  values.workshop = "BoxWorkshop";
  // Only the inner box names a workshop. After reading, it is a LYRPartAssembly and the outer one
  // a LYRPartBox.
  part->AddBox(box, values);
  ASSERT_EQ(LYRDocumentServices::SaveAs(part, folder / "a.LYRPart", "", false), S_OK);
  const std::string text = folder.Read("a.LYRPart");
  LYRDocumentServices::Remove(part);

  LYRDocument* document = nullptr;
  ASSERT_EQ(LYRDocumentServices::Open(folder / "a.LYRPart", document), S_OK);
  const LYRPartBox* read = static_cast<LYRPart*>(document)->GetRoot()->GetBoxes()[1].Get();
  EXPECT_EQ(read->GetValues().name, "Fläche \"1\"");
  EXPECT_EQ(read->GetValues().position[1], 0.1);
  EXPECT_EQ(read->GetValues().size[2], 1e-9);
  EXPECT_EQ(read->GetValues().colour, 0x00FF01u);
  EXPECT_STREQ(read->IsA(), "LYRPartBox");
  EXPECT_STREQ(read->GetBoxes()[1]->IsA(), "LYRPartAssembly");
  EXPECT_EQ(document->Save(), S_OK);
  // Reading and saving again must reproduce the file exactly.
  EXPECT_EQ(folder.Read("a.LYRPart"), text);

  // The part refuses values that a file cannot hold: the saved file could not be opened again.
  auto* strange = static_cast<LYRPart*>(New("LYRPart"));
  values.workshop = "";
  values.colour = 0xFF8090A0;
  box = strange->AddBox(strange->GetRoot(), values);
  // JSON has no number for infinity, so a box with it could not be written.
  values.size[0] = std::numeric_limits<double>::infinity();
  strange->SetValues(box, values);
  EXPECT_EQ(strange->AddBox(strange->GetRoot(), values), nullptr);
  ASSERT_EQ(LYRDocumentServices::SaveAs(strange, folder / "c.LYRPart", "", false), S_OK);
  LYRDocumentServices::Remove(strange);
  ASSERT_EQ(LYRDocumentServices::Open(folder / "c.LYRPart", document), S_OK);
  strange = static_cast<LYRPart*>(document);
  values.size[0] = 1;
  // Puts each new box into the one before it until AddBox returns null. The part thus limits its
  // own depth, and the deepest one it permits must still open after saving.
  for (box = strange->GetRoot(); box;) box = strange->AddBox(box, values);
  EXPECT_EQ(strange->Save(), S_OK);
  LYRDocumentServices::Remove(strange);
  ASSERT_EQ(LYRDocumentServices::Open(folder / "c.LYRPart", document), S_OK);
  LYRDocumentServices::Remove(document);

  // Missing fields and unknown keys are accepted, but a field of the wrong type, a short list, a
  // malformed colour or the format 2 makes the whole file fail. A workshop may not be a path.
  // Views are the exception: even a 5 in their place does not stop the part from opening.
  const struct {
    const char* text;
    HRESULT answer;
  } files[] = {{"{}", S_OK},
               {R"({"root": {"workshop": "", "new": 1, "boxes": [{}]}})", S_OK},
               {R"({"root": {"command": "FileCloseNoSave"}})", S_OK},
               {R"({"root": {"workshop": "../../tmp/x"}})", E_FAIL},
               {R"({"format": 2})", E_FAIL},
               {R"({"root": []})", E_FAIL},
               {R"({"root": {"boxes": [1]}})", E_FAIL},
               {R"({"root": {"boxes": [{"size": [1, 2]}]}})", E_FAIL},
               {R"({"root": {"boxes": [{"colour": "#12345g"}]}})", E_FAIL},
               {R"({"root": {"boxes": [{"name": 3}, {}]}})", E_FAIL},
               {R"({"views": 5})", S_OK}};
  for (const auto& [content, answer] : files) {
    EXPECT_EQ(LYRDocumentServices::Open(folder.Write("b.LYRPart", content), document), answer) << content;
    // A refused file leaves the pointer null, and there is no part to look at.
    if (!document) continue;
    EXPECT_STREQ(static_cast<LYRPart*>(document)->GetRoot()->IsA(), "LYRPartAssembly");
    // A command such as FileCloseNoSave must not come in from a file; the part opens with "Select"
    // in its place.
    EXPECT_EQ(static_cast<LYRPart*>(document)->GetRoot()->GetValues().command, "Select") << content;
    LYRDocumentServices::Remove(document);
  }

  // Damaged views are left out, and the others are read. A view with such values is not written.
  const char* views = R"({"views": [5, {"eye": [1, 0, 0], "target": [1, 0, 0]}, {"up": [0, 0, 0]}, {"projection": "round"},
                                    {"eye": [1e200, 0, 0]}, {"target": [null, 0, 0]}, {"name": "Lid", "eye": [2, 0, 0]}]})";
  // The damaged entries are a bare number, an eye that lies on its target, an up direction of no
  // length, an unknown projection, an eye at 1e200, whose square no longer fits a double, and a
  // null coordinate. Only "Lid" remains.
  ASSERT_EQ(LYRDocumentServices::Open(folder.Write("d.LYRPart", views), document), S_OK);
  auto* seen = static_cast<LYRPart*>(document);
  ASSERT_EQ(seen->GetViews().size(), 1u);
  EXPECT_EQ(seen->GetViews()[0].name, "Lid");
  LYRPartView nowhere;
  nowhere.name = "Nowhere";
  // Gives the eye the x of the target. Such a view must not reach the file, and it must not stop
  // the part from being saved either.
  nowhere.eye[0] = nowhere.target[0];
  seen->SetViews({nowhere, seen->GetViews()[0]});
  EXPECT_EQ(seen->Save(), S_OK);
  EXPECT_EQ(folder.Read("d.LYRPart").find("Nowhere"), std::string::npos);
}

}  // namespace
