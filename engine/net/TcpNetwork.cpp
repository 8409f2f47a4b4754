/*
 * Sockets and listeners over the system's TCP, all non-blocking. Connect and Listen both go
 * through Open, which reads the address and makes a descriptor; this moves into the TcpSocket or
 * TcpListener that will close it. A socket from Connect becomes Open in Poll, one from Accept
 * starts so, and a failure ends in Closed. What Send can't hand to the system stays in unsent_ for
 * later calls, so sockets must be polled regularly.
 */
#include "engine/net/TcpNetwork.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

namespace engine {
namespace {

// Unsent bytes beyond this mean that the other side has stopped reading.
constexpr std::size_t kMostUnsent = 4 << 20;

// Owns one file descriptor, or none at -1. Moving leaves -1 behind, so just one owner closes it.
class Descriptor {
 public:
  explicit Descriptor(int fd = -1) : fd_(fd) {}
  Descriptor(Descriptor&& other) noexcept : fd_(std::exchange(other.fd_, -1)) {}
  ~Descriptor() { Close(); }
  void Close() {
    if (fd_ >= 0) ::close(fd_);
    // The system soon reuses the number; a second Close, such as the destructor's, mustn't hit
    // another file.
    fd_ = -1;
  }
  int Get() const { return fd_; }
  explicit operator bool() const { return fd_ >= 0; }

