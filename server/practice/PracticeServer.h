#pragma once

#include <functional>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "client/VHNetwork/GATE_INFO.h"
#include "engine/net/Socket.h"
#include "server/practice/PracticeGame.h"

// Plays the locator, the login server and the zone server of one account, so that the client runs
// on one machine. It answers sensibly by itself; tests make it answer otherwise, push messages or
// fail.
class PracticeServer {
 public:
  struct Settings {
    std::string address = "127.0.0.1";
    int locator_port = 50'001;
    int login_port = 50'002;
    int zone_port = 50'003;
    std::string password;  // of every account; nobody gets in while it is empty
    unsigned seed = 1;     // of the ids that let an account into its zone
  };

  // Throws if a port is taken.
  PracticeServer(engine::Network& network, Settings settings);
  void Step();  // answers what came since the last step

  PracticeGame game;
  std::vector<GATE_INFO> worlds;

  // ---- What tests see and change
  std::vector<VHRequestID> received;
  // Answers a request in another way from now on, or not at all.
  void Answer(VHRequestID id, std::function<void(wire::Reader fields)> answer = {}) {
    answers_[id] = std::move(answer);
  }
  void AnswerWith(VHRequestID id, int result) {
    Answer(id, [=, this](wire::Reader fields) { game.Confirm(id, fields, result); });
  }
  void Push(std::string_view bytes);  // as they are, to the login or zone connection
  void HangUp();
  bool IsConnected() const;

  bool locator_answers = true;
  int locator_result = 0;
  int refused_connections = 0;  // so many are closed at once, of login and zone server

 private:
  enum class Role { Locator, Login, Zone };
  struct Client {
    Role role;
    std::unique_ptr<engine::Socket> socket;
    std::string bytes;
  };
  void Accept(Role role, engine::Listener& listener);
  void Read(Client& client);
  // How many bytes the first message took: 0 for an incomplete one, below 0 for nonsense.
  int HandleOne(Client& client);
  void AnswerLocator(Client& client);
  void Handle(Client& client, VHRequestID id, wire::Reader fields);
  void Load(wire::Reader fields);
  void Zone1(wire::Reader fields);

  Settings settings_;
  std::unique_ptr<engine::Listener> locator_, login_, zone_;
  std::vector<std::unique_ptr<Client>> clients_;
  std::map<VHRequestID, std::function<void(wire::Reader)>> answers_;
  std::string g_id_;  // lets the account that logged in last into its zone
  std::mt19937_64 random_;
};
