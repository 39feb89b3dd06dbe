#pragma once

// Where the shelf of the biographies opens.
struct BiographyPageParam {
  bool sweepFightEnter = false;
  int copyid = -1;
  int selectedHeroId = -1;  // whose book was opened last: its shelf comes into view
};
