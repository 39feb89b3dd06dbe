#include "features/trade/ships/ShipTradeData.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Ships.h"
#include "local_servers/state/Voyages.h"
#include "local_servers/state/World.h"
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

static void TellShips(GameServer& server) {
  server.Push(msg::SCSyncShipInfos{.operation = msg::SyncShipEnum::UPDATE_SHIP, .infos = PlayerOf(server).ships});
}

static void MoveShip(GameServer& server, int64_t guid, bool isAway) {
  const auto ship = Find(PlayerOf(server).ships, &msg::ShipInfo::guid, guid);
  if (ship) ship->tradeState = isAway ? 1 : 0;
  TellShips(server);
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
constexpr int gossip = 2;  // a type of voyage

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

// What the well-informed get next.
static const TableShipTradeTask* RewardFor(const Voyages& voyages) {
  constexpr int mystical = 1;
  const auto isNext = [&](const auto* row) { return row->tradeType == mystical && row->tradeId >= voyages.mystical; };
  const auto& rows = tableShipTradeTaskDao.CacheList();
  const auto next = std::ranges::find_if(rows, isNext);
  return next == rows.end() ? nullptr : *next;
}

static msg::SCGetMysticalTradeInfo NextForTheWise(const Voyages& voyages) {
  constexpr int allDone = -1;
  const auto* row = RewardFor(voyages);
  return row ? msg::SCGetMysticalTradeInfo{voyages.knowledge, row->tradeId}
             : msg::SCGetMysticalTradeInfo{allDone, allDone};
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
  server.Push(NextForTheWise(voyages));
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

static msg::TradeInfo New(const TableShipTradeTask& row) {
  msg::TradeInfo trade{.guid = 5000 + row.tradeId, .tradeId = row.tradeId, .tradeState = int{TRADE_CANNOT_GET}};
  if (row.tradeType == gossip) trade.shareName = Other(row.tradeId % 7).nickName;
  return trade;
}

// One voyage for each row that there is by now; a ship on one that is gone has come home.
static void Prepare(Player& me, Voyages& voyages) {
  std::erase_if(voyages.trades, [](const auto& trade) { return !tableShipTradeTaskDao.GetById(trade->tradeId); });
  for (const auto* row : tableShipTradeTaskDao.CacheList()) {
    auto trade = Find(voyages.trades, &msg::TradeInfo::tradeId, row->tradeId);
    if (!trade) trade = voyages.trades.emplace_back(New(*row));
    trade->worldMapId = row->worldMapId;
    trade->rewards = CommonMethod::ParseItemBase(row->rewards);
  }
  for (const auto& ship : me.ships) {
    const auto isHers = [&](const auto& trade) {
      return trade->tradeState == TRADE_DOING && trade->shipUid == ship->guid;
    };
    ship->tradeState = std::ranges::any_of(voyages.trades, isHers);
  }
}

// One of the sample player's ships has just come home, after others.
static void BringOneHome(Voyages& voyages) {
  const auto trade = Find(voyages.trades, &msg::TradeInfo::tradeId, 105);
  if (!trade) return;
  voyages.knowledge = 64;
  trade->tradeState = int{TRADE_FINISH};
  trade->startTime = InHours(-3);
  trade->events = {msg::EventRecord{InHours(-3), 1}, msg::EventRecord{InHours(-1), 2}};
}

static void BeginTheDay(GameServer& server, Voyages& voyages) {
  voyages.doneToday = voyages.tipsToday = 0;
  for (const auto& ship : PlayerOf(server).ships) {
    ship->addFoodTimes = 0;
    ship->food = FieldOr(TableShipBlo::GetTableShipReform(ship->shipId, ship->level), &TableShipReform::food, 0);
  }
  if (WorldOf(server).IsEntered()) TellShips(server);
}

static void ServeLists(GameServer& server, Voyages& voyages) {
  server.Answer([&](const msg::CSGetTradeDetail&) {
    voyages.Sync(server);
    const bool isNew = voyages.nextOffers <= Now();
    if (isNew) {
      voyages.nextOffers = InHours(5);
      OfferAgain(voyages, 0);
    }
    const auto wise = NextForTheWise(voyages);
    const auto offers =
        All(OfType(voyages, 0), [&](const msg::TradeInfo& trade) { return IsKnown(server, trade.worldMapId); });
    return msg::SCGetTradeDetail{.tradeList = offers,
                                 .nextRefreshTime = voyages.nextOffers,
                                 .isRefresh = isNew ? 1 : 0,
                                 .tradeId = wise.tradeId,
                                 .curProgress = wise.curProgress,
                                 .todayDoneNume = voyages.doneToday};
  });
  server.Answer([&](const msg::CSGetMyTradeList&) {
    voyages.Sync(server);
    return msg::SCGetMyTradeList{
        All(voyages.trades, [](const msg::TradeInfo& trade) { return trade.tradeState >= TRADE_DOING; })};
  });
  server.Show([&](const msg::CSGetMysteryTradeList&) {
    return msg::SCGetMysteryTradeList{.infoValue = voyages.knowledge, .tradeList = OfType(voyages, 1)};
  });
}

static void SetSail(GameServer& server, Voyages& voyages, msg::TradeInfo& trade, msg::ShipInfo& ship) {
  const auto& row = TaskOf(trade);
  TimesADay(server, voyages.doneToday, TableConfig::ShipTradeMaxCanDoNum).Use();
  if (ship.food < row.costFood) throw Refusal{"The crew would starve."};
  if (row.tradeType == gossip && ++voyages.tipsToday > TableConfig::ShipTradeSurveyTaskMaxNum)
    throw Refusal{"That is enough gossip for one day."};
  ship.food -= row.costFood;
  trade.tradeState = int{TRADE_DOING};
  trade.shipUid = ship.guid;
  trade.startTime = Now();
  trade.endTime = Now() + ::ship_trade::VoyageTimeOf(trade, RefitOf(ship, ship.level).speed);
  trade.events = {msg::EventRecord{Now(), 1}};
  MoveShip(server, ship.guid, true);
}

static void ServeShips(GameServer& server, Voyages& voyages) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGoOut& asked) {
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    if (trade->tradeState != TRADE_CAN_GET) throw Refusal{"This voyage is not offered any more."};
    const auto ship = Find(me.ships, &msg::ShipInfo::guid, asked.shipGuid);
    if (!ship || ship->tradeState != 0) throw Refusal{"She is not here."};
    SetSail(server, voyages, *trade, *ship);
    return msg::SCGoOut{trade, voyages.doneToday};
  });
  server.Answer([&](const msg::CSRecall& asked) {
    voyages.Sync(server);
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    if (trade->tradeState != TRADE_DOING) throw Refusal{"She is back already."};
    MoveShip(server, trade->shipUid, false);
    trade->tradeState = int{TRADE_CAN_GET};
    trade->shipUid = 0;
    if (TaskOf(*trade).tradeType == gossip) voyages.tipsToday = std::max(voyages.tipsToday - 1, 0);
    server.Push(msg::SCSyncShipTradeTask{{trade}});
    return msg::SCRecall{voyages.doneToday = std::max(voyages.doneToday - 1, 0)};
  });
  server.Answer([&](const msg::CSAddFood& asked) {
    const auto ship = Find(me.ships, &msg::ShipInfo::guid, asked.shipGuid);
    if (!ship || ship->addFoodTimes >= TableConfig::ShipMaxAddFoodTimes) throw Refusal{"The market has nothing left."};
    me.Take(CommonMethod::ParseItemBase(TableConfig::ShipAddFoodCostResource));
    ship->food = std::min(ship->food + TableConfig::ShipAddFoodNumOneTime, int{RefitOf(*ship, ship->level).food});
    ++ship->addFoodTimes;
    TellShips(server);
    return msg::SCAddFood{ship};
  });
}

