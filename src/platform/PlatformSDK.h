#pragma once
#include "base/Log.h"
#include "engine/device/Device.h"

class StageLoginLogicManager;

// The occasions on which the channel is told of the role.
enum class SubmitDataType {
  ACTION_CREATE_ROLE,
  ACTION_LEVEL_UP,
  ACTION_LOGIN,
  ACTION_LOGOUT,
  ACTION_EXIT,
  ACTION_CREATE_ORDER,
  ACTION_PAY,
  ACTION_FINASH_GUIDE
};

// What the shop that distributes the client offers beside it.
struct PlatformSDK {
  static void SDKSubmitData(SubmitDataType) { NOT_BUILT("telling the channel of the role"); }
  static void ShareWeb(const std::map<std::string, std::string>& /*webData*/) { NOT_BUILT("sharing a web page"); }
  static void RequestQRCodeInfo() { NOT_BUILT("asking for the invitation code"); }
  static bool CanShare() { return false; }  // the channel has a dialog for it
  static void ScreenShot(const std::map<std::string, std::string>& /*data*/) { NOT_BUILT("sharing a picture"); }

  // Logins with the shop's account. Without a `manager` the one that was given last hears of it.
  static void Login(StageLoginLogicManager* manager);
  static void OtherLogin(StageLoginLogicManager* manager) { Login(manager); }
  static void OnYYBInitSuccess(StageLoginLogicManager* manager) { Login(manager); }
  static void OnQRLogin(StageLoginLogicManager* manager);
  static void ReportLogin(const std::string& userName);  // by the shop, or by the phone that scanned the code
  static bool IsSupportSwitchAcount() { return false; }
  static void SwitchAccount() { NOT_BUILT("changing the shop's account"); }
  static void Logout() { NOT_BUILT("leaving the shop's account"); }
  static void ShowCaptcha() { NOT_BUILT("the shop's captcha"); }
  static std::string GetSDKAppVersionName() { return ""; }
  static std::string GetChannelFlag() { return ""; }  // as the shop's own configuration names it
  static inline bool isOtherLogin = false;            // with another account than the shop's
  static void OpenSDKGameCenter(const std::string& /*place*/) { NOT_BUILT("the shop's own pages"); }
  static void GetIfHasCoupon() { NOT_BUILT("the shop's coupons"); }
  static void GetVoucherAmount() { NOT_BUILT("the shop's wallet"); }

  static void OpenVipService() { NOT_BUILT("the customer service"); }
  static void GetPlayerLocation() { NOT_BUILT("the device's location"); }

  static std::string GetDeviceIdentifier() { return TheDevice().id; }
  static std::string GetDeviceData() { return ""; }  // until a channel's SDK has been initialised
  static void CheckVivoUpdate() { NOT_BUILT("the channel store's own update check"); }
  static void SetBrightness(const std::string&) { NOT_BUILT("dimming the screen"); }
  static void RestoreBrightness() { NOT_BUILT("lighting the screen again"); }
  static void RequestNotchScreenInfo() { NOT_BUILT("asking for the screen's margins"); }
  // The channel answers to that operation of that node.
  static void CheckPhone(const std::string& /*node*/, const std::string& /*operation*/) {
    NOT_BUILT("the channel's phone check");
  }
};
