/*
 * Declares the battery page, whose build view and skill view take turns: opening one closes the
 * other. Both draw from the state stored here.
 */
#pragma once
#include "features/union/battery/BatterySkill.h"
#include "features/union/battery/BuildBattery.h"
#include "ui/pages/QXPage.h"

// The cannons that guard the manor: what they are worth, and their skills.
class BatteryPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ReceiveBatteryInfo(const msg::SCEnterUnionBattery& reply);
  void ReceiveBuildBattery(const msg::SCBuildBattery& reply);
  void Refresh(const msg::Ref<msg::UnionBatterySkill>& skill, bool isActive);
  void OnBuild(bool isOn);
  void OnSkill(bool isOn);

  Ui<Text> batterylevel{this, "batterylevel"};
  Ui<Toggle> buildToggle{this, "buildToggle", &BatteryPage::OnBuild};
  Ui<Toggle> skillToggle{this, "skillToggle", &BatteryPage::OnSkill};
  Ui<BuildBattery> budilBattery{this, "budilBattery"};
  Ui<BatterySkill> batterySkill{this, "batterySkill"};
  // Replaced as a whole by the answer to DoOpen; build replies then change level, experience and
  // build number.
  BatteryInfo batteryInfo;
  BatterySkillStates skills;
};
