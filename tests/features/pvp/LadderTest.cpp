/*
 * Follows a ladder match from the search through the offer, the confirmation and the versus
 * display to the fight and back. LadderManager holds what the server said of each ladder, and its
 * controller holds the one state that the pages follow. Some tests let the server's world find an
 * opponent, which needs UntilServerHas; others push the messages themselves to fix their order and
 * timing. Open leads to the match page for tests that start there.
 */
#include <gmock/gmock.h>

#include "battle/Events.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "features/open_sea/SeaAreaManager.h"
#include "features/pvp/ladder/LadderDailyTaskItem.h"
#include "features/pvp/LadderFightVS.h"
#include "features/pvp/LadderManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/InBattle.h"
#include "kit/game/TapAndRead.h"
#include "protocol/battle.h"
#include "protocol/integral_arena.h"
#include "protocol/ranking.h"
#include "startup/LoginLife.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using enum LadderPlayerState;

struct LadderTest : InBattle {
  static LadderManager& Ladders() { return LadderManager::Instance(); }
  static LadderPlayerState State() { return Ladders().ladderController->GetCurrentStateType(); }
  // Until by itself runs the client alone. This one also moves the server's world on at each poll,
  // so that opponents and fights which the server has to bring can arrive.
  bool UntilServerHas(const std::function<bool()>& done, double limit = 20) {
    return Until([&] { return sample::WorldOf(server).Step(), done(); }, limit);
  }
  void Open() {
    CommonMethod::OpenLadderPage();
    Advance(1);
    ASSERT_TRUE(FindShown("LadderMatchPageNew"));
    // A message box lies over the page when it opens and has to go before the other buttons are
    // tapped.
    Tap("MessageBoxWindowNewModule/Btn");
  }
};

TEST_F(LadderTest, AnOpponentIsFoundConfirmedShownAndFought) {
  PressEvent("LadderPage");
  Advance(1);
  ASSERT_TRUE(FindShown("LadderMatchPageNew"));
  // Remembered before the fight to compare with afterwards.
  const int points = Ladders().GetLadderZoneInfo(4)->playerInfo.integral;
  Tap("MessageBoxWindowNewModule/Btn");
  Tap("matchBtn");
  EXPECT_EQ(State(), Matching);
  EXPECT_TRUE(Ladders().IsExistenceMatchState());
  ASSERT_TRUE(UntilServerHas([] { return FindShown("MatchedPage"); }));
  Tap("MatchedPage/readyBtn");
  EXPECT_EQ(State(), MatchReady);
  // The versus display is loaded as soon as the player is ready, before the opponent is shown on
  // it, and must be gone once the fight has its result.
  EXPECT_TRUE(LadderFightVS::IsLoaded());
  ASSERT_TRUE(UntilServerHas([] { return FindShown("LadderFight/right/playerInfo"); }));
  EXPECT_FALSE(FindShown("MatchedPage"));
  Advance(0.5);
  Draw("ladder_versus");
  ASSERT_TRUE(PlayToResult());
  EXPECT_FALSE(LadderFightVS::IsLoaded());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("LadderMatchPageNew"); }, 10));
  Advance(1);
  EXPECT_EQ(State(), Normal);
  // Either outcome may come of the fight, so the points must differ, not rise.
  EXPECT_NE(Ladders().GetLadderZoneInfo(4)->playerInfo.integral, points);
}

TEST_F(LadderTest, WhoRetreatsHasLostAndMaySearchAgain) {
  Open();
  const int points = Ladders().GetLadderZoneInfo(4)->playerInfo.integral;
  Tap("matchBtn");
  ASSERT_TRUE(UntilServerHas([] { return FindShown("MatchedPage"); }));
  Tap("MatchedPage/readyBtn");
  ASSERT_TRUE(UntilServerHas([] { return FindShown("LadderFight/right/playerInfo"); }));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  // Retreating skips the result page, so the test waits for the match page directly. The points
  // must have fallen, as for a defeat.
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_EXIT_REQUEST);
  ASSERT_TRUE(Until([] { return FindShown("LadderMatchPageNew"); }, 10));
  Advance(1);
  EXPECT_LT(Ladders().GetLadderZoneInfo(4)->playerInfo.integral, points);
  Tap("matchBtn");
  EXPECT_EQ(State(), Matching);
}

