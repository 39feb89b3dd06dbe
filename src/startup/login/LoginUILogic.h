#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"

class CheckVersionUILogic;
class StageLogin;

// The view of the login: the account's name and password, the server, the queue, and how the update goes.
class LoginUILogic : public Component {
 public:
  void Init(StageLogin& stage);
  void RefreshVersion();

  void ShowLoginUI();
  void ShowLoginError(const std::string& message);
  void ShowCheckVersionUI();
  void ShowStartGameUI();
  void ShowServerUI();
  void OpenLoginButton();
  void ShowQueueUI(int ranking);
  void CloseQueueUI();
  CheckVersionUILogic* GetCheckVersionUILogic() const;

  void Login();      // with what stands in the fields
  void QuickPlay();  // as a guest
  void LoginGame();  // into the chosen server

 private:
  void Show(std::initializer_list<Node*> shown);
  void RefreshCurServer();

  Ui<Node> account{this, "account"}, startGame{this, "startGame"}, checkVersion{this, "checkVersion"},
      queue{this, "queue"};
  Ui<Text> title{this, "account/title"};
  Ui<InputField> userName{this, "account/userName"}, passWord{this, "account/passWord"};
  Ui<Button> login{this, "account/login", &LoginUILogic::Login},
      quickPlay{this, "account/quickPlay", &LoginUILogic::QuickPlay};
  Ui<Text> error{this, "account/error"};
  Ui<Text> curServer{this, "curServer"}, role{this, "startGame/role"};
  Ui<Button> enterGame{this, "startGame/enterGame", &LoginUILogic::LoginGame};
  Ui<Text> queueCount{this, "queue/count"};
  Ui<Text> version{this, "version"};
  StageLogin* stage = nullptr;  // outlives the view
};
