/*
 * Fills one entry of the boss's skill list from a table row; the description passes through
 * TransferText first, while the name is shown as it stands.
 */
#include "features/bosses/invade/ExploreBossSkillItem.h"

#include "tables/TableBossSkillInfo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ExploreBossSkillItem> exploreBossSkillItemEntry{"ExploreBossSkillItem"};

void ExploreBossSkillItem::Refresh(const TableBossSkillInfo& row) {
  ShowPicture(*skillIcon, TextureType::SKILL, row.SkillIcon);
  skillName = std::string(row.SkillName);
  skillDesc = TableTextBlo::TransferText(row.SkillDesc);
}
