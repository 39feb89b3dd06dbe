/*
 * Plays the arena from the button in the town to fights, quick fights, the defence and recordings.
 * Most tests start with Open and pick a rival by the position of the card, then check the rank in
 * AreanDefensiveData, the shown texts and the requests the server received. Tests that need other
 * rivals replace the answer to CSArenaInfo before they open the page, since the cards are made
 * from it.
 */
#include <gmock/gmock.h>

#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/arena/ArenaPage.h"
#include "features/pvp/records/FightRecordCell.h"
#include "kit/game/InBattle.h"
#include "kit/game/TapAndRead.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct ArenaTest : InBattle {
  void Open() {
    Tap("sideButtons/Arena", 2.5);
    ASSERT_TRUE(FindShown("ArenaPage"));
  }
  // Looks the cards up anew on each call, so no pointer is kept while the list changes. The page
  // must be shown, as the result of FindShown is used without a check.
  static std::vector<ArenaItemInfo*> Cards() { return FindShown("ArenaPage/list")->GetAllBelow<ArenaItemInfo>(); }
  // Cards count from 0 in list order, and the index must lie below Cards().size().
  void Challenge(size_t card) { Tap(*Cards()[card]->node.Find("challengeBtn")); }
  static std::string Caption(const ArenaItemInfo& card) {
    return card.node.Find("challengeBtn")->GetBelow<Text>()->GetText();
  }
};

TEST_F(ArenaTest, ARivalIsBeatenFromTheTownAndTheirPlaceTaken) {
  ASSERT_NO_FATAL_FAILURE(Open());
  ASSERT_EQ(Cards().size(), 4u);
  EXPECT_EQ(AreanDefensiveData::Instance().areanRank, 23);
  EXPECT_EQ(Caption(*Cards()[2]), "Challenge");
  EXPECT_EQ(Caption(*Cards()[3]), "Quick fight") << "this one stands below";
  Challenge(2);
  // The player stands at 23 and the third card at 22, so winning takes rank 22.
  EXPECT_EQ(server.Last<msg::CSArenaChallenge>()->rank->rank, 22);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("ArenaPage"); }, 10)) << "the page comes back";
  Advance(2.5);
  EXPECT_EQ(AreanDefensiveData::Instance().areanRank, 22);
  EXPECT_THAT(Texts(), Contains("4/5"));
}

TEST_F(ArenaTest, WhoStandsBelowIsBeatenSeveralTimesInAHurry) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Challenge(3);
  Tap("CommonUseItemPage/addBtn");
  Tap("CommonUseItemPage/sureBtn", 1);
  // The count starts at one and addBtn makes it two, which the request must carry.
  EXPECT_EQ(server.Last<msg::CSArenaChallenge>()->quickFightTime, 2);
  ASSERT_TRUE(FindShown("ArenafastRewardPage"));
  Press("ArenafastRewardPage/closeBtn");
  Frames(2);
  EXPECT_TRUE(FindShown("ArenafastRewardPage")) << "not before all has been seen";
  Advance(4);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"First reward", "Second reward"}));
  // Two fights with three labels apiece, one for the fight and one for either side, make 6.
  EXPECT_EQ(std::ranges::count(Texts(), "Won") + std::ranges::count(Texts(), "Lost"), 6) << "fights and both sides";
  Tap("ArenafastRewardPage/closeBtn");
  EXPECT_FALSE(FindShown("ArenafastRewardPage"));
  // Two quick fights cost two of the five attempts.
  EXPECT_THAT(Texts(), Contains("3/5"));
  Challenge(3);
  Tap("CommonUseItemPage/addBtn");
  EXPECT_EQ(FindShown("countText")->Get<Text>()->GetText(), "2") << "one more, and not all that are left";
}

TEST_F(ArenaTest, AStoryThatHidesThePageLeavesItsRivals) {
  // Half a second instead of the 2.5 of Open, so that the page is hidden while it is still
  // opening. Afterwards the four rivals must be there and the mask gone.
  Tap("sideButtons/Arena", 0.5);
  PageManager::Instance().HideUI();
  Advance(1);
  PageManager::Instance().ShowUI();
  Advance(2.5);
  EXPECT_EQ(Cards().size(), 4u);
  EXPECT_FALSE(FindShown("ArenaPage/tweenMask"));
}

TEST_F(ArenaTest, WithoutAttemptsOrRefreshesNothingIsSent) {
  server.Answer([](const msg::CSArenaInfo&) {
    // The middle player comes without data: it is reported as an error and gets no card, which
    // leaves two active ones of three.
    return msg::SCArenaInfo{
        {msg::ArenaPlayer{4, sample::Other(3)}, msg::ArenaPlayer{3}, msg::ArenaPlayer{2, sample::Other(1)}},
        msg::PlayerArenaData{.rank = 9, .refreshChallengeCount = 20}};
  });
  ExpectError("服务器竞技场玩家列表数据有空的PlayerItem");
  ASSERT_NO_FATAL_FAILURE(Open());
  EXPECT_EQ(std::ranges::count_if(Cards(), [](auto* card) { return card->node.ActiveInTree(); }), 2);
  // Forgets the requests made by opening the page, so the check below covers just the challenge
  // and the refresh.
  server.Forget();
  Challenge(0);
  EXPECT_THAT(Texts(), Contains(testing::HasSubstr("Challenge letter")));  // one more is offered for it
  Tap("BtnCancel");
  Tap("refreshBtn");
  EXPECT_FALSE(server.Last<msg::CSArenaChallenge>() || server.Last<msg::CSArenaRefreshChallenge>());
  EXPECT_THAT(Texts(), Contains(T("dailyRefreshTimeNotEn")));
}

TEST_F(ArenaTest, NoLetterIsSpentForAPageThatAFightHasClosed) {
  server.Answer([](const msg::CSArenaInfo&) {
    return msg::SCArenaInfo{{msg::ArenaPlayer{4, sample::Other(3)}}, msg::PlayerArenaData{.rank = 9}};
  });
  ASSERT_NO_FATAL_FAILURE(Open());
  Challenge(0);
  Tap("BtnOK");
  ASSERT_TRUE(FindShown("UseItemPage"));
  // Marking and restoring the history stands for a fight that closes the pages and brings them
  // back. ArenaPage has to return, the item page on top of it must not.
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  Advance(3);
  EXPECT_TRUE(FindShown("ArenaPage"));
  EXPECT_FALSE(FindShown("UseItemPage")) << "nobody would count its attempts";
}

TEST_F(ArenaTest, TheDefenceIsEditedAndKept) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("ArenaPage/defenceBtn", 1);
  ASSERT_TRUE(FindShown("FormationArenaOperatePage"));
  EXPECT_EQ(AreanDefensiveData::Instance().GetAllBattleHeros().size(), 5u);
}

TEST_F(ArenaTest, PastFightsAreWatchedAgain) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("ArenaPage/recordBtn", 0.5);
  const auto rows = FindShown("CombatLogPage")->GetAllBelow<FightRecordCell>();
  ASSERT_FALSE(rows.empty());
  // The replay is confirmed in a box first; the request with the fight's id goes out after that.
  Press(*rows[0]->node.Find("replayBtn"));
  Advance(0.5);
  Tap("Btns/BtnOK");
  EXPECT_GT(server.Last<msg::CSLookFightProcess>()->fightId, 0);
  EXPECT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
}
}
