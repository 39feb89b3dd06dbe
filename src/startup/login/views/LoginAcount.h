#pragma once
#include "startup/login/views/LinkQuickplay.h"
#include "startup/login/views/RegisterAcount.h"

// The account page: collects a name and a password, or gets those of a guest, and hands them to the login. The form for
// a guest's password and the list of languages lie beside its panel, since the server page opens them too.
class LoginAcount : public Component {
 public:
  static constexpr double AuthRequestTimeout = 15;  // seconds
  static bool IsAuthRequestBusy();                  // the account server has not answered the last request yet
  static void ConfirmLanguageChange(const std::string& langCode, Callback<void()> closePanel);

  void OpenLoginPanel(LoginCallback then, const std::string& account, const std::string& password);
  void Close() { panel->SetActive(false); }
  bool IsOpen() const { return panel->Active(); }
  const LoginCallback& GetLoginCallback() const { return callback; }
  void SetLoginCallback(LoginCallback value) { callback = std::move(value); }

  void ToggleLoginPanels(bool isQuickplay);
  void BackToNormalLogin() { ToggleLoginPanels(false); }
  void SelectTab(int index);
  void ShowLoginError(const std::string& message);
  void ClearLoginError();

  void Login();
  void QuickPlay();
  void OpenRegisterForm();
  void OpenLinkForm();
  void OpenBindPasswordFromServer(Callback<void()> refreshCallback);
  void OpenForgotPassword();

  void OpenLanguagePanel() { panelSelectLang->SetActive(true); }
  void CloseLanguagePanel() { panelSelectLang->SetActive(false); }
  void SelectLanguage(const std::string& langCode);

 private:
  void OnCreate() override;
  void LayoutTabStrip();
  void RefreshFooterLanguage();
  void UseQuickPlayAccount(const std::string& username, const std::string& password);
  void OnQuickPlayResponse(const JsonReply& reply);
  void AskForPassword(const std::string& username);
  void ReplyRegister(const std::string& userName, const std::string& passWord);
  void ReplyLink(const std::string& userName, const std::string& passWord);
  void FillIn(const std::string& userName, const std::string& passWord);

  Ui<Node> panel{this, "panel"}, panelSelectLang{this, "panelSelectLang"};
  Ui<Node> panelLoginedQuickplay{this, "panelLoginedQuickplay"}, panelLoginedNormal{this, "panelLoginedNormal"};
  Ui<InputField> acountInput{this, "acountInput"}, passWorld{this, "passWorld"};
  Ui<RegisterAcount> registerAcount{this, "registerAcount"};
  Ui<LinkQuickplay> linkQuickplay{this, "linkQuickplay"};
  Maybe<Text> loginErrorText{this, "loginErrorText"}, footerLangText{this, "footerLangText"};

  Ui<Node> tabStrip{this, "tabStrip"};
  UiList<Node> tabPanes{this, "tabPanes"}, tabHighlights{this, "tabHighlights"}, tabButtons{this, "tabButtons"};
  Setting<std::vector<float>> tabSlotX{this, "tabSlotX"};

  LoginCallback callback;
};
extern template ClassInfo& ClassInfo::Of<LoginAcount>();
