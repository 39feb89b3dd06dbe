/*
 * Plays through the boss exploration pages with taps and elapsed time, then checks what is on
 * show, what the server last received and what ExploreDataManager holds. The first test follows
 * the whole path from a card through a battle and back to ExploreSystemPage, so its later steps
 * depend on its earlier ones. The others open a page and look at one behaviour there: refreshed
 * conditions, the state before the start, the shop, the order of rows, the saved line-up and a
 * reward.
 */
#include <gmock/gmock.h>

#include "battle/units/BattleHero.h"
#include "features/challenges/explore/ExploreExtraConditionDetailPage.h"
#include "features/challenges/ExploreDataManager.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;

struct ExploreBossTest : InBattle {
  void Open() {
    OpenPage("ExploreSystemPage");
    Advance(2);
  }
};

TEST_F(ExploreBossTest, ABossIsChosenAndFoughtForItsScore) {
  GivenHeartbeat();
  ASSERT_NO_FATAL_FAILURE(Open());
  KeepPicture("explore_bosses");
  // The rows are clones with one shared name, so the wanted one is reached by its index under
  // their common parent; index 2 is the row that makes curId 2.
  Press(*FindShown("BtnList(Clone)")->Parent()->Children().at(2)->Find("card"));
  Advance(0.5);
  EXPECT_EQ(ExploreDataManager::Instance().curId, 2);
  Tap("fightBtn");
  EXPECT_EQ(server.Last<msg::CSExploreStartFight>()->bossId, 2);
  // The next line reads through GetBoss(), so the test must stop here if no boss has appeared
  // within the wait.
  ASSERT_TRUE(Until([] { return CurrentBattle() && TheBattle().GetBoss(); }, 10));
  EXPECT_EQ(TheBattle().GetBoss()->heroId, 190002) << "it comes itself";
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("ExploreSystemPage"); }));
  Advance(1);
  EXPECT_GT(ExploreDataManager::Instance().myIntegral, 1250);
  EXPECT_EQ(ExploreDataManager::Instance().leftTimes, 4);
}

TEST_F(ExploreBossTest, NewConditionsTakeThePlaceOfTheOldOnes) {
  // Asks the data manager anew at each call, so the same expression gives the conditions before
  // and after the refresh.
  const auto conditions = [] { return ExploreDataManager::Instance().ConditionsOf(1); };
  Open();
  const auto before = conditions();
  Tap("refreshBtn");
  EXPECT_NE(conditions(), before);
  KeepPicture("explore_refreshed");
  EXPECT_THAT(Texts(), IsSupersetOf({"Keep half of your health", "Only three heroes fight"})) << "all that is new";
  Press(*FindShown("BtnList(Clone)")->Parent()->Children().at(1)->Find("card"));
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains("Keep half of your health"));
  EXPECT_THAT(Texts(), Not(Contains("Only three heroes fight"))) << "what only the best will meet stands elsewhere";
}

TEST_F(ExploreBossTest, BeforeItBeginsItSaysSo) {
  server.Reply(msg::SCExploreInfo{.result = 1});
  // The handler returns nothing, so the page's own request on opening brings no fresh info that
  // could replace the result 1 told just before.
  server.Answer([](const msg::CSExploreInfo&) {});
  Open();
  EXPECT_FALSE(FindShown("ExploreSystemPage"));
}

TEST_F(ExploreBossTest, TheHuntersHaveAShopOfTheirOwn) {
  Open();
  Tap("shopBtn", 1);
  KeepPicture("explore_shop");
  ASSERT_TRUE(FindShown("ExploreBossShopPage"));
  EXPECT_THAT(Texts(), Contains("The hunters' shop"));
}

TEST_F(ExploreBossTest, WhatWasMissedComesLast) {
  OpenPage<ExploreExtraConditionDetailPage>(ExploreExtraConditionDetailPage::Sample());
  Frames(3);
  KeepPicture("explore_conditions");
  std::vector<std::string> scores;
  for (const auto* row : FindAll<ExploreExtraConditionDetailItem>())
    scores.push_back(row->node.FindDeep("scoreText")->Get<Text>()->GetText());
  // ElementsAre checks number and order together: exactly six rows, with the one that shows no
  // score at the end.
  EXPECT_THAT(scores, ElementsAre("+400", "+200", "+160", "+310", "+150", ""));
}

TEST_F(ExploreBossTest, ItsLineUpBeginsWithThePlayersOwnAndIsSavedAtOnce) {
  OpenPage("FormationExploreOperatePage");
  Advance(0.5);
  // Nothing has been tapped yet, so a message here can only come from opening the page.
  ASSERT_TRUE(server.Last<msg::CSSetCommonFormation>());
  EXPECT_EQ(server.Last<msg::CSSetCommonFormation>()->commonFormation->formationType,
            ExploreDataManager::formationType);
  EXPECT_EQ(ExploreFormationData::Instance().GetCurrentFormation()->GetBattleHeroCount(), 5);
}

TEST_F(ExploreBossTest, AScorePaysOnce) {
  OpenPage("ExploreRewardPage");
  Advance(0.5);
  KeepPicture("explore_rewards");
  Tap("canReceiveObj", 2);
  EXPECT_EQ(server.Last<msg::CSExploreScoreReward>()->score, 1000);
  ClosePage("GetPage");
  // Looks for the button anywhere on show, so it holds only while the sample data offers a single
  // score to claim.
  EXPECT_FALSE(FindShown("canReceiveObj"));
}
}
