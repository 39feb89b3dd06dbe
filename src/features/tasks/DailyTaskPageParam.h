#pragma once
#include <string>

struct DailyTaskPageParam {
  std::string type = {};  // "Single" or "Team"
};
