/*
 * Carries out what the channel reports of login, logout, payment and scanned codes. Each callback
 * reads the answer into an SdkResult, keeps its record in userInfo or payInfo, and then picks a
 * step by the action's number. A login writes the record into Account() and sets the flags in
 * PlayerSDKNeedData, which later steps read to tell a first login from a repeated one, or a failed
 * login from a failed switch. An answer without a record leaves the earlier one in place, so
 * handlers may work with data from an answer before.
 */
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Captures.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/nodes/Engine.h"
#include "features/recharge/Events.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "platform/device/XYInterface.h"
#include "platform/Events.h"
#include "platform/sdk/PlatformSDKCallBack.h"
#include "platform/SDKChannels.h"
#include "startup/device/PictureSettings.h"
#include "startup/GameMain.h"
#include "startup/login/StageLoginLogicManager.h"
#include "startup/login/views/LoginTexts.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"

// What the PlatformSDKCallBack hears of the account and its payments.

using Self = PlatformSDKCallBack;

static PlayerSDKNeedData& Told() { return PlayerSDKNeedData::Instance(); }

void Self::UserCallBackFun(const std::string& answer) {
  static constexpr std::pair<int, void (Self::*)()> actions[] = {{1001, &Self::OnInitSuccess},
                                                                 {1002, &Self::OnInitFail},
                                                                 {1101, &Self::OnLoginReply},
                                                                 {1102, &Self::OnLoginFail},
                                                                 {1201, &Self::OnSwitchAccountSuccess},
                                                                 {1202, &Self::OnSwitchAccountFail},
                                                                 {1401, &Self::OnLoginCancel},
                                                                 {1404, &Self::OnLogout},
                                                                 {1405, &Self::OnLeave},
                                                                 {1407, &Self::OnExtended},
                                                                 {1408, &Self::TakeScreenShot}};
  auto result = SdkResult::Read(answer);
  if (!result) return Log::Warning("the channel's answer about the account cannot be read");
  resultInfo = std::move(*result);
  // The handlers take no arguments and read these two members, so both must be set before the
  // loop. `resultInfo.record` tells whether this very answer brought a record; userInfo may be
  // older.
  if (resultInfo.record) userInfo = resultInfo.record;
  // The codes in the table differ, so one answer runs at most one action; an unknown code runs
  // none.
  for (const auto& [code, action] : actions) {
    if (code == resultInfo.action) (this->*action)();
  }
}

void Self::OnInitSuccess() {
  Told().isInitSuccess = true;
  // Only for this channel is XYInterface called up here, whose arrow keys move the focus between
  // controls.
  if (PlatformSDK::GetVuvavEDOChannelFlag() == "AND0130") {
    if (Node* canvas = Find("/GameMain/Canvas")) {
      canvas->SetTag("MainCanvas");
      Log::Info("AND0130 Tag Setted");
    }
    XYInterface::Instance();
  }
  PlatformSDK::InitVipService();
}

void Self::OnInitFail() {
  Told().isInitSuccess = false;
  Tip(T(LoginText::ChannelNotReady));
}

void Self::OnLoginReply() {
  // Must be read before OnLoginSucess, which sets the flag. The manager is answered only when the
  // flag goes from false to true: a second 1101 renews the account's data but sends no second
  // reply.
  const bool wasLoggedIn = Told().isLoginSuccess;
  OnLoginSucess();
  if (wasLoggedIn || !Told().isLoginSuccess) return;
  if (auto* manager = PlatformSDK::Manager()) manager->ReplySDKLogin(Account().login.userName);
}

static bool IsFirstFailureOfYYB() {
  auto& saved = DataSave::Instance();
  constexpr const char *key = "AND0052", *first = "YYBFirstLogin";
  // Nothing saved yet reads as `first`, so the first failure returns true and saves another value,
  // and later ones return false. Other channels leave the store untouched.
  if (!SDKChannels::IsYYBSDK() || saved.GetValue(key, first) != first) return false;
  saved.SetValue(key, "YYBNotFirst");
  return true;
}

void Self::OnLoginFail() {
  // A failure while logged in can only concern a change of account, so it is handled as one. Of
  // the other errors, VerifyFailed shows the channel's own message and AutoLoginFailed stays
  // silent, while TokenInvalid logs the channel out and still goes on to the general tip.
  if (Told().isLoginSuccess) return OnSwitchAccountFail();
  const SdkError error = SdkError::Of(userInfo);
  if (error.code == SdkError::VerifyFailed) return Tip(error.message);
  if (error.code == SdkError::AutoLoginFailed) return;
  if (error.code == SdkError::TokenInvalid) PlatformSDK::Logout();
  if (!IsFirstFailureOfYYB()) Tip(T(LoginText::ChannelLoginFailed));
}

