#pragma once
#include <string>
#include <vector>

namespace msg {
struct LadderWarPlayerSimpleInfo;
struct LadderWarRaceGroupInfo;
struct LadderWarRegionInfo;
struct SCLadderWarInfo;
}

// The stages of a war. In the first three each region finds its best, who then meet in the top race.
enum class RaceType { RaceNone, Race32, Race16, Race8, Race4, Race3, Race2, RaceEnd };
inline bool IsTopRace(RaceType stage) { return stage >= RaceType::Race4 && stage <= RaceType::Race2; }

// Who stands in a place of the bracket.
struct LadderWarPlayerData {
  int64_t playerId = -1;
  std::string playerName, headIcon;
  int winState = 0;                         // 1: has won, 2: has lost
  bool isBet = false, isBetPlayer = false;  // wears the mark of a bet; the player has bet on them already
  int serverId = 0, fashionId = 0, playerLevel = 0, heroId = 0;

  LadderWarPlayerData() = default;
  explicit LadderWarPlayerData(const msg::LadderWarPlayerSimpleInfo& info);
  bool IsStageNotArrive() const { return playerId < 0; }
  bool IsPlayerEmpty() const { return playerId == 0; }  // and stays so
  std::string ShownName() const;                        // or why there is none
};

struct LadderWarRaceGrp {
  int grpId = 0;
  RaceType raceProgressType = {};
  std::vector<LadderWarPlayerData> playerData;

  explicit LadderWarRaceGrp(const msg::LadderWarRaceGroupInfo& info);
  bool CanCheck() const;  // everybody is known
};

struct LadderWarRegionData {
  int regionId = 0;
  std::vector<LadderWarRaceGrp> raceGrpData;
  std::vector<int64_t> progressTime;  // when each stage begins

  explicit LadderWarRegionData(const msg::LadderWarRegionInfo& info);
};

// The whole bracket: the four regions, and after them the top race.
struct LadderWarTreeData {
  enum class PlayerJoinType { None, Viewer, Racer };
  static constexpr int topRace = 4, topRaceRegionId = 5;

  int64_t seasonStartTime = 0, seasonEndTime = 0;
  int seasonNum = 0, myGrpId = 0, myRegionId = 0;
  PlayerJoinType joinType = PlayerJoinType::None;
  RaceType raceProgressType = RaceType::RaceNone;
  std::vector<LadderWarRegionData> regionData;
  std::vector<LadderWarPlayerData> winnerInfo;  // the best first
  int curSelectRegionIdx = 0;                   // the region that was looked at last

  void UpdateData(const msg::SCLadderWarInfo& info);
  const LadderWarRegionData* TopRace() const;  // none before it is drawn up
  const LadderWarRaceGrp* GetGrpData(int grpId) const;
  void MarkBet(int64_t playerId);
};