TEST_F(LadderTest, WhoLetsAnOpponentPassFindsAnother) {
  Open();
  Tap("matchBtn");
  ASSERT_TRUE(UntilServerHas([] { return FindShown("MatchedPage"); }));
  // Nobody taps readyBtn, so the offer runs out. Plain Until will do, as the client closes the
  // page by itself.
  ASSERT_TRUE(Until([] { return !FindShown("MatchedPage"); }, 15));
  PageManager::Instance().ClosePage("LadderMatchPageNew");
  CommonMethod::OpenLadderPage();  // the server says anew how it stands
  Advance(1);
  Tap("matchBtn");
  EXPECT_EQ(State(), Matching);
}

TEST_F(LadderTest, ASearchIsCalledOffAndShownInTown) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("matchBtn");
  // The search goes on without the page and shows as LadderMatchProp in the town. Tapping that
  // leads back to where it can be called off.
  PageManager::Instance().ClosePage("LadderMatchPageNew");
  Advance(1.5);
  ASSERT_TRUE(FindShown("LadderMatchProp"));
  EXPECT_THAT(Texts(), Contains(T("NewLadderPracticeMatchTitle")));
  Tap("LadderMatchProp", 1);
  Tap("matchCanelBtn");
  EXPECT_EQ(State(), Normal);
  EXPECT_FALSE(Ladders().IsExistenceMatchState());
  // Keeps the server going for a while to show that it sends no opponent after the search was
  // called off.
  EXPECT_FALSE(UntilServerHas([] { return FindShown("MatchedPage"); }, 6));
}

TEST_F(LadderTest, WhoSailsOutIsNoLongerSought) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("matchBtn");
  ASSERT_TRUE(Ladders().IsExistenceMatchState());
  server.Answer([](const msg::CSKraGoToSea&) { return msg::SCKraGoToSea{}; });
  SeaAreaManager::SendCSKraGoToSea(0, 0);
  Advance(0.5);
  // The search has ended already, while the request to sail is held back until the notice is
  // confirmed.
  EXPECT_FALSE(Ladders().IsExistenceMatchState());
  EXPECT_THAT(Texts(), Contains(T("CancelLadderMatch")));
  EXPECT_FALSE(server.Last<msg::CSKraGoToSea>());
  Tap("MessageBoxWindow/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSKraGoToSea>());
}

TEST_F(LadderTest, AnOfferThatNobodyAcceptsEnds) {
  // No search and no news of ladder 4 came before this offer, and it has to be shown all the same.
  // With a time of 3000 the page is gone after 4.3 seconds, and by 10.3 the state is back to
  // Normal.
  Push(msg::SCIntegralMatchSuccess{.matchSucTime = 3000, .areaType = 4});
  Advance(0.1);
  ASSERT_TRUE(FindShown("MatchedPage"));
  EXPECT_EQ(State(), MatchForReady) << "although nothing is known of that ladder";
  Advance(4.2);
  EXPECT_FALSE(FindShown("MatchedPage"));
  Advance(6);
  EXPECT_EQ(State(), Normal);
}

