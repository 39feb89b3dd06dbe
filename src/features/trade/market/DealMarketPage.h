#pragma once
#include "features/trade/face_to_face/AuditMoneyPages.h"
#include "features/trade/market/TradeMarketTab.h"
#include "features/trade/player_shop/buying/PlayerShopBuyUI.h"
#include "features/trade/player_shop/selling/PlayerShopSellUI.h"

struct DealMarketPageParam {
  MarketType marketType = MarketType::Invalid;  // players' shops
  int subType = -1;                             // of the market's own tabs; -1: as it was left
};

enum class PlayerShopSubType { Buy, Sell, Public };

// All sides of the players' shops in one place.
class PlayerShopTabContent : public Component {
 public:
  void Show(int subType);
  void Refresh();

 private:
  void OnSelectTab(int tab);

  Ui<UITab> subTabs{this, "subTabs"};
  Ui<PlayerShopBuyUI> buyUI{this, "buyUI"};
  Ui<PlayerShopSellUI> sellUI{this, "sellUI"};
};

// Both markets: that of the harbour, and the players' shops.
class DealMarketPage : public QXPage {
 public:
  using Parameter = DealMarketPageParam;
  static DealMarketPageParam Sample() { return {.marketType = MarketType::TradeMarket}; }
  void DoOpen() override;
  void DoReturn() override;

 private:
  void OnSelectTab(int tab);

  Ui<UITab> markets{this, "markets"};
  Ui<TradeMarketTab> tradeMarket{this, "tradeMarket"};
  Ui<PlayerShopTabContent> playerShop{this, "playerShop"};
  int subType = 0;
};
