#include "data/player/PlayerRoleData.h"
#include "kit/game/GivenBag.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "tables/TableFormation.h"
#include "tables/TableItem.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/red_points/RedPointTips.h"

namespace {
using Point = msg::RedPointType;
constexpr int ticket = 214011, book = 215001;

struct RedPointChecks : Online {
  void SetUp() override {
    Online::SetUp();
    GivenTables();
    RedPoints().Init();
    GivenPlayer({.level = 30, .heroes = {111001, 112001}});
    Frames(2);
  }
  void TearDown() override {
    LoginData::EndSession();
    Online::TearDown();
  }
  void Holds(int itemId, int count) {
    GivenBag(*this, msg::BagType::CUSTOM_ITEM_BAG, 1,
             {{.itemId = itemId, .itemType = msg::ItemBaseType::ITEM, .itemNumber = count}});
  }
  static bool IsLit(int type) { return RedPoints().IsMsgContainsValue(type); }
};

TEST_F(RedPointChecks, ATicketIsToldOfWhenThereAreMoreThanWereSeen) {
  for (const auto& [count, isLit] : {std::pair{2, true}, {2, false}, {3, true}, {1, false}}) {
    Holds(ticket, count);
    RedPointCheckMethod::CheckBagRedPoint();
    EXPECT_EQ(IsLit(Point::ORIDINARY_RECRUIT), isLit) << count;
    EXPECT_FALSE(IsLit(Point::ADVANCED_RECRUIT));
    RedPointCheckMethod::CheckBagRedPoint(true, Point::ORIDINARY_RECRUIT);
  }
}

TEST_F(RedPointChecks, HeroesAreMarkedForBooksAndEmptyPlacesForFreeHeroes) {
  tableItemDao.GetById(book)->function = msg::ItemFunction::FUNC_ADD_HERO_EXP;
  const auto& slots = Role().GetCurFormationData()->battleHeros;
  for (const auto& slot : slots) slot->SetBattleHero(nullptr);
  slots.at(0)->SetBattleHero(Role().GetHeroData(111001));
  Role().GetHeroData(111001)->level = 29;
  Holds(book, 1);
  RedPointCheckMethod::CheckFormationRedPoint();
  EXPECT_TRUE(IsLit(Point::HERO_ONE_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_TWO_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_ONE_ADD));
  EXPECT_TRUE(IsLit(Point::HERO_FIVE_ADD));

  slots.at(1)->SetBattleHero(Role().GetHeroData(112001));
  Role().GetHeroData(111001)->level = 30;
  RedPointCheckMethod::CheckFormationRedPoint();
  EXPECT_FALSE(IsLit(Point::HERO_ONE_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_FIVE_ADD));
}

TEST_F(RedPointChecks, ALayoutNeedsItsLevelAndItsCost) {
  Holds(book, 2);
  for (const auto& [level, cost, canOpen] : {std::tuple{30, "", true},
                                             {31, "", false},
                                             {30, "1001,215001,2", true},
                                             {30, "1001,215001,3", false},
                                             {30, "215001,1", false}}) {
    TableFormation row{};
    row.openLevel = level;
    row.openCost = cost;
    EXPECT_EQ(RedPointCheckMethod::CheckBagForamtionItem(&row), canOpen) << level << cost;
  }
}
}
