#include "startup/stages/StageLogin.h"

#include "assets/AssetManager.h"
#include "assets/BundleUtil.h"
#include "assets/TableBundle.h"
#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/Template.h"
#include "features/chat/history/ChatFileManager.h"
#include "features/collections/DressingRoomData.h"
#include "framework/audio/AudioTool.h"
#include "framework/storage/DataSave.h"
#include "network/NetworkDriver.h"
#include "network/session/ErrorMessageHandle.h"
#include "network/stats/PingManager.h"
#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "render/tools/ShaderLoadHelper.h"
#include "scene/SceneManager.h"
#include "startup/device/PerformanceManager.h"
#include "startup/device/PictureSettings.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/loading/CountDown.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/login/LoginLogicPrepair.h"
#include "startup/login/views/LoginAcount.h"
#include "startup/login/views/LoginUILogic.h"
#include "startup/login/views/UIServer.h"
#include "startup/LoginLife.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/patches/InjectFixTools.h"
#include "startup/scripts/ILRTInstance.h"
#include "startup/SystemMessageHandler.h"
#include "startup/updates/CheckVersionUILogic.h"
#include "startup/updates/DownloadFolder.h"
#include "tables/TableDataManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

static constexpr const char* viewPath = "restobundle/UI/LoginUILogic";

void StageLogin::OnInit() {
  auto& logic = logicManager;
  logic.InitState();
  logic.LoadLoginUI = {this, &StageLogin::LoadLoginUIBundle};
  logic.DestroyLoginUI = {this, &StageLogin::DestroyLoginUI};
  logic.OnSDKLogin = {this, &StageLogin::OnSDKLogin};
  logic.OnPCQRLogin = [this] { PlatformSDK::OnQRLogin(&logicManager); };
  logic.OnGameLogin = {this, &StageLogin::OnGameLogin};
  logic.OnLoginFailed = {this, &StageLogin::OnLoginFailed};
  logic.PrepareData = {this, &StageLogin::PrepareData};
  logic.OnGetServerList = {this, &StageLogin::OnGetServerList};
  logic.OnGetServerListFailed = {this, &StageLogin::OnGetServerListFailed};
  logic.OnEnterGame = {this, &StageLogin::OnEnterGame};
  logic.OnConnectSuccess = {this, &StageLogin::OnConnectSuccess};
  logic.OnServerFull = {this, &StageLogin::OnServerFull};
  logic.OnQueueFinish = {this, &StageLogin::OnQueueFinish};
  logic.OnCreatePlayer = {this, &StageLogin::OnCreatePlayer};
  logic.OnEnterGameSuccess = {this, &StageLogin::OnEnterGameSuccess};
  logic.OnGetPlayerInfoBegin = {this, &StageLogin::OnGetPlayerInfoBegin};
  logic.OnGetPlayerInfoSuccess = {this, &StageLogin::OnGetPlayerInfoSuccess};
}

void StageLogin::OnEnter() {
  hadStart = false;
  ++starts;
  if (auto* loading = LoadingPanel::Instance()) loading->DestroyInstance();
  for (Node* manager : std::exchange(managers, {})) DestroyNow(manager);
  CountDown::DestoryInstance();
}

void StageLogin::OnUpdate() {
  if (std::exchange(hadStart, true)) return;
  logicManager.isCheckVersionOver = false;
  logicManager.SwitchState(LoginLogicType::Prepair);
}

void StageLogin::OnLeave() {
  logicManager.StopStateManager();
  const auto* next = Manager()->ChangingToStage();
  DestroyLoginUI(!next || next->Type() != StageType::CG);
}

// --- the view

bool StageLogin::LoadLoginUIBundle() {
  DestroyLoginUI(false);
  const auto view = AssetManager::Instance().LoadAssetImmediately<Template>(viewPath);
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  const bool failedBefore = std::exchange(viewHasFailed, !view || !panel);
  if (viewHasFailed) {
    Log::Error(
        "The failure of loading the login UI may be a problem with external resource files, delete all external data "
        "for self -rescue");
    LoginLogicPrepair::Recover(failedBefore);
    return false;
  }
  Node& node = Copy(*view, panel);
  node.SetName("LoginUILogic");
  loginUI = &node.GetOrAdd<LoginUILogic>();
  loginUI->Init(*this);
  BindView();
  return true;
}

