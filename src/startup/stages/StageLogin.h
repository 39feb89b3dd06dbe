#pragma once
#include "engine/routines/Routine.h"
#include "startup/login/StageLoginLogicManager.h"
#include "startup/stages/GameStageManager.h"

class LoginUILogic;
class Node;

// Leads the player from an empty client into the game: runs the steps of the login and shows what they ask for.
class StageLogin : public GameStageBase {
 public:
  void OnInit() override;
  void OnEnter() override;
  void OnUpdate() override;
  void OnLeave() override;

  LoginLogicType GetLoginState() const { return logicManager.GetCurrentStateType(); }
  StageLoginLogicManager& Logic() { return logicManager; }
  LoginUILogic* View() const { return loginUI; }

  // Answers of the player, from the login view.
  void ReplyGameLogin(const std::string& userName, const std::string& passWord) {
    logicManager.ReplyGameLogin(userName, passWord);
  }
  void AskForServersAgain();
  void ReplyGetServerList(int64_t serverGlobalId) { logicManager.ReplyGetServerList(serverGlobalId); }
  void ReplyEnterGame();
  void ReplyLeaveQueue();
  void ReplyCreatePlayer(int gender, const std::string& name) { logicManager.ReplyCreatePlayer(gender, name); }
  void ReplyGetRandomPlayerName(int gender) { logicManager.ReplayGetRandomPlayerName(gender); }

 private:
  void BindView();
  bool LoadLoginUIBundle();
  void DestroyLoginUI(bool hideMask);

  void OnSDKLogin();
  void OnGameLogin();
  void OnLoginFailed(const std::string& message);

  void PrepareData();
  Routine LoadTables(int start);
  void PrepareManagerInstances();
  Routine LoadManagerInstances();
  void AfterManagerInit();

  void OnGetServerList();
  void OnGetServerListFailed();
  void OnEnterGame();
  bool LoginWaitTimeOut() const;
  void OnConnectSuccess();
  void OnServerFull(int pRanking);
  void OnQueueFinish();
  void OnCreatePlayer();
  void OnEnterGameSuccess();
  void OnGetPlayerInfoBegin(Callback<void()> onComplete);
  void OnGetPlayerInfoSuccess();

  StageLoginLogicManager logicManager;
  Handle<LoginUILogic> loginUI;
  std::vector<Handle<Node>> managers;  // made for each login
  bool hadStart = false;
  bool viewHasFailed = false;  // the last attempt
  int starts = 0;              // tells the tables of an earlier start from those of this one
  double beginInitDataTime = 0;

  // Seconds between two attempts; a server that is full makes them rarer, also beyond a return to the login.
  static constexpr int64_t LOGIN_WAIT_TIME_INITIAL = 3;
  int64_t tLoginWaitTime = LOGIN_WAIT_TIME_INITIAL;
  std::optional<double> tLastLoginTime;
};
