/*
 * Shows one goal and its progress; the overload with numbers only formats them and passes the text
 * to the other.
 */
#include "features/home_land/tasks/HomeNewbieTaskTargetCell.h"

static Class<HomeNewbieTaskTargetCell> homeNewbieTaskTargetCellEntry{"HomeNewbieTaskTargetCell"};

void HomeNewbieTaskTargetCell::SetNewbieTargetCell(const std::string& sum, int64_t curProgress, int64_t progMax,
                                                   bool finish) {
  // Unfinished, only the first number is coloured, as the 3 in 3/5; finished, the whole of 5/5 is.
  const char* words = finish ? "<color=#547203ff>{}/{}</color>" : "<color=#aa2e0dff>{}</color>/{}";
  SetNewbieTargetCell(sum, fmt::format(fmt::runtime(words), curProgress, progMax), finish);
}

void HomeNewbieTaskTargetCell::SetNewbieTargetCell(const std::string& sum, const std::string& target, bool finish) {
  taskSummarize = sum;
  taskTarget = target;
  taskTargetFinish.SetActive(finish);
}
