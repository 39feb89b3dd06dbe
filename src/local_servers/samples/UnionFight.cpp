/*
 * Runs a sea war in which two camps of ships sail between linked fortresses, storm them, duel, and
 * win by taking the enemy's home or using up its lives. Begin lays out the map, then repeated
 * calls of Step move things on: a ship whose busyUntil has passed goes through GoOn, which picks
 * the next move from its state. Changes go out through Say, to the client and onto a tape. Record
 * drives the same code on a simulated clock. The first ship is the player's, so the blue camp has
 * to be placed first.
 */
#include "local_servers/state/UnionFight.h"
#include "base/Clock.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/World.h"
#include "protocol/integral_arena.h"
#include "protocol/system.h"
#include "queries/TableUnionFightBlo.h"

namespace sample {
using enum msg::USFCampType;
using enum msg::USFUnitStateType;

// In seconds, as Time() counts; After turns them into milliseconds for the clients.
static constexpr double preparation = 8, longestWar = 240, stormSeconds = 3, duelSeconds = 4, reviveSeconds = 8,
                        repairSeconds = 16;

static constexpr int fogBuff = 1, woundBuff = 4, ardourBuff = 5, damageProperty = 1, healthProperty = 100;

static msg::USFShipInfo Sailing(int shipId) { return {shipId, shipId == 130001 ? 3.f : 4.f, 2.4f}; }

// The ships of the player's crews for sea fights.
static std::vector<msg::Ref<msg::USFClientPlayerFormation>> OwnFleet(GameServer& server) {
  auto& crews = server.Shared<ModeFormations>().byType;
  std::vector<msg::Ref<msg::USFClientPlayerFormation>> fleet;
  for (const int type : {msg::CommonFormationType::SEA_FIGHT_TYPE_1, msg::CommonFormationType::SEA_FIGHT_TYPE_2}) {
    const auto crew = crews.find(type);
    // A missing crew is looked up as guid 0, so the end iterator is never dereferenced.
    const int64_t guid = crew == crews.end() ? 0 : int64_t{crew->second->shipGuid};
    if (const auto ship = Find(PlayerOf(server).ships, &msg::ShipInfo::guid, guid))
      fleet.push_back(msg::USFClientPlayerFormation{ship->shipId});
  }
  // The fleet must not be empty: Begin takes its front, and Revive counts modulo its size.
  if (fleet.empty()) fleet.push_back(msg::USFClientPlayerFormation{130001});
  return fleet;
}

static int64_t After(double seconds) { return Now() + static_cast<int64_t>(seconds * 1000); }

static msg::USFClientUnitStateInfo Garrison(int fortress) {
  return {.stateType = USF_UNIT_STATE_GARRISON, .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{fortress}};
}

SeaFight& SeaFightOf(GameServer& server) { return server.Shared<SeaFight>(); }

SeaFight::SeaFight(GameServer& server) : server(&server) {}

void SeaFight::Open() {
  server->Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::USFActivityStageFlag, "Ready"}}});
}

// To the clients and for later, or only onto the tape.
void SeaFight::Say(const Message& news) {
  // On a simulated war nothing reaches the client; the message is only stamped with the simulated
  // time.
  if (tape) return tape->Add(news, timeOfTape);
  server->Push(news);
  // Times on the tape count from the start of the war, so a replay does not depend on when it was
  // fought.
  if (record) record->Add(news, Time() - began);
}
// Deadlines such as busyUntil and phaseEnd have to be set from and compared with this, not the
// real clock, or a simulated war would not advance with its steps.
double SeaFight::Time() const { return tape ? timeOfTape : TheClock().Real(); }

// Plays a whole war in one go. The number seeds the chances and gives the fight id and the tape's
// name. The loop ends because Step closes the war at the latest when preparation and longestWar
// are over, 248 simulated seconds or about 2480 steps.
std::string SeaFight::Record(GameServer& server, int number) {
  constexpr double step = 0.1;
  Tape tape;
  SeaFight war(server);
  war.tape = &tape;
  war.chance.seed(static_cast<uint32_t>(number));
  war.fightId = 1000 + number;
  war.Begin();
  // Set after Begin, which replaces own. Without isBot the first ship would wait for orders, and
  // without isWatched Step would return at once and the loop would not end.
  war.own.isBot = war.isWatched = true;
  war.Say(msg::SCUSFPlayerEnter{war.ViewersMap()});
  for (; war.phase.stateType != msg::USFStateType::USF_STATE_CLOSE; war.timeOfTape += step) war.Step();
  return tape.Publish(server, fmt::format("sea_war_{}", number));
}

