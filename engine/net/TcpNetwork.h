/*
 * Gives out the system's TCP sockets through the Network interface, without state of its own.
 */
#pragma once

#include "engine/net/Socket.h"

namespace engine {

class TcpNetwork : public Network {
 public:
  std::unique_ptr<Socket> Connect(const std::string& address, int port) override;
  std::unique_ptr<Listener> Listen(const std::string& address, int port) override;
};

}  // namespace engine
