/*
 * Takes the player from the harbour to the idle sea and checks what is earned there, how the fleet
 * sails on to a fight and how the harbour comes back. The sea is a scene of its own that loads
 * behind the page, so the tests wait for a button to show rather than count on a fixed time. Where
 * the server has to answer differently, a test replaces one of its answers and then lets the game
 * run into it.
 */
#include <gmock/gmock.h>

#include "battle/flow/BattleViewCtrl.h"
#include "data/player/PlayerRoleData.h"
#include "engine/scenes/Scenes.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/idle_sailing/ships/SeaHangSea.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/InBattle.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Things.h"
#include "scene/JoyStickManager.h"
#include "scene/movers/ShellFlight.h"
#include "scene/objects/GameNpcManager.h"
#include "startup/loading/LoadingPanel.h"
#include "story/Events.h"
#include "ui/pages/PageManager.h"

// Idle sailing from the harbour on, by presses.
namespace {
using testing::HasSubstr;

struct IdleSailing : InGame {
  // Goes the player's way, through a press on the pilot, and ends with the explanation still open.
  // Its ASSERTs leave this method alone, which is why the callers wrap it in
  // ASSERT_NO_FATAL_FAILURE to stop as well.
  void Enter() {
    Npc* pilot = GameNpcManager::Instance().FindNpcByNpcId(100154);
    ASSERT_TRUE(pilot);
    JoyStickManager::NotifyClickObj(*pilot);
    ASSERT_TRUE(Until([] { return FindShown("explainCloseBtn") != nullptr; }, 40));
    Advance(2);
  }
  // Opens the page directly, without the pilot. The explanation may lie over it here too.
  void EnterAgain() {
    OpenPage("SeaHangPage");
    ASSERT_TRUE(Until([] { return FindShown("SeaHangPage/exploreBtn") != nullptr; }, 20));
    Advance(2);
  }
  bool PlaysToResult() {
    // CurrentBattle() is asked first because there may be no battle yet. The states are compared
    // by order, so one that has already gone further counts as well.
    const auto isAt = [](BattleStateEnum state) {
      return CurrentBattle() && TheBattle().GetCurrentStateType() >= state;
    };
    if (!Until([&] { return isAt(BattleStateEnum::HeroAttackWait); }, 90)) return false;
    constexpr int automaticAndQuickest = 15;
    // The automatic play is switched on once the heroes may attack, and from then on the battle
    // runs to its result without further presses.
    TheBattle().OnAutoButtonClick(automaticAndQuickest);
    return Until([&] { return TheBattle().GetCurrentStateType() == BattleStateEnum::Result; }, 600);
  }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  static KRAHangUpDataManager& Fleets() { return KRAHangUpDataManager::Instance(); }
  // Gives null while the scene is not loaded, and looks the sea up anew at each call, so no
  // pointer to an unloaded scene is kept.
  static SeaHangSea* TheSea() {
    Node* root = Find("/idle_sea");
    return root ? root->Get<SeaHangSea>() : nullptr;
  }
};

TEST_F(IdleSailing, EarnsWhileAwayAndSailsOnUntilSomebodyIsWorthAFight) {
  ASSERT_NO_FATAL_FAILURE(Enter());
  KeepPicture("idle_explained");
  Tap("explainCloseBtn");
  // An hour and twenty minutes have gathered while the player was away. The seconds run on and are
  // left out of the comparison, also in the check for zero after collecting.
  EXPECT_THAT(TextOf("timeTxt"), HasSubstr("01:20:"));
  Advance(6);
  KeepPicture("idle_sea");

  Tap("rewardBtn", 3);
  EXPECT_TRUE(IsOpen("SeaAutoGetPage"));
  KeepPicture("idle_earned");
  PageManager::Instance().ClosePage("SeaAutoGetPage");
  Advance(1);
  EXPECT_THAT(TextOf("timeTxt"), HasSubstr("00:00:"));

  Tap("exploreBtn", 2);
  EXPECT_FALSE(FindShown("exploreBtn"));
  // Either of the two notices tells that the sweep has begun.
  ASSERT_TRUE(Until([] { return FindShown("KraHangUpNumTip") || FindShown("numTipParent/title"); }, 20));
  KeepPicture("idle_sweep");
  ASSERT_TRUE(Until([] { return FindShown("kraPKContent/startBtn") != nullptr; }, 40));
  Advance(0.5);
  KeepPicture("idle_versus");
  Press("kraPKContent/startBtn");
  ASSERT_TRUE(PlaysToResult());
  ASSERT_TRUE(Until([] { return FindShown("rewardPanel/nextObj") != nullptr; }, 20));
  KeepPicture("idle_won");
  Press("rewardPanel/nextObj");
  // The return is complete when the battle is gone and the page can be used again; the button
  // alone would not prove both.
  ASSERT_TRUE(Until([] { return !CurrentBattle() && FindShown("SeaHangPage/exploreBtn"); }, 60));
  EXPECT_EQ(Fleets().tollgateId, 105);
}

TEST_F(IdleSailing, TheFleetFightsWhoeverSailsUp) {
  ASSERT_NO_FATAL_FAILURE(EnterAgain());
  const auto ships = [] { return TheSea()->node.GetAllBelow<SeaHangShipBehaviour>(); };
  EXPECT_GT(ships().size(), 10u);
  // No press starts this: a ship has to be sunk by the fleet's own fire within 60 seconds.
  EXPECT_TRUE(Until([&] { return std::ranges::any_of(ships(), &SeaHangShipBehaviour::IsDead); }, 60));
  EXPECT_LE(ships().size(), 12u) << "no more come than there is room for";
  const auto shells = CommonEffectManager::Instance().SceneRoot()->GetAllBelow<ShellFlight>();
  // This holds for an empty list too, so having no shells in the air at this moment is fine.
  EXPECT_TRUE(std::ranges::all_of(shells, &ShellFlight::IsFlying)) << "nothing is left where they have come down";
}

TEST_F(IdleSailing, TheWagesAreThoseOfTheChapterWhereTheFleetsEarn) {
  ASSERT_NO_FATAL_FAILURE(EnterAgain());
  EXPECT_EQ(TextOf("numTxt"), "1200");
  // The new answer must be in place before the request below, after which the page has to show the
  // wages of chapter 2 instead of 1200.
  game.Answer([](const msg::CSKraPlaceGetInfo&) {
    return msg::SCKraPlaceGetInfo{.chapterId = 2,
                                  .tollgateId = 201,
                                  .hasFormation = true,
                                  .botAwardPerHour = sample::Money(msg::ItemBaseType::COIN2, 2400),
                                  .botChapterId = 2};
  });
  Ask(msg::CSKraPlaceBeginBot{});
  Advance(1);
  EXPECT_EQ(TextOf("numTxt"), "2400");
}

TEST_F(IdleSailing, ARefusalOnTheWayGivesTheControlsBack) {
  ASSERT_NO_FATAL_FAILURE(EnterAgain());
  if (FindShown("explainCloseBtn")) Tap("explainCloseBtn");
  Tap("exploreBtn", 1);
  EXPECT_FALSE(FindShown("exploreBtn"));
  // The fleet is already under way when the refusal is set up, so it meets the request for the
  // fight and not the start of the sweep.
  game.Answer(
      [](const msg::CSKraPlaceStartBattle&) -> msg::SCKraPlaceStartBattle { throw Refusal{"The way is closed."}; });
  ASSERT_TRUE(Until([] { return FindShown("exploreBtn") != nullptr; }, 20));
  Advance(0.5);
  EXPECT_FALSE(TheSea()->IsSweeping());
  // The stage reached before the refusal is kept.
  EXPECT_EQ(Fleets().tollgateId, 102) << "what was passed is behind them";
}

TEST_F(IdleSailing, AStoryIsSeenThoughTheFleetsAreJustBackFromAFight) {
  Fleets().sweepShowAnim = false;
  OpenPage("SeaHangPage");
  Advance(0.4);
  // The loading screen would cover the story, so it has to go when the story hides the town, and
  // the sea's page still has to come up afterwards.
  EXPECT_TRUE(LoadingPanel::Instance()->isShowingLoadingUI());
  EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
  Advance(1);
  EXPECT_FALSE(LoadingPanel::Instance()->isShowingLoadingUI());
  EventManager::TriggerEvent(CommonEvent::On_DialogShowTownPage);
  EXPECT_TRUE(Until([] { return FindShown("SeaHangPage/exploreBtn") != nullptr; }, 20));
}

TEST_F(IdleSailing, APageThatClosesWhileItsSeaIsLoadingLeavesTheHarbourAsItWas) {
  const auto hasCome = [] { return FindScene("idle_sea") != nullptr; };
  // The page is closed at four points: after 0.1, 0.5 and 0.6 seconds, and as soon as the scene is
  // there. The rounds share one game, so whatever one leaves behind would disturb the next.
  const std::function<void()> waits[] = {[&] { Advance(0.1); }, [&] { Advance(0.5); }, [&] { Advance(0.6); },
                                         [&] { EXPECT_TRUE(Until(hasCome)); }};
  for (const auto& wait : waits) {
    OpenPage("SeaHangPage");
    wait();
    PageManager::Instance().ClosePage("SeaHangPage");
    Advance(3);
    // A scene that finishes loading after its page has closed must not stay, and the harbour has
    // to be active again.
    EXPECT_FALSE(hasCome());
    EXPECT_TRUE(FindShown("TownPage"));
    EXPECT_TRUE(Find("/harbour")->Active());
  }
}
}
