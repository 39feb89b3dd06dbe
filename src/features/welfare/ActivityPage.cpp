/*
 * Opens an activity as a page and fills it from two replies: the list of activities gives the time
 * left, the detail gives the content. The handlers are set before the requests go out, and replies
 * about other activities are passed over.
 */
#include "features/welfare/ActivityPage.h"

#include "base/Find.h"
#include "features/rewards/ShowReceived.h"
#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/ActivitySubContent.h"
#include "framework/time/ServerTimerTool.h"

void ActivityPage::DoOpen() {
  QXPage::DoOpen();
  On(&ActivityPage::GetActivityInfo);
  On([this](const msg::SCGetActivityDetail& reply) { Show(reply.detail); });
  On([this](const msg::SCGetActivityAward& reply) {
    // Without the test of the type, awards claimed from another activity would be shown here as
    // well.
    if (!reply.res || !reply.res->detail || reply.res->detail->activityType != activityType) return;
    Show(reply.res->detail);
    ShowReceived(reply.res->awards);
  });
  modelKit->SetModel("npc_woman_purser", "_town", "UI");
  ActivityDataNet::sendAllActivityMsg(msg::SortType::HOT_ACTIVITY);
  ActivityDataNet::sendActivityByType(activityType);
}

void ActivityPage::Show(const msg::Ref<msg::ActivityDetail>& detail) {
  if (detail && detail->activityType == activityType) OnGetActivityDetail(*detail);
}

void ActivityPage::GetActivityInfo(const msg::SCGetAllActivityInfo& reply) {
  const auto info = Find(reply.infos, &msg::ActivityConfigInfo::activityType, activityType);
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Outside its period, or if the list lacks the activity, the label is left as it is.
  if (info && info->startTime < now && now < info->endTime)
    time->CountTo(info->endTime, &ActivitySubContent::LeftInWords);
}
