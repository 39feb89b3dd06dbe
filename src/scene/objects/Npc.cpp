/*
 * Sets up an NPC from its table row and ties its visibility and overhead sign to the player's
 * tasks. Init ends with RefreshTaskState, which has to be called again whenever those tasks
 * change.
 */
#include "scene/objects/Npc.h"

#include "data/scenes/SceneNpcExtraData.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "queries/TableSceneBlo.h"
#include "tables/Positions.h"
#include "tables/TableSceneNpc.h"

static bool HasTaskFor(int npcId) {
  const auto& extras = SceneNpcExtraData::Instance();
  return TaskData::Instance().FindTask([&](const TaskLocal& task) {
    // A task without an active target is asked about with target 0.
    const TaskTargetLocal* doing = task.GetActiveTaskTarget();
    return extras.NpcHasInRangeTask(npcId, task.taskId, doing ? doing->targetId : 0);
  });
}

void Npc::Init(const NpcParam& param) {
  GameObj::Init(param);
  npcId = param.npcId;
  const auto* row = tableSceneNpc = TableSceneBlo::GetTableSceneNpc(npcId);
  if (!row) return;
  if (ObjName.empty()) ObjName = row->name;
  if (!ModelId) ModelId = row->modelId;
  // A zero vector counts as no direction given.
  if (param.Direction == Vec3::zero) SetDirection(Vec3(row->directionX, 0, row->directionZ));
  npcType = static_cast<msg::NpcType>(row->type);
  ShowOnMap = row->showOnMap;
  isAlwaysShow = row->isAlwaysShow;
  ChangeIdleStateAnimator(row->defaultAniName);
  ModelLook look = ModelLook::OfSailor(ModelId, fmt::format("_npc{}", npcId)).Scaled(row->modelScale);
  look.offset = CommonMethod::ConvertVector3(row->modelOffset);
  SetLook(std::move(look));
  RefreshTaskState();
}

void Npc::ChangeModel(int modelId, const std::string& controllerPath) {
  // Assigned within the call, so that the field and the look name the same model.
  ModelLook look = ModelLook::OfSailor(ModelId = modelId, "_town");
  if (!controllerPath.empty()) look.controllerPath = controllerPath;
  SetLook(std::move(look));
}

void Npc::OnModelLoaded(Node& loaded) {
  CharacterObj::OnModelLoaded(loaded);
  if (tableSceneNpc) model.PlayParticles(tableSceneNpc->ParticleIds, tableSceneNpc->ParticleArgs);
}

void Npc::SetTaskMark(TaskMark mark) {
  // The HUD is redrawn only if the mark has really changed.
  if (std::exchange(taskMark, mark) != mark) hud.Refresh();
}

void Npc::RefreshTaskState() {
  if (const auto* extra = SceneNpcExtraData::Instance().GetCachedNpcExtraData(npcId)) {
    // The two flags must differ: with `isShow` set the NPC is there until a matching task comes
    // up, without it only while there is one. With no cached data, visibility is left alone.
    SelfVisible = extra->isShow != HasTaskFor(npcId);
  }
  SetTaskMark(TaskLogic::Instance().CalcTaskMarkForNpc(npcId));
}
