#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/drift_bottle.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::drift_bottles {
struct Beach {
  msg::DriftBottleStock stock;
  msg::Ref<msg::DriftBottleResult> box;  // none before the catch
  std::vector<msg::DriftBottleShareOrder> offers;
  msg::SCDriftBottleShareHistory history;
  int bought = 0;
  bool isThanked = false;  // for what was shared
};

static Beach NewBeach() {
  Beach beach;
  const auto goods = Rewards(11, 8);
  for (size_t i = 0; i < goods.size(); ++i)
    beach.stock.items.push_back(msg::DriftBottleItem{goods[i], i % 4 == 3, Money(msg::ItemBaseType::COIN1, 50)});
  for (int i = 0; i < 5; ++i) {
    const auto thing = Rewards(20 + i, 1).front();
    beach.offers.push_back({.orderId = 700 + i,
                            .item = msg::DriftBottleItem{thing, 0, Money(msg::ItemBaseType::COIN1, 50)},
                            .seller = Other(i)});
  }
  beach.history.selfShareHistory = {msg::DriftBottleShareRecord{beach.offers[0], Other(7), InHours(-20), 0}};
  return beach;
}

// What is found with the bottles.
static msg::DriftBottleResult NewBox() {
  msg::DriftBottleResult box{.getDeadline = InHours(3), .shareIndex = -1};
  const auto goods = Rewards(5, 6);
  for (size_t i = 0; i < goods.size(); ++i)
    box.resultItems.push_back(msg::DriftBottleItem{goods[i], i == 4, Money(msg::ItemBaseType::COIN1, 50)});
  return box;
}

static void CatchBottles(GameServer& server, Beach& beach) {
  server.Answer([&](const msg::CSGetActivityDriftBottleData&) {
    const bool isOver = beach.box && (beach.box->shareIndex >= 0 || beach.box->selectedIndex.size() == 3);
    if (isOver) beach.stock = {};
    return msg::SCGetActivityDriftBottleData{msg::ActivityDriftBottleData{beach.stock, beach.box}};
  });
  server.Answer([&](const msg::CSDriftBottlePrey& asked) {
    if (asked.index.size() != 3 || !beach.stock.preyItems.empty()) throw Refusal{"Three bottles, once."};
    for (const int index : asked.index) {
      const auto caught = At(beach.stock.items, index);
      if (!caught) throw Refusal{"There is no such bottle."};
      beach.stock.preyItems.push_back(caught);
      PlayerOf(server).Give(*caught->item);
    }
    beach.box = NewBox();
    return msg::SCDriftBottlePrey{beach.stock};
  });
}

static void OpenBox(GameServer& server, Beach& beach) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSDriftBottlePreyResultRequest& asked) {
    if (!beach.box || beach.box->shareIndex >= 0) throw Refusal{"The box is shut."};
    auto box = *beach.box;
    const auto turn = box.selectedIndex.size();
    const auto prices = CommonMethod::ParseItemBase(TableConfig::driftBottleDrawCost);
    const bool isClosed = At(box.resultItems, asked.index) && !std::ranges::count(box.selectedIndex, asked.index);
    if (turn >= prices.size() || !isClosed) throw Refusal{"No more."};
    if (prices[turn]->num > 0) me.Take(*prices[turn]);
    box.selectedIndex.push_back(asked.index);
    me.Give(*box.resultItems.at(turn)->item);
    beach.box = box;
    return msg::SCDriftBottlePreyResultRequest{beach.box};
  });
  server.Answer([&](const msg::CSDriftBottlePreyResultShare& asked) {
    if (!beach.box || asked.index < std::ssize(beach.box->selectedIndex)) throw Refusal{"That one is yours."};
    auto box = *beach.box;
    box.shareIndex = asked.index;
    beach.box = box;
    return msg::SCDriftBottlePreResultShare{beach.box};
  });
}

static void Share(GameServer& server, Beach& beach) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSDriftBottleShareList&) {
    msg::DriftBottleShareData all{.buyCount = beach.bought};
    for (const auto& offer : beach.offers) all.shareItems.push_back(offer);
    return msg::SCDriftBottleShareList{all};
  });
  server.Answer([&](const msg::CSDriftBottleShareDeal& asked) {
    const auto offer = std::ranges::find(beach.offers, asked.orderId, [](const auto& each) { return each.orderId; });
    if (offer == beach.offers.end() || offer->isBuyed || beach.bought == 3) throw Refusal{"Not for you."};
    const auto price =
        CommonMethod::ParseItemBase(TableConfig::driftBottleBuyCost).at(static_cast<size_t>(beach.bought));
    me.Take(*price);
    me.Give(*offer->item->item);
    offer->isBuyed = 1;
    ++beach.bought;
    beach.history.selfSellHistory.push_back(msg::DriftBottleShareRecord{*offer, {}, Now(), 0});
    return msg::SCDriftBottleShareDeal{price, offer->item->item};
  });
  server.Show([&](const msg::CSDriftBottleShareHistory&) { return beach.history; });
  server.Answer([&](const msg::CSDriftBottleShareReward&) {
    if (std::exchange(beach.isThanked, true)) return msg::SCDriftBottleShareReward{};
    return msg::SCDriftBottleShareReward{me.Give(Money(msg::ItemBaseType::COIN1, 50)).front()};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& beach = server.Keep(NewBeach(), ForToday);
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::HasDriftBottle, "1"}}}); });
  CatchBottles(server, beach);
  OpenBox(server, beach);
  Share(server, beach);
}};
}
