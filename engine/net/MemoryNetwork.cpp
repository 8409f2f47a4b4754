/*
 * Joins sockets within one process through shared byte buffers. A connection is two Streams, and
 * its two Ends hold them the other way round, so what one sends the other receives. Connect makes
 * both Ends at once and queues the server's in the listener's Waiting, from which Accept takes the
 * oldest. The Streams are shared without a lock, so both sides belong on one thread.
 */
#include "engine/net/MemoryNetwork.h"

#include <algorithm>
#include <cstring>
#include <vector>

namespace engine {
namespace {

// One direction of a connection.
struct Stream {
  std::string bytes;
  // Bytes already received; never beyond the end of `bytes`.
  std::size_t read = 0;
  bool closed = false;
};

}  // namespace

class MemoryNetwork::End : public Socket {
 public:
  End(std::shared_ptr<Stream> in, std::shared_ptr<Stream> out,
      std::shared_ptr<std::size_t> largest_delivery, int connecting = 0)
      : in_(std::move(in)),
        out_(std::move(out)),
        largest_delivery_(std::move(largest_delivery)),
        connecting_(connecting) {}
  // The other side shares both Streams, so it sees the end but can still receive what was sent
  // before.
  ~End() override { in_->closed = out_->closed = true; }

  State Poll() override {
    if (connecting_ > 0) return --connecting_, State::Connecting;
    // With 5 bytes left after the other side has gone, this stays Open until they are received.
    return in_->closed && in_->read == in_->bytes.size() ? State::Closed : State::Open;
  }
  bool Send(std::string_view bytes) override {
    // A refused connection is marked only in the client's incoming Stream, so both are looked at.
    if (out_->closed || in_->closed) return false;
    out_->bytes += bytes;
    return true;
  }
  int Receive(std::span<char> into) override {
    // With 10 bytes left, room for 8 and a limit of 3, this gives 3.
    const std::size_t count =
        std::min({into.size(), in_->bytes.size() - in_->read, *largest_delivery_});
    if (count == 0) return in_->closed ? -1 : 0;
    std::memcpy(into.data(), in_->bytes.data() + in_->read, count);
    in_->read += count;
    // Cleared only when all is read, so the rest needn't be moved at each receive.
    if (in_->read == in_->bytes.size()) {
      in_->bytes.clear();
      in_->read = 0;
    }
    return static_cast<int>(count);
  }

 private:
  std::shared_ptr<Stream> in_, out_;
  std::shared_ptr<std::size_t> largest_delivery_;
  int connecting_;
};

class MemoryNetwork::Waiting {
 public:
  std::vector<std::unique_ptr<Socket>> sockets;
};

// The largest number there is, so no limit at first. Sockets share it, and a later change reaches
// those already made.
MemoryNetwork::MemoryNetwork()
    : largest_delivery_(std::make_shared<std::size_t>(static_cast<std::size_t>(-1))) {}
MemoryNetwork::~MemoryNetwork() = default;

std::unique_ptr<Socket> MemoryNetwork::Connect(const std::string& address, int port) {
  if (address.empty()) return nullptr;
  const auto to_server = std::make_shared<Stream>(), to_client = std::make_shared<Stream>();
  const auto found = listeners_.find({address, port});
  // The map holds listeners weakly: one that is destroyed leaves its entry behind, but lock() then
  // gives null.
  if (const auto waiting = found == listeners_.end() ? nullptr : found->second.lock()) {
    waiting->sockets.push_back(std::make_unique<End>(to_server, to_client, largest_delivery_));
  } else {
    to_client->closed = true;  // refused
  }
  return std::make_unique<End>(to_client, to_server, largest_delivery_, connecting_polls_);
}

std::unique_ptr<Listener> MemoryNetwork::Listen(const std::string& address, int port) {
  class AtAddress : public Listener {
   public:
    explicit AtAddress(std::shared_ptr<Waiting> waiting) : waiting_(std::move(waiting)) {}
    std::unique_ptr<Socket> Accept() override {
      auto& sockets = waiting_->sockets;
      if (sockets.empty()) return nullptr;
      auto first = std::move(sockets.front());
      sockets.erase(sockets.begin());
      return first;
    }

   private:
    std::shared_ptr<Waiting> waiting_;
  };
  auto& place = listeners_[{address, port}];
  // Also true of the entry just made. The listener alone keeps Waiting alive, so destroying it
  // frees the address and closes the sockets nobody accepted.
  if (!place.expired()) return nullptr;  // taken
  const auto waiting = std::make_shared<Waiting>();
  place = waiting;
  return std::make_unique<AtAddress>(waiting);
}

}  // namespace engine
