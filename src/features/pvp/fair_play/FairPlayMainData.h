#pragma once
#include "protocol/fair_play.h"

struct TableFairPlayTask;

// The mode is not played in this client: no message fills these records.
namespace FairPlayRank {
using RankEntry = msg::Ref<msg::FairPlayRankPlayerInfo>;

struct RankInfo {
  int selfRankIndex = 0, selfRank = 0, selfRankScore = 0;
  std::vector<RankEntry> allRankInfo{}, limitNumRankInfos{};  // the list shows the second

  RankEntry selfInfo() const { return {}; }
  RankEntry operator[](int) const { return {}; }
  void SetData(int /*rank*/, int /*score*/, const std::vector<RankEntry>& /*allRankInfo*/) {}
  void Clear() {}
};

struct FairPlayMainData {
  static constexpr int dayOrWeeks[] = {msg::DayOrWeek::FAIR_PLAY_DAILY_TASK, msg::DayOrWeek::FAIR_PLAY_WEEKLY_TASK,
                                       msg::DayOrWeek::FAIR_PLAY_SEASON_TASK};

  int seasonId = 0;
  int64_t beginTime = 0, endTime = 0;
  int score = 0, fightCount = 0, maxScore = 0;
  int seasonState = 0;  // a FairPlaySeasonStage
  RankInfo rankInfo{};
  const TableFairPlayTask* tablerewardCache = nullptr;
  std::map<int, std::vector<msg::Ref<msg::FairPlayTaskInfo>>> taskInfoDict{};  // by DayOrWeek

  void ClearTaskInfos() {}
};
}
