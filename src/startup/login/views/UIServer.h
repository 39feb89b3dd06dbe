#pragma once
#include "network/transport/NetPacket.h"
#include "startup/login/views/PlayerRolePanel.h"
#include "startup/login/views/PlayerRoleSelectPanel.h"

class LoginUILogic;
class SelectTabCommponent;

// The server page: which server and role the player is about to enter with, and the choosers for both.
class UIServer : public Component {
 public:
  static inline bool HasConnect = false;  // a line to the chosen server is open or on its way

  UIServer();
  void OpenInit(Callback<void(int64_t serverGlobalId)> choosedCallback);
  void Close() { node.SetActive(false); }
  void RegisterClickLoginButton(Callback<void()> action) { clickLoginGameButton = std::move(action); }
  void RefreshCurServer();
  void RefreshCurAccount();

  void LoginGame();  // if nothing speaks against it
  void QQLoginGame();
  void ClickChangeServer();
  void CloseSelectServerBtn();
  void ClickOpenPlayerRole();
  void ClickChangeAcountButton();
  void ClickBindPasswordButton();
  void ClickSwitchLanguageButton();
  void ClickOpenAnnounce();

  static std::vector<ServerPart> GetServerPart(const std::vector<msg::Ref<msg::ServerGroup>>& groups);

 private:
  static constexpr int ServerRoleIDIndex = 98989947;  // the key of the tab that shows the account's roles

  LoginUILogic& View() const;
  void ShowNoServers();
  void Login();
  void ReNameSelectRole(const msg::Server& cur);

  // The chooser: regions as tabs, their parts on the left, the servers of a part on the right.
  void ListAnew();
  void RefresRegionList(const GameUserData::Regions& regions);
  void ClickRegionTab(int regionIndex, bool update);
  bool ShowTab(int index);  // false for the account's tab, which lists no servers
  void RefreshLeftPart();
  void ClickDefultLeftPart(LeftServerCell* cell);
  void LeftCellClick(LeftServerCell& data);
  Routine RefreshRightPart(GameUserData::Servers list);
  void RightCellClick(RightServerCell& data);
  void SelectOneServerData(const RightServerCell& data);

  Routine RefreshServerList();
  void SendGetServerInfo();
  void ReciveSCGetServerList(const NetPacket& packet, bool success);

  Ui<Text> curServer{this, "curServer"}, curAccount{this, "curAccount"}, playerRoleContext{this, "playerRoleContext"};
  Ui<Button> changeServer{this, "changeServer", &UIServer::ClickChangeServer};
  Ui<Button> RoleRoot{this, "RoleRoot", &UIServer::ClickOpenPlayerRole};
  Ui<PlayerRoleSelectPanel> roleSelect{this, "roleSelect"};

  Ui<Node> serverPanel{this, "serverPanel"}, serverRoot{this, "serverRoot"};
  Ui<Button> closeChooser{this, "closeChooser", &UIServer::CloseSelectServerBtn};
  Ui<SelectTabCommponent> selectTab;
  ReusedCells<LeftServerCell> leftServerCell{this, "leftCell"};
  ReusedCells<RightServerCell> rightCell{this, "rightCell"};
  Ui<PlayerRolePanel> serverRolePanel{this, "serverRolePanel"};

  Callback<void(int64_t)> choosedCallback;
  Callback<void()> clickLoginGameButton;
  int curSelectRegionIndex = -1;
  Handle<LeftServerCell> lastLeftCell;
  Running filling, refreshing;
};
extern template ClassInfo& ClassInfo::Of<UIServer>();
