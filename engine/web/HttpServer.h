#pragma once

#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// A small content server on this machine alone: hands out the files of one folder, by the last
// part of the address. It can be told to misbehave.
class HttpServer {
 public:
  enum class Fault {
    None,
    Missing,    // status 404, with a page
    Cut,        // the connection ends half way, with no length given beforehand
    WrongSize,  // a length that promises more than comes
    Damaged,    // one byte differs
    Slow,       // a pause after the first half
  };

  // Port 0: any free one. Throws std::system_error when the port is taken.
  explicit HttpServer(std::string folder, int port = 0);
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  std::string Url() const { return "http://127.0.0.1:" + std::to_string(port_); }
  void SetFault(const std::string& file, Fault fault, int times = 1);
  // What was asked so far: "GET /path", and for a POST its body on the next lines.
  std::vector<std::string> Requests() const;

 private:
  void Serve();
  void Answer(int connection);
  Fault TakeFault(const std::string& file);

  const std::string folder_;
  int listener_ = -1, port_ = 0;
  std::atomic<bool> stopping_ = false;
  mutable std::mutex mutex_;  // guards what follows
  std::map<std::string, std::pair<Fault, int>> faults_;
  std::vector<std::string> requests_;
  std::thread thread_;
};

}  // namespace engine
