#include "ui/rewards/BuyLevelsWindow.h"

#include "tables/TableTextBlo.h"

static Class<BuyLevelsWindow> buyLevelsWindowEntry{"BuyLevelsWindow"};

void BuyLevelsWindow::Show(Offer given) {
  offer = std::move(given);
  node.SetActive(true);
  tipTxt = offer.note;
  tipTxt.SetActive(!offer.note.empty());
  const int most = std::max(offer.maxLevel - offer.curLevel, 0);
  slider->Init(std::min(1, most), most);
  OnCount();
}

void BuyLevelsWindow::OnCount() {
  if (!offer.price) return;
  buyNumTxt = T("BattlePassBuyLv01", slider->Value(), ToLevel());
  cost->SetData(msg::ItemBase{.id = offer.priceId, .type = offer.priceType}, offer.price(ToLevel()));
  const ItemList brought = offer.rewards ? offer.rewards(ToLevel()) : ItemList();
  rewards = brought;
  rewards.SetActive(!brought.empty());
}

void BuyLevelsWindow::OnOkBtn() {
  const int wanted = ToLevel();
  Hide();
  if (wanted > offer.curLevel) offer.buy(wanted);
}
