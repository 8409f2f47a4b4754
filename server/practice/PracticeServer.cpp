/*
 * Listens as locator, login and zone server in one process and turns the bytes that arrive into
 * calls on the game of an account. Each Step accepts connections, cuts the clients' buffers into
 * whole requests, drops the clients whose sockets are gone and then steps the realm that the
 * accounts share. A login binds its client to an account and hands out a ticket; the zone
 * connection that shows this ticket takes the account over. Answers go the other way: a game calls
 * Deliver, which looks for the open connection bound to it.
 */
#include "server/practice/PracticeServer.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <stdexcept>

#include "engine/base/Format.h"

using ID = VHPacketID;

// Each also fixes a port: world 11 listens at the login port plus 10, which is 50'012 with the
// default settings.
static constexpr int kFirstWorlds[] = {1, 11, 21};  // of each country
static constexpr int kWarWorld = 99;                // where all of them meet

PracticeServer::PracticeServer(engine::Network& network, Settings settings)
    : realm(settings.address, settings.zone_port, settings.seed),
      game(realm, [this](const auto& to, const auto& message) { Deliver(to, message); }),
      settings_(std::move(settings)),
      random_(settings_.seed) {
  const auto listen = [&](int port) {
    auto listener = network.Listen(settings_.address, port);
    if (!listener) {
      throw std::runtime_error(
          engine::Format("Can't listen on {0}, port {1}.", settings_.address, port));
    }
    return listener;
  };
  locator_ = listen(settings_.locator_port);
  for (const int world : kFirstWorlds) logins_[world] = listen(settings_.login_port + world - 1);
  zone_ = listen(settings_.zone_port);
  const auto add = [&](int number, int first) {
    worlds.push_back(
        {2, number, settings_.address, settings_.login_port + first - 1, 100, 2, 0, 0, 0});
  };
  for (const int first : kFirstWorlds) {
    add(first, first);
    add(first + 1, first);
  }
  // Whoever picks this world arrives at the listener of world 1 and is recorded with that number,
  // so Load leaves the home world alone in a war.
  add(kWarWorld, kFirstWorlds[0]);
}

PracticeServer::~PracticeServer() {
  for (PracticeGame* each : Games()) each->LeaveZone();
}

void PracticeServer::Step() {
  Accept(Role::Locator, *locator_);
  for (const auto& [world, login] : logins_) Accept(Role::Login, *login, world);
  Accept(Role::Zone, *zone_);
  for (std::size_t i = 0; i < clients_.size(); ++i) Read(*clients_[i]);
  // A client that Bind displaced has no game any more and is passed over; otherwise its end would
  // take the account out of the zone that its new connection has just entered.
  for (const auto& client : clients_)
    if (!client->socket && client->role == Role::Zone && client->game) client->game->LeaveZone();
  std::erase_if(clients_, [](const auto& client) { return !client->socket; });
  realm.Step();
}

void PracticeServer::Accept(Role role, engine::Listener& listener, int world) {
  while (auto socket = listener.Accept()) {
    if (role != Role::Locator && refused_connections > 0) {
      --refused_connections;
      continue;
    }
    clients_.push_back(
        std::make_unique<Client>(Client{role, std::move(socket), {}, world, nullptr}));
  }
}

void PracticeServer::Read(Client& client) {
  std::array<char, 4096> bytes;
  int count = 0;
  // The socket is checked anew each time because handling a message may have closed it. Receiving
  // 0 ends the reading for this step; less than 0 closes the connection.
  while (client.socket && (client.socket->Poll(), count = client.socket->Receive(bytes)) > 0) {
    client.bytes.append(bytes.data(), count);
    // A chunk may hold several messages or a part of one. If 10 bytes of a 12-byte request are
    // there, HandleOne takes none, and they wait for the rest.
    int used = 0;
    while (client.socket && (used = HandleOne(client)) > 0) client.bytes.erase(0, used);
    if (used < 0) client.socket.reset();
  }
  if (count < 0) client.socket.reset();
}

int PracticeServer::HandleOne(Client& client) {
  if (client.bytes.size() < 4) return 0;
  int id = 0;
  std::memcpy(&id, client.bytes.data(), 4);
  if (client.role == Role::Locator) {
    if (id != 1) return -1;
    if (client.bytes.size() < 8) return 0;
    if (locator_answers) AnswerLocator(client);
    return 8;
  }
  // Only this table tells how long a request is, so after an unknown id the next one can't be
  // found and the connection has to end.
  const VHRequestInfo* request = FindVHRequest(id);
  if (!request) return -1;
  if (client.bytes.size() < static_cast<std::size_t>(request->size)) return 0;
  received.push_back(request->id);
  // The size in the table counts the id too: a request of 12 bytes has 8 bytes of fields.
  const std::string fields = client.bytes.substr(4, request->size - 4);
  Handle(client, request->id, wire::Reader(fields));
  return request->size;
}

void PracticeServer::AnswerLocator(Client& client) {
  constexpr int kResult = 1, kWorld = 2, kEnd = 3;
  std::string answer;
  // Each record starts with its length in bytes, that number included: three ints make 12, two
  // make 8. A result other than 0 goes out alone, without worlds or end.
  wire::Append(answer, 12, kResult, locator_result);
  if (locator_result == 0) {
    for (const auto& world : worlds) wire::Append(answer, 56, kWorld, world);
    wire::Append(answer, 8, kEnd);
  }
  client.socket->Send(answer);
}

