#include <nlohmann/json.hpp>

#include "data/red_points/RedPointTips.h"
#include "data/settings/DeviceData.h"
#include "engine/device/Device.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "platform/PlatformSDK.h"
#include "platform/sdk/PlatformSDKCallBack.h"
#include "platform/sdk/SdkAnswers.h"
#include "startup/GameMain.h"

// What of the PlatformSDK goes through the channel's plug-ins.

namespace {
struct DeviceText {
  std::string deviceData;  // the last that was told
};

SdkMap AnsweredBy(const std::string& method, SdkMap arguments = {}) {
  SdkMap all{{"ENJIN_OBJ", PlatformSDK::CallBackObject}, {"ENJIN_PLUGIN_CALLBACK", method}};
  for (auto& [key, value] : arguments) all.Set(key, value);
  return all;
}

void CallPlugin(const std::string& plugin, const std::string& function, const SdkMap& arguments = {}) {
  TheChannel().sdk->CallPlugin(plugin, function, arguments);
}
void CallWithAccount(const std::string& plugin, const std::string& function, const SdkMap& arguments) {
  if (GameMain::isSDKLogin) CallPlugin(plugin, function, arguments);
}
void Say(const std::string& plugin, const std::string& function, const std::string& text = "") {
  TheChannel().sdk->TellPlugin(plugin, function, text);
}

std::string RoleId() { return fmt::to_string(PlayerSDKNeedData::Instance().role.playerId); }
}

std::string PlatformSDK::GetDeviceIdentifier() { return TheDevice().id; }

std::string PlatformSDK::GetDeviceData() {
  std::string& known = The<DeviceText>().deviceData;
  if (!PlayerSDKNeedData::Instance().isInitSuccess) return known;
  const auto told = TheChannel().sdk->AskPlugin("AndDeviceInfo", "getDeviceInfo", "all");
  return told ? known = *told : "";
}

std::string PlatformSDK::KnownDeviceData() { return The<DeviceText>().deviceData; }

std::string PlatformSDK::GetDeviceDataType(const std::string& type) {
  std::string data = The<DeviceText>().deviceData;
  if (data.empty()) data = GetDeviceData();
  const auto texts = ReadTexts(data);
  if (const auto found = texts.find(type); found != texts.end()) return found->second;
  Log::Error("deviceData not found type:{}{}", type, data);
  return "";
}

void PlatformSDK::SetBrightness(const std::string& value) {
  if (GameMain::isSDKLogin) Say("ScreenBrightness", "setBrightness", value);
}
void PlatformSDK::RestoreBrightness() {
  if (GameMain::isSDKLogin) Say("ScreenBrightness", "restoreBrightness");
}
void PlatformSDK::RequestNotchScreenInfo() {
  CallWithAccount("NotchScreen", "Get", AnsweredBy("RequestNotchScreenInfoCallback"));
}
void PlatformSDK::RegisterNativeSystemCallback() {
  CallWithAccount("NativeSystemCallback", "Register", AnsweredBy("NativeSystemCallback"));
}
void PlatformSDK::CheckPhone(const std::string& node, const std::string& operation) {
  CallWithAccount("CheckPhone", "Get", {{"ENJIN_OBJ", node}, {"ENJIN_PLUGIN_CALLBACK", operation}});
}
void PlatformSDK::GetPlayerLocation() { CallPlugin("GetLocation", "getLocation", AnsweredBy("locationCallback")); }
void PlatformSDK::PhotoPick() { CallPlugin("PhotoPick", "get", AnsweredBy("PhotoPickCallback")); }
void PlatformSDK::Splash() { Say("VuvavEDOSplash", "display"); }

void PlatformSDK::GameCheckPermission(const std::string& permission, PermissionAction action) {
  SdkPermissions::Instance().Ask(permission, std::move(action));
}
void PlatformSDK::CheckPhonePermission(const std::string& permission) {
  CallPlugin("Android", "CheckPermission", AnsweredBy("PermissionCallback", {{"permission", permission}}));
}

bool PlatformSDK::CanShare() { return GameMain::isSDKLogin; }
void PlatformSDK::ScreenShot(const SdkMap& data) { CallWithAccount("VuvavEDOScreenShot", "screenShotShare", data); }
void PlatformSDK::ShareWeb(SdkMap webData) {
  for (const auto& [key, value] : AnsweredBy("ShareWebCallback")) webData.Set(key, value);
  CallWithAccount("VuvavEDOScreenShot", "ShareWeb", webData);
}
void PlatformSDK::RequestQRCodeInfo() {
  CallWithAccount("VuvavEDOScreenShot", "qrCode", AnsweredBy("RequestQRCodeInfoCallBack"));
}
void PlatformSDK::OpenQRCode() { Say("AndQRCode", "scan"); }
void PlatformSDK::ShowCaptcha() { CallPlugin("Captcha", "Verify", AnsweredBy("CaptchaCallback")); }

void PlatformSDK::FullScreenBrowser(const std::string& url) {
  const auto& role = PlayerSDKNeedData::Instance().role;
  CallPlugin("VuvavEDOBrowser", "fullScreenBrowser",
             AnsweredBy("BrowserCallback", {{"url", url},
                                            {"role_id", RoleId()},
                                            {"role_name", role.playerName},
                                            {"server_id", fmt::to_string(role.serverId)}}));
}

void PlatformSDK::InitVipService() { CallPlugin("VipCustomerService", "init", AnsweredBy("VipServiceCallback")); }
void PlatformSDK::GetUnReadMsg() {
  CallPlugin("VipCustomerService", "unreadMsg", AnsweredBy("VipServiceCallback", {{"role_id", RoleId()}}));
}

void PlatformSDK::OpenVipService() {
  ShowRedPoint(msg::RedPointType::SAIL_ASSISTANT, false);
  const auto& role = PlayerSDKNeedData::Instance().role;
  const bool isKnown = !GetDeviceData().empty();
  const auto tell = [&](const char* type) { return isKnown ? GetDeviceDataType(type) : ""; };
  CallPlugin("VipCustomerService", "open",
             {{"role_id", RoleId()},
              {"role_name", role.playerName},
              {"server_name", role.serverName},
              {"os", tell("deviceType") + " " + tell("osVersion")},
              {"network", tell("network")},
              {"rom", tell("rom")},
              {"ram", tell("ram")}});
}

void PlatformSDK::SuperPushInit() { CallPlugin("AndSuperPush", "init"); }
void PlatformSDK::SuperPushBindAlias(const std::string& alias) {
  CallPlugin("AndSuperPush", "bindAlias", {{"pushAlias", alias}});
}

void PlatformSDK::CheckVivoUpdate() { CallPlugin("UpdateService", "check", AnsweredBy("CheckVivoUpdateCallback")); }
void PlatformSDK::OnVivoUpdate() { CallPlugin("UpdateService", "jump", AnsweredBy("OnVivoUpdateCallback")); }
void PlatformSDK::IsLauncherFromVivoGameCenter() {
  CallPlugin("GameCenter", "From", AnsweredBy("OnCheckLauncherFromVivoGameCenter"));
}
void PlatformSDK::LauncherVivoGameCenter() { CallPlugin("GameCenter", "Open"); }
