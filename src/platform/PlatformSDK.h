#pragma once
#include "platform/sdk/ChannelSdk.h"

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

// What the game asks of its distributor's channel and, through it, of the device. Without one nothing happens and
// nothing is offered. The answers arrive at `PlatformSDKCallBack`.
struct PlatformSDK {
  static constexpr const char *CallBackObject = "PlatformSDKCallBack",
                              *phonePermissions = "READ_PHONE_STATE,WRITE_EXTERNAL_STORAGE",
                              *recordPermission = "RECORD_AUDIO";

  // --- the account
  static void Init();
  static std::string GetLoginURL();

  // They wait until the channel is ready. Without a `manager` the one that was given last hears of the login.
  static void Login(StageLoginLogicManager* manager);
  static void OtherLogin(StageLoginLogicManager* manager);
  static void OnYYBInitSuccess(StageLoginLogicManager* manager);  // at once
  static inline bool isOtherLogin = false;                        // by the channel's second way
  static StageLoginLogicManager* Manager();                       // who waits for the login

  static bool IsSupportSwitchAcount();
  static void SwitchAccount();
  static void Logout();
  static void LogoutAndReturn();  // to the login, which the channel's answer then need not do
  static void Exit();
  static bool IsSupportExit();
  static bool IsHaveExitDialog();
  static void RestartApp();
  static void ShowCaptcha();

  // --- the role and its payments
  static void SDKSubmitData(SubmitDataType type);
  static void SDKSubmitPayData(SubmitDataType type, const SdkMap& payInfo);
  static void GenerateOrder(const SdkMap& payInfo);

  // --- the channel's own pages
  static void ShowFloatButton();
  static void HideFloatButton();
  static void EnterPlatform();
  static void ExtraFunc(const std::string& key, const std::string& value);
  static void OpenSDKGameCenter(const std::string& place);
  static void GetVoucherAmount() { ExtraFunc("ext", "OpenMyWallet"); }
  static void GetIfHasCoupon() { ExtraFunc("ext", "HasCoupon"); }

  // --- what the channel says of this build
  static std::string GetSDKAppVersionName();
  static std::string GetVuvavEDOChannelFlag();
  static std::string GetGameAppVersion();
  static std::string GetVuvavEDOPlatform();
  static std::string GetUserDefinedValue(const std::string& key);

  // --- the device
  static std::string GetDeviceIdentifier();
  static std::string GetDeviceData();    // "" until the channel has told it
  static std::string KnownDeviceData();  // the last that it told
  static std::string GetDeviceDataType(
      const std::string& type);  // of that: "deviceType", "osVersion", "rom", "ram", "network"
  static void SetBrightness(const std::string& value);
  static void RestoreBrightness();
  static void RequestNotchScreenInfo();
  static void RegisterNativeSystemCallback();
  static void CheckPhone(const std::string& node, const std::string& operation);  // they hear the answer
  static void GetPlayerLocation();
  static void PhotoPick();
  static void Splash();

  using PermissionAction = Callback<void(bool granted, const std::string& permission)>;
  static void GameCheckPermission(const std::string& permission, PermissionAction action);
  static void CheckPhonePermission(const std::string& permission);

  // --- sharing and services
  static bool CanShare();  // there is a dialog for it
  static void ScreenShot(const SdkMap& data);
  static void ShareWeb(SdkMap webData);
  static void RequestQRCodeInfo();
  static void OpenQRCode();
  static void FullScreenBrowser(const std::string& url);
  static void InitVipService();
  static void OpenVipService();
  static void GetUnReadMsg();
  static void SuperPushInit();
  static void SuperPushBindAlias(const std::string& alias);
  static void CheckVivoUpdate();
  static void OnVivoUpdate();
  static void IsLauncherFromVivoGameCenter();
  static void LauncherVivoGameCenter();

  // --- by a code that a phone scans
  static void QRInit();
  static void OnQRLogin(StageLoginLogicManager* manager);
  static void CheckToken(const std::string& token, const std::string& sdkUserId, const std::string& appChannelId);
  static void CheckOrder(const std::string& ticket, const std::string& uid);
  static void loginQRImage(const std::string& text);
  static void HideQRImage();
};
