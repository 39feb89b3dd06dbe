#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleWorld.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableSceneMonster.h"

// Captains whom everybody hunts. The first is always at large, on Palm Shore.
namespace sample::captains {
constexpr int shore = 2001, open = 1, firstMonster = 200200, positionId = 17;
const msg::FPoint3 lair{.x = 112, .z = 95};

static msg::BountyHuntWantedBoss Wanted(const TableBountyHuntBoss& row) {
  const auto* monster = tableSceneMonsterDao.GetById(firstMonster + row.bossId);
  return {.bossId = row.bossId,
          .beKilled = row.bossId == 2,
          .name = row.bossType == 1 ? "Mother Squall" : std::string(monster ? monster->name : ""),
          .sceneId = row.bossType == 1 ? 14001 : shore,
          .positionId = positionId,
          .level = monster ? monster->level : 40,
          .limitLevel = row.limitLevel};
}

static msg::SCBountyHuntBossDamageRank Ranking(GameServer& server, int bossId, double own) {
  constexpr double life = 9'600'000;
  msg::SCBountyHuntBossDamageRank all{
      .bossId = bossId, .selfRank = -1, .selfDamage = own, .selfDamagePercent = own / life, .totalHp = life};
  if (bossId == 3) return all;  // it has not come yet
  const auto add = [&](const msg::PlayerDisplayInformation& player, double damage) {
    all.bossDamageInfos.push_back(
        msg::BountyHuntBossDamageInfo{player.playerId, player.nickName, damage, damage / life});
  };
  for (int i = 0; i < 12; ++i) {
    const double damage = 820'000.0 / (i + 1);
    if (own > damage && all.selfRank == -1) {
      all.selfRank = static_cast<int>(all.bossDamageInfos.size()) + 1;
      add(PlayerOf(server).Display(), own);
    }
    add(Other(i), damage);
  }
  return all;
}

static SampleReplies captainsEntry{[](GameServer& server) {
  World& world = WorldOf(server);
  auto& own = server.Keep("hurt done to captains", std::map<int, double>(), ForHours(7 * 24));
  world.atEntry.push_back([&] {
    if (world.sceneId != shore) return;
    const msg::SceneMonsterObjectDetail detail{
        .dictId = firstMonster + open, .hp = 62, .monsterType = msg::MonsterType::BOUNTY_HUNT_BOSS, .bossId = open};
    world.Add(world.Monster(detail, detail.dictId, lair));
  });
  server.Answer([](const msg::CSBountyHuntBossList&) {
    msg::SCBountyHuntBossList all{.openBossId = open};
    for (const auto* row : tableBountyHuntBossDao) all.list.push_back(Wanted(*row));
    return all;
  });
  server.Answer(
      [&](const msg::CSBountyHuntBossDamageRank& asked) { return Ranking(server, asked.bossId, own[asked.bossId]); });
  server.Answer([&](const msg::CSFightBountyHuntBoss&) {
    own[open] += 140'000;
    const std::string name(FieldOr(tableSceneMonsterDao.GetById(firstMonster + open), &TableSceneMonster::name, ""));
    server.Push(msg::SCBountyHuntBossSettle{Ranking(server, open, own[open]).selfRank, name});
    Recording::OfNewFight(OwnSide(server), Beast(FoeNamed(name), 40), static_cast<uint32_t>(own[open])).Push(server);
    return msg::SCFightBountyHuntBoss{};
  });
}};
}
