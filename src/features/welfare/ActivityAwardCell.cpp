#include "features/welfare/ActivityAwardCell.h"

#include "network/Talk.h"

static Class<ActivityAwardCell> activityAwardCellEntry{"ActivityAwardCell"};

void ActivityAwardCell::InitData(const msg::ActivityAward& stage, int activityType) {
  actType = activityType;
  awardId = stage.id;
  if (description) description->SetText(stage.description);
  if (target) target->SetText(std::to_string(stage.target));
  if (progress) progress->SetText(fmt::format("{}/{}", stage.doneValue, stage.target));
  if (bar) bar->SetValue(stage.target > 0 ? static_cast<float>(stage.doneValue) / static_cast<float>(stage.target) : 0);
  if (awards) awards->SetMain(stage.awards);
  marks = ActivityAwards(stage.state);
}

// The reply brings all steps anew, and the hub shows what was received.
void ActivityAwardCell::OnClickReceiveBtn() {
  Ask(msg::CSGetActivityAward{.activityType = actType, .activityAwardId = awardId});
}
