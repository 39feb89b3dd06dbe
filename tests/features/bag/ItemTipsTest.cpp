#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/automatic_play/Events.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ClickEvent.h"
#include "features/bag/Events.h"
#include "features/bag/ExtraAttempts.h"
#include "features/bag/ItemGetWayPage.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/JumpToResource.h"
#include "features/bag/warehouse/WarehousePage.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenBag.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/welfare.h"
#include "scene/LogicBotManager.h"
#include "scene/SceneManager.h"
#include "tables/TableBagConfig.h"
#include "tables/TableModuleTimes.h"
#include "tables/TableMonthlySignInCost.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneResource.h"
#include "tables/TableShip.h"
#include "tables/TableStorageBuy.h"
#include "tables/TableStorageCellBuy.h"
#include "ui/icons/SharedIcon.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;
using enum ItemTipsType;
using enum msg::BagType;
using msg::ItemBaseType::ITEM;

constexpr int herb = 212001, ore = 211001, book = 215005, fragment = 310001, ship = 130001;  // of the sample tables

struct HarbourPage : QXPage {};
PageClass<HarbourPage> harbour{"HarbourPage"};

struct ItemTips : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    GivenRows(tableBagConfigDao,
              {{.configId = 1, .bagType = CUSTOM_ITEM_BAG, .cellTotalNumber = 50, .freeCellNumber = 40},
               {.configId = 2, .bagType = COMMON_STORAGE_ONE, .cellTotalNumber = 12},
               {.configId = 3, .bagType = COMMON_STORAGE_TWO, .cellTotalNumber = 12}});
    Row(herb).useShowType = 4;
    Row(herb).useResultType = Row(herb).canSell = Row(herb).autoUse = Row(herb).bindBtn = 1;
    Row(herb).sellPrice = 200;
    Row(herb).buyBackPrice = Row(ore).canSell = 0;
    Row(herb).currencyType = msg::ItemBaseType::COIN2;
    Row(herb).commonCd = 4;
    Row(fragment).bagType = CUSTOM_ITEM_BAG;
    GivenPlayer({.gold = 500, .diamond = 50});
    GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(herb, 13), Stack(ore, 2), Stack(fragment, 49)});
  }
  void TearDown() override {
    LoginData::EndSession();
    Paged::TearDown();
  }

  static TableItem& Row(int itemId) { return *tableItemDao.GetById(itemId); }
  static msg::Item Stack(int itemId, int count) { return {.itemId = itemId, .itemType = ITEM, .itemNumber = count}; }
  static auto CellAt(int index, int bag = CUSTOM_ITEM_BAG) { return Bag().GetBagCellByIndex(bag, index); }
  static bool IsShown() { return PageManager::Instance().IsOpen("ItemTipsPage"); }
  void Open(ItemTipsPageParam param) {
    OpenPage("ItemTipsPage", std::move(param));
    Frames(3);
  }
  static std::vector<std::string> Buttons() {
    std::vector<std::string> names;
    for (const Node* button : FindShown("Card/Btns")->Children()) {
      if (button->Active()) names.push_back(button->Name());
    }
    return names;
  }
};

TEST_F(ItemTips, SayWhatAStackIsAndUseAsManyAsWereChosen) {
  Open({.itemTipsType = BagItem, .bagCell = CellAt(0)});
  KeepPicture("item_card");
  EXPECT_THAT(Texts(), IsSupersetOf({"Healing herb", "Closes small wounds.", "The mall sells it.", "13", "3K"}));
  EXPECT_THAT(Buttons(), ElementsAre("AutoBtn", "UseBtn", "BindBtn"));

  Tap("Btns/UseBtn");
  KeepPicture("count_picker");
  Tap("minus");
  Tap("curTex");
  Type("9");
  Tap("plus");
  Tap("minus");
  server.Reply(msg::SCUseItem{.result = 1});
  Tap("confirm");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->count, 12);
  EXPECT_THAT(Texts(), Contains("Used 12 × Healing herb"));
  EXPECT_TRUE(IsShown());
}

TEST_F(ItemTips, UseWhatTheyNameAlsoWhereTheBagWasSortedMeanwhile) {
  Open({.itemTipsType = BagItem, .bagCell = CellAt(0)});
  Tap("Btns/UseBtn");
  GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(ore, 2), Stack(fragment, 49), Stack(herb, 13)});
  Tap("confirm");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->index, 2);
}

TEST_F(ItemTips, UseTheStackThatWasChosenAmongOthersOfItsKind) {
  GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(herb, 13), Stack(herb, 2)});
  Open({.itemTipsType = BagItem, .bagCell = CellAt(1)});
  Tap("Btns/UseBtn");
  Tap("confirm");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->index, 1);
}

