#include "base/Clock.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/SeaFinds.h"
#include "local_servers/state/Ships.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/kra.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneResourceDetail.h"

// The open sea: fuel that a ship uses up as she sails, other ships who shoot back, and what floats in the water.
namespace sample::open_sea {
constexpr int sea = 14001, harbour = 1001, guns = 14001, sails = 14002, theirGuns = 14003, bottledStorm = 14005;
constexpr int tank = 200, purchases = 5;
constexpr int haulingTires = 10;  // of the crew's vitality
constexpr int64_t rested = 900;
constexpr float unitsPerLitre = 6, reach = 45;
static msg::FPoint3 Start() { return {.x = 1000, .z = 200}; }

constexpr float whole = 100;

struct Hull {
  float hp = whole;
  int fuel = tank, purchasesLeft = purchases;
};

struct Enemy {
  int monsterId;
  float x, z;
  int hp = 100;
};

enum LogType { Miles = 1, Sunk, Wrecks, Fish, People, Hours };  // of TableSeaAreaPlayerStatistics
using DayLog = std::map<int, float>;

class Sea {
 public:
  explicit Sea(GameServer& server)
      : yesterday(Past(server, DayLog{{Miles, 8.2f}, {Sunk, 16}, {Wrecks, 3}, {Fish, 32}, {Hours, 2.5f}})),
        server(&server),
        world(&WorldOf(server)) {}
  auto Saved() { return std::tie(hulls, powerAt, today, yesterday); }

  std::map<int64_t, Hull> hulls;  // by ship
  int64_t powerAt = 0;
  DayLog today, yesterday;

  msg::ShipInfo& Ship() {
    if (auto* ship = world->Ship()) return *ship;
    throw Refusal{"You have no ship."};
  }
  Hull& Own() { return hulls[Ship().guid]; }
  int64_t Me() const { return PlayerOf(*server).info.playerId; }
  bool IsHere() const { return world->sceneId == sea; }

  msg::KraShipEnergyInfo Fuel(int64_t guid) {
    const Hull& hull = hulls[guid];
    return {.shipGuid = guid,
            .leftEnergy = hull.fuel,
            .maxEnergy = tank,
            .leftTimes = hull.purchasesLeft,
            .maxTimes = purchases,
            .costList = CommonMethod::ParseItemBase(TableConfig::kraShipEnergyBuyCost)};
  }
  msg::KraShipInfo Info(int64_t guid) { return {guid, hulls[guid].hp / 100, Fuel(guid)}; }
  static msg::ActorSkillInfo Skills() {
    return {.defaultSkillInfo = msg::ASkillInfo{.skillDictId = guns, .cd = 3000, .releaseDistance = reach},
            .accSkillInfo = msg::ASkillInfo{.skillDictId = sails, .cd = 12000}};
  }
  msg::KraPowerInfo Power() const { return {50, std::max<int64_t>(powerAt - Now(), 0)}; }

  void Enter() {
    if (!IsHere()) return;
    if (Own().hp <= 0) Own().hp = whole;  // they left as she sank
    server->PushAfterReply(msg::SCKraEnter{Skills(), 4200, Fuel(Ship().guid)});
    enemies = {
        {1, {1400101, 1034, 232}}, {2, {1400102, 962, 246}}, {3, {1400103, 1010, 330}}, {4, {1400101, 1080, 290}}};
    for (const auto& [number, enemy] : enemies) world->Add(Object(number));
    logged = world->position;
    world->Later(1, [this] {
      TellOwnHp();  // she may come back damaged
      BurnFuel();
    });
  }

  msg::SCUseSkill Use(const msg::CSUseSkill& asked) {
    if (asked.skillDictId == sails) {
      SpeedUp();
      return {.uid = Me(), .skillDictId = sails, .cdLeft = 12000};
    }
    const auto found = enemies.find(asked.targetUid - firstEnemy);
    if (found == enemies.end() || found->second.hp <= 0) throw Refusal{"They are gone."};
    Hit(found->first, found->second);
    return {.uid = Me(),
            .skillDictId = guns,
            .damageInfos = {msg::ADamageInfo{.uid = asked.targetUid, .damageValue = 35, .isHarmful = 1}},
            .cdLeft = 3000};
  }

