#include "network/session/NetworkLogicController.h"

#include "data/settings/GameUserData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "framework/language/LanguageTool.h"
#include "framework/time/ServerTimerTool.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "network/session/QxNetUI.h"
#include "network/stats/PingManager.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/PlayerLogin.h"

namespace {
constexpr int unreadableReply = 1005, untranslatableReply = 1006;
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
  HearWithin(reconnecting, *this, &NetworkLogicController::OnSCPlayerLogin);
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
  const auto& session = NetworkDriver::Instance().Controller();
  session->SendFirst(PlayerLogin());
  InitializeHeartBeatLogic();
  session->SetSocketTimeoutLevel(SocketTimeoutLevel::Normal);
}

void NetworkLogicController::OnSCPlayerLogin(const msg::SCPlayerLogin& reply) {
  Account().login.sessionKey = reply.sessionKey;
  Account().login.isFirstCreated = reply.isFirstCreated;
  Account().playerId = reply.playerId;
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
