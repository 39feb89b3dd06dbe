// The screens that end a battle, each after a short real fight.
#include "battle/BattleManager.h"
#include "battle/BattlePVPTestLogic.h"
#include "battle/results/RewardPanel.h"
#include "battle/results/screens/ExploreScore.h"
#include "battle/results/screens/FieldBotResult.h"
#include "battle/results/settlement/BattleResultLevelUpCheck.h"
#include "battle/results/settlement/DetailPanel.h"
#include "battle/units/BattleHeroFollower.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/widgets/Slider.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "protocol/arena.h"
#include "protocol/bloody_fight.h"
#include "protocol/carnival.h"
#include "protocol/explore.h"
#include "protocol/hero.h"
#include "protocol/integral_arena.h"
#include "protocol/kra.h"
#include "protocol/sea_treasure.h"
#include "protocol/secret_place.h"
#include "queries/ExploreDataBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableRaidSailLogBlo.h"
#include "scene/NetSceneReference.h"
#include "startup/GameMain.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"

#include <gmock/gmock.h>
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Not;

// Runs a short fight of a given type to its end and checks the result screen that follows: what it
// shows, which buttons it needs, whether it closes by itself and which page comes next. Most tests
// go through Fight, which lets the server push a settlement as the fight ends and returns once a
// result panel is up or the battle is already gone. Several fights in one test need a wait in
// between until a scene has been entered again. The last tests use single panels and the level
// arithmetic without a battle.
struct ResultScreensTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }

  // Until the result panel has chosen its screen.
  void Fight(FightType type, Message result, bool isWon = true) {
    // The second argument settles the outcome: 1 gives a victory, 500 a defeat.
    auto plan = Skirmish(111001, isWon ? 1 : 500);
    plan.roomType = std::to_underlying(type);
    plan.ended = [this, result](const sample::Referee&) {
      // An empty message stands for a settlement that never comes, so nothing is pushed.
      if (result) server.Push(result);
    };
    AskForFight(plan);
    ASSERT_TRUE(PlayToResult());
    // Some fight types leave without a panel, so the end of the battle also ends the wait.
    // Otherwise it would run into its limit.
    ASSERT_TRUE(Until([] { return FindShown("BattlePanel/resultPanel") || !CurrentBattle(); }, 20));
    Frames(2);
  }
  bool Shows(const char* path, double within = 10) {
    return Until([&] { return FindShown(path) != nullptr; }, within);
  }
  bool Ends(double within = 2) {
    return Until([] { return !CurrentBattle(); }, within);
  }
  static BattleSkipType NextPage() { return NetSceneReference::Instance().lastFightType; }

  // A settlement in which the player rises from level 39 to 40 and five heroes gain experience, of
  // whom only 111001 gains a level, from 30 to 31. The finish list 1, 0, 1 lights the first star
  // and leaves the second dark.
  static msg::RaidSettleInfo Gains() {
    msg::RaidSettleInfo gains{.dropItems = sample::Rewards(1, 4), .finishList = {1, 0, 1}, .beforeExp = 10};
    gains.beforeLevel = 39, gains.currentLevel = 40, gains.currentExp = 50;
    gains.heroShouldAddExp = gains.heroShouldIntimacy = 1;
    for (const int heroId : {111001, 111002, 112001, 112002, 113001}) {
      gains.beforeHeroInfos.push_back(msg::RaidSettleHeroInfo{heroId, 30, 100, 0, 1});
      gains.currentHeroInfos.push_back(msg::RaidSettleHeroInfo{heroId, heroId == 111001 ? 31 : 30, 400, 20, 1});
    }
    return gains;
  }
};

TEST_F(ResultScreensTest, NothingStandsBeforeWhoCheers) {
  constexpr int barricade = 1;
  AskForFight(Skirmish(111001, 1));
  ASSERT_TRUE(Until([] { return CurrentBattle() && !TheBattle().GetAllLeftBattleHeros().empty(); }, 60));
  auto* built = TheBattle().GetAllLeftBattleHeros().front()->CreateFollower(barricade, nullptr);
  // The model is loaded after the follower has been created. Without this wait there might be
  // nothing to hide, and the last check would have no model to look at.
  ASSERT_TRUE(Until([&] { return built->instModel != nullptr; }, 20));
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(Until([] { return FindShown("BattlePanel/resultPanel"); }, 20));
  EXPECT_FALSE(built->instModel->Active());
}

