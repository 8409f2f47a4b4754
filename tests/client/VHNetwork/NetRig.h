/*
 * Connects a client to a server end inside one process and moves both forward frame by frame, so
 * that tests can send raw messages and see what the client makes of them. NetRig packs values into
 * bytes, sends them from the server's socket and runs a frame in which the client reads them;
 * EventLog turns the resulting messenger events into lines of text. Connect has to come before
 * Deliver, Reply and Sent, because the server's socket is null until then.
 */
#pragma once

#include <doctest/doctest.h>

#include <string>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHNetwork/VHPacketID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "tests/client/VHNetwork/GameRecorder.h"

// Notes the events that it listens to, in their order.
class EventLog : public VHListener {
 public:
  std::vector<std::string> events;

  // The event is a template argument, so every registration gets its own On, which knows the
  // event's name without being passed it. The types in T also choose the messenger, so they have
  // to match those the event is sent with.
  template <VHMsgID event, typename... T>
  void Hear() {
    VHMessenger<T...>::RegisterListener(VHMsnLRT::ADD_LISTENER, event,
                                        {this, &EventLog::On<event, T...>});
  }
  template <VHMsgID event, typename T>
  void HearItem() {  // (int, int, record by reference)
    VHRefMessenger1<int, int, T>::RegisterListener(VHMsnLRT::ADD_LISTENER, event,
                                                   {this, &EventLog::OnItem<event, T>});
  }
  template <VHMsgID event, typename T>
  void HearRecord() {  // one record by reference; only the event is noted
    VHRefMessenger1<T>::RegisterListener(VHMsnLRT::ADD_LISTENER, event,
                                         {this, &EventLog::OnRecord<event, T>});
  }
  // Leaves the log empty, so the next check sees only what came after this one.
  std::vector<std::string> Take() { return std::exchange(events, {}); }

 private:
  template <VHMsgID event, typename... T>
  void On(T... arguments) {
    events.push_back(ShowCall(VHMsgName(event), arguments...));
  }
  template <VHMsgID event, typename T>
  void OnItem(int a, int b, T& record) {
    events.push_back(ShowCall(VHMsgName(event), a, b, record));
  }
  template <VHMsgID event, typename T>
  void OnRecord(T&) {
    events.emplace_back(VHMsgName(event));
  }
};

// A client's channel and the server's end of its connection, frame by frame.
struct NetRig {
  static constexpr int kPort = 7000;
  // Static because the callback set in the constructor captures nothing and could not reach a
  // member.
  static inline int panels = 0;  // 1 while the busy panel is shown
  const std::string address = "10.0.0.1";

  engine::MemoryNetwork network;
  // Built from network and address, so it must stay declared after both.
  std::unique_ptr<engine::Listener> listener = network.Listen(address, kPort);
  std::unique_ptr<engine::Socket> server;
  engine::TaskScheduler tasks;
  VH_NETWORK_OBJECT net;
  GameRecorder game;

  NetRig() {
    // The network and the callback are static in the client's class, so each new rig replaces what
    // the previous one left there.
    VH_NETWORK_OBJECT::Network = &network;
    VH_NETWORK_OBJECT::ActivateNetProcessPanel = [](bool show) { panels = show; };
    panels = 0;
  }

  void Frame() {
    engine::TheClock().Advance(1 / 60.0);
    engine::TheClock().AdvanceReal(1 / 60.0);
    // Waiting tasks resume before the client handles its socket in the same frame.
    tasks.Tick();
    net.OnUpdate();
  }
  // The result of a task that runs over frames; `each_frame` plays the other side.
  template <typename EachFrame>
  int Run(engine::Task<int> task, EachFrame each_frame) {
    // Stays the result if the task is still running after 2000 frames, about 33 seconds on the
    // clock.
    int result = -100;
    const auto wait = [](engine::Task<int> inner, int& into) -> engine::Task<> {
      into = co_await std::move(inner);
    };
    const auto handle = tasks.Start(wait(std::move(task), result));
    for (int frame = 0; handle.IsRunning() && frame < 2000; ++frame) {
      each_frame();
      Frame();
    }
    return result;
  }
  int Connect() {
    const int result = Run(net.Connect_2(address, kPort), [] {});
    server = listener->Accept();
    return result;
  }

  template <typename... T>
  static std::string Message(int id, const T&... fields) {
    std::string message;
    // The length counts its own 4 bytes and those of the id: three int fields give 8 + 12 = 20, no
    // fields give 8.
    wire::Append(message, static_cast<int>(8 + (wire::Size<T> + ... + 0)), id, fields...);
    return message;
  }
  void Deliver(std::string_view bytes) {
    server->Send(bytes);
    Frame();
  }
  template <typename... T>
  void Reply(VHPacketID id, const T&... fields) {
    Deliver(Message(static_cast<int>(id), fields...));
  }
  std::string Sent() {  // by the client since the last call
    std::string bytes(100'000, '\0');
    // A negative count from Receive becomes an empty string instead of a huge size.
    bytes.resize(std::max(0, server->Receive(bytes)));
    return bytes;
  }
};
