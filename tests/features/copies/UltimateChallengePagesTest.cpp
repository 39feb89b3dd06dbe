/*
 * Follows the ultimate challenge from the choice of difficulty through the fight to score, ranking
 * and rewards. Open goes through the mode's own entry and needs a selected chapter, on which the
 * later steps depend. The tests tap the pages and compare the texts with UltimateChallengeData,
 * which the fixture holds by reference and so sees as it changes. Requests are checked on the
 * server's side.
 */
#include <gmock/gmock.h>

#include "battle/units/BattleHero.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerRoleData.h"
#include "features/copies/ultimate/UCEntry.h"
#include "features/copies/ultimate/UCRewardPage.h"
#include "features/copies/ultimate/UCTabPanel.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "ui/pages/PageManager.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;

namespace {
struct UltimateChallengePages : InBattle {
  UltimateChallengeData& mode = Data<UltimateChallengeData>();

  void TapEntry(const char* group, size_t index) { Tap(*Entries(group)[index]->node.Find("entryBtn")); }
  void Open() {
    UltimateChallengeData::OpenUltimateChallengePage();
    Advance(0.5);
    ASSERT_TRUE(mode.CurSelectedChapter());
  }
  // The group has to be shown, as its node is used unchecked. The entries are counted from 0 in
  // the order in which they lie below it.
  static std::vector<UCEntry*> Entries(const char* group) { return FindShown(group)->GetAllBelow<UCEntry>(); }
};

TEST_F(UltimateChallengePages, IsMadeHarderFoughtAndRewarded) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // This entry is locked, so the tap only brings the tip that names 60. The next one is open.
  TapEntry("DiffGroup", 2);
  EXPECT_THAT(Texts(), Contains(T("UltimateChallengeRankEntryUnlock", 60)));
  TapEntry("DiffGroup", 1);
  EXPECT_EQ(Entries("MEGroup").size(), 2u);
  // The first entry is tapped twice and so chosen and dropped again, which leaves only the one at
  // index 3. That is why "(1/4)" is shown and the request below carries the single entry 14.
  TapEntry("NonMEGroup", 0);
  TapEntry("NonMEGroup", 3);
  TapEntry("NonMEGroup", 0);
  EXPECT_THAT(Texts(), IsSupersetOf({"(1/4)", "2500"}));

  const auto chapter = mode.CurSelectedChapter();
  int place = 0;
  // Fills places 0 to 4 in the order of the list. The formation is saved before the fight is
  // entered, and hero 113002 is looked for in the battle to prove that it was used.
  for (const int hero : {111001, 112001, 112002, 112003, 113002})
    chapter->FormationData()->GetHeroBySoltIndex(place++)->SetBattleHero(Role().GetHeroData(hero));
  chapter->SaveFormatoin();
  Tap("EnterBtnObj", 1);
  Tap("fightUltimateChallengeBtn");
  EXPECT_THAT(server.Last<msg::CSUltimateChallenge>()->challengeEntrys, ElementsAre(14));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Entrance));
  EXPECT_EQ(TheBattle().GetBoss()->heroId, sample::FoeNamed("The reef mother"));
  EXPECT_FALSE(TheBattle().GetBattleHeroByCampAndHeroId(113002, FightCampEnum::Left).empty());
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(Until([] { return FindShown("UltimateChallengeResult"); }, 20));
  Advance(2);
  KeepPicture("UltimateChallengeResult");
  EXPECT_THAT(Texts(), IsSupersetOf({"3700", "1200", "200", "800", "High waves"})) << "what the score is made of";
  // The way back has to end on the challenge page, and the checks below read that page.
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("Challenge/UltimateChallenge"); }, 10));
  Advance(1);
  EXPECT_THAT(Texts(), Contains(T("UltimateChallengeEnterTime", 2, 3)));

  EXPECT_TRUE(FindShown("RewardRedTipObj"));
  Tap("rewardBtn", 1);
  Tap("receiveBtn", 1);
  PageManager::Instance().ClosePage("GetPage");
  // Time passes after the reward is taken, so that the button can go. The red mark on the first
  // page is checked only after the reward page is closed.
  Advance(0.5);
  EXPECT_FALSE(FindShown("receiveBtn"));
  PageManager::Instance().ClosePage("Challenge/UltimateChallengeRewardPage");
  Advance(0.5);
  EXPECT_FALSE(FindShown("RewardRedTipObj"));
}

