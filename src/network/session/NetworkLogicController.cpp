#include "network/session/NetworkLogicController.h"

#include "data/settings/GameUserData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "framework/language/LanguageTool.h"
#include "framework/time/ServerTimerTool.h"
#include "network/NetworkDriver.h"
#include "network/session/QxNetUI.h"
#include "network/stats/PingManager.h"
#include "network/Talk.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/login/views/LoginQueue.h"
#include "startup/PlayerLogin.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"

namespace {
constexpr int unreadableReply = 1005, untranslatableReply = 1006, leaveQueue = 1234;
constexpr float loadingTime = 3;

void ShowFatal(int text) { NetworkDriver::Instance().Ui().ShowFataErrorMessage(LanguageTool::GetTextNoUpdate(text)); }
}

NetworkLogicController& NetworkLogicController::Instance() {
  return NetworkDriver::Instance().node.GetOrAdd<NetworkLogicController>();
}

void NetworkLogicController::InitNetworkDriver() {
  auto& driver = NetworkDriver::Instance();
  driver.InitNetDriverUIInterface(std::make_unique<QxNetUI>());
  driver.onPause = {this, &NetworkLogicController::OnPauseCallback};
  driver.socketRequestTimeoutHandler.Add(&QxNetUI::CloseTimeoutBoxWithReply);
  driver.httpErrorPacketCallback = [&driver](const NetPacket& packet) {
    if (const auto* error = packet.message.As<msg::ErrorMessage>()) driver.Ui().ShowNetErrorMessage(error->msg);
  };
  driver.httpMsgFormatErrorCallback = [] { ShowFatal(unreadableReply); };
  driver.httpTranslateErrorCallback = [] { ShowFatal(untranslatableReply); };
  driver.httpTimeOutCallback = {this, &NetworkLogicController::HttpTimeOut};
}

void NetworkLogicController::InitializeReconnectLogic() {
  PingManager::Instance().UnInitialize();
  if (isReconnectLogicInitialized()) return;
  auto& driver = NetworkDriver::Instance();
  const Callback<void(int)> connected(this, &NetworkLogicController::OnSocketConnectCallback);
  driver.socketLoginCallback.Add(connected);
  reconnecting.Add([&driver, connected] { driver.socketLoginCallback.Remove(connected); });
  reconnecting.Add([this] {
    loginPatience.Stop();
    LeaveQueue();  // its box would cover the login
  });
  HearWithin(reconnecting, *this, &NetworkLogicController::OnSCPlayerLogin);
  HearWithin(reconnecting, *this, &NetworkLogicController::OnSCServerFull);
  HearWithin(reconnecting, *this, [this](const msg::SCNotifyPlayer2Login&) { LogInAgain(); });
  HearWithin(reconnecting, *this, [this](const msg::ErrorMessage& refusal) {
    if (refusal.opcode != msg::SCPlayerLogin::Id) return;
    loginPatience.Stop();
    const bool hasBox = refusal.type == 2 || refusal.type == 3;  // that leads on; a tip does not
    if (!hasBox) NetworkDriver::Instance().ShowNetReConnectBox("", false);
  });
  HearWithin(reconnecting, *this, &NetworkLogicController::OnSCHeartBeat);
}

void NetworkLogicController::InitializeHeartBeatLogic() {
  const auto beat = [sent = lastHeatBeatRequestTime](SocketTool& line) {
    const int64_t now = ServerTimerTool::ClientUtcJavaTime();
    line.SendMessage(msg::CSHeartBeat{.clientTime = now});
    *sent = now;
  };
  const auto& session = NetworkDriver::Instance().Controller();
  if (session) session->SetHeartBeatCallback(beat);
}

void NetworkLogicController::OnSCHeartBeat(const msg::SCHeartBeat& beat) {
  ServerTimerTool::Reset();
  ServerTimerTool::CorrectTime(beat.serverTime);
  const int64_t sent = lastHeatBeatRequestTime->exchange(-1);
  if (sent > 0) PingManager::Instance().OnPingTimeUpdate(ServerTimerTool::ClientUtcJavaTime() - sent);
}

// Without a line there is nothing to tell later: by then the player is back.
void NetworkLogicController::OnPauseCallback(bool paused) {
  if (NetworkDriver::Instance().SocketIsConnected()) Tell(msg::CSFront{.isFront = !paused});
}

void NetworkLogicController::OnSocketConnectCallback(int ret) {
  if (ret != 0) return;  // the driver shows what became of it
  GameMain::OnNetworkReconnect();
  InitializeReconnectLogic();
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", true, loadingTime);
  LogInAgain();
  InitializeHeartBeatLogic();
  NetworkDriver::Instance().SetSocketTimeoutLevel(SocketTimeoutLevel::Normal);
}

void NetworkLogicController::LogInAgain() {
  LeaveQueue();
  msg::CSPlayerLogin login = PlayerLogin();
  login.sdkAppVersionName.clear();  // told once, as the game is entered
  NetworkDriver::Instance().Controller()->SendFirst(login);
  loginPatience.Stop();
  loginPatience = Run(OfferNewLine());
}

Routine NetworkLogicController::OfferNewLine() {
  co_await RealSeconds(static_cast<float>(Questions::patience));
  auto& driver = NetworkDriver::Instance();
  if (driver.SocketIsConnected()) driver.ShowNetReConnectBox("", false);
}

// After a restart everybody comes back at once. Below 0 there is no place in the queue either.
void NetworkLogicController::OnSCServerFull(const msg::SCServerFull& reply) {
  loginPatience.Stop();
  auto& driver = NetworkDriver::Instance();
  driver.SetSocketReceiveTimeOut(patienceInQueue);
  MessageBox box{.title = T("Tip"), .callback = [](int) { GameMain::BackToLogin(); }, .destorySame = true};
  if (reply.ranking < 0) {
    driver.shieldBoxOnce = true;  // it closes the line now
    box.content = T("Server_Busy_Tips");
  } else {
    placeInQueue = std::min<int>(placeInQueue.value_or(reply.ranking), reply.ranking);
    box.content =
        T("PlayerListNum", *placeInQueue) + "\n" + T("WaitTime", LoginQueue::GetWaitTimeByRanking(reply.ranking));
  }
  queueBox = MessageBoxManager::CreateServerFullBox(box);
  if (queueBox && reply.ranking >= 0) queueBox->SetConfirmButtonText(LanguageTool::GetTextNoUpdate(leaveQueue));
}

void NetworkLogicController::LeaveQueue() {
  if (const auto box = std::exchange(queueBox, nullptr)) Destroy(&box->node);
  if (std::exchange(placeInQueue, std::nullopt)) NetworkDriver::Instance().SetSocketReceiveTimeOut(patienceInGame);
}

void NetworkLogicController::OnSCPlayerLogin(const msg::SCPlayerLogin& reply) {
  loginPatience.Stop();
  LeaveQueue();
  Account().login.sessionKey = reply.sessionKey;
  Account().login.isFirstCreated = reply.isFirstCreated;
  GetPlayerInfoTool::Initialize();
  GetPlayerInfoTool::Reset();
  AutoChessManager::Ins().ClearManager();
  SceneManager::RequestBack2PreScene();
  onSocketReconnect();
}

void NetworkLogicController::HttpTimeOut() {
  GameConfig& config = GameConfig::Instance();
  const std::string address = config.isDefaultAddress ? config.ServerAlternateAddress() : config.ServerAddress();
  if (address.empty()) return;
  NetworkDriver::Instance().SetServerUrl(address);
  config.isDefaultAddress = !config.isDefaultAddress;
}