TEST_F(LadderTest, AnOpponentWhoWasCalledOffBehindAnotherPageDoesNotComeBack) {
  // In the first round the match stands and the page must come back from behind the other one; in
  // the second it was called off and must stay away.
  for (const bool isCalledOff : {false, true}) {
    Push(msg::SCIntegralMatchSuccess{.matchSucTime = 9000, .areaType = 4});
    Advance(0.5);
    ASSERT_TRUE(FindShown("MatchedPage"));
    OpenPage("AchievementPage");
    Advance(0.5);
    ASSERT_FALSE(FindShown("MatchedPage"));
    // Both sides are wrapped in Message because the two branches of the conditional need one
    // common type.
    Push(isCalledOff ? Message(msg::SCCancelIntegralMatch{.areaType = 4}) : Message(msg::SCIntegralFightReady{4, 1}));
    Advance(2);
    PageManager::Instance().ClosePage("AchievementPage");
    Advance(0.5);
    EXPECT_EQ(!FindShown("MatchedPage"), isCalledOff);
    if (isCalledOff) continue;
    EXPECT_TRUE(FindShown("MatchedPage/readyTips"));
    // The countdown runs on behind the other page: of 9 seconds 3.5 have passed, and the 5.5 that
    // remain are shown as 6.
    EXPECT_EQ(FindShown("MatchedPage/time")->Get<Text>()->GetText(), "6");
  }
}

TEST_F(LadderTest, NobodyStandsOverTheTownAfterAFightThatWasLeftWhileItLoaded) {
  CommonMethod::OnLadderCompetitionFight();
  Frames(2);
  EXPECT_TRUE(LadderFightVS::IsLoaded());
  // This message may still arrive for an earlier fight while the next one loads, and must be
  // accepted quietly.
  Push(msg::SCFightAutoSetting{.playerUid = Me().playerId});  // of the fight before: no error
  Push(msg::SCFightPlayerExit{});
  EXPECT_FALSE(LadderFightVS::IsLoaded());
}

TEST_F(LadderTest, TheNextOpponentTakesThePlaceOfTheLast) {
  Push(msg::SCPlayerIntegralArena{.areaType = 4,
                                  .playerInfo = msg::IntegralAreaPlayerInfo{.state = msg::IntegralState::MATCH}});
  Advance(0.1);
  EXPECT_TRUE(FindShown("LadderMatchProp"));
  const msg::SCIntegralMatchSuccess found{.matchSucTime = 3000, .areaType = 4};
  Push(found);
  // Moves the first offer on to its confirmed display. The second offer must start again with
  // readyBtn and not inherit that.
  Push(msg::SCIntegralFightReady{4, 2});
  Advance(2.5);
  EXPECT_TRUE(FindShown("MatchedPage/challengeState"));
  Push(found);
  Advance(2.5);
  EXPECT_TRUE(FindShown("MatchedPage/readyBtn"));
  EXPECT_FALSE(FindShown("MatchedPage/challengeState")) << "this one has yet to confirm";
  // By now 4.5 seconds have passed since the second offer with its time of 3000, so both the page
  // and the search in the town are gone.
  Advance(2);
  EXPECT_FALSE(FindShown("MatchedPage"));
  EXPECT_FALSE(FindShown("LadderMatchProp")) << "nobody is being sought any more";
}

TEST_F(LadderTest, WhoLooksAtAnotherLadderKeepsTheirOpponent) {
  const auto told = [](int ladder, msg::IntegralState state) {
    return msg::SCPlayerIntegralArena{.areaType = ladder, .playerInfo = msg::IntegralAreaPlayerInfo{.state = state}};
  };
  Push(told(4, msg::IntegralState::MATCH));
  // News that ladder 5 is free arrives while ladder 4 is searching, and must not end that search,
  // or the offer that follows would be lost.
  Push(told(5, msg::IntegralState::FREE));
  Push(msg::SCIntegralMatchSuccess{.matchSucTime = 3000, .areaType = 4});
  Advance(2.5);
  EXPECT_TRUE(FindShown("MatchedPage/readyBtn"));
}

TEST_F(LadderTest, AnOpponentWhoWasLetPassOnOneLadderIsForgottenOnTheOthers) {
  const auto told = [](int ladder, msg::IntegralState state) {
    return msg::SCPlayerIntegralArena{.areaType = ladder, .playerInfo = msg::IntegralAreaPlayerInfo{.state = state}};
  };
  Push(told(4, msg::IntegralState::MATCH));
  Push(told(5, msg::IntegralState::FREE));
  Push(msg::SCIntegralMatchSuccess{.matchSucTime = 3000, .areaType = 4});
  // Long enough for the offer to run out unanswered and for the state to return to Normal.
  Advance(11);
  EXPECT_EQ(State(), Normal);
  // Ladder 5 starts and ends a search. If ladder 4 were still remembered as matched, the state
  // could not follow this back to Normal.
  Push(told(5, msg::IntegralState::MATCH));
  Push(told(5, msg::IntegralState::FREE));
  EXPECT_EQ(State(), Normal) << "nobody could ever be sought again";
}

