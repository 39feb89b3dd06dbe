/*
 * Drives the collection pages by taps and simulated time against the sample server, then compares
 * the texts and nodes on screen with the shared state in PokedexReviewData. Most tests start with
 * OpenReview or OpenHero, which open the pages and let time pass, because the later lookups work
 * on what is shown. Changes on the server's side reach the client only after a sync or a push and
 * a few frames. The goal test opens no page and feeds its own table rows to ReviewUnit.
 */
#include "data/player/PlayerRoleData.h"
#include "features/collections/review/PokedexActivatePage.h"
#include "features/collections/review/PokedexPropGetPage.h"
#include "features/collections/review/PokedexReviewPage.h"
#include "features/player/CaptainTest.h"
#include "kit/GivenRows.h"
#include "queries/PokedexReviewDataBlo.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using enum ActiveStateType;

constexpr int mira = 112001, joran = 111001;

struct Review : CaptainTest {
  static PokedexReviewData& Collection() { return PokedexReviewData::Instance(); }
  void OpenReview() {
    Open("PokedexReviewPage");
    Advance(0.5);
  }
  void OpenHero(int heroId) {
    OpenReview();
    Open("PokedexActivatePage", HeroFunctionPageParam{1, heroId});
    Advance(0.3);
  }
  // Matches the whole text of a label, then presses the ShowItem above it, since the label is only
  // a part of the entry. The first match ends the search. A missing name records a failure but
  // lets the test run on. PokedexReviewPage has to be shown already, as its node is used
  // unchecked.
  void PressItem(std::string_view name) {
    for (const auto* label : FindShown("PokedexReviewPage")->GetAllBelow<Text>())
      if (label->GetText() == name) return Press(*label->node.GetAbove<ShowItem>()), Advance(0.5);
    ADD_FAILURE() << name << " is not listed";
  }
};

TEST_F(Review, AChapterIsActivatedOnceAllOfItIsOwned) {
  OpenReview();
  EXPECT_TRUE(FindShown("chapterCanActiveBtnRed"));
  EXPECT_TRUE(Collection().CheckOverallRedState());
  Tap("activeBtn");
  Advance(1);
  KeepPicture("review_activated");
  EXPECT_TRUE(Collection().IsActivated(1));
  EXPECT_FALSE(FindShown("activeBtn"));
  EXPECT_TRUE(FindShown("activeSymbol"));
  EXPECT_EQ(TextOf("showValue"), "78");
  Tap("claimBtn");
  Advance(0.3);
  EXPECT_EQ(TextOf("showTotalValue"), "120");
  Advance(2);
  KeepPicture("review_gains");
  EXPECT_THAT(Texts(), Contains("+20"));
  // The gains are tapped away before the claim is repeated. The second claim must leave curBarId
  // at 1.
  Tap("PokedexPropGetPage/btnObj");
  Tap("claimBtn");
  Advance(0.3);
  EXPECT_EQ(Collection().curBarId, 1) << "the collection has to grow first";
}

TEST_F(Review, ComesBackToTheShipsAfterALookAtAnotherPage) {
  OpenReview();
  // Tries the tabs in order until one shows "ships". The check comes before each press, so the
  // tabs after that one are left alone, and the three frames let the page change before the next
  // check.
  for (const auto* tab : FindShown("PokedexReviewPage")->GetAllBelow<PokedexReviewTab>()) {
    if (!FindShown("ships")) Press(tab->node), Frames(3);
  }
  // Taken before the switch to the ships, so the comparison below covers that switch as well as
  // the visit to the other page.
  const std::string chapter = TextOf("contentName");
  Tap("ships");
  Open("BagPage");
  ClosePage("BagPage");
  Advance(0.5);
  EXPECT_EQ(TextOf("contentName"), chapter);
  ASSERT_TRUE(FindShown("ships"));
  EXPECT_TRUE(FindShown("ships")->Get<Toggle>()->On());
}

