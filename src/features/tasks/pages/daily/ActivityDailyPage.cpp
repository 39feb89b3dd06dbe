/*
 * Lists the day's activities. DoOpen asks the server, the reply is sorted into a copy, and Refresh
 * makes a card of each entry and works out the red point in the same pass. A card's explain
 * callback leads to the detail panel, which is hidden until then.
 */
#include "features/tasks/pages/daily/ActivityDailyPage.h"

#include "data/red_points/RedPointTips.h"
#include "framework/switches/SwitchManager.h"

static PageClass<ActivityDailyPage> activityDailyPageEntry{"ActivityDailyPage"};

void ActivityDailyPage::DoOpen() {
  QXPage::DoOpen();
  panel.SetActive(false);
  ClickUnSelect(DailyActivity);
  // The handler is in place before the request goes out, so the reply finds it.
  On(&ActivityDailyPage::ReciveSCGetDailyActivityList);
  Ask(msg::CSGetDailyActivityList{});
}

// The second tab is yet to come.
void ActivityDailyPage::ClickUnSelect(int type) {
  if (type == LimitTimeActivity) Tip(T("notopenyield"));
  // Whichever tab was clicked, the choice returns to DailyActivity.
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetQuiet(i == DailyActivity);
}

// What is open now comes first, then what opens later today.
void ActivityDailyPage::ReciveSCGetDailyActivityList(const msg::SCGetDailyActivityList& reply) {
  // Group 0 is open now, group 1 is closed but can open today, and group 2 is the rest.
  const auto group = [](const auto& info) {
    return info->isOpen == 1 ? 0 : info->isOpen == 0 && info->canOpenToday == 1 ? 1 : 2;
  };
  Infos list = reply.itemList;
  // Open entries are ordered by moduleIndex. The others share the key 0 within their group, and
  // the stable sort keeps them in the server's order: open 7, later 9, open 3, later 4 becomes 3,
  // 7, 9, 4.
  std::ranges::stable_sort(list, {}, [&](const auto& info) {
    return std::pair(group(info), group(info) == 0 ? int{info->moduleIndex} : 0);
  });
  Refresh(list);
}

// A module that is not in the table has no switch and counts as unlocked.
static bool GetOpenState(int module) {
  using enum msg::DailyActivityModuleType;
  static constexpr std::pair<int, const char*> switches[] = {
      {SOLO_SWEEP_TYPE, "RaidSweep"},       {SAIL_LOG_TYPE, "SailLog"},      {ARENA_TYPE, "Arena"},
      {ACTIVITY_RAID_TYPE, "ActivityRaid"}, {EXPEDITION_TYPE, "Expedition"}, {INTEGRAL_TYPE, "IntegralArena"}};
  const auto* found = std::ranges::find(switches, module, &std::pair<int, const char*>::first);
  return found == std::end(switches) || SwitchManager::Instance().GetSwitchStates(found->second);
}

void ActivityDailyPage::Refresh(const Infos& list) {
  bool hasTimeRed = false;
  activity.Show(list, [&](DailyActivityItem& card, const auto& info) {
    const bool isUnlocked = GetOpenState(info->moduleIndex);
    // Only an unlocked activity with a limited count and times left lights the red point: 1 of 3
    // does, 0 of 3 does not.
    hasTimeRed |= isUnlocked && info->totalTimes > 0 && info->leftTimes > 0;
    card.SetData(info, isUnlocked);
    card.explain = {&*panel, &ActivityDailyDetail::OpenActivityInfo};
  });
  ShowRedPoint(msg::RedPointType::EVERYDAY_ACTIVITY, hasTimeRed);
}