// Starts a new war over whatever was left of the last one. The order counts: HomeOf needs mapId,
// and PlaceShips needs phaseEnd and the cleared lists.
void SeaFight::Begin() {
  const auto maps = TableUnionFightBlo::GetAllUnionFightMap();
  if (maps.empty()) throw Refusal{"There is no sea to fight on"};
  mapId = maps.front()->id;
  ++fightId;
  phaseEnd = Time() + preparation;
  phase = {.stateType = msg::USFStateType::USF_STATE_PREPARE,
           .prepareInfo = msg::USFClientStatePrepareInfo{After(preparation)}};
  fortresses.clear();
  for (const auto* row : TableUnionFightBlo::GetUnionFightFortressByMap(mapId)) {
    const auto* kind = TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(row->type);
    const msg::USFClientFortressInfo info{.dictId = row->id, .fortressDetailId = kind ? kind->id : 0, .level = 1};
    fortresses.push_back({.id = row->id,
                          .campType = static_cast<msg::USFCampType>(row->campType),
                          .unitType = msg::USFUnitType::USF_UNIT_FORTRESS,
                          .stateInfo = msg::USFClientUnitStateInfo{},
                          .fortressInfo = info});
  }
  ships.clear();
  promotions.clear();
  camps.clear();
  battles.clear();
  // formationIndex counts from 1, so the code takes 1 off wherever it indexes with it.
  own = {.formationIndex = 1, .formations = OwnFleet(*server), .diveNumber = 2};
  // Blue first: ship number 0 becomes the player's, camps.front() is the player's camp and
  // camps.back() the enemy's.
  PlaceShips(USF_CAMP_BLUE, 4);
  PlaceShips(USF_CAMP_RED, 4);
  // PlaceShips gave the first ship a stock type; the player sails the first of their own fleet
  // instead.
  ships.front().unit.playerInfo->shipInfo = Sailing(own.formations.front()->shipId);
  // A simulated war is on its own tape already and needs no second record.
  if (tape) return;
  record = std::make_shared<Tape>();
  began = Time();
  // The tape opens with the whole map at time 0, as the later messages only tell of changes to it.
  record->Add(msg::SCUSFPlayerEnter{ViewersMap()}, 0);
}

// Places beyond the end of the line-up are filled by Mate, so a short or empty line-up still gives
// a full camp.
static msg::PlayerDisplayInformation MateOf(const std::vector<int64_t>& lineUp, int which) {
  return which < std::ssize(lineUp) ? Other(WhichOther(lineUp[which])) : Mate(which);
}

void SeaFight::PlaceShips(msg::USFCampType camp, int count) {
  constexpr int lives = 12, firstFoe = 8;  // the strongest stay ashore, as nobody else could win
  const bool isBlue = camp == USF_CAMP_BLUE;
  std::vector<int64_t> mates;  // as the line-up has them
  if (isBlue && !tape) mates = LineUpOf(*server).ids;
  // The player sails as ship number 0 already and would otherwise appear twice.
  std::erase(mates, int64_t{PlayerOf(*server).info.playerId});
  // Keeps its count between calls and skips members of the player's union. It yields 8, 12, 16 and
  // 20; if 12 were a member, it would yield 8, 13, 17 and 21.
  auto nextFoe = [this, which = firstFoe]() mutable {
    while (server->Shared<Union>().Has(Other(which).playerId)) ++which;  // nobody fights on both sides
    return Other(std::exchange(which, which + 4));
  };
  // A camp starts with 12 lives, two uses of promotion 1 and one use of promotion 2; Promote
  // counts these uses down.
  camps.push_back(
      {.unionName = isBlue ? PlayerOf(*server).Display().unionName : Other(0).unionName,
       .changeInfo = msg::USFClientCampInfoChange{camp, lives, lives},
       .unionFlagId = isBlue ? 1 : 2,
       .promotionInfos = {msg::USFClientCampPromotionInfo{1, 2, 2}, msg::USFClientCampPromotionInfo{2, 1, 1}}});
  for (int i = 0; i < count; ++i) {
    // Counts over both camps, so unit ids run from 1 to 8 and are not shared between them.
    const int number = static_cast<int>(ships.size());
    const msg::USFClientPlayerInfo player{.displayInfo = number == 0 ? PlayerOf(*server).Display()
                                                         : isBlue    ? MateOf(mates, number - 1)
                                                                     : nextFoe(),
                                          .shipInfo = Sailing(i % 2 ? 130002 : 130001),
                                          .hp = 100};
    // Ships set out two seconds apart: the four of a camp become free 0, 2, 4 and 6 seconds after
    // the preparation.
    ships.push_back({.unit = {.id = number + 1,
                              .campType = camp,
                              .unitType = msg::USFUnitType::USF_UNIT_PLAYER,
                              .stateInfo = Garrison(HomeOf(camp)),
                              .playerInfo = player},
                     .berth = HomeOf(camp),
                     .busyUntil = phaseEnd + 2 * i,
                     .score = {.playerId = player.displayInfo->playerId, .canOpenMic = true}});
  }
}