  msg::SCKraChangeShip Board(int64_t guid) {
    world->sailedShip = guid;
    if (IsHere()) server->PushAfterReply(OwnHull());
    return {guid, Skills(), 4200, Fuel(guid)};
  }
  msg::SCKraRepairShip Mend(int64_t guid) {
    hulls[guid].hp = whole;
    if (IsHere() && guid == Ship().guid) server->PushAfterReply(OwnHull());
    return {Info(guid)};
  }
  msg::SCKraSalvage Salvage() {
    if (!std::exchange(hasWreck, false)) throw Refusal{"There is nothing on the hook."};
    return {PlayerOf(*server).Give(Rewards(3, 3))};
  }
  msg::SCKraRescue Rescue(int optionId) {
    if (!std::exchange(hasCastaway, false)) throw Refusal{"Nobody is in the water."};
    const bool isSaved = optionId == 1;
    if (!isSaved) return {.optionId = optionId};
    ++today[People];
    Note(SeaDeed::Rescue);
    return {PlayerOf(*server).Give(Rewards(1, 2)), optionId, true};
  }

  // She is towed there, which takes no fuel.
  msg::SCKraReturn Return() {
    world->MoveTo(Start());
    logged = Start();
    return {Start()};
  }

  msg::SCKraGetLog Log() const {
    msg::SCKraGetLog log;
    for (int type = Miles; type <= Hours; ++type) {
      const auto on = [type](const DayLog& day) {
        const auto found = day.find(type);
        return msg::KraLogInfo{type, found == day.end() ? 0 : found->second};
      };
      log.todayLogInfos.push_back(on(today));
      log.yesterdayLogInfos.push_back(on(yesterday));
    }
    return log;
  }

  void Find(const TableSceneResourceDetail& row) {
    msg::SCKraResourceAction found{.resourceDetailId = row.id};
    const auto option = [](int id, const char* text = "", int dialogId = 0) {
      return msg::KraOptionInfo{id, text, dialogId};
    };
    auto& me = PlayerOf(*server);
    me.Take(Money(msg::ItemBaseType::KRA_ENERGY, haulingTires));
    if (row.type != std::to_underlying(SeaDeed::Rescue)) Note(SeaDeed(row.type));  // they have something to say first
    switch (row.type) {
      case 5:
        hasWreck = true;
        found.salvageInfo = msg::KraSalvageInfo{{option(1)}};
        break;
      case 6:
        hasCastaway = true;
        found.rescueInfo = msg::KraRescueInfo{{option(1, "Throw a rope", 980002), option(2, "Throw a cook book")}};
        break;
      case 7: found.fishingInfo = msg::KraFishingInfo{100, 100, {30, 40, 30}, me.Give(Rewards(2, 2))}; break;
      default: found.divingInfo = msg::KraDivingInfo{90, {option(30), option(120)}, me.Give(Rewards(4, 1))};
    }
    server->PushAfterReply(found);
  }

 private:
  void Note(SeaDeed deed) {
    if (deed == SeaDeed::Sink) ++today[Sunk];
    if (deed == SeaDeed::Salvage) ++today[Wrecks];
    if (deed == SeaDeed::Fish) today[Fish] += 2;  // as the net shows
    TasksOf(*server).Note(msg::TargetType::COMPLETE_ONE_OPERATION, std::to_underlying(deed));
  }

  static constexpr int64_t firstEnemy = 9'000'000'000'000;

  msg::SceneObject Object(int number) const {
    const Enemy& enemy = enemies.at(number);
    const msg::SceneKraMonsterObjectDetail detail{.dictId = enemy.monsterId,
                                                  .actorInfo = msg::ActorInfo{.hp = std::max(enemy.hp, 0)}};
    return {.type = 9,
            .guid = firstEnemy + number,
            .pos = msg::FPoint3{.x = enemy.x, .z = enemy.z},
            .dir = msg::FPoint3{.x = 1},
            .extCustom = msg::SceneObjectExtCustom{.data = Codec::Write(detail)}};
  }

