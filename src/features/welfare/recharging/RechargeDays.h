#pragma once
#include "base/Find.h"
#include "protocol/activity.h"

// What a continuous recharge consists of: its days, and a last gift for all of them.
struct RechargeDays {
  explicit RechargeDays(const msg::ActivityDetail& detail) {
    constexpr int ultimate = 10019002;
    for (const auto& stage : detail.awards) {
      if (stage->conditionType == ultimate) {
        last = stage;
      } else {
        days.push_back(stage);
      }
    }
    today = Find(days, &msg::ActivityAward::isToadyActivity, 1);
  }

  std::vector<msg::Ref<msg::ActivityAward>> days;
  msg::Ref<msg::ActivityAward> last, today;  // none unless the server names one
};