TEST_F(Review, MembersLeadToTheirGoalsOrTellHowToGetThem) {
  OpenReview();
  // The tab's choose is called directly, with a number one above the tab's index: 1 goes with 2
  // here, and 2 with 3 below.
  FindShown("PokedexReviewPage")->GetAllBelow<PokedexReviewTab>().at(1)->choose(2);
  Frames(3);
  PressItem("Captain Sable");
  EXPECT_THAT(Tips(), Contains("This hero has yet to join your crew"));
  Tap("ships");
  PressItem("Sandpiper");
  EXPECT_TRUE(PageManager::Instance().IsOpen("PokedexActivateShipPage"));
  ClosePage("PokedexActivateShipPage");
  Frames(3);
  FindShown("PokedexReviewPage")->GetAllBelow<PokedexReviewTab>().at(2)->choose(3);
  Frames(3);
  EXPECT_FALSE(FindShown("ships")) << "this chapter has none";
  EXPECT_THAT(Texts(), Contains("Sefa"));
}

TEST_F(Review, AllThatIsReachedIsClaimedStepByStep) {
  // The hero is changed on the server's side, and Sync passes the change on. This comes before the
  // page is opened, so that more than one goal is ready and the claim really has several steps.
  sample::PlayerOf(server).HeroOf(sample::HeroGuid(joran)).breachLevel = 1;
  sample::PlayerOf(server).Sync(sample::PlayerOf(server).HeroOf(sample::HeroGuid(joran)));
  Frames(3);
  OpenHero(joran);
  const int before = Collection().barShowCurValue, ready = Collection().unit.Count(TO_ACTIVATE);
  ASSERT_GT(ready, 1);
  Tap("GetAllReward");
  Advance(0.5);
  KeepPicture("review_claimed");
  // The mask is up half a second after the tap and has to be gone four seconds later, when no goal
  // is left to activate.
  EXPECT_TRUE(FindShown("controlMask"));
  Advance(4);
  EXPECT_FALSE(FindShown("controlMask"));
  EXPECT_EQ(Collection().unit.Count(TO_ACTIVATE), 0);
  EXPECT_GT(Collection().barShowCurValue, before);
  // Compares the number on screen with the data, which would show a counter that stopped before
  // its final value.
  EXPECT_EQ(TextOf("showValue"), std::to_string(Collection().barShowCurValue));
}

TEST_F(Review, WhatIsReachedWhileThePageSleepsCanBeClaimed) {
  auto& me = sample::PlayerOf(server);
  auto& hero = me.HeroOf(sample::HeroGuid(mira));
  OpenHero(mira);
  const int ready = Collection().unit.Count(TO_ACTIVATE);
  // The other page lies on top while the hero grows and is synced, so the new goals have to turn
  // up on the return. The variable hero is a reference, so the edits change the server's own
  // record.
  Open("BagPage");
  hero.star = 6;
  hero.level = 60;
  me.Sync(hero);
  Frames(3);
  ClosePage("BagPage");
  Advance(0.5);
  EXPECT_GT(Collection().unit.Count(TO_ACTIVATE), ready);
  EXPECT_TRUE(FindShown("GetAllReward"));
}

TEST_F(Review, ARefusedClaimLeavesThePageUsable) {
  OpenHero(joran);
  // Both kinds of claim are refused, because the number of goals that are ready decides which of
  // the two buttons is shown.
  server.Answer([](const msg::CSGetUnitReward&) -> msg::SCGetUnitReward { throw Refusal{"Not now."}; });
  server.Answer([](const msg::CSGetUnitSingleReward&) -> msg::SCGetUnitSingleReward { throw Refusal{"Not now."}; });
  const char* claim = FindShown("GetAllReward") ? "GetAllReward" : "GetSingleReward";
  Tap(claim);
  Advance(1);
  EXPECT_TRUE(FindShown(claim));
  EXPECT_FALSE(FindShown("controlMask"));
}

