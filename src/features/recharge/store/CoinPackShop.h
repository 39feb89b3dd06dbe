#pragma once
#include "engine/lists/ScrollView.h"
#include "features/recharge/RechargeTab.h"
#include "features/recharge/store/CoinPackItem.h"

// The packs of coins that the store sells, the cheapest first.
class CoinPackShop : public RechargeTab {
 public:
  void Open() override;
  void ReShowTab() override { QueryStoreProducts(); }

 private:
  enum class State { Loading, Listing, Empty };

  void QueryStoreProducts();
  Routine AskStore();
  void OnStoreProductsLoaded(const std::vector<StoreProductDetails>& products);
  void OnStoreQueryFailed(const std::string& error);
  void Show(State state);

  Setting<std::vector<std::string>> productIds{this, "productIds"};  // their pictures are "usd-1", "usd-2" ...
  Cell<CoinPackItem> coinPackItem{this, "coinPackItem"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<Node> loadingIndicator{this, "loadingIndicator"};
  Running waiting;
};
