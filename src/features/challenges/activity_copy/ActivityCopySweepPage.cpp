/*
 * Plays back the results of a sweep, one row after another, and then the experience of the heroes.
 * DoOpen hides both tips and starts ShowResults, which adds the rows, waits for the heroes and
 * shows clickTips last. That tip is also the flag that lets ClickMask close the page, so it must
 * stay hidden until the end. DoClose stops the routine before the page goes.
 */
#include "features/challenges/activity_copy/ActivityCopySweepPage.h"

#include "battle/results/PopIn.h"
#include "common/UICommonMethod.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "local_servers/state/Things.h"
#include "queries/TableRaidActivityCopyBlo.h"

static Class<ActivityCopySweepItem> activityCopySweepItemEntry{"ActivityCopySweepItem"};
static PageClass<ActivityCopySweepPage> activityCopySweepPageEntry{"ActivityCopySweepPage"};

void ActivityCopySweepItem::Show(const std::string& name, const ItemList& rewards) {
  // Four rewards fit without scrolling; a fifth turns it on.
  constexpr size_t fitting = 4;
  chapterNameText = name;
  rewardRoot = rewards;
  scrollView->SetHorizontal(rewards.size() > fitting);
}

void ActivityCopySweepPage::DoOpen() {
  QXPage::DoOpen();
  const auto swept = Param<Parameter>();
  // Without a settlement the heroes' part has nothing to show, so the page closes before the
  // routine starts.
  if (!swept.info) return Close();
  titleText = T(fmt::format("SweepActivityCopyTitle{}", swept.raidType));
  heroTips.SetActive(false);
  clickTips.SetActive(false);
  Run(ShowResults(swept));
}

// A timed kind is named by the level reached, the others by the difficulty and level limit of
// their chapter. A chapter that the table lacks gives an empty name.
static std::string NameOf(const msg::ActivityRaidQuickInfo& result, int raidType) {
  const auto* kind = ActivityCopyType::Of(raidType);
  if (kind && kind->isTimed) return T("Chapter_Num", result.level);
  const auto* chapter = TableRaidActivityCopyBlo::GetTableActivityRaidChapter(result.chapterId);
  return chapter ? fmt::format("{}{}", chapter->difficulty, T("ActivityCopyOpenLv", chapter->limitLevel)) : "";
}

// The parameter is a copy, because the routine runs on after DoOpen and its local variable have
// ended.
Routine ActivityCopySweepPage::ShowResults(Parameter swept) {
  co_await Seconds(0.2f);
  for (const auto& result : swept.results) {
    auto& row = resultItem.Copy();
    row.Show(NameOf(*result, swept.raidType), result->rewards);
    PopIn(row.node);
    // The new row gets a frame in the list before the list scrolls to it.
    co_await NextFrame();
    UICommonMethod::ScrollToItem(*scrollRect, &row.node);
    co_await Seconds(0.5f);
  }
  heroTips.SetActive(true);
  co_await NextFrame();
  UICommonMethod::ScrollToItem(*scrollRect, infoRoot);
  co_await Run(BattleResultHeroItem0::ShowAll(heroInfo, swept.info));
  clickTips.SetActive(true);
}

// Not before everything has been seen.
void ActivityCopySweepPage::ClickMask() {
  if (clickTips->Active()) Close();
}

void ActivityCopySweepPage::DoClose(bool immediately) {
  // Stopped first, so that ShowResults does not go on adding rows to a closing page.
  StopAll();
  QXPage::DoClose(immediately);
}

ActivityCopySweepPage::Parameter ActivityCopySweepPage::Sample() {
  // The numbers agree: each hero goes from 100 to 220 experience, which is the 120 stated here.
  Parameter swept{.raidType = 4, .info = msg::RaidSettleInfo{.heroShouldAddExp = 120}};
  for (const int hero : {111001, 112001, 112002}) {
    swept.info->beforeHeroInfos.push_back(msg::RaidSettleHeroInfo{.heroId = hero, .level = 38, .exp = 100});
    swept.info->currentHeroInfos.push_back(msg::RaidSettleHeroInfo{.heroId = hero, .level = 38, .exp = 220});
  }
  for (int level = 1; level <= 5; ++level)
    swept.results.push_back(msg::ActivityRaidQuickInfo{.level = level, .rewards = sample::Rewards(level, 3)});
  return swept;
}

template ClassInfo& ClassInfo::Of<ActivityCopySweepItem>();
