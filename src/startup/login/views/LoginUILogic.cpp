#include "startup/login/views/LoginUILogic.h"

#include "data/settings/GameConfigData.h"
#include "engine/looks/Texture.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/login/views/CreateHero.h"
#include "startup/login/views/LoginAcount.h"
#include "startup/login/views/LoginQueue.h"
#include "startup/login/views/UIServer.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/stages/StageLogin.h"
#include "startup/updates/CheckVersionUILogic.h"

static Class<LoginUILogic> loginUILogicEntry{"LoginUILogic"};

namespace {
bool HasTerms() { return !GameConfigData::secretProjectUrl.empty() || !GameConfigData::userAgreementUrl.empty(); }
std::string AgreementKey() { return GameConfig::Instance().ChannelId() + "IsAgreeSecretProject"; }
}

LoginUILogic::LoginUILogic()
    : loginAcount{this, "loginAcount"},
      uiServer{this, "uiServer"},
      createHero{this, "createHero"},
      loginQueue{this, "loginQueue"},
      checkVersionUI{this, "checkVersionUI"} {}

LoginUILogic& LoginUILogic::Above(const Node& part) { return *Handle<LoginUILogic>(part.GetAbove<LoginUILogic>()); }
LoginAcount& LoginUILogic::AccountPage() const { return *loginAcount; }
UIServer& LoginUILogic::ServerPage() const { return *uiServer; }
CheckVersionUILogic* LoginUILogic::GetCheckVersionUILogic() const { return checkVersionUI; }

void LoginUILogic::OnEnable() { On(CommonEvent::ON_RESOURCE_DOWNLOAD_END, &LoginUILogic::RefreshVersion); }

// The pages are open in the template, so that each has found its parts before anybody calls it.
void LoginUILogic::Init(StageLogin& stage) {
  stageLogin = &stage;
  ClosePages();
  createHero->Close();
  loginQueue->Hide();
  const bool isCheckingVersion = stage.GetLoginState() == LoginLogicType::CheckVersion;
  if (isCheckingVersion) checkVersionUI->SetCheckText(T(LoginText::UpToDate));
  checkVersionUI->node.SetActive(isCheckingVersion);
  RefreshVersion();
  OpenLoginButton();
  ShowWaysToLogIn(isCheckingVersion);
}

void LoginUILogic::ShowWaysToLogIn(bool isCheckingVersion) {
  const bool byChannel = GameMain::isSDKLogin;
  changeAccount->SetActive(!byChannel || PlatformSDK::IsSupportSwitchAcount());
  bindPassword->SetActive(false);
  switchLanguage->SetActive(false);
  if (!byChannel) return;
  isYYBSDK = SDKChannels::IsYYBSDK();
  YYBStart->SetActive(!isCheckingVersion && isYYBSDK);
  normalStart->SetActive(!isCheckingVersion && !isYYBSDK);
}

void LoginUILogic::RefreshVersion() {
  const GameConfig& config = GameConfig::Instance();
  versionText = fmt::format("{}({}|{})", config.AppVersion(), config.DataVersion(), config.ResVersion());
}

void LoginUILogic::ClosePages() {
  loginAcount->Close();
  uiServer->Close();
  startGameUI->SetActive(true);
}

void LoginUILogic::ShowLoginUI(LoginCallback callback) {
  ClosePages();
  startGameUI->SetActive(false);  // its buttons would lie beside the page, and could not be pressed
  loginAcount->OpenLoginPanel(std::move(callback), GameUserData::UserNameCache(), GameUserData::PassWordCache());
}

void LoginUILogic::ShowCheckVersionUI() {
  ClosePages();
  checkVersionUI->node.SetActive(true);
  startGameUI->SetActive(false);
}

void LoginUILogic::ShowStartGameUI() {
  checkVersionUI->node.SetActive(false);
  startGameUI->SetActive(true);
  normalStart->SetActive(true);  // a view that was built during the update has hidden it
  YYBStart->SetActive(false);
  webBtn->SetActive(true);
  userSecretContent->SetActive(HasTerms());
  if (!HasTerms()) return;
  InitUserSecretText();
  userSecretCheckMark->SetActive(IsAgreeSecretProject());
}

void LoginUILogic::ShowServerUI(Callback<void(int64_t)> choosedServerCallback) {
  if (isYYBSDK) {
    YYBStart->SetActive(false);
    normalStart->SetActive(true);
  }
  loginAcount->Close();
  startGameUI->SetActive(true);
  uiServer->OpenInit(std::move(choosedServerCallback));
  if (auto* loading = LoadingPanel::Instance()) loading->Init();
  bindPassword->SetActive(!GameMain::isSDKLogin && GameUserData::CanBindQuickPlayAccount());
  switchLanguage->SetActive(false);
  if (SDKChannels::IsDizaRoriRi()) PlatformSDK::ShowCaptcha();
}

void LoginUILogic::ClickLoginGameButton(Callback<void()> clickLoginButton) {
  uiServer->RegisterClickLoginButton(std::move(clickLoginButton));
}

void LoginUILogic::OpenLanguagePanel() { loginAcount->OpenLanguagePanel(); }

void LoginUILogic::OpenBindPasswordPanel() {
  loginAcount->OpenBindPasswordFromServer({this, &LoginUILogic::OnBindPasswordDone});
}

void LoginUILogic::OnBindPasswordDone() {
  uiServer->RefreshCurAccount();
  bindPassword->SetActive(GameUserData::CanBindQuickPlayAccount());
}

void LoginUILogic::ClickOpenAnnounce(WebType type) { AnnounceManager::Instance().TryOpenAnnounce(type); }

// The line's layout closes the gap that a missing link leaves.
void LoginUILogic::InitUserSecretText() {
  const std::string &agreement = GameConfigData::userAgreementText, &privacy = GameConfigData::secretProjectText;
  for (auto [link, words] : {std::pair(agreementLink.Get(), agreement), std::pair(privacyLink.Get(), privacy)}) {
    link->SetMain(words);
    link->node.SetActive(!words.empty());
  }
  connector->SetActive(!agreement.empty() && !privacy.empty());
}

void LoginUILogic::OpenUserAgreement() { ClickOpenAnnounce(WebType::USER_AGREEMENT); }
void LoginUILogic::OpenPrivacyPolicy() { ClickOpenAnnounce(WebType::SECRET_PROJECT); }

bool LoginUILogic::IsAgreeSecretProject() {
  return !HasTerms() || DataSave::Instance().GetValue(AgreementKey(), "false") == "true";
}

void LoginUILogic::OnClickUserSecret() {
  const bool agrees = !IsAgreeSecretProject();
  userSecretCheckMark->SetActive(agrees);
  DataSave::Instance().SetValue(AgreementKey(), agrees ? "true" : "false");
}

bool LoginUILogic::IsLoginQueueActive() const { return loginQueue->IsActive(); }
void LoginUILogic::RefreshQueueUI(int rank) { loginQueue->RefreshRank(rank); }
void LoginUILogic::CloseQueueUI() { loginQueue->Hide(); }
void LoginUILogic::ShowQueueUI(int pRanking, Callback<void()> pOnClickLeaveQueue) {
  loginQueue->Show(pRanking, std::move(pOnClickLeaveQueue));
}

void LoginUILogic::ShowCreateHero() {
  uiServer->Close();
  createHero->SendRandName();
}
void LoginUILogic::RefreshCreateHeroRandomName(const std::string& name) { createHero->RefreshRandomName(name); }

template ClassInfo& ClassInfo::Of<LoginUILogic>();
