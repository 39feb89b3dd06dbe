#include "features/home_land/scene/HomeLandShipSkill.h"

#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"

static Class<HomeLandShipSkill> homeLandShipSkillEntry{"HomeLandShipSkill"};

void HomeLandShipSkill::SetShipSkillData(int buffId, bool isActive, int openLevel) {
  const auto* row = TableHomeLandBlo::GetHomeBuffIconByBuffId(buffId);
  if (!row) return;
  skillIcon->SetTextureType(TextureType::BUFF);
  skillIcon = row->buffIcon;
  skillName = std::string(row->buffName);
  skillDes = std::string(row->buffDes);
  openConditionDes = isActive ? "" : T("HomeLand_WarRoom_BuffOpen", openLevel);
}
