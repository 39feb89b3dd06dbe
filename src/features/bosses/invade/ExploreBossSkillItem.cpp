#include "features/bosses/invade/ExploreBossSkillItem.h"

#include "tables/TableBossSkillInfo.h"
#include "tables/TableTextBlo.h"

static Class<ExploreBossSkillItem> exploreBossSkillItemEntry{"ExploreBossSkillItem"};

void ExploreBossSkillItem::Refresh(const TableBossSkillInfo& row) {
  skillIcon->SetTextureType(TextureType::SKILL);
  skillIcon = row.SkillIcon;
  skillName = std::string(row.SkillName);
  skillDesc = TableTextBlo::TransferText(row.SkillDesc);
}
