#include "base/Log.h"
#include "common/Events.h"
#include "data/player/PlayerData.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEntrance.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static const ModuleEntrance homeLandEntrance{
    "HomeLand", [](const ModuleArguments&) { HomeLandData::Instance().OnPreEnterHomeLand(Me().playerId); }};

void HomeLandData::Listen() {
  On(&HomeLandData::OnPreEnter);
  On([this](const msg::SCCreateHomeLand&) { OnEnterHomeLand(Me().playerId); });
  On(&HomeLandData::OnEnter);
  On([this](const msg::SCQuitHomeLand&) {  // questions about the home on show are about the own one again
    Camp = HomelandCamp::MySelf;
    otherHomeData = nullptr;
    isEnteredMyHome = false;
    hostId = 0;
  });
  On([this](const msg::SCSyncProtectTime& told) { protectEndTime = told.protectEndTime; });
}

static void QueueTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void HomeLandData::OnPreEnterHomeLand(int64_t playerId) {
  onEnterSceneCallBack = nullptr;  // it was meant for a home that was never reached
  const auto& player = GamePlayerManager::Instance().PlayerObj;
  if (player && !player->isInSafeArea) return Tip(T("PageOpenRule_2"));
  if (TeamTools::PlayerIsInTeam()) return Tip(T("InTeamCantGoHomeLand"));
  const bool isVisiting = Camp == HomelandCamp::Friend && otherHomeData && SceneHomeLand::Current();
  if (isVisiting && otherHomeData->OwnerId() == playerId) return QueueTip("inTargetScene");
  Ask(msg::CSPreEnterHomeLand{.playerId = playerId});
}

void HomeLandData::OnPreEnter(const msg::SCPreEnterHomeLand& told) {
  enum { NoHome = 1, MayEnter, NotActive };
  switch (told.homelandState) {
    case NoHome: return told.playerId == Me().playerId ? CreateHomeLand() : QueueTip("homeLand_noHome");
    case MayEnter: return OnEnterHomeLand(told.playerId);
    case NotActive: return QueueTip("homeLand_unActive");
    default: return;
  }
}

static HomeLand HomeOf(const msg::SCEnterHomeLand& told) {
  HomeLand home;
  for (const auto& plot : told.gridAreas) home.gridInfo[plot->id] = plot;
  for (const auto& state : told.produceInfos) home.produceInfos[state->id] = state;
  for (const auto& dress : told.gridDressInfos) home.gridDressInfos[dress->dressGridId] = dress;
  home.PlayerInfo = told.playerInfo;
  home.Prosperity = told.prosperity;
  home.WarValue = told.warValue;
  home.monthCardEndTime = told.monthCardTime;
  return home;
}

void HomeLandData::OnEnter(const msg::SCEnterHomeLand& told) {
  if (!told.playerInfo) return Log::Error("a home land without an owner");
  Tell(msg::CSScenePreEnter{});
  homeLandCameraController().ResetParameters();
  if (told.playerInfo->playerId == Me().playerId) return TakeOwnHome(told);
  SetCamp(HomelandCamp::Friend);
  hostId = told.playerInfo->playerId;
  otherHomeData = std::make_shared<HomeLand>(HomeOf(told));
}

void HomeLandData::TakeOwnHome(const msg::SCEnterHomeLand& told) {
  SetCamp(HomelandCamp::MySelf);
  hostId = 0;
  otherHomeData = nullptr;
  static_cast<HomeLand&>(*this) = HomeOf(told);
  LeftPublishCount = told.leftWantTimes;
  CanFightTimes = told.canFightTimes;
  protectEndTime = told.protectEndTime;
  dressInfos = told.dressInfos;
  for (const auto& npc : told.npcInfos) RefreshNPCInfos(npc);
  CreateHomeLandHeroInfo();
  RefreshHeroInfo(told.heroInfos);
  rentHeroInfo.clear();
  RefreshRentHeroInfo(told.rentHeroInfos);
  SetNewUserTaskInfo(told.taskInfo);
  RefreshMonthCard();
}

