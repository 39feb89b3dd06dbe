#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/common.h"
#include "ui/icons/CommonIcon.h"

// One way to pay for a gift: with a ticket that the player has, at a discount for everybody, or at the full price.
class DiscountTicketItem : public Component {
 public:
  enum class DiscountType { None, Discount, DiscountTicket };
  using Ticket = msg::Ref<msg::ItemBase>;

  void Init(DiscountType type, Ticket ticket = {}, float factor = 0);  // of the price, for a discount
  void OnClickSelect();
  void SetSelected(bool isSelected) { selectBar.SetActive(isSelected); }
  static void DiscountTicketListSort(std::vector<Ticket>& tickets);  // those that expire first before others of a kind

 private:
  void ShowTimeLeft();

  Ui<Button> select{this, "select", &DiscountTicketItem::OnClickSelect};
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> nameText{this, "nameText"}, dacsText{this, "dacsText"}, timeText{this, "timeText"};
  Ui<Node> selectBar{this, "selectBar"}, discountIcon{this, "discountIcon"}, noDiscountIcon{this, "noDiscountIcon"};
  DiscountType discountType{};
  Ticket itemBase;
  float discount = 0;
};
