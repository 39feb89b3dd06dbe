#include "features/recharge/discounts/DiscountTicketItem.h"

#include "data/common/Times.h"
#include "data/items/ItemLooks.h"
#include "features/recharge/discounts/TableDiscountTicketBlo.h"
#include "features/recharge/Events.h"
#include "features/recharge/PriceText.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"

static Class<DiscountTicketItem> discountTicketItemEntry{"DiscountTicketItem"};

void DiscountTicketItem::Init(DiscountType type, Ticket ticket, float factor) {
  discountType = type;
  itemBase = std::move(ticket);
  discount = factor;
  SetSelected(false);
  CancelCalls();
  const bool isTicket = type == DiscountType::DiscountTicket && itemBase;
  commonIcon.SetActive(isTicket);
  timeText.SetActive(isTicket);
  dacsText.SetActive(isTicket);
  discountIcon.SetActive(type == DiscountType::Discount);
  noDiscountIcon.SetActive(type == DiscountType::None);
  if (type == DiscountType::None) nameText = T("NoRechargeDiscountTicket");
  if (type == DiscountType::Discount) nameText = T("RechargeDiscountTicket", PriceText(std::round(factor * 100) / 10));
  if (!isTicket) return;
  commonIcon = *itemBase;
  constexpr float interval = 10;
  CallEvery(interval, interval, {this, &DiscountTicketItem::ShowTimeLeft});
  ShowTimeLeft();
  const auto* row = TableDiscountTicketBlo::GetTableDiscountTicketById(itemBase->id);
  nameText = row ? std::string(row->name) : CommonMethod::GetCommonName(itemBase->id, itemBase->type);
  dacsText = std::string(row ? row->desc : "");
}

void DiscountTicketItem::ShowTimeLeft() {
  const TimeSpan left = CommonMethod::ConvertUnixTimeToTimeSpan(itemBase->expireTime, true);
  timeText = CommonMethod::GetTimeString10(std::max(left, TimeSpan()));
}

void DiscountTicketItem::OnClickSelect() {
  EventManager::TriggerEvent(CommonEvent::On_Select_DiscountTicket, discountType, itemBase, discount);
  SetSelected(true);
}

void DiscountTicketItem::DiscountTicketListSort(std::vector<Ticket>& tickets) {
  std::ranges::sort(tickets, {}, [](const Ticket& ticket) { return std::pair(ticket->id, ticket->expireTime); });
}
