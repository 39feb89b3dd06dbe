#pragma once
#include "kit/Play.h"
#include "local_servers/GameServer.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"

// A test that plays with a game server. Each frame begins once everything that either side had to say has arrived:
//   Press("send"); Frames(1);
//   EXPECT_EQ(server.Last<msg::CSChat>()->text, "hello");
class Online : public Play {
 public:
  GameServer server;

  void Connect();  // done before the test begins
  void Settle();

 protected:
  void SetUp() override;
  void TearDown() override;

 private:
  Callback<void()> settle = [this] { Settle(); };
};
