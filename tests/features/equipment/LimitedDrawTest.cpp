/*
 * Plays the limited draw page and the upgrade tab of the refine page by taps, and judges them by
 * the requests that reach the local server or by the level the piece has afterwards. The fixture
 * changes the token stock on the server's side of the player, then runs a few frames before a page
 * is opened. Time is advanced by hand, so each wait has to cover what the page does before the
 * next tap.
 */
#include "data/items/BagData.h"
#include "data/player/StaticData.h"
#include "features/equipment/limited_draw/LimitBuyEquipPage.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/player/CaptainTest.h"
#include "local_servers/state/Player.h"
#include "protocol/equipment.h"

namespace {
constexpr int token = 214022;

struct LimitedDraw : CaptainTest {
  void GiveTokens(int count) {
    auto& me = sample::PlayerOf(server);
    // The whole old stock is counted and taken out first, so the bag ends at exactly count
    // whatever the sample player began with.
    me.Take(sample::Item(token, static_cast<int>(me.Count(sample::Item(token)))));
    me.Give(sample::Item(token, count));
    Frames(3);
  }
};

TEST_F(LimitedDraw, OffersTheTokensThatAreMissing) {
  GiveTokens(70);
  Open("LimitBuyEquipPage");
  Advance(1);
  Tap("drawTen");
  EXPECT_FALSE(server.Last<msg::CSLimitBuyEquip>());
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSBuyItem>());
  // The 70 in hand and the 30 bought make up the 100 that ten draws take.
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->quantity, 30);
  Tap("drawTen");
  Advance(3);
  ASSERT_TRUE(server.Last<msg::CSLimitBuyEquip>());
  EXPECT_EQ(server.Last<msg::CSLimitBuyEquip>()->times, 10);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage"));
}

TEST_F(LimitedDraw, RewardsAlongTheBarAreTakenOnce) {
  Open("LimitBuyEquipPage");
  Advance(1);
  const auto box = [](int which) { return FindShown("selectEquips")->Children()[which]; };
  Press(*box(0));
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSLimitBuyEquipReward>());
  PageManager::Instance().ClosePage("ActivityGetPage");
  Advance(1);
  // Without this, Last would still report the reward request from the first press and the check
  // below would fail.
  server.Forget();
  for (const int which : {0, 3}) {
    Press(*box(which));
    Frames(3);
  }
  EXPECT_FALSE(server.Last<msg::CSLimitBuyEquipReward>());
}

TEST_F(LimitedDraw, APieceRisesByOneStepOrAsFarAsItGoes) {
  // Looks the cell up anew at each call, so every check reads the level as it stands after the
  // latest tap.
  const auto sword = [] {
    return Bag().GetBagCell(msg::BagType::CUSTOM_EQUIP_BAG, 410001, msg::ItemBaseType::EQUIPMENT)->item;
  };
  Open("RefinePage", RefinePageParam{.type = RefineTabType::Upgrade});
  PageManager::Instance().GetPage<RefinePage>()->OpenPiece(sword()->itemGuid);
  Frames(5);
  KeepPicture("upgrade_tab");
  Tap("upgradeButton");
  EXPECT_EQ(sword()->equip->equipLevel, 5);
  Advance(3.5);
  Tap("oneKeyButton");
  Tap("BtnOK");
  ASSERT_TRUE(server.Last<msg::CSEquipmentUpdateOneKey>());
  EXPECT_EQ(sword()->equip->equipLevel, 40) << "the player's own level";
}
}
