#include "local_servers/fights/Replays.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/Raids.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

// Whom the player may plunder, who has come to plunder, and the crews that keep watch.
namespace sample::home_raids {
struct Relations {
  std::vector<int64_t> enemies{};
  int64_t wanted = 0;
  int searches = 0;
  std::map<int, msg::HomeLandFormation> watches{{0, {.formationId = 1}}};  // by their slots
  std::set<int64_t> plundered{};
};

// What there is to win in somebody's home.
static int CreamOf(int which) { return 320 + 40 * which; }
static int GloryOf(int which) { return 12 + which; }

// As whoever goes there finds it.
static int LevelOf(const msg::SCEnterHomeLand& home) {
  const auto lobby =
      Find(home.gridAreas, &msg::HomeBuildingGridArea::buildingType, int{msg::HomeBuildingType::HomeLobby});
  return lobby ? +lobby->buildingLevel : 1;
}

static msg::RelatedPlayerInfo Related(const Home& home, int which, bool needsHelp) {
  const auto player = Other(which);
  const auto theirs = home.Of(player);
  return {.pid = player.playerId,
          .sid = player.serverId,
          .name = player.nickName,
          .wv = theirs.warValue,
          .val = 20 + 5 * which,
          .oper = needsHelp,
          .icon = player.icon,
          .lv = LevelOf(theirs),
          .pv = theirs.prosperity,
          .cg = CreamOf(which)};
}

static std::vector<msg::Ref<msg::RelatedPlayerInfo>> Enemies(const Home& home, const Relations& relations) {
  std::vector<msg::Ref<msg::RelatedPlayerInfo>> list;
  for (const int64_t enemy : relations.enemies) list.push_back(Related(home, WhichOther(enemy), false));
  return list;
}

// A recording shows the crews and the winner of which the record tells, whoever they were.
static void KeepRecordings(GameServer& server) {
  const auto side = [](const char* name, const std::vector<int>& heroIds, bool wins) {
    constexpr int strong = 40, weak = 20;
    Side crew{.name = name, .waves = {{}}};
    for (const int id : heroIds) crew.waves[0].push_back({.heroId = id, .level = wins ? strong : weak});
    return crew;
  };
  for (const auto& bout : RaidFights()) {
    auto fight =
        Recording::OfNewFight(side("The raiders", bout->leftHeroIds, bout->win),
                              side("The watch", bout->rightHeroIds, !bout->win), static_cast<uint32_t>(bout->fightId));
    fight.room.roomUid = bout->fightId;
    fight.Keep(server);
  }
}

// Some friends' work goes on all day, until somebody has lent a hand.
static msg::RelatedPlayerInfo Friend(const Home& home, const HelpAtHomes& help, int which) {
  const bool isAtWork = which % 3 == 1;
  const auto isHelped = [&](const auto& place) { return place.first == Other(which).playerId; };
  return Related(home, which, isAtWork && std::ranges::none_of(help.given, isHelped));
}

static void ServePeople(GameServer& server, Home& home, Relations& relations) {
  server.Show([&](const msg::CSGetHomeLandFriend&) {
    msg::SCGetHomeLandFriend reply{.enemyList = Enemies(home, relations),
                                   .wantedPlayer = relations.wanted,
                                   .friendWantedList = {Related(home, 9, false)}};
    for (const auto& person : server.Shared<friends::Contacts>().Friends())
      reply.friendList.push_back(Friend(home, server.Shared<HelpAtHomes>(), WhichOther(person.playerId)));
    return reply;
  });
  server.Answer([&](const msg::CSAddHomeLandEnemy& asked) {
    if (std::ranges::count(relations.enemies, asked.enemyId) == 0) relations.enemies.push_back(asked.enemyId);
    return msg::SCAddHomeLandEnemy{Enemies(home, relations)};
  });
  server.Answer([&](const msg::CSDeleteHomeLandEnemy& asked) {
    std::erase(relations.enemies, asked.enemyId);
    if (relations.wanted == asked.enemyId) relations.wanted = 0;
    return msg::SCDeleteHomeLandEnemy{Enemies(home, relations), relations.wanted};
  });
  server.Answer([&](const msg::CSPublishWantedMessage& asked) {
    if (home.own.leftWantTimes < 1) throw Refusal{"Nobody listens any more today."};
    relations.wanted = asked.wantedPlayerId;
    home.own.leftWantTimes = home.own.leftWantTimes - 1;
    return msg::SCPublishWantedMessage{relations.wanted, home.own.leftWantTimes};
  });
  server.Answer([&](const msg::CSCancelWantedMessage&) {
    return msg::SCCancelWantedMessage{std::exchange(relations.wanted, 0)};
  });
}

static void ServeLog(GameServer& server, const Home& home) {
  server.Show([&](const msg::CSHomeLandLogInfo&) {
    KeepRecordings(server);
    msg::SCHomeLandLogInfo told{home.log};
    for (auto& event : told.infos) {
      if (event->logType < msg::HomeLogType::AttackRob) continue;
      event = msg::HomeLandLogInfo(*event);  // what is kept knows nothing of the fights
      event->fightResults = RaidFights();
    }
    return told;
  });
}

static void ServeTargets(GameServer& server, const Home& home, Relations& relations) {
  server.Answer([&](const msg::CSGetCanRobList& asked) {
    if (asked.isRefresh && relations.searches++ >= TableConfig::homelandFreeRefreshTimes)
      PlayerOf(server).Take(CommonMethod::ParseItemBase(TableHomeLandBlo::GetHomeLandPlunderCost(relations.searches)));
    msg::SCGetCanRobList list{.refreshTimes = relations.searches, .isRefresh = asked.isRefresh};
    for (int i = 0; i < 6; ++i) {
      const int which = 5 + (relations.searches * 3 + i) % 15;
      const auto player = Other(which);
      const auto theirs = home.Of(player);
      list.infos.push_back(msg::RobPlayerInfo{.pid = player.playerId,
                                              .sid = player.serverId,
                                              .name = player.nickName,
                                              .wv = theirs.warValue,
                                              .cg = CreamOf(which),
                                              .dn = 1 + which % 3,
                                              .rf = relations.plundered.contains(player.playerId),
                                              .gwv = GloryOf(which),
                                              .lv = LevelOf(theirs)});
    }
    return list;
  });
}

static void ServeScouts(GameServer& server, const Home& home, const Relations& relations) {
  server.Answer([&](const msg::CSDetectCanRobPlayer& asked) {
    const int which = WhichOther(asked.playerId);
    if (which < 0) throw Refusal{"They have sailed away, house and all."};
    const auto other = Other(which);
    const auto theirs = home.Of(other);
    return msg::SCDetectCanRobPlayer{
        msg::HomeLandDetectInfo{.playerId = other.playerId,
                                .serverId = asked.serverId,
                                .name = other.nickName,
                                .icon = other.icon,
                                .prosperity = theirs.prosperity,
                                .canGet = CreamOf(which),
                                .isEnemy = std::ranges::count(relations.enemies, other.playerId) > 0,
                                .warValue = theirs.warValue,
                                .gridAreas = theirs.gridAreas,
                                .isWanted = relations.wanted == other.playerId,
                                .isHaveWarPunish = which % 4 == 1,
                                .canAddEnemy = true,
                                .monthCardTime = theirs.monthCardTime,
                                .gridDressInfos = theirs.gridDressInfos}};
  });
}

static void ServeRaids(GameServer& server, Home& home, Relations& relations) {
  server.Answer([&](const msg::CSHomeLandEnterFight& asked) {
    if (home.own.canFightTimes < 1) throw Refusal{"Your crew is tired. Let them rest until tomorrow."};
    if (relations.plundered.contains(asked.playerId))
      throw Refusal{"You have taken all that they had. Come back tomorrow."};
    const int which = WhichOther(asked.playerId);
    home.own.canFightTimes = home.own.canFightTimes - 1;
    home.own.warValue = home.own.warValue + GloryOf(which);
    relations.plundered.insert(asked.playerId);
    KeepRecordings(server);
    auto settle = WonRaid();
    settle.defenderName = Other(which).nickName;
    settle.get = PlayerOf(server).Give(Money(msg::ItemBaseType::HOMELAND_CREAM, CreamOf(which)));
    settle.wv = home.own.warValue;
    settle.canFightTimes = home.own.canFightTimes;
    home.Note({.logType = msg::HomeLogType::AttackRob,
               .serverId = ownServer,
               .playerId = asked.playerId,
               .operationName = Other(which).nickName,
               .operationId = 1,
               .operationValue = CreamOf(which)});
    return settle;
  });
}

static int64_t PowerOf(const Player& me, const Home& home, const msg::HomeLandFormation& watch) {
  int64_t power = 0;
  for (const auto& item : watch.formationItems) {
    const auto rented = Find(home.own.rentHeroInfos, &msg::HomeLandRentHeroInfo::playerId, int64_t{item->fPlayerId},
                             &msg::HomeLandRentHeroInfo::heroId, int{item->heroId});
    const auto own = Find(me.heroes, &msg::Hero::heroId, int{item->heroId});
    power += rented ? Power(Hero(rented->heroId, rented->level)) : own ? me.PowerOf(*own) : 0;
  }
  return power;
}

static void ServeWatches(GameServer& server, const Home& home, Relations& relations) {
  const auto& me = PlayerOf(server);
  for (auto& watch : relations.watches | std::views::values) {
    std::erase_if(watch.formationItems, [&](const auto& item) {  // earlier versions gave newcomers somebody else's
      return item->fPlayerId == 0 && !Find(me.heroes, &msg::Hero::heroId, int{item->heroId});
    });
  }
  server.Show([&](const msg::CSHomeLandWarHouseInfo&) {
    msg::SCHomeLandWarHouseInfo house{.loseCostEnergy = 8};
    for (const auto& [index, watch] : relations.watches)
      house.formationInfos.push_back(msg::HomeLandFormationInfo{watch, PowerOf(me, home, watch)});
    return house;
  });
  server.Answer([&](const msg::CSDefineHomeLandFormation& told) {
    if (told.formation && told.index <= std::ssize(relations.watches)) relations.watches[told.index] = *told.formation;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& home = server.Shared<Home>();
  const msg::HomeLandFormation watch{{msg::HomeLandFormationItem{.heroId = crew[5], .battlePos = 2},
                                      msg::HomeLandFormationItem{.heroId = crew[6], .battlePos = 4}},
                                     1};
  auto& relations = server.Keep(Past(server, Relations{.enemies = {Other(5).playerId, Other(8).playerId},
                                                       .watches = {{0, watch}},
                                                       .plundered = {Other(10).playerId}}));
  server.EachDay([&] {
    relations.searches = 0;
    relations.plundered.clear();
    home.own.leftWantTimes = StartingHome().leftWantTimes;
    home.own.canFightTimes = StartingHome().canFightTimes;
  });
  ServePeople(server, home, relations);
  ServeLog(server, home);
  ServeTargets(server, home, relations);
  ServeScouts(server, home, relations);
  ServeRaids(server, home, relations);
  ServeWatches(server, home, relations);
}};
}
