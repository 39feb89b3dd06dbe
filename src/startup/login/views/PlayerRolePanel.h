#pragma once
#include "startup/login/views/PlayerRoleItem.h"
#include "startup/login/views/ReusedCells.h"

// All roles of the account, on whichever server.
class PlayerRolePanel : public Component {
 public:
  void OnChoosTab(const std::vector<PlayerServerRole>& roles);

 private:
  Ui<Node> noRoles{this, "noRoles"};
  ReusedCells<PlayerRoleItem> caches{this, "roleItem"};
};
extern template ClassInfo& ClassInfo::Of<PlayerRolePanel>();
