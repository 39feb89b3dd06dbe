/*
 * Leads a visit to the sea fight from entry to departure, live or from a recording. Entering
 * registers the handlers first; the enter reply then clears any earlier visit, builds the managers
 * and states, loads the map and places the units. EndVisit undoes this and stops the routines
 * started through Run, so whatever belongs to one visit should be started there. IsEnterUnionFight
 * tells whether a visit is under way, and both cleaning up and returning from a replay depend on
 * it.
 */
#include "features/union_fight/UnionFightBattleCtrl.h"

#include "assets/AssetManager.h"
#include "battle/FightType.h"
#include "battle/replays/FightReplayManager.h"
#include "common/SceneChecks.h"
#include "common/SettleWorld.h"
#include "features/chat/ChatMsgData.h"
#include "features/team/TeamTools.h"
#include "features/union_fight/managers/UnionFightCoroutineManager.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/states/UFStates.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "protocol/union_sea_fight.h"
#include "render/cameras/CameraController.h"
#include "scene/NetSceneReference.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using enum msg::USFStateType;

static constexpr float lengthOfFight = 1800;

static const LoginDataEntry<UnionFightBattleCtrl> unionFightBattleCtrlEntry;

UnionFightBattleCtrl::UnionFightBattleCtrl() = default;
UnionFightBattleCtrl::~UnionFightBattleCtrl() = default;

// Null when no camp matches; entries without changeInfo are passed over. The result belongs to
// campList, so it should not be kept beyond the next entry.
const msg::USFClientCampInfo* UnionFightBattleCtrl::GetCampInfo(msg::USFCampType camp) const {
  for (const auto& info : campList) {
    if (info->changeInfo && info->changeInfo->campType == camp) return info.get();
  }
  return nullptr;
}

// Tells the player the reason itself, so callers can simply stop on false.
static bool MayEnter() {
  if (TeamTools::PlayerIsInTeam()) return Tip(T("uf_cannotAtTeam")), false;
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips")), false;
  return true;
}

// Started on the manager and not through Run: the reply may end an earlier visit, which would stop
// this routine while it is still waiting.
Running UnionFightBattleCtrl::SendEnterUnionFight() { return UnionFightCoroutineManager::Instance().Run(Enter()); }

Routine UnionFightBattleCtrl::Enter() {
  if (!MayEnter()) co_return;
  isReplay = false;
  // Before the request, so that the reply finds its handler.
  RegistHandler();
  co_await Ask(msg::CSUSFPlayerEnter{});
}

bool UnionFightBattleCtrl::EnterUFReplay() {
  if (!MayEnter()) return false;
  RegistHandler();
  replaySpeed = 1;
  // Assigns and returns true in one step. Nothing is asked of the server; the recording supplies
  // the messages.
  return isReplay = true;
}

void UnionFightBattleCtrl::SendGM() {
  isReplay = false;
  RegistHandler();
  Tell(msg::CSGm{.text = "enterusf"});
}

void UnionFightBattleCtrl::SendPlayerMove(int targetFortressId, bool isDive) {
  // Viewers have no ship to move.
  if (!IsViewer) Ask(msg::CSUSFPlayerMove{.targetFortressId = targetFortressId, .isDive = isDive});
}

void UnionFightBattleCtrl::SendCSUSFPlayerBot() {
  // A ghost cannot be handed to the bot, nor can a viewer, who has no SelfPlayer.
  if (SelfPlayer && SelfPlayer->State() != msg::USFUnitStateType::USF_UNIT_STATE_GHOST) Ask(msg::CSUSFPlayerBot{});
}

void UnionFightBattleCtrl::SendQuitUnionFight() {
  if (!isReplay) {
    Ask(msg::CSUSFPlayerQuit{});
    return;
  }
  // No server answers during a recording, so the quit is applied here, after the reader has
  // stopped and can send nothing more into a visit that is ending.
  ReadZipFileToReplayManager::Instance().StopRead();
  Apply(msg::SCUSFPlayerQuit{});
}

