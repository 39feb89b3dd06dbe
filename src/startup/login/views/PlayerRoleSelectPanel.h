#pragma once
#include "startup/login/views/ReusedCells.h"
#include "startup/login/views/ServerCells.h"

class UIServer;

// The account's roles on the chosen server: the player takes one of them, or a new one.
class PlayerRoleSelectPanel : public Component {
 public:
  void OpenInit(const std::string& serverName);
  void Close();
  void CellClick(const GameUserData::Role& role);
  void ClickCreatePlayer();
  static GameUserData::Roles GetMyServerList();  // without the deleted ones

 private:
  UIServer& ServerPage() const;

  Ui<Text> serverNameLab{this, "serverNameLab"};
  ReusedCells<RoleCell> cacheList{this, "roleCell"};
  Ui<Button> create{this, "createRole", &PlayerRoleSelectPanel::ClickCreatePlayer};
  Ui<Button> close{this, "close", &PlayerRoleSelectPanel::Close};
};
extern template ClassInfo& ClassInfo::Of<PlayerRoleSelectPanel>();
