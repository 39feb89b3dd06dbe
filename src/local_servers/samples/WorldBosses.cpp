/*
 * Places world bosses on the shore and runs the fights with them. Entering that scene adds up to
 * two bosses, each with a fight stored under its guid; a request can also call one for the price
 * of an item. Both ways lead to `Fight`, which checks the day's attempts, starts the battle and
 * settles it at the end, and the page reads the same count.
 */
#include "base/WallClock.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/World.h"
#include "protocol/boss.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableWorldPersonBoss.h"

// The bosses of the world keep the player company: the first of their hours is always now.
namespace sample::world_bosses {
constexpr int shore = 2001, firstHour = 1;
const msg::FPoint3 haunts[] = {{.x = 84, .z = 76}, {.x = 72, .z = 90}};

static std::string Hours() {
  const int hour = OnTheWall().Hour();
  // Wraps at midnight: at 22 this gives 22,1,4,7.
  return fmt::format("{},{},{},{}", hour, (hour + 3) % 24, (hour + 6) % 24, (hour + 9) % 24);
}

// Those that were won, as its page shows them, whether the player has met it or called it.
static TimesADay FightsWith(GameServer& server, const TableWorldPersonBoss& boss) {
  // The count lives in `Attempts` under this name, so separately made objects share it.
  return {server, fmt::format("world boss {}", boss.id), TableConfig::personBossMaxFightTimes};
}

static void Fight(GameServer& server, const TableWorldPersonBoss& boss, int level) {
  // Only checks; the attempt is used up by `Pay` after a win.
  FightsWith(server, boss).Need();
  const auto ended = [&server, &boss](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;  // else the player may come back stronger on the same day
    const auto loot = isWon ? FightsWith(server, boss).Pay(CommonMethod::ParseItemBase(boss.itemIds)) : Things();
    const auto settled = Settle(server, fight, loot);
    server.Push(msg::SCSceneBattleResult{.dropItems = settled.dropItems, .raidSettleInfo = settled});
  };
  StartFight(server,
             {.foes = Beast(boss.heroId, level), .ended = ended, .roomType = msg::RoomType::ChallengeWorldBoss});
}

static SampleReplies entry{[](GameServer& server) {
  World& world = WorldOf(server);
  server.AtLogin([&] { server.Push(msg::SCPersonBossNum{2}); });
  world.atEntry.push_back([&] {
    if (world.sceneId != shore) return;
    int place = 0;
    for (const auto* row : tableWorldPersonBossDao.CacheList()) {
      // Rows of other hours take no place, and no more are added once both haunts are filled.
      if (row->timeType != firstHour || place == std::ssize(haunts)) continue;
      const msg::SceneMonsterObjectDetail boss{
          .dictId = row->monsterId, .hp = 100, .monsterType = msg::MonsterType::WORLD_PERSON_BOSS};
      auto& object = world.Add(world.Monster(boss, row->monsterId, haunts[place++]));
      // `row` is copied because the loop variable is gone when the fight begins.
      world.fights[object.guid] = [&, row] {
        Fight(server, *row, 32);
        return int{msg::RoomType::ChallengeWorldBoss};
      };
    }
  });
  server.Show([&](const msg::CSPersonBossInfo&) {
    msg::SCPersonBossInfo info{.timeType = firstHour, .openTime = Hours()};
    // The page gets the attempts used: with 3 allowed and 1 left, 2.
    for (const auto* row : tableWorldPersonBossDao)
      info.bossInfos.push_back(
          msg::WorldPersonBossInfo{row->id, TableConfig::personBossMaxFightTimes - FightsWith(server, *row).Left()});
    return info;
  });
  server.Show([](const msg::CSTeamBossInfo&) { return msg::SCTeamBossInfo{3, 3}; });
  server.Answer([&](const msg::CSFightExtraPersonBoss& asked) {
    const auto* row = tableWorldPersonBossDao.GetById(asked.bossId);
    if (!row) throw Refusal{"Nobody comes."};
    PlayerOf(server).Take(Item(row->itemId, row->needItemNum));
    Fight(server, *row, 34);
    return msg::SCFightExtraPersonBoss{};
  });
}};
}
