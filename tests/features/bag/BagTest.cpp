#include <gmock/gmock.h>

#include "common/Purchase.h"
#include "data/items/BagData.h"
#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ExtraAttempts.h"
#include "features/bag/JumpToResource.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/equipment.h"
#include "tables/TableBagConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableItem.h"
#include "tables/TableModuleTimes.h"
#include "tables/TableText.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using enum msg::ItemBaseType;
using enum msg::BagType;

struct BagTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableBagConfigDao, {{.configId = 1, .bagType = CUSTOM_ITEM_BAG, .cellTotalNumber = 4, .isUnlimit = 1},
                                  {.configId = 2, .bagType = CUSTOM_EQUIP_BAG, .cellTotalNumber = 4}});
    GivenRows(tableItemDao, {{.itemId = 1, .bagType = CUSTOM_ITEM_BAG, .name = "Rum", .canSell = 1, .sellPrice = 250},
                             {.itemId = 2, .bagType = CUSTOM_ITEM_BAG, .name = "Ticket"}});
    GivenRows(tableEquipmentDao, {{.equipId = 7, .name = "Sabre", .canSell = 1}});
    GivenRows(tableModuleTimesDao, {{.moduleIndex = 5, .itemId = 2, .moduleName = "Maze"}});
    GivenRows(tableTextDao, {"gold_notEnough|No gold", "CointReplaceGold|Money?", "NotEnoughDiamond|No diamonds",
                             "shopmall_buyDiamondTip|Buy some?", "Tip|Tip", "unIdentifyEquip|Unknown",
                             "useItemAddCoutContent|Use {0} for {1}?", "notenoughFixedDiamond|Too few",
                             "doyouwantToUseDiamond|Others?"});
    LoginData::BeginSession();
  }
  void TearDown() override {
    LoginData::EndSession();
    PageManager::Instance().ClearCache();
    MessageBoxManager::Clear();
    Paged::TearDown();
  }
  void Fill(int bag, int size, std::vector<msg::Cell> cells) {
    msg::ContainerUpdateData data{.bagType = bag, .totalSize = size};
    for (auto& cell : cells) data.cells.push_back(cell);
    server.Push(msg::SCUpdateContainer{.updateData = data});
    Frames(1);
  }
};

