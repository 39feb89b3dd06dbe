#pragma once
#include "base/Date.h"
#include "protocol/scene.h"
#include "startup/login/StageLoginLogicManager.h"
#include "startup/stages/GameStageManager.h"

class LoginUILogic;

// Leads the player from an empty client into the game: runs the steps of the login and shows what they ask for.
class StageLogin : public GameStageBase {
 public:
  void OnInit() override;
  void OnEnter() override { hadStart = false; }
  void OnUpdate() override;
  void OnLeave() override;

  LoginLogicType GetLoginState() const { return logicManager.GetCurrentStateType(); }
  StageLoginLogicManager& Logic() { return logicManager; }
  LoginUILogic* View() const { return loginUI; }

  // Answers of the player, from the login view.
  void ReplyGameLogin(const std::string& userName, const std::string& passWord);
  void ReplyGetServerList(int64_t serverGlobalId);
  void ReplyEnterGame();
  void ReplyLeaveQueue();

 private:
  bool LoadLoginUIBundle();
  void DestroyLoginUI(bool hideMask);
  void OnGameLogin();
  void OnLoginFailed(const std::string& message);
  void OnConnectSuccess();
  void OnServerFull(int ranking);
  void OnQueueFinish();
  void OnCreatePlayer();
  void OnGetPlayerInfoBegin(Callback<void()> then);
  void OnGetPlayerInfoSuccess();
  void PrepareData();
  void AfterManagerInit();

  StageLoginLogicManager logicManager;
  Handle<LoginUILogic> loginUI;
  bool hadStart = false;
  int starts = 0;             // tells the tables of an earlier start from those of this one
  int64_t loginWaitTime = 3;  // seconds between two attempts; a server that is full makes them rarer
  double lastLoginTime = -1e9;
  Scope scenes;
};
