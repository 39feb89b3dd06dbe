#pragma once
#include <string>

// The counters of the video recruit in words.
struct VideoRecruitCalculateUtility {
  static std::string GetTimeText();
  static std::string GetMaxCount();
  static std::string GetSliderProgress();
  static std::string GetCardCound();
};
