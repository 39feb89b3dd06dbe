#include "startup/login/views/UIServer.h"

#include "data/settings/GameConfigData.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/log/AppEventTracker.h"
#include "framework/storage/DataSave.h"
#include "network/NetworkDriver.h"
#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "startup/GameMain.h"
#include "startup/login/ServerCtr.h"
#include "startup/login/ServerListRequest.h"
#include "startup/login/views/LoginTexts.h"
#include "startup/login/views/LoginUILogic.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/stages/StageLogin.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/tabs/SelectTabCommponent.h"

static Class<UIServer> uIServerEntry{"UIServer",
                                     {{"LoginGame", &UIServer::LoginGame},
                                      {"QQLoginGame", &UIServer::QQLoginGame},
                                      {"ClickChangeAcountButton", &UIServer::ClickChangeAcountButton},
                                      {"ClickBindPasswordButton", &UIServer::ClickBindPasswordButton},
                                      {"ClickSwitchLanguageButton", &UIServer::ClickSwitchLanguageButton},
                                      {"ClickOpenAnnounce", &UIServer::ClickOpenAnnounce}}};

using enum msg::ServerState;

namespace {
bool LacksChannelLogin() { return GameMain::isSDKLogin && !PlayerSDKNeedData::Instance().isLoginSuccess; }

// Where the account has a role, else the recommended one, else the first.
int64_t DefaultServer() {
  const GameUserData& account = Account();
  if (!account.MyServerInfoList().empty()) return account.MyServerInfoList().front()->gid;
  return account.recommondServer >= 1 ? account.recommondServer : account.AllServer().front()->gid;
}

LoginText LabelOf(int state) {
  switch (state) {
    case SERVER_STATE_RECOMMEND: return LoginText::RecommendedServer;
    case SERVER_STATE_MAINTAIN: return LoginText::MaintainedServer;
    case SERVER_STATE_BUSY:
    case SERVER_STATE_ASWARM: return LoginText::CrowdedServer;
    case SERVER_STATE_DENY_NEW_PLAYER: return LoginText::ClosedServer;
    default: return LoginText::NormalServer;
  }
}
}

UIServer::UIServer() : selectTab{this, "selectTab"} {}

LoginUILogic& UIServer::View() const { return LoginUILogic::Above(node); }

void UIServer::OpenInit(Callback<void(int64_t)> whenChosen) {
  HasConnect = false;
  choosedCallback = std::move(whenChosen);
  node.SetActive(true);
  if (!GameMain::isSDKLogin) View().ClickOpenAnnounce(WebType::LOGIN_URL);
  RefreshCurAccount();
  GameUserData& account = Account();
  if (account.AllServer().empty()) return ShowNoServers();
  account.ChooseServer(account.FindServer(DefaultServer()));
  RefreshCurServer();

  ListAnew();  // the chooser may still show the servers of another account
  serverPanel->SetActive(false);
  refreshing.Stop();
  refreshing = Run(RefreshServerList());
}

void UIServer::ShowNoServers() {
  refreshing.Stop();
  curServer = "";
  RoleRoot->node.SetActive(false);
  serverPanel->SetActive(false);
  Tip(T(LoginText::NoServers));
}

void UIServer::RefreshCurAccount() { curAccount = GameUserData::UserNameCache(); }

void UIServer::RefreshCurServer() {
  GameUserData& account = Account();
  if (!account.choosedServerInfo()) account.ChooseServer(account.FindServer(account.recommondServer));
  if (!account.choosedServerInfo() && !account.AllServer().empty()) account.ChooseServer(account.AllServer().front());
  const auto server = account.choosedServerInfo();
  if (!server) return;
  curServer = T(LabelOf(server->state), server->did, server->name);
  ReNameSelectRole(*server);
}

// What the label shows is what the login will ask for: that role, or a new one.
void UIServer::ReNameSelectRole(const msg::Server& cur) {
  GameUserData& account = Account();
  const bool mayHaveSeveral = account.platformPlayerMax > 1;
  GameUserData::Role role;
  if (account.playerId >= 1) {
    role = account.GetMyServerByOneServer(cur, account.playerId);
  } else if (!mayHaveSeveral || !account.login.createPlayerflag) {
    role = account.GetMyServerByOneServer(cur);
  }
  if (role || !mayHaveSeveral) account.playerId = role ? role->pid : 0;
  account.SetCreatePlayerFlag(!role);
  RoleRoot->node.SetActive(mayHaveSeveral);
  playerRoleContext = role ? role->name : "Character";
}

