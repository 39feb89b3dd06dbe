#pragma once
#include "kit/game/Online.h"
#include "kit/game/Started.h"
#include "local_servers/SampleReplies.h"

// The whole client with the sample player in the town, as `./run` has it. As in an `Online` test, each frame begins
// once everything that the client and the server `game` had to say has arrived.
class InGame : public Started {
 public:
  // As a sample player who has claimed and spent nothing yet, or with the files that the server keeps. At another time
  // if one is named.
  testing::AssertionResult LogInAgain(std::optional<int64_t> time = {});
  static void SetWallClock(int64_t unixMilliseconds);  // what the game has waited for it still waits for

 protected:
  void SetUp() override;
  void TearDown() override;

 private:
  testing::AssertionResult SetSail();

  Callback<void()> settle = [this] { Settle(game); };
};
