#pragma once

// For "HomeLandCommonPage".
struct HomeLandCommonArgs {
  int id = 0;  // of the plot
};
