/*
 * Tests the survival challenge on three levels: BloodParty alone, the calculation of the rounds
 * shown in a fight, and the whole course through BloodPage. BloodNetwork holds the party, the
 * chapter that can be fought and whether a fight is running, and the page tests wait on those
 * values while time advances. A fight needs a party first, and the first one also a confirmation,
 * so the page tests choose or fill the party before they tap fightButton.
 */
#include <gmock/gmock.h>

#include "engine/widgets/Slider.h"
#include "features/challenges/survival/BloodFightUtility.h"
#include "features/challenges/survival/BloodNetwork.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "tables/TableBloodChapter.h"
#include "tables/TablesurvivalResetCost.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/TextureKit.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::FloatNear;
using testing::Not;

// The power comes before the flag here but after it in BloodFormationHeroData, so the two are
// swapped on the way; this lets callers leave out the flag.
BloodParty::Hero HeroOf(int id, float health, int64_t power, bool fights = false) {
  return std::make_shared<BloodFormationHeroData>(BloodFormationHeroData{id, health, fights, power});
}

// Heroes 1 to 4 take places 0 to 3, and place 4 stays empty. Hero 3 has no health and has to go,
// while 5, 6 and 7 are in reserve. The weakest are 6 and 7 with 500 each; 7 goes to place 2 and 6
// to place 4, so 5 with 800 is left over.
TEST(BloodParty, TheFallenMakeWayForTheWeakestWhoStand) {
  BloodParty party;
  party.SetHeroes({HeroOf(1, 1, 900), HeroOf(2, 0.0001f, 900), HeroOf(3, 0, 900), HeroOf(4, 1, 900), HeroOf(5, 1, 800),
                   HeroOf(6, 1, 500), HeroOf(7, 1, 500)});
  for (int place = 0; place < 4; ++place) party.Put(place, party.ourAllHeros[static_cast<size_t>(place)]);
  EXPECT_TRUE(party.AIChangeHero());
  const auto& places = party.willFightHeroDatas;
  EXPECT_EQ(places[1]->heroId, 2) << "a scratch of health is enough";
  EXPECT_EQ(places[2]->heroId, 7);
  EXPECT_EQ(places[4]->heroId, 6);
  // With every place filled by someone who stands, a second call has nothing to change and says
  // so.
  EXPECT_FALSE(party.AIChangeHero());
}

// Hero 2 is placed already and so is no reserve. Emptying place 0 still counts as a change, and
// GetOurWillFightHeros() then leaves the empty place out.
TEST(BloodParty, WithoutReservesThePlacesOfTheFallenStayEmpty) {
  BloodParty party;
  party.SetHeroes({HeroOf(1, 0, 100), HeroOf(2, 1, 100)});
  party.Put(0, party.ourAllHeros[0]);
  party.Put(1, party.ourAllHeros[1]);
  EXPECT_TRUE(party.AIChangeHero());
  EXPECT_FALSE(party.willFightHeroDatas[0]);
  EXPECT_EQ(party.GetOurWillFightHeros().size(), 1u);
}

struct SurvivalTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  static BloodNetwork& State() { return BloodNetwork::Instance(); }
  void Open() {
    OpenPage("BloodPage");
    Advance(1);
  }
  // Needs BloodPage open with its chapter detail on show. The taps go through the places, while
  // the heroes are put into the party directly, the first five in the order of ourAllHeros.
  void ChooseFive() {
    Tap("chapterDetail/formation");
    for (int place = 0; place < 5; ++place) {
      Tap(fmt::format("willFightHeros/{}/card", place));
      if (place == 0) Tap("willFightHeros/0/card");  // it was chosen already, and is empty
      State().party.Put(place, State().party.ourAllHeros[static_cast<size_t>(place)]);
    }
    Tap("BloodFormationPage/fightBtn");
  }
};

