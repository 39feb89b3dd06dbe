#include "platform/PlatformSDK.h"

#include "data/settings/GameUserData.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/GameConfig.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "render/capture/ScreenShotTool.h"
#include "startup/GameMain.h"

#include <nlohmann/json.hpp>

Channel& TheChannel() { return The<Channel>(); }

namespace {
struct Asker {
  StageLoginLogicManager* manager = nullptr;  // lives as long as the client
  Running login;
};

ChannelSdk& Sdk() { return *TheChannel().sdk; }
PlayerSDKNeedData& Told() { return PlayerSDKNeedData::Instance(); }
bool HasAccount() { return GameMain::isSDKLogin || GameMain::isPCQRLogin; }

void CallIfOffered(const std::string& function, const SdkMap& arguments = {}) {
  if (Sdk().Supports(function)) Sdk().Call(function, arguments);
}

SdkMap LoginRequest() { return {{"loginReqUrl", PlatformSDK::GetLoginURL()}, {"data", "appData"}}; }

Routine LoginOnceReady() {
  co_await Until([] { return Told().isInitSuccess; });
  if (PlatformSDK::isOtherLogin) {
    Sdk().Call("otherLogin", LoginRequest());
  } else {
    Sdk().Login(LoginRequest());
  }
}

// A second call while the first one waits only changes its way.
void BeginLogin(StageLoginLogicManager* manager, bool otherWay) {
  auto& asker = The<Asker>();
  if (manager) asker.manager = manager;
  PlatformSDK::isOtherLogin = otherWay;
  if (asker.login.Done()) asker.login = CoroutineManager::Instance().Run(LoginOnceReady());
}
}

// --- the account

void PlatformSDK::Init() {
  Sdk().Init({{"appId", ConfigureTool::GetData("SdkAppId")},
              {"appSecret", ConfigureTool::GetData("SdkAppSecret")},
              {"privateKey", ConfigureTool::GetData("SdkPrivateKey")},
              {"publicKey", ConfigureTool::GetData("SdkPublicKey")},
              {"game_object_for_usercallback", CallBackObject},
              {"game_object_for_paycallback", CallBackObject},
              {"usercallback", "UserCallBackFun"},
              {"paycallback", "PayCallBackFun"}});
}

std::string PlatformSDK::GetLoginURL() {
  const std::string address = GameConfig::Instance().ServerAddress();
  const auto parts = text::Split(std::string_view(address), "dispatcher", text::Empty::Drop);
  return parts.empty() ? "" : std::string(parts[0]) + "main/sdkLoginCallBack";
}

void PlatformSDK::Login(StageLoginLogicManager* manager) { BeginLogin(manager, false); }
void PlatformSDK::OtherLogin(StageLoginLogicManager* manager) { BeginLogin(manager, true); }
StageLoginLogicManager* PlatformSDK::Manager() { return The<Asker>().manager; }

void PlatformSDK::OnYYBInitSuccess(StageLoginLogicManager* manager) {
  The<Asker>().manager = manager;
  SdkMap request{{"ext", "autoLoginType"}};
  for (const auto& [key, value] : LoginRequest()) request.Set(key, value);
  CallIfOffered("extend_call", request);
}

bool PlatformSDK::IsSupportSwitchAcount() { return Sdk().Supports("switchAccount") || Sdk().Supports("logout"); }
void PlatformSDK::SwitchAccount() {
  if (Sdk().Supports("switchAccount")) return Sdk().Call("switchAccount", {});
  Logout();
}
void PlatformSDK::Logout() { CallIfOffered("logout"); }
void PlatformSDK::LogoutAndReturn() {
  Logout();
  Told().logoutNeedBackLogin = false;
  GameMain::BackToLogin();
}
void PlatformSDK::Exit() { Sdk().Call("exit", {}); }
bool PlatformSDK::IsSupportExit() { return GameMain::isSDKLogin && Sdk().Supports("exit"); }
bool PlatformSDK::IsHaveExitDialog() { return Sdk().HasExitDialog(); }

void PlatformSDK::RestartApp() {
  CallIfOffered("releaseSDK");
  Sdk().Restart();
}

