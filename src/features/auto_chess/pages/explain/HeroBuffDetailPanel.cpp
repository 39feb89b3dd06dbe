/*
 * Fills the panel with a group's icon, name, words and tiers, then lets the base class place it
 * beside the pressed icon.
 */
#include "features/auto_chess/pages/explain/HeroBuffDetailPanel.h"

#include "base/Parse.h"
#include "queries/AutoChessBlo.h"

static Class<HeroBuffDetailPanel> heroBuffDetailPanelEntry{"HeroBuffDetailPanel"};

void HeroBuffDetailPanel::Show(const TableAutoChessGroup& group, const Rect& icon) {
  detailPanelBuffIcon = group.altasName;
  groupName = std::string(group.groupSkillName);
  groupDesc = std::string(group.desc);
  std::vector<GroupTier> tiers;
  for (const auto& id : text::SplitAny(group.buffId, ",;", text::Empty::Drop)) {
    // A part that is no number is looked up as 0, and an id without a row adds no tier.
    const auto* row = tableautoChessGroupBuffDescDao.GetById(text::Parse<int>(id).value_or(0));
    if (row) tiers.push_back({row->needHeroNum, std::string(row->desc)});
  }
  multiplyItem.Show(tiers, [](ACGroupTierItem& item, const GroupTier& tier) { item.Show(tier); });
  ShowBeside(icon);
}
