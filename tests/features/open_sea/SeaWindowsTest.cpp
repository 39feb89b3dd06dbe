/*
 * Pushes the message with which the server starts a salvage, a dive or a catch, lets the time run
 * and checks what the window shows, asks and leaves behind. SetUp enters the sea and supplies the
 * table rows that link a resource to its window. The other tests cover the pages around them: the
 * board of tasks, the damage window and the return of the ship.
 */
#include <gmock/gmock.h>

#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "features/rewards/GetPageParam.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneResourceDetail.h"
#include "ui/pages/PageManager.h"

// The small windows of the open sea, as the server opens them.
namespace {
using testing::HasSubstr;

struct SeaWindowsTest : InScene {
  void SetUp() override {
    InScene::SetUp();
    GivenScene(sea);
    // The ids equal the types to keep the tests readable: 5 opens the salvage, 7 the fishing and 8
    // the dive. A number such as 999 has no row here.
    GivenRows(tableSceneResourceDetailDao, {{.id = 5, .type = 5}, {.id = 7, .type = 7}, {.id = 8, .type = 8}});
    // Entering the scene may send requests of its own, which the tests must not mistake for
    // theirs.
    server.Forget();
  }
  static std::string Words(std::string_view path) {
    const Node* node = FindShown(path);
    return node ? node->Get<Text>()->GetText() : "(not shown)";
  }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(SeaWindowsTest, ACageGoesDownAsksOnceAndBringsUpWhatTheServerGave) {
  server.Reply(msg::SCKraSalvage{{msg::ItemBase{.id = 212001, .type = 1001, .num = 5}}});
  Push(msg::SCKraResourceAction{.resourceDetailId = 5,
                                .salvageInfo = msg::KraSalvageInfo{{msg::KraOptionInfo{.id = 42}}}});
  // The request has to go out between 3.3 and 3.8 seconds after the window opens. At 11 seconds in
  // all, the window has given way to the rewards.
  Advance(3.3);
  EXPECT_FALSE(server.Last<msg::CSKraSalvage>());
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSKraSalvage>());
  EXPECT_EQ(server.Last<msg::CSKraSalvage>()->optionId, 42);
  Advance(7.2);
  EXPECT_FALSE(IsOpen("SalvageWindow"));
  ASSERT_TRUE(IsOpen("SeaAreaGetPage"));
}

TEST_F(SeaWindowsTest, ADiverGoesAsDeepAsTheServerSaysButNotBelowTheDeeperPrize) {
  // Takes the depth told by the server and the depths of the two prizes. The dive is over within
  // the 5.2 seconds, so the text read afterwards is the final one.
  const auto dive = [this](int depth, int first, int second) {
    Push(msg::SCKraResourceAction{
        .resourceDetailId = 8,
        .divingInfo = msg::KraDivingInfo{depth, {msg::KraOptionInfo{first}, msg::KraOptionInfo{second}}}});
    Advance(5.2);
  };
  // At 40 the diver has passed the prize at 30 but not the one at 120, so 40m stays. In the second
  // dive 300 lies below the deeper prize at 250, so the display ends at 250m.
  dive(40, 30, 120);
  EXPECT_EQ(Words("SeaAreaWindow/currentDeepth"), "40m");
  EXPECT_TRUE(FindShown("SeaAreaWindow/icon/get"));
  Advance(6);
  EXPECT_FALSE(IsOpen("SeaAreaWindow"));
  EXPECT_TRUE(IsOpen("SeaAreaGetPage"));
  ClosePage("SeaAreaGetPage");
  dive(300, 100, 250);
  EXPECT_EQ(Words("SeaAreaWindow/currentDeepth"), "250m");
}

TEST_F(SeaWindowsTest, TheNetIsHauledInOnceForEachCatch) {
  // Sets 2.5 seconds for each haul. At 1.5 the first one runs, at 3.7 the second, and by 6.7 both
  // are over, as two hauls end at 5.
  Given(TableConfig::kraOnceFishingTime, 2.5f);
  Push(msg::SCKraResourceAction{.resourceDetailId = 7, .fishingInfo = msg::KraFishingInfo{100, 100, {30, 70}}});
  Advance(1.5);
  EXPECT_EQ(Words("SailFishing/fishTimesNum"), "1");
  Advance(2.2);
  EXPECT_EQ(Words("SailFishing/fishTimesNum"), "2");
  Advance(3);
  EXPECT_FALSE(IsOpen("SailFishing"));
  EXPECT_TRUE(IsOpen("SeaAreaGetPage"));
}

TEST_F(SeaWindowsTest, WhatTheServerLeavesOutOpensNothing) {
  // The first three have a row but lack the details their window needs; the last has no row
  // either.
  for (const int detail : {5, 7, 8, 999}) Push(msg::SCKraResourceAction{.resourceDetailId = detail});
  Advance(1);
  for (const char* page : {"SalvageWindow", "SailFishing", "SeaAreaWindow"}) EXPECT_FALSE(IsOpen(page)) << page;
}

TEST_F(SeaWindowsTest, TheSeaIsStillThereOnceAWindowHasClosed) {
  Push(msg::SCKraResourceAction{.resourceDetailId = 5, .salvageInfo = msg::KraSalvageInfo{{msg::KraOptionInfo{1}}}});
  Advance(1);
  // Closed after one second, before the window would have asked by itself. The request must go out
  // all the same, so that the server can finish the salvage.
  ClosePage("SalvageWindow");
  Frames(2);
  EXPECT_TRUE(server.Last<msg::CSKraSalvage>()) << "the cargo is lost";
  EXPECT_TRUE(IsOpen("SeaAreaPage"));
  OpenPage("SailShipDamage");
  Advance(6);
  EXPECT_FALSE(IsOpen("SailShipDamage"));
  EXPECT_TRUE(IsOpen("SeaAreaPage"));
}

TEST_F(SeaWindowsTest, ATaskIsTakenFromTheBoardOfTheSea) {
  OpenPage("KraReputationPage");
  Advance(1.5);
  Press("taskItem(Clone)/card");
  Advance(1);
  // Makes sure that the request for the task list seen below follows the acceptance and is not the
  // one from opening the board.
  server.Forget();
  Press("taskWindow/acceptBtn");
  Advance(1);
  ASSERT_TRUE(server.Last<msg::CSAcceptKraTask>());
  EXPECT_TRUE(server.Last<msg::CSGetKraTaskInfo>());
  EXPECT_FALSE(FindShown("taskWindow"));
  EXPECT_TRUE(FindShown("getObj"));
}

TEST_F(SeaWindowsTest, AShipThatIsSentBackGoesToTheLastPlaceToldASecondAfterIt) {
  const auto back = [this](float x) { Push(msg::SCKraReturn{msg::FPoint3{.x = x, .z = 300}}); };
  const auto place = [] { return GameKraPlayerManager::Instance().PlayerObj->Position().x; };
  const float before = place();
  // The second order comes 0.7 seconds after the first and starts the wait anew. At 1.4 the ship
  // has therefore not moved, though the first order is over a second old; at 1.8 she lies at 950
  // and never went to 900.
  back(900);
  Advance(0.7);
  back(950);
  Advance(0.7);
  EXPECT_EQ(place(), before);
  Advance(0.4);
  EXPECT_FLOAT_EQ(place(), 950);
}
}
