/*
 * Turns the server's recharge records into the common award steps and shows them as rows, sorted
 * by state. A reward reply shows the gains and then requests again, so the rows are not patched
 * here.
 */
#include "features/welfare/recharging/PlayerReturnCharge.h"

#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "network/Talk.h"

using enum msg::ActivityAwardGetState;

static Class<PlayerReturnCharge> playerReturnChargeEntry{"PlayerReturnCharge"};

static msg::ActivityAward StepOf(const msg::PlayerReturnRechargeData& recharge) {
  // A step already taken counts as reached whatever curPay says. With totalPay 100 and curPay 130
  // it is CAN_GET and doneValue stops at 100; with curPay 40 it is NOT_OPEN at 40.
  const bool isReached = recharge.isGet == 1 || recharge.curPay >= recharge.totalPay;
  return {.id = recharge.rechargeId,
          .target = recharge.totalPay,
          .awards = recharge.rewards,
          .state = recharge.isGet == 1 ? GOT
                   : isReached         ? CAN_GET
                                       : NOT_OPEN,
          .doneValue = isReached ? recharge.totalPay : recharge.curPay};
}

void PlayerReturnCharge::Register() {
  On(&PlayerReturnCharge::InitContent);
  On(&PlayerReturnCharge::OnReceiveReward);
}

void PlayerReturnCharge::InitContent(const msg::SCEnterPlayerReturnPay& reply) {
  // The current day is counted in: on day 7 of 7 the text still gets 1.
  countDownText = T("PlayerReturnPayCountDownFormat", reply.maxDay - reply.curDay + 1);
  std::vector<msg::Ref<msg::ActivityAward>> steps;
  for (const auto& recharge : reply.recharges) steps.push_back(StepOf(*recharge));
  // Being stable, the sort keeps the server's order among steps of equal rank.
  std::ranges::stable_sort(steps, {}, [](const auto& step) { return ReadyFirst(ActivityAwards(step->state)); });
  rewardItem.Show(steps, [this](RechargeAward& row, const auto& step) { row.InitData(*step, welfareType); });
  if (!IsAnyReady(steps)) ShowRedPoint(msg::RedPointType::PLAYER_RETURN_RECHARGE, false);
}

void PlayerReturnCharge::OnReceiveReward(const msg::SCPlayerReturnPayReward& reply) {
  ShowReceived(reply.rewards);
  Request();
}
