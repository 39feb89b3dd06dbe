#pragma once
#include "base/Callback.h"
#include "framework/core/FsmControllerBase.h"

class CheckVersionUILogic;

enum class LoginLogicType : int32_t {
  None,
  Prepair,
  SDKLogin,
  PCQRLogin,
  GameLogin,
  CheckVersion,
  ServerList = 7,
  ConnectSocket,
  EnterGame,
  CreatePlayer,
  GetPlayerInfo
};

// The way from an empty client to a player in the game. Its states show nothing themselves: the Login stage binds the
// hooks to what the player sees.
class StageLoginLogicManager : public FsmControllerBase<LoginLogicType> {
 public:
  using GetCheckUIMethod = Callback<CheckVersionUILogic*()>;

  void InitState() override;

  // Answers of views and of the platform. Each reaches the state that it belongs to, whichever is the current one.
  void ReplyGameLogin(const std::string& userName, const std::string& passWord);
  void ReplySDKLogin(const std::string& userName);
  void ReplyPCQRLogin(const std::string& userName);
  void ReplyGetServerList(int64_t serverGlobalId);
  void ReplyEnterGame();
  void ReplyLeaveQueue();
  void ReplyCreatePlayer(int gender, const std::string& name);
  void ReplayGetRandomPlayerName(int gender);

  Callback<void(LoginLogicType)> OnLoginLogicTypeChange;
  Callback<void()> OnSDKLogin, OnPCQRLogin, OnGameLogin, AfterLoginShowLoginGameButtn;
  Callback<void()> OnGetServerList, OnGetServerListFailed;
  Callback<void(const std::string& message)> OnLoginFailed;
  Callback<void()> OnEnterGame, OnConnectSuccess;
  Callback<void(int ranking)> OnServerFull;
  Callback<void()> OnQueueFinish, OnEnterGameSuccess, OnCreatePlayer;
  Callback<void()> OnShowCheckVersionUI;
  GetCheckUIMethod GetCheckVersionUILogic;
  Callback<void()> OnShowStartGameUI;
  Callback<void(const std::string& name)> OnGetRandomPlayerName;
  Callback<void()> PrepareData;
  Callback<void(Callback<void()> then)> OnGetPlayerInfoBegin;
  Callback<void()> OnGetPlayerInfoSuccess;
  Callback<bool()> LoadLoginUI;
  Callback<void(bool hideMask)> DestroyLoginUI;

  bool isCheckVersionOver = false;  // since the Login stage was entered

 private:
  template <class S, class... A>
  void Route(LoginLogicType type, void (S::*operation)(A...), std::type_identity_t<A>... arguments);
};