msg::SCUSFPlayerEnter SeaFight::Enter() {
  // A war still going on is joined as it stands; only a closed one, or none at all, makes a new
  // one.
  if (ships.empty() || phase.stateType == msg::USFStateType::USF_STATE_CLOSE) Begin();
  isWatched = true;
  WorldOf(*server).Leave();
  msg::USFClientInfo info = Map();
  info.myInfo = msg::USFClientMyInfo{ships.front().unit, own};
  // The player's ship is left out here because it was sent in myInfo.
  for (const auto& ship : ships | std::views::drop(1)) info.unitInfos.push_back(ship.unit);
  return {info};
}

msg::USFClientInfo SeaFight::ViewersMap() const {
  msg::USFClientInfo map = Map();
  map.isViewer = true;
  // A viewer has no ship of their own, so the first one goes in with the others.
  for (const auto& ship : ships) map.unitInfos.push_back(ship.unit);
  return map;
}

// Without the ships.
msg::USFClientInfo SeaFight::Map() const {
  msg::USFClientInfo info{.mapId = mapId, .stateInfo = phase, .fightId = fightId, .selfCampType = USF_CAMP_BLUE};
  for (const auto& fortress : fortresses) info.unitInfos.push_back(fortress);
  for (const auto& camp : camps) info.campInfos.push_back(camp);
  for (const auto* row : TableUnionFightBlo::GetUnionFightRouteByMap(mapId)) {
    info.routeInfos.push_back(msg::USFClientRouteInfo{row->id});
  }
  return info;
}

// The client gets copies: a record is shared with what was sent before.
void SeaFight::Tell(msg::USFClientUnitInfo& unit, msg::USFClientUnitStateInfo state) {
  unit.stateInfo = std::move(state);
  Say(msg::SCUSFUnitStateChange{{msg::USFClientUnitStateChange{unit.id, unit.unitType, unit.stateInfo}}});
}

// Only tells the client. The caller has to store the value as well, which is why several calls
// assign within the argument.
void SeaFight::Tell(msg::USFClientUnitInfo& unit, int property, int value) {
  const auto kind = static_cast<msg::USFUnitProType>(property);
  Say(msg::SCUSFUnitProChange{.intProChanges = {msg::USFClientUnitIntProChange{unit.id, kind, value}}});
}

// The guid is the buff's id, so a second buff of the same kind replaces the first instead of
// adding to it. A buff with a total time is announced but not kept, so EndDuel has nothing to
// remove for it.
void SeaFight::Give(msg::USFClientUnitInfo& unit, msg::USFClientBuffInfo buff) {
  buff.guid = buff.buffId;
  if (buff.totalTime == 0) {
    std::erase_if(unit.buffInfos, [&](const auto& old) { return old->guid == buff.guid; });
    unit.buffInfos.push_back(buff);
  }
  Say(msg::SCUSFUnitBuffChange{.unitId = unit.id, .buffInfos = {buff}});
}

// Copies the way out of the first ship, so call it after that way has changed. A ship without a
// way has target 0.
void SeaFight::TellOwn() {
  const Ship& ship = ships.front();
  own.pathFortressUids = ship.way;
  own.finalTargetFortressUid = ship.way.empty() ? 0 : ship.way.back();
  Say(msg::SCUSFPlayerSyncData{own});
}

// The reference points into the fortresses list and holds until Begin fills it anew.
msg::USFClientUnitInfo& SeaFight::Fortress(int uid) {
  const auto found = std::ranges::find(fortresses, uid, &msg::USFClientUnitInfo::id);
  if (found == fortresses.end()) throw Refusal{"There is no such fortress"};
  return *found;
}

// Goes by the map's table and not by who holds the fortress now, so the answer stays the same
// through the war.
int SeaFight::HomeOf(msg::USFCampType camp) {
  for (const auto* row : TableUnionFightBlo::GetUnionFightFortressByMap(mapId)) {
    if (row->type == msg::USFFortressType::USF_FORTRESS_BASE && row->campType == camp) return row->id;
  }
  throw Refusal{"That camp has no home"};
}

// A route can be sailed both ways, so either order of its ends matches. The caller compares
// startFortressId to learn the direction.
static const TableUSFRoute* RouteBetween(int mapId, int a, int b) {
  for (const auto* row : TableUnionFightBlo::GetUnionFightRouteByMap(mapId)) {
    if ((row->startFortressId == a && row->endFortressId == b) ||
        (row->startFortressId == b && row->endFortressId == a)) {
      return row;
    }
  }
  return nullptr;
}

// By the fewest routes, without where it begins.
std::vector<int> SeaFight::WayTo(int from, int goal, int closed) const {
  std::map<int, int> cameFrom{{from, from}};
  for (std::deque<int> open{from}; !open.empty() && !cameFrom.contains(goal); open.pop_front()) {
    // The closed fortress can be reached, but no way leads on through it.
    if (open.front() == closed) continue;
    for (const auto& next : fortresses) {
      if (!cameFrom.contains(next.id) && RouteBetween(mapId, open.front(), next.id)) {
        cameFrom[next.id] = open.front();
        open.push_back(next.id);
      }
    }
  }
  std::vector<int> way;
  // Follows the steps back from the goal. With routes 1-2 and 2-3, going from 1 to 3 leaves 2 from
  // 1 and 3 from 2, which gives the way 2, 3.
  for (int at = goal; at != from && cameFrom.contains(at); at = cameFrom[at]) way.insert(way.begin(), at);
  return way;
}

