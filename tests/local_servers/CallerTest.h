/*
 * Sets up a server with tables and a folder for its players, which ComeAboard then joins over a
 * new connection. It may be called repeatedly with later times.
 */
#pragma once
#include "base/Clock.h"
#include "Caller.h"
#include "engine/device/Paths.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "local_servers/SampleReplies.h"
#include "protocol/login.h"

// Plays by messages alone, and may come back on another day.
struct CallerTest : Play {
  GameServer server;
  std::unique_ptr<Caller> caller;

  void SetUp() override {
    GivenTables();
    server.file.folder = ThePaths().persistent + "/players";
  }
  void TearDown() override {
    caller.reset();
    Play::TearDown();
  }
  std::vector<Message> ComeAboard(int64_t time, bool isNewcomer = false) {
    TheClock().Drive(time);
    SampleReplies::Serve(server, 1001, "Ada", isNewcomer);
    // The new connection is made before the assignment closes the old one.
    caller = std::make_unique<Caller>(server);
    return caller->Ask(msg::CSPlayerLogin{});
  }
};
