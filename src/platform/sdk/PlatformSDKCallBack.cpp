/*
 * Passes the channel's answers on to the game. OnFrame takes a waiting answer and sends it to the
 * node that it names; for this component, the table below leads from the method's name to a
 * member. The members for device and services read the answer's JSON and raise an event, call a
 * manager or show a tip, while those for the account and payments are in SdkAccount.cpp. OnStart
 * sets the channel going, either for codes to scan or, after the question for permissions, through
 * SDKInit.
 */
#include "platform/sdk/PlatformSDKCallBack.h"

#include "common/Requests.h"
#include "common/Walks.h"
#include "data/red_points/RedPointTips.h"
#include "engine/device/Preferences.h"
#include "features/adverts/AdsDataManager.h"
#include "features/welfare/invitation/ShareQRCode.h"
#include "framework/events/EventManager.h"
#include "framework/language/LocationTools.h"
#include "platform/Events.h"
#include "startup/GameMain.h"
#include "startup/login/views/LoginTexts.h"
#include "startup/notices/AnnounceManager.h"
#include "ui/boxes/Confirm.h"

using Self = PlatformSDKCallBack;

// All that a channel may call.
static Class<Self> platformSDKCallBackEntry{"PlatformSDKCallBack",
                                            {{"UserCallBackFun", &Self::UserCallBackFun},
                                             {"PayCallBackFun", &Self::PayCallBackFun},
                                             {"QRLoginCallback", &Self::QRLoginCallback},
                                             {"QRPayCallBack", &Self::QRPayCallBack},
                                             {"RequestNotchScreenInfoCallback", &Self::RequestNotchScreenInfoCallback},
                                             {"NativeSystemCallback", &Self::NativeSystemCallback},
                                             {"PermissionCallback", &Self::PermissionCallback},
                                             {"PhotoPickCallback", &Self::PhotoPickCallback},
                                             {"locationCallback", &Self::LocationCallback},
                                             {"VipServiceCallback", &Self::VipServiceCallback},
                                             {"CaptchaCallback", &Self::CaptchaCallback},
                                             {"CheckVivoUpdateCallback", &Self::CheckVivoUpdateCallback},
                                             {"RequestQRCodeInfoCallBack", &Self::RequestQRCodeInfoCallBack},
                                             {"OnVivoUpdateCallback", &Self::Heard},
                                             {"OnCheckLauncherFromVivoGameCenter", &Self::Heard},
                                             {"BrowserCallback", &Self::Heard},
                                             {"ShareWebCallback", &Self::Heard}}};

// Login by code comes first and needs neither splash nor permissions. Otherwise SDKInit is handed
// over as the callback of the permission check, so the channel is not initialised before that
// check has called back.
void Self::OnStart() {
  if (GameMain::isPCQRLogin) return PlatformSDK::QRInit();
  if (!GameMain::isSDKLogin) return;
  PlatformSDK::Splash();
  PlatformSDK::GameCheckPermission(PlatformSDK::phonePermissions, {this, &Self::SDKInit});
}

// The game goes on without those permissions too.
void Self::SDKInit() {
  PlatformSDK::Init();
  constexpr const char* hasStarted = "GAME_FIRST_START";
  if (ThePreferences().Int(hasStarted, 0) == 0) {
    // The mark is set before the report, so a later start that finds it at 1 does not send
    // "FirstInit" again.
    ThePreferences().Set(hasStarted, 1);
    TheChannel().sdk->Call("submitData", {{"ext", "FirstInit"}});
  }
  PlatformSDK::RegisterNativeSystemCallback();
}

void Self::OnFrame() {
  const auto answer = SdkAnswers::Take();
  if (!answer) return;
  Node* receiver = Find(answer->object);
  // An answer is already taken when its receiver is looked up. One whose node is not found, or for
  // which Send returns 0, is logged and not tried again.
  if (!receiver || receiver->Send(answer->method, answer->text) == 0) {
    Log::Info("nobody hears {} of the channel", answer->method);
  }
}

// --- the device

