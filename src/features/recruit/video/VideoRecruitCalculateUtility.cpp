/*
 * Turns the counters into text afresh on each call, from the group and pool that
 * VideoRecruitNetwork holds and from the slider table. Where a row, group or cost is missing, its
 * number counts as 0.
 */
#include "features/recruit/video/VideoRecruitCalculateUtility.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "tables/TableVideoRecruitSlider.h"

std::string VideoRecruitCalculateUtility::GetTimeText() {
  const auto group = VideoRecruitNetwork::Instance().VideoRecruitItemData();
  const int64_t left = FieldOr(group, &msg::VideoRecruitItem::endTime, 0) - ServerTimerTool::CurrentUTCJavaTime();
  // The division drops the rest towards zero, so up to 59,999 ms past the end still give 0
  // minutes, not the end text. Without a group the end time is 0, which is long past.
  const int64_t minutes = left / 60'000;
  if (minutes < 0) return T("VideoRecruitIsEnd");
  // 60 minutes still count as the short form and give 1 and 0.
  if (minutes <= 60) return text::Format(TableConfig::VideoRecruitLessOneHour, minutes / 60, minutes % 60);
  // 1,500 minutes give 1 day and 1 hour.
  return text::Format(TableConfig::VideoRecruitMoreOneHour, minutes / 1440, minutes / 60 % 24);
}

std::string VideoRecruitCalculateUtility::GetMaxCount() {
  return std::to_string(FieldOr(Last(tableVideoRecruitSliderDao), &TableVideoRecruitSlider::NeedCount, 0));
}

std::string VideoRecruitCalculateUtility::GetSliderProgress() {
  const auto group = VideoRecruitNetwork::Instance().VideoRecruitItemData();
  return std::to_string(int{FieldOr(group, &msg::VideoRecruitItem::progress, 0)});
}

std::string VideoRecruitCalculateUtility::GetCardCound() {
  const auto& info = VideoRecruitNetwork::Instance().recruitInfo;
  const auto cost = info ? First(info->onceCost) : nullptr;
  return std::to_string(cost ? Root().GetItemCountById(cost->id, cost->type) : 0);
}
