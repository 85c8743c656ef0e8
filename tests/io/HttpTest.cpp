/*
 * Tests the HTTP client and what builds on it, reading files by address and the check for new
 * versions, against a local WebServer with prepared answers. A request either gives the complete
 * content or fails with an empty one. A server that does not answer is remembered until
 * LYRResetIo(), which therefore runs after each test.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <QTest>

#include "LYRFiles.h"
#include "LYRHttpClient.h"
#include "LYRIo.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"
#include "WebServer.h"
#include "ZNYSysAppUpgrade.h"

namespace {

// Uses the size and not a closing zero, so content with zero bytes is kept whole.
std::string Text(const LYRBinary& content) { return std::string(content.GetData(), content.GetSize()); }

class Http : public testing::Test {
 protected:
  // The requests go straight to the local server, even where the environment names a proxy.
  void SetUp() override { setenv("no_proxy", "*", 1); }
  void TearDown() override { LYRResetIo(); }
};

TEST_F(Http, OnlyACompleteGoodAnswerCounts) {
  // The raw answers cover a redirect that is followed, an error with a body, a body of 4 bytes
  // where 100 are promised, a redirect to a local file, and a connection without an answer.
  WebServer server({{"/good", Ok("page")},
                    {"/moved", "HTTP/1.1 302 Found\r\nLocation: /good\r\nContent-Length: 0\r\n\r\n"},
                    {"/error", "HTTP/1.1 500 Sorry\r\nContent-Length: 5\r\n\r\nsorry"},
                    {"/half", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf"},
                    {"/file", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n"},
                    {"/nothing", ""}});
  const std::pair<const char*, const char*> cases[] = {{"/good", "page"}, {"/moved", "page"}, {"/error", ""},
                                                       {"/half", ""},     {"/file", ""},      {"/nothing", ""}};
  for (auto [path, text] : cases) {
    // Starts with old content, so that a failure which leaves it in place is noticed. An empty
    // expected text also means E_FAIL.
    LYRBinary answer("old", 3);
    EXPECT_EQ(LYRHttpClient().Send(server.address + path, answer), *text ? S_OK : E_FAIL) << path;
    EXPECT_EQ(Text(answer), text) << path;
  }
  LYRBinary answer;
  // A local file is refused as an address, too, not just as the target of a redirect.
  EXPECT_EQ(LYRHttpClient().Send("file:///etc/passwd", answer), E_FAIL);
}

TEST_F(Http, HeadersAndBodyAreSentAndLineEndsAreNot) {
  WebServer server({{"/", Ok("")}});
  LYRHttpClient client;
  // The header is cut at its line end, so the second line must not reach the server as a header of
  // its own.
  client.AddHeader("Accept: application/json\r\nX-Smuggled: 1");
  LYRBinary answer;
  // A body makes the request a POST. Its length is given because the zero byte would otherwise end
  // it after "a".
  EXPECT_EQ(client.Send(server.address + "/", answer, LYRBinary("a\0END", 5)), S_OK);
  EXPECT_TRUE(server.last.startsWith("POST"));
  EXPECT_TRUE(server.last.contains("Accept: application/json\r\n"));
  EXPECT_FALSE(server.last.contains("Smuggled"));
  EXPECT_TRUE(server.last.endsWith(QByteArray("a\0END", 5)));
}

TEST_F(Http, AServerThatNeverAnswersIsGivenUpAndLeftAlone) {
  WebServer server({{"/good", Ok("page")}});
  LYRBinary content;
  EXPECT_EQ(LYRReadFile(server.address + "/good", content), S_OK);
  EXPECT_EQ(Text(content), "page");

  const auto start = std::chrono::steady_clock::now();
  EXPECT_NE(LYRReadFile(server.address + "/never", content), S_OK);
  // This path worked before, but the server has just failed to answer. It is given up without
  // another request, so the count stays at 2 and the time limit covers both calls.
  EXPECT_NE(LYRReadFile(server.address + "/good", content), S_OK);
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(12));
  EXPECT_EQ(server.requests, 2);
  // The reset forgets that the server was given up, and the same address works again.
  LYRResetIo();
  EXPECT_EQ(LYRReadFile(server.address + "/good", content), S_OK);
}

TEST_F(Http, AFileOnAServerTellsOfNewVersions) {
  WebServer server({{"/new.json", Ok("{\"level\": 99, \"name\": \"Next\", \"required\": true}")},
                    {"/old.json", Ok("{\"level\": 0}")},
                    {"/page", Ok("<html>Sorry</html>")}});
  struct Asker : ZNYSysMainThreadMsgQ::Callback {
    void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message> message) override {
      // The cast is unchecked; it holds because the asker is registered for the type name of this
      // message alone.
      answer = std::static_pointer_cast<ZNYSysAppUpgradeMessage>(message);
    }
    ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> answer;
  };
  const auto asker = LYRNew<Asker>();
  const char* type = ZNYSysAppUpgradeMessage::Create()->GetTypeName();
  ZNYSysMainThreadMsgQ::Instance()->RegisterCB(asker.Get(), type);
  const struct {
    const char* file;
    int checked, state;
  } cases[] = {{"/new.json", 0, 3}, {"/old.json", 0, 0}, {"/page", -1, 0}};
  // A level of 99 that is required gives state 3, level 0 gives state 0, and a page that is no
  // JSON counts as a failed check with -1.
  for (const auto& row : cases) {
    LYRSettingRepository::GetRepository("Product")->Set("updates", server.address + row.file);
    ASSERT_TRUE(ZNYSysAppUpgradeToolsIsAppUpgradeActive());
    // Forgets the answer of the former round, or the wait below would end at once with it.
    asker->answer = nullptr;
    ZNYSysAppUpgradeMessage::LaunchAsyncCheck(true);
    // The check runs in the background, and its message arrives through the event loop that this
    // wait keeps running.
    ASSERT_TRUE(QTest::qWaitFor([&] { return asker->answer != nullptr; }));
    EXPECT_EQ(asker->answer->checkResult, row.checked) << row.file;
    EXPECT_EQ(asker->answer->info.state, row.state) << row.file;
  }
  // Takes back the address and the registration, so that no later test asks this server or calls
  // an asker that is gone.
  LYRSettingRepository::GetRepository("Product")->Set("updates", LYRUnicodeString());
  ZNYSysMainThreadMsgQ::Instance()->UnregisterCB(asker.Get(), type);
}

}  // namespace