void Self::OnLoginSucess() {
  // Without a record from this or an earlier answer there is no account to enter, and
  // isLoginSuccess keeps its value. OnLoginReply relies on that to send no reply.
  if (!userInfo) return Tip(T(LoginText::NoConnection));
  Told().isLoginSuccess = true;
  Told().logoutNeedBackLogin = true;  // a logout that the game asked for is over
  Account().login.userName = userInfo->UserId();
  Account().login.sdkUserId = userInfo->SdkUserId();
  GetExtraData();
  PlatformSDK::ShowFloatButton();
  if (GameMain::isSDKLogin) Guarded("GameSettingData.ApplyAllSetting error", &PictureSettings::ApplyAllSetting);
}

// Reads userInfo without a test, so callers must make sure that it is set, as OnLoginSucess and
// QRLoginCallback do. A key that the record lacks leaves the old value alone.
void Self::GetExtraData() {
  const auto get = [this](std::string_view key) -> std::optional<std::string> {
    const auto found = userInfo->extra.find(key);
    return found == userInfo->extra.end() ? std::nullopt : std::optional(found->second);
  };
  if (const auto code = get("app_data")) GameConfigData::authCode = *code;
  if (const auto isVip = get("isVip")) Account().login.isVip = *isVip == "1";
  // Read as a decimal number first, since the sum may have a fraction; text that is no number
  // gives 0.
  if (const auto money = get("totalMoney")) Account().login.totalMoney = ToInt<int64_t>(text::ParseOr(*money, 0.0));
  if (get("studio_status") == "suspected" && !GameMain::isPCQRLogin) PlatformSDK::ShowCaptcha();
}

// The way back forgets the old account, so the new one comes after it.
void Self::OnSwitchAccountSuccess() {
  Told().AccountSwitchNoNeedLoginAgain = false;
  GameMain::BackToLogin();
  Run(LogInAfterReturn());
}
Routine Self::LogInAfterReturn() {
  co_await NextFrame();
  OnLoginSucess();
}

void Self::OnSwitchAccountFail() {
  Told().isLoginSuccess = false;
  if (const SdkError error = SdkError::Of(userInfo); error.code == SdkError::VerifyFailed) {
    Tip(error.message);
  } else if (userInfo) {
    // True only if the channel asks for a new login after the switch. After VerifyFailed, or
    // without a record, the flag keeps its value; the return to login follows in each case.
    Told().AccountSwitchNoNeedLoginAgain = error.code == SdkError::SwitchNeedsLogin;
  }
  GameMain::BackToLogin();
}

void Self::OnLoginCancel() { Told().isLoginSuccess = false; }

void Self::OnLogout() {
  Told().isLoginSuccess = false;
  PlatformSDK::SDKSubmitData(SubmitDataType::ACTION_LOGOUT);
  // Takes the old value and sets the flag to true in one step. If it was false, this logout does
  // not lead back to login, but the next one does.
  if (std::exchange(Told().logoutNeedBackLogin, true)) GameMain::BackToLogin();
}

void Self::OnLeave() {
  // A record in this answer has also been copied to userInfo by UserCallBackFun, so userInfo is
  // set here. The report goes out before the engine is told to quit.
  if (resultInfo.record && !userInfo->UserId().empty()) PlatformSDK::SDKSubmitData(SubmitDataType::ACTION_EXIT);
  TheEngine().Quit();
}

void Self::OnExtended() {
  // An empty value raises no event, so the red point stays as it is; "true" switches it on and any
  // other text off.
  const std::string hasCoupon = userInfo && userInfo->succeeded ? userInfo->Get("hasCoupon") : "";
  if (!hasCoupon.empty()) EventManager::TriggerEvent(CommonEvent::ON_VOCHER_REDPOINT, hasCoupon == "true");
}

void Self::TakeScreenShot() { Run(ScreenShot()); }
Routine Self::ScreenShot() {
  // The picture is taken once the frame has been drawn. The plug-in is called only after the file
  // is written, since all it gets is the path.
  co_await EndOfFrame();
  const std::string file = ThePaths().persistent + "/screenshot.png";
  if (const auto written = WriteFile(file, Png(CaptureScreen())); !written) co_return Log::Error("{}", written.error());
  TheChannel().sdk->CallPlugin("YSDKScreenShot", "Screen", {{"filePath", file}});
}

