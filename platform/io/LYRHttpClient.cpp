#include "LYRHttpClient.h"

#include <QUrl>

#include "LYRCreation.h"
#include "LYRFiles.h"
#include "LYRHttpTransfer.h"
#include "LYRIoState.h"
#include "LYRQtText.h"

namespace {

constexpr std::chrono::minutes kSilence(1);

long Request(const QUrl& address, const std::vector<LYRString>& headers, const LYRBinary& body, std::string& answer) {
  const auto transfer = LYRHandle<LYRHttpTransfer>::Adopt(
      static_cast<LYRHttpTransfer*>(LYRCreateExternalObject("LYRCurlTransfer", "LYRHttp", nullptr)));
  return transfer ? transfer->Request(address.toEncoded().constData(), headers, body, answer) : 0;
}

HRESULT Keep(long status, const std::string& text, LYRBinary& answer) {
  const bool good = status >= 200 && status < 300;
  answer = good ? LYRBinary(text.data(), text.size()) : LYRBinary();
  return good ? S_OK : E_FAIL;
}

// A help page may look into 22 catalogs: who gave no answer is left alone for a while.
HRESULT ReadRemote(const LYRUnicodeString& address, LYRBinary& content) {
  const QUrl url(LYRToQt(address));
  const std::string server = url.toString(QUrl::RemovePath | QUrl::RemoveQuery | QUrl::RemoveFragment).toStdString();
  auto& silent = LYRIoState::Get().silentWebServers;
  const auto now = std::chrono::steady_clock::now();
  auto since = silent.find(server);
  if (since != silent.end() && now - since->second < kSilence) return Keep(0, "", content);

  std::string text;
  const long status = Request(url, {}, LYRBinary(), text);
  if (status == 0) {
    silent[server] = std::chrono::steady_clock::now();
  } else {
    silent.erase(server);
  }
  return Keep(status, text, content);
}

[[maybe_unused]] const bool kInstalled = (LYRSetRemoteReader(&ReadRemote), true);

}  // namespace

void LYRHttpClient::AddHeader(const LYRString& line) {
  const std::string_view text = line.GetView();
  const std::string_view first = text.substr(0, text.find_first_of("\r\n"));
  _headers.push_back(LYRString(first.data(), first.size()));
}

HRESULT LYRHttpClient::Send(const LYRUnicodeString& address, LYRBinary& answer, const LYRBinary& body) {
  std::string text;
  return Keep(Request(QUrl(LYRToQt(address)), _headers, body, text), text, answer);
}
