/*
 * Plays the beginners' book and the offer to skip the beginning, checking both what the page shows
 * and what reaches the test's server. SetUp puts the sample data in place before a page is opened.
 * A test then taps and reads the last message of the expected type; a claimed reward brings up
 * GetPage, which CloseRewards takes away before the next step.
 */
#include <gmock/gmock.h>

#include "features/guide/SkipNewUserMgr.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "protocol/guide.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct NoobBook : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const char* page) {
    OpenPage(page);
    Advance(0.5);
  }
  // A failed ASSERT_TRUE leaves only this helper, so the calling test goes on with the failure
  // recorded.
  void CloseRewards() {
    ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    ClosePage("GetPage");
    Advance(0.5);
  }
};

TEST_F(NoobBook, AStageListsItsOwnTasksAndPaysAsAWholeWhenAllAreDone) {
  Open("NoobBookPage");
  EXPECT_THAT(Texts(), Contains("2/3"));
  EXPECT_THAT(Texts(), Not(Contains("Recruit ten sailors"))) << "of the next stage";
  EXPECT_FALSE(FindShown("receiveButton"));
  TapText("Claim");
  EXPECT_EQ(server.Last<msg::CSNewbieGuideGetAward>()->taskId, 1101);
  CloseRewards();

  TapText("First purchases");
  EXPECT_THAT(Texts(), Contains("2/2"));
  Tap("receiveButton");
  EXPECT_EQ(server.Last<msg::CSNewbieGuideGetAllAward>()->group, int{msg::NewbieGuideGroup::CONSUMER_FEEDBACK});
  CloseRewards();
}

TEST_F(NoobBook, LevelsAreBoughtWithExperienceAndThePassOpensTheSecondLane) {
  Open("NoobBookPage");
  TapText("Growth rush");
  // 60 of 150 are there already, so the purchase has to ask for 150 - 60 = 90.
  EXPECT_THAT(Texts(), Contains("60/150"));
  Tap("buyLevels");
  Tap("buyWindow/okBtn");
  ASSERT_TRUE(server.Last<msg::CSNewbieGuideExperienceUp>());
  EXPECT_EQ(server.Last<msg::CSNewbieGuideExperienceUp>()->num, 90) << "what is left to level 4";
  Advance(4);
  EXPECT_THAT(Texts(), Contains("0/150"));

  TapText("Claim");
  CloseRewards();
  Tap("buyPassBtn");
  EXPECT_FALSE(FindShown("buyPassBtn"));
  // Drops the first claim's message, so that the next check can only see the second one.
  server.Forget();
  TapText("Claim");
  EXPECT_EQ(server.Last<msg::CSNewbieGuideGetAward>()->taskId, 2) << "its first lane was taken a moment ago";
}

TEST_F(NoobBook, TheBeginningIsLeftOutOnlyWhereThatIsOfferedAndConfirmed) {
  SkipNewUserMgr::SendSkipNewUser();
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("SkipNewUser/SkipNewUserChossePage"));

  server.Push(msg::SCHaveSkipNewUser{1});
  Advance(1);
  Tap("newUser");
  // Choosing newUser alone sends nothing; the request goes out with BtnOK.
  EXPECT_FALSE(server.Last<msg::CSSkipNewUser>());
  Tap("BtnOK");
  ASSERT_TRUE(server.Last<msg::CSSkipNewUser>());
  EXPECT_EQ(server.Last<msg::CSSkipNewUser>()->isNewUser, 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("SkipNewUser/SkipNewUserRewardGetPage"));
}
}
