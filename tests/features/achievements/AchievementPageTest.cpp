/*
 * Opens the achievement page against the test server and checks its tabs, the order of its entries
 * and the claiming of rewards. Titles reads the titles from the page as shown, from top to bottom,
 * so a page with the scroll must be open before it is called.
 */
#include "data/red_points/RedPointTips.h"
#include "features/player/CaptainTest.h"
#include "protocol/achievement.h"
#include "ui/tabs/TabSelectItem.h"

namespace {
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;

struct Achievements : CaptainTest {
  static std::vector<std::string> Titles() {
    std::vector<std::string> titles;
    for (const auto* label : FindShown("scroll")->GetAllBelow<Text>()) {
      if (label->node.Name() == "titleText") titles.push_back(label->GetText());
    }
    return titles;
  }
};
}

TEST_F(Achievements, AreSortedIntoTabsInTheOrderOfTheList) {
  const auto of = [](int type, const char* title) {
    return msg::Achievement{.id = type, .type = static_cast<msg::AchievementType>(type), .title = title};
  };
  const msg::AchievementInfo info{.achievements = {of(3, "Grow"), of(1, "Play"), of(3, "Grow on"), of(2, "Collect")}};
  server.Answer([&](const msg::CSGetAchievementInfo&) { return msg::SCGetAchievementInfo{info}; });
  // The red point is lit first, so that finding it gone afterwards is due to opening the page.
  ShowRedPoint(msg::RedPointType::ACHIEVEMENT_MATCH, true);
  Open("AchievementPage");
  EXPECT_FALSE(RedPoints().IsMsgContainsValue(msg::RedPointType::ACHIEVEMENT_MATCH)) << "the player has seen them";
  EXPECT_THAT(Titles(), ElementsAre("Grow", "Play", "Grow on", "Collect"));
  EXPECT_THAT(Texts(), Not(testing::Contains("Spending")));
  const auto tabs = FindShown("AchievementPage")->GetAllBelow<TabSelectItem>();
  // One tab holds everything, and three more follow in the order in which types first appear in
  // the list: 3, 1, 2. The second tab thus shows both entries of type 3.
  ASSERT_EQ(tabs.size(), 4u);
  Press(*tabs[1]);
  Frames(2);
  EXPECT_THAT(Titles(), ElementsAre("Grow", "Grow on"));
}

TEST_F(Achievements, AreClaimedOnce) {
  Open("AchievementPage");
  Tap("getRewardBtn");
  EXPECT_EQ(server.Last<msg::CSGetAchievementReward>()->achievementId, 1);
  ClosePage("GetPage");
  Frames(3);
  EXPECT_TRUE(FindShown("scroll/done"));
  // The same button name now leads to the next achievement, since the claimed one shows "done"
  // instead; the request for 2 proves that 1 is not claimed again.
  Tap("getRewardBtn");
  EXPECT_EQ(server.Last<msg::CSGetAchievementReward>()->achievementId, 2) << "the next one";
}
