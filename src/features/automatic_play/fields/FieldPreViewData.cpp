/*
 * Gathers what the field preview shows by joining several tables: for each wild scene its name,
 * icon, level, monsters, harvest and neighbouring scenes. The result is a snapshot: isOpen is read
 * from the player's scene data during the call, so fetch the list again after a scene opens.
 */
#include "features/automatic_play/fields/FieldPreViewData.h"

#include "common/ItemCommonMethod.h"
#include "data/player/SceneInfoData.h"
#include "features/automatic_play/gathering/GatherKind.h"
#include "features/automatic_play/TableSceneBotMonsterBlo.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableSceneTransformPoint.h"
#include "tables/TableTextBlo.h"

static std::vector<std::string> NeighboursOf(int sceneId) {
  std::vector<std::string> names;
  for (const auto* point : tableSceneTransformPointDao.GetByOneIndex(sceneId)) {
    const auto* there = TableSceneBlo::GetTableSceneClient(point->targetSceneId);
    const std::string name(there ? there->sceneText : "");
    // Several points may lead to the same scene. Ways to A, B and A give A, B, in the order first
    // met; a scene without a row or name is left out.
    if (!name.empty() && std::ranges::find(names, name) == names.end()) names.push_back(name);
  }
  return names;
}

static ItemList HarvestOf(int sceneId) {
  ItemList all, merged;
  for (const auto* resource : TableSceneBlo::GetSceneResource(sceneId)) {
    const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resource->detailId);
    // Resources with taskCollection 1 or without a detail row yield nothing, and neither do those
    // for which GatheredItem finds no item.
    const auto item = detail && resource->taskCollection != 1 ? GatheredItem(*detail) : std::nullopt;
    if (item) all.push_back(*item);
  }
  ItemCommonMethod::ItemCombine(all, merged, true);
  return merged;
}

std::vector<FieldWorldMapData> FieldPreViewData::GetFieldPreviewerData() {
  std::vector<FieldWorldMapData> fields;
  for (const auto* scene : TableSceneBlo::GetTableSceneByType(msg::SceneMapTypeEnum::MAP_TYPE_WILD)) {
    const auto* row = TableSceneBlo::GetTableSceneClient(scene->id);
    // A wild scene is listed only if it has a client row whose fieldViewOpenConfig is 1; whether
    // it is open to the player doesn't matter here.
    if (!row || row->fieldViewOpenConfig != 1) continue;
    const auto monsters = TableSceneBotMonsterBlo::GetSceneBotMonstersByIndex(scene->id);
    fields.push_back({.fieldMapId = scene->id,
                      .mapName = std::string(row->sceneText),
                      .mapIcon = std::string(row->shanxingIcon),
                      .mapLevel = TableTextBlo::GetModuleText(row->fieldViewLevel),
                      .isOpen = std::ranges::count(Data<SceneInfoData>().openSceneMapIds, scene->id) > 0,
                      .canTopath = NeighboursOf(scene->id),
                      .mosnters = {monsters.begin(), monsters.end()},
                      .collectHorb = HarvestOf(scene->id)});
  }
  return fields;
}
