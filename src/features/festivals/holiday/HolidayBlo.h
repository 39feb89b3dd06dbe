#pragma once
#include "tables/TableHolidayActivityType.h"
#include "tables/TableHolidayDailyLogin.h"
#include "tables/TableHolidayType.h"

// Texts and pictures of the festival pages. What the tables lack is logged, and none or empty.
struct HolidayBlo {
  static std::string GetHolidayText(std::string_view key);
  static TableHolidayType* GetHolidayType(int id) { return tableHolidayTypeDao.GetById(id); }
  static TableHolidayActivityType* GetHolidayTabTableByType(int holidayType);
  static std::string_view GetHolidayBackgImageByType(int holidayType);
  static std::string_view GetHolidayTitleByType(int holidayType);
  static std::vector<std::string_view> GetHolidayTabBackImage(const std::vector<int>& activityTypes);
  static std::vector<std::string_view> GetHolidayTabTitle(const std::vector<int>& activityTypes);
  static TableHolidayDailyLogin* GetHolidayDailyLogin(int day);
};
