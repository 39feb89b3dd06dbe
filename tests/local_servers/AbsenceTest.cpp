/*
 * Tests what a player finds on coming back: news kept from their absence, and a world that has
 * waited for them. Both tests speak to the server in messages through a Caller. The first is
 * served by SampleReplies through ComeAboard, the second logs in with an account through
 * GameLogins.
 */
#include <gmock/gmock.h>

#include "base/Text.h"
#include "CallerTest.h"
#include "engine/device/Digest.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/GameLogins.h"
#include "local_servers/accounts/ServerTable.h"
#include "local_servers/state/AutoChessSearch.h"
#include "local_servers/state/World.h"
#include "protocol/player.h"
#include "protocol/scene.h"
#include "protocol/system.h"

namespace {
struct AbsenceTest : CallerTest {
  // Enters the town, moves the clock by five seconds and lets the world take a step. The request
  // for currency is there only to collect what was sent meanwhile, since Ask returns everything
  // the server says; tips are the ErrorMessages among it.
  std::vector<std::string> TipsInTown() {
    caller->Ask(msg::CSSceneInit{});
    Frames(1, 5);
    sample::WorldOf(server).Step();
    std::vector<std::string> tips;
    for (const Message& message : caller->Ask(msg::CSGetCurrency{}))
      if (const auto* tip = message.As<msg::ErrorMessage>()) tips.push_back(tip->msg);
    return tips;
  }
};
}

TEST_F(AbsenceTest, WhoWasAwayWhenAMatchOfCrewChessEndedIsToldTheirPlace) {
  constexpr int64_t noon = 1'800'014'400'000;
  ComeAboard(noon);
  server.Shared<sample::AutoChessSearch>().Count(3);
  server.file.Write();
  ComeAboard(noon);
  EXPECT_THAT(TipsInTown(), testing::Contains(testing::HasSubstr("place 3 of 8")));
  // Written again after the telling, so that the next return shows the news does not come back
  // from the file.
  server.file.Write();
  ComeAboard(noon);
  EXPECT_THAT(TipsInTown(), testing::IsEmpty()) << "once";
}

// Else a client hears of a match, or of strollers, before it knows whose they are.
TEST_F(AbsenceTest, TheWorldWaitsUntilThePlayerIsBackInTheTown) {
  TheClock().Drive(1'800'014'400'000);
  Accounts accounts;
  GameLogins logins(server, accounts);
  ASSERT_TRUE(accounts.Register("ada", "long-enough"));
  msg::CSPlayerLogin login{.platformUid = "ada",
                           .authCode = accounts.LogIn("ada", Hex(Md5("adalong-enough"))).value(),
                           .globalId = recommendedServer,
                           .isNewCreate = 1};
  const auto connect = [&] { caller = std::make_unique<Caller>(server); };
  connect();
  for (const Message& message : caller->Ask(login))
    if (const auto* let = message.As<msg::SCPlayerLogin>()) login.usePlayerId = let->playerId;
  // The first login made the player; later ones send the same message with the id it brought, as
  // somebody already known.
  login.isNewCreate = 0;
  caller->Ask(msg::CSCreatePlayer{.playerName = "Ada"});
  caller->Ask(msg::CSSceneInit{});
  logins.Step();  // her account learns her name

  bool goesOn = false;
  // Due after 1, while each pass moves the clock by 5, so if it has not run, the world is waiting.
  sample::WorldOf(server).LaterAnywhere(1, [&] { goesOn = true; });
  connect();
  const auto pass = [&] {
    Frames(1, 5);
    logins.Step();
    return goesOn;
  };
  // Three stages follow: a connection alone, then the login, then the scene. Only the last may set
  // the world going.
  EXPECT_FALSE(pass());
  caller->Ask(login);
  EXPECT_FALSE(pass());
  caller->Ask(msg::CSSceneInit{});
  EXPECT_TRUE(pass());
}
