#pragma once
#include "data/LoginDataOf.h"
#include "protocol/ship.h"
#include "tables/ItemStrings.h"

// How far the captain has come with what only the well-informed are offered.
struct MysticalTradeData {
  int TradeId = 0, CurProgress = 0;
  bool IsAllDone() const { return TradeId < 0 && CurProgress < 0; }
};

struct ShipTradeState {
  std::vector<msg::Ref<msg::TradeInfo>> tradeInfoList;
  std::optional<MysticalTradeData> mySticalTrade;
  int toDayDoneNum = 0, infoVal = 0;  // voyages of today, and what the captain knows
};

// The voyages that ships of the fleet can make or are making. Each change raises `Update_ShipTrade_Info`.
class ShipTradeData : public LoginDataOf<ShipTradeState> {
 public:
  using Trade = msg::Ref<msg::TradeInfo>;
  static ShipTradeData& Instance() { return The<ShipTradeData>(); }

  void Listen() override;
  void SendGetShipTradeRewards(const msg::TradeInfo& trade) const;  // once she is back
  void SendGetAllRewards() const;

  // The server lists some voyages apart, those that need knowledge among them: it tells of their changes all the same.
  void Follow(const Trade& trade);
  Trade GetTradeInfoByGuid(int64_t guid) const;
  Trade GetNormalTradeInfoByShipUid(int64_t shipUid) const;  // the voyage that she is on
  Trade FirstIn(msg::TradeState state) const;
  int GetFinishedTradeCount() const;
  Trade GetNextTradeInfo(bool prev, int64_t curTradeGuid, int64_t defaultTradeGuid) const;  // that can be looked at

  static int GetShipTradeInfValByTradeId(const msg::TradeInfo& trade);          // what the captain learns by it
  static ItemList GetAdditionRewards(const msg::TradeInfo& trade, int shipId);  // what this ship would bring besides
  static std::string_view GetItemIconNameByQuality(int quality);
  static std::string GetTradeShipAddtionQualityText(int shipId);  // what a ship adds to each reward

 private:
  void UpdateNormalTradeInfo(const Trade& changed);
  void RefreshTradeList(const std::vector<Trade>& offered, const std::vector<Trade>& own);
  static void Tell();
};

namespace ship_trade {
int64_t VoyageTimeOf(const msg::TradeInfo& trade, int speed);
}
