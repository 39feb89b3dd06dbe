/*
 * Sends the player login over the socket and handles its two answers. Success stores the session
 * key and player id and moves on; a full server puts the player in a queue, which ends by the
 * server's notice or by leaving. The receive timeout belongs to the shared driver, so it is
 * switched when the queue begins and switched back in `ReceiveSCNotifyPlayer2Login` and
 * `ReplyLeaveQueue`.
 */
#include "startup/login/LoginLogicEnterGame.h"

#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/social_zone/SocialZoneManager.h"
#include "network/NetworkDriver.h"
#include "network/session/NetworkLogicController.h"
#include "network/Talk.h"
#include "platform/LogPrinterController.h"
#include "startup/GameMain.h"
#include "startup/PlayerLogin.h"

static constexpr int inQueue = NetworkLogicController::patienceInQueue, inGame = NetworkLogicController::patienceInGame;

void LoginLogicEnterGame::Enter() {
  LoginLogicBase::Enter();
  LogPrinterController::Instance().Init();
  // The handlers stand before the request goes out, so that no answer can come too early.
  On(&LoginLogicEnterGame::ReciveSCPlayerLogin);
  On(&LoginLogicEnterGame::ReceiveSCServerFull);
  On(&LoginLogicEnterGame::ReceiveSCNotifyPlayer2Login);
  LogInAgainOnNewLine();
  SendCSPlayerLogin();
}

void LoginLogicEnterGame::SendCSPlayerLogin() {
  auto& driver = NetworkDriver::Instance();
  driver.SendSocketBlock(PlayerLogin(), std::vector{msg::SCPlayerLogin::Id, msg::SCServerFull::Id});
  NetworkLogicController::Instance().InitializeHeartBeatLogic();
  driver.SetSocketTimeoutLevel(SocketTimeoutLevel::Normal);
}

void LoginLogicEnterGame::ReciveSCPlayerLogin(const msg::SCPlayerLogin& reply) {
  auto& login = Account().login;
  login.sessionKey = reply.sessionKey;
  login.isFirstCreated = reply.isFirstCreated;
  // A lost connection logs in with the same role again, and makes no second one.
  Account().playerId = Me().playerId = reply.playerId;
  login.createPlayerflag = false;
  SocialZoneManager::Instance().socialServerUrl = reply.socialUrl;
  // Goes here even for an existing role, because `LoginLogicCreatePlayer` itself passes on when
  // `isFirstCreated` is false.
  LogicManager().SwitchState(LoginLogicType::CreatePlayer);
}

void LoginLogicEnterGame::ReceiveSCServerFull(const msg::SCServerFull& reply) {
  NetworkDriver::Instance().SetSocketReceiveTimeOut(inQueue);
  LogicManager().OnServerFull(reply.ranking);
}

void LoginLogicEnterGame::ReceiveSCNotifyPlayer2Login(const msg::SCNotifyPlayer2Login&) {
  NetworkDriver::Instance().SetSocketReceiveTimeOut(inGame);
  LogicManager().OnQueueFinish();
}

void LoginLogicEnterGame::ReplyLeaveQueue() {
  NetworkDriver::Instance().SetSocketReceiveTimeOut(inGame);
  GameMain::BackToLogin();
}
