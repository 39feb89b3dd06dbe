#include "features/recharge/discounts/DiscountTicket.h"

#include "features/recharge/Events.h"
#include "framework/events/EventManager.h"

static Class<DiscountTicket> discountTicketEntry{"DiscountTicket"};

void DiscountTicket::Init(std::vector<DiscountTicketItem::Ticket> tickets) {
  if (tickets.empty()) return;
  DiscountTicketItem::DiscountTicketListSort(tickets);
  node.SetActive(true);
  discountTicketItem.Show(tickets, [](DiscountTicketItem& item, const auto& ticket) {
    item.Init(DiscountTicketItem::DiscountType::DiscountTicket, ticket);
  });
}

void DiscountTicket::OnEnable() { On(CommonEvent::On_Select_DiscountTicket, &DiscountTicket::Choose); }

void DiscountTicket::Choose(DiscountTicketItem::DiscountType, const DiscountTicketItem::Ticket&, float) {
  for (const auto& item : discountTicketItem.Shown()) item->SetSelected(false);
}
