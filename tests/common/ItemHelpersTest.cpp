/*
 * Checks what players are shown and charged for items: icons and names, short amounts, quality
 * colours, levels from experience, shop prices, and extra drops during festivals. The fixture
 * fills small tables on top of an online session, and most helpers are asked directly and looked
 * up against those rows. The festival test takes the longer way: it pushes server messages, lets a
 * frame pass and then reads the data stores, which empty themselves when the session ends.
 */
#include <gmock/gmock.h>

#include "common/ShopDataMethod.h"
#include "data/activities/DoubleActivityData.h"
#include "data/activities/FestivalDropData.h"
#include "data/common/Currencies.h"
#include "data/common/Levels.h"
#include "data/common/Qualities.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "kit/game/GivenAssets.h"
#include "kit/game/Online.h"
#include "kit/GivenRows.h"
#include "protocol/activity.h"
#include "protocol/common.h"
#include "tables/TableCionInfo.h"
#include "tables/TableEquipment.h"
#include "tables/TableGem.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"
#include "tables/TablePlayerLevelExp.h"
#include "tables/TableShopItemBuyInfo.h"
#include "tables/TableText.h"

using testing::ElementsAre;
using namespace CommonMethod;
using enum msg::ItemBaseType;

struct ItemHelpers : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableTextDao, {"Coin_font_w|{0}k", "gold|Gold"});
    // COIN3 is complete, 20010 has no nameIndex and COIN1 has no row, so GetCoinName can be seen
    // to succeed and to fail in two different ways.
    GivenRows(tableCionInfoDao, {{.id = COIN3, .coinIcon = "gold", .coinUIIcon = "goldBar", .nameIndex = "gold"},
                                 {.id = 20010, .coinUIIcon = "ticketBar"}});
    GivenRows(tableItemDao,
              {{.itemId = 1, .itemSubType = 5, .name = "Ruby", .icon = "ruby", .quality = 4, .leftTopLev = 9},
               {.itemId = 2, .name = "Card", .icon = "card", .quality = 2, .category = 3}});
    GivenRows(tableGemDao, {{.gemId = 1, .level = 3}});
    GivenRows(tableHeroDao, {{.heroId = 101, .heroName = "Roe", .quality = 4, .heroPaint = "roe"}});
    GivenRows(tableEquipmentDao, {{.equipId = 7, .name = "Sabre", .icon = "sabre", .useLevel = 30, .equipQuality = 2}});
  }
};

TEST_F(ItemHelpers, EverythingHasItsLook) {
  // Joins the fields with spaces, so an empty extraPrama leaves a space at the end.
  const auto look = [](int type, int id, bool circle = false) {
    const auto info = IconParse(id, type, circle);
    return fmt::format("{} {} {} {} {}", static_cast<int>(info.type), info.iconName, info.itemName, info.frame,
                       info.extraPrama);
  };
  EXPECT_EQ(look(ITEM, 1), "5 ruby Ruby UI_kuang_zi Lv3");  // a gem's own level, not the row's corner
  EXPECT_EQ(look(ITEM, 2), "9 card Card UI_kuang_lv ");
  EXPECT_EQ(look(HERO, 101), "2 roe Roe UI_kuang_cheng ");
  // Without a row the type is still set, but icon, name and frame stay empty.
  EXPECT_EQ(look(HERO, 999), "2    ");
  // The circle flag picks the frame from another set of pictures. Quality scales differ by type as
  // well: 2 is cheng for equipment but lv for an item.
  EXPECT_EQ(look(EQUIPMENT, 7, true), "4 sabre Sabre yunying_di_cheng Lv30");
  EXPECT_EQ(look(COIN3, 0), "5 gold Gold UI_kuang_hui ");

  // Item 99 has no row and is left out of the list of names; {0} is the number and {1} the name.
  const auto items = ParseItemBase("1001,1,5;1001,99,1;5,0,3");
  EXPECT_EQ(GetCommonNameList(items, "{0} {1}", ", "), "5 Ruby, 3 Gold");
  EXPECT_EQ(GetItemBaseCategoryType(AUTO_CHESS_HERO), ItemBaseTipType::Currency);
  EXPECT_EQ(GetItemBagType(7), 0);
}

