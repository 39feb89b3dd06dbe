/*
 * Checks the treasure hunt at sea from both sides: what the controller keeps of crew, ship and
 * selection, and what the map does with its ships, boxes and fog. The first tests push server
 * messages or save a line-up, then read the controller. The later ones build the map with Init,
 * place or move units, and take it down with Uninit, because the managers are shared and would
 * carry their units on. Area information is given to the controller, from which the map reads it.
 */
#include <gmock/gmock.h>

#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/STSaveFormation.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/storage/DataSave.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "render/cameras/CameraTools.h"
#include "tables/TableMistyArea.h"

namespace {
using testing::ElementsAre;

struct SeaTreasureCtrlTest : InScene {
  SeaTreasureCtrl& game = SeaTreasureCtrl::Instance();

  static msg::HideTreasureFormation Crew(const std::vector<int>& heroes) {
    msg::HideTreasureFormation crew{.formationId = 3, .autoSkillReleaseType = 1, .shipId = 130001};
    for (const int hero : heroes) {
      // The second field is the last digit of the hero's id: 101 gives 1 and 102 gives 2. Each
      // hero carries one piece of equipment, with guid 5.
      crew.formationItemList.push_back(
          msg::HideTreasureFormationItem{hero, hero % 10, {msg::HideTreasureEquip{5, 600010}}});
    }
    return crew;
  }
  // Needs a line-up to be there, as the formation is used without a check.
  std::vector<int> Heroes() {
    std::vector<int> heroes;
    for (const auto& item : game.Formation()->formationItemList) heroes.push_back(item->heroId);
    return heroes;
  }
};

TEST_F(SeaTreasureCtrlTest, ALineUpStaysOnTheDeviceForEachPlayer) {
  EXPECT_FALSE(game.Formation());
  EXPECT_EQ(STSaveFormation::GetFormationTimestamp(), 0);
  STSaveFormation::SetFormation(Crew({101, 102}));
  // The key contains the player's id, so players who share a device keep separate line-ups.
  const std::string key = fmt::format("HideTreasureFormation{}", Me().playerId);
  // The saved text has four fields parted by semicolons: formation, heroes, skill setting and
  // ship. Heroes are parted by commas, and each is id, place and equipment joined by hyphens, so
  // 101-1-5!600010 is hero 101 at place 1 with guid 5 of item 600010.
  EXPECT_EQ(DataSave::Instance().GetValue(key, ""), "3;101-1-5!600010,102-2-5!600010;1;130001");
  EXPECT_THAT(Heroes(), ElementsAre(101, 102));
  EXPECT_EQ(game.Formation()->formationItemList[1]->equipIdList[0]->guid, 5);

  // How incomplete texts are read. A hero needs three parts: 101-1- counts, with no equipment,
  // while 101-1 is dropped. A text of only three fields gives an empty line-up with id 0. A number
  // that cannot be read, such as x, becomes 0, but the hero in the same text is kept.
  const struct {
    std::string_view saved;
    int id;
    size_t items;
  } cases[] = {{"3;;1;130001", 3, 0},
               {"3;101-1-;1;130001", 3, 1},
               {"3;101-1;1;130001", 3, 0},
               {"3;;1", 0, 0},
               {"x;101-1-5!y!z&a!b;1;", 0, 1}};
  for (const auto& [saved, id, items] : cases) {
    DataSave::Instance().SetValue(key, std::string(saved));
    EXPECT_EQ(STSaveFormation::GetFormation()->formationId, id) << saved;
    EXPECT_EQ(STSaveFormation::GetFormation()->formationItemList.size(), items) << saved;
  }
}

TEST_F(SeaTreasureCtrlTest, NewHeroesTakeTheFirstPlaces) {
  HeardEvents heard;
  heard.Hear(CommonEvent::ST_HERO_UPDATE);
  Push(msg::SCUnlockHero{{201}});
  EXPECT_EQ(heard.Take().size(), 1u) << "also without a line-up";
  game.SetFormation(Crew({101, 102, 103}));
  // The two newcomers replace 101 and 102 in order and begin without equipment. Hero 103 keeps
  // both the place and the equipment.
  Push(msg::SCUnlockHero{{201, 202}});
  EXPECT_THAT(Heroes(), ElementsAre(201, 202, 103));
  EXPECT_TRUE(game.Formation()->formationItemList[1]->equipIdList.empty());
  EXPECT_EQ(game.Formation()->formationItemList[2]->equipIdList.size(), 1u);
  // The first ship of the list is taken. An empty list, as in the next push, leaves the ship as it
  // is.
  Push(msg::SCUnlockShip{{130003, 130001}});
  EXPECT_EQ(game.Formation()->shipId, 130003);
  Push(msg::SCUnlockShip{});
  EXPECT_EQ(game.Formation()->shipId, 130003);
}

TEST_F(SeaTreasureCtrlTest, PlainEquipmentAndAPlainShipAreThereFromTheStart) {
  std::vector<int> ids;
  for (const auto& equip : game.equipList()) ids.push_back(equip->equipId);
  EXPECT_THAT(ids, ElementsAre(600010, 600020, 600030, 600040));
  EXPECT_EQ(game.GetShipId(), 130001);
  // The index points into the offered items, and the middle number of the chosen one is the ship's
  // id, so index 0 gives 130002. An index of -1 means that nothing is chosen, and the plain ship
  // 130001 is used again.
  game.selectItems = {msg::SelectItemModel{.type = SeaTreasureCtrl::SHIP, .item = {"1300,130002,1"}, .index = 0}};
  EXPECT_EQ(game.GetShipId(), 130002);
  game.selectItems[0]->index = -1;
  EXPECT_EQ(game.GetShipId(), 130001);
}

TEST_F(SeaTreasureCtrlTest, WhoIsHomeAgainMayChooseAnew) {
  // A refresh that arrives while the ship is out is not counted. After SCShipReturn the same
  // message raises the count to 1.
  game.isShipOut = true;
  Push(msg::SCRefreshSelectItem{});
  EXPECT_EQ(game.refreshTimes, 0);
  Push(msg::SCShipReturn{});
  Push(msg::SCRefreshSelectItem{});
  EXPECT_EQ(game.refreshTimes, 1);
  game.isShipOut = true;
  Push(msg::SCSearch{});
  Push(msg::SCRefreshSelectItem{});
  EXPECT_EQ(game.refreshTimes, 1) << "the search's own count is 0";
}

// The map of the search of areas, which has no crew.
TEST_F(SeaTreasureCtrlTest, TheMapHasWhatItsRecordSays) {
  auto& units = STUnitManager::Instance();
  auto& map = SeaTreasureManager::Instance();
  map.Init();
  // A second Init must not add the units again: there is still one monster afterwards.
  map.Init();
  ASSERT_TRUE(units.GetPlayerUnit());
  ASSERT_EQ(units.unitMList.size(), 1u);
  EXPECT_EQ(units.unitMList[0]->shipType, MonsterShipType::Corsair);
  // The error has to be announced before the loop, in which the place 99 brings it about.
  ExpectError("the treasure map has no place 99");
  // Each pair is a kind and a place, and the place becomes the unit's id. Kind 6 at place 5 is
  // found as monster 5, a patrol boat, and kind 4 at place 6 as monster 6. Only kind 3 at place 1
  // adds a box; the kinds 0 and 8 add none.
  for (const auto& [kind, place] : {std::pair(6, 5), {4, 6}, {0, 7}, {8, 7}, {5, 99}, {3, 1}}) {
    units.CreateObj({.boxType = kind, .positionId = place, .hp = 100});
  }
  EXPECT_EQ(units.GetMonsterUnitById(5)->shipType, MonsterShipType::PatrolBoat);
  EXPECT_EQ(units.GetMonsterUnitById(6)->shipType, MonsterShipType::Treasurement);
  EXPECT_EQ(units.unitBoxList.size(), 1u);
  EXPECT_EQ(STCommonMethod::GetMiniMapObjDepth(*units.GetBoxUnitById(1)), 600);
  map.Uninit();
  EXPECT_TRUE(units.unitMList.empty());
  EXPECT_FALSE(units.GetPlayerUnit());
}

// Whom the player may fight, by distance.
TEST_F(SeaTreasureCtrlTest, TheButtonFollowsTheNearestShip) {
  using enum OperationStatus;
  auto& map = SeaTreasureManager::Instance();
  auto& units = STUnitManager::Instance();
  map.Init();
  auto& ship = *units.GetPlayerUnit();
  auto& corsair = *units.unitMList[0];
  units.CreateObj({.boxType = 4, .positionId = 6, .hp = 100});
  auto& prey = *units.GetMonsterUnitById(6);
  // Moves the other ship along x only, so its distance from the player's ship is exactly the
  // number given.
  const auto place = [&](const STMonsterUnit& other, float distance) {
    other.behaviourUnit->SetPosition(ship.Position() + Vec3{distance, 0, 0});
  };
  // The two radii decide what can be done. Half of boards is near enough for plunder, while the
  // middle between the two is beyond boarding but still within the range of the guns.
  const float boards = ship.battlingRedius, shells = ship.shellingRedius;
  place(corsair, 50);
  place(prey, 50);
  EXPECT_EQ(ship.CheckOperationStatus(), Cannonade);
  place(prey, boards / 2);
  EXPECT_EQ(ship.CheckOperationStatus(), Plunder);
  ship.SetTargetUnit(prey);
  ASSERT_TRUE(ship.targetUnit());
  // The prey is a target for boarding only, so it is dropped as soon as it leaves that radius,
  // even though the guns would still reach it.
  place(prey, (boards + shells) / 2);
  EXPECT_EQ(ship.CheckOperationStatus(), Cannonade);
  EXPECT_FALSE(ship.targetUnit()) << "out of reach of the hooks";
  // The corsair stays the target at the very distance at which the prey was dropped. It is lost
  // only further out, and the radius of the guns itself already counts as too far.
  place(corsair, (boards + shells) / 2);
  ship.SetTargetUnit(corsair);
  EXPECT_EQ(ship.CheckOperationStatus(), Cannonade);
  EXPECT_TRUE(ship.targetUnit());
  place(corsair, shells);
  ship.CheckOperationStatus();
  EXPECT_FALSE(ship.targetUnit());
  map.Uninit();
}

TEST_F(SeaTreasureCtrlTest, InASearchTheShipSailsWhereTheSeaIsTapped) {
  game.SetAreaInfo(msg::WholeSeaAreaInfo{.position = "10,0,10"});
  auto& map = SeaTreasureManager::Instance();
  map.Init();
  const auto& ship = *STUnitManager::Instance().GetPlayerUnit();
  map.SetPlayerPointTarget({22, 0, 10});
  EXPECT_TRUE(ship.IsMoving);
  ASSERT_TRUE(Until([&] { return !ship.IsMoving; }, 10));
  // The ship stops near the point and not exactly on it, so the check allows 0.6 on a way of about
  // 12.
  EXPECT_LT(Distance(ship.Position(), {22, 0, 10}), 0.6f);
  EXPECT_TRUE(server.Last<msg::CSUpdatePosition>());
  map.SetPlayerPointTarget({-500, 0, 0});
  EXPECT_FALSE(ship.IsMoving) << "no ship gets there";
  map.Uninit();
}

TEST_F(SeaTreasureCtrlTest, FogLiesOverTheAreasThatAreLocked) {
  GivenRows(tableMistyAreaDao, {{.areaId = 1, .effectName = "fog_1", .positionValue = "5,0,5"},
                                {.areaId = 2, .effectName = "fog_2", .positionValue = "25,0,5"}});
  auto& map = SeaTreasureManager::Instance();
  map.Init();
  // A frame passes before the counting so that nodes just added or removed are taken into account.
  const auto things = [&] { return Frames(1), map.ActorRoot().Children().size(); };
  // The root has other children too, so the clouds are counted as the growth over this number.
  const size_t before = things();
  // With area 1 unlocked one cloud is left, with none unlocked there are two, and with both there
  // are none. The count goes up and then down again, so each update must take away old clouds as
  // well as add new ones.
  for (const auto& [unlocked, clouds] : {std::pair(std::vector{1}, 1u), {{}, 2u}, {{1, 2}, 0u}}) {
    game.SetAreaInfo(msg::WholeSeaAreaInfo{.unlockAreaId = unlocked});
    map.UpdataMistyArea();
    EXPECT_EQ(things() - before, clouds);
  }
  map.Uninit();
}
}
