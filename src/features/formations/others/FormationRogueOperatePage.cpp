/*
 * Registers the venture's page and gives it a sample, cloned so that moves spare the player's own
 * formation.
 */
#include "features/formations/others/FormationRogueOperatePage.h"

#include "data/player/PlayerRoleData.h"

static PageClass<FormationRogueOperatePage> formationRogueOperatePageEntry{"Rogue/FormationRogueOperatePage"};

FormationRogueOperatePage::Parameter FormationRogueOperatePage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone()};
}
