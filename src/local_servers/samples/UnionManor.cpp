#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Union.h"
#include "local_servers/state/World.h"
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
  for (const auto& building : own.info.buildings) building->upgradeEndTime = server.PutRight(building->upgradeEndTime);
  const auto finishWhatIsDue = [&] {
    for (const auto& building : own.info.buildings) {
      if (building->upgradeState == 0 || building->upgradeEndTime > Now()) continue;
      building->upgradeState = 0;
      ++building->buildLev;
      if (building->type == msg::UnionBuilding::UNION_MEETINGHALL) {
        own.info.unionLev = building->buildLev;
        own.info.maxMember = FieldOr(TableUnionInfoBlo::GetUnionLevel(building->buildLev), &TableUnionLev::maxMemberNum,
                                     int{own.info.maxMember});
      }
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
    building.upgradeState = 1;
    building.upgradeEndTime = Now() + next->upgradeTime * second;
    WorldOf(server).LaterAnywhere(next->upgradeTime + 0.05, finishWhatIsDue);
    return msg::SCUpgradeBuildingLev{own.info.unionCurrency, building, own.info};
  });
}

using Donation = msg::UnionStoreroomDonateShowInfo;
using Donations = std::vector<msg::Ref<Donation>>;

// The union grows with whatever anybody gives.
static void Receive(Union& own, Donations& log, const msg::PlayerDisplayInformation& giver,
                    const TableUnionStoreroomDonate& gift) {
  constexpr size_t remembered = 20;
  own.info.unionExp += gift.getUnionExp;
  own.Honour(giver.playerId, gift.getContribution);
  log.insert(log.begin(), Donation{.playerId = giver.playerId, .playerName = giver.nickName, .donateId = gift.id});
  log.resize(std::min(log.size(), remembered));
}

static void ReceiveFromMates(Union& own, Donations& log) {
  constexpr int purse = 2;  // or a chest
  for (int turn = 0; const auto& mate : own.Mates()) {
    if (const auto* gift = TableUnionInfoBlo::GetUnionDonate(purse + turn++ % 2)) Receive(own, log, mate, *gift);
    for (const auto& currency : own.info.unionCurrency) currency->currencyNum += 50;
  }
}

static void ServeStoreroom(GameServer& server, Player& me, Union& own) {
  auto& log = server.Keep("gifts to the storeroom",
                          Past(server, Donations{Donation{.playerName = Mate(1).nickName, .donateId = 2},
                                                 Donation{.playerName = Mate(4).nickName, .donateId = 1}}));
  auto& given = server.Keep("own gift to the storeroom", 0, ForToday);
  server.EachDay([&] { ReceiveFromMates(own, log); });
  server.Show([&](const msg::CSEnterUnionStoreroom&) {
    return msg::SCEnterUnionStoreroom{
        .donateId = given, .unionCurrency = own.info.unionCurrency, .infos = log, .unionStoreroomLev = 1};
  });
  server.Answer([&](const msg::CSUnionStoreroomDonate& asked) {
    const auto* row = TableUnionInfoBlo::GetUnionDonate(asked.donateId);
    if (!row || given > 0) throw Refusal{"Once a day is enough."};
    me.Take(CommonMethod::ParseItemBase(row->donateCost));
    me.Give(Money(msg::ItemBaseType::UNIONCOIN, row->getContribution));
    given = row->id;
    own.Store(msg::UnionCurrencyType::UNION_FUND) += 500;
    Receive(own, log, me.Display(), *row);
    return msg::SCUnionStoreroomDonate{
        .donateId = given,
        .myContribution = own.me.unionContribution += row->getContribution,
        .unionCurrency = own.info.unionCurrency,
        .infos = {log.front()},
        .unionExp = own.info.unionExp,
        .curDonateItems = {msg::UnionCurrencyInfo{msg::UnionCurrencyType::UNION_FUND, 500}},
        .curDonateExp = row->getUnionExp,
        .curDonateContribution = row->getContribution};
  });
  server.Show([&](const msg::CSGetUnionStoreroomGuard&) {
    return msg::SCGetUnionStoreroomGuard{own.Building(msg::UnionBuilding::UNION_STOREROOM).buildLev, 0.82};
  });
}

