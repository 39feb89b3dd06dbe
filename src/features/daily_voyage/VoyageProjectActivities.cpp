/*
 * Filters and orders a tab's activities, puts them into one of two item layouts and plays an
 * entrance the first time each filter is shown.
 */
#include "features/daily_voyage/VoyageProjectActivities.h"

#include "battle/results/PopIn.h"

static Class<VoyageProjectActivities> voyageProjectActivitiesEntry{"VoyageProjectActivities"};

void VoyageProjectActivities::ShowContent(std::vector<ActiveInfo> activeList, int filterType) {
  // Neither All (0) nor Unsorted (-1) is above 0, so both keep the whole list.
  if (filterType > All) {
    std::erase_if(activeList, [&](const ActiveInfo& info) { return !std::ranges::count(info.rewardType, filterType); });
  }
  // false sorts before true, which puts finished activities last; being stable, the sort keeps the
  // given order otherwise.
  if (filterType != Unsorted) std::ranges::stable_sort(activeList, {}, &ActiveInfo::isActivityFinished);

  // An entrance still running would go on switching items of the previous list.
  StopAll();
  auto &used = filterType == Unsorted ? noTimesActivityItem : activityItem,
       &other = filterType == Unsorted ? activityItem : noTimesActivityItem;
  const auto fill = [](VoyageProjectItem& item, const ActiveInfo& info) { item.SetItem(info); };
  used.Show(activeList, fill);
  // An empty list clears the layout that is not in use.
  other.Show(std::vector<ActiveInfo>(), fill);
  emptyObj.SetActive(activeList.empty());
  if (seenFilters.insert(filterType).second) Run(SetItem(Items(used.Shown().begin(), used.Shown().end())));
}

void VoyageProjectActivities::ShowAll() {
  for (const auto* cell : {&activityItem, &noTimesActivityItem}) {
    for (const auto& item : cell->Shown()) item->node.SetActive(true);
  }
}

// The items are taken by value because the routine outlives the call that starts it.
Routine VoyageProjectActivities::SetItem(Items items) const {
  constexpr size_t slow = 3;
  for (const auto& item : items) item->node.SetActive(false);
  for (size_t i = 0; i < items.size(); ++i) {
    // With the default 0.12 s, the first three take about 0.36 s; the rest follow one per frame.
    if (i < slow) {
      PopIn(items[i]->node);
      co_await Seconds(activeItemAnimInterval);
    } else {
      items[i]->node.SetActive(true);
      co_await NextFrame();
    }
  }
}
