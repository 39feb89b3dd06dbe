#include <gmock/gmock.h>

#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableItem.h"
#include "tables/TableText.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/CommonPreviewPage.h"

namespace {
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

  const CommonIconCreateTools::Items five(5, Entry(sold.itemId, 3)), two(2, Entry(sold.itemId, 4));
  page.row = five;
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
  MessageBoxManager::CreateMessageBoxCostManager("Pay?", price, [&](int choice) { answer = choice; });
  Frames(2);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Pay?", "30"}));
  Press("MessageBoxCostManager/confirm");
  EXPECT_EQ(answer, 1);
  Frames(1);

  OpenPage("CommonPreviewPage", CommonPreviewParam{price});
  OpenPage("CommonPreviewPage", CommonPreviewParam{price});
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains((*tableItemDao.begin())->name));
}