void HomeLandData::CreateHomeLand() { Ask(msg::CSCreateHomeLand{}); }
void HomeLandData::OnEnterHomeLand(int64_t playerId) { Tell(msg::CSEnterHomeLand{.playerId = playerId}); }

void HomeLandData::OnQuitHome(int64_t playerId) {
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, true, true);
  Ask(msg::CSQuitHomeLand{.playerId = playerId});
}

void HomeLandData::LeaveVisit() {
  if (!isEnteredMyHome) return OnQuitHome(hostId);
  PageManager::Instance().ForceCloseAllUI();
  OnEnterHomeLand(Me().playerId);
}

void HomeLandData::OnBuildUpgrade(int gridId, int buildType) {
  Ask(msg::CSUpgradeHomeLandGridArea{.id = gridId, .buildType = buildType});
}
void HomeLandData::OnUnlockGridArea(int gridId, int buildType) {
  Ask(msg::CSUnlockHomeLandGridArea{.id = gridId, .buildType = buildType});
}
void HomeLandData::OnCancelBuild(int gridId) { Ask(msg::CSCancelUpgradeHomeLandGridArea{.id = gridId}); }
void HomeLandData::OnSpeedBuilding(int gridId, const std::vector<msg::Ref<msg::ItemBase>>& items) {
  Ask(msg::CSSpeedUpgradeHomeLandGridArea{.id = gridId, .items = items});
}
void HomeLandData::OnRemoveBuilding(int gridId) { Ask(msg::CSRemoveHomeLandGridArea{.id = gridId}); }
void HomeLandData::OnFinishWork(int gridId, int formulaId) {
  Ask(msg::CSFinishProduce{.id = gridId, .formulaId = formulaId});
}
void HomeLandData::OnHelpFriendProduce(int gridId) {
  if (otherHomeData) Ask(msg::CSFriendSpeedWork{.id = gridId, .friendId = otherHomeData->OwnerId()});
}

void HomeLandData::OnAddEnemy(int64_t playerId, int serverId) {
  Ask(msg::CSAddHomeLandEnemy{.enemyId = playerId, .serverId = serverId});
}
void HomeLandData::OnRemoveEnemy(int64_t enemyId) { Ask(msg::CSDeleteHomeLandEnemy{.enemyId = enemyId}); }
void HomeLandData::OnPublishOffer() {
  if (otherHomeData) Ask(msg::CSPublishWantedMessage{.wantedPlayerId = otherHomeData->OwnerId()});
}
void HomeLandData::OnCancelOffer() { Ask(msg::CSCancelWantedMessage{}); }
void HomeLandData::OnPreviewEnemyHome(int64_t playerId, int serverId) {
  FromPlunderPage = false;
  Ask(msg::CSDetectCanRobPlayer{.playerId = playerId, .serverId = serverId});
}
void HomeLandData::OnStartFight() {
  if (otherHomeData) Ask(msg::CSHomeLandEnterFight{.playerId = otherHomeData->OwnerId()});
}

void HomeLandData::OnUnLockDress(int dressId, int costType) {
  Ask(msg::CSUnlockHomeLandDress{.dressId = dressId, .itemType = costType});
}
void HomeLandData::SendChangeHomeLandDress(int dressId, int dressGridId) {
  Ask(msg::CSChangeHomeLandDress{.dressGridId = dressGridId, .dressId = dressId});
}
void HomeLandData::OnChangeDress(int dressId, int dressGridId) {
  const auto* row = TableHomeLandBlo::GetDressGridInfo(dressGridId);
  if (!row || row->dressType != msg::HomeLandDressType::Scene) return SendChangeHomeLandDress(dressId, dressGridId);
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("homeDressChangeSceneTips"),
                                       .callback = IfConfirmed([=] { SendChangeHomeLandDress(dressId, dressGridId); }),
                                       .boxType = BoxType::TwoButtom});
}
void HomeLandData::OnGetDressNpcReward(int npcId) { Ask(msg::CSGetHomeLandNpcReward{.npcId = npcId}); }
