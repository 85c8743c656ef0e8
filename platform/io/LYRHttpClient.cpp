#include "LYRHttpClient.h"

#include <curl/curl.h>

#include <memory>
#include <QUrl>

#include "LYRFiles.h"
#include "LYRIoState.h"
#include "LYRQtText.h"

namespace {

constexpr long kSecondsToConnect = 3, kSecondsInAll = 10;
constexpr size_t kLargestAnswer = 64 * 1024 * 1024;
constexpr std::chrono::minutes kSilence(1);

size_t Collect(char* bytes, size_t one, size_t count, void* answer) {
  std::string& text = *static_cast<std::string*>(answer);
  if (text.size() + count > kLargestAnswer) return 0;  // ends the transfer
  text.append(bytes, count);
  return one * count;
}

// Status of a complete answer; 0 when there was none.
long Request(const QUrl& address, const std::vector<LYRString>& headers, const LYRBinary& body, std::string& answer) {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  std::unique_ptr<CURL, void (*)(CURL*)> request(ready == CURLE_OK ? curl_easy_init() : nullptr, curl_easy_cleanup);
  if (!request) return 0;
  std::unique_ptr<curl_slist, void (*)(curl_slist*)> lines(nullptr, curl_slist_free_all);
  for (const LYRString& header : headers) lines.reset(curl_slist_append(lines.release(), header.CastToCharPtr()));

  CURL* curl = request.get();
  curl_easy_setopt(curl, CURLOPT_URL, address.toEncoded().constData());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
  curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, kSecondsToConnect);
  curl_easy_setopt(curl, CURLOPT_TIMEOUT, kSecondsInAll);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, lines.get());
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Collect);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer);
  if (body.GetSize() > 0) {
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.GetSize()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.GetData());
  }
  long status = 0;
  if (curl_easy_perform(curl) != CURLE_OK) return 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  return status;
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
