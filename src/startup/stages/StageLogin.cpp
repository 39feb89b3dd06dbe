#include "startup/stages/StageLogin.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Template.h"
#include "framework/audio_input/AudioTool.h"
#include "network/modules/LogicModuleManager.h"
#include "network/modules/NetModuleManager.h"
#include "network/NetworkDriver.h"
#include "network/session/ErrorMessageHandle.h"
#include "network/session/NetworkLogicController.h"
#include "network/stats/PingManager.h"
#include "network/Talk.h"
#include "startup/assets/AssetManager.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/login/LoginLogicCreatePlayer.h"
#include "startup/login/LoginLogicEnterGame.h"
#include "startup/login/LoginLogicGameLogin.h"
#include "startup/login/LoginLogicServerList.h"
#include "startup/login/LoginUILogic.h"
#include "startup/SystemMessageHandler.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "tables/TableDataManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

static constexpr const char* viewPath = "restobundle/UI/LoginUILogic";

void StageLogin::OnInit() {
  auto& logic = logicManager;
  logic.InitState();
  logic.LoadLoginUI = {this, &StageLogin::LoadLoginUIBundle};
  logic.DestroyLoginUI = {this, &StageLogin::DestroyLoginUI};
  logic.OnGameLogin = {this, &StageLogin::OnGameLogin};
  logic.OnLoginFailed = {this, &StageLogin::OnLoginFailed};
  logic.PrepareData = {this, &StageLogin::PrepareData};
  logic.OnConnectSuccess = {this, &StageLogin::OnConnectSuccess};
  logic.OnServerFull = {this, &StageLogin::OnServerFull};
  logic.OnQueueFinish = {this, &StageLogin::OnQueueFinish};
  logic.OnCreatePlayer = {this, &StageLogin::OnCreatePlayer};
  logic.OnGetPlayerInfoBegin = {this, &StageLogin::OnGetPlayerInfoBegin};
  logic.OnGetPlayerInfoSuccess = {this, &StageLogin::OnGetPlayerInfoSuccess};
  logic.OnEnterGameSuccess = [] {
    LogicModuleManager::InitializeAllModules();
    NetModuleManager::InitializeAllModules();
  };
  // The view comes and goes during the login; what is asked of it without one has no effect.
  const auto show = [this](void (LoginUILogic::*operation)()) {
    return [this, operation] {
      if (loginUI) (loginUI.Get()->*operation)();
    };
  };
  logic.OnShowCheckVersionUI = show(&LoginUILogic::ShowCheckVersionUI);
  logic.OnShowStartGameUI = show(&LoginUILogic::ShowStartGameUI);
  logic.AfterLoginShowLoginGameButtn = show(&LoginUILogic::OpenLoginButton);
  logic.OnGetServerList = show(&LoginUILogic::ShowServerUI);
  logic.GetCheckVersionUILogic = [this] { return loginUI ? loginUI->GetCheckVersionUILogic() : nullptr; };
}

void StageLogin::OnUpdate() {
  if (std::exchange(hadStart, true)) return;
  ++starts;
  logicManager.isCheckVersionOver = false;
  logicManager.SwitchState(LoginLogicType::Prepair);
}

void StageLogin::OnLeave() {
  scenes.End();
  logicManager.StopStateManager();
  const auto* next = Manager()->ChangingToStage();
  DestroyLoginUI(!next || next->Type() != StageType::CG);
}

bool StageLogin::LoadLoginUIBundle() {
  DestroyLoginUI(false);
  const auto view = AssetManager::Instance().LoadAssetImmediately<Template>(viewPath);
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  if (!view || !panel) {
    Log::Error(
        "The failure of loading the login UI may be a problem with external resource files, delete all external data "
        "for self -rescue");
    AssetDownloadDriver::DeleteAllDownloadFiles();
    Manager()->ChangeStage(StageType::CG);
    return false;
  }
  Node& node = Copy(*view, panel);
  node.SetName("LoginUILogic");
  loginUI = &node.GetOrAdd<LoginUILogic>();
  loginUI->Init(*this);
  return true;
}