void UIServer::LoginGame() {
  if (LacksChannelLogin()) return PlatformSDK::Login(nullptr);
  const auto server = IsActive() ? Account().choosedServerInfo() : nullptr;
  if (!server) return View().GetStageLogin().AskForServersAgain();
  if (server->state == SERVER_STATE_MAINTAIN) {
    SendGetServerInfo();
    return Tip(T(LoginText::UnderMaintenance));
  }
  if (server->state == SERVER_STATE_DENY_NEW_PLAYER && !Account().isOldPlayer()) return Tip(T(LoginText::NoNewPlayers));
  if (!Account().GetMyServerBySelectServerAndSelectPid()) {
    constexpr const char* onlyRoleIsGone =
        "The selected server character is being deleted or has been deleted. You cannot create a new character again!";
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = onlyRoleIsGone, .boxType = BoxType::TwoButtom});
    return;
  }
  if (!LoginUILogic::IsAgreeSecretProject()) return Tip(T(LoginText::AgreeFirst));
  Login();
  AppEventTracker::LogLoginGame();
}

void UIServer::Login() {
  const int64_t globalId = Account().ChoosedServerGloabId();
  choosedCallback(globalId);  // which arms the button's action
  if (!clickLoginGameButton) return;
  clickLoginGameButton();
  DataSave::Instance().SetValue("globalId", fmt::to_string(globalId));
}

void UIServer::QQLoginGame() {
  if (!LoginUILogic::IsAgreeSecretProject()) return Tip(T(LoginText::AgreeFirst));
  if (LacksChannelLogin()) PlatformSDK::OtherLogin(nullptr);
}

void UIServer::ClickOpenPlayerRole() {
  const auto server = Account().choosedServerInfo();
  if (server) roleSelect->OpenInit(T(LoginText::ServerName, server->did, server->name));
}

void UIServer::ClickChangeAcountButton() {
  if (GameMain::isSDKLogin) return SDKChannels::IsYYBSDK() ? PlatformSDK::Logout() : PlatformSDK::SwitchAccount();
  NetworkDriver::Instance().SetJsonHttpHeader("Authorization", "");
  View().ShowLoginUI({&View().GetStageLogin(), &StageLogin::ReplyGameLogin});
  RefreshCurAccount();
}

void UIServer::ClickBindPasswordButton() { View().OpenBindPasswordPanel(); }
void UIServer::ClickSwitchLanguageButton() { View().OpenLanguagePanel(); }

void UIServer::ClickOpenAnnounce() {
  if (GameConfigData::noticeUrl.empty()) return Tip(T("web_empty"));
  View().ClickOpenAnnounce(WebType::LOGIN_URL);
}

void UIServer::ClickChangeServer() {
  if (Account().AllServer().empty()) return ShowNoServers();
  serverPanel->SetActive(true);
  if (curSelectRegionIndex >= 0) ShowTab(curSelectRegionIndex);  // count-downs have stopped while it was hidden
}

void UIServer::CloseSelectServerBtn() {
  serverPanel->SetActive(false);
  RefreshCurServer();
}

void UIServer::ListAnew() {
  curSelectRegionIndex = -1;
  RefresRegionList(Account().AllServerRegions());
  selectTab->OnClickTab(0);
}

void UIServer::RefresRegionList(const GameUserData::Regions& regions) {
  std::vector<int> keys;
  std::vector<std::string> titles;
  for (const auto& region : regions) {
    keys.push_back(static_cast<int>(keys.size()));
    titles.push_back(region->name);
  }
  if (TableConfig::loginRoleDeleteSwitch == 1) {
    keys.push_back(ServerRoleIDIndex);
    titles.emplace_back("Account");
  }
  selectTab->InitTabList(keys, titles, {this, &UIServer::ClickRegionTab});
}