TEST_F(ItemTips, ExtraAttemptsComeFromWhereTheirThingLiesByThen) {
  GivenRows(tableModuleTimesDao, {{.moduleIndex = 5, .itemId = herb, .moduleName = "Maze"}});
  ASSERT_TRUE(CommonMethod::CheckCopyAddCount(5, {}));
  Frames(2);
  GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(ore, 2), Stack(herb, 13)});
  Tap("Btns/BtnOK");
  GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(ore, 2), Stack(fragment, 49), Stack(herb, 13)});
  Tap("confirm");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->index, 2);
}

TEST_F(ItemTips, LeaveOutATimeBeyondTheCalendar) {
  msg::Item lasting = Stack(herb, 1);
  lasting.expiredTime = INT64_MAX;
  GivenBag(*this, CUSTOM_ITEM_BAG, 1, {lasting});
  ExpectError("a date lies between");
  Open({.itemTipsType = BagItem, .bagCell = CellAt(0)});
  EXPECT_THAT(Buttons(), ElementsAre("AutoBtn", "UseBtn", "BindBtn"));
}

TEST_F(ItemTips, CloseWhenTheirStackIsUsedUp) {
  Row(herb).useShowType = 1;
  GivenBag(*this, CUSTOM_ITEM_BAG, 1, {Stack(herb, 1)});
  Open({.itemTipsType = BagItem, .bagCell = CellAt(0)});
  server.Reply(msg::SCUseItem{.result = 1});
  Press("Btns/UseBtn");
  CellAt(0)->Set({});  // the bag's news comes before the reply
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Used 1 × Healing herb"));
  EXPECT_FALSE(IsShown());
}

TEST_F(ItemTips, ShowAShipWithItsLargerPicture) {
  tableShipDao.GetById(ship)->itemInfoIcon = "ship_130002";
  Open({.itemTipsType = NormalInfoItem, .itemId = ship, .itemBaseType = msg::ItemBaseType::SHIP});
  KeepPicture("ship_card");
  EXPECT_THAT(Texts(), IsSupersetOf({"Sandpiper", "Small, quick, and nearly dry inside."}));
  const TextureKit& picture = *FindShown("Card/icon")->Get<CommonIcon>()->icon();
  EXPECT_EQ(picture.TextureName(), "ship_130002");
  EXPECT_EQ(picture.GetTextureType(), TextureType::SHIP);
  EXPECT_TRUE(FindShown("Card/cardFrame")->Get<Image>()->Sprite());
}

TEST_F(ItemTips, OneCardShowsOneThingAfterAnother) {
  GivenRows(tableGemDao, {{.gemId = book, .level = 3, .addProp = "1,120;2,15"}});
  Row(book).itemSubType = msg::ItemSubType::GEM;
  Open({.itemTipsType = NormalInfoItem, .itemId = fragment});
  KeepPicture("fragment_card");
  EXPECT_THAT(Texts(), IsSupersetOf({"Fragment", "49"}));
  Open({.itemTipsType = GemEquipType, .itemId = book, .gemBtnType = GemUnequip});
  KeepPicture("gem_card");
  EXPECT_THAT(Texts(), IsSupersetOf({"Lv. 3", "+120", "+15"}));
  EXPECT_THAT(Texts(), Not(Contains("Fragment")));
  EXPECT_THAT(Buttons(), ElementsAre("GemUnequip"));
  Open({.itemTipsType = MonthItemTips, .monthStr = "0#4#0#1#0#0"});
  EXPECT_THAT(Texts(), IsSupersetOf({"Diamonds", "50"}));
  EXPECT_THAT(Texts(), Not(Contains("+120")));
  Tap("Btns/AffirmBtn");
  EXPECT_FALSE(IsShown());
}

TEST_F(ItemTips, OpenFromAnIconOrStandInAnotherPage) {
  OpenPage("HarbourPage");
  Node& page = PageManager::Instance().CurrentPage()->node;
  CommonMethod::GetCommonIcon(page)->SetMain({.id = ore, .type = ITEM, .num = 5});
  Frames(2);
  Tap("CommonIcon(Clone)");
  EXPECT_THAT(Texts(), Contains("Iron ore"));
  Tap("Btns/AffirmBtn");

  Node& panel = MakeNode("panel", &page);
  panel.SetActive(false);
  CommonMethod::ResourseLoadTip({.id = herb, .type = ITEM}, panel, true);
  panel.SetActive(true);
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Healing herb"));
  Tap("Btns/AffirmBtn");
  EXPECT_THAT(Texts(), Not(Contains("Healing herb")));
}

