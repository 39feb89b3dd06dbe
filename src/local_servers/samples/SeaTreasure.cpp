/*
 * Plays a timed treasure hunt at sea, in which the player draws a crew, pays to sail out, and
 * opens, plunders, shoots or fights what lies on the map. TreasureHunt holds the voyage (map,
 * finds, clock, sinking) and is shared through TreasureHuntOf; Crew holds the drawn heroes, ships
 * and equipment and the line-up on board. SailOut starts a fresh map, Take and Hurt remove units
 * from it, and Pay both gives loot and notes it in found. Step ends the hunt when its time is up
 * and raises a sunken ship.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/TreasureMap.h"
#include "local_servers/state/World.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHideTreasureEquipPool.h"
#include "tables/TableHideTreasureHeroPool.h"
#include "tables/TableHideTreasurePositionPool.h"
#include "tables/TableHideTreasureShipPool.h"

namespace sample {
using enum msg::BoxType;

constexpr int mostHp = 100;

static msg::BoxInfo UnitAt(const TableHideTreasurePositionPool& row) {
  // Strength grows with the position: a BAOZANG at position 4 has 12000 + 2000 = 14000, a BOSS
  // there 98000.
  const int power = row.type == BOSS ? 96000 : row.type == BAOZANG ? 12000 : 31000;
  return {row.type, row.positionId, Now(), mostHp, power + 500 * row.positionId};
}

// Builds a full map from the table at each call, so what was taken on one voyage is back on the
// next.
msg::SeaAreaInfo TreasureMap() {
  msg::SeaAreaInfo map{
      .position = std::string(TableConfig::hideTreasureInitialPosition), .hp = mostHp, .maxHp = mostHp};
  for (const auto* row : tableHideTreasurePositionPoolDao) map.boxs.push_back(UnitAt(*row));
  return map;
}

TreasureHunt& TreasureHuntOf(GameServer& server) { return server.Shared<TreasureHunt>(); }

// Drops the finds of the last voyage and starts the clock that Played reads. The price and the
// daily count are the caller's business.
void TreasureHunt::SailOut() {
  isOut = true;
  found.clear();
  since = Now();
  map = TreasureMap();
}

// Milliseconds since sailing out, held at 0 should the clock stand before the start.
int TreasureHunt::Played() const { return static_cast<int>(std::max<int64_t>(Now() - since, 0)); }

void TreasureHunt::Step() {
  constexpr int raisedAfter = 6000;
  for (int64_t* noted : {&since, &sunkAt}) *noted = std::min(*noted, Now());  // else a clock was ahead
  // Nothing ends and nobody is raised until the player is in a scene. The clock runs on meanwhile,
  // so an overdue hunt ends at the first Step after entering.
  if (!WorldOf(server).IsEntered()) return;
  // The table gives minutes: a value of 10 ends the hunt once more than 600,000 ms have passed.
  if (isOut && Played() > TableConfig::hideTreasureGameTime * 60'000) {
    isOut = false;
    // Pay adds the unpaid things to found, so it must run before found is sent and emptied. The
    // exchange makes sure that they are paid once.
    Pay(std::exchange(unpaid, {}));
    server.Push(msg::SCHideTreasureOver{std::exchange(found, {})});
  }
  // A sunkAt of 0 means afloat. A sunken ship comes up again after six seconds, with full hp and
  // at the starting position.
  if (!isOut || sunkAt == 0 || Now() - sunkAt < raisedAfter) return;
  sunkAt = 0;
  map.hp = mostHp;
  map.position = std::string(TableConfig::hideTreasureInitialPosition);
  server.Push(msg::SCHideTreasureRes{map.position, map.hp, map.maxHp});
}

// Finds and removes in one go, so a second request for the same position is refused before any
// loot is given. The local found is an iterator and hides the member of that name.
msg::BoxInfo TreasureHunt::Take(int positionId) {
  const auto found = std::ranges::find(map.boxs, positionId, [](const auto& box) { return int{box->positionId}; });
  if (found == map.boxs.end()) throw Refusal{"Somebody was here before you."};
  const msg::BoxInfo taken = **found;
  map.boxs.erase(found);
  return taken;
}

// Takes the unit off the map and puts it back only if some hp is left. Shots of 25 bring it from
// 100 over 75, 50 and 25 to 0, so the fourth one sinks it and it stays off the map.
msg::HideTreasureStateUpdate TreasureHunt::Hurt(int positionId, int percent) {
  msg::BoxInfo hurt = Take(positionId);
  hurt.hp = std::max(hurt.hp - percent, 0);
  if (hurt.hp > 0) map.boxs.push_back(hurt);
  return {positionId, hurt.hp, hurt.hp == 0};
}

// Notes the loot in found as well, for the list shown during the hunt and at its end.
Things TreasureHunt::Pay(const Things& loot) {
  found.insert(found.end(), loot.begin(), loot.end());
  return PlayerOf(server).Give(loot);
}

void TreasureHunt::HitPlayer(int damage) {
  // Hits on a ship that has sunk already do not count, otherwise each would start the six seconds
  // anew.
  if (sunkAt > 0) return;
  map.hp = std::max(map.hp - damage, 0);
  if (map.hp == 0) sunkAt = Now();
  server.Push(msg::SCHideTreasureSyncHp{map.hp, map.maxHp});
}

namespace treasure_hunt {
// The three kinds of draw share the one counter draws, so drawing a hero also moves on what the
// next ship or equipment draw brings.
struct Crew {
  std::vector<int> heroes, ships;
  std::vector<msg::Ref<msg::HideTreasureEquip>> equips;
  int draws = 0;
  msg::HideTreasureFormation aboard;
};

static Side Aboard(GameServer& server, const Crew& crew) {
  const msg::Player& captain = PlayerOf(server).info;
  Side side{captain.playerId, captain.nickName, {{}}};
  for (const auto& hero : crew.aboard.formationItemList)
    side.waves[0].push_back({.heroId = hero->heroId, .level = captain.level, .place = hero->battlePos});
  // Without a line-up on board the player's usual side fights.
  return side.waves[0].empty() ? OwnSide(server) : side;
}

// Others with each draw.
template <class Dao, class Id>
static std::vector<int> Draw(const Dao& pool, Id id, int count, int which) {
  std::vector<int> drawn;
  for (const auto* row : pool) drawn.push_back(row->*id);
  // An empty pool would make the remainder below a division by zero.
  if (drawn.empty()) return drawn;
  std::ranges::rotate(drawn, drawn.begin() + which * count % std::ssize(drawn));
  drawn.resize(std::min(drawn.size(), static_cast<size_t>(count)));
  return drawn;
}

static msg::Ref<msg::HideTreasureFormation> FirstLineUp(const Crew& crew) {
  msg::HideTreasureFormation formation{
      .formationId = 1, .shipId = crew.ships.empty() ? 0 : crew.ships.front(), .timestamp = Now()};
  const auto places = TableFormationInfoBlo::GetIndexByFormationId(formation.formationId);
  // Pairs heroes with places in order and stops at the shorter list.
  for (size_t i = 0; i < std::min(crew.heroes.size(), places.size()); ++i) {
    formation.formationItemList.push_back(msg::HideTreasureFormationItem{crew.heroes[i], places[i]});
  }
  return formation;
}

// Who loses against the player sinks; who wins is hurt, and so is the player's ship.
static msg::SCHideTreasureFight Fight(GameServer& server, TreasureHunt& hunt, const Crew& crew, int positionId) {
  // Runs when the fight is over, long after the request is gone, hence the copy of positionId.
  // Until then the unit stays on the map.
  const auto ended = [&server, &hunt, positionId](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    const auto loot = isWon ? hunt.Pay(Rewards(positionId, 3)) : Things();
    if (!isWon) hunt.HitPlayer(40);
    // A won fight takes all 100 hp and removes the unit; a lost one takes 30.
    server.Push(msg::SCHideTreasureFightSettle{isWon, loot, {hunt.Hurt(positionId, isWon ? 100 : 30)}});
  };
  StartFight(server, {.foes = BandOf(Waters::AmberSea, positionId, 20),
                      .ended = ended,
                      .own = Aboard(server, crew),
                      .roomType = msg::RoomType::TreasureSeaFight});
  return {.enterBattle = true};
}

static void DrawHeroes(Crew& crew) {
  constexpr int most = 5;
  crew.heroes = Draw(tableHideTreasureHeroPoolDao, &TableHideTreasureHeroPool::heroId, most, crew.draws);
}

static TimesADay HuntsOfToday(GameServer& server) { return {server, "hunts with a crew", 1}; }

static void ServeCrew(GameServer& server, const TreasureHunt& hunt, Crew& crew) {
  // Takes the price before counting the draw, and returns the new count as the turn of the pool.
  const auto draw = [&](int price) {
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN1, price));
    return ++crew.draws;
  };
  server.Answer([&](const msg::CSEnterHideTreasure& asked) {
    const bool isNew = asked.timestamp == 0;  // who has a line-up keeps it
    if (crew.heroes.empty()) DrawHeroes(crew);
    if (crew.ships.empty()) crew.ships = {130001};
    if (!hunt.isOut) HuntsOfToday(server).Tell("Hunts");
    return msg::SCEnterHideTreasure{.isShipout = hunt.isOut,
                                    .formation = isNew ? FirstLineUp(crew) : nullptr,
                                    .areaInfo = hunt.isOut ? msg::Ref<msg::SeaAreaInfo>(hunt.map) : nullptr,
                                    .unlockEquipList = crew.equips,
                                    .unlockHeroList = crew.heroes,
                                    .unlockShipList = crew.ships,
                                    .totalGameTime = hunt.isOut ? hunt.Played() : 0};
  });
  // draw is copied because it is a local of ServeCrew, while the server and crew it refers to live
  // on.
  server.Answer([&, draw](const msg::CSUnlockHero&) {
    draw(TableConfig::hideTreasureGetHeroCost);
    DrawHeroes(crew);
    return msg::SCUnlockHero{crew.heroes};
  });
  server.Answer([&, draw](const msg::CSUnlockEquip&) {
    const int which = draw(TableConfig::hideTreasureGetEquipCost);
    crew.equips.clear();
    for (const int id : Draw(tableHideTreasureEquipPoolDao, &TableHideTreasureEquipPool::equipId, 12, which)) {
      // The size before each insertion serves as a running number, 0 for the first.
      crew.equips.emplace_back(msg::HideTreasureEquip{std::ssize(crew.equips), id});
    }
    return msg::SCUnlockEquip{crew.equips};
  });
  server.Answer([&, draw](const msg::CSUnlockShip&) {
    const int which = draw(TableConfig::hideTreasureGetShipCost);
    crew.ships = Draw(tableHideTreasureShipPoolDao, &TableHideTreasureShipPool::shipId, 3, which);
    return msg::SCUnlockShip{crew.ships};
  });
}

static void ServeVoyage(GameServer& server, TreasureHunt& hunt, Crew& crew) {
  server.Answer([&](const msg::CSHideTreasureShipOut& asked) {
    // Count and price come before SailOut, so a refusal by either would leave the old map, clock
    // and finds alone.
    HuntsOfToday(server).Use();
    PlayerOf(server).Take(CommonMethod::ParseItemBase(TableConfig::hideTreasureshipOutCost));
    // Without a formation in the request the line-up of the last voyage stays on board.
    if (asked.formation) crew.aboard = *asked.formation;
    hunt.SailOut();
    return msg::SCHideTreasureShipOut{hunt.map};
  });
  server.Answer([&](const msg::CSUpdateHideTreasurePosition& told) { hunt.map.position = told.position; });
  server.Show([&](const msg::CSGetTempReward&) {
    return msg::SCGetTempReward{hunt.isOut ? hunt.found
                                           : Past(server, Rewards(1, 5))};  // who only opens the page sees it filled
  });
}

static void ServePrey(GameServer& server, TreasureHunt& hunt, const Crew& crew) {
  server.Answer([&](const msg::CSOpenBox& asked) {
    const auto chest = hunt.Take(asked.positionId);
    // The reward grows with the kind of box, from 1 + boxType.
    return msg::SCOpenBox{.getResources = hunt.Pay(Rewards(chest.positionId, 1 + chest.boxType))};
  });
  server.Answer([&](const msg::CSHideTreasurePlunder& asked) {
    const auto prey = hunt.Take(asked.positionId);
    return msg::SCHideTreasurePlunder{prey.positionId, hunt.Pay(Rewards(prey.positionId, 3))};
  });
  server.Answer([&](const msg::CSHideTreasureFight& asked) { return Fight(server, hunt, crew, asked.positionId); });
  server.Answer([&](const msg::CSHideTreasureFire& hit) {
    // Target 0 stands for the player's own ship, which loses 8 hp a hit: twelve hits leave 4, the
    // thirteenth sinks it.
    if (hit.targetPositionId == 0) {
      hunt.HitPlayer(8);
      return msg::SCHideTreasureFire{.atkPositionId = hit.atkPositionId};
    }
    const auto state = hunt.Hurt(hit.targetPositionId, 25);
    return msg::SCHideTreasureFire{.targetPositionId = hit.targetPositionId,
                                   .stateUpdates = {state},
                                   .awards = state.dead ? hunt.Pay(Rewards(hit.targetPositionId, 2)) : Things()};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& hunt = TreasureHuntOf(server);
  auto& crew = server.Keep(Crew());
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::HideTreasure, "1"}}}); });
  ServeCrew(server, hunt, crew);
  ServeVoyage(server, hunt, crew);
  ServePrey(server, hunt, crew);
}};
}
}
