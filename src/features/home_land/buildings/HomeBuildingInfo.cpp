/*
 * Fills the card of a building for its next level: the name, text and icon come from its type, the
 * time from the row of the coming level. A building at level 3 shows Lv.4.
 */
#include "features/home_land/buildings/HomeBuildingInfo.h"

#include "data/common/Times.h"
#include "protocol/home_land.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/texts/TimeLeftLabel.h"

static Class<HomeBuildingInfo> homeBuildingInfoEntry{"HomeBuildingInfo"};

void HomeBuildingInfo::SetItem(const msg::HomeBuildingGridArea& grid) {
  if (const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(grid.buildingType)) {
    buildingName = std::string(type->buildingName);
    buildingLevel = fmt::format("Lv.{}", grid.buildingLevel + 1);
    buildingDesc = std::string(type->buildingDesc);
    icon = type->icon;
  }
  RefreshTime(grid);
}

void HomeBuildingInfo::RefreshTime(const msg::HomeBuildingGridArea& grid) {
  auto& countDown = buildTime->node.GetOrAdd<TimeLeftLabel>();
  if (grid.unlockTime > 0) return countDown.CountTo(grid.unlockTime, &CommonMethod::HourClock);
  // With no work under way, the countdown is stopped before the plain duration is written, so that
  // it can't write over it. Without a next level that duration is 0.
  countDown.Stop();
  const auto* next = TableHomeLandBlo::GetHomeBuildingByLevel(grid.buildingType, grid.buildingLevel + 1);
  buildTime = CommonMethod::GetTimeString(std::chrono::seconds(FieldOr(next, &TableHomeBuildingLev::upgradeTime, 0)));
}
