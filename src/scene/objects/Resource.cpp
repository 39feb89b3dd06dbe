#include "scene/objects/Resource.h"

#include "data/scenes/SceneResourceExtraData.h"
#include "features/tasks/TaskData.h"
#include "queries/TableSceneBlo.h"

void Resource::Init(const ResourceParam& param) {
  GameObj::Init(param);
  resourceId = param.ResourceId;
  resourceDetailId = param.ResourceDetailId;
  resourceType = ResourceTypeDef(param.ResourceType);
  gatheringPlayerNum = param.gatheringPlayerNum;
  TaskCollection = param.TaskCollection;
  isFading = false;
  if ((tableSceneRes = TableSceneBlo::GetTableSceneResource(resourceId))) {
    ShowOnMap = tableSceneRes->showOnMap;
    isAlwaysShow = tableSceneRes->alwaysShow;
  }
  if (const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resourceDetailId)) {
    if (ObjName.empty()) ObjName = detail->name;
    if (!ModelId) ModelId = detail->modelId;
    if (!param.ResourceType) resourceType = ResourceTypeDef(detail->type);
    Level = detail->level;
  }
  SetGatheredTimes(param.gatheredTimes);
  SetLook(ModelLook::OfScriptable(ModelId));
  RefreshTaskState();
}

void Resource::SetGatheredTimes(int times) {
  const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resourceDetailId);
  GatheredRemainder = detail ? std::max(detail->times - times, 0) : 0;
  hud.Refresh();
}

void Resource::RefreshTaskState() {
  if (!TaskCollection || !tableSceneRes || tableSceneRes->targetIds.empty()) return;
  SelfVisible = TaskData::Instance().FindTarget([this](const TaskTargetLocal& target) {
    return target.targetState == TargetState::TARGET_DOING &&
           SceneResourceExtraData::Instance().ResHasInRangeTask(resourceId, std::span(&target.targetId, 1));
  });
}

void Resource::OnModelLoaded(Node& loaded) {
  CharacterObj::OnModelLoaded(loaded);
  if (!model.Look().modelPath.contains("fish")) NOT_BUILT("giving a resource its ResourceVisibility");
}

bool Resource::FadeOut(Callback<void()> /*then*/) {
  NOT_BUILT("ResourceVisibility::Transparent from 1 to 0 in two seconds");
  return false;
}
