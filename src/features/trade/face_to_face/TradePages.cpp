/*
 * Runs a face-to-face trade from both sides, with a page for the seller, one for the buyer and a
 * chooser for the goods. The seller picks a thing and locks it, the buyer then sees it, enters a
 * price and locks that, and after this both can confirm. Locking and confirming only send a
 * message; the pages move on when the server's messages arrive. The partner comes from
 * FaceToFaceDealingData, which has to be filled before a page opens and is cleared when it closes.
 */
#include "features/trade/face_to_face/TradePages.h"

#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "features/bag/CardIn.h"
#include "features/bag/Events.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/trade/Events.h"
#include "features/trade/TradeGoods.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/equipment.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/widgets/NumberPad.h"

using namespace CommonEvent;

static Class<FaceToFaceTradeTextInfo> faceToFaceTextInfoEntry{"FaceToFaceTradeTextInfo"};
static Class<FaceToFaceTradeChooseItemIcon> faceToFaceChooseIconEntry{"FaceToFaceTradeChooseItemIcon"};
static PageClass<FaceToFaceTradeSellPage> faceToFaceSellEntry{"FaceToFaceTradeSellPage", PopUp};
static PageClass<FaceToFaceTradeBuyPage> faceToFaceBuyEntry{"FaceToFaceTradeBuyPage", PopUp};
static PageClass<FaceToFaceTradeChooseItemPage> faceToFaceChooseEntry{"FaceToFaceTradeChooseItemPage", SleepingPopUp};

static const FaceToFaceTargetData& Other() { return FaceToFaceDealingData::Instance().Tragetdata; }
static int64_t MoneyToTrade() { return Coins().GetCoinValue(TableTradeConfig::PlayerShopCurrency); }

// --- what both see

void FaceToFaceTradeTextInfo::Init(const FaceToFaceTargetData& data) {
  Target = data.Name;
  Level = T("Level_Num", data.Level);
  IsFriend.SetActive(data.IsFriend);
}

void FaceToFaceTradePage::DoOpen() {
  QXPage::DoOpen();
  isOver = Other().PlayerId < 0;  // a fight has ended the trade
  // With isOver set, DoClose sends no cancel for a trade that is already gone. The derived pages
  // test IsOpen after this call and then set up nothing more.
  if (isOver) return Close();
  item = {};
  minPrice = price = 0;
  OtherInfo->Init(Other());
  ItemInfoObj.SetActive(false);
  WaitObj.SetActive(true);
  OkBtn.SetActive(false);
  BuyPriceText.SetActive(false);
  On([this](const msg::SCConfirmFaceToFaceDealing& reply) {
    // A confirmation that does not finish the trade changes nothing here; the page stays open for
    // the one that does.
    if (!reply.finish) return;
    isOver = true;
    // The words are made before Close, because DoClose clears the partner, whose name the seller's
    // words contain. For the same reason isOver is set first: otherwise closing would send a
    // cancel for a finished trade.
    Tip(WordsOfSuccess());
    Close();
  });
  On([this](const msg::SCCancelFaceToFaceDealing&) {
    isOver = true;
    Tip(T("FaceToFaceTradeCancelTips"));
    // The seller may still be choosing goods. That page has to go too, since its choice would no
    // longer have a trade to go to.
    if (PageManager::Instance().IsOpen("FaceToFaceTradeChooseItemPage")) ClosePage("FaceToFaceTradeChooseItemPage");
    Close();
  });
}

// Whoever leaves the page in another way must not keep the other party waiting.
void FaceToFaceTradePage::DoClose(bool immediately) {
  // The exchange reads the old value and marks the trade as over in one step, so closing again
  // sends no second cancel.
  if (!std::exchange(isOver, true)) OnCancelBtn();
  FaceToFaceDealingData::Instance().Tragetdata = {};
  QXPage::DoClose(immediately);
}

void FaceToFaceTradePage::ShowItem(const msg::ItemBase& shown) {
  item = shown;
  WaitObj.SetActive(false);
  ItemInfoObj.SetActive(true);
  Icon->Refresh(item, CommonIcon::NoCount, true);
  Icon->ClickItemFunc = {};
  if (item.type == msg::ItemBaseType::EQUIPMENT) {  // no two pieces are alike, and this one may be the other's
    Icon->ClickItemFunc = [this] {
      Ask(msg::CSGetEquipmentInfo{.playerId = OwnerId(), .serverId = Me().serverId, .equipGuid = item.guid});
    };
  }
  ItemName = trade_goods::NameOf(item.id, item.type);
  MinPriceText = minPrice;
}

// Does not close the page itself: after a click, that happens when the server's cancel message
// arrives.
void FaceToFaceTradePage::OnCancelBtn() { Tell(msg::CSCancelFaceToFaceDealing{}); }

