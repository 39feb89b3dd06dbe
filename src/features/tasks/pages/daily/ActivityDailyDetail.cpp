/*
 * Fills the panel from one activity, with the reward string parsed into item icons, and switches
 * the node on first.
 */
#include "features/tasks/pages/daily/ActivityDailyDetail.h"

#include "tables/ItemStrings.h"

static Class<ActivityDailyDetail> activityDailyDetailEntry{"ActivityDailyDetail"};

void ActivityDailyDetail::OpenActivityInfo(const msg::DailyActivityInfo& info) {
  node.SetActive(true);
  activityIcon = info.moduleIcon;
  activityName = info.moduleTitle;
  activityTime = info.description;
  activityDesc = info.playDesc;
  activityRoot = CommonMethod::ParseItemBase(info.reward);
}
