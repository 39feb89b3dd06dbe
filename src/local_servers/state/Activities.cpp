/*
 * Keeps the week's activities: `Open` stores an offer with a function that tells its steps, and
 * `DetailOf` runs that function at each look and merges the result with the details kept from
 * before. Progress and claims thus live in `details`, not in the offers. `Waiting`, `Reach` and
 * `Claim` go through `DetailOf`, so they work on merged steps.
 */
#include "local_servers/state/Activities.h"

#include "base/Find.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Player.h"

using enum msg::ActivityAwardGetState;

namespace sample {
msg::ActivityAward Step(int64_t id, int target, int done, std::string description, int which) {
  return {.id = id,
          .target = target,
          .awards = Rewards(which, 2),
          .state = done < target ? NOT_OPEN : CAN_GET,
          .description = std::move(description),
          .doneValue = done,
          .remainReceiveCounts = 1};
}

// What was reached stays so, and what was claimed.
static void TakeOver(msg::ActivityAward& step, const msg::ActivityAward& before) {
  step.doneValue = std::max<int>(step.doneValue, before.doneValue);
  // Progress raised by `Reach` opens a step here: told as 0 of 60 but kept at 100, it becomes
  // CAN_GET.
  if (step.state == NOT_OPEN && step.doneValue >= step.target) step.state = CAN_GET;
  step.remainReceiveCounts = before.remainReceiveCounts;
  if (before.state == GOT) step.state = GOT;
  if (step.attach && before.attach && before.attach->state == GOT) step.attach->state = GOT;
}

Activities::Activities(GameServer& server) : server(&server), daysBefore(Past(server, 2)) {}

int Activities::FirstDay() const { return Deeds::DayAt(Began()) - daysBefore; }
// With 2 days before, the first day counts as 3, and from the fifth on it stays at 7.
int Activities::Today() const { return std::min(server->DayOf(*this) + daysBefore, days); }
int64_t Activities::Began() const { return server->BeganOf(*this); }
int64_t Activities::End() const { return server->EndOf(*this); }

void Activities::Open(int type, std::function<Steps()> tell, int family) { offers[type] = {family, std::move(tell)}; }

msg::ActivityDetail& Activities::DetailOf(int type) {
  auto& detail = details[type];
  if (!detail) detail = msg::ActivityDetail{.activityType = type};
  const auto offer = offers.find(type);
  if (offer == offers.end() || !offer->second.tell) return *detail;
  // Must run before `params` is read below, as it may set its entry. It must not ask `DetailOf`
  // for the same type, which would never end.
  const Steps steps = offer->second.tell();
  for (const auto& step : steps)
    if (const auto before = Find(detail->awards, &msg::ActivityAward::id, step->id, &msg::ActivityAward::conditionType,
                                 int{step->conditionType}))
      TakeOver(*step, *before);  // the number may have been another step's, in an older event
  // Kept steps that are no longer told are dropped here.
  detail->awards = steps;
  detail->extraParam = params[type];
  return *detail;
}

int Activities::Waiting(int type) {
  return static_cast<int>(All(DetailOf(type).awards, &msg::ActivityAward::state, CAN_GET).size());
}

std::vector<msg::Ref<msg::ActivityConfigInfo>> Activities::Of(int family) const {
  std::vector<msg::Ref<msg::ActivityConfigInfo>> all;
  for (const auto& [type, offer] : offers) {
    if (offer.family != family) continue;
    all.push_back(msg::ActivityConfigInfo{.activityId = 900'000 + type,
                                          .activityType = type,
                                          .startTime = Began(),
                                          .endTime = End(),
                                          .rewardEndTime = End()});
  }
  return all;
}

void Activities::Reach(int type, int done) {
  // Changes the progress only; the state follows at the next `DetailOf`.
  for (const auto& step : DetailOf(type).awards) step->doneValue = std::max<int>(step->doneValue, done);
}

Things Activities::Claim(int type, int64_t stepId) {
  Player& me = PlayerOf(*server);
  const auto step = Find(DetailOf(type).awards, &msg::ActivityAward::id, stepId);
  const bool isLate = step && step->state == SUPPLY_SIGN;
  if (!isLate && (!step || step->state != CAN_GET)) throw Refusal{"There is nothing to claim."};
  if (isLate && step->costItem) me.Take(*step->costItem);
  for (const auto& cost : step->costItems) me.Take(msg::ItemBase{.id = cost->id, .type = cost->type, .num = cost->num});
  step->remainReceiveCounts = std::max(step->remainReceiveCounts - 1, 0);
  // A step with counts left keeps its state and can be claimed again: 3 goes to 2.
  if (step->remainReceiveCounts == 0) step->state = GOT;
  Things rewards = step->awards;
  // Attached rewards come along only if they have no costs of their own.
  if (step->attach && step->attach->costItems.empty())
    std::ranges::copy(step->attach->rewards, std::back_inserter(rewards));
  return me.Give(rewards);
}
}
