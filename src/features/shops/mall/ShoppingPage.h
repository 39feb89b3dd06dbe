#pragma once
#include "features/shops/front/ShopCoins.h"
#include "features/shops/front/ShopFront.h"
#include "features/shops/front/ShopSendPresent.h"
#include "features/shops/mall/ShopTabController.h"
#include "ui/pages/QXPage.h"

// The mall. Many pages lead to one of its goods: by "queryGoodIndex=122", wherever that good is sold, or by the number
// itself, if it is in the first shop.
class ShoppingPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override;  // something that lies above the mall leads to another good

 private:
  void LeadToGood();
  Routine InitShop();
  void OnClikTabInfo(int shopType, int pageId);
  static void ShowPurchase(const ShopFront::Purchase& purchase);

  Ui<ShopTabController> TabController{this, "TabController"};
  Ui<ShopCoins> coins{this, "coins"};
  Ui<ShopFront> shop{this, "shop"};
  Ui<ShopSendPresent> sendPresentPart{this, "sendPresentPart"};
  int m_queryId = 0;  // the good to begin with
  Running opening;
};
