#pragma once
#include <vector>

#include "protocol/Ref.h"

struct TableActivityEntrance;

namespace msg {
struct ActivityAssembles;
}

// One card of the entrance page.
struct ActivityData {
  int ActivityType = -1;  // -1: the card is empty
  int64_t StartTime = 0, EndTime = 0;
  const TableActivityEntrance* TableData = nullptr;
};

// The activities that are on, cut into pages of `cardNum` cards.
class ActivityEntranceData {
 public:
  explicit ActivityEntranceData(int cardNum) : cardNum(std::max(cardNum, 1)) {}

  std::vector<ActivityData> allActivityData;  // by the rank of their rows

  void RefreshData(const std::vector<msg::Ref<msg::ActivityAssembles>>& activities);  // of those that have a row
  void InitTestData();                                                                // one for each row

  std::vector<ActivityData> GetCurPageData(int pageNum) const;  // filled up with empty cards
  int GetMaxPageCount() const;                                  // the index of the last page; -1 without any
  struct RedPoints {
    bool before = false, after = false;
  };
  RedPoints GetRedPointState(int curPage) const;  // on the other pages

  static ActivityData GetDefaultActivityData() { return {}; }
  ActivityData GetActivityDataByType(int type) const;
  std::pair<int64_t, int64_t> GetActivityTime(int type) const;

 private:
  void SortByRank();

  int cardNum;
};
