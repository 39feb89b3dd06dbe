/*
 * Gives the tabs their common way to recruit: from the page's buttons, through a check of the
 * price, to the request sent by the manager. Derived tabs change the steps by overriding the click
 * handlers, MayRecruit and Guid.
 */
#include "features/recruit/pools/RecruitTab.h"

#include "base/Find.h"
#include "features/bag/ExtraAttempts.h"
#include "features/recruit/RecruitPage.h"
#include "protocol/recruit.h"
#include "tables/TableConfig.h"

using enum msg::RecruitType;

namespace {
struct TicketPrice {
  int pool;
  // References, so the values are read at the press and not when this table is set up.
  const int &price, &good;
};
const TicketPrice ticketPrices[] = {
    {ORIDINARY, TableConfig::commonRecruitPrice, TableConfig::GeneralRecruitShopItemGoodIndex},
    {ADVANCED, TableConfig::higherRecruitPrice, TableConfig::AdvanceRecruitShopItemGoodIndex},
    {OPTIONALRECRUIT, TableConfig::higherRecruitPrice, TableConfig::AdvanceRecruitShopItemGoodIndex},
    {SPECIALRECRUIT, TableConfig::higherRecruitPrice, TableConfig::AdvanceRecruitShopItemGoodIndex},
    {SUPERIORRECRUIT, TableConfig::SuperiorRecruitPrice, TableConfig::SuperiorRecruitShopItemGoodIndex},
    {PROMOTERECRUIT, TableConfig::PromoteRecruitPrice, TableConfig::PromoteRecruitShopItemGoodIndex},
    {VIDEORECRUIT, TableConfig::videoRecruitPrice, TableConfig::videoRecruitShopItemGoodIndex},
};
}

RecruitPage* RecruitTab::RootPage() const { return node.GetAbove<RecruitPage>(); }

void RecruitTab::SetRecruitInfo(const RecruitPool&) {
  // The handlers are virtual, so a derived tab's own version answers the page's buttons.
  if (auto* page = RootPage())
    page->AddBtnListener({this, &RecruitTab::OnClickOnceRecruit}, {this, &RecruitTab::OnClickTenRecruit});
}

void RecruitTab::OnClickOnceRecruit() { Recruit(msg::RecruitMode::ONE); }
void RecruitTab::OnClickTenRecruit() { Recruit(msg::RecruitMode::TEN); }

void RecruitTab::Recruit(int mode) {
  if (!MayRecruit()) return;
  // Captures plain values and not the tab, because the price check is handed this call as well and
  // may outlive the moment.
  const auto recruit = [type = recruitType, mode, guid = Guid()] {
    RecruitManager::Instance().SendDoRecruitMsg(type, mode, guid);
  };
  if (const auto pool = Pool()) {
    // Only the first entry of the cost is looked at; an empty cost ends here with a tip.
    const auto cost = First(mode == msg::RecruitMode::ONE ? pool->onceCost : pool->tenCost);
    if (!cost) return Tip(T("Recruit_NoPrice"));
    const auto* ticket = Find(ticketPrices, &TicketPrice::pool, recruitType);
    // A true result means the check has dealt with the press, so nothing is sent below.
    if (ticket && CommonMethod::CheckItemEnough(cost->id, cost->num, ticket->price, ticket->good, recruit)) return;
  }
  // Also reached when the manager has no such pool or the pool has no ticket row; the request then
  // goes out without a check here.
  recruit();
}
