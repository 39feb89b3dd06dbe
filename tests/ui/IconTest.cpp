/*
 * Checks icons for items, heroes, equipment and ships: what they show, how a press is answered,
 * and how rows and lists of them are filled again without making new ones. Price labels, digit
 * labels and cool-down masks are tested beside them. The tests change a widget, let some frames
 * pass and then read the visible texts, since much of the filling takes effect only in a later
 * frame. Pictures and names come from the given tables, so a test that looks at them calls
 * GivenTables first.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "engine/bundles/FindAsset.h"
#include "kit/game/GivenBag.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "tables/TableItem.h"
#include "tables/TableText.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/icons/NumberLabel.h"
#include "ui/icons/SharedIcon.h"
#include "ui/icons/UIImageMaskCD.h"
#include "ui/icons/UINumberPacker.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageHelpers.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/shared_pages/CommonPreviewPage.h"
#include "ui/widgets/Spawn.h"
#include "ui/widgets/ViewLists.h"

namespace {
// The single icon is also handed to GetRewardList, together with the node of the row that takes
// the rewards.
class Rewards : public QXPage {
 public:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<CommonIconCreateTools> row{this, "row"};
};
PageClass<Rewards> rewards{"RewardsTestPage"};

msg::ItemBase Entry(int id, int num) {
  msg::ItemBase item;
  item.id = id;
  item.type = msg::ItemBaseType::ITEM;
  item.num = num;
  return item;
}
}

struct Icons : Paged {};

TEST_F(Icons, ShowEntriesWithTheirCount) {
  GivenTables();
  OpenPage("RewardsTestPage");
  auto& page = *PageManager::Instance().GetPage<Rewards>();
  // Whatever item stands first in the table will do, as its id and picture are compared with the
  // row itself.
  const TableItem& sold = **tableItemDao.begin();
  page.icon = Entry(sold.itemId, 12);
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains("12"));
  ASSERT_TRUE(page.icon->icon());
  EXPECT_EQ(page.icon->icon()->TextureName(), sold.icon);

  int clicked = 0;
  page.icon->ClickFunc = [&](const msg::ItemBase& item) { clicked = item.id; };
  Press(page.icon->node);
  EXPECT_EQ(clicked, sold.itemId);

  // The last argument takes the answer to a press away from the icon.
  page.icon->Refresh(Entry(sold.itemId, 12), 12, false);
  int below = 0;
  // The parent gets something that the pointer can hit, and a button to answer it.
  page.icon->node.Parent()->Add<EmptyRaycaster>();
  page.icon->node.Parent()->Add<Button>().onClick.Add([&] { ++below; });
  // The press goes to a place and not to a node, so whatever takes the pointer there receives it.
  Press(CenterOf(page.icon->node));
  EXPECT_EQ(below, 1) << "a picture without an answer leaves the press to its card";

  const CommonIconCreateTools::Items five(5, Entry(sold.itemId, 3)), two(2, Entry(sold.itemId, 4));
  page.row = five;
  // The second filling follows before a frame has passed. All five icons are kept, but only two
  // show a 4 and the other three must not show their old 3.
  page.row = two;
  Frames(1);
  EXPECT_EQ(page.row->Icons().size(), 5u);
  EXPECT_EQ(std::ranges::count(Texts(), "4"), 2);
  EXPECT_EQ(std::ranges::count(Texts(), "3"), 0);
}

TEST_F(Icons, StandInPricesAndPreviews) {
  GivenTables();
  const CommonIconCreateTools::Items price{Entry((*tableItemDao.begin())->itemId, 30)};
  int answer = 0;
  // The box calls back with 1 when it is confirmed, while closing the cost box further down gives
  // -1.
  MessageBoxManager::CreateMessageBoxCostManager("Pay?", price, [&](int choice) { answer = choice; });
  Frames(2);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Pay?", "30"}));
  Press("MessageBoxCostManager/confirm");
  EXPECT_EQ(answer, 1);
  Frames(1);

  OpenPage("CommonPreviewPage", CommonPreviewParam{price});
  // Opening the page while it is open already must leave a preview that still shows the item's
  // name.
  OpenPage("CommonPreviewPage", CommonPreviewParam{price});
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains((*tableItemDao.begin())->name));
}

TEST_F(Icons, OfARewardTextAreKeptForTheNext) {
  GivenTables();
  RedPoints().Init();
  OpenPage("RewardsTestPage");
  auto& page = *PageManager::Instance().GetPage<Rewards>();
  Node& row = page.row->node;
  // Semicolons part the entries and commas their fields, the third being the count. 20 is shown as
  // it is and 123456 as 123K.
  auto icons = CommonMethod::GetRewardList("1001,215005,3;1001,310001,20;5,0,123456;1,0,60,1", *page.icon, row);
  ASSERT_EQ(icons.size(), 4u);
  // A special value in place of the count makes the icon show the word Limited.
  page.icon = Entry(211001, CommonIcon::LimitedDrop);
  icons[0]->SetNumStytle(3, 5);
  icons[3]->SetItemGot(true);
  PinRedPoint(icons[1]->node, msg::RedPointType::NEW_MAIL);
  ShowRedPoint(msg::RedPointType::NEW_MAIL, true);
  Frames(4);
  KeepPicture("icons");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Limited", "20", "123K"}));

  // The four icons are handed back in and reused. One entry fills the first, and the others stay
  // in the list but no longer show, so the 20 is gone.
  icons = CommonMethod::GetRewardList("1001,211002,7", *page.icon, row, icons);
  Frames(1);
  EXPECT_EQ(icons.size(), 4u);
  EXPECT_THAT(Texts(), testing::AllOf(testing::Contains("7"), testing::Not(testing::Contains("20"))));
  // The closing semicolon leaves an empty entry behind it, which is refused.
  EXPECT_THROW(CommonMethod::GetRewardList("1001,211002,7;", *page.icon, row, icons), InvalidOperation);

  // Starts at a value that the box does not give, so an answer of -1 can only come from closing
  // it.
  int answer = -2;
  CommonMethod::GetCostWinBox(*Find("UI_Normal"), "Repairs", "Mend the mast with this?", "Oak plank", Entry(211002, 4),
                              [&](int choice) { answer = choice; });
  Frames(4);
  KeepPicture("cost_box");
  Press("Head/close");
  EXPECT_EQ(answer, -1);
}

TEST_F(Icons, OfSpritesAreNamedByTheirPlacesAndViewsAreReused) {
  Node& parent = MakeNode("row");
  CommonIcon& clone = *CommonMethod::GetCommonIcon(parent);
  // The first three lists go side by side and give two icons, though the last two lists hold a
  // single value. The nodes are named by their place, counted from 1, hence "1" and "2".
  const auto icons = CommonMethod::CreateCommonIcons(clone, {{"a", "b"}, {"c", "d"}, {0, 2}, {"e"}, {9}});
  ASSERT_EQ(icons.size(), 2u);
  EXPECT_EQ(icons[0]->node.Name() + icons[1]->node.Name(), "12");
  // The second list is shorter than the first, and no icon is made at all.
  EXPECT_TRUE(CommonMethod::CreateCommonIcons(clone, {{"a", "b"}, {"c"}, {1, 2}}).empty());

  const auto show = [](int number, CommonIcon& icon) { icon.count = number; };
  auto views = CommonMethod::GetViewListByData(std::vector{1, 2, 3}, clone, parent, show);
  // One value is left for three views. The list keeps all three, yet a single icon is found below
  // the row, so the spare ones are put out of sight and not destroyed.
  CommonMethod::RefreshListByData(std::vector{7}, clone, parent, show, views);
  ASSERT_EQ(views.size(), 3u);
  EXPECT_EQ(views[0]->count, 7);
  EXPECT_EQ(parent.GetAllBelow<CommonIcon>().size(), 1u);
}

TEST_F(Icons, OfHeroesEquipmentAndShipsTakeTheirOwnSlotsAndFolders) {
  GivenTables();
  OpenPage("RewardsTestPage");
  auto& page = *PageManager::Instance().GetPage<Rewards>();
  page.icon->Refresh({.id = 112001, .type = msg::ItemBaseType::HERO}, CommonIcon::NoCount, true, true, true);
  page.row = CommonMethod::ParseItemBase("1100,112002,1;1200,410001,1;1201,420001,1;1200,440001,1;1300,130001,1");
  Frames(4);
  KeepPicture("other_icons");
  std::vector<std::string> shown;
  for (const auto* icon : page.node.GetAllBelow<CommonIcon>()) {
    EXPECT_GT(icon->icon()->Picture()->Texture()->width, 32) << icon->ID();  // no stand-in
    shown.push_back(icon->icon()->node.Name());
  }
  // The first name belongs to the page's own icon, which is asked for a round picture. The other
  // five follow the order of the entries in the row.
  EXPECT_THAT(shown, testing::ElementsAre("CircleHero", "Hero", "Item", "Item", "Item", "Item"));
}

TEST_F(Icons, AreFilledWhileTheyAreHidden) {
  GivenTables();
  Node& panel = MakeNode("panel", Find("UI_Normal"));
  // With the panel off, nothing below it runs yet. What is set on the icons now has to last until
  // the panel is turned on.
  panel.SetActive(false);
  const auto source = FindAsset<Template>("restobundle/Prefab/CommonIcon");
  CommonIcon& clone = *Copy(*source, &panel).Get<CommonIcon>();
  // The pattern stays hidden for good and shows no text. As the panel's first child it also puts
  // the icon with 11 at place 1, where the last check looks for it.
  clone.node.SetActive(false);

  Copy(*source, &panel).Get<CommonIcon>()->SetMain(Entry(211001, 11));
  CommonMethod::GetCommonIcon(panel)->SetNumText("12");
  CommonMethod::Icons views;
  const auto show = [](const char* text, CommonIcon& icon) { icon.SetNumText(text); };
  CommonMethod::RefreshListByData(std::vector{"13"}, clone, panel, show, views);
  panel.SetActive(true);
  // The second filling keeps the view that shows 13 and adds one for 14, so 13 must not appear
  // twice.
  CommonMethod::RefreshListByData(std::vector{"13", "14"}, clone, panel, show, views);
  Frames(4);
  EXPECT_THAT(Texts(), testing::ElementsAre("11", "12", "13", "14"));
  EXPECT_TRUE(panel.Children()[1]->Get<CommonIcon>()->icon()->Picture()->Texture());
}

TEST_F(Icons, PricesShowTheirCurrencyAndHeldItemsTheirCount) {
  GivenTables();
  GivenPlayer();
  Node& root = *Find("UI_Normal");
  auto& price = MakeNode("price", &root).Add<CoinDisplay>();
  // The amount shown is the second argument, and the num of 1 in the entry does not count.
  price.SetData({.type = msg::ItemBaseType::DIAMOND, .num = 1}, 12000);
  MakeNode("held", &root).Add<ItemNumberLabel>().itemID = 215005;
  Frames(2);
  EXPECT_THAT(Texts(), testing::ElementsAre("12000", "0"));
  const auto sprite = price.node.GetBelow<Image>()->Sprite();
  ASSERT_TRUE(sprite);
  EXPECT_EQ(sprite->name, "UI_icon_diamond_s");
  price.SetData({.id = 511301, .type = msg::ItemBaseType::ITEM}, 12000);
  EXPECT_NE(price.node.GetBelow<Image>()->Sprite(), sprite) << "an item has a picture of its own";

  // The label is not touched again. It has to notice by itself, within 0.6 s, that the bag now
  // holds seven.
  GivenBag(*this, msg::BagType::CUSTOM_ITEM_BAG, 1,
           {{.itemId = 215005, .itemType = msg::ItemBaseType::ITEM, .itemNumber = 7}});
  Advance(0.6);
  EXPECT_THAT(Texts(), testing::ElementsAre("12000", "7"));
  // Ended by hand, because the Icons fixture has no TearDown of its own.
  LoginData::EndSession();
}

TEST_F(Icons, LabelsFollowTheirNumbers) {
  GivenTables();
  Node& root = *Find("UI_Normal");
  Spawn("restobundle/Pages/TopPrefabs/DiamondPrefab", root);
  auto& digits = MakeNode("digits", &root).Add<UINumberPacker>();
  digits.SetNum(88);
  // 305 takes the place of 88 and has one digit more, so the packer must both reuse its digits and
  // add one. They are read as three separate texts.
  digits.SetNum(305);
  Frames(1);
  // The coin value changes after the label was spawned, and the label must follow it.
  Coins().UpdateCoinValue(msg::ItemBaseType::DIAMOND, 9999, 0);
  Frames(5);
  EXPECT_THAT(Texts(), testing::ElementsAre("9999", "+", "3", "0", "5"));
}

TEST_F(Icons, AMaskMadeAnewStillEndsWithItsCoolDown) {
  const auto make = []() -> UIImageMaskCD& {
    Node& node = MakeNode("mask");
    node.Add<EmptyRaycaster>();
    auto& mask = node.Add<UIImageMaskCD>();
    // Both masks bear the same cdEnum, which is how the second one finds the cool-down that the
    // first began.
    mask.cdEnum = CDEnum::SeekHelp;
    return mask;
  };
  auto& first = make();
  first.StartCD(2);
  // The cool-down lives on without the mask that started it, and the new mask must block the
  // pointer from the start.
  Destroy(&first.node);
  const Graphic& blocker = *make().node.Get<Graphic>();
  Frames(2);
  EXPECT_TRUE(blocker.TakesPointer());
  // 2.5 s pass the 2 s that were set, and the new mask lets the pointer through again.
  CdManager::Instance().Update(2.5f);
  EXPECT_FALSE(blocker.TakesPointer());
}