TEST_F(ResultScreensTest, ASettlementCountsUpThenShowsStarsAndRewardsAndLeadsBackOnce) {
  GivenRows(tableRaidStarContionDao, {{1, "Win"}, {2, "Win within {0} rounds"}});
  // Conditions are pairs of an id and its argument. The pair 2,3 takes the second text and puts 3
  // in place of {0}, which gives the line about 3 rounds expected below.
  GivenRows(tableRaidSailLogEpisodeDao, {{.sailLogEpisodeId = 7, .reward = "4,0,500", .starCondition = "1,0;2,3;2,9"}});
  // After the gains come the episode, 7, which selects the row above, and the 2 that must end up
  // in surplusTimes.
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::SailLog, msg::SCSailLogEnterSettle{Gains(), 7, 2}));
  ASSERT_TRUE(Shows("rewardPanel/nextObj"));
  Advance(1);
  Draw("result_settlement");
  // What was missing at level 39, where 10 had already been earned. The gain shown is this plus
  // the 50 earned at level 40.
  const int needed = TableHeroLevelBlo::GetPlayerExpByLevel(39) - 10;
  for (const std::string& shown : {fmt::format("+{}", needed + 50), std::string("Captain, level 40"), std::string("31"),
                                   std::string("+300"), std::string("Win within 3 rounds")}) {
    EXPECT_THAT(Texts(), Contains(shown));
  }
  EXPECT_TRUE(FindShown("startImage/1/lit") && !FindShown("startImage/2/lit"));
  EXPECT_TRUE(FindShown("passRewardItem"));
  EXPECT_EQ(Role().surplusTimes, 2);

  Press("rewardPanel/nextObj");
  EXPECT_EQ(NextPage(), BattleSkipType::Saillog);
  EXPECT_TRUE(Ends());
}

TEST_F(ResultScreensTest, TapsHurryASettlementAndOneInTheFieldEndsByItself) {
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::FieldPveCopy, msg::SCSceneBattleResult{.raidSettleInfo = Gains()}));
  // The first tap skips the counting and brings up the rewards at once. A later one hurries the
  // items along, so that nextObj appears within 0.8 seconds.
  Press("winNextButton");
  ASSERT_TRUE(FindShown("rewardPanel"));
  Advance(1.1);
  Press("ClickBoxShowButton");
  EXPECT_TRUE(Shows("rewardPanel/nextObj", 0.8));
  EXPECT_TRUE(FindShown("rewardPanel/3/icon"));
  // Nothing presses nextObj here: a fight in the field has to close its screen on its own.
  EXPECT_TRUE(Ends(2));
}

TEST_F(ResultScreensTest, ADefeatWaitsForAChoiceExceptInTheField) {
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::TaskFight, {}, false));
  // Six seconds without input must not close this defeat, whereas the one in the field at the end
  // closes by itself between 3.5 and 5 seconds.
  EXPECT_FALSE(Ends(6));
  Draw("result_defeat");
  EXPECT_TRUE(FindShown("faildGameObjSecond/advice"));
  Press("faildGameObjSecond/leaveBtn");
  ASSERT_TRUE(Ends());
  // The next fight is asked for from a scene, so the old one must be fully entered first. The
  // pointer is tested before TheScene is used, because there is a moment without a current scene.
  ASSERT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().HasEntered(); }));

  ASSERT_NO_FATAL_FAILURE(Fight(FightType::DiscussFight, {}, false));
  EXPECT_TRUE(Shows("faildGameObjSecond", 4));
  EXPECT_FALSE(FindShown("faildGameObjSecond/advice")) << "who has lost a duel goes back to where it began";
  Press("faildGameObjSecond/leaveBtn");
  ASSERT_TRUE(Ends());
  ASSERT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().HasEntered(); }));

  ASSERT_NO_FATAL_FAILURE(Fight(FightType::FieldPveCopy, {}, false));
  EXPECT_FALSE(Ends(3.5));
  EXPECT_TRUE(Ends(1.5));
}

