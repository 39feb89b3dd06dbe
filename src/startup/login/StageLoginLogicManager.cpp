#include "startup/login/StageLoginLogicManager.h"

#include "base/Log.h"
#include "startup/login/LoginCheckVersion.h"
#include "startup/login/LoginLogicConnectSocket.h"
#include "startup/login/LoginLogicCreatePlayer.h"
#include "startup/login/LoginLogicEnterGame.h"
#include "startup/login/LoginLogicGameLogin.h"
#include "startup/login/LoginLogicGetPlayerInfo.h"
#include "startup/login/LoginLogicPrepair.h"
#include "startup/login/LoginLogicServerList.h"

void StageLoginLogicManager::InitState() {
  FsmControllerBase::InitState();
  AddState<LoginLogicBase>(LoginLogicType::None);
  AddState<LoginLogicPrepair>(LoginLogicType::Prepair);
  AddState<LoginLogicGameLogin>(LoginLogicType::GameLogin);
  AddState<LoginCheckVersion>(LoginLogicType::CheckVersion);
  AddState<LoginLogicServerList>(LoginLogicType::ServerList);
  AddState<LoginLogicConnectSocket>(LoginLogicType::ConnectSocket);
  AddState<LoginLogicEnterGame>(LoginLogicType::EnterGame);
  AddState<LoginLogicCreatePlayer>(LoginLogicType::CreatePlayer);
  AddState<LoginLogicGetPlayerInfo>(LoginLogicType::GetPlayerInfo);
  NOT_BUILT("logins through a channel and by QR code");
}
