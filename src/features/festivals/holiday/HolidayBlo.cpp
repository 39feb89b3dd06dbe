/*
 * Looks up festival texts, pictures and titles in the tables by key, type or day. Callers needn't
 * expect a failure: a missing row comes back as null from the row lookups and as empty text from
 * the others.
 */
#include "features/festivals/holiday/HolidayBlo.h"

#include "base/Find.h"
#include "base/Log.h"
#include "tables/TableHolidayText.h"
#include "tables/TableTextBlo.h"

namespace {
// Hands the row back unchanged, null included, so a lookup can be logged and returned in one
// expression.
template <class Row>
Row* OrComplain(Row* row, int holidayType) {
  if (!row) Log::Error("客户端表 HolidayType 不存在 {}", holidayType);
  return row;
}

std::vector<std::string_view> OfTabs(const std::vector<int>& types,
                                     std::string_view TableHolidayActivityType::* column) {
  std::vector<std::string_view> texts;
  // Adds one entry for each type in the given order, "" where the row is missing, so the result
  // lines up with `types` by index.
  for (const int type : types) texts.push_back(FieldOr(HolidayBlo::GetHolidayTabTableByType(type), column, ""));
  return texts;
}
}

std::string HolidayBlo::GetHolidayText(std::string_view key) {
  // An empty key skips the lookup and ends as empty text, like a key without a row.
  const auto* row = key.empty() ? nullptr : tableHolidayTextDao.GetById(key);
  return TableTextBlo::TransferText(FieldOr(row, &TableHolidayText::holidayDesc, ""));
}

TableHolidayActivityType* HolidayBlo::GetHolidayTabTableByType(int holidayType) {
  return OrComplain(tableHolidayActivityTypeDao.GetById(holidayType), holidayType);
}
std::string_view HolidayBlo::GetHolidayBackgImageByType(int holidayType) {
  return FieldOr(GetHolidayTabTableByType(holidayType), &TableHolidayActivityType::backImage, "");
}
std::string_view HolidayBlo::GetHolidayTitleByType(int holidayType) {
  // GetHolidayType doesn't log a missing row itself, unlike the tab lookup above, so the complaint
  // is added here.
  return FieldOr(OrComplain(GetHolidayType(holidayType), holidayType), &TableHolidayType::holidayTitle, "");
}

std::vector<std::string_view> HolidayBlo::GetHolidayTabBackImage(const std::vector<int>& activityTypes) {
  return OfTabs(activityTypes, &TableHolidayActivityType::backImage);
}
std::vector<std::string_view> HolidayBlo::GetHolidayTabTitle(const std::vector<int>& activityTypes) {
  return OfTabs(activityTypes, &TableHolidayActivityType::holidayActivityTitle);
}

TableHolidayDailyLogin* HolidayBlo::GetHolidayDailyLogin(int day) {
  auto* row = tableHolidayDailyLoginDao.GetById(day);
  if (!row) Log::Error("HolidayDailyLogin 缺少ID:{}", day);
  return row;
}
