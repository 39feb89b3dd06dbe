/*
 * Joins the server's running activities with their table rows, keeps them sorted by rank and cuts
 * the list into pages counted from 0. Both ways of filling the list store a row with each entry,
 * and the sorting and red point code rely on that by reading TableData unchecked.
 */
#include "features/welfare/shortcuts/ActivityEntranceData.h"

#include "base/Find.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/red_points/RedPointTips.h"
#include "protocol/activity.h"
#include "queries/TableActivityEntranceBlo.h"

void ActivityEntranceData::RefreshData(const std::vector<msg::Ref<msg::ActivityAssembles>>& activities) {
  allActivityData.clear();
  for (const auto& activity : activities) {
    // An activity without a row has no rank, name or target to show, so it is logged and left out.
    if (const auto* row = TableActivityEntranceBlo::GetActivityEntranceData(activity->activityType)) {
      allActivityData.push_back({activity->activityType, activity->starTime, activity->endTime, row});
    } else {
      Log::Warning("the activity {} has no entrance", activity->activityType);
    }
  }
  SortByRank();
}

void ActivityEntranceData::InitTestData() {
  allActivityData.clear();
  for (const auto* row : tableActivityEntranceDao)
    allActivityData.push_back({row->typeId, 1698300007, 1705765500, row});
  SortByRank();
}

void ActivityEntranceData::SortByRank() {
  SortBy(allActivityData, [](const ActivityData& activity) { return activity.TableData->rank; });
}

std::vector<ActivityData> ActivityEntranceData::GetCurPageData(int pageNum) const {
  // The result has cardNum entries even on a short page. With 4 cards, page 1 takes places 4 to 7,
  // and places past the end stay empty cards.
  std::vector<ActivityData> cards(cardNum);
  for (int i = 0; i < cardNum; ++i) {
    if (const auto* activity = At(allActivityData, int64_t{pageNum} * cardNum + i)) cards[i] = *activity;
  }
  return cards;
}

// Rounds up, then turns the count into an index: with 4 cards, 4 activities give 0, 5 give 1 and
// none give -1.
int ActivityEntranceData::GetMaxPageCount() const { return (std::ssize(allActivityData) + cardNum - 1) / cardNum - 1; }

ActivityEntranceData::RedPoints ActivityEntranceData::GetRedPointState(int curPage) const {
  RedPoints points;
  for (int i = 0; i < std::ssize(allActivityData); ++i) {
    const int type = allActivityData[i].TableData->redPoint;
    if (type == 0 || !CommonMethod::ReadRedPointState(type)) continue;
    // Dividing the place by cardNum gives its page. With 4 cards and curPage 1, place 3 sets
    // before, place 8 sets after, and places 4 to 7 set neither.
    points.before |= i / cardNum < curPage;
    points.after |= i / cardNum > curPage;
  }
  return points;
}

ActivityData ActivityEntranceData::GetActivityDataByType(int type) const {
  const auto* activity = Find(allActivityData, &ActivityData::ActivityType, type);
  // An unknown type yields the empty card, so GetActivityTime returns two zeros for it.
  return activity ? *activity : GetDefaultActivityData();
}

std::pair<int64_t, int64_t> ActivityEntranceData::GetActivityTime(int type) const {
  const auto activity = GetActivityDataByType(type);
  return {activity.StartTime, activity.EndTime};
}
