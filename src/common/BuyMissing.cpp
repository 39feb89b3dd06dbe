/*
 * Runs a purchase as a chain of awaited steps, from the question through the payment in diamonds
 * to the request to the server, and calls the caller's callback only after the last one has
 * succeeded.
 */
#include "common/BuyMissing.h"

#include "common/Purchase.h"
#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "protocol/shop.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

Routine BuyMissing(std::string question, int64_t price, int goodIndex, int count, Callback<void()> draw) {
  if (!co_await Confirm(MessageBox{.title = T("Tip"), .content = question, .boxType = BoxType::TwoButtom})) co_return;
  if (!co_await Pay(msg::ItemBaseType::DIAMOND, price)) co_return;
  co_await BuyAndGoOn(goodIndex, count, std::move(draw));
}

Routine BuyAndGoOn(int goodIndex, int count, Callback<void()> goOn) {
  const auto bought =
      co_await Ask(msg::CSBuyItem{.playerId = Me().playerId, .goodIndex = goodIndex, .quantity = count});
  // The reply can be null, so it is tested before its result is read.
  if (bought && bought->result == msg::ShopResultEnum::BUY_SUCCESS) goOn();
}
