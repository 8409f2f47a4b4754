#include "server/practice/PracticeServer.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <stdexcept>

#include "engine/base/Format.h"

using ID = VHPacketID;

PracticeServer::PracticeServer(engine::Network& network, Settings settings)
    : game([this](const std::string& message) { Push(message); }),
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
  login_ = listen(settings_.login_port);
  zone_ = listen(settings_.zone_port);
  for (const int number : {1, 2, 11, 12, 21, 22, 99}) {  // two for each country
    worlds.push_back({2, number, settings_.address, settings_.login_port, 100, 2, 0, 0, 0});
  }
}

void PracticeServer::Step() {
  Accept(Role::Locator, *locator_);
  Accept(Role::Login, *login_);
  Accept(Role::Zone, *zone_);
  for (std::size_t i = 0; i < clients_.size(); ++i) Read(*clients_[i]);
  std::erase_if(clients_, [](const auto& client) { return !client->socket; });
  if (IsConnected()) game.Tick();
}

void PracticeServer::Accept(Role role, engine::Listener& listener) {
  while (auto socket = listener.Accept()) {
    if (role != Role::Locator && refused_connections > 0) {
      --refused_connections;
      continue;
    }
    clients_.push_back(std::make_unique<Client>(Client{role, std::move(socket), {}}));
  }
}

void PracticeServer::Read(Client& client) {
  std::array<char, 4096> bytes;
  int count = 0;
  while (client.socket && (client.socket->Poll(), count = client.socket->Receive(bytes)) > 0) {
    client.bytes.append(bytes.data(), count);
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
  const VHRequestInfo* request = FindVHRequest(id);
  if (!request) return -1;
  if (client.bytes.size() < static_cast<std::size_t>(request->size)) return 0;
  received.push_back(request->id);
  const std::string fields = client.bytes.substr(4, request->size - 4);
  Handle(client, request->id, wire::Reader(fields));
  return request->size;
}

void PracticeServer::AnswerLocator(Client& client) {
  constexpr int kResult = 1, kWorld = 2, kEnd = 3;
  std::string answer;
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
    if (special->second) special->second(fields);
  } else if (id == VHRequestID::T_LOAD) {
    Load(fields);
  } else if (id == VHRequestID::T_ZONE_1) {
    Zone1(fields);
  } else if (id == VHRequestID::T_ZONE_2) {
    const auto g_id = fields.Text<engine::TextCodec::Utf8, 101>();
    if (g_id.empty() || g_id != g_id_ || !game.EnterZone()) client.socket.reset();
  } else {
    game.Handle(id, fields);
  }
}

void PracticeServer::Load(wire::Reader fields) {
  constexpr int kWrongPassword = 7;
  fields.Skip(8);  // version, sort of login
  const auto account = fields.Text<engine::TextCodec::Utf8, 101>();
  fields.Skip(101);
  const auto password = fields.Text<engine::TextCodec::Utf8, 101>();
  const bool right = !settings_.password.empty() && password == settings_.password;
  g_id_.clear();
  if (right) {
    game.Login(account);
    g_id_ = engine::Format("{0}-{1}", static_cast<std::int64_t>(random_() >> 1),
                           static_cast<std::int64_t>(random_() >> 1));
  }
  game.Send(ID::R_LOAD_OK, right ? 0 : kWrongPassword, 100, 2, game.member, wire::Cp949<101>(g_id_),
            game.avatars, std::array<int, 4>{}, game.world, game.tribe);
}

// At the login server: which character. In a zone: the sort of move, and where to.
void PracticeServer::Zone1(wire::Reader fields) {
  const auto [slot, zone] = fields.Get<std::array<int, 2>>();
  if (zone == 0) {
    game.slot = std::clamp(slot, 1, 9) - 1;
    game.zone_number = game.zone.number = game.ZoneOfSlot();
  } else {
    game.zone_number = zone;
  }
  game.Send(ID::R_ZONE_1_OK, 0, game.zone_number, wire::Cp949<16>(settings_.address),
            settings_.zone_port);
}

void PracticeServer::Push(std::string_view bytes) {
  for (auto client = clients_.rbegin(); client != clients_.rend(); ++client) {
    if ((*client)->role == Role::Locator || !(*client)->socket) continue;
    (*client)->socket->Send(bytes);
    return;
  }
}

void PracticeServer::HangUp() {
  for (auto& client : clients_) client->socket.reset();
}

bool PracticeServer::IsConnected() const {
  return std::any_of(clients_.begin(), clients_.end(), [](const auto& client) {
    return client->role != Role::Locator && client->socket;
  });
}
