#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "features/union/battery/BatteryInfo.h"

// What the battery is worth at its level.
class BuildBattery : public Component {
 public:
  void Show(const BatteryInfo& info);
  void Refresh(const BatteryInfo& info);
  void Close() { node.SetActive(false); }

 private:
  Ui<Text> levelText{this, "levelText"};
  UiList<Text> values{this, "values", 4};  // attack, defence, hit points, speed
};
