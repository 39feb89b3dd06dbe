/*
 * Takes a battle from the request for its data to the entrance of its units, as a chain of steps
 * that Update moves along frame by frame. Ladder fights first play a versus clip, then LoadData
 * waits for the room, which arrives through the callbacks and starts ground and panel together.
 * Units follow once both are there, then the wait for the other players, the closing clip if there
 * was an opening one, and Finish. InitFightData has to run before OnReplayDataFinishCallback,
 * since the scene row is looked up from the refreshed view.
 */
#include "battle/states/ResLoadState.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/BattleConnectLayer.h"
#include "battle/replays/CDNReadReplayLayer.h"
#include "battle/states/BattleGround.h"
#include "battle/units/BattleRole.h"
#include "data/player/StaticData.h"
#include "features/pvp/LadderFightVS.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"
#include "protocol/battle.h"
#include "render/cameras/CameraTools.h"
#include "startup/Events.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableSceneFight.h"
#include "tables/TableTextBlo.h"

void ResLoadState::Enter() {
  constexpr float sliderTime = 3;
  totalEplasedTime = playVsPassTime = 0;
  isDataLoaded = false;
  BattleGround::ShowRandomTip();
  viewCtrl.ResetSpecialSceneLightAnim();

  const FightType type = viewCtrl.GetFightType();
  const bool isLadder = type == FightType::LadderArena || type == FightType::LadderCompetition;
  isLoadAni = isLadder && !viewCtrl.IsReplay() && LadderFightVS::IsLoaded();
  if (isLoadAni) {
    // Loading does not begin yet: Update calls LoadData when the opening clip has run its length.
    loadStep = ResLoadStep::PlayVs;
    return LadderFightVS::PlayStart();
  }
  if (type == FightType::ExploreSystemFight) {
    EventManager::TriggerEvent(CommonEvent::ShowFightLoading, "", int{std::to_underlying(type)});
  } else {
    EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, sliderTime);
  }
  LoadData();
}

void ResLoadState::Leave() {
  // The reconnect request may still be running when the state is left, so it is stopped here.
  asking.Stop();
  LadderFightVS::UnLoad();
}

void ResLoadState::LoadData() {
  loadStep = ResLoadStep::LoadData;
  askedAt = TheClock().unscaledTime;
  auto* file = dynamic_cast<CDNReadReplayLayer*>(&viewCtrl.Layer());
  // The exchange leaves empty arguments behind, so a later load cannot pick up this file again.
  if (file) file->LoadData(std::exchange(Root().fight.fightSourceArgs, {}));
  On([this](const msg::SCReplayData&) { askedAt = TheClock().unscaledTime; });  // a long recording comes in parts
}

// Unscaled time keeps these waits the same length at any game speed.
bool ResLoadState::HasWaited(double seconds) const { return TheClock().unscaledTime - askedAt > seconds; }

// The server has announced the battle, but may have settled it by itself. A file tells by itself when it fails.
void ResLoadState::AwaitData() const {
  if (dynamic_cast<CDNReadReplayLayer*>(&viewCtrl.Layer()) || !HasWaited(longestWait)) return;
  Log::Warning("the server announced a battle that never began");
  BattleConnectLayer::LeaveLostFight();
}

// They may load slowly, or the fight may have ended without them.
void ResLoadState::AwaitOthers() {
  auto* live = BattleConnectLayer::Live();
  const bool mayAsk = live && asking.Done() && NetworkDriver::Instance().SocketIsConnected();
  // Asking only when the former request is done keeps it to one at a time. The wait counts from
  // EndLoading and is three times as long as the one for the data.
  if (mayAsk && HasWaited(3 * longestWait)) asking = viewCtrl.manager.Run(live->CSFightReconnect(viewCtrl.fightUid));
}

void ResLoadState::OnFightDataCallback(const msg::SCFightBegin& begin) {
  // A begin message that comes again after loading has started must not refresh the view under the
  // running load.
  if (isDataLoaded) return;
  InitFightData(begin.room);
  OnReplayDataFinishCallback();
}

void ResLoadState::InitFightData(const msg::Ref<msg::FightRoom>& roomData) {
  Log::Info("Enter Fight, uid:{}", roomData->roomUid);
  viewCtrl.fightUid = roomData->roomUid;
  viewCtrl.Refresh(roomData);
  loadProgress.clear();
  // Every role starts as unfinished, so IsNoticeLoadOver holds the fight back until each has
  // reported.
  for (const BattleRole* role : viewCtrl.GetAllRoleInfo()) loadProgress[role->uid] = false;
}

void ResLoadState::OnReplayDataFinishCallback() {
  // The order of the two tests matters: without a unitManager the flag stays untouched and a later
  // call can still start the load, while with one only the first call gets through.
  if (!viewCtrl.unitManager || std::exchange(isDataLoaded, true)) return;
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle(viewCtrl.battleCameraType));
  loadStep = ResLoadStep::LoadScene;
  // Cleared before the routine is run, so that a value from an earlier load cannot let Update pass
  // too soon.
  isSceneLoadComplete = false;
  viewCtrl.manager.Run(LoadScene());
  viewCtrl.manager.LoadBattlePanel();
}

