#include "protocol/shop.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleShop.h"

namespace sample::shop {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& shop = server.Shared<Shop>();
  server.Answer([&](const msg::CSBuyItem& asked) {
    const auto found = shop.goods.find(asked.goodIndex);
    if (found == shop.goods.end() || asked.quantity < 1 || asked.quantity > 1000)
      throw Refusal{"That is not for sale."};
    auto [price, thing] = found->second;
    price.num *= asked.quantity;
    thing.num *= asked.quantity;
    me.Take(price);
    me.Give(thing);
    return msg::SCBuyItem{asked.playerId, asked.goodIndex, asked.quantity, 1};
  });
}};
}
