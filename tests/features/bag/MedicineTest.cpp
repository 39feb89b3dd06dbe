/*
 * Taps through the bag's use and exchange pages against a test server, then compares the number on
 * the page with the request the server last received. The medicine tests look up an item's bag
 * cell and hand it to the page, while the fragment test opens its page with an item id alone.
 */
#include "data/items/BagData.h"
#include "features/bag/ExchagneParam.h"
#include "features/bag/medicine/DragUseChooseHeroPage.h"
#include "features/player/CaptainTest.h"
#include "protocol/bag.h"
#include "protocol/hero.h"
#include "protocol/scene.h"

namespace {
using testing::Contains;

struct Medicine : CaptainTest {
  void OpenFor(int itemId, const char* page = "DragUseChooseHeroPage") {
    Open(page, Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, itemId, msg::ItemBaseType::ITEM));
  }
};
struct Fragments : CaptainTest {};
}

TEST_F(Medicine, ThatWorksForGoodIsCountedForEachHero) {
  OpenFor(213001);
  KeepPicture("medicine");
  EXPECT_EQ(TextOf("useNum"), "0/5");
  Tap("btn");
  EXPECT_EQ(TextOf("useNum"), "1/5");
  const auto used = server.Last<msg::CSUseItem>();
  EXPECT_EQ(used->commonParams.size(), 1u);

  // From here the server answers with result 0, so this use does not count and the label stays at
  // 1/5 instead of reaching 2/5.
  server.Answer([](const msg::CSUseItem&) { return msg::SCUseItem{.result = 0}; });
  Tap("btn");
  EXPECT_EQ(TextOf("useNum"), "1/5");
}

TEST_F(Medicine, ThatStillWorksIsGivenAgainOnlyAfterAQuestion) {
  OpenFor(213003);
  EXPECT_EQ(TextOf("useNum"), "0");
  const auto best = FindShown("heroes")->GetBelow<MedicineUseItem>();
  ASSERT_TRUE(best);
  Tap("btn");
  const int64_t guid = std::stoll(server.Last<msg::CSUseItem>()->commonParams.at(0));
  // With the first request forgotten, the null check below proves that the second tap sends
  // nothing until BtnOK is pressed.
  server.Forget();
  Push(msg::SCGetAllExistSceneBuff{{msg::SceneBuffInfo{.sceneBuffGuid = 1, .itemId = 213003, .heroGuid = guid}}});
  Frames(2);
  EXPECT_EQ(TextOf("useNum"), "1");
  Tap("btn");
  EXPECT_FALSE(server.Last<msg::CSUseItem>());
  Tap("BtnOK");
  EXPECT_TRUE(server.Last<msg::CSUseItem>());
}

TEST_F(Fragments, AreTradedForSouls) {
  Open("ExchangePage", ExchagneParam{310001});
  KeepPicture("fragments");
  Tap("addBtn");
  Tap("butt");
  EXPECT_EQ(server.Last<msg::CSItemDebrisCombine>()->items.at(0)->num, 2);
}
