#include "common/BuyMissing.h"

#include "common/Purchase.h"
#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "protocol/shop.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

Routine BuyMissing(std::string question, int64_t price, int goodIndex, int count) {
  if (!co_await Confirm(MessageBox{.title = T("Tip"), .content = question, .boxType = BoxType::TwoButtom})) co_return;
  if (!co_await Pay(msg::ItemBaseType::DIAMOND, price)) co_return;
  Ask(msg::CSBuyItem{.playerId = Me().playerId, .goodIndex = goodIndex, .quantity = count});
}
