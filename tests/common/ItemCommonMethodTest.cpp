/*
 * Checks how item lists are merged into stacks, sorted and split into piles, and how vectors are
 * measured and printed. The fixture supplies the table rows that set stack sizes and qualities;
 * its helpers parse "type,id,number" text, run the function and write the result back as text, so
 * an expectation shows a whole list.
 */
#include "common/ItemCommonMethod.h"

#include "framework/tools/MathUtils.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/common.h"
#include "protocol/Enumerations.h"
#include "tables/TableCionInfo.h"
#include "tables/TableEquipment.h"
#include "tables/TableItem.h"

using namespace ItemCommonMethod;

namespace {
struct Items : Play {
  void SetUp() override {
    GivenRows(tableItemDao, {{.itemId = 5, .itemType = 1001, .quality = 2, .foldCount = 3}});
    GivenRows(tableEquipmentDao, {{.equipId = 6, .equipQuality = 4}});
    GivenRows(tableCionInfoDao, {{.id = 4}});
  }
  static std::string Combined(std::string_view items, std::string_view before = "", bool sortItems = false) {
    auto result = CommonMethod::ParseItemBase(before);
    ItemCombine(CommonMethod::ParseItemBase(items), result, sortItems);
    return CommonMethod::ItemBaseToString(result);
  }
  static std::string Split(std::string_view items) {
    ItemList result;
    ItemSplit(CommonMethod::ParseItemBase(items), result);
    return CommonMethod::ItemBaseToString(result);
  }
};
}

TEST_F(Items, FillStacks) {
  EXPECT_EQ(Combined("1001,5,5"), "1001,5,3;1001,5,2");
  // One of the two fills the open stack up to its foldCount of 3, and the other starts a new
  // stack.
  EXPECT_EQ(Combined("1001,5,2", "1001,5,3;1001,5,2"), "1001,5,3;1001,5,3;1001,5,1");
  EXPECT_EQ(Combined("4,0,10000", "4,0,5"), "4,0,10005");
  // The sum of 4000000000 doesn't fit an int and stops at its largest value.
  EXPECT_EQ(Combined("4,0,2000000000", "4,0,2000000000"), "4,0,2147483647");
  // Item 7 has no row, so its stacks hold one each.
  EXPECT_EQ(Combined("1001,7,3"), "1001,7,1;1001,7,1;1001,7,1");

  ItemList many;
  // Stacks of one would mean two billion entries; a limit ends the loop at 1001.
  ItemCombine(CommonMethod::ParseItemBase("1001,7,2000000000"), many);
  EXPECT_EQ(many.size(), 1001u);

  ItemList mixed{msg::ItemBase{.id = 5, .type = 1001, .num = 1}};
  // Bound and unbound items don't share a stack, and a null entry is skipped.
  ItemCombine({msg::ItemBase{.id = 5, .type = 1001, .num = 1, .bind = true}, nullptr}, mixed);
  EXPECT_EQ(mixed.size(), 2u);
}

TEST_F(Items, ComeInTheOrderOfTheirWorth) {
  EXPECT_EQ(Combined("1001,5,1;4,0,1;7,0,1;1200,9,1;1200,6,1", "", true), "7,0,1;4,0,1;1200,6,1;1200,9,1;1001,5,1");
}

TEST_F(Items, AreSplitIntoPiles) {
  EXPECT_EQ(Split("1001,5,8;4,0,100"), "1001,5,2;1001,5,2;1001,5,2;1001,5,2;4,0,100");
  // Piles are not held to the foldCount of 3: 25 becomes six piles of 4 and a rest of 1.
  EXPECT_EQ(Split("1001,5,25"), "1001,5,4;1001,5,4;1001,5,4;1001,5,4;1001,5,4;1001,5,4;1001,5,1");
}

TEST(MathUtils, MeasureOverTheGround) {
  // The heights 5 and -2 don't count: the root of 3 * 3 + 4 * 4 is 5.
  EXPECT_EQ(MathUtils::HorizontalDistance({0, 5, 0}, {3, -2, 4}), 5);
  EXPECT_EQ(MathUtil::ToString3({1.5f, 0, -2}), "1.5,0,-2");
  EXPECT_EQ(MathUtil::ToString2(Vec3(1.5f, 0.1f, -2)), "(1.5,0.1,-2)");
}
