/*
 * Shows the gift shop as a row of page buttons with one page of goods below. Product lists fill
 * the diamond rows, while gift lists pass IsWanted, are grouped by ShowTabs and appear through
 * ShowChosen. The handlers share giftTabInfo, hasDiamonds, titleId and chosen, which must be set
 * before ShowTabs builds the buttons. Page numbers include the diamonds page where there is one,
 * so they run one ahead of the indices in giftTabInfo.
 */
#include "features/recharge/shop/RechargeShopNew.h"

#include "base/Find.h"
#include "data/red_points/RedPointTips.h"
#include "features/recharge/RechargePageNew.h"
#include "tables/TableGiftLeftType.h"
#include "tables/TableTextBlo.h"

static Class<RechargeShopNew> rechargeShopNewEntry{"RechargeShopNew"};

void RechargeShopNew::Open() {
  GiftTab::Open();
  On(&RechargeShopNew::SCPaymentShopList);
  On(&RechargeShopNew::SCGetGiftActivityInfo);
  On(&RechargeShopNew::SCGetBIGiftActivityInfo);
  On(&RechargeShopNew::OnSCGetMonthPayScore);
}

// Month cards have a tab of their own.
void RechargeShopNew::SCPaymentShopList(const msg::SCPaymentShopList& list) {
  Tell(msg::CSGetMonthPayScore{});
  const auto products = All(list.shops, [](const msg::PaymentShop& product) { return product.paymentType != "month"; });
  rechargeItem.Show(products, [](RechargeItemNew& row, const auto& product) { row.SetItem(product); });
  ShowEmpty(false);
}

void RechargeShopNew::OnSCGetMonthPayScore(const msg::SCGetMonthPayScore& score) {
  // A negative score hides the display, while zero still shows it.
  monthPayObj.SetActive(score.monthPayScore >= 0);
  monthPayObj->SetScore(score.monthPayScore);
}

// A list that was asked for before another tab was chosen comes too late.
bool RechargeShopNew::IsWanted(bool isFavoured, int group) const {
  const auto* page = Host();
  // Without a host page there is no choice to compare with, so any list is accepted.
  return !page || ((page->saveEnumType == RechargeEnum::BI) == isFavoured && page->ChosenGroup() == group);
}

// Diamonds are for sale even while there are no gifts.
void RechargeShopNew::SCGetGiftActivityInfo(const msg::SCGetGiftActivityInfo& list) {
  if (!IsWanted(false, list.titleId)) return;
  if (list.gifts.empty()) Log::Error("礼包数据为空");
  // An empty list passes only for group 0 while no gifts are held. It then leaves the diamonds as
  // the single page. Otherwise what is on show stays.
  if (list.gifts.empty() && (list.titleId != 0 || !giftTabInfo.empty())) return;
  // Another group starts at its first page, while a new list for the same group keeps the page.
  if (std::exchange(titleId, list.titleId) != list.titleId) chosen = none;
  hasDiamonds = titleId == 0;
  ShowTabs(list.gifts);
}

void RechargeShopNew::SCGetBIGiftActivityInfo(const msg::SCGetBIGiftActivityInfo& list) {
  if (list.gifts.empty() || !IsWanted(true, 0)) return;
  titleId = 0;
  hasDiamonds = false;
  ShowTabs(list.gifts);
}

// After a purchase the player stays where they were.
void RechargeShopNew::ShowTabs(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts) {
  monthPayObj.SetActive(false);
  ShowEmpty(false);
  giftTabInfo = GiftTypeData::Group(gifts);
  TellFreeGifts();

  // hasDiamonds counts as 0 or 1. Three groups with diamonds make 4 pages: place 0 is the diamonds
  // and place 2 is giftTabInfo[1].
  const int pages = static_cast<int>(giftTabInfo.size()) + hasDiamonds;
  // A page can vanish with its last gift. If page 3 was chosen and 3 pages remain, the choice
  // falls back to 0.
  const bool isNew = chosen < 0 || chosen >= pages;
  if (isNew) chosen = 0;
  pageTab.Show(std::views::iota(0, pages), [this](ChargeTabItem& item, int place) {
    const bool isDiamonds = hasDiamonds && place == 0;
    const auto* group = isDiamonds ? nullptr : &giftTabInfo[static_cast<size_t>(place - hasDiamonds)];
    item.Init(group ? T(group->textStr) : T("Btn_Recharge"), group && group->CheckHaveFreeGift(), place == chosen);
    item.onChoose = [this, place] { OnClickGiftItem(place); };
  });
  ShowChosen();
  if (isNew) SlideIn();
}

void RechargeShopNew::SelectRechargeSubTab() {
  if (!hasDiamonds || chosen <= 0) return;
  // This change does not come from a press, so the buttons are set here to match the page.
  for (const auto& item : pageTab.Shown()) item->SetChosen(item == pageTab.Shown().front());
  OnClickGiftItem(0);
}

void RechargeShopNew::OnClickGiftItem(int place) {
  // A press on the page already shown neither scrolls nor slides.
  if (std::exchange(chosen, place) == place) return;
  giftScrollRect->SetPosition(Axis::Vertical, 1);
  ShowChosen();
  SlideIn();
}

void RechargeShopNew::ShowChosen() {
  const bool isDiamonds = hasDiamonds && chosen == 0;
  scrollRect.SetActive(isDiamonds);
  giftScrollRect.SetActive(!isDiamonds);
  if (isDiamonds) return;
  // The diamonds page is taken off again to get the group: page 2 is group 1 with diamonds and
  // group 2 without.
  giftItem.Show(giftTabInfo.at(static_cast<size_t>(chosen - hasDiamonds)).giftInfos,
                [](RechargeGiftItemNew& cell, const auto& gift) { cell.SetItem(gift); });
}

void RechargeShopNew::TellFreeGifts() const {
  // The red point is only ever put out here, and not while a free gift is left.
  if (std::ranges::any_of(giftTabInfo, &GiftTypeData::CheckHaveFreeGift)) return;
  // Group 0 has a fixed red point. Other groups look theirs up in the table, where 0 means there
  // is none to put out.
  const int point = titleId == 0 ? int(msg::RedPointType::LIMIT_GIFT)
                                 : FieldOr(tableGiftLeftTypeDao.GetById(titleId), &TableGiftLeftType::redpointid, 0);
  if (point) ShowRedPoint(point, false);
}
