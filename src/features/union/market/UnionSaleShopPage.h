#pragma once
#include "features/shops/SPShopPage.h"
#include "features/union/market/AuctionHourseRight.h"
#include "ui/pages/QXPage.h"

// What the union's sea fights brought, sold to its members: a tab for each sale.
class UnionSaleShopPage : public QXPage {
 public:
  using Parameter = msg::SCGetUnionShopSaleInfo;
  static Parameter Sample();
  void DoOpen() override;

 private:
  bool UpdateCurData(const msg::SCGetUnionShopSaleInfo& data);
  void InitShop();
  void SelectTab(int index);
  void ShowSales(const msg::SCGetUnionShopSaleInfo& reply);
  void ShowBid(const msg::SCShopSale& reply);

  Cell<NPCShopTab> tab{this, "tab"};
  Ui<AuctionHourseRight> auctionHorsePart{this, "auctionHorsePart"};
  std::vector<msg::Ref<msg::UnionShopSaleInfo>> listOpen;
  int curselectIndex = 0;
};
