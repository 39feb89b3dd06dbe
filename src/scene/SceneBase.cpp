#include "scene/SceneBase.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "assets/preload/FormationPreLoader.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "common/Prompts.h"
#include "common/SettleWorld.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "engine/bundles/TextAsset.h"
#include "engine/scenes/Scenes.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskActionManager.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskTownRunMapManager.h"
#include "features/team/TeamMsg.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/core/Turns.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/scene.h"
#include "protocol/union_buildings.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/scene_art/effects/EmberlinePoolManager.h"
#include "render/scene_art/life/ArtSceneLight.h"
#include "scene/areas/SceneAreas.h"
#include "scene/Events.h"
#include "scene/GameObjActionManager.h"
#include "scene/GameTimeManager.h"
#include "scene/level/GameObjSpawnManager.h"
#include "scene/LogicBotManager.h"
#include "scene/minimap/MiniMapManager.h"
#include "scene/navigation/PathUtil.h"
#include "scene/navigation/RectShape.h"
#include "scene/NetPlayerMove.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/SceneManager.h"
#include "scene/SceneObjectSync.h"
#include "scene/views/ViewItemTaskManager.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "startup/updates/ProgressiveDownloadGate.h"
#include "story/dialogs/DialogManager.h"
#include "story/PlotManager.h"
#include "story/scripting/EventDataManager.h"
#include "story/StoryManager.h"
#include "ui/effects/UIEffectManager.h"

namespace {
void GreetAfterLogin() {
  using enum GameEnterNoticeType;
  TeamMsg::CSAutoMatchEx();
  auto& notices = GameEnterNoticeManager::Instance();
  for (const auto type : {PlayerReturn, FullScreenAds, SummerActivity}) notices.AddNoticeType(type);
  notices.OpenNewNotice();
  notices.PreLoadAssets();
}

void QueueFirstEnterPlot(int plotSeqId) {
  const bool wasSeen = PlotManager::IsOnlyOncePlot(plotSeqId) && PlotManager::IsPlotInHistory(plotSeqId);
  if (plotSeqId > 0 && !wasSeen) PlotManager::Instance().PlayPlotSequences(plotSeqId);
}

void LetTasksGoOn() {
  const SceneBase& scene = *SceneManager::Instance().currentScene;
  auto& automation = TaskAutomationManager::Instance();
  TaskActionManager::Instance().SetEnabled(scene.EnableTaskProcessing);
  if (scene.EnableTaskAutomation) {
    automation.ResumeTaskAutoCompletion();
  } else {
    automation.PauseTaskAutoCompletion();
  }
}

void RefreshWhatTasksShow() {
  GameNpcManager::Instance().RefreshTaskStates();
  GamePickManager::Instance().RefreshTaskStates();
  TaskTownRunMapManager::Instance().RefreshTownRunMaps();
}
}

Running SceneBase::Run(Routine routine) {
  const Running running = CoroutineManager::Instance().Run(std::move(routine));
  std::erase_if(runs, std::mem_fn(&Running::Done));
  return runs.emplace_back(running);
}

void SceneBase::EndVisit() {
  for (Running& run : std::exchange(runs, {})) run.Stop();
  lasting.End();
}

void SceneBase::Init(const TableSceneClient& row, Any extra) {
  EndVisit();
  SceneID = row.id;
  SceneName = row.sceneName;
  SceneData = &row;
  LineID = 0;
  extraData = std::move(extra);
  sceneState = SceneState_Invalid;
  EnableTaskProcessing = EnableTaskAutomation = EnableTaskUIEffet = true;
  hasAskedToEnter = hasEntered = hasStarted = isInterrupted = false;

  NetPlayerMove::Instance().Register();
  GameObjActionManager::Instance().Init();
  On(CommonEvent::On_BeginBattle, &SceneBase::OnBeginBattle);
  On(CommonEvent::On_ReconnectNet, &SceneBase::Interrupt);
  On(CommonEvent::On_GetPlayerInfoSuccess, &SceneBase::OnPlayerInfo);
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE, &RefreshWhatTasksShow);
  On(CommonEvent::On_AirWallChange, &SceneBase::OnAirWallChange);
  HearPages();
  HearClicks();
  HearSceneEvents();
  if (auto& time = GameTimeManager::Instance(); time.IsFirstSyncTime()) time.SendSyncTime();
}

void SceneBase::PreEnter() {
  constexpr float loadingSeconds = 3;
  auto& manager = SceneManager::Instance();
  sceneState = SceneState_Loading;
  TakeScreen(FightType::None);
  Guarded("the way back into a scene", std::exchange(manager.forceHandler, {}));
  BattleManager::Instance().UnloadBattleScene();  // also of a battle that was left or broken off
  CameraTools::Instance().SwitchSceneCamera(false, true);
  if (std::exchange(manager.showsLoading, false) || !Root().login.hasEnteredScene) {
    EventManager::TriggerEvent(CommonEvent::ShowLoading, "", true, loadingSeconds);
  }
}