static void ServeTraining(GameServer& server, Player& me, Union& own) {
  auto& skills = server.Keep("union training", std::map<int, int>{{1, 0}, {2, 0}, {3, Past(server, 1)}, {4, 0}});
  me.strengthens.push_back([&](const msg::Hero&, Gains& gains) {
    for (const auto& [id, level] : skills)
      gains.Add(FieldOr(TableUnionInfoBlo::GetUnionTrainRoomSkillByIdAndLevel(id, level),
                        &TableUnionTrainRoomSkill::unionPorpAdd, ""));
  });
  server.Show([&](const msg::CSEnterUnionTrainRoom&) {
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
    ++level;
    me.SyncStrength();
    return msg::SCUpgradeUnionTrainRoomSkill{me.info.playerId, msg::UnionTrainRoomSkill{asked.skillId, level}};
  });
  server.Answer([&](const msg::CSTRStrongerChallenge&) {
    const auto self = me.Display(), champion = Other(WhichOther(own.info.strongerPlayerId));
    if (own.info.strongerPlayerId == self.playerId) throw Refusal{"Nobody here is stronger than you."};
    const bool isWon = FightAtOnce(server, Rivals(WhichOther(champion.playerId))).Winner() == 0;
    if (isWon) {
      own.Crown(self);
      server.PushAfterReply(msg::SCTRStrongerChangeToAllUnionInSence{self.nickName, self.modelId, self.playerId});
    }
    server.PushAfterReply(msg::SCTRStrongerChallengeResult{.result = isWon,
                                                           .strongerName = own.info.strongerName,
                                                           .otherPlayerName = champion.nickName,
                                                           .selfIcon = self.icon,
                                                           .otherPlayerIcon = champion.icon});
  });
}

using Note = msg::UnionTRStrategyInfo;
using Notes = std::vector<msg::Ref<Note>>;

static void AddNewBooks(Notes& notes) {
  for (const auto* row : tableUnionTRStrategyDao)
    if (!Find(notes, &Note::strategId, row->strategyId)) notes.push_back(Note{.strategId = row->strategyId});
}

