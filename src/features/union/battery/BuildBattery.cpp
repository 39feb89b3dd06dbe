/*
 * Shows a battery's level and the four values that its table row gives for that level.
 */
#include "features/union/battery/BuildBattery.h"

#include "queries/TableUnionInfoBlo.h"

static Class<BuildBattery> buildBatteryEntry{"BuildBattery"};

void BuildBattery::Show(const BatteryInfo& info) {
  node.SetActive(true);
  Refresh(info);
}

void BuildBattery::Refresh(const BatteryInfo& info) {
  levelText = info.batteryLevel;
  const auto* row = TableUnionInfoBlo::GetBatteryLev(info.batteryId, info.batteryLevel);
  // If the battery or its level has no row, the new level is already shown but the four values
  // stay as they were.
  if (!row || !TableUnionInfoBlo::GetUnionBattery(info.batteryId)) return;
  const std::string_view worth[] = {row->batteryAtt, row->batteryDef, row->batteryHp, row->batterySpeed};
  values.Show(worth, [](Text& value, std::string_view text) { value.SetText(std::string(text)); });
}
