/*
 * Asks the server for the reward of the node it was given, and hides at once without waiting for
 * the answer.
 */
#include "features/sea_treasure/page/STMainPageBox.h"

#include "engine/templates/Class.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"

static const Class<STMainPageBox> treasureMainPageBoxEntry{"STMainPageBox"};

void STMainPageBox::SetBoxNode(int node) { nodeId = node; }

void STMainPageBox::OnClickGetNodeReward() {
  SeaTreasureCtrl::SendGetSelectedReward(nodeId);
  node.SetActive(false);
}