void FaceToFaceTradePage::OnDealBtn() {
  // Switched off before sending, so that a second click does not confirm again.
  OkBtn->SetInteractable(false);
  Tell(msg::CSConfirmFaceToFaceDealing{.itemId = item.id, .price = price, .targetId = Other().PlayerId});
}

// --- the seller

static auto GoodsToSell() { return Bag().GetCanSellInFaceToFaceItem(); }

void FaceToFaceTradeSellPage::Sample() { FaceToFaceDealingData::Instance().Tragetdata = {1, 30, true, "Bellamy"}; }

void FaceToFaceTradeSellPage::DoOpen() {
  FaceToFaceTradePage::DoOpen();
  if (!IsOpen()) return;
  itemCellIndex = -1;
  SelectItemBtn.SetActive(true);
  LockBtn.SetActive(true);
  LockBtn->SetInteractable(false);
  LockObj.SetActive(false);
  WaitBuyerInput.SetActive(false);
  On(ON_FACETOFACEDEAL_CHOOSE_ITEM, &FaceToFaceTradeSellPage::RefreshGoodsInfo);
  On([this](const msg::SCSellerPutAndLockItem&) {
    // From here on the goods are fixed. The confirm button appears but stays disabled until the
    // buyer's price is known.
    SelectItemBtn.SetActive(false);
    LockBtn.SetActive(false);
    LockObj.SetActive(true);
    WaitBuyerInput.SetActive(true);
    OkBtn.SetActive(true);
    OkBtn->SetInteractable(false);
  });
  On([this](const msg::SCBuyerLockItem& offer) {
    // Until now the price was 0. OnDealBtn sends this value, so the button is enabled only after
    // it has been stored.
    price = offer.price;
    BuyPriceText.SetActive(true);
    BuyPriceText = price;
    WaitBuyerInput.SetActive(false);
    OkBtn->SetInteractable(true);
  });
}

void FaceToFaceTradeSellPage::OnSelectItem() {
  if (GoodsToSell().empty()) return Tip(T("FaceToFaceTradeNoneGoods"));
  OpenPageFor(*this, "FaceToFaceTradeChooseItemPage");
}

void FaceToFaceTradeSellPage::RefreshGoodsInfo(const msg::ItemBase& chosen, int cellIndex) {
  constexpr int perPercent = 100;
  itemCellIndex = cellIndex;
  minPrice = FaceToFaceDealingData::GetMinPriceById(chosen.id);
  ShowItem(chosen);
  LockBtn->SetInteractable(true);
  // The tax in the table is in hundredths of a percent: 500 is shown as 5.
  TaxContent = T("FaceToFaceTradeTaxContent", TableTradeConfig::FaceToFaceTax / perPercent);
}

void FaceToFaceTradeSellPage::OnLockBtn() {
  // The cell index tells which piece is meant, as two pieces of equipment can share an item id.
  // The price sent is the least one, which the buyer's page takes as the floor for an offer.
  Tell(msg::CSSellerPutAndLockItem{.cellIndex = itemCellIndex, .itemId = item.id, .price = minPrice});
}

std::string FaceToFaceTradeSellPage::WordsOfSuccess() const { return T("FaceToFaceTradeSuccess", Other().Name); }

// --- the buyer

void FaceToFaceTradeBuyPage::Sample() {
  FaceToFaceTradeSellPage::Sample();
  Tell(msg::CSAgreeFaceToFaceDealing{});
}

void FaceToFaceTradeBuyPage::DoOpen() {
  FaceToFaceTradePage::DoOpen();
  if (!IsOpen()) return;
  LockBtn.SetActive(true);
  LockBtn->SetInteractable(false);
  InputBtn.SetActive(true);
  On([this](const msg::SCSellerPutAndLockItem& offer) {
    // Without a thing there is nothing to bid for, so the page goes on waiting with its lock
    // button disabled.
    if (!offer.item) return;
    minPrice = offer.price;
    ShowItem(*offer.item);
    HaveNumText = MoneyToTrade();
    LockBtn->SetInteractable(true);
    // Nothing has been offered yet: this shows the prompt for a price in place of a number.
    SetPrice(0);
  });
  On([this](const msg::SCBuyerLockItem&) {
    // The way to enter a price is taken away before confirming becomes possible, so the price
    // confirmed is the one that was locked.
    InputBtn.SetActive(false);
    LockBtn.SetActive(false);
    OkBtn.SetActive(true);
    OkBtn->SetInteractable(true);
  });
}

void FaceToFaceTradeBuyPage::OnInputPrice() {
  // The limit is the smaller of the highest price in the table and the money at hand: with 5,000
  // and 3,200 it is 3,200. A thing without a price row has a limit of 0.
  NumberPad::Open(*this, {.most = std::min<int64_t>(FaceToFaceDealingData::GetMaxPrice(item.id), MoneyToTrade()),
                          .changed = {this, &FaceToFaceTradeBuyPage::SetPrice}});
}

