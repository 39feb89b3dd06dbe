/*
 * Turns short calls into page openings with the fitting page name and parameters. The recharge
 * shortcuts share one page and differ in the tab and details they hand it. The home land's month
 * card goes through OpenMonthCardPage and so keeps its channel check.
 */
#include "common/PageShortcuts.h"

#include "battle/FightType.h"
#include "features/copies/UIReadyFightLPController.h"
#include "features/pvp/LadderFightVS.h"
#include "features/pvp/LadderManager.h"
#include "features/recharge/RechargePageNew.h"
#include "platform/SDKChannels.h"
#include "startup/GameMain.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/ExplainPage.h"

void CommonMethod::OpenRechargePageNew(RechargeEnum tab, int monthCardType) {
  OpenPage("RechargePage", RechargePageParam{tab, monthCardType});
}

void CommonMethod::OpenRechargePageGiftGroup(int giftGroupTitleId) {
  // Fields that are not named here keep the defaults of the parameter struct.
  OpenPage("RechargePage", RechargePageParam{.tab = RechargeEnum::GiftGroup, .giftGroup = giftGroupTitleId});
}

void CommonMethod::OpenMonthCardPage(int monthCardType) {
  // On that channel the call ends without a page or a message.
  if (!SDKChannels::IsIOSOffical()) OpenRechargePageNew(RechargeEnum::MonthCard, monthCardType);
}

Routine CommonMethod::OpenHomeMonthCard() {
  co_await Seconds(0.5f);
  OpenMonthCardPage(msg::MonthCardType::HOMELAND);
}

bool CommonMethod::CanUseDiscountTicket(const msg::ActivityGiftInfo& gift) {
  // The open page itself knows about tickets, so it is asked. The cast gives null both for no page
  // and for one of another type, and the answer is then false.
  const auto* page = dynamic_cast<RechargePageNew*>(PageManager::Instance().FindPage("RechargePage"));
  return page && page->HasTicketFor(gift);
}

void CommonMethod::OpenExplainPage(ExplainType type) { OpenPage("ExplainPage", ExplainPageParam{.type = type}); }

void CommonMethod::OpenLadderPage() {
  OpenPage(LadderManager::Instance().isNewLadder ? "LadderMatchPageNew" : "LadderMatchPage");
}

void CommonMethod::OnClickToLiftFightPointBtn(int64_t fightPower) { OpenPage("UIUpgradeRecommendPage", fightPower); }

void CommonMethod::OnLadderCompetitionReadyWindow() {
  MessageBoxManager::GreateReadyFihgtWindow(std::make_shared<UIReadyFightLPController>());
}

void CommonMethod::OnLadderCompetitionFight() {
  LadderFightVS::Load("Prefab/LadderCompetitionFight");
  GameMain::ToBattle(FightType::LadderCompetition);
}
