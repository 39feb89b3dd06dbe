/*
 * Follows an item from the bag to the request that uses it. The fixture describes one item in the
 * tables, begins a session and has the server put seven of it into the first cell. The test opens
 * the tips page on that cell, goes on to the page that picks an amount and confirms. Frames run
 * between the steps so that messages and pages can take effect.
 */
#include <gmock/gmock.h>

#include "features/bag/BagData.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/ItemUsePage.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "tables/TableBagConfig.h"
#include "tables/TableItem.h"

using testing::Contains;
using testing::Not;
using enum msg::ItemBaseType;

struct ItemTips : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableBagConfigDao, {{.configId = 1, .bagType = msg::BagType::CUSTOM_ITEM_BAG, .cellTotalNumber = 4}});
    GivenRows(tableItemDao, {{.itemId = 1,
                              .bagType = msg::BagType::CUSTOM_ITEM_BAG,
                              .name = "Rum",
                              .intro = "Warms the crew",
                              .category = 2,
                              .canSell = 1,
                              .sellPrice = 200,
                              .useShowType = 4}});
    LoginData::BeginSession();
    msg::ContainerUpdateData bag{.bagType = msg::BagType::CUSTOM_ITEM_BAG, .totalSize = 4};
    bag.cells.push_back(msg::Cell{.index = 0, .item = msg::Item{.itemId = 1, .itemType = ITEM, .itemNumber = 7}});
    server.Push(msg::SCUpdateContainer{.updateData = bag});
    Frames(1);
  }
  // The session ends and cached pages go while the base fixture is still up, so the next test
  // starts without them.
  void TearDown() override {
    LoginData::EndSession();
    PageManager::Instance().ClearCache();
    Paged::TearDown();
  }
};

TEST_F(ItemTips, SayWhatAnItemIsAndUseIt) {
  const auto cell = Bag().GetBagCellByIndex(msg::BagType::CUSTOM_ITEM_BAG, 0);
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::BagItem, .bagCell = cell});
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Rum"));
  EXPECT_THAT(Texts(), Contains("Warms the crew"));
  EXPECT_THAT(Texts(), Contains("7"));
  Press("ItemTipsPage/Btns/UseBtn");
  Frames(1);
  auto* picker = PageManager::Instance().GetPage<ItemUsePage>();
  ASSERT_TRUE(picker);
  // Nine is more than the cell holds, so the picker stops at 7, and that is the amount sent.
  picker->ClickChanggeCount(9);
  EXPECT_EQ(picker->CurCount(), 7);
  Press("confirm");
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSUseItem>()->count, 7);
}
