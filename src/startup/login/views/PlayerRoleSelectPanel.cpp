#include "startup/login/views/PlayerRoleSelectPanel.h"

#include "base/Find.h"
#include "platform/SDKChannels.h"
#include "startup/login/views/LoginTexts.h"
#include "startup/login/views/LoginUILogic.h"
#include "startup/login/views/UIServer.h"
#include "ui/boxes/Confirm.h"

static Class<PlayerRoleSelectPanel> playerRoleSelectPanelEntry{"PlayerRoleSelectPanel"};

UIServer& PlayerRoleSelectPanel::ServerPage() const { return LoginUILogic::Above(node).ServerPage(); }

GameUserData::Roles PlayerRoleSelectPanel::GetMyServerList() {
  return All(Account().RolesOn(Account().ChoosedServerGloabId()),
             [](const msg::MyServer& role) { return role.rs != msg::RoleDeleteState::Deleted; });
}

void PlayerRoleSelectPanel::OpenInit(const std::string& serverName) {
  node.SetActive(true);
  serverNameLab = serverName;
  cacheList.Show(GetMyServerList(), [this](RoleCell& cell, const GameUserData::Role& role) {
    cell.InitServerCell(role, {this, &PlayerRoleSelectPanel::CellClick});
  });
}

void PlayerRoleSelectPanel::Close() {
  node.SetActive(false);
  ServerPage().RefreshCurServer();
}

void PlayerRoleSelectPanel::CellClick(const GameUserData::Role& role) {
  // Chosen, it would not be found again, and a new role be made in its place.
  if (role->rs == msg::RoleDeleteState::Deleting) return Tip(T(LoginText::RoleIsBeingDeleted));
  Account().SetCreatePlayerFlag(false, role);
  Account().playerId = role->pid;
  Close();
}

void PlayerRoleSelectPanel::ClickCreatePlayer() {
  if (std::ssize(GetMyServerList()) >= Account().platformPlayerMax) return Tip("Too many characters on this server!");
  Account().playerId = 0;
  Account().SetCreatePlayerFlag(true);
  if (SDKChannels::IsYYBSDK()) {
    Close();
  } else {
    ServerPage().LoginGame();
  }
}

template ClassInfo& ClassInfo::Of<PlayerRoleSelectPanel>();
