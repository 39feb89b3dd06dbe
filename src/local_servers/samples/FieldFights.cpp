/*
 * Decides what happens when the player attacks something in the open world: a fight that belongs
 * to the object itself, a fight with another captain, or a fight with a monster. Monster fights
 * are either shown or, while the player hunts automatically, fought out unseen a little later.
 * Both ways end in the same closure, which settles the loot, pushes the result and, after a win,
 * brings the day's counts up to date.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "tables/TableSceneMonster.h"

namespace sample::field_fights {
struct Hunter {
  bool huntsByItself = false;
  int killings = 0;  // of other captains
};

// Little, as they fall every few seconds, and only so many a day. Now and then one leaves a box behind.
static Things Loot(const msg::SCSceneGetBotInfo& hunted) {
  constexpr int herb = 212001, plank = 211002, beforeABox = 4;
  if (hunted.killMonsterCount >= hunted.killMonsterCountMax) return {};
  Things loot{Money(msg::ItemBaseType::COIN2, 150), Item(herb)};
  // The present kill isn't counted yet, hence the one that is added. With 39 kills so far, this is
  // the 40th and leaves a box.
  if ((hunted.killMonsterCount + 1) % beforeABox == 0) loot.push_back(Item(plank, 5));
  return loot;
}

static void CountHunt(msg::SCSceneGetBotInfo& hunted, const msg::RaidSettleInfo& settled) {
  // Has to match Loot, which gives two things without a box and three with one.
  constexpr size_t withoutBox = 2;
  ++hunted.killMonsterCount;
  hunted.gainTreasureCount += settled.dropItems.size() > withoutBox;
  hunted.gainExp += settled.heroShouldAddExp;
  // Relies on Loot putting the coins first. Past the daily limit there is no loot, but the kill
  // above still counts.
  if (!settled.dropItems.empty()) hunted.gainGold += settled.dropItems[0]->num;
}

// Whoever has grown as high as they are wins. Every other kind calls for help.
static Side FoesOf(const Side& own, int kind, int beatenToday) {
  // The product is taken before the division, so a level of 45 becomes 25.
  const auto& row = Needed(tableSceneMonsterDao.GetById(kind));
  return Band(FoeNamed(row.name), LevelAgainst(own, row.level * 5 / 9), kind % 2 == 0 ? 2 : 1, beatenToday);
}

static void FightMonster(GameServer& server, msg::SCSceneGetBotInfo& hunted, int kind, bool isUnseen) {
  // Runs after this function has returned, so kind and isUnseen are copied, while the server and
  // the kept counts are referred to.
  const auto ended = [&server, &hunted, kind, isUnseen](const Referee& fight) {
    const auto settled = Settle(server, fight, Loot(hunted));
    server.Push(msg::SCSceneBattleResult{settled.dropItems, settled, isUnseen});
    // Side 0 is the player's own. After a defeat the result is still pushed, but no count changes
    // and no task moves on.
    if (fight.Winner() != 0) return;
    CountHunt(hunted, settled);
    server.Push(hunted);
    TasksOf(server).Note(msg::TargetType::KILL_MONSTER, kind);
  };
  if (!isUnseen)
    return StartFight(server, {.foes = FoesOf(OwnSide(server), kind, hunted.killMonsterCount), .ended = ended});
  constexpr double seconds = 2;
  // The player's side and the number of kills are read when the time has come, not when the attack
  // is asked for, so changes in between are taken into account.
  WorldOf(server).Later(seconds, [&server, &hunted, kind, ended] {
    const Side own = OwnSide(server);
    Referee fight(own, FoesOf(own, kind, hunted.killMonsterCount), ++server.Shared<Fights>().count);
    fight.FightToTheEnd();
    ended(fight);
  });
}

static int FightCaptain(GameServer& server, Hunter& hunter, int which) {
  return FightRival(server, which, msg::RoomType::FieldPvP, [&](bool isWon) {
    if (isWon) server.Push(msg::SCSyncKillPlayerInfo{++hunter.killings});
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& hunter = server.KeepForNow(Hunter());
  auto& hunted = server.Keep(
      msg::SCSceneGetBotInfo{Past(server, 37), 200, Past(server, 4), 50, Past(server, 18400), Past(server, 5200)},
      ForToday);
  server.Show([&](const msg::CSSceneGetBotInfo&) { return hunted; });
  server.Answer([&](const msg::CSSceneBot& asked) {
    hunter.huntsByItself = asked.begin;
    return msg::SCSceneBot{.isBot = asked.begin};
  });
  server.Answer([&](const msg::CSScenePreBattle& asked) -> Message {
    if (server.Shared<Fights>().isRunning) throw Refusal{"You are in a fight already."};
    // Objects with a fight of their own come first, whatever their kind; the handling by kind
    // below is for the rest.
    auto& own = WorldOf(server).fights;
    if (const auto fight = own.find(asked.guid); fight != own.end())
      return msg::SCScenePreBattle{.fightType = fight->second()};
    const msg::SceneObject& attacked = WorldOf(server).ObjectOf(asked.guid);
    if (attacked.type == World::PlayerKind)
      return msg::SCScenePreBattle{.fightType = FightCaptain(server, hunter, WhichOther(asked.guid))};
    const auto monster = World::DetailOf<msg::SceneMonsterObjectDetail>(attacked);
    FightMonster(server, hunted, monster.dictId, hunter.huntsByItself);
    // An unseen fight gets an empty message, as its result is pushed about two seconds later.
    return hunter.huntsByItself ? Message() : Message(msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy});
  });
}};
}
