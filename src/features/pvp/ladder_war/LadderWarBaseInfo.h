#pragma once
#include <cstdint>

// When the season of the ladder war runs, and within it the race. Before the race the players bet.
struct LadderWarBaseInfo {
  int64_t seasonStartTime = 0, seasonEndTime = 0, raceStartTime = 0, raceEndTime = 0;  // times of the server

  bool IsInSeasonTime() const { return IsBetween(seasonStartTime, seasonEndTime); }
  bool IsInBetTime() const { return IsBetween(seasonStartTime, raceStartTime); }
  bool IsInRaceTime() const { return IsBetween(raceStartTime, raceEndTime); }

 private:
  static bool IsBetween(int64_t start, int64_t end);
};
