#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "local_servers/SampleTasks.h"
#include "local_servers/SampleWorld.h"
#include "tables/TableSceneMonster.h"

namespace sample::field_fights {
static void CountHunt(msg::SCSceneGetBotInfo& hunted, const Things& loot) {
  ++hunted.killMonsterCount;
  for (const auto& thing : loot) {
    if (thing->type == msg::ItemBaseType::COIN2) hunted.gainGold += thing->num;
    if (thing->type == msg::ItemBaseType::EXP) hunted.gainExp += thing->num;
  }
}

static Side FoesOf(int kind, int beatenToday) {
  const auto& row = Needed(tableSceneMonsterDao.GetById(kind));
  constexpr int weakest = 22, strongest = 28;  // so that neither side is gone at the first blow
  const int waves = kind % 2 == 0 ? 2 : 1;     // every other kind calls for help
  return Band(FoeNamed(row.name), std::clamp(row.level, weakest, strongest), waves, beatenToday);
}

static SampleReplies entry{[](GameServer& server) {
  auto& killings = server.KeepForNow(0);
  auto& huntsByItself = server.KeepForNow(false);
  auto& hunted = server.Keep(
      msg::SCSceneGetBotInfo{Past(server, 37), 200, Past(server, 4), 50, Past(server, 18400), Past(server, 5200)},
      ForToday);
  server.Answer([&](const msg::CSSceneGetBotInfo&) { return hunted; });
  server.Answer([&](const msg::CSSceneBot& asked) {
    huntsByItself = asked.begin;
    return msg::SCSceneBot{.isBot = asked.begin};
  });
  server.Answer([&](const msg::CSScenePreBattle& asked) -> Message {
    if (server.Shared<Fights>().isRunning) throw Refusal{"You are in a fight already."};
    auto& own = WorldOf(server).fights;
    if (const auto fight = own.find(asked.guid); fight != own.end())
      return msg::SCScenePreBattle{.fightType = fight->second()};
    const msg::SceneObject& attacked = WorldOf(server).ObjectOf(asked.guid);
    if (attacked.type == World::PlayerKind) {
      const auto ended = [&](bool isWon) {
        if (isWon) server.Push(msg::SCSyncKillPlayerInfo{++killings});
      };
      return msg::SCScenePreBattle{.fightType =
                                       FightRival(server, WhichOther(asked.guid), msg::RoomType::FieldPvP, ended)};
    }
    const auto monster = World::DetailOf<msg::SceneMonsterObjectDetail>(attacked);
    const int kind = monster.dictId;
    const auto ended = [&server, &hunted, kind, isUnseen = huntsByItself](const Referee& fight) {
      const auto settled = Settle(server, fight, Rewards(kind));
      server.Push(msg::SCSceneBattleResult{settled.dropItems, settled, isUnseen});
      if (fight.Winner() != 0) return;
      CountHunt(hunted, settled.dropItems);
      TasksOf(server).Note(msg::TargetType::KILL_MONSTER, kind);
    };
    if (huntsByItself) {
      constexpr double seconds = 2;
      WorldOf(server).Later(seconds, [&server, &hunted, kind, ended] {
        Referee fight(OwnSide(server), FoesOf(kind, hunted.killMonsterCount), ++server.Shared<Fights>().count);
        fight.FightToTheEnd();
        ended(fight);
      });
      return Message();
    }
    StartFight(server, {.foes = FoesOf(kind, hunted.killMonsterCount), .ended = ended});
    return msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy};
  });
}};
}
