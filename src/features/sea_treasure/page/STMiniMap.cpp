/*
 * Lends the shared minimap to the treasure map and gives it back. Begin loads the map's row and
 * registers a source that reports each unit STUnitManager scans. Update moves the pivot along with
 * the player's ship, and End sets the minimap up for the current scene.
 */
#include "features/sea_treasure/page/STMiniMap.h"

#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/town/minimap/MiniMapModule.h"
#include "scene/minimap/MiniMapManager.h"
#include "scene/SceneManager.h"

static std::string_view SpriteOnMap(const STUnitBase& unit) {
  if (const auto* monster = dynamic_cast<const STMonsterUnit*>(&unit)) {
    return STCommonMethod::GetMiniMapMonsterSpriteName(monster->shipType);
  }
  const auto* chest = dynamic_cast<const STBoxUnit*>(&unit);
  // Whatever is neither monster nor chest is drawn as the player.
  return chest ? STCommonMethod::GetMiniMapBoxSpriteName(chest->BoxType) : STCommonMethod::GetMiniMapPlayerSpriteName();
}

static void ReportUnit(const STUnitBase& unit) {
  // Only the player's marker gets a facing; the others pass none.
  const bool isPlayer = unit.unitType == STUnitType::Player;
  MiniMapManager::Instance().Report(
      {.id = unit.PositionId,
       .sprite = SpriteOnMap(unit),
       .depth = STCommonMethod::GetMiniMapObjDepth(unit),
       .scale = 1,
       .position = unit.Position(),
       .facing = isPlayer ? std::optional(unit.behaviourUnit->GetDirection()) : std::nullopt});
}

void STMiniMap::Begin() {
  auto& minimap = MiniMapManager::Instance();
  minimap.InitMiniMap(SeaTreasureManager::MapID());
  if (auto* module = MiniMapModule::Find()) module->SetClickEvent(MapType::SeaTreasure);
  minimap.sources[MapType::SeaTreasure] = [] { STUnitManager::Instance().TriggerObjScanAll(&ReportUnit); };
}

void STMiniMap::Update() {
  auto* module = MiniMapModule::Find();
  const auto* player = STUnitManager::Instance().GetPlayerUnit();
  // The map is flat, so the world's x and z become its two axes and height is dropped.
  if (module && player) module->SetMapPivot({player->Position().x, player->Position().z});
}

void STMiniMap::End() {
  // Without a current scene there is no id to return to, and the minimap is left as it is.
  if (const auto& scene = SceneManager::Instance().currentScene) MiniMapManager::Instance().InitMiniMap(scene->SceneID);
}