TEST_F(ResultScreensTest, AVictoryWithoutItsMessageOrWithoutDropsLocksNobodyIn) {
  // Two victories whose settlement never comes and one whose settlement is empty. None is tapped,
  // so each must end by itself within 3 seconds, or the player would be stuck.
  const std::pair<FightType, Message> cases[] = {{FightType::TaskFight, {}},
                                                 {FightType::SecretPlaceFight, {}},
                                                 {FightType::PersonCanival, msg::SCCelebrationPersonTrailSettle{}}};
  for (const auto& [type, result] : cases) {
    ASSERT_NO_FATAL_FAILURE(Fight(type, result));
    ASSERT_TRUE(Ends(3)) << std::to_underlying(type);
    ASSERT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().HasEntered(); }));
  }
}

TEST_F(ResultScreensTest, AFightOnARunMapIsSettledOnlyWithTheWholeCopy) {
  // Winning one fight of the map brings only the remaining health, 35 percent, which is kept as
  // 0.35 in a static field that outlasts the battle.
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::Raid_Run_Copy, msg::SCRunMapRaidFightFinish{.hpPercent = 35}));
  EXPECT_TRUE(Shows("winButNoSettleBtn"));
  EXPECT_FALSE(FindShown("heroExpPanel"));
  EXPECT_FLOAT_EQ(GameMain::hpPer, 0.35f);
  // The settlement of the whole map arrives while the screen of the single fight is still open. By
  // the time the button is pressed, the health carried over has to be back at 1.
  server.Push(msg::SCRunMapRaidSettle{Gains(), 1});
  Advance(0.5);
  Press("winButNoSettleBtn");
  EXPECT_EQ(GameMain::hpPer, 1);
  EXPECT_TRUE(Ends());
}

TEST_F(ResultScreensTest, ABloodyFightShowsHowFitTheCrewIs) {
  msg::SCBloodyFightBattleSettle settle{.raidSettleInfo = Gains()};
  // The sliders show the last two numbers of the first hero: 0.5 as it stands and 60 as 0.6. The
  // second hero would give 1 and 0.3, and the earlier pair 0.8 and 0.1.
  settle.heroSettleDatas = {msg::BloodyFightHeroSettleData{111001, 0.8, 10, 0.5, 60},
                            msg::BloodyFightHeroSettleData{112001, 0.9, 0, 1, 30}};
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::BloodyFight, settle));
  ASSERT_TRUE(Shows("rewardPanel/nextObj"));
  Draw("result_bloody");
  EXPECT_FLOAT_EQ(FindShown("stateBg/heroHpSlider")->Get<Slider>()->Value(), 0.5f);
  EXPECT_FLOAT_EQ(FindShown("stateBg/heroAngerSlider")->Get<Slider>()->Value(), 0.6f);
  // The gains do contain experience, yet this screen must leave it out.
  EXPECT_FALSE(FindShown("expBg"));
}

TEST_F(ResultScreensTest, TheArenaShowsBothPlayersAndThenItsRewards) {
  const msg::ArenaFightPlayerData mine{sample::PlayerOf(server).Display(), true, 12}, other{sample::Other(2), false, 0};
  ASSERT_NO_FATAL_FAILURE(
      Fight(FightType::Challenge, msg::SCArenaFightResult{0, true, mine, other, sample::Rewards()}));
  // The two players come first. The rewards, and any button to leave, must not be there yet.
  EXPECT_FALSE(FindShown("maskBtn") || FindShown("rewardPanel"));
  ASSERT_TRUE(Shows("rewardPanel/nextObj"));
  Advance(0.5);
  Draw("result_arena");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Up by 12", "Same rank", "Victory"}));
  EXPECT_FALSE(FindShown("effectLose"));
  Press("rewardPanel/nextObj");
  EXPECT_EQ(NextPage(), BattleSkipType::ArenaPage);
  ASSERT_TRUE(Ends());
  ASSERT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().HasEntered(); }));

  // The players change places in the message and the flag is false, so the screen has to show the
  // defeat with its advice.
  ASSERT_NO_FATAL_FAILURE(
      Fight(FightType::Challenge, msg::SCArenaFightResult{0, false, other, mine, sample::Rewards()}, false));
  Advance(1);
  Draw("result_arena_lost");
  EXPECT_THAT(Texts(), Contains(T("Result_Advice")));
}

TEST_F(ResultScreensTest, AFightForTreasureCanBeLeft) {
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::TreasureSeaFight, msg::SCHideTreasureFightSettle{}));
  Press("maskBtn");
  EXPECT_TRUE(Ends());
}

