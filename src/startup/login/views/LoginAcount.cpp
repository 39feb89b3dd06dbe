#include "startup/login/views/LoginAcount.h"

#include "base/Clock.h"
#include "base/Text.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Desktop.h"
#include "framework/config/ConfigureTool.h"
#include "network/NetworkDriver.h"
#include "protocol/account_server.h"
#include "startup/GameMain.h"
#include "ui/boxes/Confirm.h"
#include "ui/buttons/UponEnter.h"
#include "ui/MessageBoxManager.h"

static Class<LoginAcount> loginAcountEntry{"LoginAcount",
                                           {{"Login", &LoginAcount::Login},
                                            {"QuickPlay", &LoginAcount::QuickPlay},
                                            {"SelectTab", &LoginAcount::SelectTab},
                                            {"ToggleLoginPanels", &LoginAcount::ToggleLoginPanels},
                                            {"BackToNormalLogin", &LoginAcount::BackToNormalLogin},
                                            {"OpenRegisterForm", &LoginAcount::OpenRegisterForm},
                                            {"OpenLinkForm", &LoginAcount::OpenLinkForm},
                                            {"OpenForgotPassword", &LoginAcount::OpenForgotPassword},
                                            {"OpenLanguagePanel", &LoginAcount::OpenLanguagePanel},
                                            {"SelectLanguage", &LoginAcount::SelectLanguage},
                                            {"CloseLanguagePanel", &LoginAcount::CloseLanguagePanel}}};

static constexpr const char *noGuest = "Quick Play account not found.", *badGuest = "Quick Play response invalid.";

bool LoginAcount::IsAuthRequestBusy() {
  struct Wait {
    std::optional<double> authBusySince;
  };
  auto& since = The<Wait>().authBusySince;
  if (!NetworkDriver::Instance().IsSendingJsonHttp()) return since.reset(), false;
  if (!since) since = TheClock().Real();
  return TheClock().Real() - *since < AuthRequestTimeout;
}

void LoginAcount::OnCreate() { UponEnter(*passWorld, {this, &LoginAcount::Login}); }

void LoginAcount::OpenLoginPanel(LoginCallback then, const std::string& account, const std::string& password) {
  callback = std::move(then);
  ToggleLoginPanels(false);
  FillIn(account, password);
  panel->SetActive(true);
  registerAcount->Close();
  registerAcount->SetLoginCallback({this, &LoginAcount::ReplyRegister});
  linkQuickplay->Close();
}

void LoginAcount::FillIn(const std::string& userName, const std::string& passWord) {
  if (!userName.empty()) acountInput = userName;
  if (!passWord.empty()) passWorld = passWord;
}

void LoginAcount::ToggleLoginPanels(bool isQuickplay) {
  panelLoginedQuickplay->SetActive(isQuickplay);
  panelLoginedNormal->SetActive(!isQuickplay);
  tabStrip->SetActive(!isQuickplay);
  CloseLanguagePanel();
  RefreshFooterLanguage();
  SelectTab(isQuickplay ? -1 : 0);
}

// The chosen tab shows its highlight in place of its button.
void LoginAcount::SelectTab(int index) {
  for (int i = 0; i < tabPanes.Count(); ++i) tabPanes[i].SetActive(i == index);
  for (int i = 0; i < tabHighlights.Count(); ++i) tabHighlights[i].SetActive(i == index);
  for (int i = 0; i < tabButtons.Count(); ++i) tabButtons[i].SetActive(i != index);
  LayoutTabStrip();
  ClearLoginError();
}

void LoginAcount::LayoutTabStrip() {
  auto slot = tabSlotX->begin();
  for (Node* tab : tabStrip->Children()) {
    if (tab->Active() && slot != tabSlotX->end()) tab->rect->SetAnchored({*slot++, tab->rect->Anchored().y});
  }
}

void LoginAcount::ShowLoginError(const std::string& message) {
  if (!loginErrorText) return;
  loginErrorText->SetText(message.empty() ? T(LoginText::LoginFailed) : message);
  loginErrorText->node.SetActive(true);
}

void LoginAcount::ClearLoginError() {
  if (!loginErrorText) return;
  loginErrorText->SetText("");
  loginErrorText->node.SetActive(false);
}

void LoginAcount::Login() {
  if (IsAuthRequestBusy()) return;
  ClearLoginError();
  const std::string account(text::Trim(acountInput->GetText()));
  if (account != acountInput->GetText()) acountInput = account;
  if (account.empty() || passWorld->GetText().empty()) return Tip(PasswordForm::emptyInput);
  callback(account, passWorld->GetText());
}

