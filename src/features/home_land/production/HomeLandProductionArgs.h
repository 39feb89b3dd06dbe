#pragma once

// For "HomeLandProductionPage".
struct HomeLandProductionArgs {
  int gridId = 0;
  int buildingType = 0;  // one of those that produce
};
