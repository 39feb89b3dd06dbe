#include "features/auto_chess/AutoChessManager.h"

#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/fight/FightEntityCtr.h"
#include "features/auto_chess/states/ACShowFightState.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/town/buttons/TownAction.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "startup/loading/Curtain.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

using enum AutoChessModeState;

static void OpenAutoChess() { AutoChessManager::Ins().OpenMatchPage(); }
static const DailyActivityEntrance autoChessCard{msg::DailyActivityModuleType::AUTOCHESS, &OpenAutoChess};
static const ModuleEntrance autoChessEntrance{"AutoChess", [](const ModuleArguments&) { OpenAutoChess(); }};
static const TownAction autoChessActions[] = {
    {"AutoChess", {}, [] { OpenAutoChess(); }},
    {"AutoChessBtn",
     {.feature = "AutoChess", .needsSafety = "FieldFreedAreaTips", .asksForSafetyFirst = true},
     [] { OpenAutoChess(); }},
};

AutoChessManager::AutoChessManager() {
  AutoChessManager::InitState();
  AutoChessManager::SwitchState(None);
}
AutoChessManager::~AutoChessManager() = default;

void AutoChessManager::SwitchState(AutoChessModeState stateType) {
  if (GetCurrentState() && GetCurrentStateType() == stateType) return;
  FsmControllerBase::SwitchState(stateType);
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_STATE_UPDATE, stateType);
}

void AutoChessManager::RegisterNet() {
  auto& scope = loginHandlers;
  scope.End();
  HearWithin(scope, *this, &AutoChessManager::OnBegin);
  HearWithin(scope, *this, &AutoChessManager::OnReconnect);
  HearWithin(scope, *this, [this](const msg::SCAutoChessPlayerEnter&) { ReconnectFuc(); });
  HearWithin(scope, *this, [this](const msg::SCAutoChessStateChange& change) {
    if (change.stateInfo) cacheData.UpdateServerState(*change.stateInfo);
  });
  HearWithin(scope, *this, &AutoChessManager::OnInfo);
  HearWithin(scope, cacheData, &AutoChessCacheData::OnMatchStartInfoUpdate);
  HearWithin(scope, cacheData, &AutoChessCacheData::OnMatchSuccessInfoUpdate);
  HearWithin(scope, cacheData, &AutoChessCacheData::OnMatchCancelInfoUpdate);
}

static void SetClock(int64_t serverTime) {
  if (serverTime <= 0) return;
  ServerTimerTool::Reset();
  ServerTimerTool::CorrectTime(serverTime);
}

// The clock comes first, as the end of the phase is told as the time that is left.
void AutoChessManager::OnBegin(const msg::SCAutoChessBegin& begin) {
  if (!begin.info) return;
  SetClock(begin.info->time);
  cacheData.UpdateDataAtBegin(*begin.info);
  EnterAutoChessField(false);
}

// The board comes back once the next scene has started, see SceneBase::RejoinFight.
void AutoChessManager::OnReconnect(const msg::SCAutoChessReconnect& running) {
  if (!running.info) return;
  reconnected = false;
  SetClock(running.info->time);
  cacheData.reconnectData = running;
  cacheData.UpdateDataAtBegin(*running.info);
}

void AutoChessManager::ReconnectFuc() {
  if (!cacheData.reconnectData) return;
  reconnected = true;
  cacheData.reconnectData = nullptr;
  EnterAutoChessField(cacheData.curServerDataState != msg::AutoChessStateType::AUTO_CHESS_STATE_LOADING);
}

void AutoChessManager::OnInfo(const msg::SCAutoChessInfo& info) {
  cacheData.UpdateMatchInfo(info);
  if (cacheData.matchPageIsOpening || FieldRootRenderer::Ins()) return;  // a late reply must not cover the board
  if (info.state == msg::AutoChessMatchState::FIGHT) return SendCSAutoChessPlayerEnter();
  CoroutineManager::Instance().Run(PageOpen());
}

Routine AutoChessManager::PageOpen() {
  constexpr float sweep = 0.4f;
  const Hold curtain = LowerCurtain();
  co_await Seconds(sweep);
  if (!FieldRootRenderer::Ins()) OpenPage("AutoChessModePage");
}