// --- the role and its payments

static void AddUnion(SdkMap& data) {
  const auto& role = Told().role;
  if (role.unionId <= 0) return;
  data.Set("partyName", role.unionName);
  data.Set("partyId", fmt::to_string(role.unionId));
  data.Set("partyRoleId", fmt::to_string(role.unionMember));
  data.Set("partyRoleName", role.unionMember == 1 ? "公会会长" : role.unionMember == 2 ? "公会副会长" : "公会成员");
}

static std::string FriendList() {
  auto list = nlohmann::ordered_json::array();
  for (const auto& friend_ : Told().FriendInfos()) {
    list.push_back({{"friendPlayerId", friend_.friendPlayerId},
                    {"intimacy", friend_.intimacy},
                    {"nexusid", friend_.nexusid},
                    {"nexusname", friend_.nexusname}});
  }
  return list.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
}

static std::string OccasionOf(SubmitDataType type) {
  switch (type) {
    case SubmitDataType::ACTION_CREATE_ROLE: return "CreateRole";
    case SubmitDataType::ACTION_LEVEL_UP: return "LevelUp";
    case SubmitDataType::ACTION_LOGIN: return "login";
    case SubmitDataType::ACTION_LOGOUT: return "Logout";
    case SubmitDataType::ACTION_EXIT: return "Exit";
    case SubmitDataType::ACTION_FINASH_GUIDE: return "FinishGuide";
    default: return "";
  }
}

void PlatformSDK::SDKSubmitData(SubmitDataType type) {
  if (!HasAccount() || !Sdk().Supports("submitData")) return;
  const auto& role = Told().role;
  SdkMap data{{"roleId", fmt::to_string(role.playerId)},
              {"roleName", role.playerName},
              {"roleLevel", fmt::to_string(role.level)},
              {"roleBalance", fmt::to_string(role.money)},
              {"userGender", fmt::to_string(role.sex)},
              {"userAge", "-1"},
              {"userType", "unknown"},
              {"roleVip", fmt::to_string(role.vip)},
              {"zoneId", fmt::to_string(role.serverId)},
              {"zoneName", role.serverName},
              {"power", fmt::to_string(role.fightPower)},
              {"role_create_time", fmt::to_string(role.createRoleTime)}};
  AddUnion(data);
  data.Set("friendList", FriendList());
  if (type == SubmitDataType::ACTION_LEVEL_UP) {
    data.Set("role_level_up_time", fmt::to_string(Told().levelupRoleTime));
  }
  data.Set("ext", OccasionOf(type));
  Sdk().Call("submitData", data);
}

void PlatformSDK::SDKSubmitPayData(SubmitDataType type, const SdkMap& payInfo) {
  if (!HasAccount()) return;
  SdkMap data{{"orderAmount", payInfo.Get("order_amount")},
              {"currency", payInfo.Get("currency_type")},
              {"productName", payInfo.Get("product_name")},
              {"productId", payInfo.Get("product_id")},
              {"virtualProductCount", payInfo.Get("product_count")},
              {"orderType", "unknown"},
              {"roleLevel", payInfo.Get("role_grade")},
              {"roleId", payInfo.Get("role_id")},
              {"zoneId", payInfo.Get("server_id")},
              {"virtualCurrencyAmount", "100"}};
  if (type == SubmitDataType::ACTION_PAY) {
    data.Set("ext", "Pay");
    data.Set("orderId", payInfo.Get("order_id"));
  } else if (type == SubmitDataType::ACTION_CREATE_ORDER) {
    data.Set("ext", "CreateOrder");
  }
  Sdk().Call("submitData", data);
}

