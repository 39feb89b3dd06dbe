#include "framework/config/GameConfig.h"

#include "base/Parse.h"
#include "engine/device/Preferences.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/QXAppVersion.h"
#include "framework/storage/DataSave.h"
#include "platform/PlatformSDK.h"
#include "startup/GameMain.h"

static constexpr const char* firstBattleKey = "FirstGameEnter";

// A channel knows for which platform and version it was built.
std::string GameConfig::Platform() const {
  return GameMain::isSDKLogin ? PlatformSDK::GetVuvavEDOPlatform() : ConfigureTool::GetData("Platform");
}
std::string GameConfig::AppVersion() const {
  return GameMain::isSDKLogin ? PlatformSDK::GetGameAppVersion() : ConfigureTool::GetData("AppVersion");
}
std::string GameConfig::ChannelId() const { return ConfigureTool::GetData("ChannelFlag"); }
std::string GameConfig::OfPlatform(const std::string& key) const { return ConfigureTool::GetData(key + Platform()); }

std::string GameConfig::PreAppVersion() const { return DataSave::Instance().GetValue("preVersion", ""); }
void GameConfig::SetPreAppVersion(const std::string& value) { DataSave::Instance().SetValue("preVersion", value); }

int GameConfig::ContentVersion(const char* key) const {
  auto& saved = DataSave::Instance();
  if (QXAppVersion::IsMajorChanged(AppVersion(), PreAppVersion())) saved.SetValue(key, "0");
  return text::ParseOr(saved.GetValue(key, "0"), 0);
}

void GameConfig::SetContentVersion(const char* key, int value) {
  DataSave::Instance().SetValue(key, std::to_string(value));
}

bool GameConfig::IsFirstBattleEnter() const { return ThePreferences().Int(firstBattleKey, 1) == 1; }
