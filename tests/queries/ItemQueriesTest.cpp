#include <gmock/gmock.h>

#include "base/Log.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/common.h"
#include "queries/CurrencyFrameRangeBlo.h"
#include "queries/TableBagConfigBlo.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableEquipRefineBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TextWithValue.h"
#include "tables/ItemStrings.h"
#include "tables/TableText.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct ItemQueries : Play {};

TEST_F(ItemQueries, ItemTextsAreReadAsAWhole) {
  const auto read = [](std::string_view text) {
    return CommonMethod::ItemBaseToString(CommonMethod::ParseItemBase(text));
  };
  EXPECT_EQ(read("1001,20010,5;;4,0,-7;"), "1001,20010,5;4,0,-7");
  EXPECT_EQ(read(" 1001 , 20010 , 5 "), "1001,20010,5");
  EXPECT_EQ(read("1001,20010;1,2,3,4"), "");
  ExpectError("1,2,3;1001,abc,5");
  EXPECT_EQ(read("1,2,3;1001,abc,5"), "");
  EXPECT_EQ(CommonMethod::ParseItemBaseOne("1001,20010,5").id, 20010);
  EXPECT_EQ(CommonMethod::ParseItemBaseOne("1,2").type, 0);
}

TEST_F(ItemQueries, AValueStandsInItsTextOrBehindIt) {
  GivenRows(tableTextDao, {{.id = "within", .text = "Worn by {0}!"}, {.id = "before", .text = "Worn by "}});
  EXPECT_EQ(TextWithValue("within", "Mira"), "Worn by Mira!");
  EXPECT_EQ(TextWithValue("before", "Mira"), "Worn by Mira");
}

TEST_F(ItemQueries, UnknownNumbersReadAsTheUsualKind) {
  GivenRows(tableItemDao,
            {{.itemId = 1, .itemSubType = 99, .category = 2, .function = 1001, .canDeal = 2, .bindBtn = 1}});
  EXPECT_EQ(TableItemBlo::GetItemSubType(1), msg::ItemSubType::MATERIALS);
  EXPECT_EQ(TableItemBlo::GetItemFunction(1), msg::ItemFunction::FUNC_ADD_HERO_HP_PER);
  EXPECT_EQ(TableItemBlo::ItemCanUseOrCompound(1), Category::CanUse);
  EXPECT_TRUE(TableItemBlo::GetItemCanDeal(1));
  EXPECT_TRUE(TableItemBlo::GetItemCanBind(1, false));
  EXPECT_FALSE(TableItemBlo::GetItemCanBind(1, true));
  ExpectError("物品ID:2 不存在");
  EXPECT_EQ(TableItemBlo::ItemCanUseOrCompound(2), Category::None);
  EXPECT_FALSE(TableItemBlo::GetItemCanSell(2));
}

TEST_F(ItemQueries, BagCellsBeyondTheFreeOnesHaveTheirPrices) {
  GivenRows(tableBagConfigDao, {{.configId = 1, .bagType = 3, .cellTotalNumber = 40, .freeCellNumber = 20}});
  GivenRows(tableBagBuyDao, {{.id = 1, .cellId = 1, .currencyNum = 10}, {.id = 2, .cellId = 2, .currencyNum = 15}});
  const auto price = [](int index) { return TableBagConfigBlo::GetBagCellPrice(3, index); };
  EXPECT_THAT((std::array{price(0), price(19), price(20), price(21)}), ElementsAre(10, 10, 10, 15));
  ExpectError("TableBagBuy");
  EXPECT_EQ(price(22), 0);
  EXPECT_EQ(TableBagConfigBlo::GetBagConfigValueByType(3, msg::BagConfigType::CELL_TOTAL_NUM), 40);
  ExpectError("table storageBuy no bagType COMMON_NORMAL_BAG");
  EXPECT_EQ(TableBagConfigBlo::GetStorageNumber(msg::BagType::COMMON_NORMAL_BAG).number, 0);
}

TEST_F(ItemQueries, FramesGrowWithTheAmount) {
  GivenRows(tableCurrencyFrameRangeDao,
            {{.typeId = 1, .ItemBaseType = 4, .startIndex = 0, .endIndex = 999, .colorFrame = "a"},
             {.typeId = 2, .ItemBaseType = 4, .startIndex = 1000, .endIndex = 9999, .colorFrame = "b"},
             {.typeId = 3, .ItemBaseType = 4, .startIndex = 10000, .colorFrame = "c", .tipColorFrame = "tip"}});
  const auto frame = [](int64_t amount) {
    return CurrencyFrameRangeBlo::GetCurrencyFrame(4, amount, "given", false, false);
  };
  EXPECT_THAT((std::array{frame(-1), frame(500), frame(1500), frame(10000)}), ElementsAre("a", "given", "b", "c"));
  EXPECT_EQ(CurrencyFrameRangeBlo::GetCurrencyFrame(4, 10000, "given", true, false), "tip");
  EXPECT_EQ(CurrencyFrameRangeBlo::GetCurrencyFrame(4, 1, "given", false, true), "yunying_di_cheng");
  EXPECT_EQ(CurrencyFrameRangeBlo::GetCurrencyFrame(5, 1, "given", false, true), "given");
}

TEST_F(ItemQueries, EquipmentComesOutOfItsBox) {
  GivenRows(tableEquipmentDao, {{.equipId = 1}, {.equipId = 2}});
  GivenRows(tableEquipBoxDao, {{.itemId = 10, .commonEquipId = 1, .heroEquipId = 2, .heroEquipWeight = 100},
                               {.itemId = 11, .commonEquipId = 1, .heroEquipId = 2, .heroEquipWeight = 99}});
  EXPECT_EQ(TableEquipmentBlo::GetTableEquip(10)->equipId, 2);
  EXPECT_EQ(TableEquipmentBlo::GetTableEquip(11)->equipId, 1);
  EXPECT_EQ(TableEquipmentBlo::GetTableEquip(10, true), nullptr);
  ExpectError("表里找不到这个装备/装备箱子的id:12");
  EXPECT_EQ(TableEquipmentBlo::GetTableEquip(12), nullptr);
}

TEST_F(ItemQueries, RefiningKnowsItsLimits) {
  GivenRows(tableEquipRefineDao,
            {{.id = 1, .equipPos = 1, .refineLevel = 1, .failAddRate = 0.5, .failNumLimit = 4, .needEquipUseLv = 10},
             {.id = 2, .equipPos = 1, .refineLevel = 2, .needEquipUseLv = 20},
             {.id = 3, .equipPos = 1, .refineLevel = 3, .needEquipUseLv = 30}});
  EXPECT_EQ(TableEquipRefineBlo::GetRefineFailedExtraAddValue(1, 1, 10), 2);
  EXPECT_EQ(TableEquipRefineBlo::GetMaxShowLevel(1, 25), 2);
  EXPECT_EQ(TableEquipRefineBlo::GetMaxShowLevel(1, 5), 0);
  EXPECT_EQ(TableEquipRefineBlo::GetMaxLevel(1), 3);

  GivenRows(tableEquipRefineItemLimitDao,
            {{.id = 1, .itemId = 7, .refineLevel = 5}, {.id = 2, .itemId = 7, .refineLevel = 3}});
  int lowest = 0;
  EXPECT_EQ(TableEquipRefineBlo::GetRefineLimitByLevel(5, 7, lowest)->id, 1);
  EXPECT_EQ(lowest, 3);
  EXPECT_EQ(TableEquipRefineBlo::GetRefineLimitByLevel(5, 8, lowest), nullptr);
  EXPECT_EQ(lowest, std::numeric_limits<int>::max());
}
