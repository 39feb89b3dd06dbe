#pragma once
#include "data/activities/RechargePageParam.h"
#include "engine/routines/Routine.h"

enum class ExplainType;
namespace msg {
struct ActivityGiftInfo;
}

// Pages that many features lead to.
namespace CommonMethod {
void OpenRechargePageNew(RechargeEnum tab, int monthCardType = msg::MonthCardType::TRADE);
void OpenRechargePageGiftGroup(int giftGroupTitleId);
void OpenMonthCardPage(int monthCardType);  // not on the channels that sell none
Routine OpenHomeMonthCard();
bool CanUseDiscountTicket(const msg::ActivityGiftInfo& gift);  // only while the recharge page shows its gifts

void OpenExplainPage(ExplainType type);
void OpenLadderPage();
inline void OpenAnswerPage() {}  // the quiz has no page
void OnClickToLiftFightPointBtn(int64_t fightPower);

void OnLadderCompetitionReadyWindow();
void OnLadderCompetitionFight();
}
