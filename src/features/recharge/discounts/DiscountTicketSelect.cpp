#include "features/recharge/discounts/DiscountTicketSelect.h"

#include "base/Find.h"
#include "features/recharge/discounts/TableDiscountTicketBlo.h"
#include "features/recharge/Events.h"
#include "features/recharge/gifts/RechargeGiftBuyPage.h"
#include "features/recharge/PriceText.h"
#include "local_servers/state/Things.h"
#include "protocol/recharge.h"

static PageClass<DiscountTicketSelect> discountTicketSelectEntry{"Recharge/DiscountTicketSelect", PopUp};

DiscountTicketSelectParam DiscountTicketSelect::Sample() {
  using enum msg::ItemBaseType;
  return {{msg::ItemBase{240101, ITEM, 1, 1, false, sample::InHours(30)},
           msg::ItemBase{240102, ITEM, 1, 2, false, sample::InHours(200)}},
          0.9f,
          RechargeGiftBuyPage::Sample()};
}

void DiscountTicketSelect::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::On_Select_DiscountTicket, &DiscountTicketSelect::OnSelectDiscountTicket);
  auto param = Params().GetOr(Parameter());
  giftInfo = param.gift;
  if (!giftInfo) return;
  nameText = giftInfo->giftName;
  icon = giftInfo->icon;
  rewards = giftInfo->rewards;
  ShowChoices(std::move(param));
}

// The first ticket is chosen already. Without one the player chooses, and sees the full price until then.
void DiscountTicketSelect::ShowChoices(Parameter param) {
  DiscountTicketItem::DiscountTicketListSort(param.tickets);
  choices.clear();
  for (const auto& ticket : param.tickets) choices.push_back({Type::DiscountTicket, ticket});
  if (param.discount != 0) choices.push_back({.type = Type::Discount, .discount = param.discount});
  choices.push_back({});
  discountTicketItem.Show(choices, [](DiscountTicketItem& item, const Choice& choice) {
    item.Init(choice.type, choice.ticket, choice.discount);
  });
  if (param.tickets.empty()) return OnSelectDiscountTicket(Type::None, {}, 0);
  discountTicketItem.Shown().front()->OnClickSelect();
}

void DiscountTicketSelect::Choose(size_t which) {
  const auto shown = discountTicketItem.Shown();
  if (which < shown.size()) shown[which]->OnClickSelect();
}

void DiscountTicketSelect::OnSelectDiscountTicket(Type type, const DiscountTicketItem::Ticket& ticket, float discount) {
  for (const auto& item : discountTicketItem.Shown()) item->SetSelected(false);
  const auto isChosen = [&](const Choice& choice) { return choice.type == type && choice.ticket == ticket; };
  chosen = static_cast<size_t>(std::ranges::find_if(choices, isChosen) - choices.begin());
  curDiscountType = type;
  curSelectDiscountTicketItem = ticket;
  if (type == Type::DiscountTicket && ticket) {
    discount =
        FieldOr(TableDiscountTicketBlo::GetTableDiscountTicketById(ticket->id), &TableDiscountTicket::discount, 1.f);
  }
  const std::string price = "¥" + PriceText(giftInfo->price);
  discountInfo.SetActive(type != Type::None);
  originalPriceText = price;
  discountPriceText = "¥" + PriceText(std::round(giftInfo->price * discount * 10) / 10);
  noDiscountPriceText.SetActive(type == Type::None);
  noDiscountPriceText = price;
}

// The server goes on with the purchase, and sends the order.
void DiscountTicketSelect::OnClickBuy() {
  if (!giftInfo) return;
  msg::CSSelectDiscountType choice{
      .discountType = std::to_underlying(curDiscountType), .giftId = giftInfo->giftId, .giftType = giftInfo->giftType};
  if (curSelectDiscountTicketItem) {
    choice.itemId = curSelectDiscountTicketItem->id;
    choice.itemExpireTime = curSelectDiscountTicketItem->expireTime;
  }
  Tell(choice);
  Close();
}
