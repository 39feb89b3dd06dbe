#include "local_servers/SampleReplies.h"
#include "local_servers/state/Audits.h"
#include "local_servers/state/Talks.h"
#include "tables/TableTradeConfig.h"

// The other party agrees to everything: a buyer offers a little more than the least, a seller has a crown to sell.
// Porter Tam knows somebody who would like to trade: one day they sell, the next they buy.
namespace sample::face_to_face {
constexpr int porter = 1001601, merchant = 2;

struct Deal {
  int met = 0;            // how often they have
  bool isSeller = false;  // the player
  msg::ItemBase thing;
};

static msg::SCAgreeFaceToFaceDealing Begin(GameServer& server, Deal& trade, int64_t targetId, msg::DealingType theirs) {
  const auto other = Other(std::max(0, WhichOther(targetId)));
  trade.isSeller = theirs == msg::DealingType::Buy;
  trade.thing = Item(217801);
  if (!trade.isSeller) server.PushAfterReply(msg::SCSellerPutAndLockItem{trade.thing, 12'000});
  return {other.playerId, theirs, true, other.nickName, other.level};
}

static void ServeMeetings(GameServer& server, Deal& trade) {
  using enum msg::DealingType;
  server.Answer([&](const msg::CSCreateFaceToFaceDealing& asked) {
    return Message(Begin(server, trade, asked.targetId, asked.type == Sell ? Buy : Sell));
  });
  server.Shared<Talks>().deeds[porter] = [&] {
    server.PushAfterReply(msg::SCCreateFaceToFaceDealing{Other(merchant).nickName});
  };
  server.Answer([&](const msg::CSAgreeFaceToFaceDealing&) {
    return Begin(server, trade, Other(merchant).playerId, trade.met++ % 2 ? Buy : Sell);
  });
}

static void ServeDeals(GameServer& server, Deal& trade) {
  auto& me = PlayerOf(server);
  auto& audits = server.Shared<Audits>();
  server.Answer([&](const msg::CSSellerPutAndLockItem& put) {
    trade.thing = Item(put.itemId);
    server.PushAfterReply(msg::SCBuyerLockItem{put.price + put.price / 10});
    return msg::SCSellerPutAndLockItem{trade.thing, put.price};
  });
  server.Answer([](const msg::CSBuyerLockItem& offer) { return msg::SCBuyerLockItem{offer.price}; });
  server.Answer([&](const msg::CSConfirmFaceToFaceDealing& deal) {
    if (trade.isSeller) {
      me.Take(trade.thing);
      Audits::Enter(audits.faceToFace, deal.price - deal.price * TableTradeConfig::FaceToFaceTax / 10'000);
    } else {
      me.Take(Money(TableTradeConfig::PlayerShopCurrency, deal.price));
      me.Give(trade.thing);
    }
    return msg::SCConfirmFaceToFaceDealing{true};
  });
}

static void ServeMoney(GameServer& server) {
  auto& audits = server.Shared<Audits>();
  server.Answer([&](const msg::CSGetDealingList& asked) {
    const bool isOfShop = asked.type == msg::CheckDealingType::PlayerShop;
    return msg::SCGetDealingList{Audits::ByNow(isOfShop ? audits.ofShop : audits.faceToFace)};
  });
  server.Answer([&](const msg::CSGainMoney&) {
    const int money = Audits::TakeReady(audits.faceToFace);
    PlayerOf(server).Give(Money(TableTradeConfig::PlayerShopCurrency, money));
    return msg::SCGainMoney{money};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& trade = server.Keep(Deal());
  ServeMeetings(server, trade);
  ServeDeals(server, trade);
  ServeMoney(server);
}};
}