// --- payments

void Self::PayCallBackFun(const std::string& answer) {
  auto result = SdkResult::Read(answer);
  if (!result) return Log::Warning("the channel's answer about a payment cannot be read");
  resultInfo = std::move(*result);
  // Payments share resultInfo with the account but keep their own record, so a payment's answer
  // never replaces userInfo.
  if (resultInfo.record) payInfo = resultInfo.record;
  if (resultInfo.action == 2001) OnPaid();
  if (resultInfo.action == 2002) OnPayFail();
  if (resultInfo.action == 2004) {
    Log::Info("[Pay] PayCallBackFun PAY_CANCEL");
    Tip(T("payCancle"));
  }
}

void Self::OnPaid() {
  Tip(T("paySuccessful"));
  EventManager::TriggerEvent(CommonEvent::On_RefreshRechargePage);
  // The tip and the refreshed page need no record; only the report below does. It joins the role's
  // data from the game with the order's data from the channel, numbers as text because SdkMap
  // holds nothing else.
  if (!payInfo) return;
  const auto& role = Told().role;
  PlatformSDK::SDKSubmitPayData(SubmitDataType::ACTION_PAY, {{"vuvavedo_uid", userInfo ? userInfo->UserId() : ""},
                                                             {"server_id", fmt::to_string(role.serverId)},
                                                             {"role_name", role.playerName},
                                                             {"role_id", fmt::to_string(role.playerId)},
                                                             {"role_grade", fmt::to_string(role.level)},
                                                             {"role_balance", fmt::to_string(role.money)},
                                                             {"product_name", payInfo->Get("product_name")},
                                                             {"product_id", payInfo->Get("product_id")},
                                                             {"order_amount", payInfo->Get("order_amount")},
                                                             {"product_count", "1"},
                                                             {"currency_type", payInfo->Get("currency_type")},
                                                             {"game_uid", fmt::to_string(role.playerId)},
                                                             {"order_id", payInfo->Get("order_id")}});
}

void Self::OnPayFail() {
  if (!payInfo) return;
  const SdkError error = SdkError::Of(payInfo);
  // Only a wrong order id shows the channel's own message. PayUserInfo shows the general tip and
  // then also leads back to login.
  Tip(error.code == SdkError::OrderId ? error.message : T("payFail"));
  if (error.code == SdkError::PayUserInfo) GameMain::BackToLogin();
}

// --- by a code that a phone scans

void Self::QRLoginCallback(const std::string& answer) {
  const auto result = SdkResult::Read(answer);
  if (!result) return Log::Warning("the answer about the scanned code cannot be read");
  if (result->record) userInfo = result->record;
  // The login takes two answers: 1501 brings a token, which goes to CheckToken, and 1101 brings
  // the account, which hides the code and lets the manager reply.
  if (result->action == 1501 && userInfo) {
    PlatformSDK::CheckToken(userInfo->Get("token"), userInfo->SdkUserId(), userInfo->Get("app_channel_id"));
  } else if (result->action == 1101 && userInfo) {
    PlatformSDK::HideQRImage();
    Account().login.userName = userInfo->UserId();
    Account().login.sdkUserId = userInfo->SdkUserId();
    GetExtraData();
    if (auto* manager = PlatformSDK::Manager()) manager->ReplyPCQRLogin(Account().login.userName);
  } else if (result->action == 1102) {
    Tip(T(LoginText::ChannelLoginFailed));
    Told().isLoginSuccess = false;
    GameMain::BackToLogin();
  }
}

void Self::QRPayCallBack(const std::string& answer) {
  const auto result = SdkResult::Read(answer);
  if (!result) return Log::Warning("the answer about a payment cannot be read");
  // Only 2005 leaves the payment open, so the code stays on the screen while the player is asked.
  // Every other action ends it: 2001 as paid, all others as failed.
  if (result->action != 2005) {
    PlatformSDK::HideQRImage();
    return Tip(T(result->action == 2001 ? "paySuccessful" : "payFail"));
  }
  const SdkRecord order = result->record.value_or(SdkRecord());
  // The order is copied into the callback, because the box is answered after this function has
  // returned.
  const auto check = [order] { PlatformSDK::CheckOrder(order.Get("ticket"), order.UserId()); };
  MessageBoxManager::CreateMessageBox(
      {.title = T("payEnsure"), .content = T("payEnsureDesc"), .callback = check, .boxType = BoxType::TwoButtom});
}