void FaceToFaceTradeBuyPage::SetPrice(int64_t offer) {
  // The limit given to the number pad is never above an int, so the narrowing loses nothing as
  // long as the pad keeps to it.
  price = static_cast<int>(offer);
  BuyPriceText = price;
  BuyPriceText.SetActive(price > 0);
  InputPriceObj.SetActive(price < 1);
}

void FaceToFaceTradeBuyPage::OnLockBtn() {
  // No price at all gets a tip of its own. With a least price of 240, an offer of 0 asks for a
  // price, 239 is called too low, and 240 is sent.
  if (price < 1) return Tip(T("FaceToFaceTradeBuyerInputPrice"));
  if (price < minPrice) return Tip(T("FaceToFaceTradeMiniNumPrice"));
  Tell(msg::CSBuyerLockItem{price});
}

std::string FaceToFaceTradeBuyPage::WordsOfSuccess() const {
  return T("FaceToFaceTradeSuccessDetailTip", price, trade_goods::NameOf(item.id, item.type));
}

// --- the choice of goods

void FaceToFaceTradeChooseItemIcon::Init(const BagCell& cell, Callback<void()> chosen) {
  icon->Refresh(msg::ItemBase{.id = cell.item->itemId, .type = cell.item->itemType}, cell.Count, true);
  icon->ClickItemFunc = std::move(chosen);
}

void FaceToFaceTradeChooseItemPage::DoOpen() {
  QXPage::DoOpen();
  On(ON_FACETOFACEDEAL_ITEMINFOPAGE_CLICK, &FaceToFaceTradeChooseItemPage::OnChoose);
  // Cleared on opening, so that the first thing is selected. DoReturn skips this step and thereby
  // keeps the earlier choice.
  curData = {};
  ShowGoods();
}

void FaceToFaceTradeChooseItemPage::ShowGoods() {
  SellItemList = GoodsToSell();
  icons.clear();
  goods.Show(SellItemList, [this](FaceToFaceTradeChooseItemIcon& icon, const auto& cell) {
    // The icon is added to the list only after this line, so the size is its own index: 0 for the
    // first, 1 for the second. The index is captured by value, as the size goes on growing.
    icon.Init(*cell, [this, index = static_cast<int>(icons.size())] { OnSelectItem(index); });
    icons.emplace_back(&icon);
  });
  // This compares pointers, not contents. If the old cell is no longer in the new list, the first
  // thing is selected instead.
  const auto same = std::ranges::find(SellItemList, curData);
  curData = {};
  itemRoot.SetActive(false);
  equipRoot.SetActive(false);
  if (!SellItemList.empty())
    OnSelectItem(same == SellItemList.end() ? 0 : static_cast<int>(same - SellItemList.begin()));
}

void FaceToFaceTradeChooseItemPage::OnSelectItem(int index) {
  curData = SellItemList[static_cast<size_t>(index)];
  for (int i = 0; const auto& icon : icons) icon->SetSelect(i++ == index);
  const bool isEquipment = curData->IsEquipment();
  itemRoot.SetActive(!isEquipment);
  equipRoot.SetActive(isEquipment);
  if (isEquipment) {
    if (auto* card = CardIn(*equipRoot, equipInfo, "restobundle/Pages/EquipInfoPage")) {
      card->SetEquipGuid(curData->item->itemGuid, -1, EquipPageOpenType::Prefab);
      // OnChoose is reached in two ways: through this callback, and through the event bound in
      // DoOpen.
      card->onConfirmed = {this, &FaceToFaceTradeChooseItemPage::OnChoose};
    }
  } else if (auto* card = CardIn(*itemRoot, itemInfo, "restobundle/Pages/ItemTipsPage")) {
    card->DoOpenByResourcesLoad(ItemTipsType::FaceToFaceItem, curData);
  }
}

void FaceToFaceTradeChooseItemPage::OnChoose() {
  // The cell may have been emptied since it was selected, and there may be no selection at all if
  // nothing can be sold.
  if (!curData || !curData->isFill) return;
  const auto& stored = *curData->item;
  const msg::ItemBase chosen{.id = stored.itemId,
                             .type = stored.itemType,
                             .num = curData->Count,
                             .guid = stored.itemGuid,
                             .bind = stored.bind};
  const int cellIndex = curData->Index;
  // The choice and its index are copied out beforehand, so the event that follows needs nothing
  // from the closed page.
  Close();
  EventManager::TriggerEvent(ON_FACETOFACEDEAL_CHOOSE_ITEM, chosen, cellIndex);
}
