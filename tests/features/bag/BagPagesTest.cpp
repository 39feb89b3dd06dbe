#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/PlayerCoinData.h"
#include "engine/input/Input.h"
#include "features/bag/BagLogic.h"
#include "features/bag/CommonUseItemPage.h"
#include "features/bag/page/BagPage.h"
#include "features/bag/recycling/RecycleCellItem.h"
#include "features/bag/warehouse/WarehouseCellItem.h"
#include "features/bag/warehouse/WarehousePage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Player.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"

namespace {
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;
using enum msg::BagType;

struct BagPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const char* page, Any param = {}) {
    OpenPage(page, std::move(param));
    Frames(3);
  }
  static auto CellAt(int bag, int index) { return Bag().GetBagCellByIndex(bag, index); }
  template <class Item>
  static Node& Cell(int which, std::string_view list) {
    return FindShown(list)->GetAllBelow<Item>()[which]->node;
  }
};

TEST_F(BagPages, ShowABagAndTheCardOfWhatIsChosen) {
  Open("BagPage", BagpageParam{.tabtype = BagTabButtomType::BagEquip});
  EXPECT_EQ(server.Last<msg::CSSortItemContainer>()->bagType, CUSTOM_EQUIP_BAG);
  EXPECT_TRUE(FindShown("identBtn"));
  Tap(*FindShown("tabs")->Children()[0]);
  EXPECT_FALSE(FindShown("identBtn"));
  const auto second = CellAt(CUSTOM_ITEM_BAG, 1);
  Tap(Cell<BagCellItem>(1, "grid"));
  EXPECT_EQ(FindShown("Card/title")->Get<Text>()->GetText(), second->cellInfo->itemName);

  second->Set({.index = 1});  // used up
  EventManager::TriggerEvent(CommonEvent::BagUpdateContainer, BagData::Cells{second});
  Frames(2);
  EXPECT_EQ(FindShown("Card/title")->Get<Text>()->GetText(), CellAt(CUSTOM_ITEM_BAG, 0)->cellInfo->itemName);

  Tap("sortBtn");
  EXPECT_EQ(server.Last<msg::CSSortItemContainer>()->sortType, 2);
  server.Forget();
  Tap("sortBtn");
  EXPECT_FALSE(server.Last<msg::CSSortItemContainer>());
  EXPECT_THAT(Texts(), Contains(T("storageSortCDTips")));

  Open("RecyclePage");
  ClosePage("RecyclePage");
  Frames(3);
  EXPECT_TRUE(FindShown("sortBtn"));
  EXPECT_FALSE(FindShown("identBtn")) << "it comes back as the player left it";
}

TEST_F(BagPages, BeginWithWhatComesFirstOnceTheyAreSorted) {
  auto& me = sample::PlayerOf(server);
  auto& things = me.bags[CUSTOM_ITEM_BAG];
  std::swap(things.at(0), things.at(5));
  me.SyncBag(CUSTOM_ITEM_BAG);
  Frames(3);
  const int unsorted = CellAt(CUSTOM_ITEM_BAG, 0)->cellInfo->itemId;
  Open("BagPage");
  ASSERT_NE(CellAt(CUSTOM_ITEM_BAG, 0)->cellInfo->itemId, unsorted);
  EXPECT_EQ(FindShown("Card/title")->Get<Text>()->GetText(), CellAt(CUSTOM_ITEM_BAG, 0)->cellInfo->itemName);
}

TEST_F(BagPages, OfferNoHeroASecondTime) {
  constexpr int fragmentOfGreta = 214018;
  Open("BagPage", BagpageParam{.tabtype = BagTabButtomType::BagDerise});
  const auto cells = FindShown("grid")->GetAllBelow<BagCellItem>();
  Tap((*std::ranges::find_if(cells, [](const auto* cell) { return cell->Holds(fragmentOfGreta); }))->node);
  const auto cell = Bag().GetBagCell(CUSTOM_TATTER_BAG, fragmentOfGreta, msg::ItemBaseType::ITEM);
  const int before = cell->Count;
  Tap("Btns/ComposeBtn");
  EXPECT_TRUE(server.Last<msg::CSHeroCombine>());
  EXPECT_EQ(cell->Count, before - 10);
  EXPECT_FALSE(FindShown("Btns/ComposeBtn"));
}

TEST_F(BagPages, SellRoomByTheCellTheRowAndTheRest) {
  Open("BagPage");
  FindShown("grid")->Get<InfiniteList>()->ScrollTo(70);
  Frames(2);
  const auto views = FindShown("grid")->GetAllBelow<BagCellItem>();
  const auto last = std::ranges::max_element(views, {}, [](const auto* view) { return -view->node.Position().y; });
  Tap((*last)->node);
  EXPECT_THAT(Texts(), IsSupersetOf({"One place for 10 Bound diamonds", "A row of four for 36 Bound diamonds",
                                     "All that is left for 540 Bound diamonds"}));
  const auto bound = [] { return Coins().GetCoinValue(msg::ItemBaseType::COIN1); };
  const int64_t before = bound();
  Tap(FindShown("buyPanel/objs")->GetAllBelow<Toggle>()[1]->node);
  Tap("confireBtn");
  EXPECT_EQ(bound(), before - 36);
  EXPECT_EQ(server.Last<msg::CSCellBuy>()->count, 4);
  EXPECT_THAT(Texts(), Contains(T("BagLockOver")));
  EXPECT_FALSE(CellAt(CUSTOM_ITEM_BAG, 283)->isLock);
  EXPECT_TRUE(CellAt(CUSTOM_ITEM_BAG, 284)->isLock);
}