TEST_F(ItemHelpers, AmountsAreShort) {
  EXPECT_EQ(ParseCoinNumber(9999), "9999");
  // Thousands are cut off and not rounded, otherwise this would be 11k.
  EXPECT_EQ(ParseCoinNumber(10'999), "10k");
  EXPECT_EQ(GetNumberStyle(5, 10), "<color='#ffa68e'>5</color><color='#FFFFFF'>/10</color>");
  // An amount beyond 32 bits has to survive, and as it covers the need, both parts share one
  // colour.
  EXPECT_EQ(GetNumberStyle(5'000'000'000, 10), "<color='#FFFFFF'>5000000k/10</color>");
  EXPECT_EQ(GetMoneyIconSprite(222011, COIN2) + GetMoneyIconSprite(0, DIAMOND) + GetMoneyIconSprite(5, DIAMOND),
            "<sprite=17><sprite=3><sprite=0>");
  EXPECT_EQ(GetCoinUIIcon(ITEM, 20010), "ticketBar");
  ExpectError("coininfotable 不存在 itembasetype ：COIN1 ");
  EXPECT_EQ(GetCoinName(COIN1), "");
  ExpectError("itembasetype DESPERATE_CHALLENGE ,缺少 nameindex");
  EXPECT_EQ(GetCoinName(20010), "");
  EXPECT_EQ(GetCoinStrByType(20010), "");
}

TEST_F(ItemHelpers, QualitiesFallBackToTheirOwnColour) {
  // Quality 7 has no frame of its own, and the fallback depends on the function: hui for items,
  // red for ships.
  EXPECT_EQ(GetFrameNameByItemQuality(7), "UI_kuang_hui");
  EXPECT_EQ(GetFrameNameByShipQuality(7), "UI_kuang_red");
  EXPECT_EQ(GetFrameNameByShipQuality(0, true), "yunying_di_hui");
  EXPECT_EQ(GetABCD(0), "B");
  EXPECT_EQ(GetABCD(4), "");
  // Item 1 and hero 101 both have quality 4 in their rows, yet their colours differ because the
  // scale depends on the type.
  EXPECT_EQ(GetItemBaseQualityColor(1, ITEM), "a962b3");
  EXPECT_EQ(GetItemBaseQualityColor(7, EQUIPMENT), "d6a455");
  EXPECT_EQ(GetItemBaseQualityColor(101, HERO), "c8c8c8");
}

TEST_F(ItemHelpers, ExperienceLeadsToLevels) {
  GivenRows(tablePlayerLevelExpDao,
            {{.level = 1, .upGradeExp = 100}, {.level = 2, .upGradeExp = 200}, {.level = 3, .upGradeExp = 300}});
  // Each row holds what its level needs to reach the next: 350 is 100 + 200 and 50 left over,
  // hence level 3. Level 4 lies past the last row; the flag is set only once experience is left
  // over there, so 600 is without it and 650 has it.
  const std::map<int, LevelExp> totals = {{0, {1, 0}},    {99, {1, 99}}, {100, {2, 0}},
                                          {350, {3, 50}}, {600, {4, 0}}, {650, {4, 50, true}}};
  for (const auto& [total, level] : totals) {
    EXPECT_EQ(ConvertFromTotalPlayerLevelExp(total), level) << total;
    // The way back must give the same total, also past the last row.
    EXPECT_EQ(ConvertToTotalPlayerLevelExp(level.level, level.exp), total);
  }
  // Types 7 and 1101 are summed up as player and hero experience and taken out of the list. The
  // player's sum exceeds an int, so it must be added in 64 bits.
  const auto split = ExtractExpFromItemList(ParseItemBase("7,0,30;1001,5,2;1101,0,40;7,0,2147483647"));
  EXPECT_EQ(split.playerExp, 30 + 2147483647LL);
  EXPECT_EQ(split.heroExp, 40);
  EXPECT_EQ(ItemBaseToString(split.items), "1001,5,2");
}

TEST_F(ItemHelpers, PricesAreExact) {
  GivenRows(tableShopItemBuyInfoDao, {{.id = 1, .goodIndex = 8, .buyTimes = 2, .price = 10},
                                      {.id = 2, .goodIndex = 8, .buyTimes = 3, .price = 20}});
  using ShopDataMethod::GetTotalCost;
  // With -1 as the second argument the rows are left aside and the price is plain: 3 * 100 * 0.8.
  EXPECT_EQ(GetTotalCost(8, -1, 3, 100, 0.8), 240);
  // In doubles 100 * 0.29 falls just below 29, so cutting off the fraction would charge 28.
  EXPECT_EQ(GetTotalCost(8, -1, 100, 1, 0.29), 29);
  EXPECT_EQ(GetTotalCost(8, -1, 3'000'000'000, 2, 1), 6'000'000'000);
  // One was bought before, so these are purchases 2 to 5: the rows give 10 and 20, and the last
  // two, having no row, cost the 100 passed in.
  EXPECT_EQ(GetTotalCost(8, 1, 4, 100, 1), 10 + 20 + 200);
  EXPECT_EQ(ShopDataMethod::ConvertMoneyToDisplayText(12'345), "12K");
  const msg::ItemBase unknown{.id = 99, .type = ITEM};
  EXPECT_EQ(ShopDataMethod::GetGoodNameText(&unknown), "Item表无法获得数据");
}

TEST_F(ItemHelpers, MoneyInPlaceOfGoldIsAnnounced) {
  GivenAssets();
  Node& page = MakeNode("page");
  Handle<Node> tip;
  // Sets both purses and asks for a price of 100. The tip may not exist yet when the answer is no,
  // so the handle is tested before its node.
  const auto needed = [&](int coin, int64_t gold, int64_t money) {
    Coins().cacheCoin = {{COIN3, gold}, {COIN2, money}};
    const bool shown = ShopDataMethod::CreateTipWhenNeeded(tip, coin, 100, 3, 4, page);
    EXPECT_EQ(shown, tip && tip->Active());
    return shown;
  };
  EXPECT_FALSE(needed(DIAMOND, 60, 40));
  // The tip appears only if gold alone falls short and money closes the gap: 60 + 40 reaches 100,
  // 60 + 30 does not, and 100 gold needs no help.
  EXPECT_TRUE(needed(COIN3, 60, 40));
  EXPECT_FALSE(needed(COIN3, 60, 30));
  EXPECT_FALSE(needed(COIN3, 100, 40));
  EXPECT_TRUE(needed(COIN3, 60, 40));
  // The tip was shown twice but made once; later calls reuse the node in the handle.
  EXPECT_EQ(page.Children().size(), 1u);
  Coins().Clear();
  ShopDataMethod::UnloadBundle();
  Destroy(&page);
}

TEST_F(ItemHelpers, FestivalsAddDrops) {
  LoginData::BeginSession();
  auto& drops = Data<FestivalDropData>();
  const auto awards = [](int id) {
    return std::vector<msg::Ref<msg::ItemBase>>{msg::ItemBase{.id = id, .type = ITEM, .num = 1}};
  };
  server.Push(
      msg::SCPushFestivalDropActivity{.state = 1,
                                      .infos = {msg::FestivalDropDetail{.conditionType = 10037008, .awards = awards(1)},
                                                msg::FestivalDropDetail{.conditionType = 5, .awards = awards(2)}}});
  server.Push(msg::SCPushAdditionalDropActivity{
      .state = 1, .infos = {msg::AdditionalDropDetail{.conditionType = 10043008, .awards = awards(3)}}});
  server.Push(msg::SCPushDoubleActivity{.state = 1, .types = {10022003}});
  // The pushed messages are handled during a frame, so the stores can't be read before it.
  Frames(1);
  using enum FestivalDropType;
  // Festival and additional drops for the same place are joined in one list, while item 2, with
  // its other conditionType, stays out.
  EXPECT_EQ(ItemBaseToString(drops.GetDropItem(MAZE)), "1001,1,1;1001,3,1");
  // An empty list doesn't mean that nothing is running: DEFAULT has no items to show and still
  // exists.
  EXPECT_TRUE(drops.GetDropItem(DEFAULT).empty());
  EXPECT_TRUE(drops.JudgmentExist(DEFAULT));
  EXPECT_TRUE(Data<DoubleActivityData>().JudgmentExist(DoubleActivityType::ARENA));
  LoginData::EndSession();
  EXPECT_FALSE(drops.JudgmentExist(MAZE));
  EXPECT_FALSE(Data<DoubleActivityData>().JudgmentExist(DoubleActivityType::ARENA));
}
