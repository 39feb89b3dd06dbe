#include "data/LoginData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/ship.h"
#include "tables/TableFormation.h"
#include "tables/TableFormationPos.h"
#include "tables/TableHero.h"
#include "tables/TableHeroLevel.h"
#include "tables/TableShip.h"
#include "tables/TableSkill.h"

using enum msg::ItemBaseType;

struct PlayerTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableHeroDao, {{.heroId = 101, .heroName = "Orla", .isHero = 1, .defaultStar = 2, .maxStar = 7},
                             {.heroId = 102, .heroName = "Ivy", .isHero = 1, .defaultStar = 3, .maxStar = 7},
                             {.heroId = 103, .heroName = "Rex", .isHero = 1, .defaultStar = 1, .maxStar = 7}});
    GivenRows(tableSkillDao, {{.skillId = 1, .heroId = 101, .skillType = 1, .maxLevel = 10},
                              {.skillId = 2, .heroId = 101, .skillType = 3, .maxLevel = 10}});
    GivenRows(tableHeroLevelDao, {{.id = 1, .level = 30, .exp = 500}});
    GivenRows(tableFormationDao, {{.formationId = 1}, {.formationId = 2}});
    GivenRows(tableFormationPosDao, {{.formationPosId = 1, .formationId = 1, .pos = 2},
                                     {.formationPosId = 2, .formationId = 1, .pos = 7},
                                     {.formationPosId = 3, .formationId = 2, .pos = 4},
                                     {.formationPosId = 4, .formationId = 2, .pos = 5}});
    LoginData::BeginSession();
  }
  void TearDown() override {
    LoginData::EndSession();
    Online::TearDown();
  }
};

TEST_F(PlayerTest, IsFilledAndKeptCurrentByTheServer) {
  GivenPlayer({.level = 30, .heroes = {101, 102}, .gold = 5'000'000'000});
  EXPECT_EQ(Me().playerName, "Tester");
  EXPECT_EQ(Coins().GetGold(), 5'000'000'000);
  EXPECT_EQ(Root().GetItemCountById(0, COIN3), 5'000'000'000);
  ASSERT_EQ(Role().GetAllHaveHerosDatas().size(), 2u);
  EXPECT_FALSE(Role().GetHeroData(103)->isHave);
  const auto orla = Role().GetHeroDataByGuid(GuidOfHero(101));
  EXPECT_EQ(orla->levelExpMax, 500);
  EXPECT_EQ(orla->skillInfo.size(), 2u);

  using enum msg::HeroProperty;
  Push(msg::SCSyncHeroInfo{
      .heroInfos = {msg::HeroPropertyInfo{
          .heroGuid = orla->heroGuid,
          .propertys = {msg::HeroPropertyKeyValue{.propertyType = HERO_EXP, .value = 77},
                        msg::HeroPropertyKeyValue{.propertyType = HERO_BIND_COIN, .value = 1LL << 40}}}}});
  EXPECT_EQ(orla->levelExp, 77);
  EXPECT_EQ(orla->level, 30);
  EXPECT_EQ(orla->bindHeroCoinNum, 1LL << 40);
}

TEST_F(PlayerTest, OneBadRecordDoesNotHoldUpTheOthers) {
  ExpectError("no experience bonus");
  Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{.key = msg::KeyValueEnum::ExpMag, .value = "much"},
                                msg::KeyValueEntry{.key = msg::KeyValueEnum::NameSame, .value = "true"},
                                msg::KeyValueEntry{.key = msg::KeyValueEnum::SummerActivity, .value = "1,42"}}});
  EXPECT_TRUE(Me().isNameRepeated);
  EXPECT_TRUE(Root().GetActivityOpenState(msg::KeyValueEnum::SummerActivity));
  EXPECT_EQ(Root().login.summerActivityActId, 42);

  GivenPlayer({.heroes = {101, 999}});  // a hero that this client's tables do not know
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 1u);
}

TEST_F(PlayerTest, AFormationFollowsTheServer) {
  GivenPlayer({.heroes = {101, 102, 103}});
  std::vector<int> added, removed;
  EventManager::AddEventListener(CommonEvent::On_FormationReplaceHero,
                                 Callback<void(int, const std::vector<int>&, const std::vector<int>&)>(
                                     [&](int, const std::vector<int>& now, const std::vector<int>& gone) {
                                       added = now;
                                       removed = gone;
                                     }));
  const auto item = [](int heroId, int position) {
    return msg::FormationItem{.heroGuid = GuidOfHero(heroId), .heroId = heroId, .battlePos = position};
  };
  Push(msg::SCFormationUpdate{
      .formationItems = {item(102, 7), item(101, 2)}, .formationId = 1, .formationInfoIndex = 0});
  const auto formation = Role().GetFormationDataById(0);
  EXPECT_EQ(formation->GetCaptainHeroData()->heroId, 102);
  EXPECT_EQ(added, std::vector<int>{});

  Push(msg::SCFormationUpdate{
      .formationItems = {item(102, 4), item(103, 5)}, .formationId = 2, .formationInfoIndex = 0});
  EXPECT_EQ(added, std::vector{103});
  EXPECT_EQ(removed, std::vector{101});
  EXPECT_EQ(formation->GetHeroByBattlePos(5)->GetHeroId(), 103);

  const auto changed = formation->Clone();
  changed->battleHeros[0]->CleanHero();
  EXPECT_EQ(formation->GetBattleHeroCount(), 2);
  const auto free = Role().GetSwitchBattleHeros(*formation, false, 103);
  EXPECT_EQ(free.size(), 2u);  // 101, and 103 although it is placed
}

TEST_F(PlayerTest, ShipsComeChangeAndGo) {
  GivenRows(tableShipDao, {{.shipId = 3, .shipName = "Dawn"}, {.shipId = 4, .isValid = 1}});
  const auto ship = [](int64_t guid, int id, int fleet) {
    return msg::ShipInfo{.guid = guid, .shipId = id, .shipState = msg::ShipState::IDLE, .fleetId = fleet};
  };
  Push(msg::SCSyncShipInfos{.operation = 0, .infos = {ship(1, 3, 0), ship(2, 4, 0), ship(1, 3, 1)}});
  ASSERT_EQ(Role().allShips.size(), 1u);
  EXPECT_EQ(Role().GetHaveShipFleets().size(), 1u);
  Push(msg::SCSyncShipInfos{.operation = 2, .infos = {ship(5, 3, 1)}});
  EXPECT_EQ(Role().allShips.size(), 1u);
  Push(msg::SCSyncShipInfos{.operation = 1, .infos = {ship(1, 3, 1)}});
  EXPECT_FALSE(Role().IsShipUnlock(3));
}

TEST_F(PlayerTest, NothingIsLeftForTheNextAccount) {
  GivenPlayer({.heroes = {101}, .gold = 7});
  Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{.key = msg::KeyValueEnum::MonthCardFlag, .value = "true"}}});
  Root().choices.rankType = 9;
  LoginData::EndSession();
  EXPECT_EQ(Coins().GetGold(), 0);
  EXPECT_FALSE(Me().isActiveMonthCard);
  EXPECT_EQ(Role().GetHeroData(101), nullptr);
  EXPECT_EQ(Root().choices.rankType, 9);  // what the player chose stays
}
