/*
 * Keeps a list of open sales with a tab for each, and one auction part that shows the sale of the
 * chosen tab. The list starts from the page's parameter. Later sale replies are merged into it by
 * UpdateCurData, after which InitShop draws the tabs again and chooses one. Bid replies go to the
 * list as well as to the part.
 */
#include "features/union/market/UnionSaleShopPage.h"

#include "features/union/Events.h"
#include "local_servers/state/Things.h"
#include "ui/MessageBoxManager.h"

static PageClass<UnionSaleShopPage> unionSaleShopPageEntry{"UnionSaleShopPage"};

UnionSaleShopPage::Parameter UnionSaleShopPage::Sample() {
  Parameter sales;
  for (int type = 2; type <= 3; ++type) {
    sales.currAuctionShop.push_back(msg::UnionShopSaleInfo{
        .isOpen = 1,
        .shopSaleType = type,
        .itemInfo =
            msg::AuctionItem{.reward = {sample::Item(type == 2 ? 310001 : 214011, 5)}, .starPrice = 100, .minAdd = 10},
        .stopTime = sample::InHours(1),
        .state = 1,
        .auctionInfo = {
            msg::UnionAuctionInfo{.name = "Gull", .auctionPrice = 120, .auctionTime = sample::InHours(-1)}}});
  }
  return sales;
}

void UnionSaleShopPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionSaleShopPage::ShowSales);
  On(&UnionSaleShopPage::ShowBid);
  On(CommonEvent::On_Union_FightSale_End, &UnionSaleShopPage::Close);
  listOpen = Param<Parameter>().currAuctionShop;
  InitShop();
}

// Those that it opened with are shown whatever their state. Each goes as it closes, and new ones come as they open.
bool UnionSaleShopPage::UpdateCurData(const msg::SCGetUnionShopSaleInfo& data) {
  for (const auto& sale : data.currAuctionShop) {
    // The sale type is the key. A sale of a known type replaces the kept one where it stands, so
    // the order of the tabs doesn't change.
    const auto known =
        std::ranges::find_if(listOpen, [&](const auto& each) { return each->shopSaleType == sale->shopSaleType; });
    // Both answers are taken before the list changes, and at most one of the three cases below
    // applies. So `known` isn't used again after push_back or erase has made it invalid.
    const bool isOpen = sale->isOpen == 1, isKnown = known != listOpen.end();
    if (isOpen && isKnown) *known = sale;
    if (isOpen && !isKnown) listOpen.push_back(sale);
    if (!isOpen && isKnown) listOpen.erase(known);
  }
  // True needs an open sale in this very reply, not just one left in the list from before.
  return !listOpen.empty() && Find(data.currAuctionShop, &msg::UnionShopSaleInfo::isOpen, 1);
}

void UnionSaleShopPage::InitShop() {
  // A closed sale may leave the index past the end: with the second of two tabs chosen and one
  // sale left, 1 falls back to 0.
  if (!At(listOpen, curselectIndex)) curselectIndex = 0;
  auctionHorsePart.SetActive(!listOpen.empty());
  tab.Show(listOpen, [this](NPCShopTab& each, const auto& sale, int index) {
    each.InitTabUI(T(fmt::format("UnionFightSaleTabTitle_{}", sale->shopSaleType)),
                   [this, index] { SelectTab(index); });
  });
  if (!listOpen.empty()) tab.Shown()[static_cast<size_t>(curselectIndex)]->Choose();
}

void UnionSaleShopPage::SelectTab(int index) {
  curselectIndex = index;
  auctionHorsePart->InitPart(listOpen[static_cast<size_t>(index)], SaleType::Fight);
}

void UnionSaleShopPage::ShowSales(const msg::SCGetUnionShopSaleInfo& reply) {
  if (UpdateCurData(reply)) return InitShop();
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("FightSaleContent"),
                                       .callback = IfConfirmed({this, &UnionSaleShopPage::Close}),
                                       .destorySame = true});
}

void UnionSaleShopPage::ShowBid(const msg::SCShopSale& reply) {
  // The kept sale needs the new bids too: SelectTab fills the part from the list, and would bring
  // the old ones back.
  for (const auto& sale : listOpen) {
    if (sale->shopSaleType == reply.shopSaleType) sale->auctionInfo = reply.auctionInfo;
  }
  auctionHorsePart->RefreshPart(reply);
}
