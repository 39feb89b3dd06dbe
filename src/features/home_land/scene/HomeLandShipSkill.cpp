/*
 * Fills one buff's entry with the icon, name and description of its table row, plus the level that
 * opens it while it is inactive; without a row the entry stays as it was.
 */
#include "features/home_land/scene/HomeLandShipSkill.h"

#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeLandShipSkill> homeLandShipSkillEntry{"HomeLandShipSkill"};

void HomeLandShipSkill::SetShipSkillData(int buffId, bool isActive, int openLevel) {
  const auto* row = TableHomeLandBlo::GetHomeBuffIconByBuffId(buffId);
  if (!row) return;
  ShowPicture(*skillIcon, TextureType::BUFF, row->buffIcon);
  skillName = std::string(row->buffName);
  skillDes = std::string(row->buffDes);
  openConditionDes = isActive ? "" : T("HomeLand_WarRoom_BuffOpen", openLevel);
}