void SceneBase::BeginLoad() {
  if (sceneState == SceneState_Loading) Run(Load());
}

std::string SceneBase::MapPath() const { return AssetPrefixes::mapPrefix + std::string(Map().sceneResName); }

Routine SceneBase::Load() {
  // Apart from this visit: a load that stops half-way would leave neither the old map nor the new one.
  const auto isLoaded = std::make_shared<bool>();
  const SceneCallback note = [isLoaded](const std::string&, bool succeeded) { *isLoaded = succeeded; };
  co_await CoroutineManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(MapPath(), false, note));
  if (SceneManager::Instance().EnterWaitingScene()) co_return;
  if (!*isLoaded) {
    Log::Error("the scene \"{}\" cannot be loaded", MapPath());
    co_return GiveUp();
  }

  LoadGround();
  SceneAreas::Instance().Load(SceneID);
  lasting.Add([areas = Handle(SceneAreas::Instance())] {
    if (areas) areas->Clear();
  });
  if (!SceneData->bgSound.empty()) AudioTool::Instance().LoadAndPlayBackgroundMusic(std::string(SceneData->bgSound));
  sceneState = SceneState_Initialize;
  if (!isInterrupted) OnResourcesLoaded();
}

// Without its mesh the player cannot walk here, but still has the pages and can travel on.
void SceneBase::LoadGround() {
  int floating = 0;
  for (Node* top : ActiveScene().Roots()) {
    if (!SceneObjectRoot) SceneObjectRoot = top;
    top->Walk([&](Node& node) {
      floating += node.Layer() == layers::FloatingGround;
      return true;
    });
  }
  ArtSceneLight::ShineOn(layers::ModelsOutOfPlotLight);

  auto& assets = AssetManager::Instance();
  const std::string path = fmt::format("navigation/{}_nav", SceneName);
  const auto text = assets.LoadAssetImmediately<TextAsset>(path);
  const bool isRead = PathUtil::Instance().LoadFromTextAsset(text ? *text : TextAsset(), floating);
  if (assets.WillLoadAsset(path)) assets.UnloadAsset(path);
  if (!isRead) Log::Error("\"{}\" is no navigation mesh", path);
}

void SceneBase::GiveUp() {
  SceneManager::Instance().LeaveWorld();
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  if (!ProgressiveDownloadGate::IsSceneAllowed(MapPath())) return;  // the gate offers the download
  CommonMethod::ShowNormalMessageBox(T("Tip"), T("sceneTransferException"), &GameMain::BackToLogin);
}

void SceneBase::OnResourcesLoaded() {
  EventManager::TriggerEvent(CommonEvent::ON_SE_SceneResLoadFinish);
  NetSceneReference::SendOfEntry(msg::CSSceneInit{});
}

void SceneBase::OnSceneInit(const msg::SCSceneInit& objects) {
  if (sceneState != SceneState_Initialize || isInterrupted || hasAskedToEnter) return;
  hasAskedToEnter = true;
  if (objects.time > 0) ServerTimerTool::CorrectTime(objects.time);
  CheckSCMeshMd5(objects.navMeshMD5);
  const bool hasHost = objects.selfInfo && SceneObjectSync::AppearAsHost(*objects.selfInfo);
  for (const auto& told : objects.infos) SceneObjectSync::Appear(*told);
  if (hasHost) EventManager::TriggerEvent(CommonEvent::On_MainPlayerCreate);
  EventManager::TriggerEvent(CommonEvent::ON_SceneCreateObjectFinish);
  NetSceneReference::SendOfEntry(msg::CSSceneEnter{});
}

bool SceneBase::CheckSCMeshMd5(std::string_view md5) const { return md5 == PathUtil::Instance().Md5(); }

void SceneBase::Enter(int lineId) {
  LineID = lineId;
  sceneState = SceneState_LogicRun;
  if (SceneData->sceneEvent) EventDataManager::Instance().LoadEventsOf(SceneName);
  QueueFirstEnterPlot(SceneData->firstEnterPlotSeqId);
  PlotManager::Instance().SetPlotQueueActive(true);
  TaskLogic::Instance().TownPagePausedPlotQueue = false;  // the page that has paused it may not come back here
  Run(PostEnterAfterPlots());
}

Routine SceneBase::PostEnterAfterPlots() {
  co_await Until([this] { return isInterrupted || !PlotManager::Instance().IsPlayingOrPendingPlotSequences(); });
  if (!isInterrupted) PostEnter();
}

