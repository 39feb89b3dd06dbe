/*
 * Declares the panel that lists a battery's skills as cells, with a detail panel for one of them;
 * the battery's info and the count of active skills are kept as members between calls.
 */
#pragma once
#include "features/union/battery/BatterySkillInfo.h"

// The battery's skills, and the one that was chosen.
class BatterySkill : public Component {
 public:
  void Show(const BatterySkillStates& skills, const BatteryInfo& info);
  void ShowSwitched(const msg::Ref<msg::UnionBatterySkill>& skill, bool isActive);
  void Close() { node.SetActive(false); }

 private:
  void OnSkill(BatterySkillCell& cell);

  Cell<BatterySkillCell> skillItem{this, "skillItem"};
  Ui<Text> unlockSkillText{this, "unlockSkillText"};
  Ui<BatterySkillInfo> skillDetail{this, "skillDetail"};
  BatteryInfo batteryInfo;
  int activeSkillCount = 0;
};
