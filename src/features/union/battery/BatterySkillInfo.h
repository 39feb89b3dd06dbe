/*
 * Declares the detail panel of a single skill, whose one action button does both jobs: OnPressed
 * picks stopping or starting by isOn, which Refresh sets.
 */
#pragma once
#include "features/union/battery/BatteryInfo.h"
#include "features/union/battery/BatterySkillCell.h"

// One skill of the battery, which the union's leaders switch on and off here.
class BatterySkillInfo : public Component {
 public:
  void Show(const BatterySkillCell& cell, const BatteryInfo& info, int skillCount);
  void Refresh(bool isActive);
  void Close() { node.SetActive(false); }

 private:
  void OnPressed() {
    if (isOn) return OnStopSkill();
    OnActiveSkill();
  }
  void OnActiveSkill();
  void OnStopSkill();

  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDesc{this, "skillDesc"}, lockCdtText{this, "lockCdtText"};
  Ui<Button> actionBtn{this, "actionBtn", &BatterySkillInfo::OnPressed};
  Ui<Text> btnWord{this, "btnWord"};
  Ui<Button> closeDetail{this, "closeDetail", &BatterySkillInfo::Close};
  // Null until Show takes it from the cell, so Show must run before either request.
  const TableUnionBatterySkill* dictKill = nullptr;
  BatteryInfo batteryInfo;
  // The count as it was at Show; Refresh does not change it.
  int activeSkillCount = -1;
  bool isOn = false;
};