static Notes FirstNotes(GameServer& server) {
  Notes notes;
  AddNewBooks(notes);
  if (PlayerOf(server).isNewcomer) return notes;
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

static Note& NoteOf(const Notes& notes, int id) {
  const auto note = Find(notes, &Note::strategId, id);
  if (!note) throw Refusal{"There is no such book."};
  return *note;
}

static void ServeNotes(GameServer& server, Notes& notes) {
  server.Show([&](const msg::CSEnterUnionTRStrategy&) {
    msg::SCEnterUnionTRStrategy shelf{.editPermission = 1};
    for (const auto& note : notes) {
      shelf.infos.push_back(
          msg::UnionTRStrategySimpleInfo{.strategId = note->strategId, .title = note->title, .isEdit = 1});
    }
    return shelf;
  });
  server.Show([&](const msg::CSLookUnionTRStrategy& asked) {
    return msg::SCLookUnionTRStrategy{asked.strategId, NoteOf(notes, asked.strategId)};
  });
  server.Answer([&](const msg::CSSaveUnionTRStrategy& asked) {
    Note& note = NoteOf(notes, asked.strategId);
    note.title = asked.info->title;
    note.strategyContent = asked.info->strategyContent;
    return msg::SCSaveUnionTRStrategy{asked.strategId};
  });
}

static void ServeOpinions(GameServer& server, Notes& notes) {
  server.Answer([&](const msg::CSLikeUnionTRStrategy& asked) {
    Note& note = NoteOf(notes, asked.strategId);
    const auto comment = Find(note.leaveMsgs, &msg::UnionTRStrategyLeaveMsg::leaveMessageId, asked.leaveMessageId);
    int& isLiked = comment ? comment->isLike : note.isLike;
    isLiked = 1 - isLiked;
    (comment ? comment->likeNum : note.likeNum) += isLiked ? 1 : -1;
    return msg::SCLikeUnionTRStrategy{asked.strategId, asked.leaveMessageId, isLiked};
  });
  server.Answer([&](const msg::CSCommentUnionTRStrategy& asked) {
    Note& note = NoteOf(notes, asked.strategId);
    msg::UnionTRStrategyLeaveMsg comment = *asked.msg;
    comment.leaveMessageId = static_cast<int64_t>(note.leaveMsgs.size()) + 1;
    comment.nickName = PlayerOf(server).Display().nickName;
    comment.leaveTime = Now();
    note.leaveMsgs.push_back(comment);
    return msg::SCCommentUnionTRStrategy{asked.strategId, comment};
  });
}

using Demand = msg::UnionBlagShowInfo;
using Demands = std::vector<msg::Ref<Demand>>;

// A few of the members need something each day.
static void AddDemands(Demands& demands, const Union& own) {
  constexpr int atOnce = 3;
  for (int i = 0; const auto& mate : own.Mates() | std::views::take(atOnce)) {
    const int heroId = crew[i];
    if (!Find(demands, &Demand::playerId, int64_t{mate.playerId})) {
      demands.push_back(Demand{.playerId = mate.playerId,
                               .playerName = mate.nickName,
                               .unionPlayerType = msg::UnionPlayerType::UNION_MEMBER,
                               .blagId = i + 1,
                               .heroId = heroId,
                               .blagTotalNum = 20,
                               .blagCurNum = 6 * i});
    }
    ++i;
  }
}

static void ServeDemands(GameServer& server, Player& me, Union& own) {
  auto& demands = server.Keep("fragments asked for", Demands());
  auto& given = server.Keep("fragments given", Past(server, 1), ForToday);
  server.EachDay([&] {
    const auto asked = Find(demands, &Demand::playerId, me.info.playerId);
    const auto* hero = asked ? tableHeroDao.GetById(asked->heroId) : nullptr;
    if (const auto mates = own.Mates(); hero && !mates.empty()) {
      server.Shared<Post>().deliver({.title = "You asked, we dug",
                                     .content = "All that lay about at the manor, and half of it fits together.",
                                     .sender = mates.front().nickName,
                                     .itemBases = {Item(hero->fragItemId, asked->blagTotalNum)}});
    }
    demands.clear();
  });
  server.Answer([&](const msg::CSGetUnionBlagList&) {
    AddDemands(demands, own);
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

static void ServeRepairs(GameServer& server, Player& me, Union& own) {
  auto& times = server.Keep("repairs of the manor today", std::map<int, int>{{1, Past(server, 1)}, {2, 0}}, ForToday);
  auto& done = server.Keep("repairs of the manor", Past(server, 130));
  auto& claimed = server.Keep("chests for repairs", std::set<int>());
  const auto chest = [&](int target) {
    return msg::UnionRepairRewardItem{target, Rewards(target / 100, 2), claimed.contains(target)};
  };
  server.Reply(msg::SCGetUnionRepairState{1, 1});
  server.Show([&, chest](const msg::CSEnterUnionRepair&) {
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
    own.Honour(me.info.playerId, type->unionContribution);
    return msg::SCBuyUnionRepair{done += type->repairNum};
  });
  server.Answer([&, chest](const msg::CSGetUnionRepairReward& asked) {
    if (asked.targetNum > done || !claimed.insert(asked.targetNum).second) throw Refusal{"There is nothing to claim."};
    const auto opened = chest(asked.targetNum);
    me.Give(opened.rewards);
    return msg::SCGetUnionRepairReward{opened};
  });
  server.Show([&](const msg::CSGetUnionRepairRecord&) {
    auto members = own.members;
    std::ranges::stable_sort(members, std::greater(), [](const auto& each) { return int64_t{each->allContribution}; });
    msg::SCGetUnionRepairRecord reply;
    for (int place = 0; const auto& member : members)
      reply.ranks.push_back(
          msg::UnionRepairRank{int(member->allContribution) / 10, member->playerName, ++place, member->playerId});
    return reply;
  });
}

using Sale = msg::UnionShopSaleInfo;

// A member has bidden already, if there is one.
static Sale SaleOf(int type, const Union& own) {
  constexpr struct {
    int thing;
    double hours;
  } offers[] = {{310001, 0.5}, {310002, 1}, {214011, 2}};
  const auto& [thing, hours] = offers[type - 1];
  Sale sale{.isOpen = 1,
            .shopSaleType = type,
            .itemInfo = msg::AuctionItem{.reward = {Item(thing, 5)}, .starPrice = 100, .minAdd = 10},
            .stopTime = InHours(hours),
            .state = 1};
  for (const auto& mate : own.Mates() | std::views::drop(2) | std::views::take(1))
    sale.auctionInfo = {msg::UnionAuctionInfo{mate.playerId, mate.nickName, 120, InHours(-0.2)}};
  return sale;
}

static int BidOf(const Player& me, const Sale& sale) {
  const bool leads = !sale.auctionInfo.empty() && sale.auctionInfo.back()->playerId == me.info.playerId;
  return leads ? int{sale.auctionInfo.back()->auctionPrice} : 0;
}

// Whoever bids pays at once. What is over is handed out, and the next sale begins, whenever somebody asks.
static void ServeAuctions(GameServer& server, Player& me, Union& own) {
  std::map<int, msg::Ref<Sale>> first;
  for (const int type : {1, 2, 3}) first[type] = SaleOf(type, own);
  auto& sales = server.Keep("sales of the union", std::move(first));
  for (const auto& [type, sale] : sales) sale->stopTime = server.PutRight(sale->stopTime);
  server.Answer([&](const msg::CSGetUnionShopSaleInfo& asked) {
    for (auto& [type, each] : sales) {
      if (each->stopTime >= Now()) continue;
      if (BidOf(me, *each) > 0) me.Give(each->itemInfo->reward);
      each = SaleOf(type, own);
    }
    msg::SCGetUnionShopSaleInfo reply;
    for (const auto& [type, each] : sales) {
      each->serverTime = Now();
      if ((type == 1) == (asked.SaleSystemType == 1)) reply.currAuctionShop.push_back(each);
    }
    return reply;
  });
  server.Answer([&](const msg::CSShopSale& asked) {
    const auto found = sales.find(asked.shopSaleType);
    if (found == sales.end() || found->second->stopTime < Now()) throw Refusal{"This sale is over."};
    Sale& sale = *found->second;
    const int highest = sale.auctionInfo.empty() ? 0 : int{sale.auctionInfo.back()->auctionPrice};
    if (asked.auctionPrice <= highest) throw Refusal{"That is too little"};
    me.Take(Money(msg::ItemBaseType::UNIONCOIN, asked.auctionPrice - BidOf(me, sale)));
    sale.auctionInfo.push_back(
        msg::UnionAuctionInfo{me.info.playerId, me.Display().nickName, asked.auctionPrice, Now()});
    return msg::SCShopSale{sale.auctionInfo, sale.itemInfo, sale.shopSaleType};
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
  auto& notes = server.Keep("books of the training room", FirstNotes(server));
  AddNewBooks(notes);
  ServeNotes(server, notes);
  ServeOpinions(server, notes);
  ServeDemands(server, me, own);
  ServeRepairs(server, me, own);
  ServeAuctions(server, me, own);
}};
}
