#pragma once
#include "data/LoginDataOf.h"

namespace msg {
struct SCPersonBossInfo;
}

enum class BossState { Running, Killed, NonRefresh, Refreshed, Next };

// A boss of the world, and how it stands with it today.
struct BossIconInfo {
  int id = 0, heroId = 0, monsterId = 0, level = 0;
  int quality = 1;   // of the hero that it looks like
  int timeType = 0;  // which of the day's hours is its own, from 1 on
  int openHour = 0;  // that hour
  BossState curState = BossState::NonRefresh;
  int count = 0;  // fights that are left
  std::string headIcon{}, name{}, place{}, areaIds{}, itemIds{};
  int needItemId = 0, needItemNum = 0;  // what calls it for an extra fight
};

struct BossRankingState {
  std::vector<BossIconInfo> BossIconList;  // those that come today
  int CurTimeType = 0;                     // the hour that is on, from 1; 0: none
  std::vector<int> OpenHours;
};

// The bosses of the world. Their hours are those of the device's clock.
class BossRankingData : public LoginDataOf<BossRankingState> {
 public:
  static std::vector<BossIconInfo> ParseBossData();  // all that there are
  void Update(const msg::SCPersonBossInfo& info);
  BossState FavouredState() const { return CurTimeType == 0 ? BossState::Next : BossState::Running; }

  static Date Now();
  std::optional<Date> EndOfCountdown() const;  // of the hour that is on, or until the next one
};
