#pragma once
#include "protocol/Enumerations.h"

enum class Activity3DType { None, DailyTask, RemaindTask };

// Where "NewActivityPage" opens.
struct Activity3DUIPageParam {
  Activity3DType type = Activity3DType::DailyTask;
  msg::DailyActivityModuleType moduleType = msg::DailyActivityModuleType::SOLO_SWEEP_TYPE;  // the card in the middle
  bool showNoticeEffect = false, playOpenEffect = false;
};
