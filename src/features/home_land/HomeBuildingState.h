#pragma once

namespace msg {
struct HomeBuildingGridArea;
}

// What stands on a plot of the home land.
enum class HomeBuildingState { UnOpen, Opening, OpenedWithoutBuing, Building, Upgrading, BuildComplete, Lock };

HomeBuildingState StateOf(const msg::HomeBuildingGridArea& plot);
