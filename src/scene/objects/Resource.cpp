/*
 * Places something to gather, counts how often it can still be used and fades it out. Init lets
 * the param go before the detail row, then applies the count, look and task state, which depend on
 * the ids set first. The fade works through a component on the root that acts on the loaded model,
 * and has to be undone before either is used again.
 */
#include "scene/objects/Resource.h"

#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/scenes/SceneResourceExtraData.h"
#include "features/tasks/TaskData.h"
#include "queries/TableSceneBlo.h"
#include "scene/views/ResourceVisibility.h"

void Resource::Init(const ResourceParam& param) {
  GameObj::Init(param);
  resourceId = param.ResourceId;
  resourceDetailId = param.ResourceDetailId;
  resourceType = ResourceTypeDef(param.ResourceType);
  gatheringPlayerNum = param.gatheringPlayerNum;
  TaskCollection = param.TaskCollection;
  // An object that is set up again may still be faded from before.
  EndFade();
  if ((tableSceneRes = TableSceneBlo::GetTableSceneResource(resourceId))) {
    ShowOnMap = tableSceneRes->showOnMap;
    isAlwaysShow = tableSceneRes->alwaysShow;
  }
  if (const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resourceDetailId)) {
    if (ObjName.empty()) ObjName = detail->name;
    if (!ModelId) ModelId = detail->modelId;
    if (!param.ResourceType) resourceType = ResourceTypeDef(detail->type);
    Level = detail->level;
    SetEffect(detail->effectId);
  }
  SetGatheredTimes(param.gatheredTimes);
  SetLook(ModelLook::OfScriptable(ModelId));
  RefreshTaskState();
}

void Resource::SetGatheredTimes(int times) {
  const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resourceDetailId);
  // Never below 0: with 5 times allowed and 7 gathered, 0 remain.
  GatheredRemainder = detail ? std::max(detail->times - times, 0) : 0;
  hud.Refresh();
}

void Resource::RefreshTaskState() {
  // Anything not tied to tasks keeps the visibility it has.
  if (!TaskCollection || !tableSceneRes || tableSceneRes->targetIds.empty()) return;
  SelfVisible = TaskData::Instance().FindTarget([this](const TaskTargetLocal& target) {
    return target.targetState == TargetState::TARGET_DOING &&
           SceneResourceExtraData::Instance().ResHasInRangeTask(resourceId, std::span(&target.targetId, 1));
  });
}

int Resource::PlayerSkillLevel() const {
  // Types count from 1 and the list from 0, so Wood, 1, reads entry 0.
  const auto skill = At(Me().lifeSkillData.lifeSkills, type() - 1);
  return skill ? skill->level : 0;
}

bool Resource::HasPlayerEnergy() const {
  const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resourceDetailId);
  // No detail row means no cost, so the answer is yes.
  return !detail || ::Root().GetItemCountById(0, msg::ItemBaseType::ENERGY) >= detail->costEnergy;
}

void Resource::OnModelLoaded(Node& loaded) {
  CharacterObj::OnModelLoaded(loaded);
  // Models with "fish" in their path get no visibility component here, and without one FadeOut
  // returns false.
  if (model.Look().modelPath.contains("fish")) return;
  visibility = Root().GetOrAdd<ResourceVisibility>();  // not on the model, which is hidden and handed on
  visibility->SetData(loaded);
}

bool Resource::FadeOut(Callback<void()> then) {
  constexpr float fadeSeconds = 2;
  if (!visibility) return false;
  // A call during a fade starts nothing and drops its own callback. The flag stays up when the
  // fade is over, so IsAvailable is false until EndFade.
  if (!std::exchange(isFading, true)) visibility->Transparent(1, 0, fadeSeconds, std::move(then));
  return true;
}

void Resource::EndFade() {
  isFading = false;
  if (visibility) visibility->Restore();
}

void Resource::Release() {
  // Restores the model before the base class gives it up, or its next user could get it
  // transparent.
  EndFade();
  CharacterObj::Release();
}
