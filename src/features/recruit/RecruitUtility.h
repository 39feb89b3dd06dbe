#pragma once
#include <string>

#include "base/Date.h"
#include "base/maths/Color.h"

// The buttons of the recruit page, in the order of its list.
enum class RecruitPageLeftButtonType {
  Superior,
  Promote,
  Optional,
  Limited,
  Strong,
  Ordinary,
  NewPlayer,
  Classic_Custom,
  Classic_Limited,
  Classic_Fate
};

struct RecruitUtility {
  static RecruitPageLeftButtonType GetButtonType(int recruitType);
  static int TypeOfButton(int button);
  static bool HasEnded(int64_t endTime);  // less than a second is left
  static std::string TimeLeftText(TimeSpan left);
  static Color RecordColor(int rank);  // 0 is the best; white beyond those of the table
};
