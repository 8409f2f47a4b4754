#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace engine {

struct FormField {
  std::string name, value;
};

// One web request, under way from the start and aborted with its object. Main thread only. Asking
// IsDone moves all requests on, so that a loop which draws no frames gets its answer too.
class WebRequest {
 public:
  // Both throw std::invalid_argument for an address that isn't http or https.
  static WebRequest Get(const std::string& url);
  static WebRequest Post(const std::string& url, std::span<const FormField> form);  // multipart

  WebRequest(WebRequest&&) noexcept;
  WebRequest& operator=(WebRequest&&) noexcept;
  ~WebRequest();

  bool IsDone();
  // Never empty for a failed transfer or a status from 400 on. Empty while under way.
  const std::string& Error() const;
  const std::string& Body() const;
  std::string TakeBody();
  std::uint64_t DownloadedBytes() const;

 private:
  struct Transfer;
  explicit WebRequest(std::unique_ptr<Transfer> transfer);
  std::unique_ptr<Transfer> transfer_;
};

}  // namespace engine