TEST_F(SurvivalTest, HealthFallsInEqualStepsInThePlacesOfTheHeroes) {
  // Three rounds split the loss into three equal steps. Enemy 9 goes from 1000 to 400, that is
  // from 1 to 0.4, so it loses 0.2 a round: 0.8, 0.6, 0.4. It stays at index 1, its place at the
  // beginning, although it is the first in the list of the end.
  GivenRows(tableBloodChapterDao, {{.id = 1, .round = 3}});
  const auto rounds = BloodFightUtility::CalculateFightAnimationData(
      {.beginEnemyHeros = {msg::SurvivalHero{.heroId = 8, .hp = 1000}, msg::SurvivalHero{.heroId = 9, .hp = 1000}},
       .endEnemyHeros = {msg::SurvivalHero{.heroId = 9, .hp = 400}},
       .beginOurHeros = {HeroOf(1, 0.5f, 10)},
       .endOurHeros = {msg::SurvivalHero{.heroId = 1, .hp = 0}},
       .canFightChapterId = 1});
  ASSERT_EQ(rounds.size(), 3u);
  EXPECT_FLOAT_EQ(rounds[2].enemyData[0].end, 1) << "nothing is told of this one";
  EXPECT_FLOAT_EQ(rounds[0].enemyData[1].end, 0.8f);
  EXPECT_THAT(rounds[2].enemyData[1].begin, FloatNear(0.6f, 0.001f));
  EXPECT_THAT(rounds[2].enemyData[1].end, FloatNear(0.4f, 0.001f));
  // Our own hero begins at 0.5, a fraction already, and reaches exactly 0 in the last round.
  EXPECT_EQ(rounds[2].ourData[0].end, 0);
}

TEST_F(SurvivalTest, AChapterIsWonWithAPartyOfTheOwnChoice) {
  Open();
  KeepPicture("survival");
  // No party has been chosen yet, so the tap may only bring a hint.
  Tap("fightButton");
  EXPECT_THAT(Texts(), Contains("Choose who fights first"));
  Tap("chapterDetail/formation");
  KeepPicture("survival_party");
  Press("BloodFormationPage/closeBtn");
  Advance(0.2);
  ChooseFive();
  EXPECT_EQ(State().party.GetOurWillFightHeros().size(), 5u);

  Tap("fightButton");
  EXPECT_FALSE(server.Last<msg::CSSurvivalChallengeFight>()) << "the first fight is asked about";
  Tap("BtnOK");
  ASSERT_TRUE(server.Last<msg::CSSurvivalChallengeFight>());
  EXPECT_EQ(server.Last<msg::CSSurvivalChallengeFight>()->heroIds.size(), 5u);
  Advance(1);
  ASSERT_TRUE(State().isFighting);
  EXPECT_LT(FindShown("enemySmallHeros/0/hp")->Get<Slider>()->Value(), 1);
  KeepPicture("survival_fight");
  const Node& hero = FindShown("ourBigHero/.stack/heroImage")->Get<TextureKit>()->node;
  // The resting place is noted once, and the following steps are measured against it, not against
  // the step before; a slow drift would show as well.
  const float column = hero.LocalPosition().x;
  // Sixty steps of 0.03 seconds watch 1.8 seconds of the fight. Only the sideways position is held
  // to within 1, so movement up and down is free.
  for (int i = 0; i < 60; ++i) {
    Frames(1, 0.03);
    ASSERT_NEAR(hero.LocalPosition().x, column, 1) << "who is struck leaps, and stays in the picture";
  }
  Tap("closeBtn");
  EXPECT_TRUE(FindShown("BloodPage")) << "nobody leaves a fight";
  ASSERT_TRUE(Until([] { return FindShown("ActivityGetPage"); }, 20));
  EXPECT_EQ(State().canFightChapterId(), 2);
  EXPECT_EQ(State().enemyHerosThisChapter().size(), 5u);
  ClosePage("ActivityGetPage");
  EXPECT_THAT(Texts(), Contains("The whispering wood"));
  // Level 1 is won by now and level 2 is next. A repeated answer for level 1 must not start its
  // fight on the page again.
  server.Reply(msg::SCSurvivalChallengeFight{.level = 1, .isWin = true});
  Advance(0.3);
  EXPECT_FALSE(State().isFighting) << "the same answer once more";
}