Routine ResLoadState::LoadScene() {
  dictScene = BattleGround::RowOf(viewCtrl);
  bool isThere = false;
  if (dictScene) co_await BattleGround::Load(*dictScene, isThere);
  // A frame passes even when there is no scene row and nothing to load.
  co_await NextFrame();
  isSceneLoadComplete = true;
}

void ResLoadState::UpdateLoadProgress(const std::vector<msg::Ref<msg::LoadProgress>>& progresses) {
  for (const auto& told : progresses) {
    // A uid that is not among the roles is skipped; the index operator would add it and could make
    // everybody wait for it.
    if (loadProgress.contains(told->playerUid)) loadProgress[told->playerUid] = told->isOver > 0;
  }
}

bool ResLoadState::IsNoticeLoadOver() const {
  // True for an empty map, so a fight without roles waits for nobody.
  return std::ranges::all_of(loadProgress, [](const auto& player) { return player.second; });
}

float ResLoadState::GetLoadProgress() const {
  // Relies on the order of the enum: LoadEnd, PlayVsEnd and Over show 100, while earlier steps
  // show an estimate from the elapsed time.
  return loadStep >= ResLoadStep::LoadEnd ? 100 : BattleGround::ProgressAfter(totalEplasedTime);
}

// What is loaded quickly would cut it short.
bool ResLoadState::IsOpeningOver() const {
  return !isLoadAni || totalEplasedTime >= LadderFightVS::GetPlayTime("VS_1");
}

bool ResLoadState::HasPlayed(std::string_view versusClip) {
  // Each call adds a frame, so it may be called once per frame only, and the sum must be zeroed
  // before another clip. With a clip of 2 seconds and frames of 0.5 the fourth call returns true.
  playVsPassTime += TheClock().delta;
  return playVsPassTime >= LadderFightVS::GetPlayTime(versusClip);
}

void ResLoadState::Update() {
  totalEplasedTime += TheClock().delta;
  BattleGround::ShowProgress(GetLoadProgress());
  switch (loadStep) {
    case ResLoadStep::PlayVs:
      if (HasPlayed("VS_1")) LoadData();
      break;
    case ResLoadStep::LoadData: return AwaitData();
    case ResLoadStep::LoadScene:
      // Ground and panel load side by side and may finish in either order.
      if (isSceneLoadComplete && viewCtrl.manager.IsBattlePanelLoaded()) LoadUnitAndOthers();
      break;
    case ResLoadStep::LoadUnitAndOthers:
      if (!viewCtrl.manager.loadEventManager->IsLoading()) EndLoading();
      break;
    case ResLoadStep::LoadEnd:
      if (!IsNoticeLoadOver()) return AwaitOthers();
      if (!IsOpeningOver()) break;
      loadStep = isLoadAni ? ResLoadStep::PlayVsEnd : ResLoadStep::Over;
      // The same counter measured the opening clip, and its leftover would cut the closing one
      // short.
      playVsPassTime = 0;
      if (isLoadAni) LadderFightVS::PlayEnd();
      break;
    case ResLoadStep::PlayVsEnd:
      if (HasPlayed("VS_3")) loadStep = ResLoadStep::Over;
      break;
    case ResLoadStep::Over: return Finish();
    default: break;
  }
}

void ResLoadState::LoadUnitAndOthers() {
  loadStep = ResLoadStep::LoadUnitAndOthers;
  beginTime = TheClock().Real();
  // Without a scene row there is no music and no ground to take over, but the units are still
  // loaded.
  if (dictScene && !dictScene->SceneMusic.empty()) {
    AudioTool::Instance().LoadAndPlayBackgroundMusic(std::string(dictScene->SceneMusic));
  }
  BattleManager::Instance().GetCurResolve()->LoadResultPrefabCache();
  if (dictScene) BattleGround::TakeOver(viewCtrl, *dictScene);
  viewCtrl.LoadCommonResource();
  viewCtrl.LoadUnitResources();
}

void ResLoadState::EndLoading() {
  // From 12.5 to 13.75 seconds this gives 1.25 * 1000 = 1250.
  const int milliseconds = static_cast<int>((TheClock().Real() - beginTime) * 1000);
  Log::Info("<color=yellow>[LoadStatistics] Load All Resource Cost {}ms</color>", milliseconds);
  loadStep = ResLoadStep::LoadEnd;
  // Starts the wait for the others afresh; otherwise the time spent loading would count against
  // them.
  askedAt = TheClock().unscaledTime;
  const BattleRole* self = viewCtrl.IsReplay() ? nullptr : viewCtrl.GetMySelfRole();
  // A replay reports uid 0, as does a fight in which no role of one's own is found.
  viewCtrl.Layer().CSFightLoadStatus(self ? self->uid : 0, 100, true);
  viewCtrl.timeoutMgr->Enable();
  auto* loading = LoadingPanel::Instance();
  if (loading && !viewCtrl.IsReplay() && !viewCtrl.IsMySelfSinglePlayerOnly()) loading->SetTipWord(T("WaitForOthers"));
}

void ResLoadState::Finish() {
  // Set first, so that a further Update falls through to the default case and the entrance is not
  // made twice.
  loadStep = ResLoadStep::None;
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  viewCtrl.timeoutMgr->Disable();
  if (auto* camera = BattleViewManager::battleCamera()) camera->Init(&viewCtrl.manager.node);
  viewCtrl.ShowCurrentWaves();
  viewCtrl.Entrance();
}
