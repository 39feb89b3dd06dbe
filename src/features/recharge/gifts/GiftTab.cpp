/*
 * Asks the server what makes a gift cheaper before it is sold: the event keeps the gift and sends
 * the question, and the reply opens the ticket panel or, with neither ticket nor discount, sends
 * the purchase at once.
 */
#include "features/recharge/gifts/GiftTab.h"

#include "features/recharge/Events.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "features/recharge/RechargePageNew.h"

void GiftTab::Open() {
  On(CommonEvent::On_CheckDiscountTicket, &GiftTab::OnCheckDiscountTicket);
  On(&GiftTab::OnSCCheckDiscountTicket);
}

void GiftTab::OnCheckDiscountTicket(const msg::Ref<msg::ActivityGiftInfo>& gift) {
  curClickGiftInfo = gift;
  Ask(msg::CSCheckDiscountTicket{.giftId = gift->giftId, .giftType = gift->giftType});
}

void GiftTab::OnSCCheckDiscountTicket(const msg::SCCheckDiscountTicket& found) {
  // Taking the gift out clears it, so a second reply without a new click does nothing.
  const auto gift = std::exchange(curClickGiftInfo, nullptr);
  if (!gift) return;
  const bool isCheaper = !found.discountTicketList.empty() || found.discount != 0;
  if (!isCheaper) return GiftPurchase::Send(*gift);
  if (auto* page = Host()) page->OpenDiscountTicketSelectPanel(found.discountTicketList, found.discount, gift);
}
