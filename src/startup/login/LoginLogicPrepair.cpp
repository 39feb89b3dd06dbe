#include "startup/login/LoginLogicPrepair.h"

#include "startup/assets/AssetManager.h"
#include "startup/GameMain.h"
#include "startup/stages/GameStageManager.h"
#include "startup/updates/AssetDownloadDriver.h"

static LoginLogicType WayToLogIn() {
  if (GameMain::isSDKLogin) return LoginLogicType::SDKLogin;
  return GameMain::isPCQRLogin ? LoginLogicType::PCQRLogin : LoginLogicType::GameLogin;
}

void LoginLogicPrepair::Enter() { AssetManager::Instance().Init({this, &LoginLogicPrepair::OnAssetsReady}); }

void LoginLogicPrepair::OnAssetsReady(bool succeeded) {
  if (LogicManager().GetCurrentState() != this) return;  // back at the login meanwhile
  if (!succeeded) {
    Log::Error("资源初始化失败，清理外部资源");
    AssetDownloadDriver::DeleteAllDownloadFiles();
    GameStageManager::Instance().ChangeStage(StageType::CG);
  } else if (LogicManager().LoadLoginUI()) {
    LogicManager().SwitchState(WayToLogIn());
  }
}
