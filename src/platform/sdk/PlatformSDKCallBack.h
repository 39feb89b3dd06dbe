#pragma once
#include "engine/nodes/Component.h"
#include "framework/core/Singleton_Plano.h"
#include "platform/PlatformSDK.h"
#include "platform/sdk/SdkAnswers.h"

// Hears the distributor's channel, by names of operations, one answer a frame; see PlatformSDKCallBack.cpp for their
// table. It also starts the channel, in builds that have one.
class PlatformSDKCallBack : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;
  void OnLowMemory() override;

  // --- the account and its payments
  void UserCallBackFun(const std::string& answer);
  void PayCallBackFun(const std::string& answer);
  void QRLoginCallback(const std::string& answer);
  void QRPayCallBack(const std::string& answer);

  // --- the device
  void RequestNotchScreenInfoCallback(const std::string& answer);
  void NativeSystemCallback(const std::string& answer);
  void PermissionCallback(const std::string& answer);
  void PhotoPickCallback(const std::string& answer);
  void LocationCallback(const std::string& answer);

  // --- services
  void VipServiceCallback(const std::string& answer);
  void CaptchaCallback(const std::string& answer);
  void CheckVivoUpdateCallback(const std::string& answer);
  void RequestQRCodeInfoCallBack(const std::string& answer);
  void Heard(const std::string& /*answer*/) {}  // of those whose outcome changes nothing

 private:
  void SDKInit();

  void OnInitSuccess();
  void OnInitFail();
  void OnLoginReply();
  void OnLoginFail();
  void OnLoginSucess();
  void GetExtraData();
  void OnSwitchAccountSuccess();
  void OnSwitchAccountFail();
  void OnLoginCancel();
  void OnLogout();
  void OnLeave();
  void OnExtended();
  void TakeScreenShot();
  Routine LogInAfterReturn();
  Routine ScreenShot();

  void OnPaid();
  void OnPayFail();

  SdkResult resultInfo;
  std::optional<SdkRecord> userInfo, payInfo;  // the last that came
  std::optional<double> lastLowMemory;
};

// Permissions that the player gives to the game, one question after the other.
class SdkPermissions : public Singleton_Plano<SdkPermissions> {
 public:
  void Ask(const std::string& permission, PlatformSDK::PermissionAction action);
  void Hear(const std::string& answer);

 private:
  struct Question {
    std::string permission;
    std::vector<PlatformSDK::PermissionAction> actions;
  };
  std::deque<Question> waiting;  // the first one has been put
};
