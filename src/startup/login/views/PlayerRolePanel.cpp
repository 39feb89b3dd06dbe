#include "startup/login/views/PlayerRolePanel.h"

static Class<PlayerRolePanel> playerRolePanelEntry{"PlayerRolePanel"};

void PlayerRolePanel::OnChoosTab(const std::vector<PlayerServerRole>& roles) {
  noRoles.SetActive(roles.empty());
  caches.Show(roles, [](PlayerRoleItem& item, const PlayerServerRole& role) { item.RefreshItem(role.serverInfo); });
}

template ClassInfo& ClassInfo::Of<PlayerRolePanel>();
