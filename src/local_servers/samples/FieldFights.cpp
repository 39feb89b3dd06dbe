#include "local_servers/SampleReplies.h"
#include "local_servers/SampleTasks.h"
#include "local_servers/SampleWorld.h"
#include "local_servers/fights/Fights.h"

namespace sample::field_fights {
static void CountHunt(msg::SCSceneGetBotInfo& hunted, const Things& loot) {
  ++hunted.killMonsterCount;
  for (const auto& thing : loot) {
    if (thing->type == msg::ItemBaseType::COIN2) hunted.gainGold += thing->num;
    if (thing->type == msg::ItemBaseType::EXP) hunted.gainExp += thing->num;
  }
}

static SampleReplies entry{[](GameServer& server) {
  auto& killings = server.KeepForNow(0);
  auto& hunted = server.Keep(msg::SCSceneGetBotInfo{37, 200, 4, 50, 18400, 5200}, ForToday);
  server.Answer([&](const msg::CSSceneGetBotInfo&) { return hunted; });
  server.Answer([&](const msg::CSScenePreBattle& asked) {
    if (server.Shared<Fights>().isRunning) throw Refusal{"You are in a fight already."};
    auto& own = WorldOf(server).fights;
    if (const auto fight = own.find(asked.guid); fight != own.end())
      return msg::SCScenePreBattle{.fightType = fight->second()};
    const msg::SceneObject& attacked = WorldOf(server).ObjectOf(asked.guid);
    if (attacked.type == World::PlayerKind) {
      const auto ended = [&](bool isWon) {
        if (isWon) server.Push(msg::SCSyncKillPlayerInfo{++killings});
      };
      return msg::SCScenePreBattle{
          .fightType = FightRival(server, WhichOther(asked.guid), msg::RoomType::FieldPvP, ended)};
    }
    const auto monster = World::DetailOf<msg::SceneMonsterObjectDetail>(attacked);
    const auto ended = [&server, &hunted, kind = int{monster.dictId}](const Referee& fight) {
      const auto settled = Settle(server, fight, Rewards(kind));
      server.Push(msg::SCSceneBattleResult{.dropItems = settled.dropItems, .raidSettleInfo = settled});
      if (fight.Winner() != 0) return;
      CountHunt(hunted, settled.dropItems);
      TasksOf(server).Note(msg::TargetType::KILL_MONSTER, kind);
    };
    const int waves = monster.dictId % 2 == 0 ? 2 : 1;  // every other kind calls for help
    StartFight(server, {.foes = Monsters(waves), .ended = ended});
    return msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy};
  });
}};
}
