#include "features/home_land/HomeBuildingState.h"

#include "protocol/home_land.h"

HomeBuildingState StateOf(const msg::HomeBuildingGridArea& plot) {
  using enum HomeBuildingState;
  const bool isBusy = plot.unlockTime > 0;
  if (plot.gridAreaState == 0) return isBusy ? Opening : UnOpen;
  if (isBusy) return plot.buildingLevel > 0 ? Upgrading : Building;
  if (plot.buildingType <= 0) return OpenedWithoutBuing;
  return plot.buildingLevel == 0 ? Lock : BuildComplete;
}
