#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"

namespace sample::welfare {
using enum msg::ActivityType;

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& activities = server.Shared<Activities>();
  const int paid = Past(server, 300), last = Past(server, 60), spent = Past(server, 240), potions = Past(server, 26);
  activities.Open(AccumulatePay, {Step(1, 60, paid, "Recharge 60 diamonds in all", 1),
                                  Step(2, 300, paid, "Recharge 300 diamonds in all", 2),
                                  Step(3, 980, paid, "Recharge 980 diamonds in all", 3)});
  activities.Open(SinglePay, {Step(1, 60, last, "Recharge 60 diamonds at once", 2),
                              Step(2, 980, last, "Recharge 980 diamonds at once", 4)});
  activities.Open(DiamondCost,
                  {Step(1, 100, spent, "Spend 100 diamonds", 3), Step(2, 500, spent, "Spend 500 diamonds", 1)},
                  msg::SortType::HOT_ACTIVITY);
  activities.toldToo[DiamondCost] = [&server, &activities, spent] {
    activities.Reach(DiamondCost, spent + server.Shared<Deeds>().Count(Deeds::SpendDiamonds, activities.began));
  };
  activities.Open(ResourceCostActivity,
                  {Step(1, 20, potions, "Use 20 energy potions", 2), Step(2, 60, potions, "Use 60 energy potions", 1)},
                  msg::SortType::HOT_ACTIVITY);

  server.Answer([&](const msg::CSGetAllActivityInfo& asked) {
    return msg::SCGetAllActivityInfo{activities.families[asked.sortType]};
  });
  server.Answer([&](const msg::CSGetActivityDetail& asked) {
    if (const auto& tell = activities.toldToo[asked.activityType]) tell();
    return msg::SCGetActivityDetail{activities.details[asked.activityType]};
  });
  server.Answer([&](const msg::CSGetActivityAward& asked) {
    const auto detail = activities.details[asked.activityType];
    const auto step = detail ? Find(detail->awards, &msg::ActivityAward::id, asked.activityAwardId) : nullptr;
    const bool isLate = step && step->state == msg::ActivityAwardGetState::SUPPLY_SIGN;
    if (!isLate && (!step || step->state != msg::ActivityAwardGetState::CAN_GET))
      throw Refusal{"There is nothing to claim."};
    if (isLate) me.Take(*step->costItem);
    for (const auto& cost : step->costItems)
      me.Take(msg::ItemBase{.id = cost->id, .type = cost->type, .num = cost->num});
    step->remainReceiveCounts = std::max(step->remainReceiveCounts - 1, 0);
    if (step->remainReceiveCounts == 0) step->state = msg::ActivityAwardGetState::GOT;
    return msg::SCGetActivityAward{msg::GetActivityAwardRes{.detail = detail, .awards = me.Give(step->awards)}};
  });
}};
}
