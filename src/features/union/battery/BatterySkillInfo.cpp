/*
 * Fills the detail panel of one battery skill and asks the server to switch it on or off. Show
 * keeps what the requests need, Refresh sets the button to match the skill's state, and a press
 * then leads to OnActiveSkill or OnStopSkill.
 */
#include "features/union/battery/BatterySkillInfo.h"

#include "data/union/UnionData.h"
#include "network/Talk.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<BatterySkillInfo> batterySkillInfoEntry{"BatterySkillInfo"};

void BatterySkillInfo::Show(const BatterySkillCell& cell, const BatteryInfo& info, int skillCount) {
  dictKill = &cell.Skill();
  batteryInfo = info;
  activeSkillCount = skillCount;
  node.SetActive(true);
  skillName = std::string(dictKill->batterySkillName);
  skillDesc = TableTextBlo::TransferText(dictKill->batterySkillDesc);
  ShowPicture(*skillIcon, TextureType::SKILL, dictKill->batterySkillIcon);
  lockCdtText.SetActive(!cell.IsUnlocked());
  lockCdtText = T("UnionBatteryLevel", dictKill->batterySkillUnlockLev);
  Refresh(cell.IsActiveSkill());
}

void BatterySkillInfo::Refresh(bool isActive) {
  isOn = isActive;
  // Plain members do not get the button; every other identity does.
  actionBtn.SetActive(Data<UnionData>().identity != msg::UnionPlayerType::UNION_MEMBER);
  btnWord = T(isOn ? "Disable" : "Activation");
}

void BatterySkillInfo::OnActiveSkill() {
  const auto* level = TableUnionInfoBlo::GetBatteryLev(batteryInfo.batteryId, batteryInfo.batteryLevel);
  const bool isUnlocked = batteryInfo.batteryLevel >= dictKill->batterySkillUnlockLev;
  // Nothing is sent if the level has no table row, the skill is locked or the limit is reached:
  // with a limit of 2, a count of 1 passes and a count of 2 stops here.
  if (!level || !isUnlocked || activeSkillCount >= level->activeSkillLimit) return;
  Ask(msg::CSActiveBatterySkill{.unionId = Data<UnionData>().unionId, .batterySkillId = dictKill->batterySkillId});
}

void BatterySkillInfo::OnStopSkill() {
  Ask(msg::CSInactiveBatterySkill{.unionId = Data<UnionData>().unionId, .batterySkillId = dictKill->batterySkillId});
}
