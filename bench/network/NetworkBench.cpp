/*
 * Measures the network driver against a server in the same process: a flood of small frames, a
 * frame with no traffic, and the way from connecting to the first reply. A Session connects the
 * two and counts the heartbeats that reach its handler. Nothing moves by itself: the loops step
 * the server and the driver in turn until the count is reached.
 */
#include <benchmark/benchmark.h>
#include <sched.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "local_servers/GameServer.h"
#include "network/NetworkDriver.h"
#include "network/transport/PacketHelper.h"
#include "protocol/PBConvert.h"
#include "protocol/scene.h"

namespace {
// All threads that are made from here on share one core with this one.
struct OneCore {
  cpu_set_t before;
  OneCore() {
    // The old mask is kept for the destructor. New threads inherit the mask of the thread that
    // makes them, so this must exist before they do.
    sched_getaffinity(0, sizeof before, &before);
    cpu_set_t one;
    CPU_ZERO(&one);
    CPU_SET(sched_getcpu(), &one);
    sched_setaffinity(0, sizeof one, &one);
  }
  ~OneCore() { sched_setaffinity(0, sizeof before, &before); }
};

// A client that has met its server; frames are stepped by hand.
struct Session {
  GameServer server;
  NetworkDriver& driver = NetworkDriver::Instance();
  int connected = 0, handled = 0;

  Session() {
    // Added once here and not in Connect, which runs again for each new connection and would count
    // it several times.
    driver.socketLoginCallback.Add([this](int) { ++connected; });
    Connect();
  }
  ~Session() {
    // The driver's callbacks hold a pointer to this session, so its node goes before the session
    // does.
    DestroyNow(&driver.node);
    TheEngine().Frame(0);
    EndRun();
  }
  void Connect() {
    // Compared with the count after the call, so that a repeated Connect waits for its own login
    // and not for an earlier one.
    const int before = connected;
    driver.SetNetDataFull("127.0.0.1", server.Port(), 0, "");
    driver.RegistSocketHandler(msg::SCHeartBeat::Id, [this](const Message&) { ++handled; });
    while (connected == before) driver.OnFrame();
    server.Step(1000);
  }
};
}

static void Handle10000Frames(benchmark::State& state) {
  constexpr int count = 10'000;
  // Declared before the session, so that the session's threads start on the one core and are gone
  // before the old mask returns.
  const OneCore core;
  Session session;
  const std::string body = PBConvert::toBytes(msg::SCHeartBeat{.serverTime = 1'700'000'000'000, .clientTime = 5});
  const std::string frame = *PacketHelper::Obj2BytesTcpSpecial(false, msg::SCHeartBeat::Id, body);
  std::string frames;
  // Joined into one block, so the driver has to find the borders of the frames itself.
  for (int i = 0; i < count; ++i) frames += frame;
  for (auto _ : state) {
    // Has to be cleared before the push, or the loop below would end at once on the count of the
    // pass before.
    session.handled = 0;
    session.server.PushBytes(frames);
    while (session.handled < count) {
      session.server.Step();
      session.driver.OnFrame();
    }
  }
}
BENCHMARK(Handle10000Frames)->Unit(benchmark::kMillisecond)->UseRealTime();

static void IdleNetworkFrame(benchmark::State& state) {
  Session session;
  for (auto _ : state) session.driver.OnFrame();
}
BENCHMARK(IdleNetworkFrame);

static void ConnectToFirstReply(benchmark::State& state) {
  Session session;
  for (auto _ : state) {
    // Cleared before connecting, so that the wait below is for a reply of this pass.
    session.handled = 0;
    session.Connect();
    session.driver.SendSocket(msg::CSHeartBeat{});
    while (session.handled == 0) {
      session.server.Step();
      session.driver.OnFrame();
    }
  }
}
BENCHMARK(ConnectToFirstReply)->Unit(benchmark::kMillisecond)->UseRealTime();