// The nearest fortress; in the end the enemy's home, so that somebody wins.
std::vector<int> SeaFight::WayToPrey(const Ship& ship) {
  std::vector<std::vector<int>> ways;
  const int enemyHome = HomeOf(ship.unit.campType == USF_CAMP_BLUE ? USF_CAMP_RED : USF_CAMP_BLUE);
  // With less than 120 of the 240 seconds left, fortresses no longer matter and the ship makes
  // straight for the enemy's home.
  if (phaseEnd - Time() < longestWar / 2) return WayTo(ship.berth, enemyHome);
  for (const auto& fortress : fortresses) {
    const bool isPrey = fortress.campType != ship.unit.campType && fortress.id != enemyHome;
    // The enemy's home is closed to these ways, so that a ship does not storm it while merely
    // passing.
    if (isPrey && fortress.id != ship.berth) ways.push_back(WayTo(ship.berth, fortress.id, enemyHome));
  }
  if (ways.empty()) return WayTo(ship.berth, enemyHome);  // it falls last
  // min_element takes the first of equals, so shuffling beforehand makes the choice between
  // equally near fortresses random.
  std::ranges::shuffle(ways, chance);
  return *std::ranges::min_element(ways, {}, &std::vector<int>::size);
}

void SeaFight::Order(int fortressId, bool dives) {
  Ship& ship = ships.front();
  if (phase.stateType != msg::USFStateType::USF_STATE_RUNNING) throw Refusal{"The fight has not begun"};
  // Called only for its refusal, before anything of the ship has changed.
  Fortress(fortressId);
  // At sea, berth is still the port it left, and the front of the way is the port ahead. That one
  // must stay in front, as Arrive reads it. A ship bound for 2 and ordered to 4 by way of 3 gets
  // 2, 3, 4.
  const bool isAtSea = ship.unit.stateInfo->stateType == USF_UNIT_STATE_MOVING;
  const int from = isAtSea ? ship.way.front() : ship.berth;
  ship.way = WayTo(from, fortressId);
  if (isAtSea) ship.way.insert(ship.way.begin(), from);
  // Asking to dive with no dives left is no error; the ship sails as usual.
  ship.dives = dives && own.diveNumber > 0;
  if (ship.dives) Tell(ship.unit, msg::USFUnitProType::USF_UNIT_PRO_DIVE_NUMBER, --own.diveNumber);
  TellOwn();
  // A ship at sea takes up its new way on arrival. If the order names the fortress where it lies,
  // the way is empty and Sail only lets it lie on.
  if (ship.unit.stateInfo->stateType == USF_UNIT_STATE_GARRISON) Sail(ship);
}

void SeaFight::Step() {
  const double now = Time();
  if (!isWatched || phase.stateType == msg::USFStateType::USF_STATE_CLOSE) return;
  if (phase.stateType == msg::USFStateType::USF_STATE_PREPARE) {
    if (now < phaseEnd) return;
    // Counted from now and not from the planned end of the preparation, so a late Step does not
    // shorten the war.
    phaseEnd = now + longestWar;
    phase = {.stateType = msg::USFStateType::USF_STATE_RUNNING,
             .runningInfo = msg::USFClientStateRunningInfo{After(longestWar)}};
    Say(msg::SCUSFightStateChange{phase});
  }
  if (now >= phaseEnd) {
    return End(msg::USFResultType::USF_RESULT_DOGFALL, msg::USFWinReason::WIN_REASON_TIME_OUT);
  }
  // The phase is asked for every ship, because one ship's move can end the war and the rest must
  // then stay still. Nothing called from here may add or remove ships, as references to them are
  // in use.
  for (Ship& ship : ships) {
    if (phase.stateType == msg::USFStateType::USF_STATE_RUNNING && ship.busyUntil <= now) GoOn(ship);
  }
  if (now >= nextShot) FireCannons();
  EndPromotions();
}

// Refuses an unknown fortress, but does nothing for an unknown promotion, one with no uses left,
// or a fortress already being promoted.
void SeaFight::Promote(int fortress, int promotion) {
  auto& info = *Fortress(fortress).fortressInfo;
  const auto* row = TableUnionFightBlo::GetUnionFightPromotion(promotion);
  auto& uses = camps.front().promotionInfos;
  const auto left = std::ranges::find(uses, promotion, [](const auto& use) { return int{use->promotionId}; });
  if (!row || left == uses.end() || (*left)->remainUseCount < 1 || info.promotionId > 0) return;
  *left = msg::USFClientCampPromotionInfo{promotion, (*left)->remainUseCount - 1, (*left)->maxUseCount};
  const double seconds = row->costTime / 1000;
  // The server waits by this time; the client gets the same moment through After.
  promotions[fortress] = Time() + seconds;
  info.promotionId = promotion;
  info.promotionTime = After(seconds);
  info.operateUnitId = ships.front().unit.id;
  Say(msg::SCUFFortressPromotionBegin{fortress, info.promotionTime, promotion, info.operateUnitId});
  Say(msg::SCUSFCampPromotionInfoChange{USF_CAMP_BLUE, uses});
}

