/*
 * Answers requests on a thread of its own, one connection after the other. The constructor binds
 * and listens before that thread starts, so the port is known and clients can connect as soon as
 * it returns. Faults and recorded requests are shared with the callers' threads under one mutex.
 */
#include "engine/web/HttpServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <optional>
#include <string_view>
#include <system_error>
#include <utility>

#include "engine/services/File.h"

namespace engine {
namespace {

constexpr std::size_t kLargestRequest = 1 << 20;

bool Send(int connection, std::string_view bytes) {
  while (!bytes.empty()) {
    // send may take only part of the bytes, hence the loop. MSG_NOSIGNAL turns a client that has
    // hung up into an error instead of a signal that ends the process.
    const ssize_t sent = send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent <= 0) return false;
    bytes.remove_prefix(static_cast<std::size_t>(sent));
  }
  return true;
}

// Head and body, or nothing when they don't come.
std::optional<std::string> Receive(int connection) {
  std::string text;
  // Unknown until the blank line behind the head has come; until then the loop has no end to
  // reach.
  std::size_t whole = std::string::npos;
  while (text.size() < whole) {
    char buffer[16384];
    const ssize_t size = recv(connection, buffer, sizeof buffer, 0);
    // Zero means the client closed, less than zero an error or that the time ran out. The size is
    // checked before appending, so a text may pass the limit by up to one buffer.
    if (size <= 0 || text.size() > kLargestRequest) return std::nullopt;
    text.append(buffer, static_cast<std::size_t>(size));
    const std::size_t head = text.find("\r\n\r\n");
    if (whole != std::string::npos || head == std::string::npos) continue;
    whole = head + 4;
    const std::size_t length = text.find("Content-Length: ");
    // With the head ending at 100 and a length of 20, the whole is 124. Without the header, find
    // gives npos, which is not below head, and no body is awaited.
    if (length < head) whole += std::strtoul(text.c_str() + length + 16, nullptr, 10);
    // Such a client may hold its body back until it is told to go on.
    if (text.find("Expect: 100-continue") < head) Send(connection, "HTTP/1.1 100 Continue\r\n\r\n");
  }
  return text;
}

}  // namespace

HttpServer::HttpServer(std::string folder, int port) : folder_(std::move(folder)) {
  listener_ = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const int yes = 1;
  setsockopt(listener_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  address.sin_port = htons(static_cast<std::uint16_t>(port));
  auto* plain = reinterpret_cast<sockaddr*>(&address);
  socklen_t size = sizeof address;
  // getsockname tells which port the system chose when 0 was asked for.
  if (bind(listener_, plain, size) != 0 || listen(listener_, 64) != 0 ||
      getsockname(listener_, plain, &size) != 0) {
    // Saved first, since close may change errno.
    const int error = errno;
    close(listener_);
    throw std::system_error(error, std::generic_category(), "HttpServer");
  }
  port_ = ntohs(address.sin_port);
  thread_ = std::thread([this] { Serve(); });
}

HttpServer::~HttpServer() {
  stopping_ = true;
  // The listener is closed only after the thread has ended, as Serve still polls it. An idle
  // thread notices stopping_ within about 20 milliseconds.
  thread_.join();
  close(listener_);
}

void HttpServer::SetFault(const std::string& file, Fault fault, int times) {
  const std::lock_guard lock(mutex_);
  faults_[file] = {fault, times};
}

HttpServer::Fault HttpServer::TakeFault(const std::string& file) {
  const std::lock_guard lock(mutex_);
  const auto found = faults_.find(file);
  // Each request for the file uses up one of the times; a spent entry stays and counts as None.
  if (found == faults_.end() || found->second.second <= 0) return Fault::None;
  --found->second.second;
  return found->second.first;
}

std::vector<std::string> HttpServer::Requests() const {
  const std::lock_guard lock(mutex_);
  return requests_;
}

void HttpServer::Serve() {
  while (!stopping_) {
    pollfd ready{listener_, POLLIN, 0};
    if (poll(&ready, 1, 20) <= 0) continue;
    const int connection = accept4(listener_, nullptr, nullptr, SOCK_CLOEXEC);
    if (connection < 0) continue;
    const timeval patience{2, 0};  // one at a time: a silent one must not hold up the others
    setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    setsockopt(connection, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
    Answer(connection);
    close(connection);
  }
}

void HttpServer::Answer(int connection) {
  const auto request = Receive(connection);
  if (!request) return;
  // "GET /data/a.bin?v=2 HTTP/1.1" gives the path "GET /data/a.bin" and the file "a.bin".
  const std::string line = request->substr(0, request->find(" HTTP/"));
  const std::string path = line.substr(0, line.find('?'));
  const std::string file = path.substr(path.rfind('/') + 1);
  {
    // Recorded before the answer goes out, so a client that has its answer finds its request in
    // Requests(). The block ends before TakeFault, which locks the same mutex again.
    const std::lock_guard lock(mutex_);
    const std::string body = request->substr(request->find("\r\n\r\n") + 4);
    requests_.push_back(body.empty() ? line : line + "\n" + body);
  }
  const Fault fault = TakeFault(file);
  std::optional<std::string> body;
  if (fault != Fault::Missing && !file.starts_with('.')) body = ReadFile(folder_ + "/" + file);
  std::string head = body ? "HTTP/1.1 200 OK\r\n" : "HTTP/1.1 404 Not Found\r\n";
  if (!body) body = "<html>There is no such page.</html>";
  // Flips the lowest bit of the last byte, so the length stays right.
  if (fault == Fault::Damaged && !body->empty()) body->back() ^= 1;
  if (fault != Fault::Cut) {
    const std::size_t extra = fault == Fault::WrongSize ? 10 : 0;
    head += "Content-Length: " + std::to_string(body->size() + extra) + "\r\n";
  }
  const std::string_view bytes = *body, first = bytes.substr(0, bytes.size() / 2);
  if (!Send(connection, head + "Connection: close\r\n\r\n") || !Send(connection, first)) return;
  if (fault == Fault::Cut) return;
  // Up to 200 milliseconds in short naps, so that the destructor isn't kept waiting.
  for (int i = 0; fault == Fault::Slow && i < 20 && !stopping_; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  Send(connection, bytes.substr(first.size()));
}

}  // namespace engine
