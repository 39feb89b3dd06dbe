/*
 * Runs one activity's tab from showing to closing. OnShowTab reads the options, listens for the
 * replies and only then asks for the data; Show lets just the details of this tab's type through
 * to Refresh. SetTime fills the date labels and starts the countdown.
 */
#include "features/welfare/ActivitySubContent.h"

#include "base/Parse.h"
#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/TableActivityDataBlo.h"
#include "framework/time/ServerTimerTool.h"

// The option may be an enum name or a number: "7" gives 7, and text that is neither gives Default.
static int ActivityTypeOf(const std::string& name) {
  const auto known = text::FindEnum<msg::ActivityType>(name);
  return known ? static_cast<int>(*known) : text::ParseOr(name, int{msg::ActivityType::Default});
}

void ActivitySubContent::OnShowTab() {
  node.SetActive(true);
  // The params are the option string, the mask and, if given, an int for the background. The
  // options must be set before Option reads them below.
  if (Params().size() >= 2) SetOptionString(Params()[0].GetOr<std::string>(""));
  TakeMask();
  activityId = text::ParseOr<int64_t>(Option("ActivityID"), 0);
  welfareType = ActivityTypeOf(Option("type"));
  On([this](const msg::SCGetActivityDetail& reply) { Show(reply.detail); });
  On([this](const msg::SCGetActivityAward& reply) { Show(reply.res ? reply.res->detail : nullptr); });
  Register();
  if (tabMask) tabMask->SetActive(false);
  if (Params().size() >= 3 && Params()[2].Is<int>()) SetBgImage(Params()[2].Get<int>());
  Request();
}

void ActivitySubContent::TakeMask() {
  // A second param that is no node clears the old mask; with fewer than two params the mask stays.
  if (Params().size() >= 2) tabMask = Params()[1].Is<Node>() ? Params()[1].Get<Node>() : Handle<Node>();
}

void ActivitySubContent::CloseTab() {
  // The closing page comes here too, and a tab that isn't shown must not run UnRegister.
  if (!IsShow()) return;
  SubContentBase::CloseTab();
  UnRegister();
  node.SetActive(false);
}

void ActivitySubContent::Request() { ActivityDataNet::sendActivityByType(welfareType); }

void ActivitySubContent::Show(const msg::Ref<msg::ActivityDetail>& detail) {
  if (detail && detail->activityType == welfareType) Refresh(*detail);
}

void ActivitySubContent::SetTime(int64_t startTime, int64_t endTime, int64_t rewardEndTime) {
  _startTime = ServerTimerTool::Java2CSTimeLocale(startTime);
  _endTime = ServerTimerTool::Java2CSTimeLocale(endTime);
  _rewardEndTime = ServerTimerTool::Java2CSTimeLocale(rewardEndTime);
  if (startDateTime) startDateTime->SetText(_startTime.Text("yyyy/MM/dd"));
  if (endDateTime) endDateTime->SetText(_endTime.Text("yyyy/MM/dd"));
  // The countdown takes the endTime as it came, not the local date made for the labels.
  if (time && IsUnderWay()) time->CountTo(endTime, &LeftInWords);
}

bool ActivitySubContent::IsUnderWay() const {
  const Date now = ServerTimerTool::CurrentTime();
  return _startTime < now && now < _endTime;
}

std::string ActivitySubContent::LeftInWords(TimeSpan left) {
  // 2 days, 3 hours, 4 minutes and 5 seconds give the Month_Day text with 2, then 03:04:05.
  return fmt::format("{}{:02}:{:02}:{:02}", T("Month_Day", left.Days()), left.Hours(), left.Minutes(), left.Seconds());
}

std::string_view ActivitySubContent::GetActivityBgName(int activityId) {
  const auto* row = TableActivityDataBlo::GetActivityDataById(activityId);
  return row ? row->bgImage : std::string_view();
}

void ActivitySubContent::SetBgImage(int type) {
  if (bgImage) bgImage->SetTexture(std::string(GetActivityBgName(type)));
}
