#include "startup/LoginLife.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "assets/ResourceManager.h"
#include "battle/BattleManager.h"
#include "battle/replays/FightReplayManager.h"
#include "data/activities/ActivityStaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/scenes/SceneExtraData.h"
#include "data/scenes/SceneNpcExtraData.h"
#include "data/scenes/SceneResourceExtraData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameSettingData.h"
#include "data/settings/GameUserData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/bag/BagLogic.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/chat/history/ChatFileManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/mini_games/drift_bottle/DriftBottleBasePage.h"
#include "features/partners/PartnerData.h"
#include "features/pvp/ladder_war/UILadderWarWinnerPage.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderFightVS.h"
#include "features/pvp/LadderManager.h"
#include "features/ships/yard/ShipSceneCtrl.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/pages/TeamTaskRobotBubbleManager.h"
#include "features/tasks/ReputationManager.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskChecksManager.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/tasks/TaskTownRunMapManager.h"
#include "features/team/TeamData.h"
#include "features/team/TeamStateManager.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/core/Turns.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "framework/switches/QxCommonConditionLogic.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/CdManager.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/time/TimerManager.h"
#include "network/modules/ChatLinks.h"
#include "network/NetworkDriver.h"
#include "network/session/NetworkLogicController.h"
#include "network/stats/NetStatManager.h"
#include "network/stats/PingManager.h"
#include "network/Talk.h"
#include "platform/sdk/SdkAnswers.h"
#include "protocol/ladder_war.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraGuster.h"
#include "render/scene_art/effects/EmberlinePoolManager.h"
#include "render/tools/ShaderLoadHelper.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/LogicBotManager.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameObjManager.h"
#include "scene/views/ViewObjectPoolStrategy.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/device/FPSAnalysis.h"
#include "startup/device/FPSMonitorManager.h"
#include "startup/device/NotchScreenManager.h"
#include "startup/device/PerformanceManager.h"
#include "startup/Events.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/login/views/UIServer.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "story/comments/BulletManager.h"
#include "story/PlotManager.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/effects/NewFuncOpenEffectManager.h"
#include "ui/effects/NewTitleEffectManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"

namespace {
using Action = void (*)();

struct Module {
  const char* what;
  Action start, reset, stop;
};

struct Modules {
  std::span<const Module> inOrder;
  bool isStarted = false;

  void Start() {
    if (!std::exchange(isStarted, true)) Take(&Module::start);
  }
  void Reset() {
    if (isStarted) Take(&Module::reset);
  }
  void Stop() {
    if (std::exchange(isStarted, false)) Take(&Module::stop);
  }