void UnionFightBattleCtrl::SendFightReplayForUnionSeaFight(int64_t fightId, bool isInUF) {
  if (auto* camera = CameraController::Instance()) camera->PopCurrentState();
  FightReplayManager::Instance().RequestUnionSeaFightReplay(fightId, isInUF);
}

void UnionFightBattleCtrl::Apply(const msg::SCUSFPlayerEnter& reply) {
  const auto& info = reply.info;
  // Kept even when the fight turns out to be closed, because ComeBack looks at it later.
  UsfClientStateInfo = info ? info->stateInfo : nullptr;
  const auto phase = UsfClientStateInfo ? UsfClientStateInfo->stateType : USF_STATE_NONE;
  if (phase == USF_STATE_NONE || phase == USF_STATE_CLOSE) return UnRegistHandler();
  // Entering again without quitting must not leave the old units and views behind, so they go
  // before new managers replace the old ones.
  EndVisit();
  campList = info->campInfos;
  MapId = info->mapId;
  InitState();
  unitManager = std::make_unique<UnionFightUnitManager>();
  routeManager = std::make_unique<UnionFightRouteManager>();
  ClearPreSceneLogic(info->fightId);
  // Set before the map loads, since EndVisit does nothing without it and loading may already end
  // the visit.
  IsEnterUnionFight = true;
  replayCountDown = lengthOfFight;
  hasLastBattle = false;
  IsViewer = info->isViewer;
  // A recording is watched from the side chosen for it, not from that of the player who watches.
  SelfCamp = isReplay ? replayCampType : info->selfCampType;
  SwitchState(UFState::ResLoad);   // first, as it makes the node that holds all views
  if (!IsEnterUnionFight) return;  // a recording without its map is left at once
  auto& interaction = UnionFightInteractionManager::Instance();
  interaction.EnableInteraction = interaction.EnableClickObj = true;
  interaction.Init();
  PlaceUnits(*info);
}

// The states have to exist before SwitchState, so each entry adds them before it loads the map.
void UnionFightBattleCtrl::InitState() {
  FsmControllerBase::InitState();
  AddState<UFNoneState>(UFState::None);
  AddState<UFResLoadState>(UFState::ResLoad);
  AddState<UFReadyState>(UFState::Ready);
  AddState<UFFightState>(UFState::Fight);
  AddState<UFEndState>(UFState::End);
  AddState<UFReconnectState>(UFState::Reconnect);
}

void UnionFightBattleCtrl::ClearPreSceneLogic(int64_t fightId) {
  // Stores the new id and compares the old one: coming back from fight 7 to fight 7 keeps the
  // chat, while going on to fight 8 clears it.
  const bool isAnother = std::exchange(battleFightId, fightId) != fightId;
  if (isAnother || isReplay) ChatMsgData::ClearUFChatCache();  // a recording tells everything again
  SettleWorld(FightType::UnionSeaFight);
  if (const auto scene = SceneManager::Instance().currentScene) scene->Destroy();
}

// All are there before the first one starts, and the fortresses before the ships.
void UnionFightBattleCtrl::PlaceUnits(const msg::USFClientInfo& info) {
  using enum msg::USFUnitType;
  constexpr int most = 1000;  // of a damaged recording; a full fight has some 200 ships
  for (const auto& route : info.routeInfos | std::views::take(most)) routeManager->CreateObj(*route);
  // Goes through the list once for each type, which puts the fortresses first whatever order the
  // server sent.
  for (const auto type : {USF_UNIT_FORTRESS, USF_UNIT_PLAYER}) {
    for (const auto& unit : info.unitInfos | std::views::take(most)) {
      if (unit->unitType == type) unitManager->CreateObj(*unit);
    }
  }
  if (!IsViewer && info.myInfo && info.myInfo->unitInfo) {
    // The cast gives null if the unit is not a ship, and the private data is then left out.
    SelfPlayer = dynamic_cast<UnionFightPlayer*>(unitManager->CreateObj(*info.myInfo->unitInfo));
    if (SelfPlayer && info.myInfo->privateInfo) SelfPlayer->SetSelfInfo(*info.myInfo->privateInfo);
  }
  unitManager->CallStart();
  routeManager->CallStart();
}

