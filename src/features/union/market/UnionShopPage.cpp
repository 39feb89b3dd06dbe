/*
 * Opens the union's shops on a tab and switches between the ordinary shop part and the auction
 * part. InitShop finds the tab, asking the server for the place of a good if one is wanted.
 * CreateTabStructData then offers the tabs that the shop building's level allows, and
 * OnClikTabInfo shows what belongs to the chosen one.
 */
#include "features/union/market/UnionShopPage.h"

#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "protocol/shop.h"
#include "tables/TableUnionShop.h"

static PageClass<UnionShopPage> unionShopPageEntry{"UnionShopPage"};

static constexpr int auctionTab = msg::ShopType::UNION4;

void UnionShopPage::OnCreate() { ShopPartContent->onBought = &ShopFront::Thank; }

void UnionShopPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionShopPage::ShowSale);
  On([this](const msg::SCShopSale& reply) { auctionHorsePart->RefreshPart(reply); });
  Run(InitShop());
}

Routine UnionShopPage::InitShop() {
  const std::string wanted = Params().GetOr(std::string());
  if (wanted.empty() || wanted == "null") co_return CreateTabStructData(0, 0);
  // "queryGoodIndex=1101" loses its prefix and gives 1101. A bare "1101" works as well.
  const auto good = text::Parse<int>(text::Replace(wanted, "queryGoodIndex=", ""));
  if (!good) {
    Log::Error("解析queryGoodIndex 出错 : {}", wanted);
    co_return CreateTabStructData(0, 0);
  }
  const auto place = co_await Ask(msg::CSQueryShopGoodLocation{.playerId = Me().playerId, .goodIndex = *good});
  if (!place) co_return CreateTabStructData(0, 0);
  // Set before the tabs are built, so that the tab's handler finds it whenever it is called.
  m_queryId = place->goodIndex;
  CreateTabStructData(place->shopTypeId, place->shopPageId);
}

void UnionShopPage::CreateTabStructData(int shopType, int pageId) {
  const int level = Data<UnionData>().GetBuildingLev(msg::UnionBuilding::UNION_SHOP);
  msg::SCGetShopMallStruct tabs;
  for (const auto* row : tableUnionShopDao) {
    if (row->openLev > level) continue;
    tabs.tabInfos.push_back(msg::ShopTabInfo{.shopTypeId = row->shopType,
                                             .shopTypeName = TableTextBlo::TransferText(row->shopName),
                                             .shopPageIds = {1},
                                             .shopPageNames = {""}});
  }
  TabController->Init(tabs, {this, &UnionShopPage::OnClikTabInfo}, shopType, pageId);
}

void UnionShopPage::OnClikTabInfo(int shopId, int pagedId) {
  const bool isAuction = shopId == auctionTab;
  auctionHorsePart.SetActive(false);  // until its sale has come
  ShopPartContent.SetActive(!isAuction);
  // The wanted good is handed over once: the exchange leaves 0 for the shops opened after it.
  if (!isAuction) return ShopPartContent->Open(shopId, pagedId, std::exchange(m_queryId, 0));
  Ask(msg::CSGetUnionShopSaleInfo{.SaleSystemType = std::to_underlying(SaleType::Shop)});
}

void UnionShopPage::ShowSale(const msg::SCGetUnionShopSaleInfo& info) {
  // The reply may come after the player has moved on to an ordinary shop. That part is active
  // then, and the sale is dropped.
  if (!ShopPartContent->node.Active() && !info.currAuctionShop.empty()) {
    auctionHorsePart->InitPart(info.currAuctionShop[0], SaleType::Shop);
  }
}
