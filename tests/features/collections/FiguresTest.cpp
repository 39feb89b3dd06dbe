/*
 * Walks through the figures tab of the decoration page: using and putting away a figure, choosing
 * which one is shown first, and returning from the close-up view. The server's list decides what
 * is selected, and the page manager remembers the tab between visits.
 */
#include "features/collections/DecorateFarmePageManager.h"
#include "features/player/CaptainTest.h"
#include "protocol/titles.h"
#include "ui/tabs/UITab.h"

namespace {
using testing::Contains;

struct Figures : CaptainTest {
  void OpenFigures() {
    DecorateFarmePageManager::OpenecorateFarmePage(DecorateFarmePageManager::PersonalityModel_FRAME);
    Advance(0.5);
  }
};

TEST_F(Figures, AreUnlockedUsedAndPutAway) {
  OpenFigures();
  Tap("useBtn");
  Advance(0.3);
  EXPECT_TRUE(FindShown("useText"));
  EXPECT_TRUE(server.Last<msg::CSUsePersonality>()->isUse);
  Tap("cancelUseBtn");
  Advance(0.3);
  EXPECT_FALSE(FindShown("useText"));
  EXPECT_FALSE(server.Last<msg::CSUsePersonality>()->isUse);
}

TEST_F(Figures, BeginWithTheOneInUse) {
  server.Answer([](const msg::CSPersonalityInfo&) {
    // The second value is the state: 2 marks the figure in use, so Ysolde Marr is shown although
    // she is second in the list.
    return msg::SCPersonalityInfo{
        {msg::PersonalityInfo{1120013, 1}, msg::PersonalityInfo{1130023, 2}, msg::PersonalityInfo{1140012, 0}}};
  });
  OpenFigures();
  EXPECT_EQ(TextOf("npcName"), "Ysolde Marr");
  EXPECT_TRUE(FindShown("cancelUseBtn"));
  server.Push(msg::SCPersonalityInfo{{msg::PersonalityInfo{1140012, 0}}});
  Frames(3);
  EXPECT_EQ(TextOf("npcName"), "Captain Sable");
  EXPECT_FALSE(FindShown("canUseObj")) << "locked";
  // Empty replies have nothing to select; the page just has to survive them.
  server.Push(msg::SCPersonalityInfo{});
  server.Push(msg::SCUnlockPersonality{});
  Frames(3);
}

TEST_F(Figures, AreLookedAtCloselyAndLeadBackToTheirTab) {
  DecorateFarmePageManager::OpenecorateFarmePage();
  Advance(0.5);
  FindShown("uiTab")->Get<UITab>()->SwitchTab(DecorateFarmePageManager::PersonalityModel_FRAME);
  Advance(0.5);
  Tap("previewBtn");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("DecorateFarmeFormationPage"));
  EXPECT_FALSE(FindShown("leftBtn") || FindShown("rightBtn")) << "there is only one";
  ClosePage("DecorateFarmeFormationPage");
  Frames(2);
  EXPECT_TRUE(FindShown("personalityModelContent"));
  // Closing everything forgets the remembered tab, whereas closing the close-up alone returned to
  // it.
  PageManager::Instance().ForceCloseAllUI();
  DecorateFarmePageManager::OpenecorateFarmePage();
  Frames(2);
  EXPECT_FALSE(FindShown("personalityModelContent")) << "it was asked for anew";
}
}
