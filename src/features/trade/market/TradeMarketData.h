#pragma once
#include "data/LoginDataOf.h"
#include "protocol/player_shop.h"
#include "tables/TableTradeType.h"

struct TradeMarketState {
  std::vector<msg::Ref<msg::MarketItemInfo>> items;  // as they are listed
};

// The market of the harbour itself: it buys and sells at prices that rise and fall.
class TradeMarketData : public LoginDataOf<TradeMarketState> {
 public:
  using Items = std::vector<msg::Ref<msg::MarketItemInfo>>;
  static TradeMarketData& Instance() { return The<TradeMarketData>(); }

  void Listen() override;
  void InitData(const Items& all);
  void UpdateItem(const msg::Ref<msg::MarketItemInfo>& item);

  std::vector<const TableTradeType*> Types() const { return Known(&msg::MarketItemInfo::type); }
  std::vector<const TableTradeType*> SubTypesOf(const TableTradeType& type) const;
  Items ItemsOf(const TableTradeType& type) const;  // also of a type below another
  Items GetSellItemList() const;                    // what the player has and may give away

  static bool GetShopIsTaskNeed(const msg::MarketItemInfo& item);
  static int64_t OwnedCount(int itemId, bool onlyUnbound);

 private:
  std::vector<const TableTradeType*> Known(int32_t msg::MarketItemInfo::* field, int typeAtTop = 0) const;
};