 private:
  void Take(Action Module::* action) const {
    for (const Module& module : inOrder)
      if (module.*action) TakeTurns({{module.what, module.*action}});
  }
};

void ForgetPages() {
  if (!PageManager::Exists()) return;
  PageManager::Instance().ClearAllModules();
  PageManager::Instance().ClearCache();
}
void ForgetPagesOfAccount() {
  ForgetPages();
  if (PageManager::Exists()) PageManager::Instance().ForgetMarkedHistory();
}

void EndNewsOfFightPower() {
  FightPowerEffectManager::Instance().UnInitializeFightPowerListener();
  FightPowerEffectManager::Instance().DoReset();
}

void BeginTrips() {
  auto& trips = AutoPathManager::Instance();
  trips.Init();
  trips.Reset();
  trips.RebuildCache();
}

void StopBot() {
  LogicBotManager::breakDownBotting();
  LogicBotManager::autoCollectType = -1;
}

// One that still exists after a lost line is told of again.
void ForgetTeam() {
  auto& team = Data<TeamData>();
  team.ResetTeam();
  TeamStateManager::Instance().SwitchState(team.GetTeamState());
}

// A new connection brings the whole list of tasks anew.
void ResetTasks() {
  for (LoginData* data : std::initializer_list<LoginData*>{
           &TaskLogic::Instance(), &TaskManager::Instance(), &TaskChecksManager::Instance(),
           &TaskAutomationManager::Instance(), &TaskTownRunMapManager::Instance()})
    data->Reset();
}

// The timers have just gone, and their ids will soon be somebody else's.
void EndMeasures() {
  NetStatManager::Instance().UnRegistHandler();
  NetStatManager::Instance().ShutDown();
}

void EndComments() {
  if (auto* comments = BulletManager::Existing()) comments->UnRegister();
}

constexpr Module logicModules[] = {
    // what, at the login, over a new connection, on the way back to the login
    {"voices", Do<&CommonAudioManager::Init>, Do<&CommonAudioManager::UnloadAllResources>,
     Do<&CommonAudioManager::UnInit>},
    {"conditions", &QxCommonConditionLogic::CustomInitializeLogic, &QxCommonConditionLogic::CustomInitializeLogic,
     &QxCommonConditionLogic::UnInit},
    {"pages", {}, &ForgetPages, &ForgetPagesOfAccount},
    {"what hangs over the scene", {}, Do<&SceneUIManager::ClearAllUI>, {}},
    {"news of fight power", Do<&FightPowerEffectManager::InitializeFightPowerListener>,
     Do<&FightPowerEffectManager::DoReset>, &EndNewsOfFightPower},
    {"news of features", Do<&NewFuncOpenEffectManager::Initialize>, Do<&NewFuncOpenEffectManager::DoReset>,
     Do<&NewFuncOpenEffectManager::Unitialize>},
    {"effects on the screen", {}, &UIEffectManager::Clear, &UIEffectManager::Clear},
    {"trips", &BeginTrips, &BeginTrips, Do<&AutoPathManager::UnInit>},
    {"guides", {}, &GuideManagerBase::Uninitialize, &GuideManagerBase::Uninitialize},
    {"how far one sees", &SceneExtraData::Init, {}, {}},
    {"NPCs of tasks", Do<&SceneNpcExtraData::RebuildNpcExtraDataCache>, {}, {}},
    {"resources of tasks", Do<&SceneResourceExtraData::RebuildResExtraData>, {}, {}},
    {"scene objects", {}, &GameObjManager::DestoryAll, &GameObjManager::DestoryAll},
    {"models of scene objects", {}, Do<&ViewObjectPoolStrategy::Destroy>, Do<&ViewObjectPoolStrategy::Destroy>},
    {"switches", Do<&SwitchManager::Initialize>, Do<&SwitchManager::DoReset>, Do<&SwitchManager::UnInitialize>},
    {"automatic play", {}, &StopBot, {}},
    {"ladder", {}, [] { LadderManager::Instance().ResetState(true); }, {}},
    {"opening of a ladder's fight", {}, &LadderFightVS::UnLoad, {}},
    {"plots and dialogs", Do<&PlotManager::Init>, Do<&PlotManager::DoReset>, Do<&PlotManager::UnInit>},
    {"comments on plots", Do<&BulletManager::Register>, {}, &EndComments},
    {"tasks", {}, &ResetTasks, {}},
    {"wanted players", {}, [] { Data<BountyHuntData>().ForgetLists(); }, {}},
    {"arrests", {}, Do<&BountyHuntManager::DoReset>, {}},
    {"reputation", {}, [] { ReputationManager::Instance().Reset(); }, {}},
    {"daily activities", {}, [] { DailyActivityManager::Instance().Reset(); }, {}},
    {"queues of actions", {}, Do<&ActionQueueManager::ClearAllQueues>, Do<&ActionQueueManager::ClearAllQueues>},
    {"the screen's notch", Do<&NotchScreenManager::Init>, {}, Do<&NotchScreenManager::UnInit>},
    {"the notch's size", Do<&NotchScreenManager::RequestNotchScreenInfo>, {}, {}},
    {"team", {}, &ForgetTeam, {}},
    {"greetings", {}, Do<&GameEnterNoticeManager::OnReset>, {}},
    {"pairing of the ladder war", {}, Do<&LadderCompetitionManager::ForgetPairing>, {}},
};

constexpr Module netModules[] = {
    {"battles", Do<&BattleManager::Initialize>, {}, Do<&BattleManager::Uninitialize>},
    {"the player's data", &LoginData::BeginSession, {}, &LoginData::StopListening},
    {"settings", &GameSettingData::RegitisterSettingSocket, {}, &GameSettingData::UnRegisterSettingSocket},
    {"use of things", {}, {}, &BagLogic::NetUnRegister},
    {"talks of computer-run members",
     Do<&TeamTaskRobotBubbleManager::Initialize>,
     {},
     Do<&TeamTaskRobotBubbleManager::Uninitialize>},
    {"scenes", Do<&NetSceneReference::RegistHandler>, {}, Do<&NetSceneReference::UnRegistHandler>},
    {"news of titles", Do<&NewTitleEffectManager::Initialize>, {}, Do<&NewTitleEffectManager::Unitialize>},
    {"links in chats", Do<&ChatLinks::Listen>, {}, [] { ChatLinks::Instance().Lasting().End(); }},
    {"automatic play", Do<&LogicBotManager::RegistHandler>, {}, Do<&LogicBotManager::UnregisterHandler>},
    {"what was opened", Do<&ModuleOpenStateRecorder::Init>, {}, Do<&ModuleOpenStateRecorder::UnInit>},
    {"red points", Do<&RedPointTips::Init>, {}, Do<&RedPointTips::UnInit>},
    {"timers", Do<&TimerManager::Init>, {}, Do<&TimerManager::Shutdown>},
    {"frame rates", Do<&FPSMonitorManager::Init>, {}, Do<&FPSAnalysis::RemoveTimer>},
    {"measures of the network", Do<&NetStatManager::RegistHandler>, {}, &EndMeasures},
    {"recordings of fights", Do<&FightReplayManager::Initialize>, {}, Do<&FightReplayManager::UnInitialize>},
    {"greetings", Do<&GameEnterNoticeManager::Init>, {}, Do<&GameEnterNoticeManager::Uninit>},
    {"auto-chess", [] { AutoChessManager::Ins().RegisterNet(); }, {}, [] { AutoChessManager::Ins().UnRegisterNet(); }},
    {"ladder war", [] { Ask(msg::CSLadderWarBaseInfo{}); }, {}, {}},
    {"rows of lists", {}, {}, Do<&ResourceManager::UnInitPool>},
    {"partners", &PartnerData::CSGetInvitePartner, {}, {}},
};

Modules logic{logicModules}, net{netModules};

void TellOfNewConnection() { EventManager::TriggerEvent(CommonEvent::On_ReconnectNet); }
void ForgetLastFight() { NetSceneReference::Instance().lastFightType = BattleSkipType::Town; }
void ForgetActivityJumps() { Data<ActivityStaticData>().ClearStaticData(); }

void FollowPlayerAgain() {
  if (auto* guster = CameraGuster::Instacne()) guster->ResetToFollowCameraImmeditaly();
  if (auto* camera = CameraController::Instance()) camera->SwitchCameraModel(ControlCameraModel::Default);
}

void EndLaunch() {
  if (auto* performance = PerformanceManager::Instance()) performance->SetIsLaunch(false);
}

void ResetNetwork() {
  NetworkDriver::Instance().Reset();
  NetworkDriver::Instance().shieldBoxOnce = false;  // a full server that kept the line open has not used it up
}

// Before the first settings were stored all would read as off, and stay so.
void ReadSettings() {
  if (!GameSettingData::isInitFirstTime()) GameSettingData::ReadLocalData();
}

void ForgetAccount() {
  GameConfigData::Reset();
  Account().Reset();
  UIServer::HasConnect = false;
}
}

