#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "protocol/union_buildings.h"

// A bid of an auction.
class HistoryCell : public Component {
 public:
  void InitData(const msg::UnionAuctionInfo& bid);

 private:
  Ui<Text> time{this, "time"}, nick{this, "nick"}, price{this, "price"};
};

// Auctions are for unions with a command centre. Whatever this stands on is hidden from the others.
class UnionAunctionSetter : public Component {
 public:
  void OnEnable() override { RefreshState(); }
  void RefreshState();
};
