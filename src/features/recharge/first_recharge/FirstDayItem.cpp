#include "features/recharge/first_recharge/FirstDayItem.h"

#include "tables/TableTextBlo.h"

static Class<FirstDayItem> firstDayItemEntry{"FirstDayItem"};

void FirstDayItem::Init(int day, Callback<void()> onClickBtn) {
  DayText = T("Activity_DayNum", day + 1);
  OnClickBtn = std::move(onClickBtn);
}