void PlatformSDK::GenerateOrder(const SdkMap& payInfo) {
  if (!HasAccount()) return;
  const auto& role = Told().role;
  const std::string& user = Account().login.userName;
  const SdkMap order{{"app_data", payInfo.Get("appData")},
                     {"vuvavedo_uid", user},
                     {"game_uid", user},
                     {"server_id", fmt::to_string(role.serverId)},
                     {"role_name", role.playerName},
                     {"role_id", fmt::to_string(role.playerId)},
                     {"role_grade", fmt::to_string(role.level)},
                     {"role_balance", fmt::to_string(role.money)},
                     {"product_name", payInfo.Get("productName")},
                     {"product_id", payInfo.Get("productId")},
                     {"product_count", payInfo.Get("productNum")},
                     {"order_amount", payInfo.Get("productPrice")},
                     {"notice_url", payInfo.Get("noticeUrl")},
                     {"cp_order_id", ""},
                     {"cp_payment_sign", payInfo.Get("sign")},
                     {"currency_type", payInfo.Get("currency_type")}};
  SDKSubmitPayData(SubmitDataType::ACTION_CREATE_ORDER, order);
  const auto& byCode = TheChannel().qrcodePlugin;
  if (GameMain::isPCQRLogin && byCode) {
    byCode->Pay(order, &loginQRImage);
  } else {
    Sdk().Pay(order);
  }
}

// --- the channel's own pages

void PlatformSDK::ShowFloatButton() { CallIfOffered("showFloatButton", {{"position", "topLeft"}}); }
void PlatformSDK::HideFloatButton() { CallIfOffered("hideFloatButton"); }
void PlatformSDK::EnterPlatform() { CallIfOffered("enterPlatform"); }
void PlatformSDK::ExtraFunc(const std::string& key, const std::string& value) {
  CallIfOffered("extend_call", {{key, value}});
}
void PlatformSDK::OpenSDKGameCenter(const std::string& place) {
  if (GameMain::isSDKLogin) ExtraFunc("ext", place);
}

// --- what the channel says of this build

std::string PlatformSDK::GetSDKAppVersionName() { return GameMain::isSDKLogin ? Sdk().VersionName() : ""; }
std::string PlatformSDK::GetUserDefinedValue(const std::string& key) {
  return Sdk().UserDefinedValue(key).value_or("");
}
std::string PlatformSDK::GetVuvavEDOChannelFlag() { return GetUserDefinedValue("SSDK_CHANNEL_ID"); }
std::string PlatformSDK::GetVuvavEDOPlatform() { return Sdk().UserDefinedValue("Platform").value_or("3"); }
std::string PlatformSDK::GetGameAppVersion() {
  const auto told = Sdk().UserDefinedValue("AppVersion");
  return told ? *told : ConfigureTool::GetData("AppVersion");
}

// --- by a code that a phone scans

void PlatformSDK::QRInit() {
  if (const auto& plugin = TheChannel().qrcodePlugin) {
    plugin->Init({{"appId", ConfigureTool::GetData("SdkAppId")},
                  {"appSecret", ConfigureTool::GetData("SdkAppSecret")},
                  {"address", ConfigureTool::GetData("SdkService")}});
  }
}

void PlatformSDK::OnQRLogin(StageLoginLogicManager* manager) {
  The<Asker>().manager = manager;
  if (const auto& plugin = TheChannel().qrcodePlugin) plugin->Login(&loginQRImage);
}

void PlatformSDK::CheckToken(const std::string& token, const std::string& sdkUserId, const std::string& appChannelId) {
  if (const auto& plugin = TheChannel().qrcodePlugin) plugin->CheckToken(GetLoginURL(), token, sdkUserId, appChannelId);
}

void PlatformSDK::CheckOrder(const std::string& ticket, const std::string& uid) {
  if (const auto& plugin = TheChannel().qrcodePlugin) plugin->CheckOrder(ticket, uid);
}

static constexpr const char* codeName = "encodedImage";

void PlatformSDK::loginQRImage(const std::string& text) {
  HideQRImage();
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  const auto code = ScreenShotTool::GenerateQRImage(text, 256, 256, 1);
  if (!panel || !code) return;
  Node& image = MakeNode(codeName, panel);
  image.GetOrAdd<Rect>().SetSize({256, 256});
  image.Add<RawImage>().SetTexture(code);
}

void PlatformSDK::HideQRImage() {
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  if (Node* shown = panel ? panel->Find(codeName) : nullptr) DestroyNow(shown);
}
