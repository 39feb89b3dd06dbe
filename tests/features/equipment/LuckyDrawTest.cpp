/*
 * Runs the lucky draw page together with its 3D workshop, which lives in the scene and not in the
 * page. Each test that draws first sets a scripted answer with the prices and grades, then opens
 * the page and waits for the workshop to load. From there taps lead to a purchase, a draw or a
 * change of grade, and the checks look at the requests sent, at what the page shows and at what is
 * left in the scene after closing.
 */
#include "engine/cameras/Camera.h"
#include "features/equipment/lucky_draw/EquipLuckDrawPage.h"
#include "features/equipment/lucky_draw/EquipmentPreviewPage.h"
#include "features/equipment/lucky_draw/MotionSystem.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/state/Player.h"

namespace {
struct LuckyDraw : CaptainTest {
  // Here tokens is the price of a single draw, not what the player owns. The answer is set before
  // the page opens, so that the page already finds it when it asks. The shop index is derived from
  // the grade, 47 for grade 40 and 27 for grade 20, which lets a test tell from a purchase which
  // grade it was made for.
  void OpenWorkshop(int tokens) {
    AudioTool::Instance().InitAudio();
    server.Answer([tokens](const msg::CSExtractEquipGetInfo&) {
      msg::SCExtractEquipGetInfo info;
      for (const int grade : {40, 20}) {
        info.configs.push_back(msg::ExtractEquipConfig{.grade = grade,
                                                       .costItem = msg::ItemBase{.id = 214021, .num = tokens},
                                                       .itemGoodIndex = 7 + grade,
                                                       .itemPrice = msg::ItemBase{.num = 5}});
      }
      return info;
    });
    OpenPage("EquipLuckDrawPage");
    Advance(3);
  }
  static Node* InWorkshop(std::string_view path) { return MotionSystem::FindInScene(path); }
};
}

TEST_F(LuckyDraw, BuysTheTokensThatAreMissingAndGoesOn) {
  OpenWorkshop(8);  // of which the player has 73
  Tap("drawTen");
  EXPECT_FALSE(server.Last<msg::CSExtractEquip>());
  // The scripted shop has to hand over the goods itself: 73 and the 7 bought make the 80 that ten
  // draws at 8 cost, and only then can the draw follow.
  server.Answer([this](const msg::CSBuyItem& asked) {
    sample::PlayerOf(server).Give(sample::Item(214021, asked.quantity));
    return msg::SCBuyItem{.goodIndex = asked.goodIndex};
  });
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSBuyItem>());
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->quantity, 7);
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->goodIndex, 47) << "of the highest grade";
  ASSERT_TRUE(server.Last<msg::CSExtractEquip>());
  EXPECT_EQ(server.Last<msg::CSExtractEquip>()->times, 10);
}

TEST_F(LuckyDraw, ARefusedPurchaseDrawsNothingAndIsNotOfferedAgain) {
  OpenWorkshop(8);
  Tap("drawTen");
  // This shop gives nothing and reports a failure. It must be in place before BtnOK is tapped.
  server.Answer([](const msg::CSBuyItem& asked) {
    return msg::SCBuyItem{.goodIndex = asked.goodIndex, .result = msg::ShopResultEnum::OUT_OF_LIMIT};
  });
  Tap("BtnOK");
  Advance(0.5);
  EXPECT_TRUE(server.Last<msg::CSBuyItem>());
  EXPECT_FALSE(server.Last<msg::CSExtractEquip>());
  EXPECT_FALSE(FindShown("MessageBoxWindow"));
}

TEST_F(LuckyDraw, ShowsWhatCameOutWhileTheSackIsOpen) {
  OpenWorkshop(1);
  Tap("drawOne");
  // The mask lies over the buttons from the tap until the show is over. The result page opens
  // within 1.7 seconds, while the show still runs, and 2 seconds later the mask is gone and the
  // small board is back.
  EXPECT_TRUE(FindShown("buttonMask"));
  auto* keeper = FindShown("motionSystem")->Get<MotionSystem>();
  EXPECT_FALSE(keeper->SmallBoard()->Active());
  EXPECT_TRUE(keeper->BigBoard()->Active());
  Advance(1.7);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage"));
  Advance(2);
  EXPECT_FALSE(FindShown("buttonMask"));
  EXPECT_TRUE(keeper->SmallBoard()->Active());
}

TEST_F(LuckyDraw, AGradeIsChosenByItsSignOnTheBench) {
  OpenWorkshop(1);
  const Node* sign = InWorkshop("Models/SceneAnchor/SectionAnchor/TabTransform/Off20");
  ASSERT_TRUE(sign && sign->Active());
  // The sign is a node of the scene and has no button to tap by name, so its place is projected
  // through the workshop's camera and that point of the screen is pressed.
  const Vec3 onScreen = InWorkshop("LuckyCardCamera")->Get<Camera>()->WorldToScreen(sign->Position());
  Press(Vec2{onScreen.x, onScreen.y});
  Frames(2);
  EXPECT_FALSE(sign->Active());
  Advance(2);
  EXPECT_TRUE(InWorkshop("Models/zbgf_zhuozi_01/zbgf_zhuozi_02")->FindDeep("Effect Holder")) << "the fire burns on";
  Tap("drawOne");
  EXPECT_EQ(server.Last<msg::CSExtractEquip>()->grade, 20);

  PageManager::Instance().ClosePage("EquipLuckDrawPage");
  Advance(1);
  EXPECT_FALSE(InWorkshop("LuckyCardCamera"));
}

TEST_F(LuckyDraw, ClosedWhileTheWorkshopLoadsItLeavesNothingBehind) {
  // The two waits close the page at different moments of the loading. The 3 seconds afterwards
  // give a load that was still under way time to finish, for only then would a camera left behind
  // turn up.
  for (const double wait : {0.2, 0.55}) {
    OpenPage("EquipLuckDrawPage");
    Advance(wait);
    PageManager::Instance().ClosePage("EquipLuckDrawPage");
    Advance(3);
    EXPECT_FALSE(InWorkshop("LuckyCardCamera")) << wait;
  }
}
