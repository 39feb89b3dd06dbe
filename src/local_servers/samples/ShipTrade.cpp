#include "features/trade/ships/ShipTradeData.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleShips.h"
#include "local_servers/SampleVoyages.h"
#include "local_servers/SampleWorld.h"
#include "queries/TableShipBlo.h"
#include "queries/TableWorldMapBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

using enum msg::TradeState;

namespace sample {
static const TableShipTradeTask& TaskOf(const msg::TradeInfo& trade) {
  const auto* row = tableShipTradeTaskDao.GetById(trade.tradeId);
  if (!row) throw Refusal{"Nobody trades in that."};
  return *row;
}

static void MoveShip(GameServer& server, int64_t guid, bool isAway) {
  auto& me = PlayerOf(server);
  for (const auto& ship : me.ships)
    if (ship->guid == guid) ship->tradeState = isAway ? 1 : 0;
  server.Push(msg::SCSyncShipInfos{.operation = msg::SyncShipEnum::UPDATE_SHIP, .infos = me.ships});
}

void Voyages::Sync(GameServer& server) {
  msg::SCSyncShipTradeTask news;
  for (const auto& trade : trades) {
    if (trade->tradeState != TRADE_DOING || trade->endTime > Now()) continue;
    trade->tradeState = int{TRADE_FINISH};
    MoveShip(server, trade->shipUid, false);
    news.infos.push_back(trade);
  }
  if (!news.infos.empty()) server.Push(news);
}

void Voyages::Shorten(GameServer& server, int64_t tradeGuid, int64_t milliseconds) {
  for (const auto& trade : trades) {
    if (trade->guid != tradeGuid || trade->tradeState != TRADE_DOING) continue;
    trade->endTime -= milliseconds;
    server.Push(msg::SCSyncShipTradeTask{{trade}});
  }
  Sync(server);
}

namespace ship_trade {
static void ShowWhatIsKnown(const Voyages& voyages) {
  for (const auto& trade : voyages.trades)
    if (trade->tradeState == TRADE_CANNOT_GET && TaskOf(*trade).limit <= voyages.knowledge)
      trade->tradeState = int{TRADE_CAN_GET};
}

static msg::Ref<msg::TradeInfo> TradeOf(Voyages& voyages, int64_t guid) {
  const auto trade = Find(voyages.trades, &msg::TradeInfo::guid, guid);
  if (!trade) throw Refusal{"This voyage is not offered any more."};
  return trade;
}

static Things Unload(GameServer& server, Voyages& voyages, msg::TradeInfo& trade) {
  if (trade.tradeState != TRADE_FINISH) throw Refusal{"She is not back yet."};
  trade.tradeState = int{TRADE_DONE};
  server.Shared<Deeds>().Note(Deeds::FinishVoyage);
  Things rewards = CommonMethod::ParseItemBase(TaskOf(trade).rewards);
  const auto ship = Find(PlayerOf(server).ships, &msg::ShipInfo::guid, trade.shipUid);
  for (const auto& more : ship ? ShipTradeData::GetAdditionRewards(trade, ship->shipId) : Things()) {
    const auto same = Find(rewards, &msg::ItemBase::type, more->type, &msg::ItemBase::id, more->id);
    if (same) {
      same->num += more->num;
    } else {
      rewards.push_back(more);
    }
  }
  for (const auto& reward : rewards) {
    if (reward->type == msg::ItemBaseType::INFORMATION_VALUE)
      voyages.knowledge += reward->num;
    else
      PlayerOf(server).Give(*reward);
  }
  ShowWhatIsKnown(voyages);
  server.Push(msg::SCSyncInfoVal{voyages.knowledge});
  server.Push(msg::SCGetMysticalTradeInfo{voyages.knowledge, voyages.mystical});
  return rewards;
}

static std::vector<msg::Ref<msg::TradeInfo>> OfType(const Voyages& voyages, int type) {
  return All(voyages.trades, [=](const msg::TradeInfo& trade) { return TaskOf(trade).tradeType == type; });
}

static void OfferAgain(const Voyages& voyages, int type) {
  for (const auto& trade : OfType(voyages, type))
    if (trade->tradeState == TRADE_DONE) trade->tradeState = int{TRADE_CAN_GET};
}

static bool IsKnown(GameServer& server, int region) {
  const auto places = All(tableWorldSubMapDao, &TableWorldSubMap::mapId, region);
  return std::ranges::any_of(places, [&](const auto* place) { return WorldOf(server).IsOpen(place->sceneId); });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& voyages = server.Shared<Voyages>();
  server.EachDay([&] { voyages.doneToday = voyages.tipsToday = 0; });
  for (const auto* row : tableShipTradeTaskDao.CacheList()) {
    if (Find(voyages.trades, &msg::TradeInfo::tradeId, row->tradeId)) continue;
    msg::TradeInfo trade{.guid = 5000 + row->tradeId,
                         .tradeId = row->tradeId,
                         .tradeState = int{TRADE_CANNOT_GET},
                         .worldMapId = row->worldMapId,
                         .rewards = CommonMethod::ParseItemBase(row->rewards)};
    if (row->tradeType == 2) trade.shareName = Other(row->tradeId % 7).nickName;
    if (row->tradeId == 105 && !me.isNewcomer) {  // has just come home, after others
      voyages.knowledge = 64;
      trade.tradeState = int{TRADE_FINISH};
      trade.startTime = InHours(-3);
      trade.events = {msg::EventRecord{InHours(-3), 1}, msg::EventRecord{InHours(-1), 2}};
    }
    voyages.trades.push_back(trade);
  }
  ShowWhatIsKnown(voyages);
  server.Answer([&](const msg::CSGetTradeDetail&) {
    voyages.Sync(server);
    const bool isNew = voyages.nextOffers <= Now();
    if (isNew) {
      voyages.nextOffers = InHours(5);
      OfferAgain(voyages, 0);
    }
    const auto offers =
        All(OfType(voyages, 0), [&](const msg::TradeInfo& trade) { return IsKnown(server, trade.worldMapId); });
    return msg::SCGetTradeDetail{.tradeList = offers,
                                 .nextRefreshTime = voyages.nextOffers,
                                 .isRefresh = isNew ? 1 : 0,
                                 .tradeId = voyages.mystical,
                                 .curProgress = voyages.knowledge,
                                 .todayDoneNume = voyages.doneToday};
  });
  server.Answer([&](const msg::CSGetMyTradeList&) {
    voyages.Sync(server);
    return msg::SCGetMyTradeList{
        All(voyages.trades, [](const msg::TradeInfo& trade) { return trade.tradeState >= TRADE_DOING; })};
  });
  server.Answer([&](const msg::CSGetMysteryTradeList&) {
    return msg::SCGetMysteryTradeList{.infoValue = voyages.knowledge, .tradeList = OfType(voyages, 1)};
  });
  server.Answer([&](const msg::CSGetSurveyTradeList& asked) {
    if (asked.isRefresh == 1) OfferAgain(voyages, 2);
    return msg::SCGetSurveyTradeList{OfType(voyages, 2), voyages.tipsToday};
  });
  server.Answer([&](const msg::CSGetMySharedTradeList&) {
    const bool hasTold = !me.isNewcomer || Find(voyages.trades, &msg::TradeInfo::isShared, 1);
    if (!hasTold) return msg::SCGetMySharedTradeList{};
    msg::MySharedTradeInfo shared{.guid = 1, .tradeId = 301, .mysteryTradeId = 201, .getInVal = 45};
    for (const int which : {1, 4, 6}) {
      const auto other = Other(which);
      shared.players.push_back(
          msg::CompletedMySharedPlayerInfo{other.playerId, other.level, other.icon, other.nickName, 15});
    }
    return msg::SCGetMySharedTradeList{{shared}};
  });
  server.Answer([&](const msg::CSGoOut& asked) {
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    if (trade->tradeState != TRADE_CAN_GET) throw Refusal{"This voyage is not offered any more."};
    const auto ship = Find(me.ships, &msg::ShipInfo::guid, asked.shipGuid);
    if (!ship || ship->tradeState != 0) throw Refusal{"She is not here."};
    const auto& row = TaskOf(*trade);
    if (ship->food < row.costFood) throw Refusal{"The crew would starve."};
    if (row.tradeType == 2 && ++voyages.tipsToday > TableConfig::ShipTradeSurveyTaskMaxNum)
      throw Refusal{"That is enough gossip for one day."};
    ship->food -= row.costFood;
    trade->tradeState = int{TRADE_DOING};
    trade->shipUid = ship->guid;
    trade->startTime = Now();
    trade->endTime = Now() + ::ship_trade::VoyageTimeOf(*trade, RefitOf(*ship, ship->level).speed);
    trade->events = {msg::EventRecord{Now(), 1}};
    ++voyages.doneToday;
    MoveShip(server, ship->guid, true);
    return msg::SCGoOut{trade, voyages.doneToday};
  });
  server.Answer([&](const msg::CSRecall& asked) {
    voyages.Sync(server);
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    if (trade->tradeState != TRADE_DOING) throw Refusal{"She is back already."};
    MoveShip(server, trade->shipUid, false);
    trade->tradeState = int{TRADE_CAN_GET};
    trade->shipUid = 0;
    server.Push(msg::SCSyncShipTradeTask{{trade}});
    return msg::SCRecall{voyages.doneToday = std::max(voyages.doneToday - 1, 0)};
  });
  server.Answer([&](const msg::CSAddFood& asked) {
    const auto ship = Find(me.ships, &msg::ShipInfo::guid, asked.shipGuid);
    if (!ship || ship->addFoodTimes >= TableConfig::ShipMaxAddFoodTimes) throw Refusal{"The market has nothing left."};
    me.Take(CommonMethod::ParseItemBase(TableConfig::ShipAddFoodCostResource));
    ship->food = std::min(ship->food + TableConfig::ShipAddFoodNumOneTime, int{RefitOf(*ship, ship->level).food});
    ++ship->addFoodTimes;
    MoveShip(server, 0, false);
    return msg::SCAddFood{ship};
  });
  server.Answer([&](const msg::CSGetRewards& asked) {
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    const Things rewards = Unload(server, voyages, *trade);
    return msg::SCGetRewards{.rewards = rewards, .info = trade};
  });
  server.Answer([&](const msg::CSGetAllRewards&) {
    msg::SCGetAllRewards all;
    for (const auto& trade : voyages.trades) {
      if (trade->tradeState != TRADE_FINISH) continue;
      for (const auto& reward : Unload(server, voyages, *trade)) all.rewards.push_back(reward);
      all.infos.push_back(trade);
    }
    return all;
  });
  server.Answer([&](const msg::CSGetMysticalTradeInfo&) {
    return msg::SCGetMysticalTradeInfo{voyages.knowledge, voyages.mystical};
  });
  server.Answer([&](const msg::CSGetMysticalTradeReward&) {
    const auto* row = tableShipTradeTaskDao.GetById(voyages.mystical);
    if (!row || voyages.knowledge < row->limit) throw Refusal{"You do not know enough yet."};
    ++voyages.mystical;
    return msg::SCGetMysticalTradeReward{me.Give(CommonMethod::ParseItemBase(row->rewards))};
  });
  server.Answer([&](const msg::CSShareMysteryTask& asked) {
    const auto trade = Find(voyages.trades, &msg::TradeInfo::tradeId, asked.tradeId);
    if (!trade) throw Refusal{"There is nothing to tell."};
    trade->isShared = 1;
    return msg::SCShareMysteryTask{trade->guid, trade};
  });
}};
}
}