void StageLogin::DestroyLoginUI(bool hideMask) {
  if (loginUI) {
    DestroyNow(&loginUI->node);
    loginUI = nullptr;
    AssetManager::Instance().UnloadAsset(viewPath);
  }
  if (hideMask) HideLoginMask();
}

void StageLogin::OnGameLogin() {
  HideLoginMask();
  if (loginUI) loginUI->ShowLoginUI();
}

void StageLogin::OnLoginFailed(const std::string& message) {
  OnGameLogin();
  if (loginUI) loginUI->ShowLoginError(message);
}

void StageLogin::ReplyGameLogin(const std::string& userName, const std::string& passWord) {
  if (auto* state = dynamic_cast<LoginLogicGameLogin*>(logicManager.GetState(LoginLogicType::GameLogin))) {
    state->ReplyGameLogin(userName, passWord);
  }
}

void StageLogin::ReplyGetServerList(int64_t serverGlobalId) {
  if (auto* state = dynamic_cast<LoginLogicServerList*>(logicManager.GetState(LoginLogicType::ServerList))) {
    state->ReplyGetServerList(serverGlobalId);
  }
}

void StageLogin::ReplyEnterGame() {
  const double now = TheClock().unscaledTime;
  if (now - lastLoginTime <= static_cast<double>(loginWaitTime)) {
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Request_Frequently_Tips")});
    return;
  }
  lastLoginTime = now;
  if (auto* state = dynamic_cast<LoginLogicServerList*>(logicManager.GetState(LoginLogicType::ServerList))) {
    state->ReplyEnterGame();
  }
}

// The tables are read on other threads. Those that come after a return to the login belong to nobody.
void StageLogin::PrepareData() {
  const int start = starts;
  const auto loaded = TableDataManager::Init("TableData", true, [this, start] {
    if (start == starts && GetLoginState() == LoginLogicType::CheckVersion) {
      Guarded("the managers", [this] { AfterManagerInit(); });
    }
  });
  if (!loaded) Log::Error("the tables: {}", loaded.error());
}

void StageLogin::AfterManagerInit() {
  Role().Init();
  NOT_BUILT("stored settings, the guide and the story managers before the first server list");
  AudioTool::Instance().LoadAndPlayBackgroundMusic("BGM-QX");
  logicManager.OnShowStartGameUI();
  logicManager.SwitchState(LoginLogicType::ServerList);
}

void StageLogin::OnConnectSuccess() {
  const auto& server = Account().login.choosedServerInfo;
  PingManager::Instance().Initialize(server->ip);
  PingManager::Instance().Begin();
  ErrorMessageHandle::RegistNetErrorHandler();
  SystemMessageHandler::RegistNetSystemMsgHandler();
  // Whoever the server takes into a scene is in the game.
  scenes.End();
  HearWithin(scenes, *this, [this](const msg::SCScenePreEnter&) { Manager()->ChangeStage(StageType::World); });
}

void StageLogin::OnServerFull(int ranking) {
  if (ranking >= 0) {
    loginWaitTime = 3;
    lastLoginTime = -1e9;
    if (loginUI) loginUI->ShowQueueUI(ranking);
    return;
  }
  loginWaitTime *= 2;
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
  if (auto* state = dynamic_cast<LoginLogicEnterGame*>(logicManager.GetState(LoginLogicType::EnterGame))) {
    state->ReplyLeaveQueue();
  }
}

// The role begins with the end of its id as its name; the player chooses another one in the game.
void StageLogin::OnCreatePlayer() {
  std::string name = fmt::to_string(Account().login.playerId);
  if (name.size() > 11) name = name.substr(name.size() - std::min<size_t>(name.size(), 12));
  if (auto* state = dynamic_cast<LoginLogicCreatePlayer*>(logicManager.GetState(LoginLogicType::CreatePlayer))) {
    state->ReplayCreatePlayer(0, name);
  }
}

void StageLogin::OnGetPlayerInfoBegin(Callback<void()> then) {
  GetPlayerInfoTool::Initialize();
  GetPlayerInfoTool::Reset();
  then();
}

void StageLogin::OnGetPlayerInfoSuccess() {
  Log::Info("Login Get Player Info Success");
  Tell(msg::CSScenePreEnter{});
  Log::Info("Send back2PreScne to server.");
  logicManager.SwitchState(LoginLogicType::None);
}