TEST_F(BagPages, RecycleWhatIsMarkedAndAskAboutWhatIsDear) {
  Open("RecyclePage");
  Tap("recycleBtn");
  EXPECT_THAT(Texts(), Contains(T("recycleNoitemSelected")));
  Tap("selectAll");
  const auto marked = [] {
    int count = 0;
    for (const auto& [key, unit] : BagLogic::Instance().GetCellUnit()) count += unit.select;
    return count;
  };
  EXPECT_EQ(marked(), 3);  // the fourth plain piece is not known yet
  const int64_t before = Coins().GetMoney();
  Tap("recycleBtn");
  EXPECT_GT(Coins().GetMoney(), before);
  EXPECT_EQ(marked(), 0);

  const auto cells = Bag().GetNormalHaveRecycleItemList();
  const auto dear = std::ranges::find_if(
      cells, [](const auto& cell) { return cell->cellInfo->quality >= 4 && cell->cellInfo->canRecycle; });
  BagLogic::Instance().SetCellSelect((*dear)->key);
  server.Forget();
  Tap("recycleBtn");
  EXPECT_THAT(Texts(), Contains("This is of high quality. Recycle it all the same?"));
  EXPECT_FALSE(server.Last<msg::CSItemSellRepair>());
  Tap("Btns/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSItemSellRepair>());
}

TEST_F(BagPages, MoveThingsBetweenBagAndStorages) {
  Open("WarehousePage");
  Node& stored = Cell<WarehouseCellItem>(0, "houseMove");
  const int itemId = CellAt(COMMON_STORAGE_ONE, 0)->cellInfo->itemId;
  Press(stored);
  Frames(1);
  Press(stored);
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSCellMove>()->toCellData->bagType, CUSTOM_ITEM_BAG);
  EXPECT_FALSE(CellAt(COMMON_STORAGE_ONE, 0)->isFill);
  EXPECT_TRUE(Bag().GetBagCell(CUSTOM_ITEM_BAG, itemId, msg::ItemBaseType::ITEM));

  const Vec2 middle = CenterOf(*FindShown("houseMove"));
  Drag(middle + Vec2{150, 0}, middle - Vec2{200, 0});
  Advance(0.5);
  EXPECT_EQ(FindShown("wareText")->Get<Text>()->GetText(), "Warehouse 2");
  auto* strip = FindShown("houseMove")->Get<ScrollView>();
  const auto seen = [strip] { return 1 - strip->Content().Anchored().x / strip->Viewport().Size().x; };
  The<Input>().Wheel(middle, {9, 0});  // to the side, as by two fingers
  Advance(0.5);
  EXPECT_NEAR(seen(), 2, 0.01);

  Tap("listBtn");
  EXPECT_THAT(Texts(), AllOf(Contains("Warehouse 3"), Not(Contains("Warehouse 4"))));  // the next to buy
  Tap(FindShown("housePanel")->GetAllBelow<WarehousePanelCell>()[2]->node);
  Tap("Btns/BtnOK");
  Frames(6);
  EXPECT_TRUE(Bag().IsContainerOpen(COMMON_STORAGE_THREE));
  EXPECT_EQ(FindShown("wareText")->Get<Text>()->GetText(), "Warehouse 3");
  EXPECT_FALSE(FindShown("housePanel")) << "the list has closed";
  EXPECT_NEAR(seen(), 3, 0.01);
}

TEST_F(BagPages, AskForNoMoreItemsThanAModeHasRoomFor) {
  struct Case {
    int have, most, left;
    std::vector<int> counts;
  };
  const Case cases[] = {{10, 5, 3, {2, 2}}, {2, 5, 1, {2, 2}}, {9, 5, 1, {2, 3}}};
  for (const auto& [have, most, left, counts] : cases) {
    int used = 0;
    std::vector<int> seen;
    Open("CommonUseItemPage", CommonUseItemPageParams{have, most, left, "Ticket", [&](int count) { used = count; }});
    for (size_t i = 0; i < counts.size(); ++i) {
      Tap("addBtn");
      seen.push_back(text::ParseOr(FindShown("countText")->Get<Text>()->GetText(), 0));
    }
    EXPECT_EQ(seen, counts);
    Tap("sureBtn");
    EXPECT_EQ(used, counts.back());
  }
}

TEST_F(BagPages, UseThingsWithoutHoldingThePlayerBack) {
  const auto first = BagLogic::SendUseCellMessage(212001, 1), second = BagLogic::SendUseCellMessage(212001, 2);
  EXPECT_TRUE(first.Done() && !first.Take());
  EXPECT_FALSE(second.Done());
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSUseItem>()->index, -1);
  ASSERT_TRUE(second.Take());
  EXPECT_EQ(second.Take()->result, BagLogic::Done);
}

TEST_F(BagPages, IdentifyAllEquipmentAtOnce) {
  BagLogic::OnBatchIdentifyEquipment(200);
  Advance(1.4);
  EXPECT_FALSE(server.Last<msg::CSBatchIdentifyEquipment>());
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSBatchIdentifyEquipment>()->num, 200);
  server.Forget();
  BagLogic::OnBatchIdentifyEquipment(200);
  Advance(2);
  EXPECT_FALSE(server.Last<msg::CSBatchIdentifyEquipment>());
}
}