// These hooks do nothing while there is no view.
void StageLogin::BindView() {
  LoginUILogic* view = loginUI;
  logicManager.OnShowCheckVersionUI = {view, &LoginUILogic::ShowCheckVersionUI};
  logicManager.GetCheckVersionUILogic = {view, &LoginUILogic::GetCheckVersionUILogic};
  logicManager.OnShowStartGameUI = {view, &LoginUILogic::ShowStartGameUI};
  logicManager.AfterLoginShowLoginGameButtn = {view, &LoginUILogic::OpenLoginButton};
  logicManager.OnGetRandomPlayerName = {view, &LoginUILogic::RefreshCreateHeroRandomName};
}

void StageLogin::DestroyLoginUI(bool hideMask) {
  if (loginUI) {
    DestroyNow(&loginUI->node);
    AssetManager::Instance().UnloadAsset(viewPath);
  }
  if (hideMask) HideLoginMask();
}

// --- the account

void StageLogin::OnSDKLogin() {
  if (SDKChannels::IsYYBSDK()) {
    PlatformSDK::OnYYBInitSuccess(&logicManager);
  } else {
    PlatformSDK::Login(&logicManager);
  }
}

void StageLogin::OnGameLogin() {
  if (loginUI) loginUI->ShowLoginUI({this, &StageLogin::ReplyGameLogin});
}

void StageLogin::OnLoginFailed(const std::string& message) {
  if (!loginUI) return;
  LoginAcount& page = loginUI->AccountPage();
  if (!page.IsOpen()) OnGameLogin();
  page.ShowLoginError(message);
}

// --- tables and managers

// There is no game without tables. No download mends the package, so none is offered for its copy.
static bool CheckTables() {
  const auto file = BundleUtil::GetBundleAbsPath("TableData.ab");
  const auto checked = TableBundle::Check(file);
  if (checked) return true;
  Log::Error("the tables in {} cannot be read: {}", file, checked.error());
  if (file.starts_with(DownloadFolder::Installed())) {
    LoginLogicPrepair::OfferFreshDownload();
  } else {
    CheckVersionUILogic::DamagedPackageBox([] { TheEngine().Quit(); });
  }
  return false;
}

void StageLogin::PrepareData() {
  beginInitDataTime = TheClock().Real();
  if (!CheckTables()) return;
  ShaderLoadHelper::InitConfig();
  CoroutineManager::Instance().Run(LoadTables(starts));
}

// They are read on other threads. Those of an earlier start belong to nobody, but must have ended before these begin.
Routine StageLogin::LoadTables(int start) {
  const auto whenLoaded = [this, start] {
    if (start == starts && GetLoginState() == LoginLogicType::CheckVersion) PrepareManagerInstances();
  };
  while (start == starts && !TableDataManager::Init("TableData", true, whenLoaded)) co_await NextFrame();
}

void StageLogin::PrepareManagerInstances() { AssetManager::Instance().Run(LoadManagerInstances()); }

Routine StageLogin::LoadManagerInstances() {
  for (const std::string name : {"GuideManager", "PlotEpisodeManager", "Loading", "PlotClipManager"}) {
    const auto manager = AssetManager::Instance().LoadAssetImmediately<Template>("restobundle/Managers/" + name);
    if (!manager) continue;
    managers.emplace_back(Copy(*manager, Find("/GameMain/Canvas")));
    managers.back()->SetName(name);
  }
  co_await NextFrame();
  if (GetLoginState() == LoginLogicType::CheckVersion) AfterManagerInit();
}

void StageLogin::AfterManagerInit() {
  Log::Info("CallBack Time: {:.3f}", TheClock().Real() - beginInitDataTime);
  // Not before the tables, which say whether there shall be patches.
  CoroutineManager::Instance().Run(InjectFixTools::LoadPatchBytes());
  CoroutineManager::Instance().Run(ILRTInstance::Instance().LoadHotFixAssembly());
  Role().Init();
  DressingRoomData::Instance().InitData();
  PictureSettings::ApplyAfterLogin(!GameMain::isSDKLogin);
  if (!SDKChannels::IsDizaRoriRi()) AnnounceManager::Instance().AutoOpenLoginAnnounce();
  AudioTool::Instance().LoadAndPlayBackgroundMusic(GetPlayerInfoTool::loginMusic);
  logicManager.OnShowStartGameUI();
  logicManager.SwitchState(LoginLogicType::ServerList);
}

