#include "startup/login/views/PlayerRolePanel.h"

static Class<PlayerRolePanel> entry{"PlayerRolePanel"};

void PlayerRolePanel::OnChoosTab(const std::vector<PlayerServerRole>& roles) {
  caches.Show(roles, [](PlayerRoleItem& item, const PlayerServerRole& role) { item.RefreshItem(role.serverInfo); });
}