void SeaFight::EndPromotions() {
  for (auto it = promotions.begin(); it != promotions.end();) {
    // Copied, because the entry is erased before the uid is used.
    const auto [uid, end] = *it;
    if (Time() < end) {
      ++it;
      continue;
    }
    it = promotions.erase(it);
    auto& info = *Fortress(uid).fortressInfo;
    // Cannons and captures look up the fortress's kind by this id, so the new kind counts from
    // here on. Read promotionId before it is set to 0, which allows the next promotion.
    info.fortressDetailId = Needed(TableUnionFightBlo::GetUnionFightPromotion(info.promotionId)).targetDetailId;
    info.promotionId = 0;
    Say(msg::SCUFFortressPromotionComplete{uid, info});
  }
}

// Expects that the ship's busyUntil has passed, so its present state has run its course.
void SeaFight::GoOn(Ship& ship) {
  switch (ship.unit.stateInfo->stateType) {
    case USF_UNIT_STATE_MOVING: return Arrive(ship);
    case USF_UNIT_STATE_DEATH:
    case USF_UNIT_STATE_REORGANIZE: return Revive(ship);
    case USF_UNIT_STATE_BATTLING: {
      // The foe is the id of either a ship or a fortress, and ships are tried first. Fortress ids
      // must therefore differ from the ids of ships.
      const auto foe = std::ranges::find(ships, ship.foe, [](const Ship& other) { return other.unit.id; });
      if (foe == ships.end()) return TakeFortress(ship);
      if (foe->foe != ship.unit.id || foe->unit.stateInfo->stateType != USF_UNIT_STATE_BATTLING) {
        // With its own berth as the way, Arrive looks afresh for another enemy here, or for the
        // fortress itself.
        ship.way = {ship.berth};  // somebody else was quicker
        return Arrive(ship);
      }
      return Wins(ship, *foe) ? EndDuel(ship, *foe) : EndDuel(*foe, ship);
    }
    default:
      // The player's ship waits for Order unless it is on bot; the others choose for themselves.
      if (ship.way.empty() && (!IsOwn(ship) || own.isBot)) ship.way = WayToPrey(ship);
      if (!ship.way.empty()) Sail(ship);
  }
}

void SeaFight::Lie(Ship& ship) {
  ship.way.clear();
  ship.dives = false;
  // A second's rest before GoOn picks the next way.
  ship.busyUntil = Time() + 1;
  Tell(ship.unit, Garrison(ship.berth));
  if (IsOwn(ship)) TellOwn();
}

// Leaves berth as it is until Arrive, since Order and FireCannons rely on it as the port left
// behind.
void SeaFight::Sail(Ship& ship) {
  const auto* route = ship.way.empty() ? nullptr : RouteBetween(mapId, ship.berth, ship.way.front());
  if (!route) return Lie(ship);
  const bool isForward = route->startFortressId == ship.berth;
  const float speed = std::max(ship.unit.playerInfo->shipInfo->speed, 1.f);
  // The two directions can differ in length. A length of 12 at speed 4 takes 3 seconds; the least
  // speed of 1 keeps the division from going by zero.
  ship.busyUntil = Time() + (isForward ? route->length : route->reverseLength) / speed;
  const msg::USFClientUnitStateMovingInfo voyage{ship.way.front(), route->id, isForward ? 0.f : 1.f, ship.dives};
  Tell(ship.unit, {.stateType = USF_UNIT_STATE_MOVING, .movingInfo = voyage});
}

// Needs a way that is not empty. An enemy ship is met before the fortress: first one storming it
// or lying there, then the fortress if another camp or nobody holds it, and otherwise the ship
// sails on.
void SeaFight::Arrive(Ship& ship) {
  ship.berth = ship.way.front();
  for (Ship& other : ships) {
    if (other.berth != ship.berth || other.unit.campType == ship.unit.campType) continue;
    // The berth alone is not enough, as ships that have left or been sunk still carry it, and
    // those in a duel are taken.
    const auto state = other.unit.stateInfo->stateType;
    const bool storms = state == USF_UNIT_STATE_BATTLING && other.foe == ship.berth;
    if (!storms && state != USF_UNIT_STATE_GARRISON) continue;
    // The enemy's storm is broken off by the duel, so the fortress is no longer under attack.
    if (storms) Tell(Fortress(ship.berth), {.stateType = USF_UNIT_STATE_NORMAL});
    Fight(other, ship.unit.id, duelSeconds + 1);  // the one who came decides it first
    return Fight(ship, other.unit.id, duelSeconds);
  }
  auto& fortress = Fortress(ship.berth);
  if (fortress.campType != ship.unit.campType) {
    Tell(fortress, {.stateType = USF_UNIT_STATE_BE_ATTACKED});
    return Fight(ship, fortress.id, stormSeconds);
  }
  SailOn(ship);
}

