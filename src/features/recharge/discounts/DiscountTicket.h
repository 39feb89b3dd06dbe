#pragma once
#include "features/recharge/discounts/DiscountTicketItem.h"

// The discount tickets that the player has.
class DiscountTicket : public Component {
 public:
  void Init(std::vector<DiscountTicketItem::Ticket> tickets);
  void CloseTab() { node.SetActive(false); }

 private:
  void Choose(DiscountTicketItem::DiscountType, const DiscountTicketItem::Ticket&, float);
  void OnEnable() override;
  Cell<DiscountTicketItem> discountTicketItem{this, "discountTicketItem"};
  Ui<Button> closeBtn{this, "closeBtn", &DiscountTicket::CloseTab};
};
