#include "platform/PlatformSDK.h"

#include "data/settings/GameUserData.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "startup/GameMain.h"
#include "startup/login/StageLoginLogicManager.h"

namespace {
struct Asker {
  StageLoginLogicManager* manager = nullptr;  // lives as long as the client
};
}

void PlatformSDK::Login(StageLoginLogicManager* manager) {
  if (manager) The<Asker>().manager = manager;
  NOT_BUILT("a shop's login");
}

void PlatformSDK::OnQRLogin(StageLoginLogicManager* manager) {
  The<Asker>().manager = manager;
  NOT_BUILT("the code that a phone scans to log in");
}

void PlatformSDK::ReportLogin(const std::string& userName) {
  Account().login.userName = userName;
  const bool wasLoggedIn = std::exchange(PlayerSDKNeedData::Instance().isLoginSuccess, true);
  auto* manager = The<Asker>().manager;
  if (!manager) return;
  if (GameMain::isPCQRLogin) return manager->ReplyPCQRLogin(userName);
  if (!wasLoggedIn) manager->ReplySDKLogin(userName);
}