// --- the server

void StageLogin::OnGetServerList() {
  if (loginUI) loginUI->ShowServerUI({this, &StageLogin::ReplyGetServerList});
}

// What the page shows may be the servers and roles of the account before. Without the box, its button asks again.
void StageLogin::OnGetServerListFailed() {
  if (loginUI) loginUI->ClosePages();
  const auto again = [this](int button) {
    if (button == 1) AskForServersAgain();
  };
  MessageBoxManager::CreateMessageBox({.title = T(LoginText::Notice),
                                       .content = T(LoginText::NoServerList),
                                       .callback = again,
                                       .boxType = BoxType::TwoButtom});
}

void StageLogin::AskForServersAgain() {
  if (GetLoginState() == LoginLogicType::ServerList) logicManager.SwitchState(LoginLogicType::ServerList);
}

void StageLogin::OnEnterGame() {
  if (const auto server = Account().choosedServerInfo()) {
    DataSave::Instance().SetValue("ChoosedSeverGlobleID", fmt::to_string(server->gid));
  }
  if (loginUI) loginUI->ClickLoginGameButton({this, &StageLogin::ReplyEnterGame});
}

bool StageLogin::LoginWaitTimeOut() const {
  return !tLastLoginTime || TheClock().Real() - *tLastLoginTime > static_cast<double>(tLoginWaitTime);
}

void StageLogin::ReplyEnterGame() {
  if (!LoginWaitTimeOut()) {
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Request_Frequently_Tips")});
    return;
  }
  tLastLoginTime = TheClock().Real();
  logicManager.ReplyEnterGame();
}

void StageLogin::OnConnectSuccess() {
  ErrorMessageHandle::RegistNetErrorHandler();
  SystemMessageHandler::RegistNetSystemMsgHandler();
  PingManager::Instance().Initialize(Account().choosedServerInfo()->ip);
  PingManager::Instance().Begin();
}

void StageLogin::OnServerFull(int pRanking) {
  if (pRanking >= 0) {
    tLoginWaitTime = LOGIN_WAIT_TIME_INITIAL;
    tLastLoginTime.reset();
    if (!loginUI) return;
    if (loginUI->IsLoginQueueActive()) return loginUI->RefreshQueueUI(pRanking);
    return loginUI->ShowQueueUI(pRanking, {this, &StageLogin::ReplyLeaveQueue});
  }
  tLoginWaitTime *= 2;
  NetworkDriver::Instance().shieldBoxOnce = true;
  MessageBoxManager::CreateServerFullBox(
      {.title = T("Tip"), .content = T("Server_Busy_Tips"), .callback = [](int) { GameMain::BackToLogin(); }});
}

void StageLogin::OnQueueFinish() {
  if (loginUI) loginUI->CloseQueueUI();
  logicManager.SwitchState(LoginLogicType::EnterGame);
}

void StageLogin::ReplyLeaveQueue() {
  if (loginUI) loginUI->CloseQueueUI();
  logicManager.ReplyLeaveQueue();
}

// --- the player

// The role begins with the end of its id as its name; the player chooses another one in the game.
void StageLogin::OnCreatePlayer() {
  const std::string id = fmt::to_string(Me().playerId);
  ReplyCreatePlayer(0, id.substr(id.size() - std::min<size_t>(id.size(), 12)));
}

void StageLogin::OnEnterGameSuccess() {
  LogicModuleManager::InitializeAllModules();
  NetModuleManager::InitializeAllModules();
}

void StageLogin::OnGetPlayerInfoBegin(Callback<void()> onComplete) {
  GetPlayerInfoTool::Initialize();
  GetPlayerInfoTool::Reset();
  onComplete();
}

void StageLogin::OnGetPlayerInfoSuccess() {
  Log::Info("Login Get Player Info Success");
  if (auto* performance = PerformanceManager::Instance()) performance->SetIsLaunch(true);
  Log::Info("Send back2PreScne to server.");
  SceneManager::RequestBack2PreScene();
  Guarded("chat files", &ChatFileManager::CheckChatFiles);
  logicManager.SwitchState(LoginLogicType::None);
}
