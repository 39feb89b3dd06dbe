#include "common/Walks.h"

#include "common/Events.h"
#include "common/SceneChecks.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneTransformTableBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/Events.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "startup/loading/CountDown.h"
#include "ui/boxes/Confirm.h"

namespace {
void GoTo(std::shared_ptr<AutoPathTarget> target, const AutoPathRule& rule, Callback<void()> onArrival) {
  const auto onResult = [onArrival = std::move(onArrival)](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct) onArrival();
  };
  AutoPathHelper::PlayerAutoGotoTarget(std::move(target), onResult, rule);
}

void GoToNpc(int npcId, const AutoPathRule& rule, Callback<void(Npc&)> meet) {
  if (!TableSceneBlo::GetTableSceneNpc(npcId)) return;
  GoTo(AutoPathTargets::FromNpc(npcId), rule, [npcId, meet = std::move(meet)] {
    if (Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId)) meet(*npc);
  });
}

const TableSceneArea* FallbackArea(int sceneId, int sceneAreaId) {
  return sceneAreaId == -1 ? TableSceneBlo::GetDefaultSceneAreaOfScene(sceneId)
                           : TableSceneBlo::GetTableSceneAreaById(sceneAreaId);
}

void ClickIfNear(int64_t playerId) {
  constexpr float reach = AutoPathConsts::DefaultSeekRadiusForGameObj + 1;  // the trip itself stops short
  auto& players = GamePlayerManager::Instance();
  auto* other = dynamic_cast<Player*>(players.FindObject(playerId));
  if (other && players.PlayerObj && Distance(other->Position(), players.PlayerObj->Position()) < reach) {
    EventManager::TriggerEvent(CommonEvent::On_ClickPlayer, other);
  }
}
}

void CommonMethod::StopTaskAutomation() {
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, true, true);
}

void CommonMethod::AutoGoToNpc(int npcId, const AutoPathRule& rule, Callback<void()> arriveCallback) {
  GoToNpc(npcId, rule, [arriveCallback = std::move(arriveCallback)] { arriveCallback(); });
}

void CommonMethod::AutoGoToNpc(int npcId, Callback<void()> arriveCallback) {
  AutoGoToNpc(npcId, AutoPathRule::WorldMapDefaultRule, std::move(arriveCallback));
}

void CommonMethod::AutoGoToNpcAndClick(int npcId, const AutoPathRule& rule) {
  GoToNpc(npcId, rule, [](Npc& npc) { EventManager::TriggerEvent(CommonEvent::On_ClickNpc, &npc); });
  if (!AutoPathManager::Instance().IsPlayerAutoPathingToTarget()) return;  // who is there already has met them
  if (const auto* npc = TableSceneBlo::GetTableSceneNpc(npcId)) Tip(T("AutoGo_ToNpc", npc->name));
}

void CommonMethod::AutoGotoNearestNpcOfType(int npcType, bool checkLevelRange, const AutoPathRule& rule,
                                            std::optional<int> levelOverride, Callback<void()> arriveCallback) {
  const NpcSearch search{.checkLevelRange = checkLevelRange, .levelOverride = levelOverride};
  if (const auto* npc = GetTableNearestNpcByType(npcType, search))
    AutoGoToNpc(npc->id, rule, std::move(arriveCallback));
}

void CommonMethod::AutoGotoNearestNpcOfTypeAndClick(int npcType, bool checkLevelRange, const AutoPathRule& rule,
                                                    std::optional<int> levelOverride) {
  const NpcSearch search{.checkLevelRange = checkLevelRange, .levelOverride = levelOverride};
  if (const auto* npc = GetTableNearestNpcByType(npcType, search)) AutoGoToNpcAndClick(npc->id, rule);
}

void CommonMethod::AutoGoToPlayer(int64_t playerId, int sceneId, int fallbackSceneAreaId,
                                  Callback<void()> onArriveCallback) {
  const auto* area = FallbackArea(sceneId, fallbackSceneAreaId);
  if (!area) return;
  GoTo(AutoPathTargets::FromGenericGameObj(playerId, area->id), AutoPathRule::WorldMapDefaultRule,
       std::move(onArriveCallback));
}

void CommonMethod::AutoGoToPlayerAndClick(int64_t playerId, int sceneId, int fallbackSceneAreaId) {
  if (!FallbackArea(sceneId, fallbackSceneAreaId)) return;
  GoTo(AutoPathTargets::FromGenericGameObj(playerId, fallbackSceneAreaId), AutoPathRule::WorldMapDefaultRule,
       [playerId] { ClickIfNear(playerId); });
}

void CommonMethod::TransferPlayerAutoPath(int sceneId, const AutoPathRule& rule, AutoPathCallback resultCallback,
                                          bool breakAutoPath) {
  if (breakAutoPath) StopTaskAutomation();
  if (!TableSceneBlo::GetTableSceneExtra(sceneId)) return;
  const auto* area = TableSceneBlo::GetDefaultSceneAreaOfScene(sceneId);
  if (!area) return Tip(fmt::format("场景 {} 没有SceneArea数据", sceneId));
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(area->id), std::move(resultCallback), rule);
}

void CommonMethod::Transfer2SceneWithBar(int sceneId, AutoPathCallback resultCallback, bool breakAutoPath,
                                         bool checkVisited) {
  if (breakAutoPath) StopTaskAutomation();
  if (checkVisited && !HavedGoToScene(sceneId)) {
    return TransferPlayerAutoPath(sceneId, AutoPathRule::WorldMapDefaultRule, std::move(resultCallback));
  }
  SceneManager::TransferSceneWithBar(TransferType::Transfer_Scene, sceneId, 0, true);
}

void CommonMethod::AutoGotoSeaAreaScene(int sceneId, Callback<void()> callback) {
  const auto shipOut = [sceneId, callback = std::move(callback)] {
    EventManager::TriggerEvent(CommonEvent::ON_SA_BIG_MAP_SHIP_OUT, sceneId);
    callback();
  };
  const CountdownArgs countdown{
      .type = msg::CountDownType::TRANSFER_SCENE, .timeMillis = 2500, .showMask = true, .onFinishCallback = shipOut};
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, countdown);
}

bool CommonMethod::UnitTransferJump(GameObj& unit, int transferId, Vec3 startPos) {
  if (!TableSceneTransformTableBlo::GetPointDataById(transferId)) return false;
  unit.AddState(MoveState_TransferJumpMove, std::make_shared<JumpStateData>(transferId, startPos));
  return true;
}

void CommonMethod::OpenPageAndLoadScene() {
  if (CountDown* countDown = CountDown::Instance()) {
    countDown->OnBtnBreakDown();  // also at the server, where it lets the player
    countDown->BreakCountDown();
  }
  StopTaskAutomation();
  TeamTools::ChangeFollowingState(false);
}