 private:
  int fd_;
};

// Reads errno, so it must directly follow the call that failed.
bool MustWait() {
  return errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR;
}

// Otherwise small messages may be held back until earlier ones are acknowledged.
void SetNoDelay(int fd) {
  const int on = 1;
  ::setsockopt(fd, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
}

// Without this, a connection whose other side has vanished without a word stays open for many minutes
// or, while nothing is sent, for ever.
void NoticeSilence(int fd) {
  constexpr int kPatience = 60, kInterval = 10;  // seconds
  // The first probe goes out after 30 s of silence, then 30 / 10 = 3 probes 10 s apart, 60 s in
  // all. Sent data may stay unacknowledged equally long, but that limit is in milliseconds: 60000.
  const int on = 1, idle = kPatience / 2, probes = kPatience / 2 / kInterval,
            unanswered = kPatience * 1000;
  ::setsockopt(fd, SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);
  ::setsockopt(fd, IPPROTO_TCP, TCP_KEEPIDLE, &idle, sizeof idle);
  ::setsockopt(fd, IPPROTO_TCP, TCP_KEEPINTVL, &kInterval, sizeof kInterval);
  ::setsockopt(fd, IPPROTO_TCP, TCP_KEEPCNT, &probes, sizeof probes);
  ::setsockopt(fd, IPPROTO_TCP, TCP_USER_TIMEOUT, &unanswered, sizeof unanswered);
}

class TcpSocket : public Socket {
 public:
  TcpSocket(Descriptor fd, State state) : fd_(std::move(fd)), state_(state) {}

  State Poll() override {
    if (state_ == State::Connecting) {
      pollfd p{fd_.Get(), POLLOUT, 0};
      // Doesn't wait: 0 means that the attempt is still going on.
      if (::poll(&p, 1, 0) <= 0) return state_;
      int error = 0;
      socklen_t size = sizeof error;
      ::getsockopt(fd_.Get(), SOL_SOCKET, SO_ERROR, &error, &size);
      // Being writable only tells that the attempt has ended; the error tells how. Close then
      // overrides Open.
      state_ = State::Open;
      if (error != 0) Close();
    }
    if (state_ == State::Open && !unsent_.empty()) Flush();
    return state_;
  }

  bool Send(std::string_view bytes) override {
    // While connecting this fails without closing, so wait until Poll answers Open.
    if (state_ != State::Open) return false;
    // Behind what is still unsent, which keeps the order.
    unsent_ += bytes;
    return Flush();
  }

  int Receive(std::span<char> into) override {
    if (state_ != State::Open) return state_ == State::Closed ? -1 : 0;
    const auto count = ::recv(fd_.Get(), into.data(), into.size(), 0);
    if (count > 0) return static_cast<int>(count);
    if (count < 0 && MustWait()) return 0;
    // A count of 0 is the end of the other side's stream. recv may also give 0 for an empty
    // `into`, so it needs room for a byte at least.
    Close();
    return -1;
  }

 private:
  void Close() {
    fd_.Close();
    state_ = State::Closed;
  }
  bool Flush() {
    std::size_t sent = 0;
    while (sent < unsent_.size()) {
      const auto count =
          ::send(fd_.Get(), unsent_.data() + sent, unsent_.size() - sent, MSG_NOSIGNAL);
      if (count < 0 && errno == EINTR) continue;
      // A full system buffer is normal while at most 4194304 bytes are left. With one more, this
      // falls through to closing.
      if (count < 0 && MustWait() && unsent_.size() - sent <= kMostUnsent) break;
      if (count < 0) {
        Close();
        return false;
      }
      sent += count;
    }
    // Erased once after the loop, so the rest is moved only once.
    unsent_.erase(0, sent);
    return true;
  }

  Descriptor fd_;
  State state_;
  std::string unsent_;
};

class TcpListener : public Listener {
 public:
  explicit TcpListener(Descriptor fd) : fd_(std::move(fd)) {}
  std::unique_ptr<Socket> Accept() override {
    // The flags are given anew because on Linux an accepted socket doesn't inherit them from the
    // listener.
    Descriptor fd(::accept4(fd_.Get(), nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC));
    if (!fd) return nullptr;
    SetNoDelay(fd.Get());
    return std::make_unique<TcpSocket>(std::move(fd), Socket::State::Open);
  }

 private:
  Descriptor fd_;
};

// Makes a socket for a literal address and hands both to `use`.
template <typename Use>
auto Open(const std::string& address, int port, Use use) -> decltype(use(Descriptor(), nullptr)) {
  addrinfo hints{};
  // Numeric only, so that no name server is asked, which could block.
  hints.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV;
  hints.ai_socktype = SOCK_STREAM;
  addrinfo* found = nullptr;
  if (port < 0 || port > 0xFFFF ||
      ::getaddrinfo(address.c_str(), std::to_string(port).c_str(), &hints, &found) != 0) {
    return nullptr;
  }
  // Freed when `use` has returned, so `use` may read the address but not keep it.
  const std::unique_ptr<addrinfo, void (*)(addrinfo*)> free(found, ::freeaddrinfo);
  Descriptor fd(::socket(found->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
  if (!fd) return nullptr;
  return use(std::move(fd), found);
}

}  // namespace

std::unique_ptr<Socket> TcpNetwork::Connect(const std::string& address, int port) {
  return Open(address, port, [](Descriptor fd, const addrinfo* to) -> std::unique_ptr<Socket> {
    SetNoDelay(fd.Get());
    NoticeSilence(fd.Get());
    // An immediate success also starts as Connecting, and the next Poll opens it. An immediate
    // failure gives a Closed socket rather than null, which is kept for when no socket could be
    // made.
    const bool under_way =
        ::connect(fd.Get(), to->ai_addr, to->ai_addrlen) == 0 || errno == EINPROGRESS;
    return std::make_unique<TcpSocket>(
        std::move(fd), under_way ? Socket::State::Connecting : Socket::State::Closed);
  });
}

std::unique_ptr<Listener> TcpNetwork::Listen(const std::string& address, int port) {
  return Open(address, port, [](Descriptor fd, const addrinfo* at) -> std::unique_ptr<Listener> {
    // Lets a restarted server bind while old connections on the port are still fading out.
    const int on = 1;
    ::setsockopt(fd.Get(), SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    if (::bind(fd.Get(), at->ai_addr, at->ai_addrlen) != 0 || ::listen(fd.Get(), 16) != 0) {
      return nullptr;
    }
    return std::make_unique<TcpListener>(std::move(fd));
  });
}

}  // namespace engine
