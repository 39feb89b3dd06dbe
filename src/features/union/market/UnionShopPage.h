#pragma once
#include "features/shops/front/ShopFront.h"
#include "features/shops/mall/ShopTabController.h"
#include "features/union/market/AuctionHourseRight.h"
#include "ui/pages/QXPage.h"

// The shops of the union, as many as its shop building is large enough for, and its auction. May open with a good:
// "queryGoodIndex=1101".
class UnionShopPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  Routine InitShop();
  void CreateTabStructData(int shopType, int pageId);
  void OnClikTabInfo(int shopId, int pagedId);
  void ShowSale(const msg::SCGetUnionShopSaleInfo& info);

  Ui<ShopTabController> TabController{this, "TabController"};
  Ui<ShopFront> ShopPartContent{this, "ShopPartContent"};
  Ui<AuctionHourseRight> auctionHorsePart{this, "auctionHorsePart"};
  int m_queryId = 0;
};
