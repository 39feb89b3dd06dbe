/*
 * Shows the name and health of a team member, and hides itself for id 0 or an unknown player.
 */
#include "features/formations/adjust/FormationNameBoard.h"

#include "features/team/TeamTools.h"

static Class<FormationNameBoard> formationNameBoardEntry{"FormationNameBoard"};

void FormationNameBoard::Refresh(int64_t playerId) {
  constexpr float full = 100;
  const auto member = playerId == 0 ? nullptr : TeamTools::GetPlayerDataInTeam(playerId);
  node.SetActive(bool(member));
  if (!member) return;
  nameTxt = member->playerName;
  // Health comes in percent: 45 becomes 0.45.
  memberHp = static_cast<float>(member->hp) / full;
}
