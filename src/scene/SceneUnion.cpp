/*
 * Runs the scenes of a union's manor and its banquet. For the manor, `Init` registers the
 * listeners, and `OnStart` asks the server for the repair and war states and puts up scaffolding
 * for buildings already being upgraded. The answers and later events then mark the repair NPCs and
 * take the scaffolding down. `sites` remembers which scaffolding stands, and at which level.
 */
#include "scene/SceneUnion.h"

#include "data/Events.h"
#include "data/union/UnionData.h"
#include "features/tasks/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/union.h"
#include "protocol/union_buildings.h"
#include "queries/UnionBuildingLevBlo.h"
#include "render/triggers/TriggerLerpCamera.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneFactory.h"
#include "story/Events.h"
#include "story/scripting/StoryHelper.h"
#include "tables/TableSceneNpc.h"

static const SceneClass<SceneUnion> sceneUnionEntry{msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR};
static const SceneClass<SceneUnionDinner> sceneUnionDinnerEntry{msg::SceneMapTypeEnum::MAP_TYPE_UOIONDINNER};

void SceneUnion::Init(const TableSceneClient& row, Any extra) {
  SceneWithTownPage::Init(row, std::move(extra));
  canRepair = false;
  // Both values must be 1 for the mark to show. Until this answer comes, `canRepair` stays false
  // as set above.
  On([this](const msg::SCGetUnionRepairState& told) { SetRepairNPCState(told.isOpen == 1 && told.canRepair == 1); });
  On([](const msg::SCPushUnionSeaFightInfo& war) {
    Data<UnionData>().isUnionGuildUSF = war.unionFlag == 1;
    Data<UnionData>().isPlayerGuildUSF = war.playerFlag == 1;
  });
  // The update of the task marks comes first and the repair mark is laid over it; in the other
  // order it could be overwritten.
  On([this](const msg::SCHaveUnionTask&) {
    GameNpcManager::Instance().UpdateUnionTaskNpcState();
    MarkRepairNpc();
  });
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE, [this] { MarkRepairNpc(); });  // which has just marked all by their tasks
  On(CommonEvent::UNION_BUILDING_LEVELUP, &SceneUnion::ClearSites);
}

// Without a union the page stays closed. The call names `SceneBase` itself and so passes over the
// class in between.
void SceneUnion::OpenScenePage() {
  if (Data<UnionData>().unionId > 0) SceneBase::OpenScenePage();
}

void SceneUnion::OnStart() {
  SceneWithTownPage::OnStart();
  if (SceneObjectRoot) {
    for (auto* trigger : SceneObjectRoot->GetAllBelow<TriggerLerpCamera>(true)) trigger->ResetDuration(2);
  }
  Tell(msg::CSGetUnionRepairState{});
  Tell(msg::CSPushUnionSeaFightInfo{});
  // Upgrades that began before the player came in are shown from here.
  for (const auto& building : Data<UnionData>().GetAllBuildings()) {
    if (building->upgradeState == 1) UpdateUpgradingState(building->type, building->buildLev, true);
  }
}

void SceneUnion::SetRepairNPCState(bool value) {
  canRepair = value;
  MarkRepairNpc();
}

// NPCs are recognised by the page named in their event arguments. All others keep the mark they
// have.
void SceneUnion::MarkRepairNpc() const {
  for (Npc* npc : GameNpcManager::Instance().Objects()) {
    const bool repairs = npc->tableSceneNpc && npc->tableSceneNpc->eventArgs.contains("UnionActivityDonatePage");
    if (repairs) npc->SetTaskMark(canRepair ? TaskMark::SideAcceptable : TaskMark::None);
  }
}

// If the tables have no row for this type and level, nothing happens and nothing is remembered. A
// missing model does not stop the story event, which is raised in either case.
void SceneUnion::UpdateUpgradingState(int buildingType, int level, bool show) {
  const auto* row = UnionBuildingLevBlo::GetBuildingById(buildingType, level);
  if (!row) return;
  // Only showing writes to `sites`. Hiding must leave the map alone, because `ClearSites` calls
  // this while it is erasing from it.
  if (show) sites[buildingType] = level;
  Node* models = SceneObjectRoot ? SceneObjectRoot->Find("Models/shengji") : nullptr;
  if (Node* site = models ? models->Find(row->upGradingPath) : nullptr) site->SetActive(show);
  const std::string obstacle(show ? row->showObstacle : row->hideObstacle);
  EventManager::TriggerEvent(CommonEvent::On_GameTriggerStory, obstacle);
}

void SceneUnion::ClearSites() {
  // The stored level is used, not the present one, which may have risen. Scaffolding put up for
  // type 3 at level 4 is noted as 3 and 4, and is hidden by the row of level 4 even if the
  // building now has level 5. A building that is no longer known counts as done.
  std::erase_if(sites, [this](const auto& site) {
    const auto building = Data<UnionData>().GetBuildingInfo(msg::UnionBuilding(site.first));
    const bool isDone = !building || building->upgradeState != 1;
    if (isDone) UpdateUpgradingState(site.first, site.second, false);
    return isDone;
  });
}

// The model path is taken from the row of the building's present level, so the result changes
// after an upgrade and should not be kept.
Node* SceneUnion::ModelOf(msg::UnionBuilding building) const {
  const auto* row = UnionBuildingLevBlo::GetBuildingById(building, Data<UnionData>().GetBuildingLev(building));
  return row && SceneObjectRoot ? SceneObjectRoot->Find(fmt::format("Models/{}", row->modelPath)) : nullptr;
}

void SceneUnionDinner::OnStart() {
  SceneBase::OnStart();
  StoryHelper::SwitchStoryMoudel(StoryType::SceneRaid);
}