void SceneBase::PostEnter() {
  LoadUI();
  hasEntered = true;
  isFirstEntry = !std::exchange(Root().login.hasEnteredScene, true);
  if (isFirstEntry) GreetAfterLogin();
  EventManager::TriggerEvent(CommonEvent::ON_SCENE_HERO_ID_CHANGE);
  if (!KeepsLoadingScreen()) EventManager::TriggerEvent(CommonEvent::HideLoading);
  EventManager::TriggerEvent(CommonEvent::On_SceneEntered);
  Me().CheckLevelUp();  // a battle may have brought one
  GetPlayerInfoTool::OnSceneEnter();
  TakeTurns({{"tasks", &LetTasksGoOn},
             {"run maps of tasks", Do<&TaskTownRunMapManager::RefreshTownRunMaps>},
             {"the way to a friend", Do<&BountyHuntManager::GoToRescue>},
             {"automatic play", Do<&LogicBotManager::ReconnectBot>}});
  if (!GetPlayerInfoTool::IsValid()) OnPlayerInfo();
}

void SceneBase::OnPlayerInfo() {
  if (hasEntered && !std::exchange(hasStarted, true)) HandlePlayerInfoToolInited(isFirstEntry);
}

void SceneBase::HandlePlayerInfoToolInited(bool) {
  if (Data<UnionData>().unionId > 0) Tell(msg::CSHaveUnionTask{});
  FormationPreLoader::Instance().LoadFormationCache();
  if (RejoinFight()) return;
  UnionFightCommonMethod::ReSetDefaultCamera();
  OnStart();
}

// Only the first that was broken off.
bool SceneBase::RejoinFight() {
  auto& login = Root().login;
  const bool wasInSeaFight = std::exchange(login.isAutoReconnectSeaFight, false);
  const bool isSeaFightOn = login.seaFightFlag == "Ready" || login.seaFightFlag == "Fight";
  if (auto& battle = BattleManager::Instance(); battle.IsHaveReconnectMessage()) {
    battle.ConfirumReconnect();
  } else if (auto& autoChess = AutoChessManager::Ins(); autoChess.IsHaveReconnect()) {
    autoChess.ReconnectFuc();
  } else if (auto& warChess = WarChessCopyManager::Instance(); warChess.IsNeedReconnect()) {
    warChess.OnWCReconnect();
  } else {
    // It may be over, so the scene begins all the same. Whoever is let in leaves it.
    if (wasInSeaFight && isSeaFightOn && !BattleViewManager::enabled())
      UnionFightBattleCtrl::Instance().SendEnterUnionFight();
    return false;
  }
  return true;
}

void SceneBase::OnStart() { RefreshWhatTasksShow(); }

void SceneBase::Update() {
  if (!TakesObjects()) return;
  const float seconds = TheClock().delta;
  StoryManager::Instance().Update(seconds);
  GameObjSpawnManager::Instance().Update();
  GameObjManager::UpdateAll(seconds);
  MiniMapManager::Instance().Update(seconds);
  ViewItemTaskManager::Instance().Update();
  GetPlayerInfoTool::Tick();
}

void SceneBase::Interrupt() { isInterrupted = true; }

void SceneBase::OnBeginBattle() {
  Interrupt();
  GameObjManager::HostPlayerStopMovement();
  UnloadUI();
  isBehindBattle = true;
  RefreshEntityCull();
}

void SceneBase::OnAirWallChange(const std::shared_ptr<RectShape>& shape, bool add) {
  if (!shape) return;
  std::erase_if(airWalls, [&](const auto& wall) { return wall->doorObjectId == shape->doorObjectId; });
  if (add) airWalls.push_back(shape);
}

void SceneBase::Destroy() {
  if (sceneState == SceneState_Invalid || sceneState == SceneState_Destroy) return;
  sceneState = SceneState_Destroy;
  EventManager::TriggerEvent(CommonEvent::On_SceneDestroy);
  NetPlayerMove::Instance().UnRegister();
  UnloadUI();
  DialogManager::CloseCurrentModalDialog();
  PlotManager::UnloadAllPreloadedPlots();
  PlotManager::Instance().StopCurrentPlotSequence();
  PlotManager::Instance().SetPlotQueueActive(false);
  OnPlot(false);
  EventDataManager::Instance().DestroyAll();
  CommonAudioManager::Instance().ResetAll();  // also voices that were loaded for a talk and skipped
  GameObjSpawnManager::Instance().Clear();
  GameObjManager::DestoryAll();
  UIEffectManager::Clear();
  EmberlinePoolManager::Instance().Clear();

  airWalls.clear();
  openScenePages.clear();
  hidingStories.clear();
  HidePagesFor(pageHiders, false);
  hasEntered = isBehindBattle = false;
  RefreshEntityCull();
  SceneObjectRoot = nullptr;
  PathUtil::Instance().Clear();
  GameTimeManager::Instance().Reset();
  GameObjActionManager::Instance().UnInit();
  EndVisit();
  if (SceneData && !SceneData->bgSound.empty()) AudioTool::Instance().UnloadAudio(std::string(SceneData->bgSound));
}
