#include "startup/GameMain.h"

#include "base/Log.h"
#include "network/modules/LogicModuleManager.h"

void GameMain::BackToLogin() { NOT_BUILT("the way back to the login"); }

void GameMain::OnNetworkReconnect() {
  LogicModuleManager::ResetAllModules();
  NOT_BUILT("the scene's part in a new connection");
}
