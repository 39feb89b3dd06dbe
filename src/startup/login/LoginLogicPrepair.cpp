#include "startup/login/LoginLogicPrepair.h"

#include "assets/AssetManager.h"
#include "assets/InstalledFiles.h"
#include "engine/nodes/Engine.h"
#include "startup/GameMain.h"
#include "startup/stages/GameStageManager.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "startup/updates/CheckVersionUILogic.h"

static LoginLogicType WayToLogIn() {
  if (GameMain::isSDKLogin) return LoginLogicType::SDKLogin;
  return GameMain::isPCQRLogin ? LoginLogicType::PCQRLogin : LoginLogicType::GameLogin;
}

void LoginLogicPrepair::Enter() { AssetManager::Instance().Init({this, &LoginLogicPrepair::OnAssetsReady}); }

void LoginLogicPrepair::OnAssetsReady(bool succeeded) {
  if (LogicManager().GetCurrentState() != this) return;  // back at the login meanwhile
  const bool failedBefore = std::exchange(hasFailed, !succeeded);
  if (!succeeded) {
    Log::Error("资源初始化失败，清理外部资源");
    Recover(failedBefore);
  } else if (!InstalledFiles::AreWhole()) {
    OfferFreshDownload();
  } else if (LogicManager().LoadLoginUI()) {
    LogicManager().SwitchState(WayToLogIn());
  }
}

// Where clearing the files has not helped, as on a full disk, trying on and on would leave the screen black.
void LoginLogicPrepair::Recover(bool failedBefore) {
  if (failedBefore) {
    return CheckVersionUILogic::AssetInitFailedBox([](int answer) {
      if (answer != 0) return GameMain::BackToLogin();
      TheEngine().Quit();
    });
  }
  AssetDownloadDriver::DeleteAllDownloadFiles();
  GameStageManager::Instance().ChangeStage(StageType::CG);
}

void LoginLogicPrepair::OfferFreshDownload() {
  CheckVersionUILogic::DamagedDownloadBox([](bool fetchAgain) {
    if (!fetchAgain) return TheEngine().Quit();
    AssetDownloadDriver::Instance().Clear();  // it may be at work in the background
    AssetDownloadDriver::DeleteAllDownloadFiles();
    GameMain::BackToLogin();
  });
}