static void ServeRewards(GameServer& server, Voyages& voyages) {
  server.Answer([&](const msg::CSGetRewards& asked) {
    voyages.Sync(server);
    const auto trade = TradeOf(voyages, asked.tradeGuid);
    const Things rewards = Unload(server, voyages, *trade);
    return msg::SCGetRewards{.rewards = rewards, .info = trade};
  });
  server.Answer([&](const msg::CSGetAllRewards&) {
    voyages.Sync(server);
    msg::SCGetAllRewards all;
    for (const auto& trade : voyages.trades) {
      if (trade->tradeState != TRADE_FINISH) continue;
      for (const auto& reward : Unload(server, voyages, *trade)) all.rewards.push_back(reward);
      all.infos.push_back(trade);
    }
    return all;
  });
  server.Show([&](const msg::CSGetMysticalTradeInfo&) { return NextForTheWise(voyages); });
  server.Answer([&](const msg::CSGetMysticalTradeReward&) {
    const auto* row = RewardFor(voyages);
    if (!row || voyages.knowledge < row->limit) throw Refusal{"You do not know enough yet."};
    voyages.mystical = row->tradeId + 1;
    server.PushAfterReply(NextForTheWise(voyages));
    return msg::SCGetMysticalTradeReward{PlayerOf(server).Give(CommonMethod::ParseItemBase(row->rewards))};
  });
}

// What captains tell each other.
static void ServeTips(GameServer& server, Voyages& voyages) {
  server.Answer([&](const msg::CSGetSurveyTradeList& asked) {
    if (asked.isRefresh == 1) OfferAgain(voyages, gossip);
    return msg::SCGetSurveyTradeList{OfType(voyages, gossip), voyages.tipsToday};
  });
  server.Show([&](const msg::CSGetMySharedTradeList&) {
    const bool hasTold = !PlayerOf(server).isNewcomer || Find(voyages.trades, &msg::TradeInfo::isShared, 1);
    if (!hasTold) return msg::SCGetMySharedTradeList{};
    msg::MySharedTradeInfo shared{.guid = 1, .tradeId = 301, .mysteryTradeId = 201, .getInVal = 45};
    for (const int which : {1, 4, 6}) {
      const auto other = Other(which);
      shared.players.push_back(
          msg::CompletedMySharedPlayerInfo{other.playerId, other.level, other.icon, other.nickName, 15});
    }
    return msg::SCGetMySharedTradeList{{shared}};
  });
  server.Answer([&](const msg::CSShareMysteryTask& asked) {
    const auto trade = Find(voyages.trades, &msg::TradeInfo::tradeId, asked.tradeId);
    if (!trade) throw Refusal{"There is nothing to tell."};
    trade->isShared = 1;
    return msg::SCShareMysteryTask{trade->guid, trade};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& voyages = server.Shared<Voyages>();
  const bool isFirstTime = voyages.trades.empty();
  Prepare(PlayerOf(server), voyages);
  if (isFirstTime && !PlayerOf(server).isNewcomer) BringOneHome(voyages);
  ShowWhatIsKnown(voyages);
  voyages.nextOffers = server.PutRight(voyages.nextOffers);
  for (const auto& trade : voyages.trades) trade->endTime = server.PutRight(trade->endTime);
  server.EachDay([&] { BeginTheDay(server, voyages); });
  ServeLists(server, voyages);
  ServeShips(server, voyages);
  ServeRewards(server, voyages);
  ServeTips(server, voyages);
}};
}
}
