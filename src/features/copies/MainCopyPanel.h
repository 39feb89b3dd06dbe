#pragma once

// The chapters of the main copy. A fight leaves word here of where they open next.
struct MainCopyPanel {
  static inline int lastPassEpisodeId = 0;
  static inline bool isFightEnter = false;
};
