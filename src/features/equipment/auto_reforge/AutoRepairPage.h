#pragma once
#include "features/equipment/auto_reforge/AutoRepairPlan.h"
#include "protocol/equipment.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

enum class AutoRepairStopType { none, itemNotEnough, getTarget, playerStop, toMaxNum, onLucky };

// Reforges a piece once a second, until the plan is fulfilled or something ends it.
class AutoRepairPage : public QXPage {
 public:
  using Parameter = AutoRepairPlan;
  static constexpr auto Intended = "close claims";  // it works until it is stopped
  static AutoRepairPlan Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine StepTitle();
  Routine StartAutoRepair();
  void RefreshPanel();
  AutoRepairStopType WhatThePanelSays() const;
  AutoRepairStopType WhatItFound();
  bool CheckTarget() const;
  void SaveEquipData();
  void StopAutoRepair(AutoRepairStopType reason);
  void OnClickStopRepair() { StopAutoRepair(AutoRepairStopType::playerStop); }

  Ui<Text> Title{this, "Title"}, repairNum{this, "repairNum"};
  Ui<CommonIconCreateTools> costs{this, "costs"};
  Ui<Button> stopBtn{this, "stopBtn", &AutoRepairPage::OnClickStopRepair};

  AutoRepairPlan plan;
  int curRepairNum = 0;
  bool isUR = false;  // keeps each result at once
  msg::Ref<msg::SCReIdentifyEquip> cacheInfo;
  msg::Ref<msg::SCGetEquipOverHaul> cacheLuckyInfo;
};