  // Their answer takes a moment, and a ship that sinks is followed by another.
  void Hit(int number, Enemy& enemy) {
    enemy.hp -= 35;
    server->PushAfterReply(msg::SCKraSyncState{1});
    world->Later(0.9, [this, number] { world->Add(Object(number)); });
    world->Later(9, [this, which = ++shots] {
      if (which == shots) server->Push(msg::SCKraSyncState{0});
    });
    if (enemy.hp > 0) return world->Later(2, [this, number] { ShootBack(number); });
    Note(SeaDeed::Sink);
    const Things gold = TimesADay(*server, "gold of sunken ships", 10).Pay({Money(msg::ItemBaseType::COIN3, 500)});
    PlayerOf(*server).Give(gold);
    server->Push(msg::SystemMessage{.msg = gold.empty() ? "She has nothing aboard." : "She leaves 500 gold behind.",
                                    .type = msg::SystemMessageType::CENTER});
    world->Later(1, [this, number] { world->SetState(firstEnemy + number, msg::SceneObjectState::STATE_DEATH); });
    world->Later(4, [this, number] { world->Remove(firstEnemy + number); });
    world->Later(30, [this, number] {
      enemies.at(number).hp = 100;
      world->Add(Object(number));
    });
  }

  void ShootBack(int number) {
    constexpr int damage = 12, boneComb = 1400103;
    Hull& own = Own();
    if (enemies.at(number).hp <= 0 || own.hp <= 0) return;
    own.hp = std::max(own.hp - damage, 0.f);
    server->Push(
        msg::SCUseSkill{.uid = firstEnemy + number,
                        .skillDictId = enemies.at(number).monsterId == boneComb ? bottledStorm : theirGuns,
                        .damageInfos = {msg::ADamageInfo{.uid = Me(), .damageValue = damage, .isHarmful = 1}}});
    world->Later(0.8, [this] { TellOwnHp(); });
    if (own.hp > 0) return;
    world->Later(0.9, [this] { world->SetOwnState(msg::SceneObjectState::STATE_DEATH); });
    world->Later(6.5, [this] {
      Own().hp = whole;
      world->SetOwnState(msg::SceneObjectState::STATE_STAND);
      TellOwnHp();
      server->Push(msg::SCKraSyncState{0});
      server->Push(Return());
    });
  }

  msg::SCKraUpdateShip OwnHull() { return {Me(), Ship().shipId, msg::ActorInfo{.hp = static_cast<int>(Own().hp)}}; }
  void TellOwnHp() { server->Push(OwnHull()); }

  void SpeedUp() {
    constexpr int buff = 1;
    const auto speed = [this](int percent) {
      const msg::ScenePro pro{.proType = msg::SceneProType::SCENE_PRO_SPEED, .intValue = percent};
      server->PushAfterReply(msg::SCSceneProUpdate{.guid = Me(), .pros = {pro}});
    };
    server->PushAfterReply(msg::SCBuffUpdate{
        .uid = Me(), .addBuffInfos = {msg::ABuffInfo{.buffId = buff, .buffDictId = TableConfig::saSpeedUpBuffId}}});
    speed(1400);
    world->Later(6, [=, this] {
      server->Push(msg::SCBuffUpdate{.uid = Me(), .removeBuffIds = {buff}});
      const msg::ScenePro pro{.proType = msg::SceneProType::SCENE_PRO_SPEED, .intValue = 800};
      server->Push(msg::SCSceneProUpdate{.guid = Me(), .pros = {pro}});
    });
  }

  void BurnFuel() {
    constexpr float unitsPerMile = 50;
    const auto now = world->PlaceByNow();
    const float way = now && logged ? std::hypot(now->x - logged->x, now->z - logged->z) : 0;
    sailed += way;
    today[Miles] += way / unitsPerMile;
    today[Hours] += 1 / 3600.f;
    logged = now;
    const int litres = static_cast<int>(sailed / unitsPerLitre);
    if (litres > 0 && Own().fuel > 0) {
      sailed -= static_cast<float>(litres) * unitsPerLitre;
      Own().fuel = std::max(Own().fuel - litres, 0);
      server->Push(msg::SCKraSyncShipEnergy{Own().fuel});
    }
    world->Later(1, [this] { BurnFuel(); });
  }

