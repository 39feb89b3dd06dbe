#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleUnion.h"
#include "local_servers/SampleWorld.h"
#include "protocol/arena.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableHero.h"
#include "tables/TableUnionRepairTimes.h"
#include "tables/TableUnionRepairType.h"

// The union's island, and what its buildings are for.
namespace sample::manor {
constexpr int island = 7001;
constexpr int64_t second = 1000;

static void ServeVisits(GameServer& server, Union& own) {
  World& world = WorldOf(server);
  server.Answer([&](const msg::CSTransferUnionManor&) {
    if (own.info.unionId <= 0) throw Refusal{"You have no union."};
    world.Bring(island);
  });
  server.Answer([&](const msg::CSLeaveUnionManor&) { world.Bring(World::firstScene); });
}

static void ServeBuilders(GameServer& server, Union& own) {
  const auto finishWhatIsDue = [&] {
    for (const auto& building : own.info.buildings) {
      if (building->upgradeState == 0 || building->upgradeEndTime > Now()) continue;
      building->upgradeState = 0;
      ++building->buildLev;
      if (building->type == msg::UnionBuilding::UNION_MEETINGHALL) own.info.unionLev = building->buildLev;
      server.Push(msg::SCRefreshUnionBaseInfo{own.info});
    }
  };
  WorldOf(server).atEntry.push_back(finishWhatIsDue);
  server.Answer([&, finishWhatIsDue](const msg::CSUpgradeBuildingLev& asked) {
    auto& building = own.Building(asked.buildingType);
    const auto* next = TableUnionInfoBlo::GetUnionUnionBuild(asked.buildingType, building.buildLev + 1);
    if (!next || building.upgradeState == 1) throw Refusal{"Nobody can build there now."};
    const bool isHall = asked.buildingType == msg::UnionBuilding::UNION_MEETINGHALL;
    if (isHall && own.info.unionExp < next->upgradeExp) throw Refusal{"The union lacks experience for that."};
    own.Pay(CommonMethod::ParseItemBase(next->upgradeCost));
    constexpr int64_t work = 20 * second;
    building.upgradeState = 1;
    building.upgradeEndTime = Now() + work;
    WorldOf(server).Later(20.05, finishWhatIsDue);
    return msg::SCUpgradeBuildingLev{own.info.unionCurrency, building, own.info};
  });
}

static void ServeStoreroom(GameServer& server, Player& me, Union& own) {
  using Gift = msg::UnionStoreroomDonateShowInfo;
  auto& log = server.Keep("gifts to the storeroom",
                          std::vector<msg::Ref<Gift>>{Gift{.playerName = Mate(1).nickName, .donateId = 2},
                                                      Gift{.playerName = Mate(4).nickName, .donateId = 1}});
  auto& given = server.Keep("own gift to the storeroom", 0, ForToday);
  server.Answer([&](const msg::CSEnterUnionStoreroom&) {
    return msg::SCEnterUnionStoreroom{
        .donateId = given, .unionCurrency = own.info.unionCurrency, .infos = log, .unionStoreroomLev = 1};
  });
  server.Answer([&](const msg::CSUnionStoreroomDonate& asked) {
    const auto* row = TableUnionInfoBlo::GetUnionDonate(asked.donateId);
    if (!row || given > 0) throw Refusal{"Once a day is enough."};
    me.Take(CommonMethod::ParseItemBase(row->donateCost));
    me.Give(Money(msg::ItemBaseType::UNIONCOIN, row->getContribution));
    given = row->id;
    own.info.unionExp += row->getUnionExp;
    own.Store(msg::UnionCurrencyType::UNION_FUND) += 500;
    const Gift gift{.playerId = me.info.playerId, .playerName = me.Display().nickName, .donateId = row->id};
    log.insert(log.begin(), gift);
    return msg::SCUnionStoreroomDonate{
        .donateId = given,
        .myContribution = own.me.unionContribution += row->getContribution,
        .unionCurrency = own.info.unionCurrency,
        .infos = {gift},
        .unionExp = own.info.unionExp,
        .curDonateItems = {msg::UnionCurrencyInfo{msg::UnionCurrencyType::UNION_FUND, 500}},
        .curDonateExp = row->getUnionExp,
        .curDonateContribution = row->getContribution};
  });
  server.Answer([&](const msg::CSGetUnionStoreroomGuard&) {
    return msg::SCGetUnionStoreroomGuard{own.Building(msg::UnionBuilding::UNION_STOREROOM).buildLev, 0.82};
  });
}

static void ServeTraining(GameServer& server, Player& me, Union& own) {
  auto& skills = server.Keep("union training", std::map<int, int>{{1, 0}, {2, 0}, {3, 1}, {4, 0}});
  server.Answer([&](const msg::CSEnterUnionTrainRoom&) {
    msg::SCEnterUnionTrainRoom room{.trainRoomLevel = own.Building(msg::UnionBuilding::UNION_TRAININGROOM).buildLev,
                                    .strongerName = own.info.strongerName,
                                    .strongerModel = own.info.strongerModel,
                                    .strongerPlayerId = own.info.strongerPlayerId};
    for (const auto& [id, level] : skills) room.skills.push_back(msg::UnionTrainRoomSkill{id, level});
    return room;
  });
  server.Answer([&](const msg::CSUpgradeUnionTrainRoomSkill& asked) {
    auto& level = skills[asked.skillId];
    const auto* next = TableUnionInfoBlo::GetUnionTrainRoomSkillByIdAndLevel(asked.skillId, level + 1);
    if (!next || level >= own.Building(msg::UnionBuilding::UNION_TRAININGROOM).buildLev) {
      throw Refusal{"The training room is too small for that."};
    }
    me.Take(CommonMethod::ParseItemBase(next->cost));
    return msg::SCUpgradeUnionTrainRoomSkill{me.info.playerId, msg::UnionTrainRoomSkill{asked.skillId, ++level}};
  });
  server.Answer([&](const msg::CSTRStrongerChallenge&) {
    const bool isWon = FightAtOnce(server, Rivals(WhichOther(Mate(0).playerId))).Winner() == 0;
    if (isWon) {
      const auto champion = me.Display();
      own.info.strongerName = champion.nickName;
      own.info.strongerPlayerId = champion.playerId;
      own.info.strongerModel = champion.modelId;
      server.PushAfterReply(
          msg::SCTRStrongerChangeToAllUnionInSence{champion.nickName, champion.modelId, champion.playerId});
    }
    server.PushAfterReply(msg::SCTRStrongerChallengeResult{.result = isWon,
                                                           .strongerName = own.info.strongerName,
                                                           .otherPlayerName = Mate(0).nickName,
                                                           .selfIcon = me.Display().icon,
                                                           .otherPlayerIcon = Mate(0).icon});
  });
}

using Note = msg::UnionTRStrategyInfo;

static std::vector<msg::Ref<Note>> FirstNotes() {
  std::vector<msg::Ref<Note>> notes;
  for (const auto* row : tableUnionTRStrategyDao) notes.push_back(Note{.strategId = row->strategyId});
  notes.at(0)->title = "Hold the bow";
  notes.at(0)->strategyContent = "Let them come to you. The second wave is always tired.";
  notes.at(0)->likeNum = 7;
  notes.at(0)->leaveMsgs = {msg::UnionTRStrategyLeaveMsg{.leaveMessageId = 1,
                                                         .strategId = 1,
                                                         .leaveContent = "It works. I have the bruises.",
                                                         .likeNum = 3,
                                                         .nickName = Mate(3).nickName,
                                                         .leaveTime = InHours(-30)}};
  return notes;
}

static void ServeNotes(GameServer& server, Player& me) {
  auto& notes = server.Keep("books of the training room", FirstNotes());
  const auto noteOf = [&](int id) {
    const auto note = Find(notes, &Note::strategId, id);
    if (!note) throw Refusal{"There is no such book."};
    return note;
  };
  server.Answer([&](const msg::CSEnterUnionTRStrategy&) {
    msg::SCEnterUnionTRStrategy shelf{.editPermission = 1};
    for (const auto& note : notes) {
      shelf.infos.push_back(
          msg::UnionTRStrategySimpleInfo{.strategId = note->strategId, .title = note->title, .isEdit = 1});
    }
    return shelf;
  });
  server.Answer([=](const msg::CSLookUnionTRStrategy& asked) {
    return msg::SCLookUnionTRStrategy{asked.strategId, *noteOf(asked.strategId)};
  });
  server.Answer([=](const msg::CSSaveUnionTRStrategy& asked) {
    const auto note = noteOf(asked.strategId);
    note->title = asked.info->title;
    note->strategyContent = asked.info->strategyContent;
    return msg::SCSaveUnionTRStrategy{asked.strategId};
  });
  server.Answer([=](const msg::CSLikeUnionTRStrategy& asked) {
    const auto note = noteOf(asked.strategId);
    const auto comment = Find(note->leaveMsgs, &msg::UnionTRStrategyLeaveMsg::leaveMessageId, asked.leaveMessageId);
    int& isLiked = comment ? comment->isLike : note->isLike;
    isLiked = 1 - isLiked;
    (comment ? comment->likeNum : note->likeNum) += isLiked ? 1 : -1;
    return msg::SCLikeUnionTRStrategy{asked.strategId, asked.leaveMessageId, isLiked};
  });
  server.Answer([&, noteOf](const msg::CSCommentUnionTRStrategy& asked) {
    const auto note = noteOf(asked.strategId);
    msg::UnionTRStrategyLeaveMsg comment = *asked.msg;
    comment.leaveMessageId = static_cast<int64_t>(note->leaveMsgs.size()) + 1;
    comment.nickName = me.Display().nickName;
    comment.leaveTime = Now();
    note->leaveMsgs.push_back(comment);
    return msg::SCCommentUnionTRStrategy{asked.strategId, comment};
  });
}

using Demand = msg::UnionBlagShowInfo;

static std::vector<msg::Ref<Demand>> FirstDemands() {
  std::vector<msg::Ref<Demand>> demands;
  for (int i = 0; i < 3; ++i) {
    const auto other = Mate(i);
    demands.push_back(Demand{.playerId = other.playerId,
                             .playerName = other.nickName,
                             .unionPlayerType = msg::UnionPlayerType::UNION_MEMBER,
                             .blagId = i + 1,
                             .heroId = crew[i],
                             .blagTotalNum = 20,
                             .blagCurNum = 6 * i});
  }
  return demands;
}

static void ServeDemands(GameServer& server, Player& me, Union& own) {
  auto& demands = server.Keep("fragments asked for", FirstDemands());
  auto& given = server.Keep("fragments given", 1, ForToday);
  server.Answer([&](const msg::CSGetUnionBlagList&) {
    return msg::SCGetUnionBlagList{0, given, All(demands, [&](const Demand& each) { return own.Has(each.playerId); })};
  });
  server.Answer([&](const msg::CSPublishUnionBlag& asked) {
    demands.push_back(Demand{.playerId = me.info.playerId,
                             .playerName = me.Display().nickName,
                             .unionPlayerType = own.me.roleId,
                             .heroId = asked.heroId,
                             .blagTotalNum = asked.blagNum});
    return msg::SCPublishUnionBlag{asked.heroId, asked.blagNum};
  });
  server.Answer([&](const msg::CSGiveUnionBlag& asked) {
    const auto demand = Find(demands, &Demand::playerId, asked.playerId);
    const auto* hero = tableHeroDao.GetById(asked.heroId);
    if (!demand || !hero) throw Refusal{"They need it no longer."};
    me.Take(Item(hero->fragItemId, asked.giveNum));
    demand->blagCurNum += asked.giveNum;
    demand->isBlag = 1;
    ++given;
    return msg::SCGiveUnionBlag{.playerId = asked.playerId, .heroId = asked.heroId, .showInfo = demand, .isSuccess = 1};
  });
}

static void ServeRepairs(GameServer& server, Player& me) {
  auto& times = server.Keep("repairs of the manor today", std::map<int, int>{{1, 1}, {2, 0}}, ForToday);
  auto& done = server.Keep("repairs of the manor", 130);
  auto& claimed = server.Keep("chests for repairs", std::set<int>());
  const auto chest = [&](int target) {
    return msg::UnionRepairRewardItem{target, Rewards(target / 100, 2), claimed.contains(target)};
  };
  server.Reply(msg::SCGetUnionRepairState{1, 1});
  server.Answer([&, chest](const msg::CSEnterUnionRepair&) {
    msg::SCEnterUnionRepair reply{.rewardItems = {chest(100), chest(300), chest(600)}, .curRepairNum = done};
    for (const auto& [id, count] : times) reply.repairItems.push_back(msg::UnionRepairItem{id, count});
    return reply;
  });
  server.Answer([&](const msg::CSBuyUnionRepair& asked) {
    const auto price = tableUnionRepairTimesDao.GetByTwoIndex(asked.repairId, times[asked.repairId] + 1);
    const auto* type = tableUnionRepairTypeDao.GetById(asked.repairId);
    if (price.empty() || !type) throw Refusal{"You have done your share for today."};
    me.Take(CommonMethod::ParseItemBase(price[0]->buyCost));
    me.Give(Money(msg::ItemBaseType::UNIONCOIN, type->unionContribution));
    ++times[asked.repairId];
    return msg::SCBuyUnionRepair{done += type->repairNum};
  });
  server.Answer([&, chest](const msg::CSGetUnionRepairReward& asked) {
    if (asked.targetNum > done || !claimed.insert(asked.targetNum).second) throw Refusal{"There is nothing to claim."};
    const auto opened = chest(asked.targetNum);
    me.Give(opened.rewards);
    return msg::SCGetUnionRepairReward{opened};
  });
  server.Answer([](const msg::CSGetUnionRepairRecord&) {
    msg::SCGetUnionRepairRecord reply;
    for (int i = 0; i < 6; ++i) {
      const auto other = Mate(i);
      reply.ranks.push_back(msg::UnionRepairRank{180 - 20 * i, other.nickName, i + 1, other.playerId});
    }
    return reply;
  });
}

// Whoever bids pays at once. What is over is handed out, and the next sale begins, whenever somebody asks.
static void ServeAuctions(GameServer& server, Player& me) {
  using Sale = msg::UnionShopSaleInfo;
  const auto sale = [](int type) {
    constexpr struct {
      int thing;
      double hours;
    } offers[] = {{310001, 0.5}, {310002, 1}, {214011, 2}};
    const auto& [thing, hours] = offers[type - 1];
    return Sale{.isOpen = 1,
                .shopSaleType = type,
                .itemInfo = msg::AuctionItem{.reward = {Item(thing, 5)}, .starPrice = 100, .minAdd = 10},
                .stopTime = InHours(hours),
                .state = 1,
                .auctionInfo = {msg::UnionAuctionInfo{Mate(2).playerId, Mate(2).nickName, 120, InHours(-0.2)}}};
  };
  auto& sales =
      server.Keep("sales of the union", std::map<int, msg::Ref<Sale>>{{1, sale(1)}, {2, sale(2)}, {3, sale(3)}});
  const auto ownBid = [&](const Sale& of) {
    const bool leads = !of.auctionInfo.empty() && of.auctionInfo.back()->playerId == me.info.playerId;
    return leads ? int{of.auctionInfo.back()->auctionPrice} : 0;
  };
  server.Answer([&, sale, ownBid](const msg::CSGetUnionShopSaleInfo& asked) {
    for (auto& [type, each] : sales) {
      if (each->stopTime >= Now()) continue;
      if (ownBid(*each) > 0) me.Give(each->itemInfo->reward);
      each = sale(type);
    }
    msg::SCGetUnionShopSaleInfo reply;
    for (const auto& [type, each] : sales) {
      each->serverTime = Now();
      if ((type == 1) == (asked.SaleSystemType == 1)) reply.currAuctionShop.push_back(each);
    }
    return reply;
  });
  server.Answer([&, ownBid](const msg::CSShopSale& asked) {
    const auto found = sales.find(asked.shopSaleType);
    if (found == sales.end()) throw Refusal{"This sale is over."};
    Sale& own = *found->second;
    if (own.stopTime < Now()) throw Refusal{"This sale is over."};
    const int before = ownBid(own);
    if (asked.auctionPrice <= before) throw Refusal{"That is too little"};
    me.Take(Money(msg::ItemBaseType::UNIONCOIN, asked.auctionPrice - before));
    own.auctionInfo.push_back(
        msg::UnionAuctionInfo{me.info.playerId, me.Display().nickName, asked.auctionPrice, Now()});
    return msg::SCShopSale{own.auctionInfo, own.itemInfo, own.shopSaleType};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& own = server.Shared<Union>();
  ServeVisits(server, own);
  server.Reply(msg::SCGetBanquetInfo{});
  ServeBuilders(server, own);
  ServeStoreroom(server, me, own);
  ServeTraining(server, me, own);
  ServeNotes(server, me);
  ServeDemands(server, me, own);
  ServeRepairs(server, me);
  ServeAuctions(server, me);
}};
}
