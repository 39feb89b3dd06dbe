/*
 * Checks the player's data as the server fills, changes and finally clears it: heroes, formations,
 * ships, coins, titles, potions and switches. The fixture provides tables for three heroes and two
 * formations and opens a session around each test. Tests mostly start from GivenPlayer, push
 * messages and read the shared data objects. Those objects outlive a single account, which is why
 * the last test looks for anything left after the session ends.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/LoginData.h"
#include "data/player/DrugsData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/SceneInfoData.h"
#include "data/player/StaticData.h"
#include "features/bag/AutoHpManager.h"
#include "features/prison/PrisonManager.h"
#include "features/pvp/LadderManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/arena.h"
#include "protocol/common.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "protocol/titles.h"
#include "tables/TableFormation.h"
#include "tables/TableFormationPos.h"
#include "tables/TableHero.h"
#include "tables/TableHeroLevel.h"
#include "tables/TableItem.h"
#include "tables/TableShip.h"
#include "tables/TableSkill.h"
#include "ui/marquee/MarqueeCtrl.h"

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
    // The formations share no position, so changing from one to the other moves whoever stays.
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
  // The amount of gold exceeds 32 bits and must arrive whole, both as a coin and when asked for as
  // the item COIN3.
  GivenPlayer({.level = 30, .heroes = {101, 102}, .gold = 5'000'000'000});
  EXPECT_EQ(Me().playerName, "Tester");
  EXPECT_EQ(Coins().GetGold(), 5'000'000'000);
  EXPECT_EQ(Root().GetItemCountById(0, COIN3), 5'000'000'000);
  ASSERT_EQ(Role().GetAllHaveHerosDatas().size(), 2u);
  // A hero the player lacks still has a record, marked as not owned.
  EXPECT_FALSE(Role().GetHeroData(103)->isHave);
  const auto orla = Role().GetHeroDataByGuid(GuidOfHero(101));
  // The 500 comes from the table row for level 30, not from the server.
  EXPECT_EQ(orla->levelExpMax, 500);
  EXPECT_EQ(orla->skillInfo.size(), 2u);

  using enum msg::HeroProperty;
  // This message names single properties: experience and bound coins change, while the level it
  // leaves out stays 30. The value 1LL << 40 shows that the coins are kept in 64 bits.
  Push(msg::SCSyncHeroInfo{
      .heroInfos = {msg::HeroPropertyInfo{
          .heroGuid = orla->heroGuid,
          .propertys = {msg::HeroPropertyKeyValue{.propertyType = HERO_EXP, .value = 77},
                        msg::HeroPropertyKeyValue{.propertyType = HERO_BIND_COIN, .value = 1LL << 40}}}}});
  EXPECT_EQ(orla->levelExp, 77);
  EXPECT_EQ(orla->level, 30);
  EXPECT_EQ(orla->bindHeroCoinNum, 1LL << 40);
}

TEST_F(PlayerTest, AWholeRecordWinsAHeroAndAnAwakeningGivesItOtherSkills) {
  GivenRows(tableSkillDao, {{.skillId = 1, .heroId = 101, .skillType = 1, .maxLevel = 10},
                            {.skillId = 5, .heroId = 101, .skillType = 1, .maxLevel = 10, .promotionSkill = 1}});
  GivenPlayer({.heroes = {102}});
  // The record lists both skills and places both, whatever the awake level. Which of them counts
  // is left to the client, by comparing with promotionSkill.
  const auto record = [](int awakeLevel) {
    using Training = msg::HeroNewTrainInfo;
    msg::Hero hero{.guid = 77, .heroId = 101, .level = 30};
    hero.awakeLevel = awakeLevel;
    hero.skills = {msg::Skill{.id = 1, .level = 3}, msg::Skill{.id = 5, .level = 4}};
    hero.onSkillIds = "1,5,0,0,0";
    hero.newTrainInfos = {Training{.trainType = 1}, Training{.trainType = 2}, Training{.trainType = 3}};
    return msg::SCSyncHero{.data = {hero}};
  };
  Push(record(0));
  const auto orla = Role().GetHeroDataByGuid(77);
  ASSERT_TRUE(orla);
  // Before awakening skill 5 is dropped from its slot; afterwards skill 1 is, and skill 5 keeps
  // the second place and the level 4 from the record.
  EXPECT_EQ(orla->ParseSkillEquipInfo(), "1,0,0,0,0");
  EXPECT_EQ(orla->onSkills[0].GetCurSkill()->level, 3);

  Push(msg::SCSyncHeroForeverItemInfos{77, {msg::ForeverItemInfo{.itemId = 9, .num = 2}}});
  // No hero has guid 78, so this must pass without effect and leave the items of hero 77 alone.
  Push(msg::SCSyncHeroForeverItemInfos{78, {}});  // nobody's
  EXPECT_EQ(orla->GetForeverItemInfoByItemId(9)->num, 2);

  Push(record(1));
  EXPECT_EQ(orla->ParseSkillEquipInfo(), "0,5,0,0,0");
  EXPECT_EQ(orla->onSkills[1].GetCurSkill()->level, 4);
  EXPECT_EQ(orla->GetAwakeSkill(5)->level, 0);  // the preview is a record of its own
  // The second whole record carried no such items, so those that came separately are gone.
  EXPECT_FALSE(orla->GetForeverItemInfoByItemId(9));
}

TEST_F(PlayerTest, HearsOfItsTitleAndOfAnOpponentInTheArena) {
  Push(msg::SCSwitchTitle{.selectTitleId = 3});
  // The value 2 hides the title, while the chosen title stays 3.
  Push(msg::SCChangeTitleState{.isShow = 2});
  EXPECT_EQ(std::pair(Me().playerTitleData.CurTitleId(), Me().playerTitleData.IsShow()), std::pair(3, false));
  Push(msg::SCArenaPlayerFormation{.information = msg::PlayerInformation{}});
  EXPECT_TRUE(Me().otherPlayerData);
}

TEST_F(PlayerTest, OneBadRecordDoesNotHoldUpTheOthers) {
  ExpectError("no experience bonus");
  // The first value is no number and causes the expected error; the two after it must still be
  // applied. In "1,42" the first part opens the activity and the second is its id.
  Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{.key = msg::KeyValueEnum::ExpMag, .value = "much"},
                                msg::KeyValueEntry{.key = msg::KeyValueEnum::NameSame, .value = "true"},
                                msg::KeyValueEntry{.key = msg::KeyValueEnum::SummerActivity, .value = "1,42"}}});
  EXPECT_TRUE(Me().isNameRepeated);
  EXPECT_TRUE(Root().GetActivityOpenState(msg::KeyValueEnum::SummerActivity));
  EXPECT_EQ(Root().login.summerActivityActId, 42);

  GivenPlayer({.heroes = {101, 999}});  // a hero that this client's tables do not know
  // Hero 999 is left out and hero 101 still arrives.
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 1u);
}

TEST_F(PlayerTest, AFormationFollowsTheServer) {
  GivenPlayer({.heroes = {101, 102, 103}});  // the first two stand in the formation
  std::vector<int> added, removed;
  // The event carries the heroes that joined and those that left, so a mere change of places
  // should bring two empty lists.
  EventManager::AddEventListener(CommonEvent::On_FormationReplaceHero,
                                 Callback<void(int, const std::vector<int>&, const std::vector<int>&)>(
                                     [&](int, const std::vector<int>& now, const std::vector<int>& gone) {
                                       added = now;
                                       removed = gone;
                                     }));
  const auto item = [](int heroId, int position) {
    return msg::FormationItem{.heroGuid = GuidOfHero(heroId), .heroId = heroId, .battlePos = position};
  };
  // Hero 102 is listed first and becomes captain, although hero 101 stands at the lower position.
  Push(msg::SCFormationUpdate{
      .formationItems = {item(102, 7), item(101, 2)}, .formationId = 1, .formationInfoIndex = 0});
  // The number 0 is the formationInfoIndex, not the formationId. The object is fetched once and
  // must show the later push too, so it is updated in place.
  const auto formation = Role().GetFormationDataById(0);
  EXPECT_EQ(formation->GetCaptainHeroData()->heroId, 102);
  EXPECT_EQ(added, std::vector<int>{});

  // Changing to formation 2 keeps hero 102, who is therefore in neither list, brings in 103 and
  // drops 101.
  Push(msg::SCFormationUpdate{
      .formationItems = {item(102, 4), item(103, 5)}, .formationId = 2, .formationInfoIndex = 0});
  EXPECT_EQ(added, std::vector{103});
  EXPECT_EQ(removed, std::vector{101});
  EXPECT_EQ(formation->GetHeroByBattlePos(5)->GetHeroId(), 103);

  const auto changed = formation->Clone();
  // Clearing a place in the copy must leave the original's two heroes alone, so the places are
  // copied along with the formation.
  changed->battleHeros[0]->CleanHero();
  EXPECT_EQ(formation->GetBattleHeroCount(), 2);
  const auto free = Role().GetSwitchBattleHeros(*formation, false, 103);
  EXPECT_EQ(free.size(), 2u);  // 101, and 103 although it is placed
}

TEST_F(PlayerTest, ShipsComeChangeAndGo) {
  // Ship 4 differs by isValid 1 and is not taken into the fleet.
  GivenRows(tableShipDao, {{.shipId = 3, .shipName = "Dawn"}, {.shipId = 4, .isValid = 1}});
  const auto ship = [](int64_t guid, int id, int fleet) {
    return msg::ShipInfo{.guid = guid, .shipId = id, .shipState = msg::ShipState::IDLE, .fleetId = fleet};
  };
  // Guid 1 comes twice and remains one ship. With ship 4 left out, one of three entries is kept.
  Push(msg::SCSyncShipInfos{.operation = 0, .infos = {ship(1, 3, 0), ship(2, 4, 0), ship(1, 3, 1)}});
  ASSERT_EQ(Role().allShips.size(), 1u);
  EXPECT_EQ(Role().GetHaveShipFleets().size(), 1u);
  // Operation 2 does not add a ship: guid 5 is not held, so the count stays at 1. Operation 1
  // below takes the ship away, and its kind is locked again.
  Push(msg::SCSyncShipInfos{.operation = 2, .infos = {ship(5, 3, 1)}});
  EXPECT_EQ(Role().allShips.size(), 1u);
  Push(msg::SCSyncShipInfos{.operation = 1, .infos = {ship(1, 3, 1)}});
  EXPECT_FALSE(Role().IsShipUnlock(3));
}

TEST_F(PlayerTest, ARiseOfLevelOrPowerIsToldOnce) {
  std::vector<int64_t> changes;
  EventManager::AddEventListener(CommonEvent::ON_FightPowerChanged,
                                 Callback<void(int64_t)>([&](int64_t by) { changes.push_back(by); }));
  GivenPlayer({.level = 30});
  EXPECT_FALSE(Me().CheckLevelUp());
  // The first power after login is not reported as a change. The next adds 5,000,000,000, the
  // repeated one is silent, and the last takes away 200, so two changes are told.
  for (const int64_t power : {1000LL, 5'000'001'000LL, 5'000'001'000LL, 5'000'000'800LL}) {
    Push(
        msg::SCSyncPlayer{msg::Player{.level = 31, .exp = 1LL << 33, .diamond = (1LL << 32) + 1, .fightPower = power}});
  }
  EXPECT_EQ(changes, (std::vector<int64_t>{5'000'000'000, -200}));
  // Asking uses up the answer: the rise from 30 to 31 is reported once, although the level was
  // sent four times.
  EXPECT_TRUE(Me().CheckLevelUp());
  EXPECT_FALSE(Me().CheckLevelUp());
  EXPECT_EQ(Coins().GetCoin(CoinType::FightPower), 5'000'000'800);
  // Experience keeps all its 64 bits, whereas diamonds are held in 32, so 2^32 + 1 reads as 1.
  EXPECT_EQ(Coins().GetHaveCoinByType(EXP), 1LL << 33);
  EXPECT_EQ(Coins().GetDiamond(), 1);
}

TEST_F(PlayerTest, EachLabelShowsItsCoin) {
  Push(msg::SCSyncItemBase{.data = {msg::ItemBase{1, COIN2, -1}, msg::ItemBase{2, COIN1, 5}, msg::ItemBase{0, COIN3, 2},
                                    msg::ItemBase{0, COIN_TEMP_10, 10}, msg::ItemBase{0, COIN_TEMP_11, 11},
                                    msg::ItemBase{0, INTEGRALCOIN, 13}}});
  // Pairs a label's number with the amount it must show. 2147483648 is one more than a signed
  // 32-bit number can hold, so amounts must be wider than that. Label 99 shows 5, the amount of
  // COIN1, just as label 24 does.
  const std::pair<int, int64_t> labels[] = {{4, 2147483646}, {7, 2147483648}, {24, 5}, {99, 5},
                                            {35, 13},        {52, 10},        {55, 11}};
  for (const auto& [kind, amount] : labels) EXPECT_EQ(Coins().GetCoin(static_cast<CoinType>(kind)), amount) << kind;
  // The same coin shows 13 on its label, but this lookup asks the bag, which has none.
  EXPECT_EQ(Root().GetItemCountById(0, INTEGRALCOIN), 0);  // it is looked for in the bag
}

TEST_F(PlayerTest, KnowsItsMapsAndPotions) {
  GivenPlayer({.playerId = 4});
  Push(msg::SCSyncSceneInfo{.privateSceneMapIds = {8}, .serverCount = 3, .serverIndex = 1});
  for (const int line : {0, 1, 2, 3, 4, 5}) {
    EXPECT_EQ(Data<SceneInfoData>().IsCrossServerLineId(8, line), line != 2 && line != 5) << line;
    EXPECT_FALSE(Data<SceneInfoData>().IsCrossServerLineId(9, line));
  }

  const auto potion = [](int64_t guid, int left) {
    return msg::SceneBuffInfo{.sceneBuffGuid = guid, .leftTimes = left};
  };
  Push(msg::SCGetAllExistSceneBuff{{potion(1, 5)}});
  // The first number is the player's id. For player 4 the known potion drops to 4 and the unknown
  // second one is not added; the message for player 77 is ignored.
  Push(msg::SCUpdateBuffs{4, {potion(1, 4), potion(2, 9)}});
  Push(msg::SCUpdateBuffs{77, {potion(1, 0)}});
  EXPECT_EQ(Each(Data<DrugsData>().buffs, &msg::SceneBuffInfo::leftTimes), std::vector{4});
}

TEST_F(PlayerTest, TheFleetIsListedBeforeTheCatalogueAndPackagesAreLookedInto) {
  GivenRows(tableShipDao, {{.shipId = 2, .shipInManual = 1}, {.shipId = 3, .shipInManual = 1}, {.shipId = 4}});
  // With itemSubType 1 the text names a ship; with 6 it lists the contents of a package, which may
  // be other items. Item 4 contains itself, so the search has to stop at something already
  // visited.
  GivenRows(tableItemDao, {{.itemId = 1, .itemSubType = 1, .extendParams = "3"},
                           {.itemId = 2, .itemSubType = 6, .extendParams = "0:1001,1,1;1006,2,1"},
                           {.itemId = 3, .itemSubType = 6, .extendParams = "0:1006,3,1;5,0,100"},
                           {.itemId = 4, .itemSubType = 6, .extendParams = "0:1001,4,1"},  // holds itself
                           {.itemId = 6, .itemSubType = 6, .extendParams = "0:1006,three,1"}});
  Push(msg::SCSyncShipInfos{
      .infos = {msg::ShipInfo{.guid = 1, .shipId = 3, .shipState = msg::ShipState::IDLE, .fleetId = 1}}});
  // The ship the player has comes first and is not repeated among the catalogue's. Ship 4 is
  // missing because its row lacks shipInManual.
  EXPECT_EQ(Each(Role().GetShipFleets(), &ShipData::shipId), (std::vector{3, 2}));
  // Item 2 counts as a ship item because item 1 is inside, yet it is not reported as a ship
  // already held. Item 5 has no row and gives false both times.
  for (const int item : {1, 2, 3, 4, 5}) {
    EXPECT_EQ(Role().CheckIsShipItem(item), item <= 2) << item;
    EXPECT_EQ(Role().CheckIsShipAndHave(item), item == 1) << item;
  }
  ExpectError("no list of items");
  // The word "three" makes the list unreadable, which is reported as an error and answered with
  // false.
  EXPECT_FALSE(Role().CheckIsShipAndHave(6));
}

TEST_F(PlayerTest, NothingIsLeftForTheNextAccount) {
  using enum msg::KeyValueEnum;
  GivenPlayer({.level = 30, .heroes = {101}, .gold = 7});
  msg::SCKVInfo switches;
  for (const int key : {MonthCardFlag, NewLadder, PlayerReturn, NewbieGuide})
    switches.entrys.push_back(msg::KeyValueEntry{key, "true"});
  Push(switches);
  Push(msg::SCSwitchTitle{.selectTitleId = 3});
  Push(msg::SCPlayerInformation{msg::PlayerInformation{}});
  Push(msg::SCSyncSceneInfo{.visitedSceneMapIds = {1}});
  Push(msg::SCGetAllExistSceneBuff{{msg::SceneBuffInfo{}}});
  TaskData::Instance().chapterInfo = msg::SCTaskChapterInfo{};
  TaskLogic::Instance().SetShowDailyTaskTeamTaskHint(true);
  AutoHpManager::Instance().selectedItemId = 5;
  UnionFightBattleCtrl::Instance().IsEnterUnionFight = PrisonManager::Instance().canPriosnOut = true;
  MarqueeCtrl::Instance().AddMessage({});
  // Lists what belongs to one account, one answer per place. A new piece of account data needs a
  // line here and something above that sets it.
  const auto left = [] {
    return std::vector<bool>{Me().playerId != 0,
                             Me().level != 0,
                             Coins().GetGold() != 0,
                             Role().GetHeroData(101) != nullptr,
                             Role().GetHeroDataByGuid(GuidOfHero(101)) != nullptr,
                             Role().GetCurFormationData() != nullptr,
                             Me().isActiveMonthCard,
                             LadderManager::Instance().isNewLadder,
                             Root().login.isReturnPlayer,
                             Root().GetActivityOpenState(NewbieGuide),
                             Me().playerTitleData.IsShow(),
                             Me().otherPlayerData != nullptr,
                             !Data<SceneInfoData>().visitedSceneIds.empty(),
                             !Data<DrugsData>().buffs.empty(),
                             bool(TaskData::Instance().chapterInfo),
                             TaskLogic::Instance().ShouldShowDailyTaskTeamTaskHint,
                             AutoHpManager::Instance().selectedItemId > 0,
                             UnionFightBattleCtrl::Instance().IsEnterUnionFight,
                             PrisonManager::Instance().canPriosnOut,
                             !MarqueeCtrl::Instance().Waiting().empty()};
  };
  // Everything must be set first, or the check after the session would prove nothing.
  EXPECT_THAT(left(), testing::Each(true));
  // These choices are the user's own and have to survive the end of the session.
  Root().choices.rankType = 9;
  Root().choices.isMarkedSweptTips = true;
  // TearDown ends the session again, so a second call must do no harm.
  LoginData::EndSession();
  EXPECT_THAT(left(), testing::Each(false));
  EXPECT_TRUE(Root().choices.rankType == 9 && Root().choices.isMarkedSweptTips);

  GivenPlayer({.playerId = 2, .level = 50});
  // Going from level 30 to 50 is a change of account here, not a rise in level.
  EXPECT_FALSE(Me().CheckLevelUp());
}