void SeaFight::SailOn(Ship& ship) {
  // The front of the way is where the ship lies now. A way of just that port becomes empty, and
  // the ship lies down.
  if (!ship.way.empty()) ship.way.erase(ship.way.begin());
  if (ship.way.empty()) {
    Lie(ship);
  } else {
    Sail(ship);
  }
}

void SeaFight::Fight(Ship& ship, int foe, double seconds) {
  ship.foe = foe;
  ship.busyUntil = Time() + seconds;
  const msg::USFClientUnitStateBattlingInfo battle{.targetFortressUid = ship.berth, .targetUid = foe};
  Tell(ship.unit, {.stateType = USF_UNIT_STATE_BATTLING, .battlingInfo = battle});
}

void SeaFight::TakeFortress(Ship& ship) {
  auto& fortress = Fortress(ship.berth);
  if (fortress.campType == ship.unit.campType) return SailOn(ship);  // a friend was quicker
  // Only an enemy gets this far, and homes do not change hands before the war ends, so the ship's
  // camp alone tells who won.
  const bool isHome = fortress.id == HomeOf(USF_CAMP_BLUE) || fortress.id == HomeOf(USF_CAMP_RED);
  Tell(fortress, {.stateType = USF_UNIT_STATE_NORMAL});
  if (isHome) {
    const bool isWon = ship.unit.campType == USF_CAMP_BLUE;
    return End(isWon ? msg::USFResultType::USF_RESULT_WIN : msg::USFResultType::USF_RESULT_FAILED,
               msg::USFWinReason::WIN_REASON_BORN_FORTRESS_LOSE);
  }
  fortress.campType = ship.unit.campType;
  Tell(fortress, msg::USFUnitProType::USF_UNIT_PRO_CAMP_TYPE, fortress.campType);
  // Looked up by the present detail id, so a promoted fortress counts as what it has become. One
  // buff goes to the fortress, the other to the ship that took it.
  const auto* kind = TableUnionFightBlo::GetUnionFightFortressDetail(fortress.fortressInfo->fortressDetailId);
  const int type = kind ? kind->type : 0;
  if (type == msg::USFFortressType::USF_FORTRESS_MIWU) Give(fortress, {.buffId = fogBuff});
  if (type == msg::USFFortressType::USF_FORTRESS_DENGTA) {
    Give(ship.unit, {.buffId = ardourBuff, .proInfos = {msg::USFClientBuffProInfo{damageProperty, 1, 0.1f}}});
  }
  SailOn(ship);
}

// The player's duels are fought by their crews, and can be watched later.
bool SeaFight::Wins(const Ship& ship, const Ship& foe) {
  // Duels between others, and those on a simulated tape, are an even chance.
  if (tape || !(IsOwn(ship) || IsOwn(foe))) return chance() % 2 == 0;
  const auto& rival = *(IsOwn(ship) ? foe : ship).unit.playerInfo->displayInfo;
  // The fight is played out at once, with the player's side first, so winCamp 0 means that the
  // player won.
  const auto fight = Recording::OfNewFight(OwnSide(*server), Rivals(WhichOther(rival.playerId)), chance());
  fight.Keep(*server);
  const bool isWon = fight.records.back()->scFightResult->winCamp == 0;
  server->Shared<FightLog>().fights.push_back(
      {.type = FightLog::atSea,
       .fightId = fight.room.roomUid,
       .attacker = msg::ArenaFightPlayerData{PlayerOf(*server).Display(), isWon},
       .defender = msg::ArenaFightPlayerData{rival, !isWon},
       .time = Now()});
  // Turns the player's result into the ship's: if the ship is the rival and the player lost, both
  // sides are false and the ship wins.
  return isWon == IsOwn(ship);
}

