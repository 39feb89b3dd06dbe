#include "features/welfare/recharging/ContinuousRecharge.h"

#include "data/red_points/RedPointTips.h"
#include "features/welfare/recharging/RechargeDays.h"

static Class<DayMark> dayMarkEntry{"DayMark"};
static Class<ContinuousRecharge> continuousRechargeEntry{"ContinuousRecharge"};

void ContinuousRecharge::Refresh(const msg::ActivityDetail& detail) {
  const RechargeDays stages(detail);
  int reached = 0;
  for (int i = 0; i < std::ssize(stages.days); ++i) {
    if (stages.days[i]->state != msg::ActivityAwardGetState::NOT_OPEN) reached = i + 1;
  }
  rechargeDayMarks.Show(stages.days,
                        [&](DayMark& mark, const auto&, int day) { mark.SetData(day + 1, day < reached); });
  demoItem.SetActive(bool(stages.today));
  if (stages.today) demoItem->InitData(*stages.today, detail.activityType);
  ultimatePize.SetActive(bool(stages.last));
  if (stages.last) ultimatePize->InitData(*stages.last, detail.activityType);
  ShowRedPoint(msg::RedPointType::ACTIVITY_CONTINUE_PAY, IsAnyReady(detail.awards));
}
