/*
 * Checks the limit challenge both through its page and directly on LimitChallengeData, which the
 * tests share as a singleton. Tell() puts a chosen state in place by pushing an info message,
 * after which the rules for sweeping and fighting can be asked without a page. The page tests go
 * through BloodyFight2Page and read the level, crew and rewards back from the same data.
 */
#include <gmock/gmock.h>

#include "features/challenges/limit/LimitChallengeData.h"
#include "kit/game/InBattle.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

struct LimitChallengeTest : InBattle {
  static LimitChallengeData& Challenge() { return LimitChallengeData::Instance(); }
  // Pushes the state as the server would. The levels get their numbers from their place in the
  // list, starting at 1, so stars[0] belongs to level 1.
  void Tell(int nowLevel, std::vector<std::array<bool, 3>> stars) {
    msg::SCLimitChallengeInfo info{.nowLevel = nowLevel};
    for (const auto& [first, second, third] : stars)
      info.levels.push_back(msg::LimitChallengeLevel{static_cast<int>(info.levels.size()) + 1, first, second, third});
    Push(info);
  }
};
constexpr std::array all{true, true, true}, two{true, true, false}, none{false, false, false};

TEST_F(LimitChallengeTest, ALevelIsChosenFoughtAndClimbed) {
  OpenPage("BloodyFight2Page");
  Advance(1);
  Tap("formationBtn");
  for (const auto* hero : Challenge().GetAllHerosWithOrdered()) {
    // The number chosen is asked again for each hero, so picking stops at five however long the
    // list is.
    if (Challenge().GetSoltHerosNum() < 5) Challenge().SelectDownHeros(hero->heroId, false);
  }
  Advance(0.2);
  Tap("DominateFormationPage/fightBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSLimitChallengeFight>());
  EXPECT_EQ(server.Last<msg::CSLimitChallengeFight>()->formationItems.size(), 5u);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("BloodyFight2Page"); }, 20));
  Advance(3);
  EXPECT_EQ(Challenge().GetCurTollgateId(false), 3);
  EXPECT_FALSE(FindShown("maskImg"));
}

TEST_F(LimitChallengeTest, ASweepTakesTheLevelsWhoseStarsWereEarned) {
  struct Case {
    int now;
    std::vector<std::array<bool, 3>> stars;
    int count;
  };
  // From level 2 with stars all, all, all, two, the levels 2 and 3 can be swept and level 4 stops
  // the count, which gives 2. One star missing on level 1 gives 0 although 2 and 3 are complete.
  // Starting at 4, the incomplete level itself gives 0, and so does a current level of -1.
  for (const auto& [now, stars, count] : {Case{2, {all, all, all, two}, 2}, Case{2, {two, all, all, two}, 0},
                                          Case{4, {all, all, all, two}, 0}, Case{-1, {all, all}, 0}}) {
    Tell(now, stars);
    EXPECT_EQ(Challenge().CheckCanSwipLevelCount(), count) << now;
  }
  OpenPage("BloodyFight2Page");
  Advance(1);
  server.Forget();
  Tap("swipeBtn");
  // The last state told above allowed no sweep, so the range offered here must come from newer
  // data that arrived with the page.
  EXPECT_THAT(Texts(), Contains(HasSubstr("2 to 3")));
  Tap("Btns/BtnOK", 1);
  ASSERT_TRUE(server.Last<msg::CSLimitChallengeFight>());
  EXPECT_TRUE(server.Last<msg::CSLimitChallengeFight>()->isSweep);
  EXPECT_TRUE(FindShown("GetPage"));
  EXPECT_EQ(Challenge().GetCurTollgateId(false), 4);
}

TEST_F(LimitChallengeTest, OnlyTheNextLevelCanBeFoughtAndMissingHeroesAreToldOf) {
  // With level 4 as the current one, 3 counts as cleared and 5 as not yet open; the two refusals
  // below have different texts.
  Tell(4, {all, all, all, none});
  for (const auto& [looksAt, tip] :
       {std::pair(3, "LimitFight_LvCantFight_Cleared"), std::pair(5, "LimitFight_LvCantFight_NotOpen")}) {
    // The selection is written directly and the request made by hand, so the check inside
    // CSLimitChallengeFight() is what refuses, not a disabled button.
    Challenge().tempSelectLv = looksAt;
    Challenge().CSLimitChallengeFight();
    Frames(2);
    EXPECT_THAT(Texts(), Contains(T(tip)));
  }
  Challenge().tempSelectLv = 4;  // wants a certain hero
  Challenge().CSLimitChallengeFight();
  Frames(2);
  EXPECT_THAT(Texts(), Contains(HasSubstr("Mira Castell")));
  Tap("Btns/BtnCancel");
  EXPECT_TRUE(FindShown("DominateFormationPage"));
  // Counts over the whole test: neither the two refusals nor the cancelled question may have let a
  // fight through.
  EXPECT_EQ(Sent<msg::CSLimitChallengeFight>(server), 0);
}

TEST_F(LimitChallengeTest, PointsAreExchangedOnceAndWhatCanBeClaimedStandsFirst) {
  OpenPage("BloodyFight2Page");
  Advance(1);
  EXPECT_TRUE(FindShown("rewardEffect"));
  Tap("rewardsBtn");
  // Id 2 ahead of id 1 shows that the list is not simply in the order of ids.
  EXPECT_EQ(Challenge().GetBF2Rewards().front().id, 2);
  EXPECT_EQ(Challenge().GetBF2Rewards().back().id, 1);
  Tap("rewardsPanel/getBtn", 1);
  EXPECT_TRUE(FindShown("GetPage"));
  EXPECT_FALSE(Find(Challenge().rewards, &BF2Reward::state, int{BF2Reward::CanGet}));
}

TEST_F(LimitChallengeTest, TheCrewStaysAsItWasArrangedAlsoForANewBeginning) {
  OpenPage("BloodyFight2Page");
  Advance(1);
  Tap("formationBtn");
  const int hero = Challenge().GetAllHerosWithOrdered().back()->heroId;
  // The place has to be selected first, because SelectDownHeros() is given a hero but no place.
  Challenge().SelectFormationPos(1);
  Challenge().SelectDownHeros(hero, false);
  ClosePage("DominateFormationPage");
  Tap("resetBtn");
  Tap("Btns/BtnOK", 2);
  // Read after the reset was confirmed, so the arrangement has outlived both the closed page and
  // the new beginning.
  ASSERT_TRUE(Challenge().GetSoltHero(1)->battleHero);
  EXPECT_EQ(Challenge().GetSoltHero(1)->battleHero->heroId, hero);
}

TEST_F(LimitChallengeTest, TheFirstNewBeginningIsFree) {
  OpenPage("BloodyFight2Page");
  Advance(1);
  Tap("resetBtn");
  Tap("Btns/BtnOK", 2);
  EXPECT_EQ(Challenge().GetCurTollgateId(false), 1);
  Tap("resetBtn");
  // The second reset is no longer free, so the press must end in a question with a price instead
  // of a plain confirmation.
  EXPECT_TRUE(FindShown("MessageBoxWindowWithIcon"));
  EXPECT_THAT(Texts(), Contains(T("Limite_Reset_Tip", 1, 3, 4)));
}
}