void SeaFight::EndDuel(Ship& winner, Ship& loser) {
  using enum msg::USFUnitProType;
  Say(msg::SCUSFPlayerBattleResult{winner.unit.id, loser.unit.id});
  auto& victor = *winner.unit.playerInfo;
  ++winner.score.killCountTotal;
  ++loser.score.deathCount;
  for (Ship& friendly : ships) {
    const bool helps = &friendly != &winner && friendly.unit.campType == winner.unit.campType;
    // Friends count as helpers by berth, whatever they are doing.
    if (helps && friendly.berth == winner.berth) ++friendly.score.assistCountTotal;
  }
  if (IsOwn(winner) || IsOwn(loser)) {
    // Stored under the formation that fought, counted from 0. The winner's health is worked out
    // here just as it is set below.
    battles[own.formationIndex - 1].push_back(
        msg::USFFightRecord{msg::USFFightRecordPerson{winner.score.playerId, std::max(victor.hp - 25, 10), true},
                            msg::USFFightRecordPerson{.playerId = loser.score.playerId}, Now()});
  }
  // A win costs 25 but leaves at least 10: 100, 75, 50, 25, then 10. Winning alone does not sink a
  // ship.
  victor.hp = std::max(victor.hp - 25, 10);
  Tell(winner.unit, USF_UNIT_PRO_HP, victor.hp);
  Tell(winner.unit, USF_UNIT_PRO_KILL_COUNT, ++victor.killCount);
  Tell(loser.unit, USF_UNIT_PRO_HP, loser.unit.playerInfo->hp = 0);
  Tell(loser.unit, USF_UNIT_PRO_KILL_COUNT, loser.unit.playerInfo->killCount = 0);
  std::vector<int> lost;
  // Empties the ship's list and keeps the guids to tell the client which buffs are gone.
  for (const auto& buff : std::exchange(loser.unit.buffInfos, {})) lost.push_back(buff->guid);
  if (!lost.empty()) Say(msg::SCUSFUnitBuffChange{.unitId = loser.unit.id, .removeBuffGuids = lost});
  Sink(loser);
  for (auto& camp : camps) {
    if (camp.changeInfo->campType != loser.unit.campType) continue;
    // A new record instead of a changed one, as the old one was sent already.
    camp.changeInfo = msg::USFClientCampInfoChange{
        loser.unit.campType, std::max(camp.changeInfo->remainLifeCount - 1, 0), camp.changeInfo->totalLifeCount};
    Say(msg::SCUSFCampInfoChange{camp.changeInfo});
    if (camp.changeInfo->remainLifeCount > 0) continue;
    // Returns before the winner moves on, so that it does nothing more in a closed war.
    return End(winner.unit.campType == USF_CAMP_BLUE ? msg::USFResultType::USF_RESULT_WIN
                                                     : msg::USFResultType::USF_RESULT_FAILED,
               msg::USFWinReason::WIN_REASON_ALL_PLAYER_DIE);
  }
  // Its old way is dropped. Arriving once more at the same berth makes it face the next enemy
  // there, or storm the fortress.
  winner.way = {winner.berth};
  Arrive(winner);
}

// Once the player's last ship is lost, all are repaired.
void SeaFight::Sink(Ship& ship) {
  // With a fleet of one each loss is the last, so the player waits 16 seconds instead of 8.
  const bool isLast = IsOwn(ship) && own.formationIndex == std::ssize(own.formations);
  const double seconds = isLast ? repairSeconds : reviveSeconds;
  ship.way.clear();
  // GoOn calls Revive once this has passed.
  ship.busyUntil = Time() + seconds;
  if (isLast) {
    return Tell(ship.unit, {.stateType = USF_UNIT_STATE_REORGANIZE,
                            .reorganizeInfo = msg::USFClientUnitStateReorganizeInfo{After(seconds)}});
  }
  Tell(ship.unit, {.stateType = USF_UNIT_STATE_DEATH, .deathInfo = msg::USFClientUnitStateDeathInfo{After(seconds)}});
}

void SeaFight::Revive(Ship& ship) {
  auto& captain = *ship.unit.playerInfo;
  ship.berth = HomeOf(ship.unit.campType);
  captain.hp = 100;
  if (IsOwn(ship) && own.formations.size() > 1) {
    // Goes around from 1: with two formations, 1 % 2 + 1 is 2 and 2 % 2 + 1 is 1.
    own.formationIndex = own.formationIndex % std::ssize(own.formations) + 1;
    captain.shipInfo = Sailing(own.formations[own.formationIndex - 1]->shipId);
    Say(msg::SCUSFPlayerSwitchFormation{ship.unit.id, captain});
  }
  Tell(ship.unit, msg::USFUnitProType::USF_UNIT_PRO_HP, 100);
  Lie(ship);
}

// At ships that come near, or leave.
void SeaFight::FireCannons() {
  // Cannons fire at most once in four seconds, and a cannon hits only the first ship that fits.
  nextShot = Time() + 4;
  for (const auto& fortress : fortresses) {
    const auto* kind = TableUnionFightBlo::GetUnionFightFortressDetail(fortress.fortressInfo->fortressDetailId);
    const bool hasCannon = kind && kind->type == msg::USFFortressType::USF_FORTRESS_PAO;
    if (!hasCannon || fortress.campType == USF_CAMP_NEUTRAL) continue;
    for (Ship& ship : ships) {
      // The berth matches a ship that is leaving, the front of its way one that is coming.
      const bool isNear = ship.berth == fortress.id || (!ship.way.empty() && ship.way.front() == fortress.id);
      if (!isNear || ship.unit.campType == fortress.campType ||
          ship.unit.stateInfo->stateType != USF_UNIT_STATE_MOVING) {
        continue;
      }
      Say(msg::SCUFFortressAttack{.fortressUid = fortress.id, .playerUid = ship.unit.id, .delayDuration = 1000});
      int& hp = ship.unit.playerInfo->hp;
      // Ten is the floor, so cannons wear ships down but do not sink them.
      Tell(ship.unit, msg::USFUnitProType::USF_UNIT_PRO_HP, hp = std::max(hp - 10, 10));
      Give(ship.unit,
           {.buffId = woundBuff, .proInfos = {msg::USFClientBuffProInfo{healthProperty, 0, -10}}, .totalTime = 100});
      break;
    }
  }
}

