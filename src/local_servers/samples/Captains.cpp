/*
 * Runs a daily hunt for captains out of the bounty tables. Open picks who can be fought now,
 * PutThere sets that monster into the scene when the player enters it, and Fight adds the player's
 * damage to a map that lasts for the day. Hunters turns this damage into a ranking, from which the
 * damage list, the monster's remaining health and the prizes are worked out. When the day's map is
 * over, PayHunter sends the prizes by final place.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/World.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableBountyHuntBossReward.h"
#include "tables/TableHero.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneMonster.h"

// Captains whom everybody hunts in their hours. One is always at large ashore, and sometimes one at sea.
namespace sample::captains {
using Boss = TableBountyHuntBoss;
using Hurt = std::map<int, double>;  // done by the player today, by captain
constexpr int firstMonster = 200200, ashore = 0;
constexpr double life = 1'000'000;

enum Hour { ToCome, AtLarge, Over };
// The opening time is read as hour and minute and compared in minutes of the day. With 12 and 30
// and a continueTime of 60, begins is 750, so the captain is at large from minute 750 to 809 and
// over from 810. A row with fewer than two numbers has no hours and is at large.
static Hour PlanOf(const Boss& row) {
  const auto start = Numbers(row.openTime);
  if (start.size() < 2) return AtLarge;
  const int now = static_cast<int>(OnTheWall().Time().TotalMinutes()), begins = start[0] * 60 + start[1];
  return now < begins ? ToCome : now < begins + row.continueTime ? AtLarge : Over;
}

// The last matching row wins. Ashore, the first row of that type stands in until a match replaces
// it, whatever its level limit and hours, so null comes back there only if the table has no such
// row. For another type null means that nobody is open.
static const Boss* Open(GameServer& server, int type) {
  const Boss* open = nullptr;
  for (const Boss* row : tableBountyHuntBossDao) {
    const bool isLastResort = type == ashore && !open;
    const bool isMatch = row->limitLevel <= PlayerOf(server).info.level && PlanOf(*row) == AtLarge;
    if (row->bossType == type && (isLastResort || isMatch)) open = row;
  }
  return open;
}

static Hour HourOf(GameServer& server, const Boss& row) {
  return Open(server, row.bossType) == &row ? AtLarge : PlanOf(row);
}

static const TableSceneMonster& MonsterOf(const Boss& row) {
  return Needed(tableSceneMonsterDao.GetById(firstMonster + row.bossId));
}

static msg::BountyHuntWantedBoss Wanted(GameServer& server, const Boss& row) {
  const auto& monster = MonsterOf(row);
  const auto& area = Needed(tableSceneAreaDao.GetById(row.areaId));
  return {.bossId = row.bossId,
          .beKilled = HourOf(server, row) == Over,
          .name = std::string(monster.name),
          .sceneId = area.sceneId,
          .positionId = area.positionId,
          .level = monster.level,
          .limitLevel = row.limitLevel};
}

static Ranking Hunters(GameServer& server, double own) {
  return {server, static_cast<int64_t>(own), 12, [](int which) { return 120'000 / (which + 1); }};
}

static msg::SCBountyHuntBossDamageRank Told(GameServer& server, const Boss& row, double own) {
  msg::SCBountyHuntBossDamageRank told{
      .bossId = row.bossId, .selfRank = -1, .selfDamage = own, .selfDamagePercent = own / life, .totalHp = life};
  // Before the hunt begins the list stays empty and the rank -1; the rank also stays -1 while the
  // player has done no damage.
  if (HourOf(server, row) == ToCome) return told;
  const Ranking hunters = Hunters(server, own);
  if (own > 0) told.selfRank = hunters.Own().place;
  for (const auto& [place, player, damage] : hunters.all) {
    const auto done = static_cast<double>(damage);
    if (done > 0)
      told.bossDamageInfos.push_back(
          msg::BountyHuntBossDamageInfo{player.playerId, player.nickName, done, done / life});
  }
  return told;
}

static void PutThere(GameServer& server, const Boss* row, Hurt& hurt) {
  World& world = WorldOf(server);
  const auto* area = row ? tableSceneAreaDao.GetById(row->areaId) : nullptr;
  if (!area || area->sceneId != world.sceneId) return;
  double done = 0;
  // Reading hurt with [] leaves a zero entry for a captain not yet fought, which PayHunter later
  // skips.
  for (const Ranked& hunter : Hunters(server, hurt[row->bossId]).all) done += static_cast<double>(hunter.value);
  // Health goes out as a percentage: 250'000 damage of 1'000'000 leaves 75. The lower bound of 1
  // keeps the captain from arriving with no health when the sum passes life.
  const msg::SceneMonsterObjectDetail detail{.dictId = firstMonster + row->bossId,
                                             .hp = std::max(static_cast<int>(100 * (1 - done / life)), 1),
                                             .monsterType = msg::MonsterType::BOUNTY_HUNT_BOSS,
                                             .bossId = row->bossId};
  const msg::FPoint3 lair{.x = static_cast<float>(area->centerX) + 4, .z = static_cast<float>(area->centerZ) + 5};
  world.Add(world.Monster(detail, detail.dictId, lair));
}

static void Fight(GameServer& server, int64_t guid, Hurt& hurt) {
  const int bossId = World::DetailOf<msg::SceneMonsterObjectDetail>(WorldOf(server).ObjectOf(guid)).bossId;
  const auto& row = Needed(tableBountyHuntBossDao.GetById(bossId));
  const auto& monster = MonsterOf(row);
  // The monster table names a model, so the fighter is a hero with the same model, or Brigand if
  // none has it.
  const int beast = FieldOr(Find(tableHeroDao, &TableHero::modelId, monster.modelId), &TableHero::heroId, Brigand);
  Side foe = Beast(beast, monster.level);
  foe.name = monster.name;
  const Referee& fight = FightAtOnce(server, foe);
  // Damage of camp 0, the player's side, is added up, so several fights on one day count together.
  for (const auto& unit : fight.Units())
    if (unit.hero.camp == 0) hurt[bossId] += unit.damage;
  server.Push(msg::SCBountyHuntBossSettle{Hunters(server, hurt[bossId]).Own().place, std::string(monster.name)});
}

static void PayHunter(GameServer& server, int bossId, double own) {
  using Reward = TableBountyHuntBossReward;
  const auto* boss = tableBountyHuntBossDao.GetById(bossId);
  if (!boss || own == 0) return;
  const int place = Hunters(server, own).Own().place;
  const auto rows = tableBountyHuntBossRewardDao.GetByOneIndex(bossId);
  for (const Reward* row : RowsFor(place, rows, &Reward::maxRank, &Reward::minRank))
    SendPrize(server, fmt::format("The hunt for {}", MonsterOf(*boss).name), place, row->showRewards);
}

static SampleReplies entry{[](GameServer& server) {
  auto& hurt = server.Keep("hurt done to captains today", Hurt(), ForToday);
  server.WhenOver(hurt, [&] {
    for (const auto& [bossId, own] : hurt) PayHunter(server, bossId, own);
  });
  // Types 0 and 1 are tried in turn; PutThere drops a null captain or one whose area lies in
  // another scene.
  WorldOf(server).atEntry.push_back([&] {
    for (const int type : {ashore, ashore + 1}) PutThere(server, Open(server, type), hurt);
  });
  server.Show([&](const msg::CSBountyHuntBossList&) {
    const Boss* open = Open(server, ashore);
    msg::SCBountyHuntBossList all{.openBossId = open ? +open->bossId : 0};
    for (const Boss* row : tableBountyHuntBossDao) all.list.push_back(Wanted(server, *row));
    return all;
  });
  server.Answer([&](const msg::CSBountyHuntBossDamageRank& asked) {
    return Told(server, Needed(tableBountyHuntBossDao.GetById(asked.bossId)), hurt[asked.bossId]);
  });
  server.Answer([&](const msg::CSFightBountyHuntBoss& asked) {
    Fight(server, asked.bossGuid, hurt);
    return msg::SCFightBountyHuntBoss{};
  });
}};
}
