#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace engine {

// One stream connection. Nothing here ever waits; destroying the socket closes it.
class Socket {
 public:
  enum class State { Connecting, Open, Closed };

  virtual ~Socket() = default;
  virtual State Poll() = 0;  // goes on with connecting and sending
  // Takes all bytes, or fails and closes. What the system can't take at once follows with later
  // polls.
  virtual bool Send(std::string_view bytes) = 0;
  // How many bytes came: 0 for none yet, below 0 once the connection has ended.
  virtual int Receive(std::span<char> into) = 0;
};

class Listener {
 public:
  virtual ~Listener() = default;
  virtual std::unique_ptr<Socket> Accept() = 0;  // null when nobody waits
};

class Network {
 public:
  virtual ~Network() = default;
  // Addresses are literal, never names. Null when the address can't be used at all.
  virtual std::unique_ptr<Socket> Connect(const std::string& address, int port) = 0;
  virtual std::unique_ptr<Listener> Listen(const std::string& address, int port) = 0;
};

}  // namespace engine