void SeaFight::End(msg::USFResultType result, msg::USFWinReason reason) {
  // Closed before anything else: Step stops on this, and Enter begins a new war because of it.
  phase = {.stateType = msg::USFStateType::USF_STATE_CLOSE, .closeInfo = msg::USFClientStateCloseInfo{}};
  Say(msg::SCUSFightStateChange{phase});
  using enum msg::UnionCurrencyType;
  const Things awards{Money(UNION_FUND, 4000), Money(UNION_MEDAL, 12)};
  const bool isWon = result == msg::USFResultType::USF_RESULT_WIN;
  const int points = isWon ? 20 : 5;
  // A local list of prizes that hides the member own within this method.
  auto own = Rewards(2);
  // A simulated war pays nobody.
  if (!tape) {
    for (const auto& award : awards) server->Shared<Union>().Store(award->type) += award->num;
    server->Shared<Union>().Tell();
    own = PlayerOf(*server).Give(TimesADay(*server, "pay for sea wars", 3).Pay(own));
    if (own.empty()) WorldOf(*server).TellOnArrival("Sea wars have no more prizes for you today.");
  }
  // Said before the record is published, so that the replay ends with the settlement.
  Say(msg::SCUSFightSettlement{.resultType = result,
                               .campFightInfos = Sides(),
                               .unionAwards = awards,
                               .changeIntegral = points,
                               .playerAwards = own,
                               .winReason = reason});
  if (!record) return;
  const auto name = fmt::format("own_sea_war_{}", Now());
  record->Publish(*server, name);
  server->Shared<PastWars>().Enter(
      {.time = Now(), .foe = std::string(camps.back().unionName), .isWon = isWon, .tape = name}, points);
  record.reset();
}

bool SeaFight::SwitchMic(int64_t playerId) {
  for (Ship& ship : ships) {
    // Returns the state after the switch, not the one before.
    if (ship.score.playerId == playerId) return ship.score.canOpenMic = !ship.score.canOpenMic;
  }
  throw Refusal{"They do not sail along"};
}

std::vector<msg::Ref<msg::USFClientCampFightInfo>> SeaFight::Sides() {
  // Makes a war if there has been none, so there is something to show. After a war its ships stay,
  // and the final scores can still be asked for.
  if (ships.empty()) Begin();
  std::vector<msg::Ref<msg::USFClientCampFightInfo>> sides;
  for (const auto& camp : camps) {
    const auto type = camp.changeInfo->campType;
    msg::USFClientCampFightInfo side{.unionName = camp.unionName, .campType = type, .serverId = ownServer};
    if (type == USF_CAMP_BLUE) side.unionId = PlayerOf(*server).Display().unionId;
    for (const Ship& ship : ships) {
      if (ship.unit.campType == type) side.playerFightInfos.push_back(ship.score);
    }
    sides.push_back(side);
  }
  return sides;
}

// The handlers share one war by reference, so it has to live as long as the server answers.
static SampleReplies unionFightEntry{[](GameServer& server) {
  auto& war = SeaFightOf(server);
  server.Answer([&](const msg::CSUSFPlayerEnter&) { return war.Enter(); });
  server.Answer([&](const msg::CSUSFPlayerQuit&) {
    war.Quit();
    war.Open();
  });
  server.Answer([&](const msg::CSUSFPlayerMove& asked) { war.Order(asked.targetFortressId, asked.isDive != 0); });
  server.Show([&](const msg::CSUSFGetFightInfo&) { return msg::SCUSFGetFightInfo{war.Sides()}; });
  server.Answer([&](const msg::CSUSFSwitchPlayerMicState& asked) {
    return msg::SCUSFSwitchPlayerMicState{asked.playerId, war.SwitchMic(asked.playerId)};
  });
  server.Show([&](const msg::CSUFRequestForCombatLogInfo& asked) {
    return msg::SCUFRequestForCombatLogInfo{asked.type, war.Battles(asked.type)};
  });
  server.Answer([&](const msg::CSUSFLookFightReplay& asked) {
    // The fight is pushed before the answer that names it.
    PushFight(server, asked.fightId);
    return msg::SCLookFightProcess{.fightId = asked.fightId};
  });
  server.Answer([&](const msg::CSUSFFortressPromotion& asked) {
    war.Promote(asked.fortressUid, asked.promotionId);
    // The answer is empty because Promote tells the client through Say, and says nothing if it did
    // nothing.
    return Message();
  });
  server.Answer([&](const msg::CSUSFPlayerBot&) { return msg::SCUSFPlayerBot{war.SwitchBot()}; });
}};
}
