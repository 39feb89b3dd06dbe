#include "startup/login/StageLoginLogicManager.h"

#include "startup/login/LoginCheckVersion.h"
#include "startup/login/LoginLogicConnectSocket.h"
#include "startup/login/LoginLogicCreatePlayer.h"
#include "startup/login/LoginLogicEnterGame.h"
#include "startup/login/LoginLogicGameLogin.h"
#include "startup/login/LoginLogicGetPlayerInfo.h"
#include "startup/login/LoginLogicPCQRLogin.h"
#include "startup/login/LoginLogicPrepair.h"
#include "startup/login/LoginLogicSDKLogin.h"
#include "startup/login/LoginLogicServerList.h"

void StageLoginLogicManager::InitState() {
  FsmControllerBase::InitState();
  AddState<LoginLogicBase>(LoginLogicType::None);
  AddState<LoginLogicPrepair>(LoginLogicType::Prepair);
  AddState<LoginLogicSDKLogin>(LoginLogicType::SDKLogin);
  AddState<LoginLogicPCQRLogin>(LoginLogicType::PCQRLogin);
  AddState<LoginLogicGameLogin>(LoginLogicType::GameLogin);
  AddState<LoginCheckVersion>(LoginLogicType::CheckVersion);
  AddState<LoginLogicServerList>(LoginLogicType::ServerList);
  AddState<LoginLogicConnectSocket>(LoginLogicType::ConnectSocket);
  AddState<LoginLogicEnterGame>(LoginLogicType::EnterGame);
  AddState<LoginLogicCreatePlayer>(LoginLogicType::CreatePlayer);
  AddState<LoginLogicGetPlayerInfo>(LoginLogicType::GetPlayerInfo);
}

template <class S, class... A>
void StageLoginLogicManager::Route(LoginLogicType type, void (S::*operation)(A...),
                                   std::type_identity_t<A>... arguments) {
  if (auto* state = dynamic_cast<S*>(GetState(type))) (state->*operation)(arguments...);
}

void StageLoginLogicManager::ReplyGameLogin(const std::string& userName, const std::string& passWord) {
  Route(LoginLogicType::GameLogin, &LoginLogicGameLogin::ReplyGameLogin, userName, passWord);
}
void StageLoginLogicManager::ReplySDKLogin(const std::string& userName) {
  Route(LoginLogicType::SDKLogin, &LoginLogicSDKLogin::OnSDKLoginEnd, userName);
}
void StageLoginLogicManager::ReplyPCQRLogin(const std::string& userName) {
  Route(LoginLogicType::PCQRLogin, &LoginLogicPCQRLogin::OnPCQRLoginEnd, userName);
}
void StageLoginLogicManager::ReplyGetServerList(int64_t serverGlobalId) {
  Route(LoginLogicType::ServerList, &LoginLogicServerList::ReplyGetServerList, serverGlobalId);
}
void StageLoginLogicManager::ReplyEnterGame() {
  Route(LoginLogicType::ServerList, &LoginLogicServerList::ReplyEnterGame);
}
void StageLoginLogicManager::ReplyLeaveQueue() {
  Route(LoginLogicType::EnterGame, &LoginLogicEnterGame::ReplyLeaveQueue);
}
void StageLoginLogicManager::ReplyCreatePlayer(int gender, const std::string& name) {
  Route(LoginLogicType::CreatePlayer, &LoginLogicCreatePlayer::ReplayCreatePlayer, gender, name);
}
void StageLoginLogicManager::ReplayGetRandomPlayerName(int gender) {
  Route(LoginLogicType::CreatePlayer, &LoginLogicCreatePlayer::ReplayGetRandomPlayerName, gender);
}
