#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <QDesktopServices>
#include <QTest>
#include <QUrl>

#include "LYRShell.h"
#include "PrivateHome.h"

namespace {

class Desktop : public QObject {
  Q_OBJECT
 public:
  // Qt finds the method by its name, so Open must stay invokable. The handlers apply to the whole
  // process and point to this object, so the destructor has to take them back.
  Desktop() {
    for (const char* scheme : kSchemes) QDesktopServices::setUrlHandler(scheme, this, "Open");
  }
  ~Desktop() override {
    for (const char* scheme : kSchemes) QDesktopServices::unsetUrlHandler(scheme);
  }
  Q_INVOKABLE void Open(const QUrl& url) { opened = url; }

  QUrl opened;

 private:
  static constexpr const char* kSchemes[] = {"file", "http", "https", "smb"};
};

TEST(ShellOpen, OpensAndNeverRuns) {
  TestFolder folder;
  folder.Write("a b;c%20#.pdf", "");
  folder.Write("app.desktop", "[Desktop Entry]\nExec=true\n");
  folder.Write("script", "#!/bin/sh\ntrue\n");
  folder.Write("archive.jar", "");
  folder.Write("plain", "[Desktop Entry]\nType=Application\nExec=true\n");
  std::filesystem::create_symlink(folder.path + "/app.desktop", folder.path + "/link.txt");
  const std::string top = folder.path + "/";

  Desktop desktop;
  // The answer 42 means opened, 2 not found or not an accepted address, 31 refused. Refusal does
  // not depend on the ending alone: link.txt leads to a desktop entry, plain contains one, and
  // script begins with an interpreter line. In the network path the # becomes %23, or it would
  // start a fragment.
  const struct {
    std::string asked;
    int answer;
    QUrl opened;
  } cases[] = {
      {top + "a b;c%20#.pdf", 42, QUrl::fromLocalFile(QString::fromStdString(top + "a b;c%20#.pdf"))},
      {"https://example.org/a?b=c", 42, QUrl("https://example.org/a?b=c")},
      {"\\\\server\\share\\a#b", 42, QUrl("smb://server/share/a%23b")},
      {top + "none.pdf", 2, {}},
      {"javascript:alert(1)", 2, {}},
      {"", 2, {}},
      {top + "app.desktop", 31, {}},
      {top + "link.txt", 31, {}},
      {top + "plain", 31, {}},
      {top + "script", 31, {}},
      {top + "archive.jar", 31, {}},
      {"//server/app.desktop", 31, {}},
      {"//server/app.exe", 31, {}},
  };
  for (const auto& one : cases) {
    desktop.opened.clear();
    EXPECT_EQ(LYRShellOpen(one.asked.c_str()), one.answer) << one.asked;
    EXPECT_EQ(desktop.opened, one.opened) << one.asked;
  }
}

TEST(StartProcess, WordsStayWordsAndTheCurrentFolderIsNotSearched) {
  TestFolder folder;
  // The script writes each argument followed by a bar into program.out beside itself, which shows
  // where one word ends and the next begins.
  const std::string program = folder.Write("program", "#!/bin/sh\nprintf '%s|' \"$@\" > \"$0.out\"\n").ConvertToChar();
  std::filesystem::permissions(program, std::filesystem::perms::owner_all);
  const auto before = std::filesystem::current_path();
  const std::string path = getenv("PATH");
  std::filesystem::current_path(folder.path);
  // Both the dot and the empty entry after it stand for the current folder, where the script lies.
  setenv("PATH", (".::" + path).c_str(), 1);
  LYRListValLYRString words;
  for (const char* word : {"program", "x"}) words.Append(word);
  LYRStartProcess(words);
  // The list counts from 1, so this replaces the program's name and leaves "x" as its argument.
  words[1] = "./program";
  LYRStartProcess(words);
  QTest::qWait(50);
  EXPECT_EQ(folder.Read("program.out"), "");

  words[1] = program.c_str();
  words[2] = "a b; $HOME";
  words.Append("*");
  LYRStartProcess(words);
  EXPECT_TRUE(QTest::qWaitFor([&] { return folder.Read("program.out") == "a b; $HOME|*|"; }));
  LYRStartProcess({});
  setenv("PATH", path.c_str(), 1);
  std::filesystem::current_path(before);
}

}  // namespace

#include "ShellTest.moc"
