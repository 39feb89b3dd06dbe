#pragma once
#include "features/recharge/discounts/DiscountTicketItem.h"
#include "protocol/gift.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"

struct DiscountTicketSelectParam {
  std::vector<msg::Ref<msg::ItemBase>> tickets{};  // that fit the gift
  float discount = 0;                              // what of the price is left without one; 0: all of it
  msg::Ref<msg::ActivityGiftInfo> gift{};
};

// Asks how a gift for real money shall be paid for.
class DiscountTicketSelect : public QXPage {
 public:
  static constexpr auto Intended = "fight:select";  // their time goes on
  using Parameter = DiscountTicketSelectParam;
  static Parameter Sample();
  void DoOpen() override;
  void OnClickBuy();

 private:
  using Type = DiscountTicketItem::DiscountType;
  struct Choice {
    Type type{};
    DiscountTicketItem::Ticket ticket{};
    float discount = 0;
  };
  void ShowChoices(DiscountTicketSelectParam param);
  void Choose(size_t which);
  void OnSelectDiscountTicket(Type type, const DiscountTicketItem::Ticket& ticket, float discount);

  Ui<Text> nameText{this, "nameText"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Node> discountInfo{this, "discountInfo"};
  Ui<Text> originalPriceText{this, "originalPriceText"}, discountPriceText{this, "discountPriceText"};
  Ui<Text> noDiscountPriceText{this, "noDiscountPriceText"};
  Cell<DiscountTicketItem> discountTicketItem{this, "discountTicketItem"};
  Ui<Button> buyBtn{this, "buyBtn", &DiscountTicketSelect::OnClickBuy};

  msg::Ref<msg::ActivityGiftInfo> giftInfo;
  std::vector<Choice> choices;
  KeptChoice<size_t> chosen{this, &DiscountTicketSelect::Choose};
  Type curDiscountType{};
  DiscountTicketItem::Ticket curSelectDiscountTicketItem;
};