// The visit is taken down before the previous scene is requested, and unused assets are unloaded
// after that, when the views no longer hold them.
void UnionFightBattleCtrl::Apply(const msg::SCUSFPlayerQuit&) {
  LeaveUnionFight();
  SceneManager::RequestBack2PreScene();
  AssetManager::Instance().UnloadUnusedResources();
  UnionFightCommonMethod::ReSetDefaultCamera();
}

void UnionFightBattleCtrl::LeaveUnionFight() {
  CommonEffectManager::Instance().Clear();
  ClearScreen();
  // The states are added on entry, so someone who leaves before that has none to switch to.
  if (GetState(UFState::None)) SwitchState(UFState::None);
  ResetDataAndHandler();
}

void UnionFightBattleCtrl::ResetDataAndHandler() {
  UnRegistHandler();
  EndVisit();
}

void UnionFightBattleCtrl::EndVisit() {
  // Clears the flag and tests its old value at once, so a second call does nothing.
  if (!std::exchange(IsEnterUnionFight, false)) return;
  // Routines stop first, as they may still use the units and views that are removed below.
  visit.End();
  if (auto* root = UnionFightManager::Instance()) root->UnLoad();
  UnionFightObjBehaviourManager::Instance().ClearAllBehaviour();
  // The managers delete their objects before they are dropped themselves.
  if (unitManager) unitManager->DeleteAll();
  if (routeManager) routeManager->DeleteAll();
  unitManager = nullptr;
  routeManager = nullptr;
  UFRouteDataCache::Instance().ClearCache();
  auto& interaction = UnionFightInteractionManager::Instance();
  interaction.UnInit();
  interaction.EnableInteraction = interaction.EnableClickObj = false;
}

// Goes further than EndVisit: the states, the phase, the camps and the fight's id are forgotten
// too, so the next fight counts as another one.
void UnionFightBattleCtrl::Reset() {
  ResetDataAndHandler();
  UnRegisterUFState();
  StopStateManager();
  UsfClientStateInfo = nullptr;
  campList.clear();
  battleFightId = EndTime = MapId = 0;
  SelfCamp = replayCampType = {};
  IsViewer = isReplay = false;
}

Running UnionFightBattleCtrl::Run(Routine routine) {
  Running running = UnionFightCoroutineManager::Instance().Run(std::move(routine));
  // The handle is copied into the visit, so EndVisit can stop the routine even if the caller drops
  // the one returned; mutable allows Stop to be called on the copy.
  visit.Add([running]() mutable { running.Stop(); });
  return running;
}

// Pairs with ReturnFromReplay, which takes back the RegisterUFState made here.
void UnionFightBattleCtrl::WatchReplay() {
  PageManager::Instance().MarkHistory();
  GameMain::ToBattle(FightType::WatchReplay);  // ends the visit
  RegisterUFState();
}

void UnionFightBattleCtrl::ReturnFromReplay() {
  UnRegisterUFState();
  // On the manager, since the visit has ended and ComeBack may begin a new one.
  UnionFightCoroutineManager::Instance().Run(ComeBack());
}

Routine UnionFightBattleCtrl::ComeBack() {
  // The phase survives EndVisit, so it still tells whether the fight was running when the replay
  // began.
  if (UsfClientStateInfo && UsfClientStateInfo->stateType == USF_STATE_RUNNING) co_await Enter();
  // Still false if the fight was not running or entry was refused; the server is then told of the
  // departure, and the player goes back to the ordinary scene.
  if (IsEnterUnionFight) co_return;
  UnRegistHandler();
  Tell(msg::CSUSFPlayerQuit{});
  NetSceneReference::SendScenePreEnter();
  UnionFightCommonMethod::ReSetDefaultCamera();
}