// A guest that the account server gave is used again until it is refused.
void LoginAcount::QuickPlay() {
  if (IsAuthRequestBusy()) return;
  if (!Account().quickPlayCacheRejected && GameUserData::HasQuickPlayCache()) {
    return UseQuickPlayAccount(GameUserData::QuickPlayUserNameCache(), GameUserData::QuickPlayPasswordCache());
  }
  const msg::QuickPlay request{.deviceId = DeviceData::DeviceIdentifier(), .platform = PasswordForm::PlatformName()};
  NetworkDriver::Instance().SendJsonHttp2("quickPlay", MessageText::ToJson(request),
                                          {this, &LoginAcount::OnQuickPlayResponse});
}

void LoginAcount::UseQuickPlayAccount(const std::string& username, const std::string& password) {
  if (!callback) return Log::Warning("QuickPlay finished but login callback is null.");
  callback(username, password);
}

void LoginAcount::OnQuickPlayResponse(const JsonReply& reply) {
  if (reply.refused && reply.message.empty()) Tip("Quick Play failed, please try again.");
  if (!reply.success) return;
  const auto guest = reply.As<msg::QuickPlayAccount>();
  if (!guest) Log::Error("QuickPlay parse error: {}", guest.error());
  if (!guest || guest->username.empty()) return Tip(badGuest);
  if (guest->need_password) return AskForPassword(guest->username);
  if (guest->password.empty()) return Tip(badGuest);
  if (!guest->message.empty()) Tip(guest->message);
  GameUserData::SetQuickPlayCache(guest->username, guest->password);
  Account().quickPlayCacheRejected = false;
  UseQuickPlayAccount(guest->username, guest->password);
}

// This device's guest has been given a password.
void LoginAcount::AskForPassword(const std::string& username) {
  GameUserData::SetQuickPlayCache("", "");
  BackToNormalLogin();
  acountInput = username;
  passWorld = "";
  passWorld->Focus();
  ShowLoginError(T(LoginText::NeedsPassword));
}

void LoginAcount::OpenRegisterForm() { registerAcount->OpenRegisterPanel({this, &LoginAcount::ReplyRegister}); }

void LoginAcount::ReplyRegister(const std::string& userName, const std::string& passWord) {
  FillIn(userName, passWord);
  SelectTab(0);
  if (!userName.empty() && !passWord.empty()) callback(userName, passWord);
}

void LoginAcount::OpenLinkForm() {
  if (!GameUserData::HasQuickPlayCache()) return Tip(noGuest);
  linkQuickplay->OpenLinkPanel(GameUserData::QuickPlayUserNameCache(), {this, &LoginAcount::ReplyLink});
}

void LoginAcount::ReplyLink(const std::string& userName, const std::string& passWord) {
  FillIn(userName, passWord);
  linkQuickplay->Close();
  if (!userName.empty() && !passWord.empty()) callback(userName, passWord);
}

void LoginAcount::OpenBindPasswordFromServer(Callback<void()> refreshCallback) {
  if (!GameUserData::CanBindQuickPlayAccount()) return Tip(noGuest);
  linkQuickplay->OpenLinkPanel(GameUserData::UserNameCache(), [=](const std::string&, const std::string& password) {
    if (!password.empty()) GameUserData::SetPassWordCache(password);
    refreshCallback();
  });
}

void LoginAcount::OpenForgotPassword() { TheDesktop().Open(ConfigureTool::GetData("ForgotPasswordUrl")); }

void LoginAcount::RefreshFooterLanguage() {
  const std::string code = GameUserData::LangCache();
  if (footerLangText) footerLangText->SetText(code == "TH" ? "Thai" : code == "IN" ? "Indonesian" : "English");
}

void LoginAcount::SelectLanguage(const std::string& langCode) {
  ConfirmLanguageChange(langCode, {this, &LoginAcount::CloseLanguagePanel});
}

// The start-up that follows brings the texts of that language.
void LoginAcount::ConfirmLanguageChange(const std::string& langCode, Callback<void()> closePanel) {
  if (langCode == GameUserData::LangCache()) return closePanel();
  const auto change = [=](int button) {
    if (button != 1) return;
    GameUserData::SetLangCache(langCode);
    Log::Info("Language changed to: {}", langCode);
    closePanel();
    GameMain::BackToLogin();
  };
  MessageBoxManager::CreateMessageBox({.title = "Language Change",
                                       .content = "New language selected. Restart game to download data?",
                                       .callback = change,
                                       .boxType = BoxType::TwoButtom});
}

template ClassInfo& ClassInfo::Of<LoginAcount>();