void Self::RequestNotchScreenInfoCallback(const std::string& answer) {
  constexpr auto event = CommonEvent::PLATFORM_REQUEST_NOTCH_SCREEN_INFO_RESULT;
  auto texts = ReadTexts(answer);
  if (!texts.contains("isNotch")) return;
  // A screen without a notch still gets its event, with zero margins; an answer that lacks
  // "isNotch" raises none.
  if (texts["isNotch"] != "true") return EventManager::TriggerEvent(event, Vec4::zero);

  // The margins are JSON of their own, kept as text inside the answer. All four must be there and
  // be finite numbers: one bad side drops the whole answer, so listeners never get a partial set.
  const auto margins = ReadTexts(texts["notchScreen"]);
  std::vector<float> sides;
  for (const char* side : {"left", "top", "right", "bottom"}) {
    const auto found = margins.find(side);
    const auto value = found == margins.end() ? std::nullopt : text::Parse<float>(found->second);
    if (!value || !std::isfinite(*value)) return;
    sides.push_back(*value);
  }
  const float left = sides[0], top = sides[1], right = sides[2], bottom = sides[3];
  // Turns the margins with the device. With top = 80 and the others 0, "portrait" gives {0, 80, 0,
  // 0}, "portraitUpsideDown" {0, 0, 0, 80}, "landscapeLeft" {0, 0, 80, 0} and "landscapeRight"
  // {80, 0, 0, 0}. An orientation that is not listed raises no event.
  const std::pair<std::string_view, Vec4> upright[] = {{"portrait", {left, top, right, bottom}},
                                                       {"portraitUpsideDown", {right, bottom, left, top}},
                                                       {"landscapeLeft", {bottom, left, top, right}},
                                                       {"landscapeRight", {top, right, bottom, left}}};
  for (const auto& [orientation, value] : upright) {
    if (texts["orientation"] == orientation) return EventManager::TriggerEvent(event, value);
  }
}

void Self::NativeSystemCallback(const std::string& answer) {
  if (ReadTexts(answer).contains("lowMemory")) OnLowMemory();
}

// Device and channel may both report it, and more than once.
void Self::OnLowMemory() {
  constexpr double interval = 1;
  const double now = TheClock().unscaledTime;
  // The interval counts from the last warning passed on, not from those held back: reports at 0,
  // 0.6 and 1.1 seconds raise events at 0 and 1.1. It uses unscaled time, so a slowed or paused
  // game does not stretch it.
  if (GameMain::isPCQRLogin || (lastLowMemory && now - *lastLowMemory < interval)) return;
  lastLowMemory = now;
  EventManager::TriggerEvent(CommonEvent::PLATFORM_LOW_MEMORY_WARNING);
}

void Self::PermissionCallback(const std::string& answer) { SdkPermissions::Instance().Hear(answer); }

void Self::PhotoPickCallback(const std::string& answer) {
  auto texts = ReadTexts(answer);
  if (!texts.contains("code")) return;
  // Any code but "0" sends an empty path, so listeners hear of a failure too. Only "1" also shows
  // the channel's message.
  const std::string path = texts["code"] == "0" ? texts["photoPath"] : "";
  EventManager::TriggerEvent(CommonEvent::PLATFORM_PHOTO_PICK_RESULT, path);
  if (texts["code"] == "1") Tip(texts["errorMsg"]);
}

void Self::LocationCallback(const std::string& answer) { LocationTools::Instance().LocationCallback(answer); }

// --- services

static void GoToScene(const std::string& value) {
  if (const auto scene = text::Parse<int>(value)) CommonMethod::Transfer2SceneWithBar(*scene, {}, true, true);
}

static void FollowAdvert(const std::string& type, const std::string& argument) {
  if (!argument.empty()) AdsDataManager::Instance().OnCallback(type, argument);
}

void Self::VipServiceCallback(const std::string& answer) {
  auto texts = ReadTexts(answer);
  const std::string type = texts["type"], value = texts["value"];
  // A count that is no number reads as 0. This branch only switches the red point on; "unreadMsg"
  // with "0" matches no branch and leaves it as it was.
  if ((type == "unreadMsg" && text::ParseOr(value, 0) >= 1) || (type == "newMsg" && value == "true")) {
    ShowRedPoint(msg::RedPointType::SAIL_ASSISTANT, true);
  } else if (type == "GoToNPC" || type == "OpenGamePage") {
    FollowAdvert(type, value);
  } else if (type == "sceneId") {
    GoToScene(value);
  } else if (type == "PageNameWithParam") {
    // Needs exactly two parts: "A_12" calls OnCallback with "A" and "12", while "A_B_12" has three
    // and is ignored.
    const auto parts = text::Split(std::string(value), "_");
    if (parts.size() == 2) AdsDataManager::Instance().OnCallback(parts[0], parts[1]);
  }
}

void Self::CaptchaCallback(const std::string& answer) {
  auto texts = ReadTexts(answer);
  // Without "success" no id is sent and the login announcement does not open; the player only gets
  // the tip.
  if (texts["status"] != "success") return Tip(T(LoginText::CheckFailed));
  CommonMethod::SendSDKLoginVerificationCode(texts["id"]);
  AnnounceManager::Instance().AutoOpenLoginAnnounce();
}

void Self::CheckVivoUpdateCallback(const std::string& answer) {
  auto texts = ReadTexts(answer);
  if (texts["status"] == "ok" && texts["hasNewVersion"] == "true") PlatformSDK::OnVivoUpdate();
}

void Self::RequestQRCodeInfoCallBack(const std::string& answer) {
  // The text is stored before the flag is raised, so whoever sees the flag finds the text in
  // place.
  ShareQRCode::QRCodeInfo = answer;
  ShareQRCode::isReceivedCodeInfo = true;
}