void LogicModuleManager::InitializeAllModules() { logic.Start(); }
void LogicModuleManager::ResetAllModules() { logic.Reset(); }
void LogicModuleManager::UnInitializeAllModules() { logic.Stop(); }
bool LogicModuleManager::IsInitialized() { return logic.isStarted; }

void NetModuleManager::InitializeAllModules() { net.Start(); }
void NetModuleManager::UnInitializeAllModules() { net.Stop(); }
bool NetModuleManager::IsInitialized() { return net.isStarted; }

void LoginLife::GoOn() {
  TakeTurns({
      {"drift bottles", &DriftBottleBasePage::UnloadSceneForce},
      {"listeners of the connection", &TellOfNewConnection},
      {"the last fight", &ForgetLastFight},
      {"logic modules", &LogicModuleManager::ResetAllModules},
      {"shipyard", Do<&ShipSceneCtrl::Reset>},
      {"camera", &FollowPlayerAgain},
      {"activities", &ForgetActivityJumps},
  });
}

void LoginLife::End() {
  TakeTurns({
      {"auto-chess", [] { AutoChessManager::Ins().ClearManager(); }},
      {"drift bottles", &DriftBottleBasePage::UnloadSceneForce},
      {"listeners of the connection", &TellOfNewConnection},
      {"the last fight", &ForgetLastFight},
      {"performance", &EndLaunch},
      {"camera", &FollowPlayerAgain},
      {"shaders", &ShaderLoadHelper::UnInit},
      {"reconnecting", Do<&NetworkLogicController::UnInitializeReconnectLogic>},
      {"the fetch of the player", &GetPlayerInfoTool::UnInitialize},
      {"net modules", &NetModuleManager::UnInitializeAllModules},
      {"logic modules", &LogicModuleManager::UnInitializeAllModules},
      {"greetings", Do<&GameEnterNoticeManager::OnReset>},
      {"network", &ResetNetwork},
      {"boxes", &MessageBoxManager::Clear},
      {"server time", &ServerTimerTool::Reset},
      {"sound", Do<&AudioTool::ClearAudio>},
      {"cool-downs", Do<&CdManager::Reset>},
      {"chat files", &ChatFileManager::Reset},
      {"the channel's data", Do<&PlayerSDKNeedData::ResetData>},
      {"the channel's answers", &SdkAnswers::ForgetPlayer},
      {"account", &ForgetAccount},
      {"settings", &ReadSettings},
      {"opening of a ladder's fight", &LadderFightVS::UnLoad},
      {"watching of fights", Do<&BattleManager::ResetFightWatchType>},
      {"loading screen", Do<&LoadingPanel::HideLoading>},
      {"the last fight", &ForgetLastFight},  // a module may have set it as it ended
      {"downloads", Do<&AssetDownloadDriver::Reset>},
      {"ping", Do<&PingManager::UnInitialize>},
      {"shipyard", Do<&ShipSceneCtrl::Reset>},
      {"honour of the ladder war", [] { UILadderWarWinnerPage::FirstOpenLadderWarWinner = true; }},
      {"scene", Do<&AssetManager::ClearCurrentScene>},
      {"listeners of the way back", [] { EventManager::TriggerEvent(CommonEvent::BackToLogin); }},
      {"listeners", &Lifelong::EndOthers},
      {"the player's data", &LoginData::EndSession},
      {"effects", Do<&EmberlinePoolManager::Clear>},
      {"copies", Do<&GameObjectPoolManager::ClearAll>},
  });
}
