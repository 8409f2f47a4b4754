#pragma once

#include <cstddef>
#include <map>
#include <utility>

#include "engine/net/Socket.h"

namespace engine {

// Connections within the process, without ports or waiting. Bytes arrive with the next receive.
class MemoryNetwork : public Network {
 public:
  MemoryNetwork();
  ~MemoryNetwork() override;
  std::unique_ptr<Socket> Connect(const std::string& address, int port) override;
  std::unique_ptr<Listener> Listen(const std::string& address, int port) override;

  // A receive gives no more bytes than this, so that messages arrive in pieces.
  void SetLargestDelivery(std::size_t bytes) { *largest_delivery_ = bytes; }
  // How often a new socket answers that it is still connecting.
  void SetConnectingPolls(int count) { connecting_polls_ = count; }

 private:
  class End;
  class Waiting;
  std::map<std::pair<std::string, int>, std::weak_ptr<Waiting>> listeners_;
  std::shared_ptr<std::size_t> largest_delivery_;
  int connecting_polls_ = 0;
};

}  // namespace engine
