#include "features/tasks/ReputationManager.h"

#include "base/Parse.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableReputationBlo.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneNames.h"
#include "ui/effects/NewFuncOpenEffectManager.h"
#include "ui/effects/NewTitleEffectManager.h"

static const LoginDataEntry<ReputationManager> reputationManagerEntry;

void ReputationManager::Listen() {
  On(&ReputationManager::UpdateAll);
  On(&ReputationManager::UpdateOne);
  On(&ReputationManager::NoteReward);
}

void ReputationManager::Keep(const msg::Ref<msg::ReputationInfo>& info) {
  if (info) allReputationInfo[info->regionId] = info;
}

void ReputationManager::UpdateAll(const msg::SCGetReputationInfo& told) {
  for (const auto& info : told.reputationInfo) Keep(info);
  gotRewardIds = told.gotRewardIds;
  EventManager::TriggerEvent(CommonEvent::ON_REPUTATION_INFO_UPDATE);
}

void ReputationManager::UpdateOne(const msg::SCReputationUpdate& told) {
  Keep(told.reputationInfo);
  EventManager::TriggerEvent(CommonEvent::ON_REPUTATION_INFO_UPDATE);
}

void ReputationManager::NoteReward(const msg::SCGetReputationReward& told) {
  if (!IsGotReputationReward(told.rewardId)) gotRewardIds.push_back(told.rewardId);
  EventManager::TriggerEvent(CommonEvent::ON_GOT_REPUTATION_REWARD, int{told.rewardId});
}

msg::Ref<msg::ReputationInfo> ReputationManager::GetReputationInfoOfRegion(int regionId) const {
  const auto found = allReputationInfo.find(regionId);
  return found == allReputationInfo.end() ? nullptr : found->second;
}

msg::Ref<msg::ReputationInfo> ReputationManager::GetReputationInfoOfScene(int sceneId) const {
  return GetReputationInfoOfRegion(TableSceneBlo::GetRegionIdBySceneId(sceneId));
}

msg::Ref<msg::ReputationInfo> ReputationManager::GetReputationInfoOfCurrentScene() const {
  return GetReputationInfoOfScene(CommonMethod::GetCurrentSceneId());
}

Rows<TableReputationReward> ReputationManager::GetReputationRewardListOfCurrentScene() {
  const int regionId = TableSceneBlo::GetRegionIdBySceneId(CommonMethod::GetCurrentSceneId());
  return TableReputationBlo::GetAllReputationRewardByRegionId(regionId);
}

bool ReputationManager::CanGetReputationReward(int rewardId) const {
  const auto* reward = TableReputationBlo::GetReputationRewardById(rewardId);
  const auto info = reward ? GetReputationInfoOfRegion(reward->regionId) : nullptr;
  return info && info->reputation >= reward->reputation && !IsGotReputationReward(rewardId);
}

bool ReputationManager::IsGotReputationReward(int rewardId) const {
  return std::ranges::count(gotRewardIds, rewardId) > 0;
}

void ReputationManager::ShowReputationReward(int rewardId) {
  enum Kind { Feature = 1, Items, Title };
  const auto* reward = TableReputationBlo::GetReputationRewardById(rewardId);
  if (!reward) return;
  if (reward->type == Feature) {
    NewFuncOpenEffectManager::Instance().PlayEffect("DailySweep", true);
  } else if (reward->type == Items) {
    ShowReceived(CommonMethod::ParseItemBase(reward->content));
  } else if (reward->type == Title) {
    if (const auto titleId = text::Parse<int>(reward->content)) NewTitleEffectManager::Instance().PlayEffect(*titleId);
  }
}
