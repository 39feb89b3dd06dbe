#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "startup/login/AuthCredentials.h"

class CheckVersionUILogic;
class CreateHero;
class LoginAcount;
class LoginQueue;
class StageLogin;
class UIServer;
struct Sprite;
enum class WebType;

// The view of the login as a whole: holds the account page, the server page, the update and the queue, and shows of
// them what the present step needs.
class LoginUILogic : public Component {
 public:
  static LoginUILogic& Above(const Node& part);

  LoginUILogic();
  void Init(StageLogin& stage);
  StageLogin& GetStageLogin() const { return *stageLogin; }
  LoginAcount& AccountPage() const;
  UIServer& ServerPage() const;
  CheckVersionUILogic* GetCheckVersionUILogic() const;
  void RefreshVersion();
  void UnLoadSplash() { splash.Change().clear(); }
  void CloseLoginUILogic() { Destroy(&node); }

  void ClosePages();  // those of the account and of the servers
  void ShowLoginUI(LoginCallback callback);
  void ShowCheckVersionUI();
  void ShowStartGameUI();
  void ShowServerUI(Callback<void(int64_t serverGlobalId)> choosedServerCallback);
  void OpenLoginButton() { loginGameButton->SetActive(true); }
  void ClickLoginGameButton(Callback<void()> clickLoginButton);
  void OpenLanguagePanel();
  void OpenBindPasswordPanel();
  void ClickOpenAnnounce(WebType type);

  // The user agreement and the privacy policy, where the publisher has any.
  static bool IsAgreeSecretProject();
  void OnClickUserSecret();

  bool IsLoginQueueActive() const;
  void ShowQueueUI(int pRanking, Callback<void()> pOnClickLeaveQueue);
  void RefreshQueueUI(int rank);
  void CloseQueueUI();

  void ShowCreateHero();
  void RefreshCreateHeroRandomName(const std::string& name);

  void OnEnable() override;

 private:
  void ShowWaysToLogIn(bool isCheckingVersion);
  void InitUserSecretText();
  void OpenUserAgreement();
  void OpenPrivacyPolicy();
  void OnBindPasswordDone();

  Ui<LoginAcount> loginAcount;
  Ui<UIServer> uiServer;
  Ui<CreateHero> createHero;
  Ui<LoginQueue> loginQueue;
  Ui<CheckVersionUILogic> checkVersionUI;
  Ui<Text> versionText{this, "versionText"};
  Setting<std::vector<std::shared_ptr<const Sprite>>> splash{this, "splash"};

  // The start view's buttons call the server page, as its template says.
  Ui<Node> startGameUI{this, "startGameUI"}, loginGameButton{this, "loginGameButton"};
  Ui<Node> normalStart{this, "normalStart"}, YYBStart{this, "YYBStart"};
  Ui<Node> changeAccount{this, "changeAccount"}, bindPassword{this, "bindPassword"};
  Ui<Node> switchLanguage{this, "switchLanguage"}, webBtn{this, "webBtn"};

  Ui<Node> userSecretContent{this, "userSecretContent"}, userSecretCheckMark{this, "userSecretCheckMark"};
  Ui<Button> agree{this, "agree", &LoginUILogic::OnClickUserSecret};
  Ui<Button> agreementLink{this, "agreementLink", &LoginUILogic::OpenUserAgreement};
  Ui<Button> privacyLink{this, "privacyLink", &LoginUILogic::OpenPrivacyPolicy};
  Ui<Node> connector{this, "connector"};

  StageLogin* stageLogin = nullptr;  // outlives the view
  bool isYYBSDK = false;
};
extern template ClassInfo& ClassInfo::Of<LoginUILogic>();