TEST_F(Review, GoalsAreClaimedInAnyOrder) {
  GivenRows(tableIntimacyIconDao, {{.id = 1, .activeType = 1, .target = 1, .rank = 1},
                                   {.id = 2, .activeType = 1, .target = 2, .rank = 2},
                                   {.id = 3, .activeType = 4, .target = 0, .rank = 2},
                                   {.id = 4, .activeType = 3, .target = 99, .rank = 1},
                                   {.id = 5, .activeType = 5, .target = 1, .rank = 1}});
  // Row 15 has another unit type and id, so four of the five rows are goals of this hero, and four
  // states are expected below.
  GivenRows(tableIntimacyUnitDao, {{.id = 11, .unitType = 1100, .unitId = mira, .activeType = 1, .target = 1},
                                   {.id = 12, .unitType = 1100, .unitId = mira, .activeType = 1, .target = 2},
                                   {.id = 13, .unitType = 1100, .unitId = mira, .activeType = 4, .target = 0},
                                   {.id = 14, .unitType = 1100, .unitId = mira, .activeType = 3, .target = 99},
                                   {.id = 15, .unitType = 1300, .unitId = 130001, .activeType = 5, .target = 2}});
  ReviewUnit unit{ReviewUnit::Hero, mira, 1};
  // Refresh takes the ids that are already claimed. Only 12 is, so exactly one of the four states
  // is ACTIVE.
  unit.Refresh({12});
  std::vector<ActiveStateType> states;
  for (const auto& goal : unit.Goals()) states.push_back(goal.state);
  EXPECT_THAT(states, ElementsAre(TO_ACTIVATE, ACTIVE, UNABLE_TO_ACTIVATE, TO_ACTIVATE));
  EXPECT_EQ(unit.DefaultGoal()->unit->id, 11);
  unit.Refresh({11});
  EXPECT_EQ(unit.DefaultGoal()->unit->id, 13) << "promotions come before stars";
  // With all four claimed there is still a default goal, 14. It is null only for a unit without
  // rows, as with 987654 below.
  unit.Refresh({11, 12, 13, 14});
  EXPECT_EQ(unit.DefaultGoal()->unit->id, 14);
  ReviewUnit unknown{ReviewUnit::Hero, 987654, 1};
  unknown.Refresh({});
  EXPECT_FALSE(unknown.DefaultGoal());
}

TEST_F(Review, TheBarEndsWithItsLastStep) {
  const struct {
    // Values below the first step, -1 and 0, lead to step 1 with its 50. Claimed steps 3 and 4
    // both show step 4 with 450, so only isEnd tells them apart. An unknown id such as 987654
    // counts as the end.
    int claimed, next, total;
    bool isEnd;
  } cases[] = {{-1, 1, 50, false}, {0, 1, 50, false}, {3, 4, 450, false}, {4, 4, 450, true}, {987654, 4, 450, true}};
  for (const auto& [claimed, next, total, isEnd] : cases) {
    server.Push(msg::SCGetCollectionInfo{.collectionValue = 10, .currentRewardId = claimed});
    Frames(3);
    EXPECT_EQ(Collection().nextBarId, next) << claimed;
    EXPECT_EQ(Collection().barShowTotalValue, total) << claimed;
    EXPECT_EQ(Collection().isEnd, isEnd) << claimed;
  }
}

TEST_F(Review, BonusesAreSummedForWhatIsClaimedAndWhatIsNot) {
  OpenHero(mira);
  Tap("detailBtn");
  Advance(0.3);
  EXPECT_THAT(Texts(), Contains("Attack +24"));
  EXPECT_THAT(Texts(), Contains("renown 18"));
}

TEST_F(Review, GainsAreToldOneByOneAndThenTheChapterIsCelebrated) {
  OpenReview();
  // The flags that ask for a celebration are set by hand, as no chapter is activated here. The
  // page has to clear isActiveChapter once the celebration starts.
  Collection().isActiveChapter = true;
  Collection().activeChapterId = 2;
  Open("PokedexPropGetPage", PokedexPropGetPageParam{.integers = {{"Attack", 40}}, .percents = {{"Defence", 0.123}}});
  // After 1.1 seconds only the first gain is told and the button is still hidden. After 1.7
  // seconds in all the button can be tapped.
  Advance(1.1);
  EXPECT_THAT(Texts(), Contains("+40"));
  EXPECT_THAT(Texts(), Not(Contains("+12%")));
  EXPECT_FALSE(FindShown("btnObj"));
  Advance(0.6);
  Tap("btnObj");
  EXPECT_TRUE(FindShown("saoguang"));
  EXPECT_FALSE(Collection().isActiveChapter);
}
}
