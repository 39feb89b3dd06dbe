#include "features/town/small_pages/UnfreezeMoneyPage.h"

#include "data/items/ItemLooks.h"
#include "queries/TablePlayerDealBlo.h"

static Class<UnfreezeMoneyItem> unfreezeMoneyItemEntry{"UnfreezeMoneyItem"};
static PageClass<UnfreezeMoneyPage> unfreezeMoneyPageEntry{"UnfreezeMoneyPage", PopUp};

void UnfreezeMoneyItem::SetItem(const Order& frozen, Choose onChoose) {
  order = frozen;
  choose = nullptr;
  toggle->SetOn(false);
  choose = std::move(onChoose);
  const auto* deal = TablePlayerDealBlo::GetTablePlayerDealConfig(order->itemId);
  itemName = CommonMethod::GetCommonName(order->itemId, deal ? deal->itemLogicType : msg::ItemBaseType::ITEM);
  itemTime = order->dealTime;
  constexpr int faceToFace = 0, playerShop = 1;
  if (order->dealingType == playerShop) itemType = T("UnfreezeMoney_Type_Shop");
  if (order->dealingType == faceToFace) itemType = T("UnfreezeMoney_Type_Face");
  itemMoney = order->freezeMoney;
  itemNeed = order->consumeDiamond;
}

msg::SCDealingUnfreezeMoney UnfreezeMoneyPage::Sample() {
  const auto order = [](int id, int item, const char* time, int money, int type) {
    return msg::FreezeOrderInfo{.orderId = id,
                                .itemId = item,
                                .dealTime = time,
                                .freezeMoney = money,
                                .consumeDiamond = money / 500,
                                .gainMoney = money / 10 * 9,
                                .dealingType = type};
  };
  return {.infos = {order(1, 211001, "2026-05-02 18:20", 12000, 1), order(2, 215005, "2026-05-03 09:05", 48000, 0),
                    order(3, 212001, "2026-05-03 21:47", 6500, 1)}};
}

void UnfreezeMoneyPage::DoOpen() {
  QXPage::DoOpen();
  chosen.clear();
  if (Params().IsNone()) return;
  itemPref.Show(Param<Parameter>().infos, [this](UnfreezeMoneyItem& row, const auto& order) {
    row.SetItem(order, {this, &UnfreezeMoneyPage::Choose});
  });
  RefreshMoneyShow();
}

void UnfreezeMoneyPage::Choose(const UnfreezeMoneyItem::Order& order, bool isChosen) {
  std::erase(chosen, order);
  if (isChosen) chosen.push_back(order);
  RefreshMoneyShow();
}

void UnfreezeMoneyPage::RefreshMoneyShow() {
  int64_t frozen = 0, diamonds = 0, gain = 0;
  for (const auto& order : chosen) {
    frozen += order->freezeMoney;
    diamonds += order->consumeDiamond;
    gain += order->gainMoney;
  }
  freezeMoneyTxt = frozen;
  needDiamondTxt = diamonds;
  gainMoneyTxt = T("UnfreezeMoney_HaveGold", gain);
}

void UnfreezeMoneyPage::OnMakeSureBtnClick() {
  msg::CSDealingUnfreezeMoneyConform request;
  for (const auto& order : chosen) request.infos.push_back(msg::UnfreezeOrderInfo{order->orderId, order->dealingType});
  if (!request.infos.empty()) Ask(request);
  Close();
}
