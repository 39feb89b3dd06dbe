#pragma once
#include <cstdint>
#include <unordered_map>

#include "data/player/CoinType.h"
#include "data/player/Me.h"

namespace msg {
struct Player;
}

// How much the player has of everything that is counted and lies in no bag.
class PlayerCoinData {
 public:
  std::unordered_map<int, int64_t> cacheCoin;  // by ItemBaseType
  int64_t dollarCoin = 0;                      // what the store answered

  // Money and gold carry their high part in `id`.
  void UpdateCoinValue(int itemBaseType, int64_t value, int id);
  void SetData(const msg::Player& player);
  void Clear() { cacheCoin.clear(); }
  void SetDollarCoin(int64_t value);

  int64_t GetCoinValue(int itemBaseType) const;
  int64_t GetCoin(int itemBaseType) const { return GetCoinValue(itemBaseType); }
  int64_t GetCoin(CoinType kind) const;  // as a label of that kind shows it; bound diamonds for an unknown one
  int64_t GetDollarCoin() const { return dollarCoin; }
  int64_t GetDiamond() const;
  int64_t GetFixedDiamond() const;
  int64_t GetMoney() const;
  int64_t GetGold() const;
  int64_t GetTotalMoney() const { return GetMoney() + GetGold(); }
  int64_t GetGoldAndMoney() const { return GetTotalMoney(); }
  int64_t GetHaveCoinByType(int type) const;  // of experience, all that was gathered
};
