/*
 * Fetches web content through an LYRHttpTransfer, which is created by name at run time. Send and
 * ReadRemote block until the answer is there. Ask runs the transfer in a thread of its own, which
 * posts a WebAnswer to the main thread's queue; the receiver finds the waiting callback by its
 * question number. In all cases Keep turns status and text into the result.
 */
#include "LYRHttpClient.h"

#include <QUrl>
#include <thread>

#include "LYRCreation.h"
#include "LYRFiles.h"
#include "LYRHttpTransfer.h"
#include "LYRIoState.h"
#include "LYRQtText.h"
#include "ZNYSysMainThreadMsgQ.h"

namespace {

constexpr std::chrono::minutes kSilence(1);

LYRHandle<LYRHttpTransfer> MakeTransfer() {
  return LYRHandle<LYRHttpTransfer>::Adopt(
      static_cast<LYRHttpTransfer*>(LYRCreateExternalObject("LYRCurlTransfer", "LYRHttp", nullptr)));
}

long Request(const QUrl& address, const std::vector<LYRString>& headers, const LYRBinary& body, std::string& answer) {
  const LYRHandle<LYRHttpTransfer> transfer = MakeTransfer();
  // Status 0 stands for no answer at all, and a missing transfer counts as that.
  return transfer ? transfer->Request(address.toEncoded().constData(), headers, body, answer) : 0;
}

HRESULT Keep(long status, const std::string& text, LYRBinary& answer) {
  const bool good = status >= 200 && status < 300;
  answer = good ? LYRBinary(text.data(), text.size()) : LYRBinary();
  return good ? S_OK : E_FAIL;
}

// What a thread brings back: plain data, for components belong to the user-interface thread.
struct WebAnswer : ZNYSysMainThreadMsgQ::Message {
  const char* GetTypeName() const override { return "LYRWebAnswer"; }
  int question = 0;
  long status = 0;
  std::string text;
};

class WebAnswerReceiver : public ZNYSysMainThreadMsgQ::Callback {
 public:
  void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message> message) override {
    const auto& answer = static_cast<const WebAnswer&>(*message);
    // Takes the row out of the map before the callback runs, so the callback may call Ask again.
    // The extracted node keeps callback and transfer until this method ends. A number that is no
    // longer in the map, as after LYRResetIo, is ignored.
    const auto question = LYRIoState::Get().webQuestions.extract(answer.question);
    LYRBinary content;
    const HRESULT result = Keep(answer.status, answer.text, content);
    if (question) question.mapped().then(result, content);
  }
};

// Reads a file from the web for LYRReadFile. A server that gave no answer is not asked again for a minute, since a help page may
// look into many catalogs.
HRESULT ReadRemote(const LYRUnicodeString& address, LYRBinary& content) {
  const QUrl url(LYRToQt(address));
  // What remains is the scheme with host and port, so all files of one server share an entry.
  const std::string server = url.toString(QUrl::RemovePath | QUrl::RemoveQuery | QUrl::RemoveFragment).toStdString();
  auto& silent = LYRIoState::Get().silentWebServers;
  const auto now = std::chrono::steady_clock::now();
  auto since = silent.find(server);
  if (since != silent.end() && now - since->second < kSilence) return Keep(0, "", content);

  std::string text;
  const long status = Request(url, {}, LYRBinary(), text);
  // An error status such as 404 is an answer too: the read fails, but the server isn't marked as
  // silent.
  if (status == 0) {
    // The clock is read again because the request itself may have taken seconds; the minute counts
    // from its end.
    silent[server] = std::chrono::steady_clock::now();
  } else {
    silent.erase(server);
  }
  return Keep(status, text, content);
}

// Initialising this constant installs the reader, before main calls LYRReadFile for a web address.
[[maybe_unused]] const bool kInstalled = (LYRSetRemoteReader(&ReadRemote), true);

}  // namespace

void LYRHttpClient::AddHeader(const LYRString& line) {
  const std::string_view text = line.GetView();
  // Cutting at the first line break keeps one call from adding several headers. Without a break,
  // find_first_of gives npos and the whole text stays.
  const std::string_view first = text.substr(0, text.find_first_of("\r\n"));
  _headers.push_back(LYRString(first.data(), first.size()));
}

HRESULT LYRHttpClient::Send(const LYRUnicodeString& address, LYRBinary& answer, const LYRBinary& body) {
  std::string text;
  // Keep takes `text` by reference, so it sees what Request has filled in by then.
  return Keep(Request(QUrl(LYRToQt(address)), _headers, body, text), text, answer);
}

void LYRHttpClient::Ask(const LYRUnicodeString& address, const std::function<void(HRESULT, const LYRBinary&)>& then) {
  ZNYSysMainThreadMsgQ* queue = ZNYSysMainThreadMsgQ::Instance();
  const LYRHandle<LYRHttpTransfer> transfer = MakeTransfer();
  if (!queue || !transfer) return then(E_FAIL, LYRBinary());
  static const auto receiver = LYRNew<WebAnswerReceiver>();
  queue->RegisterCB(receiver.Get(), WebAnswer().GetTypeName());
  LYRIoState& state = LYRIoState::Get();
  const int question = ++state.lastWebQuestion;
  // The row is stored before the thread starts, so the answer can't arrive ahead of it. It holds
  // the handle, while the thread gets a bare pointer and leaves the reference count alone.
  state.webQuestions[question] = {transfer, then};
  const LYRString encoded = QUrl(LYRToQt(address)).toEncoded().constData();
  // Address and headers are copied into the thread, which therefore doesn't need this object any
  // more.
  std::thread([queue, question, encoded, headers = _headers, transfer = transfer.Get()] {
    const auto answer = std::make_shared<WebAnswer>();
    answer->question = question;
    answer->status = transfer->Request(encoded, headers, LYRBinary(), answer->text);
    queue->Post(answer);
  }).detach();
}
