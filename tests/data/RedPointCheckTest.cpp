/*
 * Checks when red points light up for the contents of the bag, the formation, hero skills, spare
 * equipment, the team chat and layouts. Most tests change the bag, a hero or a table row, then run
 * one of the checks of RedPointCheckMethod and read the outcome with IsLit. Marks are looked at
 * only after the check has run again, so a change of data has to come before the call. Every test
 * starts from a player of level 30 with two heroes, and many of the expected values lie just
 * beside that level.
 */
#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "features/chat/strips/RedPointChatMsg.h"
#include "features/team/TeamData.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/GivenBag.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/system.h"
#include "tables/TableEquipment.h"
#include "tables/TableFormation.h"
#include "tables/TableItem.h"
#include "ui/red_points/RedPointCheckMethod.h"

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
  // The session ends while what Online has set up still stands, so the base comes last.
  void TearDown() override {
    LoginData::EndSession();
    Online::TearDown();
  }
  // The count is what the bag holds afterwards, not an addition: the ticket test goes from 3 down
  // to 1 and relies on that.
  void Holds(int itemId, int count) {
    GivenBag(*this, msg::BagType::CUSTOM_ITEM_BAG, 1,
             {{.itemId = itemId, .itemType = msg::ItemBaseType::ITEM, .itemNumber = count}});
  }
  static bool IsLit(int type) { return RedPoints().IsMsgContainsValue(type); }
};

TEST_F(RedPointChecks, ATicketIsToldOfWhenThereAreMoreThanWereSeen) {
  // The rows build on each other, as each ends by noting its count as seen. 2 is more than
  // nothing, 2 again is no more than 2, 3 is more than 2, and 1 is less than 3.
  for (const auto& [count, isLit] : {std::pair{2, true}, {2, false}, {3, true}, {1, false}}) {
    Holds(ticket, count);
    RedPointCheckMethod::CheckBagRedPoint();
    EXPECT_EQ(IsLit(Point::ORIDINARY_RECRUIT), isLit) << count;
    EXPECT_FALSE(IsLit(Point::ADVANCED_RECRUIT));
    // Called with true and a type, the check takes the present count as seen. Without this the
    // second row would still be lit.
    RedPointCheckMethod::CheckBagRedPoint(true, Point::ORIDINARY_RECRUIT);
  }
}

TEST_F(RedPointChecks, HeroesAreMarkedForBooksAndEmptyPlacesForFreeHeroes) {
  tableItemDao.GetById(book)->function = msg::ItemFunction::FUNC_ADD_HERO_EXP;
  const auto& slots = Role().GetCurFormationData()->battleHeros;
  // All places are emptied first, so that exactly one hero is placed and 112001 is left free.
  for (const auto& slot : slots) slot->SetBattleHero(nullptr);
  slots.at(0)->SetBattleHero(Role().GetHeroData(111001));
  // One level below the player's 30 leaves room for a book to be used. At 30 the mark goes out,
  // although the book is still in the bag.
  Role().GetHeroData(111001)->level = 29;
  Holds(book, 1);
  RedPointCheckMethod::CheckFormationRedPoint();
  EXPECT_TRUE(IsLit(Point::HERO_ONE_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_TWO_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_ONE_ADD));
  EXPECT_TRUE(IsLit(Point::HERO_FIVE_ADD));

  // With both heroes placed nobody is free, so the fifth place loses its mark while it stays
  // empty.
  slots.at(1)->SetBattleHero(Role().GetHeroData(112001));
  Role().GetHeroData(111001)->level = 30;
  RedPointCheckMethod::CheckFormationRedPoint();
  EXPECT_FALSE(IsLit(Point::HERO_ONE_LEVEL_UP));
  EXPECT_FALSE(IsLit(Point::HERO_FIVE_ADD));
}

