/*
 * Works out how long a mute still lasts and what lifting it or clearing the count costs.
 */
#include "features/chat/bans/ChatBanData.h"

#include "framework/time/ServerTimerTool.h"
#include "tables/TableConfig.h"

int64_t ChatBanData::GetBanTime() const {
  constexpr int64_t minute = 60'000;
  if (banTime < 1) return 0;
  // Adding a minute less one millisecond rounds up: 1 millisecond left gives 1, and 60'001 give 2.
  return std::max<int64_t>(banTime - ServerTimerTool::CurrentUTCJavaTime() + minute - 1, 0) / minute;
}

// Grows with the square of the count: count 3, growth 10 and base 100 give 190.
static int64_t Price(int count, int growth, int64_t base) { return int64_t{count} * count * growth + base; }

int64_t ChatBanData::GetBanMoney() const {
  return Price(banCount, TableConfig::gagIncrFactor, int64_t{TableConfig::gagBaseMoney} * TableConfig::gagTypeFactor);
}
int64_t ChatBanData::GetClearBanCountMoney() const {
  return Price(banCount, TableConfig::gagClearIncrFactor, TableConfig::gagClearTimesBaseMoney);
}