TEST_F(SurvivalTest, FightsOnAloneUntilItIsStopped) {
  Open();
  Press("autoSelectTeam");
  Advance(1);
  ASSERT_EQ(State().party.GetOurWillFightHeros().size(), 5u) << "the party fills itself";
  Tap("fightButton");
  Tap("BtnOK");
  ASSERT_TRUE(Until([] { return State().canFightChapterId() == 2; }, 20));
  // The message can be read without a check for null, because the fight for level 1 has already
  // sent one. Level 2 appears without another tap.
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSSurvivalChallengeFight>()->level == 2; }, 20));
  ASSERT_TRUE(Until([] { return State().isFighting; }));
  Tap("stopAutoButton");
  // Stopping does not break off the running fight, so the test waits for its end and only then
  // forgets the messages; the ten quiet seconds after that prove that no further fight was asked
  // for.
  ASSERT_TRUE(Until([] { return !State().isFighting; }, 30));
  server.Forget();
  Advance(10);
  EXPECT_FALSE(server.Last<msg::CSSurvivalChallengeFight>());
}

TEST_F(SurvivalTest, AFightGoesOnAfterAPlot) {
  Open();
  Press("autoSelectTeam");
  Advance(1);
  Tap("fightButton");
  Tap("BtnOK", 1);
  ASSERT_TRUE(State().isFighting);
  // The interface is hidden while the fight is running and shown again a second later; the fight
  // must still come to its end and open chapter 2.
  PageManager::Instance().HideUI();
  Advance(1);
  PageManager::Instance().ShowUI();
  ASSERT_TRUE(Until([] { return !State().isFighting; }, 30));
  EXPECT_EQ(State().canFightChapterId(), 2);
}

TEST_F(SurvivalTest, ASweepLeavesTheCrewWhereItCame) {
  Open();
  Tap("oneKeyFight");
  Tap("BtnOK");
  Tap("BtnOK");
  ASSERT_TRUE(Until([] { return FindShown("ActivityGetPage"); }, 20));
  EXPECT_EQ(State().canFightChapterId(), 4);
  EXPECT_EQ(State().selectChapterId, 4);
  // Nobody chose a party in this test, yet one has to stand ready after the sweep.
  EXPECT_FALSE(State().party.NoWillFight());
}

TEST_F(SurvivalTest, AfterTheLastChapterOnlyANewBeginningIsLeft) {
  // There is a cost for the first reset and no row for a second, which is what the last part of
  // the test relies on.
  GivenRows(tablesurvivalResetCostDao, {{.num = 1, .cost = ""}});
  const int last = 8;
  server.Reply(
      msg::SCSurvivalChallengeInfo{.level = last, .defendHeros = {msg::SurvivalHero{.heroId = 190001, .hp = 0}}});
  // Leaves the page's own request unanswered, so the state told above is not overwritten when the
  // page opens.
  server.Answer([](const msg::CSSurvivalChallengeInfo&) {});
  Open();
  EXPECT_TRUE(FindShown("allChapterFinish"));
  EXPECT_FALSE(FindShown("chapterDetail"));
  Tap("resetBtn");
  Tap("BtnOK");
  EXPECT_TRUE(server.Last<msg::CSResetSurvivalChallenge>());
  Advance(2);
  EXPECT_TRUE(FindShown("BloodPage"));

  // One reset is used up according to this state, so the next would be the second, for which no
  // cost row exists.
  server.Reply(msg::SCSurvivalChallengeInfo{.level = 1, .resetCount = 1});
  OpenPage("BloodPage");
  ClosePage("BloodPage");
  Open();
  // The reset made earlier is still on record and would be mistaken for a new one.
  server.Forget();
  Tap("resetBtn");
  Tap("BtnOK");
  EXPECT_FALSE(server.Last<msg::CSResetSurvivalChallenge>()) << "none is left";
}
}
