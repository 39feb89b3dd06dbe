/*
 * Covers the ladder war from its pages in the town to bets, cheers, the player's own bouts and the
 * winners. LadderCompetitionManager keeps the tree of matches and the model of the pairing that is
 * open; the pages draw from both. Some tests let the server's world play the war, others fix one
 * pairing with GivenPairing, which has to run before OpenPairing asks for it. What a bout allows
 * depends on who is looking and on the clock, so many checks come after a set time has passed.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/pvp/competition/OnceLadderCompetitionPage.h"
#include "features/pvp/ladder_war/UILadderWarReviewPage.h"
#include "features/pvp/ladder_war/UILadderWarWinnerPage.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderWarPageFacade.h"
#include "kit/game/InBattle.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/World.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"
#include "startup/LoginLife.h"
#include "ui/boxes/ReadyFightWindow.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using enum RaceType;

struct LadderWarTest : InBattle {
  static LadderCompetitionManager& War() { return LadderCompetitionManager::Instance(); }
  // Moves the server's world on at each poll, since announcements and fights come from there. The
  // limit has no default because the waits here differ widely.
  bool UntilServerHas(const std::function<bool()>& done, double limit) {
    return Until([&] { return sample::WorldOf(server).Step(), done(); }, limit);
  }
  // Counts from 0 and looks the cells up anew each time, so the node is a current one. An index
  // past the last bout throws.
  static Node& Bout(size_t index) {
    return FindShown("OnceLadderCompetitionPage")->GetAllBelow<ChampionPKCell>().at(index)->node;
  }
  // Bouts share the names of their buttons, so the search stays inside one part instead of
  // covering the whole screen.
  void TapIn(const Node& part, std::string_view button, double seconds = 0.5) {
    Press(*part.FindDeep(button));
    Advance(seconds);
  }
  // Prepares the server's answer for group 9 and opens nothing. The bouts last 10 minutes and
  // begin 15 minutes apart: with -1 the first began a minute ago and has 9 left, and the second
  // starts in 14. They are reported as PREPARE whatever the clock says, so a page that shows a
  // running fight must have worked it out from the times.
  void GivenPairing(double minutesToStart, int64_t leftId = 1, int64_t rightId = 2) {
    // InHours takes hours, hence the division.
    const int64_t start = sample::InHours(minutesToStart / 60);
    msg::SCOnceLadderCompetitionData match;
    for (const int64_t id : {leftId, rightId}) {
      match.playerDatas.push_back(msg::LadderCompetitionPlayerData{
          .displayInfo = msg::PlayerDisplayInformation{.playerId = id, .nickName = fmt::format("Captain {}", id)},
          .isLeft = id == leftId,
          .supportNum = 5});
    }
    for (int i = 0; i < 3; ++i) {
      match.competitionDatas.push_back(msg::OnceCompetitionData{.state = msg::CompetitionState::PREPARE,
                                                                .index = i + 1,
                                                                .startTime = start + i * 900'000,
                                                                .endTime = start + i * 900'000 + 600'000,
                                                                .groupId = 9});
    }
    server.Answer([match](const msg::CSOnceLadderCompetitionData&) { return match; });
  }
  void OpenPairing() {
    // The group must be the one GivenPairing puts into its bouts.
    OpenPage<OnceLadderCompetitionPage>({.VSGroupId = 9, .raceType = Race8, .regionInfo = 2});
    Advance(0.5);
  }
};

TEST_F(LadderWarTest, FromTheTownToABetThatIsPaidAndARecordingThatPlays) {
  Tap("ladderTopWarBtn", 1);
  ASSERT_TRUE(FindShown("OnceLadderCompetitionPage")) << "the player's own match comes first";
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_PeakBetter", 4)));
  Tap("treeBtn", 1);
  ASSERT_TRUE(FindShown("UILadderWarTopRacePage"));

  // A bet on somebody of the other match.
  const int64_t gold = Coins().GetGold();
  Tap("UILadderWarTopRacePage/group1/cellRes/0/btn");
  Tap("popMenu/betBtn");
  EXPECT_THAT(Texts(), Contains(T("LadderWar_BetSecNotice", 250, 100)));
  Tap("BtnOK");
  EXPECT_EQ(Coins().GetGold(), gold - 100);
  EXPECT_TRUE(FindShown("group1/cellRes/0/BetIcon"));
  // The same player once more: the notice now speaks of a bet that was already placed.
  Tap("UILadderWarTopRacePage/group1/cellRes/0/btn");
  Tap("popMenu/betBtn");
  EXPECT_THAT(Texts(), Contains(T("LadderWar_BetDuplicateNotice", 250)));
  Tap("BtnOK");

  // A match that is over, in one of the regions.
  Tap("backBtn", 1);
  ASSERT_TRUE(FindShown("UILadderWarTreeViewPage"));
  Tap("regionBtns/2/toggle");
  Tap("group6/checkBtn", 1);
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_Better", "C", 8)));
  TapIn(Bout(0), "Watch");
  EXPECT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  // Reaching the attack is not enough; the battle has to be a recording and not a fight of the
  // player's own.
  EXPECT_TRUE(TheBattle().IsReplay());
}

TEST_F(LadderWarTest, TheOwnBoutIsAnnouncedFoughtAndCounted) {
  LadderWarPageFacade::Open();
  Advance(1);
  TapIn(Bout(0), "ChangePosition", 1);
  ASSERT_TRUE(FindShown("FormationLPOperatePage"));
  // The formation page is closed again before the wait for the announcement.
  PageManager::Instance().ClosePage("FormationLPOperatePage");
  ASSERT_TRUE(UntilServerHas([] { return FindShown("ReadyFightWindow"); }, 40));
  // Taken before the player enters. The start of the first bout must not lie before this moment,
  // even when the second bout is next.
  const int64_t begun = sample::Now();
  Tap("ReadyFightWindow/readyBtn", 0.1);
  ASSERT_TRUE(PlayToResult());
  EXPECT_TRUE(Until([] { return !FindShown("quickTalk"); }, 5)) << "nobody talks into the result";
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("OnceLadderCompetitionPage"); }, 10)) << "the page comes back";
  Advance(1);
  // One bout is over, so the series stands at the second.
  EXPECT_EQ(War().onceLadderCompetitionModel.GetOnceLadderCompetSession(), 2);
  EXPECT_GE(War().onceLadderCompetitionModel.GetCurrentSessionStartTime(1), begun) << "it stays when it was";
  EXPECT_TRUE(UntilServerHas([] { return FindShown("ReadyFightWindow"); }, 40)) << "the second bout is announced, too";
}

TEST_F(LadderWarTest, WhoWinsTheirMatchesStandsOnThePodium) {
  // Runs only when LONG_TESTS is set.
  if (!getenv("LONG_TESTS")) GTEST_SKIP() << "it takes at least four fights";
  LadderWarPageFacade::Open();
  Advance(1);
  // The facade is opened again after each fight and leads to the winners' page once the war is
  // over. The bound of 20 ends the loop if that does not happen, and the check of the winner's
  // name then fails.
  for (int fight = 0; fight < 20 && !FindShown("UILadderWarWinnerPage"); ++fight) {
    ASSERT_TRUE(UntilServerHas(
        [] { return FindShown("OnceLadderCompetitionPage/Enter") || FindShown("ReadyFightWindow/readyBtn"); }, 60));
    // Either button may be there; the announcement goes first when both are.
    Tap(FindShown("ReadyFightWindow/readyBtn") ? "ReadyFightWindow/readyBtn" : "OnceLadderCompetitionPage/Enter", 0.1);
    ASSERT_TRUE(PlayToResult());
    ASSERT_TRUE(LeaveResult());
    LadderWarPageFacade::Open();
    Advance(1);
  }
  EXPECT_THAT(Texts(), Contains(T("LadderWar_WinnerName", sample::ownServer, Me().playerName)));
}

TEST_F(LadderWarTest, TheWayInDependsOnTheStage) {
  using enum LadderWarTreeData::PlayerJoinType;
  // Pairs who the player is and how far the war has come with the page that should open. Viewers
  // and racers are led by the stage, while somebody who takes no part gets no page even during
  // Race8.
  const struct {
    LadderWarTreeData::PlayerJoinType join;
    RaceType stage;
    std::string leadsTo;
  } cases[] = {
      {Viewer, RaceNone, ""},
      {Viewer, Race8, "UILadderWarTreeViewPage"},
      {Viewer, Race4, "UILadderWarTopRacePage"},
      {Viewer, RaceEnd, "UILadderWarWinnerPage"},
      {Racer, RaceNone, ""},
      {Racer, Race8, "UILadderWarTreeViewPage"},
      {Racer, RaceEnd, "UILadderWarWinnerPage"},
      {None, Race8, ""},
  };
  // A player with id 0 marks an empty place in the group.
  const msg::LadderWarPlayerSimpleInfo known{.playerId = 5}, nobody{.playerId = 0};
  for (const auto& [join, stage, leadsTo] : cases) {
    server.Reply(msg::SCLadderWarInfo{
        .joinType = std::to_underlying(join),
        .raceProgressType = std::to_underlying(stage),
        .regionInfo = {msg::LadderWarRegionInfo{1, {msg::LadderWarRaceGroupInfo{7, {known, nobody}, 3}}}},
        .myGrpId = 7});
    // A handler that sends nothing, so that no other info takes the place of the one given for
    // this case.
    server.Answer([](const msg::CSLadderWarInfo&) {});
    LadderWarPageFacade::Open();
    Advance(0.5);
    const Page* page = PageManager::Instance().CurrentPage();
    // No page, or one that has nothing to do with the war, counts as leading nowhere.
    EXPECT_EQ(page && page->Name().contains("LadderWar") ? page->Name() : "", leadsTo) << std::to_underlying(stage);
    PageManager::Instance().ClosePage(leadsTo);
    Frames(2);
  }
  // The season ends at this moment. The facade then tells the player so and does not ask the
  // server.
  War().baseInfo.seasonEndTime = sample::Now();
  server.Forget();
  LadderWarPageFacade::Open();
  Frames(2);
  EXPECT_THAT(Texts(), Contains(T("LadderWar_NotInSeason")));
  EXPECT_FALSE(server.Last<msg::CSLadderWarInfo>());
}

TEST_F(LadderWarTest, CheersAreHeardUntilTheFightersNeedSilence) {
  // One minute to the start, which the test walks through: cheering is open at first, closed after
  // 50 seconds, and the fight is on after 60.
  GivenPairing(1);
  OpenPairing();
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_GetReady")));
  Tap("OnceLadderCompetitionPage/right/support");
  Tap("BtnOK");
  EXPECT_EQ(server.Last<msg::CSLadderCompetitionSupport>()->playerId, 2);
  EXPECT_EQ(War().onceLadderCompetitionModel.supportPlayerId, 2);
  // Both began with 5 supporters. The 3 for the first is lower and is ignored, the 9 for the
  // second is taken.
  Push(msg::SCLadderCompetitionSupportRefresh{{msg::SupportPlayerData{1, 3}, msg::SupportPlayerData{2, 9}}});
  EXPECT_EQ(War().onceLadderCompetitionModel.ladderCompetitionPlayerDatas.at(1).supportNum, 5) << "they never shrink";
  EXPECT_EQ(War().onceLadderCompetitionModel.ladderCompetitionPlayerDatas.at(2).supportNum, 9);
  Tap("OnceLadderCompetitionPage/left/support");
  EXPECT_THAT(Texts(), Contains(T("LadderWar_HasSupport")));

  Advance(50);
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_Prepare")));
  // Without this the refusal would be the one for having cheered before, and the one for being
  // late would go untested.
  War().onceLadderCompetitionModel.supportPlayerId = 0;
  Tap("OnceLadderCompetitionPage/left/support");
  EXPECT_THAT(Texts(), Contains(T("LadderWar_OutSupport")));
  Advance(10);
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_Fighting")));
  // The server still says PREPARE for this bout; its start time has passed.
  EXPECT_TRUE(Bout(0).FindDeep("Fighting")->ActiveInTree()) << "by the clock alone";
}

TEST_F(LadderWarTest, WhoFightsEntersOnceAndOthersWatch) {
  // The bout began a minute ago and the player is on the left, so there is something to enter.
  GivenPairing(-1, Me().playerId);
  OpenPairing();
  server.Forget();
  // The request stays unanswered, so the second tap comes while the first is still pending and
  // must not send another.
  server.Answer([](const msg::CSLadderCompetitionFightingEnter&) {});
  TapIn(Bout(0), "Enter", 1);
  TapIn(Bout(0), "Enter");
  EXPECT_EQ(std::ranges::count_if(
                server.Received(),
                [](const auto& message) { return message.template As<msg::CSLadderCompetitionFightingEnter>(); }),
            1);
  EXPECT_FALSE(Bout(0).FindDeep("Watch")->ActiveInTree());
  PageManager::Instance().ClosePage("OnceLadderCompetitionPage");

  // Now two strangers, five minutes before the start: watching is offered but answered with a tip.
  GivenPairing(5);
  OpenPairing();
  TapIn(Bout(0), "Watch");
  EXPECT_THAT(Texts(), Contains(T("OnceLadderTips_Prepare")));
}

TEST_F(LadderWarTest, ASeriesKnowsWhereItStands) {
  using enum msg::CompetitionState;
  // The session is the number, from 1, of the bout that counts now. After one finished bout it is
  // 2, when the three are finished it stays at 3, and without bouts it is 0. The unknown state 9
  // is passed over, which leaves the finished first bout as the answer.
  const struct {
    std::vector<int> bouts;
    int state, session;
  } cases[] = {{{FINISH, PREPARE, PREPARE}, PREPARE, 2},
               {{FINISH, FIGHTING, PREPARE}, FIGHTING, 2},
               {{FINISH, FINISH, FINISH}, FINISH, 3},
               {{PREPARE, PREPARE, PREPARE}, PREPARE, 1},
               {{FINISH, 9}, FINISH, 1},
               {{}, PREPARE, 0}};
  for (const auto& [bouts, state, session] : cases) {
    msg::SCOnceLadderCompetitionData match;
    for (const int bout : bouts) {
      match.competitionDatas.push_back(
          msg::OnceCompetitionData{.state = bout, .index = static_cast<int>(match.competitionDatas.size()) + 1});
    }
    OnceLadderCompetitionModel model;
    model.SetMainData(match);
    EXPECT_EQ(model.GetOnceLadderCompetitionState(), state);
    EXPECT_EQ(model.GetOnceLadderCompetSession(), session);
  }
}

TEST_F(LadderWarTest, NothingOfAnotherRegionOrPairingStaysWhereTheServerTellsLess) {
  msg::LadderWarRegionInfo region{.regionId = 1, .progressTime = {sample::Now()}};
  const msg::LadderWarPlayerSimpleInfo known{.playerId = 5,
                                             .displayInfo = msg::PlayerDisplayInformation{.nickName = "Known"}};
  region.raceGrp = {msg::LadderWarRaceGroupInfo{7, {known, known}, 3}};
  OpenPage("UILadderWarTreeViewPage");
  // Tells of one region with one group. Anything shown for another region would be left over from
  // it.
  Push(msg::SCLadderWarInfo{.raceProgressType = 3, .regionInfo = {region}});
  EXPECT_THAT(Texts(), Contains("Known"));
  Tap("regionBtns/1/toggle");
  EXPECT_THAT(Texts(), Not(Contains("Known")));
  // This group has no players in the chosen region, so a notice appears instead of a pairing.
  Tap("group0/checkBtn");
  EXPECT_THAT(Texts(), Contains(T("LadderWar_NotArriveWinner")));

  GivenPairing(5);
  OpenPairing();
  // From here on the page gets no data for a new pairing and goes on showing the old one. A cheer
  // would then go to somebody of group 9 while group 10 is open, so no confirmation may appear.
  server.Ignore<msg::CSOnceLadderCompetitionData>();
  OpenPage<OnceLadderCompetitionPage>({.VSGroupId = 10, .raceType = Race8, .regionInfo = 2});
  server.Forget();
  Tap("OnceLadderCompetitionPage/right/support");
  EXPECT_FALSE(FindShown("BtnOK")) << "whom the page still shows fights elsewhere";
  // An empty pairing has nobody to cheer for, so the buttons go as well.
  Push(msg::SCOnceLadderCompetitionData{});
  EXPECT_FALSE(FindShown("OnceLadderCompetitionPage/support"));
}

TEST_F(LadderWarTest, AFightThatIsAnnouncedTwiceHasOneWindow) {
  OpenPage("UILadderWarTopRacePage");
  const msg::SCReadyFightWindow window{
      .readyTime = sample::InHours(0.01),
      .playerReadyDatas = {msg::LadderCompetitionReadyData{msg::PlayerDisplayInformation{.playerId = 5}, 1}}};
  Push(window);
  Push(window);
  ASSERT_TRUE(FindShown("ReadyFightWindow"));
  // Counts the windows under the common parent, because FindShown returns one node and would not
  // reveal a second.
  EXPECT_EQ(FindShown("ReadyFightWindow")->Parent()->GetAllBelow<ReadyFightWindow>().size(), 1u);
}

TEST_F(LadderWarTest, RewardsAreAskedForOnce) {
  // The page is opened twice. The second time it must show its rewards without a new request.
  for (const bool isFirst : {true, false}) {
    server.Forget();
    OpenPage("UILadderWarRewardPage");
    Advance(0.5);
    EXPECT_EQ(server.Last<msg::CSLadderWarRewardRequest>() != nullptr, isFirst);
    EXPECT_THAT(Texts(), Contains(T("LadderWar_RewardType1")));
    PageManager::Instance().ClosePage("UILadderWarRewardPage");
  }
}

TEST_F(LadderWarTest, ABetThatFailsIsNotMarked) {
  server.Reply(msg::SCLadderWarGuessRequest{.succ = 0});
  // The server's own handler is silenced, so that it cannot accept the bet.
  server.Answer([](const msg::CSLadderWarGuessRequest&) {});
  OpenPage("UILadderWarTopRacePage");
  // The page is opened by name and not through the facade, so the test asks for the matches
  // itself.
  Ask(msg::CSLadderWarInfo{});
  Advance(1);
  Tap("group1/cellRes/0/btn");
  Tap("popMenu/betBtn");
  Tap("BtnOK");
  // The request did go out, so the missing icon is due to the refusal and not to a bet that was
  // never placed.
  EXPECT_TRUE(server.Last<msg::CSLadderWarGuessRequest>());
  EXPECT_FALSE(FindShown("group1/cellRes/0/BetIcon"));
}

TEST_F(LadderWarTest, TheReviewCallsNobodyBeatenWhoIsYetToFight) {
  OpenPage("UILadderWarReviewPage");
  Ask(msg::CSLadderWarInfo{});
  Advance(1);
  // Matches that are still to come have no winner yet, and that must not be read as a defeat.
  EXPECT_FALSE(FindShown("UILadderWarReviewPage/failIcon"));
  const auto matches = FindShown("UILadderWarReviewPage")->GetAllBelow<UII_LadderWarReviewCell>();
  ASSERT_EQ(matches.size(), 4u);
  TapIn(matches[2]->node, "reviewBtn");
  EXPECT_THAT(Texts(), Contains(T("OnceLadder_PeakBetter", 4)));
}

TEST_F(LadderWarTest, ALostLineForgetsThePairingButNotWhichFormationIsEdited) {
  GivenPairing(5);
  OpenPairing();
  auto& model = War().onceLadderCompetitionModel;
  // Set by hand to a value the reset could change. The pairing belongs to the connection and is
  // dropped; which formation is being edited has to survive.
  model.ladderCompetitionFormationData.curFormationType = CCommonFormationType::LADDER_COMPETITION_FIGHT2;
  LogicModuleManager::ResetAllModules();
  EXPECT_TRUE(model.ladderCompetitionPlayerDatas.empty());
  EXPECT_EQ(model.ladderCompetitionFormationData.curFormationType, CCommonFormationType::LADDER_COMPETITION_FIGHT2);
}

TEST_F(LadderWarTest, WinnersCelebrateAndThePlaceOfNobodyStaysEmpty) {
  UILadderWarWinnerPage::Sample();
  // Takes one winner away before the page is built. Two figures must remain, with none for the
  // missing one.
  War().warTreeData.winnerInfo.pop_back();
  OpenPage("UILadderWarWinnerPage");
  Advance(3);
  EXPECT_THAT(Texts(), Contains(HasSubstr("[S1] Captain")));
  EXPECT_EQ(FindShown("UILadderWarWinnerPage")->GetAllBelow<LadderWarWinner>().size(), 2u);
  // Once the celebration has run its course, the page no longer counts as opened for the first
  // time.
  Advance(30);
  EXPECT_FALSE(UILadderWarWinnerPage::FirstOpenLadderWarWinner);
}
}
