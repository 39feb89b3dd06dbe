#include "features/bounty/BountyHuntManager.h"

#include "framework/core/ClientStep.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/SceneManager.h"

static void GoToTheRescue() {
  auto& trip = BountyHuntManager::Instance().AutoPathRescue;
  const auto scene = SceneManager::Instance().currentScene;
  if (!trip.autoPath || !scene) return;
  const auto* area = TableSceneBlo::GetDefaultSceneAreaOfScene(scene->SceneID);
  if (!area && scene->SceneType != msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID) return;
  constexpr int firstLine = 1;
  AutoPathManager::Instance().SetPlayerAutoPathTarget(
      AutoPathTargets::FromGenericGameObj(trip.friendId, area ? area->id : -1, firstLine));
  trip.ClearState();
}
static const ClientStep rescueSteps[] = {
    {ClientStep::GoToRescue, &GoToTheRescue},
    {ClientStep::ClearHelpFriendPath, [] { BountyHuntManager::Instance().AutoPathRescue.ClearState(); }},
};

void BountyHuntManager::RequestSyncAcceptedBountyHuntPersonList(bool block) {
  const msg::CSAcceptedBountyHuntPersonList request;
  block ? void(Ask(request)) : Tell(request);
}