TEST_F(RedPointChecks, ASkillIsToldOfWhenItCanBeRaisedOrPutOn) {
  HeroData& hero = *Role().GetFormationHeros().front();
  hero.skillInfo.resize(1);
  SkillData& skill = *hero.skillInfo.front();
  skill.SetLevel(1);
  skill.levelUpCostSkillPoint = 2;
  hero.addSkillPoint = 1;
  struct Case {
    int points, price, column;
    bool isWorn, isLit;
  };
  // A level costs 2 points, and the hero brings 1 from addSkillPoint: with 1 more the first row
  // can pay, with 0 the second cannot. The third row lacks the coin. The last two are not worn:
  // column 4 is lit although it cannot be paid for, column 5 is not although it can.
  for (const auto [points, price, column, isWorn, isLit] : {Case{1, 0, 4, true, true},
                                                            {0, 0, 4, true, false},
                                                            {1, 1, 4, true, false},
                                                            {0, 1, 4, false, true},
                                                            {1, 0, 5, false, false}}) {
    hero.skillPoint = points;
    skill.levelUpCostCoin = price;
    skill.skillViewVertical = column;
    hero.SetSkillEquipInfo(isWorn ? std::to_string(skill.skillId) : "");
    RedPointCheckMethod::CheckHeroSkillRedPoint();
    EXPECT_EQ(IsLit(Point::HERO_ONE_SKILL_LEVEL_UP), isLit) << points << price << column << isWorn;
  }
}

TEST_F(RedPointChecks, SpareEquipmentIsToldOfToWhoLacksItsKindAndMayWearIt) {
  constexpr int cutlass = 410001;
  const msg::Item piece{.itemId = cutlass, .itemType = msg::ItemBaseType::EQUIPMENT, .itemNumber = 1};
  GivenBag(*this, msg::BagType::CUSTOM_EQUIP_BAG, 1, {piece});
  // Runs the check before reading the mark, so each expectation sees the state as it has just been
  // set.
  const auto isMarked = [] {
    RedPointCheckMethod::CheckHeroEquip();
    return IsLit(Point::HERO_ONE_CAN_EQUIP);
  };
  // The piece is already in the bag, but the mark stays off until the switch of the equipment tab
  // is on.
  EXPECT_FALSE(isMarked());
  const std::string tab(SwitchManager::GetSwitchNameByType(ModuleSwitchType::Switch_EquipTab));
  SwitchManager::Instance().SCGetSwitchStatesFunc(
      {.states = {msg::SwitchState{.name = tab, .state = 1, .forceSwitch = 1}}});
  EXPECT_TRUE(isMarked());
  EXPECT_FALSE(IsLit(Point::HERO_FIVE_CAN_EQUIP));

  // The limit includes the level itself: 31 keeps the mark off, 30 lets it on.
  tableEquipmentDao.GetById(cutlass)->useLevel = 31;
  EXPECT_FALSE(isMarked());
  tableEquipmentDao.GetById(cutlass)->useLevel = 30;
  EXPECT_TRUE(isMarked());
  Role().GetFormationHeros().front()->UpdateEquips({piece});
  EXPECT_FALSE(isMarked());
}

TEST_F(RedPointChecks, TheNoticeOfTeamChatShowsOnlyInATeam) {
  Node& notice = MakeNode("notice");
  notice.Add<RedPointChatMsg>();
  EXPECT_FALSE(notice.Active());
  Data<TeamData>().currentTeam = msg::Team{.teamId = 4};
  // Without a team the notice was hidden as soon as it was added, so it has to be switched on
  // again. Now that there is a team it stays on.
  notice.SetActive(true);
  EXPECT_TRUE(notice.Active());
}

TEST_F(RedPointChecks, ALayoutNeedsItsLevelAndItsCost) {
  Holds(book, 2);
  // A cost is three numbers, with the item second and the count last. Two books are held, so a
  // count of 2 can be paid and 3 cannot. A cost of only two numbers is refused, even though it
  // names a book that is held.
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