  GameServer* server;
  World* world;
  std::map<int, Enemy> enemies;
  std::optional<msg::FPoint3> logged;
  float sailed = 0;
  int shots = 0;
  bool hasWreck = false, hasCastaway = false;  // the crew is at work there
};

static void ServeShips(GameServer& server, Sea& own) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSKraGetInfo&) {
    msg::SCKraGetInfo info{.powerInfo = own.Power()};
    for (const auto& ship : me.ships) info.shipInfos.push_back(own.Info(ship->guid));
    return info;
  });
  server.Answer([&](const msg::CSKraBuyEnergy& asked) {
    Hull& hull = own.hulls[ShipOf(me, asked.shipGuid).guid];
    if (hull.purchasesLeft < 1) throw Refusal{"The barrels are empty until tomorrow."};
    if (hull.fuel >= tank) throw Refusal{"Her tank is full."};
    me.Take(CommonMethod::ParseItemBase(TableConfig::kraShipEnergyBuyCost));
    --hull.purchasesLeft;
    hull.fuel = std::min(hull.fuel + TableConfig::kraShipEnergyBuyValue, tank);
    return msg::SCKraBuyEnergy{own.Fuel(asked.shipGuid)};
  });
  server.Answer([&](const msg::CSKraRepairShip& asked) {
    me.Take(CommonMethod::ParseItemBase(TableConfig::kraRepairShipCost));
    return own.Mend(ShipOf(me, asked.shipGuid).guid);
  });
  server.Show([&](const msg::CSKraGetLog&) { return own.Log(); });
  server.Answer([&](const msg::CSKraGetPower&) {
    if (own.powerAt > Now()) throw Refusal{"Not yet."};
    own.powerAt = InHours(8);
    me.Give(Money(msg::ItemBaseType::KRA_ENERGY, 50));
    return msg::SCKraGetPower{50, own.Power()};
  });
  server.Answer([&](const msg::CSKraChangeShip& asked) { return own.Board(ShipOf(me, asked.shipGuid).guid); });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  Sea& own = server.Shared<Sea>();
  own.powerAt = server.PutRight(own.powerAt);
  server.EachDay([&] {
    int64_t& vitality = me.money[msg::ItemBaseType::KRA_ENERGY];
    vitality = std::max(vitality, rested);
    me.Sync();
    own.yesterday = std::exchange(own.today, {});
    for (auto& [ship, hull] : own.hulls) {
      hull.purchasesLeft = purchases;
      hull.fuel = tank;
    }
  });
  World& world = WorldOf(server);
  world.atEntry.push_back([&] { own.Enter(); });
  server.Shared<SeaFinds>().find = [&](const TableSceneResourceDetail& row) { own.Find(row); };
  ServeShips(server, own);
  server.Answer([&](const msg::CSUseSkill& asked) { return own.Use(asked); });
  server.Answer([&](const msg::CSKraSalvage&) { return own.Salvage(); });
  server.Answer([&](const msg::CSKraRescue& asked) { return own.Rescue(asked.optionId); });
  server.Answer([&](const msg::CSKraReturn&) { return own.Return(); });
  server.Answer([&](const msg::CSKraGoToSea& asked) {
    if (asked.sceneMapId != 0 && asked.sceneMapId != sea) throw Refusal{"No chart shows that sea."};
    if (asked.shipGuid != 0) {
      const auto change = own.Board(ShipOf(PlayerOf(server), asked.shipGuid).guid);
      if (own.IsHere()) server.Push(change);
    }
    if (!own.IsHere()) world.GoTo(sea);
    return msg::SCKraGoToSea{sea};
  });
  server.Answer([&](const msg::CSKraQuit&) { world.GoTo(harbour, 10); });
  server.Show([](const msg::CSKraGetSceneInfo&) { return msg::SCKraGetSceneInfo{sea}; });
}};
}