TEST_F(ItemTips, FragmentsBecomeAHeroOnlyWhenThereAreEnough) {
  Row(fragment).extendParams = "111001";
  Open({.itemTipsType = BagItem, .bagCell = CellAt(2)});
  Tap("Btns/ComposeBtn");
  EXPECT_FALSE(server.Last<msg::CSHeroCombine>());
  GivenBag(*this, CUSTOM_ITEM_BAG, 4, {Stack(fragment, 1), Stack(ore, 2), Stack(fragment, 49)});
  Tap("Btns/ComposeBtn");
  EXPECT_EQ(server.Last<msg::CSHeroCombine>()->heroId, 111001);
}

TEST_F(ItemTips, AWeakerExperienceCardIsRefusedAndOthersAskFirst) {
  Row(herb).useShowType = 12;
  Row(herb).extendParams = "2,3600";
  Open({.itemTipsType = BagItem, .bagCell = CellAt(0)});
  Me().expMag = 3;
  Tap("Btns/UseBtn");
  EXPECT_THAT(Texts(), Contains(T("Exp_Card_Lower")));
  Me().expMag = 2;
  Tap("Btns/UseBtn");
  EXPECT_THAT(Texts(), Contains(T("Exp_Card_Longer")));
  EXPECT_FALSE(server.Last<msg::CSUseItem>());
  Tap("Btns/BtnOK");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->count, 1);
}

TEST_F(ItemTips, AMissedDayIsSignedOnlyWithEnoughDiamonds) {
  GivenRows(tableMonthlySignInCostDao, {{.buyCount = 1, .costDiamond = 50}, {.buyCount = 2, .costDiamond = 51}});
  const auto signIn = [&](const char* day) {
    Open({.itemTipsType = MonthItemTips, .monthStr = day});
    Tap("Btns/MonthItemBtn");
    Tap("Btns/BtnOK");
    EXPECT_FALSE(IsShown());
  };
  signIn("212001#6#2#1001#1#0");
  EXPECT_FALSE(server.Last<msg::CSSignIn>());
  Tap("Btns/BtnCancel");  // no more diamonds, thanks
  signIn("212001#7#2#1001#0#0");
  EXPECT_EQ(server.Last<msg::CSSignIn>()->day, 7);
}

TEST_F(ItemTips, AFullWarehousePassesAStackOnToTheNext) {
  GivenRows(tableStorageCellBuyDao, {{.storageType = COMMON_STORAGE_ONE, .row = 3, .vipLevel = 6}});
  GivenBag(*this, COMMON_STORAGE_ONE, 1, {Stack(ore, 1)});
  GivenBag(*this, COMMON_STORAGE_TWO, 1, {});
  OpenPage("WarehousePage");
  auto* page = PageManager::Instance().GetPage<WarehousePage>();

  EventManager::TriggerEvent(CommonEvent::WarehourseItemClick, false, CellAt(9, COMMON_STORAGE_ONE), page);
  EventManager::TriggerEvent(CommonEvent::WarehourseItemClick, true, CellAt(0), page);
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Opens at VIP 6"));
  Tap("Btns/WarehoursePutInBtn");
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSCellMove>()->toCellData->bagType, COMMON_STORAGE_TWO);
  EXPECT_FALSE(IsShown());
}

TEST_F(ItemTips, CellsAndWarehousesAreBoughtThroughTheGate) {
  std::vector<int> results;
  server.Reply(msg::SCCellBuy{.result = 1});
  const Callback<void(int)> hear = [&](int result) { results.push_back(result); };
  EventManager::TriggerEvent(CommonEvent::BagBuyClickConfire, CellAt(40), int64_t{0}, 2, hear);
  Frames(4);
  EXPECT_THAT(results, ElementsAre(-1, 1));

  GivenRows(tableStorageBuyDao,
            {{.storageType = COMMON_STORAGE_TWO, .currencyType = msg::ItemBaseType::DIAMOND, .currencyNum = 20}});
  server.Reply(msg::SCBuyStorage{.result = 1});
  ClickEvent::Instance().WarehourseBuyClick(COMMON_STORAGE_TWO, nullptr, nullptr);
  Frames(2);
  Tap("Btns/BtnOK");
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Warehouse 2 is open"));
}

