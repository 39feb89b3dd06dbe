#pragma once
#include "data/LoginDataOf.h"
#include "protocol/player_shop.h"

// The player's own shop as the server told it last, and how much they may still buy in the shops of others.
struct PlayerShopState {
  msg::PlayerShopInfo shopInfo;
  int buyMaxCount = 0, curBuyCount = 0;
};

class TradeNetDataManager : public LoginDataOf<PlayerShopState> {
 public:
  static TradeNetDataManager& Instance() { return The<TradeNetDataManager>(); }

  void Listen() override;  // pages hear the same messages later, so they find all of it up to date
  void SetName(const std::string& name);
  int BuysLeft() const { return std::max(0, buyMaxCount - curBuyCount); }

  // Tells the player what is wrong with a name, or that they can't afford it.
  static bool JudgeShopName(const std::string& name, bool isCreateShop);

 private:
  void SetFunds(int money, int64_t canGetOutMoney);
};
