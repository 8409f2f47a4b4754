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

// Plays the locator, the login server and the zone server, so that clients run on one machine. It
// answers sensibly by itself; tests make it answer otherwise, push messages or fail.
class PracticeServer {
 public:
  struct Settings {
    std::string address = "127.0.0.1";
    int locator_port = 50'001;
    int login_port = 50'002;  // and one for each further country, by the numbers of its worlds
    int zone_port = 50'003;
    std::string password;  // of every account; nobody gets in while it is empty
    unsigned seed = 1;     // of all that happens by chance
  };

  // Throws if a port is taken.
  PracticeServer(engine::Network& network, Settings settings);
  ~PracticeServer();
  void Step();  // answers what came since the last step

  // The accounts between two runs. False: another version wrote that, or it is damaged, and nothing
  // has changed.
  std::string Save() const;
  bool Restore(std::string_view saved);

  PracticeRealm realm;
  PracticeGame game;  // the account that logs in first
  std::vector<GATE_INFO> worlds;

  // ---- What tests see and change
  std::vector<VHRequestID> received;
  // Answers a request in another way from now on, or not at all.
  void Answer(VHRequestID id, std::function<void(wire::Reader fields)> answer = {}) {
    answers_[id] = std::move(answer);
  }
  void AnswerAsUsual(VHRequestID id) { answers_.erase(id); }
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
    int world = 1;                 // that it came to
    PracticeGame* game = nullptr;  // of whom it has shown to be
  };
  void Accept(Role role, engine::Listener& listener, int world = 1);
  void Read(Client& client);
  // How many bytes the first message took: 0 for an incomplete one, below 0 for nonsense.
  int HandleOne(Client& client);
  void AnswerLocator(Client& client);
  void Handle(Client& client, VHRequestID id, wire::Reader fields);
  void Load(Client& client, wire::Reader fields);
  void EnterZone(Client& client, wire::Reader fields);

  // Accounts
  PracticeGame& AddAccount();
  PracticeGame& AccountFor(const Client& client, const std::string& id, const std::string& avatar);
  std::vector<PracticeGame*> Games();
  void Bind(Client& client, PracticeGame& game);  // no other client plays it any more
  void Deliver(const PracticeGame& to, std::string_view message);

  Settings settings_;
  std::unique_ptr<engine::Listener> locator_, zone_;
  std::map<int, std::unique_ptr<engine::Listener>> logins_;  // by the first world of a country
  std::vector<std::unique_ptr<Client>> clients_;
  std::map<VHRequestID, std::function<void(wire::Reader)>> answers_;
  std::vector<std::unique_ptr<PracticeGame>> more_games_;
  std::map<std::string, PracticeGame*> tickets_;  // the ids that let accounts into their zones
  std::mt19937_64 random_;
};