TEST_F(ItemTips, WhatIsRecycledIsMarkedOrAskedAboutAndCanBeBoughtBack) {
  BagLogic::Instance().InitDict(Bag().CellsOf(CUSTOM_ITEM_BAG));
  ClickEvent::Instance().RecycleSingleClick(true, CellAt(0), nullptr);
  ClickEvent::Instance().RecycleSingleClick(true, CellAt(1), nullptr);
  Frames(1);
  EXPECT_TRUE(BagLogic::Instance().GetCellUnit(CellAt(0)->key));
  EXPECT_THAT(Texts(), Contains("Iron ore cannot be recycled"));

  ClickEvent::Instance().RecycleLongPressClick(true, CellAt(2));
  PageManager::Instance().GetPage<ItemTipsPage>()->EventClick(BagRecycleBtn);
  Frames(2);
  EXPECT_FALSE(server.Last<msg::CSItemSellRepair>());  // it is precious
  Tap("Btns/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSItemSellRepair>());
  EXPECT_FALSE(IsShown());

  Row(herb).currencyType = msg::ItemBaseType::COIN3;
  Row(herb).sellPrice = 10;
  GivenBag(*this, COMMON_STORAGE_ONE, 1, {Stack(herb, 1)});
  ClickEvent::Instance().RecycleSingleClick(false, CellAt(0, COMMON_STORAGE_ONE), nullptr);
  Frames(2);
  Tap("Btns/RecycleGetOutBtn");
  Tap("Btns/BtnOK");
  EXPECT_EQ(server.Last<msg::CSCellMove>()->toCellData->bagType, CUSTOM_ITEM_BAG);
}

TEST_F(ItemTips, MedicineGoesOnWithAnotherStack) {
  GivenBag(*this, CUSTOM_ITEM_BAG, 2, {Stack(herb, 5), Stack(herb, 1)});
  Open({.itemTipsType = MedicineItem, .bagCell = CellAt(1)});
  PageManager::Instance().GetPage<ItemTipsPage>()->playerGuid = 77;
  GivenBag(*this, CUSTOM_ITEM_BAG, 2, {Stack(herb, 5)});
  Tap("Btns/MedicineItemBtn");
  EXPECT_EQ(server.Last<msg::CSUseItem>()->index, 0);
  EXPECT_THAT(server.Last<msg::CSUseItem>()->commonParams, ElementsAre("77"));
}

TEST_F(ItemTips, GatheringBeginsAtOnceInItsOwnScene) {
  SceneManager::Instance().currentScene = std::make_shared<SceneBase>();
  SceneManager::Instance().currentScene->SceneID = 4;
  int botState = 0;
  EventManager::AddEventListener(CommonEvent::ON_BOT_STATE_CHANGE_SET,
                                 Callback<void(int)>([&](int state) { botState = state; }));
  Open({.itemTipsType = PickItemTips, .itemId = ore, .autoType = 2, .MapId = 4});
  Tap("Btns/PickItemBtn");
  EXPECT_EQ(botState, 3);
  EXPECT_EQ(LogicBotManager::autoCollectType, 2);
}

TEST_F(ItemTips, AnIconIsShadedWhileItsItemCoolsDown) {
  auto cooling = Stack(herb, 1);
  cooling.cdTime = ServerTimerTool::CurrentUTCJavaTime() + 2000;
  GivenBag(*this, CUSTOM_ITEM_BAG, 2, {cooling, Stack(ore, 1)});
  CommonIcon* icon = CommonMethod::GetCommonIcon(*Find("UI_Normal"));
  const Image& shade = *icon->node.Find("iconCDEffect/image")->Get<Image>();
  EventManager::TriggerEvent(CommonEvent::ON_BAG_ITEM_TRIGGEREFFECT, CellAt(0), icon);
  Advance(1);
  EXPECT_TRUE(shade.node.Active());
  EXPECT_NEAR(shade.Fill(), 0.25f, 0.03f);
  Advance(1.8);
  EXPECT_FALSE(shade.node.Active());
}

TEST_F(ItemTips, WaysNameTheirScenesAndLeaveThePage) {
  GivenRows(tableSceneClientDao,
            {{.id = 1, .sceneText = "Cove", .sceneName = "cove"}, {.id = 2, .sceneText = "Reef", .sceneName = "reef"}});
  GivenRows(
      tableSceneResourceDao,
      {{.id = 1, .sceneId = 1, .type = 3}, {.id = 2, .sceneId = 1, .type = 3}, {.id = 3, .sceneId = 2, .type = 3}});
  for (const auto& [command, tip] : {std::pair{"collect|3", "To be gathered in CoveReef"},
                                     {"collect|4", "Nowhere to be gathered"},
                                     {"copy|4", "Not open yet"}}) {
    CommonMethod::JumpToResource(command);
    Frames(2);
    EXPECT_THAT(Texts(), Contains(tip));
  }
  ExpectError("needs a number");
  CommonMethod::JumpToResource("itemcombine|sword");
  Advance(3);

  Open({.itemTipsType = NormalInfoItem, .itemId = ore});
  CommonMethod::CommonOpenItemGetWay({.id = ore, .type = ITEM});
  Frames(3);
  KeepPicture("get_way");
  Find("father/Shop")->Get<ItemGetWayPageItem>()->data = GetWayData{.jumpId = 0};
  Tap("Shop/go");
  EXPECT_FALSE(IsShown());
  EXPECT_FALSE(PageManager::Instance().IsOpen("ItemGetWayPage"));
}
}
