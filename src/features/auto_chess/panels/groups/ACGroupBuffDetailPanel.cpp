/*
 * Opens and closes the details of one group, and switches the marks on its heroes along with them.
 * An open panel should be left through Close, which takes the marks off as well as hiding the
 * node.
 */
#include "features/auto_chess/panels/groups/ACGroupBuffDetailPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "queries/AutoChessBlo.h"

static Class<ACGroupBuffDetailPanel> acGroupBuffDetailEntry{"ACGroupBuffDetailPanel"};

void ACGroupBuffDetailPanel::SetData(int acHeroGroup, int heroNum) {
  AutoChessManager::Ins().SetSameBuffEffect(true, acHeroGroup);
  node.SetActive(true);
  const auto* group = AutoChessBlo::GetGroup(acHeroGroup);
  GroupSprite = FieldOr(group, &TableAutoChessGroup::altasName, "");
  GroupName = std::string(FieldOr(group, &TableAutoChessGroup::groupSkillName, ""));
  GroupDesc = std::string(FieldOr(group, &TableAutoChessGroup::desc, ""));
  // With steps at 2, 4 and 6 and a heroNum of 4, the first two show as reached.
  tiers.Show(GroupTier::Of(acHeroGroup),
             [=](ACGroupTierItem& item, const GroupTier& tier) { item.Show(tier, heroNum >= tier.needHeroNum); });
}

void ACGroupBuffDetailPanel::Close() {
  AutoChessManager::Ins().SetSameBuffEffect(false, 0);
  node.SetActive(false);
}
