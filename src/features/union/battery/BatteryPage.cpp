/*
 * Keeps the battery's state as the server reports it and shows it in one of two views, building or
 * skills. DoOpen subscribes to the replies before it asks for the state, and the first answer
 * fills the view whose toggle is on. Later replies update the stored copy too, since a change of
 * tab draws from it.
 */
#include "features/union/battery/BatteryPage.h"

#include "data/union/UnionData.h"

static PageClass<BatteryPage> batteryPageEntry{"UnionBatteryPage"};

void BatteryPage::DoOpen() {
  QXPage::DoOpen();
  On(&BatteryPage::ReceiveBatteryInfo);
  On(&BatteryPage::ReceiveBuildBattery);
  On([this](const msg::SCActiveBatterySkill& reply) { Refresh(reply.unlockSkill, true); });
  On([this](const msg::SCInactiveBatterySkill& reply) { Refresh(reply.unlockSkill, false); });
  // Quiet, because OnBuild would show a batteryInfo that has not been received yet.
  buildToggle->SetQuiet(true);
  batterySkill->Close();
  Ask(msg::CSEnterUnionBattery{.unionId = Data<UnionData>().unionId});
}

void BatteryPage::ReceiveBatteryInfo(const msg::SCEnterUnionBattery& reply) {
  batterylevel = int{reply.batteryLevel};
  skills = reply.unlockSkill;
  batteryInfo = {reply.batteryId, reply.batteryLevel, reply.currBatteryExp, reply.currBuildNum};
  if (buildToggle->On()) {
    OnBuild(true);
  } else {
    OnSkill(true);
  }
}

void BatteryPage::ReceiveBuildBattery(const msg::SCBuildBattery& reply) {
  // The battery's id is not taken from this reply and stays as first received.
  batteryInfo.batteryLevel = reply.currBatteryLevel;
  batteryInfo.batteryExp = reply.currBatteryExp;
  batteryInfo.batteryBuildNum = reply.currBuildNum;
  budilBattery->Refresh(batteryInfo);
}

void BatteryPage::OnBuild(bool isOn) {
  if (!isOn) return;
  budilBattery->Show(batteryInfo);
  batterySkill->Close();
}

void BatteryPage::OnSkill(bool isOn) {
  if (!isOn) return;
  batterySkill->Show(skills, batteryInfo);
  budilBattery->Close();
}

void BatteryPage::Refresh(const msg::Ref<msg::UnionBatterySkill>& skill, bool isActive) {
  if (!skill) return;
  batterySkill->ShowSwitched(skill, isActive);
  // Without this, the next OnSkill would show the skill in its former state.
  if (const auto known = Find(skills, &msg::UnionBatterySkill::batterySkillId, skill->batterySkillId))
    known->activeState = int{skill->activeState};
}
