/*
 * Shows the bosses of one opening hour, with a tab for each hour. Refresh makes the tabs from
 * OpenHours and then calls Select, which fills the cards from BossIconList; a tab that is turned
 * on calls Select as well. Refresh must run again after BossRankingData changes, since nothing
 * here listens for that.
 */
#include "features/bosses/world/BossRanking.h"

#include "common/PageShortcuts.h"
#include "data/common/Qualities.h"
#include "tables/TableTextBlo.h"
#include "ui/shared_pages/ExplainType.h"

static Class<BossRanking> bossRankingEntry{"BossRanking"};
static Class<BossDetailIcon> bossDetailIconEntry{"BossDetailIcon"};
static Class<BossHourTab> bossHourTabEntry{"BossHourTab"};

void BossDetailIcon::SetBossInfo(const BossIconInfo& info) {
  // Indexed by BossState, so the order must match the enum. The keys do not match its names:
  // Running takes "Refreshed", and Refreshed, the state of an hour that has passed, takes
  // "RunAway".
  constexpr const char* states[] = {"Refreshed", "Killed", "NonRefresh", "RunAway", "WorldBoss_Next"};
  heroId = info.heroId;
  icon->SetData(info.headIcon, TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(info.quality)),
                "");
  tname = info.name;
  level = fmt::format("Lv{}", info.level);
  quality = std::string(CommonMethod::HeroQualityToString(info.quality));
  time = fmt::format("{}:00:00", info.openHour);
  countText = info.count;
  state = T(states[std::to_underlying(info.curState)]);
  mask.SetActive(info.curState == BossState::Killed);
}

void BossRanking::OnCreate() {
  for (int i = 0; i < hours.Count(); ++i) {
    hours[i].toggle->onChange.Add([this, i](bool isOn) {
      // Changing tabs also turns one off, which must not fill the cards.
      if (isOn) Select(i);
    });
  }
}

void BossRanking::Refresh() {
  std::vector<std::string> times;
  for (const int hour : Data<BossRankingData>().OpenHours) times.push_back(fmt::format("{}:00", hour));
  hours.Show(times, [](BossHourTab& tab, const std::string& time) { tab.hour = time; });
  descText = T("WorldBossOpenTime", fmt::format("{}", fmt::join(times, "、")));
  // The hours may have become fewer since the last time; the chosen tab then goes back to the
  // first.
  if (selectIdx >= std::ssize(times)) selectIdx = 0;
  hours[selectIdx].toggle->SetQuiet(true);
  Select(selectIdx);
}

void BossRanking::Select(int idx) {
  selectIdx = idx;
  // Tabs count from 0 and timeType from 1, so the first tab shows timeType 1.
  auto bosses = All(Data<BossRankingData>().BossIconList, &BossIconInfo::timeType, idx + 1);
  // Higher quality first, then the lower id: quality 3 with id 5, quality 3 with id 2 and quality
  // 1 with id 1 come out as ids 2, 5, 1.
  std::ranges::sort(bosses, {}, [](const BossIconInfo& info) { return std::pair(-info.quality, info.id); });
  boss.Show(bosses, [this](BossDetailIcon& card, const BossIconInfo& info) {
    card.SetBossInfo(info);
    card.onClick = onBoss;
  });
}

void BossRanking::OnClickHelp() { CommonMethod::OpenExplainPage(ExplainType::WorldBoss); }
