/*
 * Carries out one blocking HTTP exchange with libcurl, on a new handle for each call, so that no
 * option or connection is left over from the last one. Request sets the options, then libcurl
 * calls Collect for each piece of the answer. An HTTP error such as 404 is returned as its status;
 * only a failed transfer gives 0.
 */
#include <curl/curl.h>

#include <memory>

#include "LYRHttpTransfer.h"

namespace {

constexpr long kSecondsToConnect = 3, kSecondsInAll = 10;
constexpr size_t kLargestAnswer = 64 * 1024 * 1024;

// libcurl takes any result but the number of bytes offered as an error. It always passes 1 for
// one.
size_t Collect(char* bytes, size_t one, size_t count, void* answer) {
  std::string& text = *static_cast<std::string*>(answer);
  if (text.size() + count > kLargestAnswer) return 0;  // ends the transfer
  text.append(bytes, count);
  return one * count;
}

class LYRCurlTransfer : public LYRHttpTransfer {
  LYR_CLASS(LYRCurlTransfer)
 public:
  long Request(const LYRString& address, const std::vector<LYRString>& headers, const LYRBinary& body,
               std::string& answer) override {
    // A static local: it runs once, even if several threads make their first request together.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    std::unique_ptr<CURL, void (*)(CURL*)> request(ready == CURLE_OK ? curl_easy_init() : nullptr, curl_easy_cleanup);
    if (!request) return 0;
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> lines(nullptr, curl_slist_free_all);
    for (const LYRString& header : headers) lines.reset(curl_slist_append(lines.release(), header.CastToCharPtr()));

    CURL* curl = request.get();
    curl_easy_setopt(curl, CURLOPT_URL, address.CastToCharPtr());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, kSecondsToConnect);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, kSecondsInAll);
    // Keeps libcurl from using signals for its timeouts, which do not go with threads.
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, lines.get());
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Collect);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer);
    if (body.GetSize() > 0) {
      curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.GetSize()));
      // libcurl does not copy these bytes, so body has to outlive curl_easy_perform.
      curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.GetData());
    }
    long status = 0;
    if (curl_easy_perform(curl) != CURLE_OK) return 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    return status;
  }
};
LYR_DEFINE_CLASS(LYRCurlTransfer, LYRHttpTransfer)
LYR_CREATOR(LYRCurlTransfer)

}  // namespace