TEST_F(BagTest, HoldsWhatTheServerTells) {
  EXPECT_EQ(Root().GetItemCountById(1, ITEM), 0);
  Fill(CUSTOM_ITEM_BAG, 6,
       {{.index = 0, .item = msg::Item{.itemId = 1, .itemType = ITEM, .bind = true, .itemNumber = 3}},
        {.index = 5, .item = msg::Item{.itemId = 1, .itemType = ITEM, .itemNumber = 2'000'000'000}},
        {.index = 4},
        {.index = 99, .item = msg::Item{.itemId = 1, .itemType = ITEM, .itemNumber = 1}}});
  EXPECT_EQ(Root().GetItemCountById(1, ITEM), 2'000'000'003);
  EXPECT_EQ(Root().GetBindItemCountById(1, ITEM, GetItemBindStyle::GetBinded), 3);
  EXPECT_EQ(Bag().CellsOf(CUSTOM_ITEM_BAG).size(), 6u);
  EXPECT_EQ(Bag().GetFirstLockCell()->key, "CUSTOM_ITEM_BAG_1");
  const auto kept = Bag().GetBagCellByIndex(CUSTOM_ITEM_BAG, 0);
  Fill(CUSTOM_ITEM_BAG, 6, {{.index = 0}});
  EXPECT_FALSE(kept->isFill);
  EXPECT_TRUE(kept->IsOverdue());
  EXPECT_EQ(kept->cellInfo->itemId + kept->item->itemId, 0);  // and may still be asked
}

TEST_F(BagTest, EquipmentIsListedByPiece) {
  Fill(CUSTOM_EQUIP_BAG, 4,
       {{.index = 0,
         .item =
             msg::Item{.itemId = 7, .itemType = EQUIPMENT, .itemGuid = 70, .itemNumber = 3, .equip = msg::Equipment{}}},
        {.index = 1,
         .item = msg::Item{.itemId = 7,
                           .itemType = EQUIPMENT,
                           .itemGuid = 71,
                           .itemNumber = 1,
                           .equip = msg::Equipment{.identify = 1}}}});
  using namespace BagExtraFunction;
  EXPECT_EQ(GetAllBagEquipItem(true).size(), 4u);
  EXPECT_EQ(GetBagEquipCells(CUSTOM_EQUIP_BAG, true).size(), 1u);
  EXPECT_EQ(GetBagEquipItem(71)->itemGuid, 71);
  const auto& cells = Bag().CellsOf(CUSTOM_EQUIP_BAG);
  EXPECT_FALSE(cells[0]->cellInfo->canRecycle);
  EXPECT_TRUE(cells[1]->cellInfo->canRecycle);
  ExpectError("too many to list");
  Fill(CUSTOM_EQUIP_BAG, 4,
       {{.index = 0, .item = msg::Item{.itemId = 7, .itemType = EQUIPMENT, .itemNumber = 2'000'000'000}}});
  EXPECT_EQ(GetAllBagEquipItem(false).size(), 10'000u);
}

TEST_F(BagTest, PurchasesLeadToWhatIsMissing) {
  const auto buy = [](int type, int64_t cost, std::map<int, int64_t> have) {
    Coins().cacheCoin.clear();
    for (const auto& [coin, amount] : have) Coins().cacheCoin[coin] = amount;
    return Pay(type, cost);
  };
  EXPECT_TRUE(buy(DIAMOND, 100, {{DIAMOND, 100}}).Take());
  EXPECT_TRUE(buy(COIN3, 5'000'000'000, {{COIN3, 5'000'000'000}}).Take());
  const auto short1 = buy(COIN3, 100, {{COIN3, 30}, {COIN2, 50}});
  EXPECT_TRUE(short1.Done() && !short1.Take());
  const auto asked = buy(COIN3, 100, {{COIN3, 30}, {COIN2, 80}});
  EXPECT_FALSE(asked.Take());
  Root().choices.isMarkedDontShowConvertGoldTip = true;
  EXPECT_TRUE(buy(COIN3, 100, {{COIN3, 30}, {COIN2, 80}}).Take());
  Root().choices.isMarkedDontShowConvertDiamondTip = true;
  EXPECT_TRUE(buy(COIN1, 100, {{COIN1, 40}, {DIAMOND, 60}}).Take());
  EXPECT_FALSE(buy(COIN1, 100, {{COIN1, 40}, {DIAMOND, 50}}).Take());

  const auto cost = [&](int type, std::map<int, int64_t> have) {
    buy(DIAMOND, 0, std::move(have));
    return CommonMethod::GetCostData(type, 100).shopCostDatas;
  };
  EXPECT_THAT(cost(COIN2, {{COIN2, 100}}), IsEmpty());
  EXPECT_THAT(cost(COIN2, {{COIN2, 101}}), ElementsAre(Pair(COIN2, 100)));
  EXPECT_THAT(cost(COIN3, {{COIN3, 30}, {COIN2, 80}}), ElementsAre(Pair(COIN2, 70), Pair(COIN3, 30)));
  EXPECT_THAT(cost(COIN1, {{COIN1, 40}, {DIAMOND, 60}}), IsEmpty());
  EXPECT_THAT(cost(COIN1, {{COIN1, 40}, {DIAMOND, 61}}), ElementsAre(Pair(DIAMOND, 60), Pair(COIN1, 40)));
}

TEST_F(BagTest, SalesNameEachBagOnce) {
  const auto cell = [](int bag, int index) { return std::make_shared<BagCell>(bag, index); };
  BagLogic::SendSellCell({cell(CUSTOM_EQUIP_BAG, 3), cell(CUSTOM_ITEM_BAG, 5), cell(CUSTOM_EQUIP_BAG, 7)});
  Frames(1);
  const auto sale = server.Last<msg::CSItemSellRepair>();
  ASSERT_EQ(sale->items.size(), 2u);
  EXPECT_EQ(sale->items[0]->bagType, CUSTOM_EQUIP_BAG);
  EXPECT_THAT(sale->items[0]->indexs, ElementsAre(3, 7));
}

TEST_F(BagTest, AttemptsCanBeTakenFromTheBag) {
  EXPECT_FALSE(CommonMethod::CheckCopyAddCount(5, {}));
  Fill(CUSTOM_ITEM_BAG, 4, {{.index = 2, .item = msg::Item{.itemId = 2, .itemType = ITEM, .itemNumber = 4}}});
  EXPECT_TRUE(CommonMethod::CheckCopyAddCount(5, {}));
  EXPECT_FALSE(CommonMethod::CheckCopyAddCount(6, {}));
}
