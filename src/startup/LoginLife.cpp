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
#include "features/home_land/scene/HomeLandCameraController.h"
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
#include "render/cameras/CameraTools.h"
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
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/Sleepers.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"

namespace {
void ForgetPages() {
  if (!PageManager::Exists()) return;
  The<Sleepers>().CloseAll();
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

void TellOfNewConnection() { EventManager::TriggerEvent(CommonEvent::On_ReconnectNet); }
void ForgetLastFight() { NetSceneReference::Instance().lastFightType = BattleSkipType::Town; }
void ForgetActivityJumps() { Data<ActivityStaticData>().ClearStaticData(); }

void FollowPlayerAgain() {
  if (auto* guster = CameraGuster::Instacne()) guster->ResetToFollowCameraImmeditaly();
  if (auto* camera = CameraController::Instance()) camera->SwitchCameraModel(ControlCameraModel::Default);
}

// Over the player's home. As it arrives it would open a page there.
void EndFlight() {
  const Node* camera = CameraTools::Instance().homelandOverviewCamera;
  if (auto* flight = camera ? camera->Get<HomeLandCameraController>() : nullptr) flight->ResetParameters();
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

using Action = void (*)();
enum Since { Always, Login, LetIn };  // logic modules begin with the login, net modules once the server lets one in

struct Row {
  const char* what;
  Since since;
  Action login, connection, wayBack;
};

// All that begins and ends with a login, in the order in which it does. What is not here: errors, system messages and
// the ping begin with the connection (StageLogin), what the world needs with its stage (StageWorld), the greetings in
// the first scene (SceneBase); and GetPlayerInfoTool asks who the player is. What only hears and remembers is a
// `LoginData`, and enters itself.
constexpr Row rows[] = {
    // what, since when, at the login, over a new connection, on the way back to the login
    {"drift bottles", Always, {}, &DriftBottleBasePage::UnloadSceneForce, &DriftBottleBasePage::UnloadSceneForce},
    {"listeners of the connection", Always, {}, &TellOfNewConnection, &TellOfNewConnection},
    {"greetings", Always, {}, Do<&GameEnterNoticeManager::OnReset>, Do<&GameEnterNoticeManager::OnReset>},
    {"opening of a ladder's fight", Always, {}, &LadderFightVS::UnLoad, &LadderFightVS::UnLoad},
    {"match of auto-chess", Always, {}, {}, [] { AutoChessManager::Ins().ClearManager(); }},
    {"flight over the home", Always, {}, {}, &EndFlight},
    {"performance", Always, {}, {}, &EndLaunch},
    {"shaders", Always, {}, {}, &ShaderLoadHelper::UnInit},
    {"reconnecting", Always, {}, {}, Do<&NetworkLogicController::UnInitializeReconnectLogic>},
    {"the fetch of the player", Always, {}, {}, &GetPlayerInfoTool::UnInitialize},

    {"battles", LetIn, Do<&BattleManager::Initialize>, {}, Do<&BattleManager::Uninitialize>},
    {"the player's data", LetIn, &LoginData::BeginSession, {}, &LoginData::StopListening},
    {"settings", LetIn, &GameSettingData::RegitisterSettingSocket, {}, &GameSettingData::UnRegisterSettingSocket},
    {"use of things", LetIn, {}, {}, &BagLogic::NetUnRegister},
    {"talks of computer-run members",
     LetIn,
     Do<&TeamTaskRobotBubbleManager::Initialize>,
     {},
     Do<&TeamTaskRobotBubbleManager::Uninitialize>},
    {"scenes", LetIn, Do<&NetSceneReference::RegistHandler>, {}, Do<&NetSceneReference::UnRegistHandler>},
    {"news of titles", LetIn, Do<&NewTitleEffectManager::Initialize>, {}, Do<&NewTitleEffectManager::Unitialize>},
    {"links in chats", LetIn, Do<&ChatLinks::Listen>, {}, [] { ChatLinks::Instance().Lasting().End(); }},
    {"automatic play", LetIn, Do<&LogicBotManager::RegistHandler>, &StopBot, Do<&LogicBotManager::UnregisterHandler>},
    {"what was opened", LetIn, Do<&ModuleOpenStateRecorder::Init>, {}, Do<&ModuleOpenStateRecorder::UnInit>},
    {"red points", LetIn, Do<&RedPointTips::Init>, {}, Do<&RedPointTips::UnInit>},
    {"timers", LetIn, Do<&TimerManager::Init>, {}, Do<&TimerManager::Shutdown>},
    {"frame rates", LetIn, Do<&FPSMonitorManager::Init>, {}, Do<&FPSAnalysis::RemoveTimer>},
    {"measures of the network", LetIn, Do<&NetStatManager::RegistHandler>, {}, &EndMeasures},
    {"recordings of fights", LetIn, Do<&FightReplayManager::Initialize>, {}, Do<&FightReplayManager::UnInitialize>},
    {"greetings of pages", LetIn, Do<&GameEnterNoticeManager::Init>, {}, Do<&GameEnterNoticeManager::Uninit>},
    {"auto-chess",
     LetIn,
     [] { AutoChessManager::Ins().RegisterNet(); },
     {},
     [] { AutoChessManager::Ins().UnRegisterNet(); }},
    {"ladder war", LetIn, [] { Ask(msg::CSLadderWarBaseInfo{}); }, Do<&LadderCompetitionManager::ForgetPairing>,
     [] { UILadderWarWinnerPage::FirstOpenLadderWarWinner = true; }},
    {"rows of lists", LetIn, {}, {}, Do<&ResourceManager::UnInitPool>},
    {"partners", LetIn, &PartnerData::CSGetInvitePartner, {}, {}},

    {"voices", Login, Do<&CommonAudioManager::Init>, Do<&CommonAudioManager::UnloadAllResources>,
     Do<&CommonAudioManager::UnInit>},
    {"conditions", Login, &QxCommonConditionLogic::CustomInitializeLogic,
     &QxCommonConditionLogic::CustomInitializeLogic, &QxCommonConditionLogic::UnInit},
    {"pages", Login, {}, &ForgetPages, &ForgetPagesOfAccount},
    {"what hangs over the scene", Login, {}, Do<&SceneUIManager::ClearAllUI>, {}},
    {"news of fight power", Login, Do<&FightPowerEffectManager::InitializeFightPowerListener>,
     Do<&FightPowerEffectManager::DoReset>, &EndNewsOfFightPower},
    {"news of features", Login, Do<&NewFuncOpenEffectManager::Initialize>, Do<&NewFuncOpenEffectManager::DoReset>,
     Do<&NewFuncOpenEffectManager::Unitialize>},
    {"effects on the screen", Login, {}, &UIEffectManager::Clear, &UIEffectManager::Clear},
    {"trips", Login, &BeginTrips, &BeginTrips, Do<&AutoPathManager::UnInit>},
    {"guides", Login, {}, &GuideManagerBase::Uninitialize, &GuideManagerBase::Uninitialize},
    {"how far one sees", Login, &SceneExtraData::Init, {}, {}},
    {"NPCs of tasks", Login, Do<&SceneNpcExtraData::RebuildNpcExtraDataCache>, {}, {}},
    {"resources of tasks", Login, Do<&SceneResourceExtraData::RebuildResExtraData>, {}, {}},
    {"scene objects", Login, {}, &GameObjManager::DestoryAll, &GameObjManager::DestoryAll},
    {"models of scene objects", Login, {}, Do<&ViewObjectPoolStrategy::Destroy>, Do<&ViewObjectPoolStrategy::Destroy>},
    {"switches", Login, Do<&SwitchManager::Initialize>, Do<&SwitchManager::DoReset>, Do<&SwitchManager::UnInitialize>},
    {"ladder", Login, {}, [] { LadderManager::Instance().ResetState(true); }, {}},
    {"plots and dialogs", Login, Do<&PlotManager::Init>, Do<&PlotManager::DoReset>, Do<&PlotManager::UnInit>},
    {"comments on plots", Login, Do<&BulletManager::Register>, {}, &EndComments},
    {"tasks", Login, {}, &ResetTasks, {}},
    {"wanted players", Login, {}, [] { Data<BountyHuntData>().ForgetLists(); }, {}},
    {"arrests", Login, {}, Do<&BountyHuntManager::DoReset>, {}},
    {"reputation", Login, {}, [] { ReputationManager::Instance().Reset(); }, {}},
    {"daily activities", Login, {}, [] { DailyActivityManager::Instance().Reset(); }, {}},
    {"queues of actions", Login, {}, Do<&ActionQueueManager::ClearAllQueues>, Do<&ActionQueueManager::ClearAllQueues>},
    {"the screen's notch", Login, Do<&NotchScreenManager::Init>, {}, Do<&NotchScreenManager::UnInit>},
    {"the notch's size", Login, Do<&NotchScreenManager::RequestNotchScreenInfo>, {}, {}},
    {"team", Login, {}, &ForgetTeam, {}},

    {"shipyard", Always, {}, Do<&ShipSceneCtrl::Reset>, Do<&ShipSceneCtrl::Reset>},
    {"camera", Always, {}, &FollowPlayerAgain, &FollowPlayerAgain},
    {"the last fight", Always, {}, &ForgetLastFight, &ForgetLastFight},
    {"activities", Always, {}, &ForgetActivityJumps, {}},
    {"network", Always, {}, {}, &ResetNetwork},
    {"boxes", Always, {}, {}, &MessageBoxManager::Clear},
    {"tips", Always, {}, {}, Do<&GlobalLazyMessageManager::Clear>},
    {"server time", Always, {}, {}, &ServerTimerTool::Reset},
    {"sound", Always, {}, {}, Do<&AudioTool::ClearAudio>},
    {"cool-downs", Always, {}, {}, Do<&CdManager::Reset>},
    {"chat files", Always, {}, {}, &ChatFileManager::Reset},
    {"the channel's data", Always, {}, {}, Do<&PlayerSDKNeedData::ResetData>},
    {"the channel's answers", Always, {}, {}, &SdkAnswers::ForgetPlayer},
    {"account", Always, {}, {}, &ForgetAccount},
    {"settings", Always, {}, {}, &ReadSettings},
    {"watching of fights", Always, {}, {}, Do<&BattleManager::ResetFightWatchType>},
    {"loading screen", Always, {}, {}, Do<&LoadingPanel::HideLoading>},
    {"downloads", Always, {}, {}, Do<&AssetDownloadDriver::Reset>},
    {"ping", Always, {}, {}, Do<&PingManager::UnInitialize>},
    {"scene", Always, {}, {}, Do<&AssetManager::ClearCurrentScene>},
    {"what goes on without a page", Always, {}, {}, [] { CoroutineManager::Instance().StopAll(); }},
    {"listeners of the way back", Always, {}, {}, [] { EventManager::TriggerEvent(CommonEvent::BackToLogin); }},
    {"listeners", Always, {}, {}, &Lifelong::EndOthers},
    {"the player's data", Always, {}, {}, &LoginData::EndSession},
    {"effects", Always, {}, {}, Do<&EmberlinePoolManager::Clear>},
    {"copies", Always, {}, {}, Do<&GameObjectPoolManager::ClearAll>},
};

std::set<Since> begun{Always};

void Take(Action Row::* column, const std::set<Since>& which) {
  for (const Row& row : rows)
    if (row.*column && which.contains(row.since)) TakeTurns({{row.what, row.*column}});
}
void Begin(Since since) {
  if (begun.insert(since).second) Take(&Row::login, {since});
}
void End(Since since) {
  if (begun.erase(since) > 0) Take(&Row::wayBack, {since});
}
}

void LogicModuleManager::InitializeAllModules() { Begin(Login); }
void LogicModuleManager::ResetAllModules() {
  auto modules = begun;
  modules.erase(Always);
  Take(&Row::connection, modules);
}
void LogicModuleManager::UnInitializeAllModules() { End(Login); }
bool LogicModuleManager::IsInitialized() { return begun.contains(Login); }

void NetModuleManager::InitializeAllModules() { Begin(LetIn); }
void NetModuleManager::UnInitializeAllModules() { End(LetIn); }
bool NetModuleManager::IsInitialized() { return begun.contains(LetIn); }

void LoginLife::GoOn() { Take(&Row::connection, std::set(begun)); }
void LoginLife::End() { Take(&Row::wayBack, std::exchange(begun, {Always})); }