void UIServer::ClickRegionTab(int regionIndex, bool update) {
  const bool isAnother = std::exchange(curSelectRegionIndex, regionIndex) != regionIndex;
  if (!ShowTab(regionIndex) || (!update && !isAnother)) return;
  RefreshLeftPart();
  if (!update) ClickDefultLeftPart(nullptr);
}

bool UIServer::ShowTab(int index) {
  const bool showsRoles = selectTab->GetCacheKeyByItemIndex(index) == ServerRoleIDIndex;
  serverRoot->SetActive(!showsRoles);
  serverRolePanel->node.SetActive(showsRoles);
  if (showsRoles) serverRolePanel->OnChoosTab(Account().GetPlayerRoleData());
  return !showsRoles;
}

// The newest group comes last in the list, and first here.
std::vector<ServerPart> UIServer::GetServerPart(const std::vector<msg::Ref<msg::ServerGroup>>& groups) {
  std::vector<ServerPart> parts{{"Mine", Account().MyServer()}};
  if (!Account().RecommondServer().empty()) parts.push_back({"Suggestion", Account().RecommondServer()});
  for (const auto& group : std::views::reverse(groups)) parts.push_back({group->name, group->list});
  return parts;
}

void UIServer::RefreshLeftPart() {
  const auto& region = Account().AllServerRegions().at(curSelectRegionIndex);
  leftServerCell.Show(GetServerPart(region->list), [this](LeftServerCell& cell, const ServerPart& part) {
    cell.InitServerCell(part, {this, &UIServer::LeftCellClick});
  });
}

void UIServer::ClickDefultLeftPart(LeftServerCell* cell) {
  if (!cell) cell = leftServerCell.Shown(Account().MyServerInfoList().empty() ? 1 : 0);
  if (cell) LeftCellClick(*cell);
}

void UIServer::LeftCellClick(LeftServerCell& data) {
  for (const auto& cell : leftServerCell) cell->Select(cell.Get() == &data);
  lastLeftCell = data;
  filling.Stop();
  filling = Run(RefreshRightPart(data.serverinfo.list));
}

// One after the other, all within a tenth of a second.
Routine UIServer::RefreshRightPart(GameUserData::Servers list) {
  rightCell.HideFrom(list.size());
  for (size_t i = 0; i < list.size(); ++i) {
    rightCell.Show(i).Init(list[i], {this, &UIServer::RightCellClick});
    co_await Seconds(0.1f / static_cast<float>(list.size()));
  }
}

void UIServer::RightCellClick(RightServerCell& data) {
  for (const auto& cell : rightCell) cell->Select(cell.Get() == &data);
  SelectOneServerData(data);
}

void UIServer::SelectOneServerData(const RightServerCell& data) {
  Account().ChooseServer(data.info);
  Account().playerId = 0;
  Account().SetCreatePlayerFlag(false);
  CloseSelectServerBtn();
}

Routine UIServer::RefreshServerList() {
  while (true) {
    co_await Seconds(10);
    if (HasConnect) continue;
    if (ServerCtr::isTestGetList) {
      ServerCtr::ReciveMessage({this, &UIServer::ReciveSCGetServerList});
    } else {
      SendGetServerInfo();
    }
  }
}

void UIServer::SendGetServerInfo() {
  RefreshCurAccount();
  NetworkDriver::Instance().SendHttpInBackground(ServerListRequest<msg::CSGetServerList>(),
                                                 {this, &UIServer::ReciveSCGetServerList});
}

// A server that was being looked after may be open by now.
void UIServer::ReciveSCGetServerList(const NetPacket& packet, bool) {
  if (!IsActive() || HasConnect || curSelectRegionIndex < 0) return;
  const auto* news = packet.message.As<msg::SCGetServerList>();
  const size_t regionsBefore = Account().AllServerRegions().size();
  if (news && !news->infos.empty()) Account().UpdateServerList(*news);
  RefreshCurServer();
  if (Account().AllServerRegions().size() < regionsBefore) return ListAnew();  // the chosen one may be gone
  if (!serverPanel->Active() || !ShowTab(curSelectRegionIndex)) return;
  RefresRegionList(Account().AllServerRegions());
  selectTab->OnClickTabUpdate(curSelectRegionIndex);
  ClickDefultLeftPart(lastLeftCell);
}

template ClassInfo& ClassInfo::Of<UIServer>();
