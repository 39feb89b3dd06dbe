/*
 * Checks how the client collects a player's data at login. Messages that the server sends unasked
 * are noted, and after the scene is entered the tool asks for those still missing. The fixture
 * counts how often success is announced, and Step moves time on while the tool ticks.
 */
#include "data/LoginData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "kit/game/Online.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "protocol/hero.h"
#include "protocol/login.h"
#include "protocol/player.h"
#include "protocol/ship.h"
#include "protocol/task.h"
#include "protocol/titles.h"
#include "protocol/union.h"
#include "startup/Events.h"
#include "startup/GetPlayerInfoTool.h"
#include "tables/TableHero.h"

struct PlayerFetch : Online {
  int finished = 0;
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableHeroDao, {{.heroId = 101, .isHero = 1, .defaultStar = 1}});
    // The heroes are set up from the table, so its row has to be there first.
    Role().Init();
    GetPlayerInfoTool::Initialize();
    GetPlayerInfoTool::Reset();
    EventManager::AddEventListener(CommonEvent::On_GetPlayerInfoSuccess, Callback<void()>([this] { ++finished; }));
  }
  void Step(double seconds) {
    // Ticks come before each of ten short frames, so Step(1.1) advances by 0.11 seconds at a time.
    for (int i = 0; i < 10; ++i) {
      GetPlayerInfoTool::Tick();
      Frames(1, seconds / 10);
    }
  }
};

TEST_F(PlayerFetch, AsksOnlyForWhatDidNotComeByItself) {
  server.Push(msg::SCPlayerInfo{
      .player = msg::Player{.playerId = 5, .nickName = "Tester", .level = 12},
      .heros = {msg::Hero{.guid = 9, .heroId = 101, .newTrainInfos = {msg::HeroNewTrainInfo{.trainType = 1}}}}});
  server.Push(msg::SCGetAllShipInfo{});
  Frames(1);
  EXPECT_EQ(Me().playerName, "Tester");
  EXPECT_EQ(finished, 0);
  EXPECT_EQ(server.Last<msg::CSGetMyUnion>(), nullptr);

  GetPlayerInfoTool::OnSceneEnter();
  Step(1.1);
  Step(1.1);  // the server answers what is asked with empty replies
  EXPECT_NE(server.Last<msg::CSGetMyUnion>(), nullptr);
  // The ship list came by itself, empty as it was, and is therefore not requested.
  EXPECT_EQ(server.Last<msg::CSGetAllShipInfo>(), nullptr);
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(GetPlayerInfoTool::IsValid());
  // The empty replies must not wipe out the name received earlier.
  EXPECT_EQ(Me().playerName, "Tester");
}

TEST_F(PlayerFetch, ARecordThatFailsDoesNotHoldUpTheLogin) {
  ExpectError("no experience bonus");
  // "much" is no number, so handling this record fails with an error; the login must still finish,
  // and once.
  server.Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{.key = msg::KeyValueEnum::ExpMag, .value = "much"}}});
  Frames(1);
  GetPlayerInfoTool::OnSceneEnter();
  Step(1.1);
  Step(1.1);
  EXPECT_EQ(finished, 1);
}