TEST_F(UltimateChallengePages, OnlyTheFirstTwoChaptersAreOpen) {
  ASSERT_NO_FATAL_FAILURE(Open());
  const auto press = [&](int tab) {
    // Tabs count from 0 and chapters from 1, so tab 1 selects chapter 2. The second of waiting
    // lets the answer arrive.
    Press(*FindShown("Tab")->GetAllBelow<UCTabItem>()[tab]->node.FindDeep("ActiveObj"));
    Advance(1);
  };
  // The third chapter is closed: a tip is shown and chapter 1 stays selected.
  press(2);
  EXPECT_THAT(Texts(), Contains(T("notopenyield")));
  EXPECT_EQ(mode.CurSelectedChapterId(), 1);
  press(1);
  EXPECT_EQ(mode.CurSelectedChapterId(), 2);
  EXPECT_THAT(Texts(), Contains("II The iron shark"));
  const auto isMarked = [](int tab) {
    return FindShown("Tab")->GetAllBelow<UCTabItem>()[tab]->node.FindDeep("ActiveObj")->Get<Plate>()->Paint() ==
           theme::Paint::Ribbon;
  };
  // With the refusal in place the tap on the first tab brings no data. The mark must stay on the
  // second tab, whose chapter is still the one on the page.
  server.Answer([](const msg::CSUltimateActivityInfo&) -> msg::SCUltimateActivityInfo { throw Refusal{"Later."}; });
  press(0);
  EXPECT_TRUE(isMarked(1)) << "the server has not told of the other";
}

TEST_F(UltimateChallengePages, TheBestThreeTellWhoTheyAre) {
  OpenPage("Challenge/UltimateChallengeRankPage");
  Advance(0.5);
  Tap("topHeroInfos/1", 0.5);
  ASSERT_TRUE(server.Last<msg::CSPlayerInformation>());
  // The name "1" in the list matches index 1 of the players, so the information asked for is that
  // of the second of the three.
  EXPECT_EQ(server.Last<msg::CSPlayerInformation>()->otherId, mode.players.at(1)->information->playerId);
}

TEST_F(UltimateChallengePages, RewardsAreListedAsTheyAreDueAndThePlayersPlaceIsMarked) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // Three rewards with three different states are written straight into the data before the page
  // opens, since the order of the list is what is tested.
  mode._rewardStates = {msg::UltimateRewardState{5, 3}, msg::UltimateRewardState{4, 1}, msg::UltimateRewardState{3, 2}};
  OpenPage("Challenge/UltimateChallengeRewardPage");
  Advance(0.5);
  const Page* page = PageManager::Instance().FindPage("Challenge/UltimateChallengeRewardPage");
  ASSERT_TRUE(page);
  // Gives the vertical centre of the first label with exactly these words, or -1 if there is none.
  // Only labels of this page are searched.
  const auto height = [=, this](std::string_view words) {
    for (const auto* label : page->node.GetAllBelow<Text>())
      if (label->GetText() == words) return CenterOf(label->node).y;
    return -1.f;
  };
  EXPECT_GT(height("Score 6000 in all"), height("Score 10000 in all"));
  EXPECT_GT(height("Score 10000 in all"), height("Score 16000 in all"));
  Press(*page->node.FindDeep("Tab")->GetAllBelow<UITabItem>()[0]);
  Advance(0.5);
  EXPECT_THAT(Texts(), IsSupersetOf({"Rank 1", "Rank 2-3", "Rank 4-10"}));
  // A distance of less than 40 counts as the same row, so the player's mark has to stand beside
  // the ranks 4 to 10.
  EXPECT_NEAR(height("Your place"), height("Rank 4-10"), 40);
}
}
