/*
 * Joins the table of world bosses with what the server tells about today and works out the state
 * and the remaining fights of each boss. ParseBossData gives the plain rows; Update then adds
 * hour, state and count and drops bosses without an hour. The comparisons use whole hours from
 * Now, so the states are those of the moment of the last Update and do not move on by themselves.
 */
#include "features/bosses/world/BossRankingData.h"

#include "framework/time/ServerTimerTool.h"
#include "protocol/boss.h"
#include "queries/TableHeroBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "tables/TableWorldPersonBoss.h"

static const LoginDataEntry<BossRankingData> bossRankingDataEntry;

// The result holds table values alone; openHour, curState and count keep their defaults until
// Update sets them.
std::vector<BossIconInfo> BossRankingData::ParseBossData() {
  std::vector<BossIconInfo> all;
  for (const auto* row : tableWorldPersonBossDao) {
    const auto* hero = TableHeroBlo::GetTableHero(row->heroId);
    // Name, picture and quality come from the hero, so a row without one cannot be shown.
    if (!hero) continue;
    all.push_back({.id = row->id,
                   .heroId = row->heroId,
                   .monsterId = row->monsterId,
                   .level = row->level,
                   .quality = hero->quality,
                   .timeType = row->timeType,
                   .headIcon = std::string(hero->heroPaint),
                   .name = TableTextBlo::TransferText(hero->heroName),
                   .place = std::string(row->place),
                   .areaIds = std::string(row->randomPos),
                   .itemIds = std::string(row->itemIds),
                   .needItemId = row->itemId,
                   .needItemNum = row->needItemNum});
  }
  return all;
}

Date BossRankingData::Now() { return Date::FromUnix(ServerTimerTool::ClientJavaTime()); }

void BossRankingData::Update(const msg::SCPersonBossInfo& info) {
  CurTimeType = info.timeType;
  OpenHours.clear();
  if (!info.openTime.empty()) OpenHours = CommonMethod::DictConfigValueToArrayInt(info.openTime);
  std::erase_if(OpenHours, [](int hour) { return hour < 0 || hour > 23; });

  const int hour = Now().Hour();
  // Takes the first later hour in list order, so the hours must come in rising order.
  const auto later = std::ranges::find_if(OpenHours, [=](int each) { return each > hour; });
  // With the hours 12, 18 and 21, next is 21 at 19 o'clock and 12 at 22 o'clock. Without hours it
  // is -1, which equals no opening hour.
  const int next = later != OpenHours.end() ? *later : OpenHours.empty() ? -1 : OpenHours.front();
  const auto fightsLeft = [&](const BossIconInfo& boss) {
    // Bosses of a later hour still have every fight, those of an earlier one have none. In the
    // current hour the server's count decides, and a boss that it does not list has 0.
    if (boss.openHour != hour) return boss.openHour > hour ? TableConfig::personBossMaxFightTimes : 0;
    int left = 0;
    for (const auto& fought : info.bossInfos) {
      if (fought->bossId == boss.id) left = std::max(TableConfig::personBossMaxFightTimes - fought->fightTimes, 0);
    }
    return left;
  };

  BossIconList = ParseBossData();
  // timeType counts from 1, so it is the index plus one. This must come before the loop, which
  // reads OpenHours without checking.
  std::erase_if(BossIconList, [this](const BossIconInfo& boss) { return !At(OpenHours, boss.timeType - 1); });
  for (BossIconInfo& boss : BossIconList) {
    boss.openHour = OpenHours[boss.timeType - 1];
    // The first fitting case wins. At 18 o'clock with CurTimeType 2 and the hours 12, 18 and 21,
    // the bosses are Refreshed, Running and Next. A passed hour stays Refreshed even if it is the
    // next to come tomorrow.
    boss.curState = boss.timeType == CurTimeType ? BossState::Running
                    : boss.openHour < hour       ? BossState::Refreshed
                    : boss.openHour == next      ? BossState::Next
                                                 : BossState::NonRefresh;
    // fightsLeft reads openHour, so that has to be set first.
    boss.count = fightsLeft(boss);
  }
}

std::optional<Date> BossRankingData::EndOfCountdown() const {
  if (OpenHours.empty()) return std::nullopt;
  const Date now = Now(), today = now.Midnight();
  const auto at = [&](int hour) { return today + TimeSpan(hour * TimeSpan::PerHour); };
  // An hour that is on ends at the next full hour: at 18:25 the countdown goes to 19:00. After 23
  // o'clock this gives midnight.
  if (CurTimeType != 0) return at(now.Hour() + 1);
  for (const int hour : OpenHours) {
    if (hour > now.Hour()) return at(hour);
  }
  // No hour is left today, so it goes to the first one of tomorrow: 12 + 24 = 36 hours after
  // today's midnight is 12:00 the next day.
  return at(OpenHours.front() + 24);
}
