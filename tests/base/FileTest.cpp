/*
 * Checks the file functions on real files: writing that leaves either the old or the new content,
 * rights and links, streams, paths, searching, listing and scrambling. Tests that need files put
 * them in a TestFolder of their own. Results below 0 are failures, and an exact code is compared
 * only where the reason matters. Two tests take on other users or make files for them, so they are
 * skipped unless root runs them.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include "FullDisk.h"
#include "LYRFiles.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

// Takes the bytes of the text without a closing zero, so sizes are those of the text.
LYRBinary Bytes(const std::string& text) { return LYRBinary(text.data(), text.size()); }

TEST(Files, AreWrittenWholeOrNotAtAll) {
  TestFolder folder;
  const LYRUnicodeString path = folder.Write("a.txt", "before");
  {
    // The 5000 bytes are more than the 1000 given here. The block ends the shortage before the
    // next write, which has to succeed.
    FullDisk disk(1000);
    EXPECT_EQ(LYRWriteFile(path, Bytes(std::string(5000, 'x'))), E_DISKFULL);
  }
  EXPECT_EQ(folder.Read("a.txt"), "before");
  EXPECT_EQ(LYRWriteFile(path, Bytes("after")), S_OK);
  EXPECT_EQ(folder.Read("a.txt"), "after");
  EXPECT_EQ(LYRWriteFile(folder / "missing/a.txt", Bytes("x")), E_FOLDERPROTECTED);
}

// A file that the user may write is written, also where he cannot make or replace files: in the folder of another user (0755),
// and in one where only owners replace files (01777).
TEST(Files, WhatMayBeWrittenIsWrittenWhereNoNewFileMayBe) {
  if (geteuid() != 0) GTEST_SKIP() << "only root can become somebody else";
  constexpr uid_t kUser = 1234, kOther = 1235;
  const TestFolder cache, folder;
  // Root made this folder, and the user taken on below could not write in it otherwise.
  ASSERT_EQ(chmod(cache.path.c_str(), 0777), 0);
  setenv("XDG_CACHE_HOME", cache.path.c_str(), 1);
  for (const mode_t mode : {0755, 01777}) {
    const LYRUnicodeString path = folder.Write("table", "before"), locked = folder.Write("locked", "before");
    // Either call gives -1 if it fails, so the combined value is 0 only if both worked. The file
    // now belongs to a third user, but everybody may write to it.
    ASSERT_EQ(chmod(path.ConvertToChar(), 0666) | chown(path.ConvertToChar(), kOther, kOther), 0);
    ASSERT_EQ(chmod(folder.path.c_str(), mode), 0);
    // From here on the rights of kUser count. The files had to be prepared before, and root must
    // be back before the next round prepares them again.
    ASSERT_EQ(seteuid(kUser), 0);
    {
      const FullDisk disk(1000);
      EXPECT_EQ(LYRWriteFile(path, Bytes(std::string(5000, 'x'))), E_DISKFULL);
    }
    EXPECT_EQ(folder.Read("table"), "before") << std::oct << mode;
    EXPECT_EQ(LYRWriteFile(path, Bytes("new")), S_OK);
    EXPECT_EQ(LYRWriteFile(locked, Bytes("new")), E_FILEPROTECTED);
    // In the folder with 0755 only its owner can make files; with 01777 everybody can.
    EXPECT_EQ(LYRWriteFile(folder / "another", Bytes("new")), mode == 0755 ? E_FOLDERPROTECTED : S_OK);
    LYRUnicodeString kept;
    LYRListValLYRString left;
    EXPECT_EQ(LYRGetTempDirectory(kept), S_OK);
    LYRListDirectory(kept, left);
    // Neither the failed write nor the good ones may leave a file behind in the temporary folder.
    EXPECT_EQ(left.Size(), 0);
    ASSERT_EQ(seteuid(0), 0);
    EXPECT_EQ(folder.Read("table"), "new") << std::oct << mode;
  }
  unsetenv("XDG_CACHE_HOME");
}

TEST(Files, OnlyRegularOnesAreRead) {
  TestFolder folder;
  // Opening a pipe that nobody writes to can block for ever, /dev/zero never ends, and the empty
  // name leads to the folder itself. The call has to come back with an error for all three.
  ASSERT_EQ(mkfifo((folder.path + "/pipe").c_str(), 0600), 0);
  std::filesystem::create_symlink("/dev/zero", folder.path + "/endless");
  LYRBinary content;
  for (const char* name : {"pipe", "endless", ""}) EXPECT_LT(LYRReadFile(folder / name, content), 0) << name;
}

TEST(Files, WritingFollowsNoLinksOfOthersAndKeepsTheGroup) {
  if (geteuid() != 0) GTEST_SKIP() << "only root can make files of others";
  constexpr uid_t kSomebody = 1234;
  TestFolder folder;
  const LYRUnicodeString precious = folder.Write("precious", "mine");
  std::filesystem::create_symlink("precious", folder.path + "/own");
  std::filesystem::create_symlink("precious", folder.path + "/foreign");
  std::filesystem::create_symlink("foreign", folder.path + "/chain");
  // lchown changes the owner of the link, not of the file it leads to.
  ASSERT_EQ(lchown((folder.path + "/foreign").c_str(), kSomebody, kSomebody), 0);
  unsigned file = 0;
  // "chain" is the user's own link but leads to the foreign one, so looking at the first link
  // alone is not enough.
  for (const char* name : {"foreign", "chain"}) {
    EXPECT_LT(LYRWriteFile(folder / name, Bytes("gone")), 0);
    EXPECT_LT(LYRFOpen(folder / name, "a", file), 0);
  }
  EXPECT_EQ(folder.Read("precious"), "mine");

  ASSERT_EQ(chown(precious.ConvertToChar(), 0, kSomebody), 0);
  ASSERT_EQ(chmod(precious.ConvertToChar(), 0664), 0);
  EXPECT_EQ(LYRWriteFile(folder / "own", Bytes("new")), S_OK);
  EXPECT_EQ(folder.Read("precious"), "new");
  struct stat found;
  ASSERT_EQ(stat(precious.ConvertToChar(), &found), 0);
  // A new file put in the place of the old one would normally get the group of the writer, so
  // group and mode have to be carried over.
  EXPECT_EQ(found.st_gid, kSomebody);
  EXPECT_EQ(found.st_mode & 0777, 0664u);
}

TEST(Files, StreamsAppearAtTheirEndOrAtOnce) {
  TestFolder folder;
  unsigned file = 0;
  ASSERT_EQ(LYRFOpen(folder / "w", "w", file), S_OK);
  EXPECT_EQ(LYRFWrite(file, "text", 4), S_OK);
  // A stream opened with "w" shows its file only when it is closed, while "a" below changes the
  // file at once.
  EXPECT_NE(LYRFileAccess(folder / "w"), 0);
  EXPECT_EQ(LYRFClose(file), S_OK);
  EXPECT_EQ(folder.Read("w"), "text");
  EXPECT_LT(LYRFClose(file), 0);

  ASSERT_EQ(LYRFOpen(folder / "w", "a", file), S_OK);
  LYRFWrite(file, "!", 1);
  EXPECT_EQ(folder.Read("w"), "text!");
  LYRFClose(file);

  for (const char* mode : {"w", "a"}) {
    EXPECT_LT(LYRFOpen(folder / "missing/w", mode, file), 0);
    // A failed open sets the number to 0, which LYRFWrite then refuses.
    EXPECT_EQ(file, 0u);
  }
  EXPECT_LT(LYRFWrite(0, "x", 1), 0);
}

TEST(Files, PathsAreTakenApartAndMade) {
  LYRUnicodeString folder, name;
  // A backslash is part of a name here, and the root keeps its slash. LYRFindPath, in contrast,
  // takes a backslash as a separator.
  const struct {
    const char *path, *folder, *name;
  } cases[] = {{"a/b/c\\d.txt", "a/b", "c\\d.txt"}, {"c.txt", "", "c.txt"}, {"/c.txt", "/", "c.txt"}, {"a/b/", "a/b", ""}};
  for (const auto& expected : cases) {
    LYRSplitPath(expected.path, folder, name);
    EXPECT_EQ(folder, expected.folder);
    EXPECT_EQ(name, expected.name);
  }
  EXPECT_EQ(LYRMakePath("a/b", "c\\d"), "a/b/c\\d");
  EXPECT_EQ(LYRMakePath("a/", "c"), "a/c");
  EXPECT_EQ(LYRMakePath("", "c"), "c");

  // The value itself contains a variable, which must stay as it is: what was put in is not
  // expanded again. Unknown names, a single $ and an unclosed brace stay too.
  setenv("LYRTestFolder", "/opt/$HOME", 1);
  EXPECT_EQ(LYRExpandEnv("$LYRTestFolder/x"), "/opt/$HOME/x");
  EXPECT_EQ(LYRExpandEnv("a${LYRTestFolder}b$"), "a/opt/$HOMEb$");
  EXPECT_EQ(LYRExpandEnv("$LYRUnknown/${LYRUnknown}/${LYRTestFolder"), "$LYRUnknown/${LYRUnknown}/${LYRTestFolder");
}

TEST(Files, AreFoundInTheFirstFolderThatHoldsThem) {
  TestFolder one, two;
  two.Write("sub/a.txt", "");
  const LYRUnicodeString list = LYRJoinPathList({one.path.c_str(), two.path.c_str()});
  EXPECT_EQ(LYRFindPath("sub\\a.txt", list), two / "sub/a.txt");
  EXPECT_EQ(LYRFindPath("sub", list), two / "sub");
  EXPECT_EQ(LYRFindPath("none", list), "");

  LYRListValLYRString names;
  two.Write("sub/B", "");
  EXPECT_EQ(LYRListDirectory(two / "sub", names), S_OK);
  // Capitals come before small letters, as in a comparison of bytes.
  EXPECT_EQ(names, (LYRListValLYRString{"B", "a.txt"}));
  EXPECT_LT(LYRListDirectory(two / "none", names), 0);
  EXPECT_LT(LYRDeleteFile(two / "sub"), 0);
  // Deleting what is not there is a success, but deleting a folder is an error.
  EXPECT_EQ(LYRDeleteFile(two / "none"), S_OK);
}

TEST(Files, PlainNamesLeadNowhereElse) {
  // Only "." and ".." themselves are refused, so "..a" is a plain name.
  for (const char* name : {"a", "Select Box.1", "..a", "é"}) EXPECT_TRUE(LYRIsPlainName(name)) << name;
  for (const char* name : {"", ".", "..", "a/b", "..\\a", "/a"}) EXPECT_FALSE(LYRIsPlainName(name)) << name;
  // The length is given, so the zero is part of the name. A C function would stop there and see
  // only "a".
  EXPECT_FALSE(LYRIsPlainName(LYRUnicodeString("a\0b", 3)));
}

TEST(Files, TheTemporaryFolderIsTheUsersOwn) {
  LYRUnicodeString folder;
  ASSERT_EQ(LYRGetTempDirectory(folder), S_OK);
  // Opens the folder to everybody; the next call must bring it back to 0700.
  chmod(folder.ConvertToChar(), 0777);
  ASSERT_EQ(LYRGetTempDirectory(folder), S_OK);
  struct stat found;
  ASSERT_EQ(stat(folder.ConvertToChar(), &found), 0);
  EXPECT_EQ(found.st_mode & 0777, 0700u);
}

TEST(Files, ScramblingKeepsTheLengthAndKnowsItsForm) {
  const LYRBinary plain = Bytes("<Styles title=\"é\"/>");
  LYRBinary content = plain;
  // Content that is not scrambled is recognised, refused and left unchanged. In the same way,
  // scrambling twice is refused below.
  EXPECT_LT(LYRUnscramble(content), 0);
  EXPECT_EQ(content, plain);
  EXPECT_EQ(LYRScramble(content), S_OK);
  EXPECT_EQ(content.GetSize(), plain.GetSize());
  EXPECT_NE(content, plain);
  EXPECT_LT(LYRScramble(content), 0);
  EXPECT_EQ(LYRUnscramble(content), S_OK);
  EXPECT_EQ(content, plain);
}

}  // namespace
