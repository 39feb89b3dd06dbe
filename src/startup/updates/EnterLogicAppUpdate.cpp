#include "startup/updates/EnterLogicAppUpdate.h"

#include "data/settings/GameConfigData.h"
#include "engine/device/Desktop.h"
#include "engine/nodes/Engine.h"
#include "framework/config/GameConfig.h"
#include "framework/config/QXAppVersion.h"
#include "platform/PlatformSDK.h"

namespace {
constexpr int offered = 1, demanded = 2;

bool IsCurrent() {
  const auto installed = QXAppVersion::TryParse(GameConfig::Instance().AppVersion());
  const auto current = QXAppVersion::TryParse(GameConfigData::serverAppVersion);
  return installed && current && *installed >= *current;
}

void UpdateApp() {
  constexpr const char* storeWithOwnCheck = "AND0041";
  if (GameConfig::Instance().ChannelId() == storeWithOwnCheck) return PlatformSDK::CheckVivoUpdate();
  TheDesktop().Open(GameConfigData::appUrl);
  TheEngine().Quit();
}
}

void EnterLogicAppUpdate::Enter() {
  EnterLogicBase::Enter();
  if (!IsCurrent() && GameConfigData::appMethod == demanded) return LogicManager().OnForceUpdateApp();
  if (!IsCurrent() && GameConfigData::appMethod == offered) return LogicManager().OnChooseUpdateApp();
  LogicManager().SwitchState(EnterLogicType::DataUpdate);
}

void EnterLogicAppUpdate::ReplyChooseUpdateApp(bool chooseUpdate) {
  if (GameConfigData::appMethod != offered) return;
  if (chooseUpdate) {
    UpdateApp();
  } else {
    LogicManager().SwitchState(EnterLogicType::DataUpdate);
  }
}

void EnterLogicAppUpdate::ReplyForceUpdateApp(bool chooseUpdate) {
  if (GameConfigData::appMethod != demanded) return;
  if (chooseUpdate) {
    UpdateApp();
  } else {
    TheEngine().Quit();
  }
}
