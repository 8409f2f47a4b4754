/*
 * Runs web requests through one shared curl multi handle, without a thread. Get and Post set up a
 * Transfer and hand it to curl, but bytes move only while someone calls IsDone, and each such call
 * that finds its request unfinished moves all the others on too. Since curl forbids using one
 * handle from several threads at once, requests belong on one thread.
 */
#include "engine/web/WebRequest.h"

#include <curl/curl.h>

#include <stdexcept>
#include <utility>

namespace engine {
namespace {

// Shared by all requests, so that they share connections. Never freed: a request may outlive any
// static object.
CURLM* Multi() {
  static CURLM* const multi = [] {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    return curl_multi_init();
  }();
  return multi;
}

constexpr long kStallSeconds = 30;

}  // namespace

// curl keeps pointers to this object and its error buffer, so it must stay at one address. It
// lives behind a unique_ptr, and a WebRequest can be moved while it runs.
struct WebRequest::Transfer {
  CURL* easy = curl_easy_init();
  curl_mime* form = nullptr;
  std::string body, error;
  char details[CURL_ERROR_SIZE] = "";
  std::uint64_t downloaded = 0;
  bool done = false;

  // Ends a transfer that still runs. The handle leaves the multi handle before it is freed, and
  // the form goes after the handle that uses it. This also works when Start threw before adding
  // the handle.
  ~Transfer() {
    curl_multi_remove_handle(Multi(), easy);
    curl_easy_cleanup(easy);
    curl_mime_free(form);
  }

  void Start(const std::string& url) {
    const bool secure = curl_strnequal(url.c_str(), "https://", 8);
    if (!secure && !curl_strnequal(url.c_str(), "http://", 7))
      throw std::invalid_argument("Not a web address: " + url);
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, details);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 10L);
    // A safe address never leads to an open one.
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, kStallSeconds);
    // Less than a byte a second for the whole stall time ends the transfer. There is no limit on
    // the total time, so a long download may go on.
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, kStallSeconds);
    curl_easy_setopt(easy, CURLOPT_BUFFERSIZE, 512 * 1024L);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(
        easy, CURLOPT_WRITEFUNCTION, +[](char* bytes, std::size_t, std::size_t size, void* self) {
          auto& transfer = *static_cast<Transfer*>(self);
          transfer.body.append(bytes, size);
          transfer.downloaded += size;
          return size;
        });
    curl_multi_add_handle(Multi(), easy);
  }

  void Finish(CURLcode code) {
    done = true;
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    if (code != CURLE_OK) {
      error = *details ? details : curl_easy_strerror(code);
    } else if (status >= 400) {
      error = "HTTP status " + std::to_string(status);
    }
  }

  static void MoveOn() {
    int left = 0;
    curl_multi_perform(Multi(), &left);
    // May finish transfers of other requests as well; the private pointer leads to the right one.
    while (const CURLMsg* message = curl_multi_info_read(Multi(), &left)) {
      if (message->msg != CURLMSG_DONE) continue;
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      transfer->Finish(message->data.result);
    }
  }
};

// Defined here, where Transfer is complete, because unique_ptr must be able to delete it.
WebRequest::WebRequest(std::unique_ptr<Transfer> transfer) : transfer_(std::move(transfer)) {}
WebRequest::WebRequest(WebRequest&&) noexcept = default;
WebRequest& WebRequest::operator=(WebRequest&&) noexcept = default;
WebRequest::~WebRequest() = default;

WebRequest WebRequest::Get(const std::string& url) {
  auto transfer = std::make_unique<Transfer>();
  transfer->Start(url);
  return WebRequest(std::move(transfer));
}

WebRequest WebRequest::Post(const std::string& url, std::span<const FormField> form) {
  auto transfer = std::make_unique<Transfer>();
  transfer->form = curl_mime_init(transfer->easy);
  for (const FormField& field : form) {
    curl_mimepart* part = curl_mime_addpart(transfer->form);
    curl_mime_name(part, field.name.c_str());
    // curl copies the value, so the form may go once Post returns.
    curl_mime_data(part, field.value.data(), field.value.size());
  }
  // Must come before Start, which hands the handle over.
  curl_easy_setopt(transfer->easy, CURLOPT_MIMEPOST, transfer->form);
  transfer->Start(url);
  return WebRequest(std::move(transfer));
}

bool WebRequest::IsDone() {
  if (!transfer_->done) Transfer::MoveOn();
  return transfer_->done;
}

// Also empty while the request runs, so it means success only after IsDone has returned true.
const std::string& WebRequest::Error() const {
  return transfer_->error;
}
const std::string& WebRequest::Body() const {
  return transfer_->body;
}
std::string WebRequest::TakeBody() {
  return std::move(transfer_->body);
}
// Counted apart from the body, so TakeBody doesn't change it.
std::uint64_t WebRequest::DownloadedBytes() const {
  return transfer_->downloaded;
}

}  // namespace engine
