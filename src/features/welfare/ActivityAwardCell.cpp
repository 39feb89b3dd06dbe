/*
 * Shows one step of an activity and asks the server for its award on a click. InitData keeps the
 * activity type and the step's id, which the click needs later, and fills the widgets that the
 * outline has. Both look the type up in one table of exceptions; a type without a row gets plain
 * progress and the common request.
 */
#include "features/welfare/ActivityAwardCell.h"

#include "features/welfare/ActivityDataNet.h"
#include "network/Talk.h"
#include "protocol/player_return.h"
#include "protocol/recharge.h"
#include "protocol/welfare.h"
#include "startup/telemetry/ServerDoPointManager.h"

static Class<ActivityAwardCell> activityAwardCellEntry{"ActivityAwardCell"};

namespace {
using Activity = msg::ActivityType;

// Where an activity's steps are not as usual: the request that takes one, what is reported then, and the words of its
// progress. Some words have places for the numbers, behind the others they follow.
struct AwardWay {
  int type;
  // Null stands for the common CSGetActivityAward.
  void (*take)(int64_t id) = nullptr;
  NormalPointStepType report = NormalPointStepType::None;
  const char* progress = nullptr;
  // {0} is the value reached, {1} the target.
  const char* numbers = "";
};
// A row names only what differs: ItemExchange has a report but keeps the common request and the
// plain progress.
constexpr AwardWay awardWays[] = {
    {.type = Activity::DailyLogin,
     .take = [](int64_t id) { Ask(msg::CSGetActivityDailyLoginReward{.day = static_cast<int>(id)}); }},
    {.type = Activity::PlayerLevelReward,
     .take = [](int64_t id) { ActivityDataNet::sendCSGetPlayerLevelReward(static_cast<int>(id)); }},
    {.type = Activity::ItemExchange, .report = NormalPointStepType::ExchangeAct},
    {.type = Activity::InviteFriend,
     .take = [](int64_t id) { Ask(msg::CSReceiveInviteReward{.id = static_cast<int>(id)}); },
     .progress = "share_progress"},
    {.type = Activity::TotalLogin, .report = NormalPointStepType::LoginAward},
    {.type = Activity::ContinuousPay, .progress = "TodayRechargeNum", .numbers = "({0}/{1})"},
    {.type = Activity::StrengthTestify,
     .report = NormalPointStepType::StrengthProof,
     .progress = "Progress",
     .numbers = ": {0} / {1}"},
    {.type = Activity::PayPrivilege,
     .take = [](int64_t id) { Ask(msg::CSPayPrivilegeGet{.id = id}); },
     .progress = "share_progress"},
    {.type = Activity::PlayerReturnActivity,
     .take = [](int64_t id) { Ask(msg::CSPlayerReturnPayReward{.rechargeId = static_cast<int>(id)}); },
     .progress = "PlayerReturnPayProgress"},
};

std::string ProgressOf(const msg::ActivityAward& stage, const AwardWay* way) {
  // Without words of its own, 3 of 5 gives 3/5; StrengthTestify gives its words and then ": 3 /
  // 5".
  if (!way || !way->progress) return fmt::format("{}/{}", stage.doneValue, stage.target);
  // Both parts get both numbers, since either may hold the places for them.
  return T(way->progress, stage.doneValue, stage.target) + text::Format(way->numbers, stage.doneValue, stage.target);
}
}

void ActivityAwardCell::InitData(const msg::ActivityAward& stage, int activityType) {
  actType = activityType;
  awardId = stage.id;
  if (description) description->SetText(stage.description);
  if (target) target->SetText(std::to_string(stage.target));
  if (progress) progress->SetText(ProgressOf(stage, Find(awardWays, &AwardWay::type, activityType)));
  // 3 of 4 gives 0.75. The casts prevent integer division, and a target of 0 or less gives 0
  // instead of dividing.
  if (bar) bar->SetValue(stage.target > 0 ? static_cast<float>(stage.doneValue) / static_cast<float>(stage.target) : 0);
  if (awards) awards->SetMain(stage.awards);
  // A state that ActivityAwards doesn't name becomes Missed.
  marks = ActivityAwards(stage.state);
}

// The reply brings all steps anew, and the hub shows what was received.
void ActivityAwardCell::OnClickReceiveBtn() {
  const auto* way = Find(awardWays, &AwardWay::type, actType);
  // Reported on the click, before the request goes out and whatever the server answers.
  if (way && way->report != NormalPointStepType::None) ServerDoPointManager::Instance().SendDoPointSoctet(way->report);
  if (way && way->take) return way->take(awardId);
  Ask(msg::CSGetActivityAward{.activityType = actType, .activityAwardId = awardId});
}
