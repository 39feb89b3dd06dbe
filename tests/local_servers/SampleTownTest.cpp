/*
 * Sends requests about plots, places, fights and settings to the local server and checks what it
 * remembers, changes or refuses. Told brings back the answer, empty for a refusal, and where a
 * request changes the world or the morale, the state itself is compared too.
 */
#include "data/player/MoraleData.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/World.h"
#include "protocol/battle.h"
#include "protocol/carnival.h"
#include "protocol/contacts.h"
#include "protocol/drift_bottle.h"
#include "protocol/integral_arena.h"
#include "protocol/puzzle.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "protocol/year_activity.h"
#include "SampleTest.h"

namespace {
struct SampleTownTest : SampleTest {};
}

TEST_F(SampleTownTest, WhatIsToldOnlyOnceIsRemembered) {
  constexpr int landing = 14101, sailInSight = 1001;
  for (const int plot : {landing, sailInSight}) Told(msg::CSPlayerPlotStart{.plotId = plot});
  // Both plots were started, but only the first is listed, so the history is not a plain record of
  // requests.
  EXPECT_EQ(Told(msg::CSPlayerPlotHistory{})->plotIds, std::vector{landing});
}

TEST_F(SampleTownTest, APlaceThatIsLockedIsNotReached) {
  constexpr int wreckersBeach = 2002, whalersBay = 2003;
  EXPECT_FALSE(Told(msg::CSTransferScene{.sceneMapId = wreckersBeach}));
  // A refusal must also leave the player where they were, and the next journey starts from there.
  EXPECT_EQ(sample::WorldOf(server).sceneId, sample::World::firstScene);
  EXPECT_TRUE(Told(msg::CSTransferScene{.sceneMapId = whalersBay}));
  EXPECT_EQ(sample::WorldOf(server).sceneId, whalersBay);
}

TEST_F(SampleTownTest, ALostFightCostsMorale) {
  const int before = MoraleData::Instance().curMorale;
  // The won fight comes first and must not lower morale, so both rounds can use the same starting
  // value. Level 1 or 99 of the foes decides who wins.
  for (const bool isWon : {true, false}) {
    sample::Side foes = sample::Rivals(0);
    for (auto& fighter : foes.waves[0]) fighter.level = isWon ? 1 : 99;
    sample::StartFight(server, {.foes = foes, .isUnasked = true});
    Tell(msg::CSFightSkipRequest{});
    Frames(3);
    EXPECT_EQ(MoraleData::Instance().curMorale < before, !isWon);
  }
}

TEST_F(SampleTownTest, WhatIsNotThereIsRefused) {
  constexpr int nowhere = 99, sixthStar = 5;
  const auto tryIt = [&](const auto& request) { EXPECT_FALSE(Told(request)) << Message(request).Name(); };
  tryIt(msg::CSModifySetting{.selfState = nowhere});
  tryIt(msg::CSModifyGroupReceiveMode{nowhere});
  // One entry that does not exist is enough to refuse the whole list.
  tryIt(msg::CSDriftBottlePrey{{0, 1, nowhere}});
  tryIt(msg::CSPuzzleExchangeAnyFrag{1, nowhere});
  tryIt(msg::CSYearFunActivityQA{1, nowhere});
  tryIt(msg::CSIntegralArenaMatch{nowhere});
  tryIt(msg::CSGetCelebrationPersonHeroTask{sixthStar});
}