void AutoChessManager::RegisterNetInField() {
  auto& scope = fieldHandlers;
  scope.End();
  const auto keep = [&]<class M>(msg::Ref<M> ACPlayerData::* field) {
    HearWithin(scope, *this, [this, field](const M& told) {
      const auto player = told.left ? cacheData.GetPlayerData(told.left->pid) : nullptr;
      if (player) (*player).*field = told;
    });
  };
  HearWithin(scope, *this, &AutoChessManager::OnLoadingProgress);
  HearWithin(scope, *this, [](const msg::SCAutoChessGoldIncome& income) {
    auto* renderer = FieldRootRenderer::Ins();
    const auto show = [income] { EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESSS_INCOME, income); };
    if (renderer) renderer->ActionCtr().AddQueueAction(ActionQueueType::AdjustStart, show, 0, 1);
  });
  keep(&ACPlayerData::oneMatchRes);
  keep(&ACPlayerData::oneFightResult);
  HearWithin(scope, *this, &AutoChessManager::OnFightRes);
  HearWithin(scope, *this, [this](const msg::SCAutoChessRoundFightResult& result) { cacheData.fighResult = result; });
  HearWithin(scope, *this, &AutoChessManager::OnRefreshChesses);
  HearWithin(scope, *this, &AutoChessManager::OnRefreshShip);
  HearWithin(scope, *this, [this](const msg::SCAutoChessPlayerQuit&) { ExistGameFieldToScene(); });
  HearWithin(scope, *this, [](const msg::SCAutoChessLockShop&) {
    EventManager::TriggerEvent(CommonEvent::On_Shop_Lock_State_Change);
  });
  HearWithin(scope, *this, [this](const msg::SCAutoChessScoreChange& change) { cacheData.overScoreData = change; });

  const auto listener = Callback<void()>(this, &AutoChessManager::ON_Refresh_Cache_HP);
  EventManager::AddEventListener(CommonEvent::ON_Refresh_Cache_HP, listener);
  scope.Add([=] { EventManager::RemoveEventListener(CommonEvent::ON_Refresh_Cache_HP, listener); });
}

void AutoChessManager::OnLoadingProgress(const msg::SCAutoChessLoadingProgress& told) {
  for (const auto& progress : told.loadingProgresses) {
    if (const auto player = cacheData.GetPlayerData(progress->playerId)) player->loadingProgress = progress;
  }
}

// A fight is shown from the board on; the others are only known.
void AutoChessManager::OnFightRes(const msg::SCAutoChessFightRes& result) {
  const auto& watched = cacheData.curPlayerData;
  if (GetCurrentStateType() != GameFieldtate || !result.left || !watched || result.left->pid != watched->guid) return;
  currentField->fightCtr->OnCreateAllFightEntity();
  SwitchState(ShowFightState);
}

void AutoChessManager::OnRefreshChesses(const msg::SCAutoChessRefreshChesses& change) {
  const auto player = cacheData.GetPlayerData(change.guid);
  if (!player || player->IsDeath()) return;
  for (const auto& move : change.posChangeInfos) player->UpdateGridPos(*move, change.opType);
  for (const auto& piece : change.chessInfos) player->OnOpreateAddHeroData(*piece, change.opType);
}

void AutoChessManager::OnRefreshShip(const msg::SCAutoChessRefreshShip& change) {
  const auto player = cacheData.GetPlayerData(change.guid);
  if (player && change.shipInfo) player->UpdateShipInfo(*change.shipInfo);
  EventManager::TriggerEvent(CommonEvent::On_Shop_Lock_State_Change);
}

void AutoChessManager::ON_Refresh_Cache_HP() {
  for (const auto& player : cacheData.GetAllPlayerList()) {
    player->ResetPlayerHPValue();
    EventManager::TriggerEvent(CommonEvent::ON_Refresh_Ship_HP_UI, player->guid);
  }
}

void AutoChessManager::SwitchToPlayer(int64_t playerGuid) {
  auto* renderer = FieldRootRenderer::Ins();
  if (!renderer || !currentField) return;
  ACShowFightState::EndBattle();
  renderer->Run(currentField->SwitchWatchingPlayer(playerGuid));
}
