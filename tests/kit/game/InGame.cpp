/*
 * Runs the whole client from the server page into the town, at the first login and again in
 * `LogInAgain`. Both ways end in `SetSail`, which hooks `settle` into the frames; it is taken off
 * before the client goes back to the login or is torn down.
 */
#include "kit/game/InGame.h"

#include "base/Clock.h"
#include "kit/GivenRows.h"
#include "local_servers/SampleStore.h"
#include "startup/GameMain.h"
#include "startup/notices/GameEnterNoticeManager.h"

void InGame::SetUp() {
  SampleStore::Open();
  ASSERT_NO_FATAL_FAILURE(Started::SetUp());
  AtEndOfRun(EmptyTables);  // which the login fills
  ASSERT_TRUE(OpenServerPage());
  ASSERT_TRUE(SetSail());
}

void InGame::TearDown() {
  TheEngine().At(Step::HandOver).Remove(settle);
  Started::TearDown();
}

void InGame::SetWallClock(int64_t unixMilliseconds) {
  const double sinceStart = TheClock().Real();
  // The start is moved back by the time already run, and advancing by the same time lands on the
  // wish: after 12.5 seconds, a wish for 1,000,000 ms starts at 987,500.
  TheClock().Drive(unixMilliseconds - static_cast<int64_t>(sinceStart * 1000), TheClock().ZoneOffset());
  TheClock().Advance(sinceStart);
}

testing::AssertionResult InGame::LogInAgain(std::optional<int64_t> time) {
  TheEngine().At(Step::HandOver).Remove(settle);
  const msg::Player player = sample::PlayerOf(game).info;
  GameMain::BackToLogin();
  Frames(1);
  if (const auto opened = WaitForServerPage(); !opened) return opened;
  // The server's files are written before the replies are set up anew for the same player.
  game.file.Write();
  if (time) SetWallClock(*time);
  SampleReplies::Serve(game, player.playerId, player.nickName, logins.leadsNewcomers);
  Frames(4, 1);  // the button rests after a login
  return SetSail();
}

testing::AssertionResult InGame::SetSail() {
  Press("normalStart");
  if (const auto arrived = WaitForTown(); !arrived) return arrived;
  GameEnterNoticeManager::Instance().OnReset();  // what greets a player would lie over the town
  TheEngine().At(Step::HandOver).Add(settle);
  Frames(2);
  game.Forget();
  return testing::AssertionSuccess();
}
