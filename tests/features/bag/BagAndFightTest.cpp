#include <gmock/gmock.h>

#include "data/items/BagData.h"
#include "features/bag/ItemUseHelper.h"
#include "features/bag/page/BagPage.h"
#include "kit/game/InBattle.h"
#include "kit/game/TapAndRead.h"
#include "protocol/bag.h"

namespace {
struct BagAndFight : InBattle {
  // A stack whose "Use" asks how many, and which is not the one that the bag begins with.
  static BagCellItem* FindStack() {
    constexpr int counted = 4;
    const auto fits = [](const BagCellItem& view) {
      const auto& cell = view.Cell();
      return cell && cell->isFill && cell->Index > 0 && cell->Count > 3 &&
             ItemUseHelper::GetItemShowType(cell->cellInfo->itemId) == counted;
    };
    return Find(PageManager::Instance().GetPage<BagPage>()->node.GetAllBelow<BagCellItem>(false), fits);
  }
};
}

TEST_F(BagAndFight, TheSameThingIsChosenAndUsedAfterwards) {
  OpenPage("BagPage");
  Advance(1);
  BagCellItem* stack = FindStack();
  ASSERT_TRUE(stack);
  const int itemId = stack->Cell()->cellInfo->itemId;
  stack->clicked(stack->Cell());
  Tap("UseBtn");
  Tap("UseItemPage/plus");
  GivenFight(Skirmish());
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return IsShown("BagPage"); }));
  Advance(3);
  EXPECT_FALSE(server.Last<msg::CSUseItem>());
  EXPECT_FALSE(IsShown("UseItemPage")) << "it has gone with the card that it asked for";
  Tap("UseBtn");
  Tap("UseItemPage/confirm");
  const auto used = server.Last<msg::CSUseItem>();
  ASSERT_TRUE(used);
  EXPECT_TRUE(Bag().GetBagCellByIndex(used->bagType, used->index)->Holds(itemId, msg::ItemBaseType::ITEM));
  EXPECT_EQ(used->count, 1);
}