TEST_F(ResultScreensTest, IdleFleetsKeepWhatTheyCollectedAlsoWhenTheyLose) {
  const msg::SCKraPlaceBattleSettle settle{sample::Rewards(), 104};
  // The fight is lost, but the settlement still holds rewards, so the reward panel has to follow
  // the fail panel.
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::KRAHangUp, settle, false));
  ASSERT_TRUE(Shows("failPanel"));
  ASSERT_TRUE(Shows("rewardPanel/nextObj"));
  Draw("result_idle_lost");
  EXPECT_THAT(Texts(), Contains("Collected on the way"));
  Press("rewardPanel/nextObj");
  EXPECT_TRUE(Ends());
}

TEST_F(ResultScreensTest, IdleFleetsSailOnWithoutASettlement) {
  // The missing settlement is logged as an error, which must be announced before the fight. The
  // screen then closes without a tap.
  ExpectError("KRAHangUp");
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::KRAHangUp, {}));
  EXPECT_TRUE(Ends(10));
}

TEST_F(ResultScreensTest, TheSecretPlaceMarksOnlyWhatIsARecord) {
  ASSERT_NO_FATAL_FAILURE(Fight(FightType::SecretPlaceFight, msg::SCSecretPlaceFightSettle{4200, 5, 9000, 4200, 4800}));
  ASSERT_TRUE(Shows("winNextButton"));
  Advance(0.5);
  Draw("result_secret_place");
  // Only one of the three marks may be lit. The message holds 4200 twice, and both have to appear
  // as numbers whether marked or not.
  EXPECT_TRUE(FindShown("WeekAllScoreNew") && !FindShown("weekMaxNew") && !FindShown("curScoreNew"));
  EXPECT_EQ(std::ranges::count(Texts(), "4200"), 2);
}

TEST_F(ResultScreensTest, AnExploreBossScoresItsConditionsAndFalls) {
  GivenRows(tableExploreBossDao, {{.bossId = 1, .BossInfoId = 1}});
  GivenRows(tableBossInfoDao, {{.BossId = 1, .BossIcon = "hero_190003", .BossName = "Old Sawtooth"}});
  GivenRows(tableExploreExtraScoreDao, {{.id = 1, .score = 7}});
  // Conditions 3 and 4 are the difficult ones, which the screen's details list apart from 1 and 2.
  GivenRows(tableExploreExtraConditionPoolDao, {{.id = 1, .extraScore = 100, .alias = "Nobody falls"},
                                                {.id = 2, .extraScore = 200, .alias = "Chain ten blows"},
                                                {.id = 3, .isDifficult = 2, .extraScore = 1000},
                                                {.id = 4, .isDifficult = 2, .extraScore = 2000}});
  // The two lists run in parallel: conditions 1, 4 and 99 are met, 2 and 3 are not. No row exists
  // for 99, so it must be passed over.
  msg::SCExploreFightSettle settle{sample::Rewards(), {0, 1, 0, 1, 1}, {2, 1, 3, 4, 99}};
  // The total is 50 for health, 3 times 7 for the extra score, 100 for condition 1 and 2000 for
  // condition 4, which makes 2171. The screen splits it into 2071 and 100, and since it beats 900
  // it is a record.
  settle.currSocre = 2171, settle.historySocre = 900, settle.totalHp = 50'000, settle.hpScore = 50;
  settle.extraScoreId = {1}, settle.extraScoreNum = {3};
  EXPECT_EQ(ExploreScore(settle).details.conditionIds, (std::vector{4, 3}));
  const msg::PlayerFormation crew{{msg::FormationItem{.heroId = 111001}, msg::FormationItem{.heroId = 112002}}};
  server.Answer([&](const msg::CSGetCommonFormation&) {
    return msg::SCGetCommonFormation{{msg::CommonFormationData{44, crew}}};
  });

  ASSERT_NO_FATAL_FAILURE(Fight(FightType::ExploreSystemFight, settle));
  ASSERT_TRUE(Shows("defeatedEffect", 20));
  Advance(1);
  Draw("result_explore");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"2071", "100", "2171", "Record!", "+100"}));
  // Condition 2 was not met, so its 200 points must not be shown as gained.
  EXPECT_THAT(Texts(), Not(Contains("+200")));
}

