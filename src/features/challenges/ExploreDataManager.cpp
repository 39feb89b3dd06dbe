/*
 * Keeps the state of the boss challenge as the server reports it and sends the requests that
 * change it. The requests return without waiting, and the handlers set up in Listen store the
 * answers and then trigger events for the listeners. Only the rank request hands its reply back to
 * the caller.
 */
#include "features/challenges/ExploreDataManager.h"

#include "battle/FightType.h"
#include "features/challenges/Events.h"
#include "framework/events/EventManager.h"
#include "queries/ExploreDataBlo.h"
#include "startup/GameMain.h"

static const LoginDataEntry<ExploreDataManager> exploreDataEntry;
static const LoginDataEntry<ExploreFormationData> exploreFormationDataEntry;

void ExploreDataManager::Listen() {
  On([this](const msg::SCExploreInfo& info) {
    myIntegral = info.score;
    mainPageState = info.result;
    conInfoList = info.conditionInfo;
    leftTimes = info.leftTimes;
    totalTimes = info.totalTimes;
    EventManager::TriggerEvent(CommonEvent::ON_EXPLORE_INFO_RECIVE);
  });
  On([this](const msg::SCRefreshBossCondition& reply) {
    const auto& changed = reply.conditionInfo;
    if (!changed) return;
    // The old entry of this boss goes before the new one is added, so the list holds one per boss.
    // The entry may move to the end, which is harmless because ConditionsOf searches by boss id.
    std::erase_if(conInfoList, [&](const auto& info) { return info->bossId == changed->bossId; });
    conInfoList.push_back(changed);
    EventManager::TriggerEvent(CommonEvent::ON_CONDITION_INFO_REFRESH, changed->conditionId);
  });
  // The battle opens on the server's answer, not when CSExploreStartFight is called.
  On([](const msg::SCExploreStartFight&) { GameMain::ToBattle(FightType::ExploreSystemFight); });
}

void ExploreDataManager::CSExploreInfo() { Ask(msg::CSExploreInfo{}); }
void ExploreDataManager::CSRefreshBossCondition() const { Ask(msg::CSRefreshBossCondition{.bossId = curId}); }
Reply<msg::SCExploreRankGet> ExploreDataManager::CSExploreRankGet() { return Ask(msg::CSExploreRankGet{}); }
void ExploreDataManager::CSExploreStartFight(int bossId) { Ask(msg::CSExploreStartFight{.bossId = bossId}); }
void ExploreDataManager::SendCSGetCommonFormation() {
  Ask(msg::CSGetCommonFormation{.formationType = {formationType}});
}

const TableExploreBoss* ExploreDataManager::CurBoss() const { return ExploreDataBlo::GetExploreBossById(curId); }

// A boss without an entry gives an empty list, just as before the first info has arrived.
std::vector<int> ExploreDataManager::ConditionsOf(int bossId) const {
  const auto info = Find(conInfoList, &msg::ExploreConditionInfo::bossId, bossId);
  return info ? info->conditionId : std::vector<int>();
}
