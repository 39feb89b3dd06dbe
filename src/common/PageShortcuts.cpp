#include "common/PageShortcuts.h"

#include "battle/FightType.h"
#include "features/copies/UIReadyFightLPController.h"
#include "features/pvp/LadderFightVS.h"
#include "features/pvp/LadderManager.h"
#include "features/recharge/RechargePageNew.h"
#include "platform/SDKChannels.h"
#include "protocol/gift.h"
#include "queries/TableDiscountTicketBlo.h"
#include "startup/GameMain.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/ExplainPage.h"

static bool Applies(const TableDiscountTicket& ticket, const msg::ActivityGiftInfo& gift) {
  enum { ForPrice = 1, ForGifts };
  if (ticket.type == ForGifts) return std::ranges::count(ticket.giftid, gift.giftId) > 0;
  return ticket.type == ForPrice && gift.price == ticket.usePrice;
}

void CommonMethod::OpenRechargePageNew(RechargeEnum tab, int monthCardType) {
  OpenPage("RechargePage", RechargePageParam{tab, monthCardType});
}

void CommonMethod::OpenRechargePageGiftGroup(int giftGroupTitleId) {
  OpenPage("RechargePage", RechargePageParam{.tab = RechargeEnum::GiftGroup, .giftGroup = giftGroupTitleId});
}

void CommonMethod::OpenMonthCardPage(int monthCardType) {
  if (!SDKChannels::IsIOSOffical()) OpenRechargePageNew(RechargeEnum::MonthCard, monthCardType);
}

Routine CommonMethod::OpenHomeMonthCard() {
  co_await Seconds(0.5f);
  OpenMonthCardPage(msg::MonthCardType::HOMELAND);
}

bool CommonMethod::CanUseDiscountTicket(const msg::ActivityGiftInfo& gift) {
  const auto* page = dynamic_cast<RechargePageNew*>(PageManager::Instance().FindPage("RechargePage"));
  if (!page || page->saveEnumType != RechargeEnum::Gift) return false;
  return std::ranges::any_of(page->discountTicketList, [&](const auto& item) {
    const auto* ticket = TableDiscountTicketBlo::GetTableDiscountTicketById(item->id);
    return ticket && Applies(*ticket, gift);
  });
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