TEST_F(ResultScreensTest, ATestFightStartsUnaskedAndCanBeLeft) {
  // The server starts the fight while answering the request, before the reply goes out, so the
  // client enters a battle it never asked for by the usual way.
  server.Answer([this](const msg::CSPveFightTest&) {
    sample::StartFight(server, Skirmish());
    return msg::SCPveFightTest{};
  });
  BattlePVPTestLogic::FightPve(1);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(Shows("resultPanel/next", 20));
  Advance(1.5);
  Draw("result_test_fight");
  EXPECT_TRUE(FindShown("resultPanel/prefab/heroLevel") && FindShown("stareffect/lit"));
  Press("resultPanel/next");
  EXPECT_TRUE(Ends());
}

TEST_F(ResultScreensTest, ThePiecesThatOtherPagesUseWorkOutsideOfABattle) {
  Node& screen = MakeNode("screen", &PageManager::Instance().node);
  screen.GetOrAdd<Rect>().Stretch();
  const std::string folder = "restobundle/UI/FightResult/";
  auto& strip = *Spawn<FieldBotResult>(folder + "FieldBotResult", screen);
  strip.node.rect->SetAnchored({0, 280});
  strip.SetData({.raidSettleInfo = msg::RaidSettleInfo{.dropItems = sample::Rewards(1, 3)}});
  EXPECT_EQ(strip.node.GetAllBelow<RewardItemInfo>().size(), 3u);
  EXPECT_FALSE(FindShown("notAward"));
  auto gains = Gains();
  gains.coin = 777;
  Spawn<DetailPanel>(folder + "DetailPanel", screen)->SetData(gains, {});

  int closed = 0;
  auto& rewards = *Spawn<RewardPanel>(folder + "RewardPanel", screen);
  // One of these items has an amount of zero, and there is no action to call on closing.
  rewards.SetData({sample::Item(214011, 30), sample::Item(214011, 0)}, false, {});
  // The same panel is filled again before the first filling has run its course. After 4 seconds
  // without a tap the action must have run exactly once, so the earlier filling may not trigger it
  // too.
  rewards.SetData(sample::Rewards(), false, [&] { ++closed; });  // only its action counts
  EXPECT_EQ(rewards.node.GetAllBelow<RewardItemInfo>().size(), 8u);
  Advance(4);
  EXPECT_EQ(closed, 1);
  EXPECT_THAT(Texts(), Contains("777"));
  // Rewards may also be given as bare sprite names with amounts, one icon for each name.
  rewards.SetData({.otherSpriteNames = {"item_chest", "item_key"}, .otherNums = {1, 2}}, {}, false, 0.2f);
  ASSERT_TRUE(Shows("nextObj"));
  Draw("result_pieces");
  EXPECT_EQ(rewards.node.GetAllBelow<CommonIcon>().size(), 2u);
  // The node hangs below the page manager, so it has to be removed by hand, and at once, to leave
  // nothing for later tests.
  DestroyNow(&screen);
}

struct LevelUpTest : Play {};

TEST_F(LevelUpTest, AGainIsCutIntoOneSegmentForEachLevel) {
  GivenRows(tablePlayerLevelExpDao,
            {{.level = 1, .upGradeExp = 100}, {.level = 2, .upGradeExp = 200}, {.level = 3, .upGradeExp = 400}});
  using BattleResultLevelUpCheck::CheckPlayerLevelUp;
  // From 25 of 100 at level 1 to 40 of 400 at level 3. The first segment runs from 0.25 to 1 and
  // adds 75, the second fills all 200 of level 2, and the third runs from 0 to 40/400 = 0.1.
  // Together they add 75 + 200 + 40 = 315, the total that addValue holds.
  const auto way = CheckPlayerLevelUp({.beforeExp = 25, .beforeLevel = 1, .currentExp = 40, .currentLevel = 3});
  ASSERT_EQ(way.size(), 3u);
  EXPECT_EQ(std::tuple(way[0].startValue, way[0].endValue, way[0].arenAddValue), std::tuple(0.25f, 1.f, 75));
  EXPECT_EQ(std::tuple(way[2].startValue, way[2].endValue, way[2].allNum), std::tuple(0.f, 0.1f, 400));
  EXPECT_EQ(way[1].addValue, 315);
  // A level that falls gives no segments, and an absurd span is capped, so that bad numbers can't
  // make the list grow without bound.
  EXPECT_TRUE(CheckPlayerLevelUp({.beforeLevel = 3, .currentLevel = 2}).empty());
  EXPECT_LT(CheckPlayerLevelUp({.beforeLevel = -5, .currentLevel = INT32_MAX}).size(), 2000u);
}
}
