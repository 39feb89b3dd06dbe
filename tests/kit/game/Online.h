#pragma once
#include "kit/Play.h"
#include "local_servers/GameServer.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"

void Settle(GameServer& server);  // until all that it and the client had to say has arrived

// A test that plays with a game server. Each frame begins once everything that either side had to say has arrived:
//   Press("send"); Frames(1);
//   EXPECT_EQ(server.Last<msg::CSChat>()->text, "hello");
class Online : public Play {
 public:
  GameServer server;
  std::vector<std::function<void()>> atEnd;  // done while the nodes still stand

  static Online& Current() { return *current; }

  void Connect();  // done before the test begins
  void Settle() { ::Settle(server); }
  void Push(const Message& message);  // the server says it, and a frame passes

 protected:
  Online() { current = this; }
  void SetUp() override;
  void TearDown() override;

 private:
  static inline Online* current = nullptr;
  Callback<void()> settle = [this] { Settle(); };
};
