/*
 * Decides on entry whether the channel's login is already done, is left to the player or has to be
 * started, and announces the step in each case.
 */
#include "startup/login/LoginLogicSDKLogin.h"

#include "base/Log.h"
#include "data/settings/GameUserData.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "startup/Events.h"

void LoginLogicSDKLogin::Enter() {
  LoginLogicBase::Enter();
  auto& channel = PlayerSDKNeedData::Instance();
  const std::string& userName = Account().login.userName;
  // Without a user name an earlier success counts for nothing.
  if (userName.empty()) channel.isLoginSuccess = false;
  if (channel.isLoginSuccess) {
    OnSDKLoginEnd(userName);
  } else if (channel.AccountSwitchNoNeedLoginAgain) {
    Log::Info("注销成功，并且不自动登录，等待玩家手动点击登录按钮");
  } else {
    LogicManager().OnSDKLogin();
  }
  EventManager::TriggerEvent(CommonEvent::ON_ENTER_SDK_LOGIN);
}
