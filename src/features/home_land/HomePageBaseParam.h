#pragma once

// For the pages of a plot: "HomeLandHousePage", "HomeLandBuildPage" and "HomeLandOpenStatePage".
struct HomePageBaseParam {
  int gridId = 0;
};