TEST_F(LadderTest, APressOnTheShownLadderAsksForItsNewsAndTheLastChoiceCounts) {
  ASSERT_NO_FATAL_FAILURE(Open());
  const auto tabs = FindShown("LadderMatchPageNew/tabs")->GetAllBelow<Toggle>();  // Trio, Practice, Pinnacle
  ASSERT_EQ(tabs.size(), 3u);
  ASSERT_TRUE(tabs[1]->On());
  server.Forget();
  // This tab is already on. Pressing it must not switch it off, yet it asks the server for news
  // again.
  Press(*tabs[1]);
  EXPECT_TRUE(tabs[1]->On());
  Advance(0.2);
  ASSERT_TRUE(server.Last<msg::CSPlayerIntegralArena>());
  EXPECT_EQ(server.Last<msg::CSPlayerIntegralArena>()->type, std::to_underlying(LadderType::PRACTICE));

  // Two choices with no time between them: the second one must win, both in the tabs and in the
  // last request.
  tabs[2]->SetOn(true);
  tabs[0]->SetOn(true);
  Advance(1);
  EXPECT_TRUE(tabs[0]->On());
  EXPECT_EQ(server.Last<msg::CSPlayerIntegralArena>()->type, std::to_underlying(LadderType::Triple));
}

TEST_F(LadderTest, AnotherRankingIsNotTakenForTheLaddersOwn) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // A ranking of another kind arrives without entries. Taking it for the ladder's own would empty
  // the list and show the tip.
  Push(msg::SCGetRankData{.rankType = msg::RankType::LEVEL_RANK});
  Advance(0.1);
  EXPECT_TRUE(FindShown("LadderMatchPageNew/newScroll/nameText"));
  EXPECT_FALSE(FindShown("LadderMatchPageNew/noRankTip"));
}

TEST_F(LadderTest, WildNumbersAndALostLineLeadBackToTheBeginning) {
  // A number that fits no state must leave the controller at Normal.
  Ladders().ladderController->FollowServer(5, -5);
  EXPECT_EQ(State(), Normal);
  // The message carries no player info, and the points then read as 0.
  Push(msg::SCPlayerIntegralArena{.areaType = 5});
  EXPECT_EQ(Ladders().GetLadderZoneInfo(5)->playerInfo.integral, 0);
  Push(msg::SCPlayerIntegralArena{.areaType = 4,
                                  .playerInfo = msg::IntegralAreaPlayerInfo{.state = msg::IntegralState::MATCH}});
  EXPECT_EQ(Ladders().GetMatchInfo()->areaType, 4);
  // Stands for the lost connection. Both the remembered match and the controller's state have to
  // be cleared, as the two checks below show.
  LogicModuleManager::ResetAllModules();
  EXPECT_FALSE(Ladders().IsExistenceMatchState());
  EXPECT_EQ(State(), Normal) << "or the search would go on, for all other ladders";
}

TEST_F(LadderTest, ATaskIsClaimedOnce) {
  OpenPage("LadderDailyTaskPage");
  Advance(1);
  Tap("LadderDailyTaskPage/receiveBtn", 1);
  EXPECT_EQ(server.Last<msg::CSGetIntegralTaskReward>()->taskId, 1);
  EXPECT_TRUE(FindShown("GetPage"));
  const auto rows = FindAll<LadderDailyTaskItem>();
  // Counted after the claim: the claimed row no longer offers its reward, and one other still
  // does.
  EXPECT_EQ(std::ranges::count_if(rows, [](const auto* row) { return row->CanReceive(); }), 1);
}
}