void PracticeServer::Handle(Client& client, VHRequestID id, wire::Reader fields) {
  const auto special = answers_.find(id);
  if (special != answers_.end()) {
    if (!client.game) client.game = &game;  // tests speak for the first account
    if (special->second) special->second(fields);
  } else if (id == VHRequestID::T_LOAD) {
    Load(client, fields);
  } else if (id == VHRequestID::T_ZONE_2) {
    EnterZone(client, fields);
  } else if (client.game) {
    client.game->Handle(id, fields);
  } else {
    client.socket.reset();  // it never logged in
  }
}

void PracticeServer::Load(Client& client, wire::Reader fields) {
  constexpr int kWrongPassword = 7;
  // Fields are read in the order in which they lie in the message, so what isn't needed must be
  // skipped by its exact size.
  fields.Skip(8);  // version, sort of login
  const auto account = fields.Text<engine::TextCodec::Utf8, 101>();
  fields.Skip(101);
  const auto password = fields.Text<engine::TextCodec::Utf8, 101>();
  fields.Skip(4);  // home world
  const auto avatar = fields.Text<engine::TextCodec::Utf8, 61>();
  const int war = fields.Get();
  if (settings_.password.empty() || password != settings_.password) {
    const std::string refusal = MakeMessage(ID::R_LOAD_OK, kWrongPassword);
    client.socket->Send(refusal);
    return;
  }
  PracticeGame& own = AccountFor(client, account, avatar);
  // An account has one ticket at a time; the earlier one stops working here.
  std::erase_if(tickets_, [&](const auto& ticket) { return ticket.second == &own; });
  const std::string ticket = engine::Format("{0}-{1}", static_cast<std::int64_t>(random_() >> 1),
                                            static_cast<std::int64_t>(random_() >> 1));
  tickets_[ticket] = &own;
  // Deliver finds the socket through the client's game, so this must come before the first Send to
  // the account.
  Bind(client, own);
  if (!war) own.home_world = client.world;
  own.Login(avatar.empty() ? account : own.member.mID, war);
  own.Send(ID::R_LOAD_OK, 0, 100, 2, own.MemberWithMail(), wire::Cp949<101>(ticket), own.avatars,
           std::array<int, 4>{}, realm.world, realm.tribe);
}

void PracticeServer::EnterZone(Client& client, wire::Reader fields) {
  const auto ticket = tickets_.find(fields.Text<engine::TextCodec::Utf8, 101>());
  if (ticket == tickets_.end()) return client.socket.reset();
  // The ticket isn't used up: the account can show it again for its next zone, until a new login
  // replaces it. Binding closes the connection that held the account before.
  Bind(client, *ticket->second);
  if (!client.game->EnterZone()) client.socket.reset();
}

// ---- Accounts

PracticeGame& PracticeServer::AddAccount() {
  // Clients and tickets keep plain pointers to accounts; held by unique_ptr, these don't move when
  // the list grows.
  return *more_games_.emplace_back(std::make_unique<PracticeGame>(
      realm, [this](const auto& to, const auto& message) { Deliver(to, message); }));
}

std::vector<PracticeGame*> PracticeServer::Games() {
  std::vector<PracticeGame*> games{&game};
  for (const auto& more : more_games_) games.push_back(more.get());
  return games;
}

// Whoever comes from another world is known by the character that it names. An account that is
// being played stays with its client: one more with the same id gets characters of its own, so that
// two clients of one device can meet.
PracticeGame& PracticeServer::AccountFor(const Client& client, const std::string& id,
                                         const std::string& avatar) {
  // The asking client doesn't count, so a second login on the same connection can find its own
  // account again.
  const auto is_played = [&](const PracticeGame* known) {
    return std::ranges::any_of(clients_, [&](const auto& other) {
      return other.get() != &client && other->game == known && other->socket;
    });
  };
  for (PracticeGame* known : Games()) {
    const bool is_named = std::ranges::count(known->avatars, avatar, &G_AVATAR_INFO::mAvatarName);
    if ((avatar.empty() ? known->member.mID == id : is_named) && !is_played(known)) return *known;
  }
  // Installations once signed in alike; what was played then goes to the first that comes.
  for (PracticeGame* known : Games())
    if (avatar.empty() && known->member.mID == "player@localhost" && !is_played(known))
      return *known;
  return game.member.mID.empty() ? game : AddAccount();
}

void PracticeServer::Bind(Client& client, PracticeGame& own) {
  for (const auto& other : clients_) {
    if (other.get() == &client || other->game != &own) continue;
    other->game = nullptr;
    other->socket.reset();
  }
  if (client.game && client.game != &own) client.game->LeaveZone();
  client.game = &own;
}

void PracticeServer::Deliver(const PracticeGame& to, std::string_view message) {
  // Without an open connection the message is dropped; nothing is kept for later.
  for (const auto& client : clients_) {
    if (client->game == &to && client->socket) {
      client->socket->Send(message);
      return;
    }
  }
}

// ---- For tests

void PracticeServer::Push(std::string_view bytes) {
  // The newest connection comes first, so a zone connection gets the bytes rather than an older
  // login.
  for (auto client = clients_.rbegin(); client != clients_.rend(); ++client) {
    if ((*client)->role == Role::Locator || !(*client)->socket) continue;
    (*client)->socket->Send(bytes);
    return;
  }
}

void PracticeServer::HangUp() {
  // The entries stay until the next Step, which also makes the games of zone clients leave.
  for (auto& client : clients_) client->socket.reset();
}

bool PracticeServer::IsConnected() const {
  return std::any_of(clients_.begin(), clients_.end(), [](const auto& client) {
    return client->role != Role::Locator && client->socket;
  });
}
