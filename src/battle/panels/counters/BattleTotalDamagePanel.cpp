/*
 * Moves the one damage item to the side that cast the skill and plays the number there.
 */
#include "battle/panels/counters/BattleTotalDamagePanel.h"

#include "engine/templates/Class.h"

static Class<BattleTotalDamagePanel> totalDamagePanelEntry{"BattleTotalDamagePanel"};

void BattleTotalDamagePanel::Show(FightCampEnum camp, int num) {
  node.SetActive(true);
  Node* side = camp == FightCampEnum::Right ? rightDamagePosition : leftDamagePosition;
  totalDamageItem->node.SetParent(side, Keep::Local);
  // Clears the offset that Keep::Local carries over, so the item sits right at its mark.
  totalDamageItem->node.rect->SetAnchored({});
  totalDamageItem->Play(num);
}
