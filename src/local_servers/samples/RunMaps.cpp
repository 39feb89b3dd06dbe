/*
 * A run map in which the player walks about, fights groups and opens chests. One kept Copy holds
 * the progress: entering resets it, a won fight adds to the beaten groups, and a chest adds to the
 * opened ones. After each fight and each chest the same check is made, and once every group and
 * chest of the cove is done, the settlement is pushed and the task noted.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/raid.h"
#include "tables/ItemStrings.h"
#include "tables/TableRaidRunMap.h"
#include "tables/TableRaidRunMapBox.h"
#include "tables/TableRaidRunMapEnemyGroup.h"

namespace sample::run_maps {
constexpr int cove = 1, hiddenShip = 101;

// The run map that the player is in.
struct Copy {
  // Ids of groups and chests. As these are sets, doing the same one twice doesn't bring the end
  // nearer.
  std::set<int> beaten{}, opened{};
  int health = 100;
  msg::Ref<msg::PlayerFormation> crew{};  // else the player's usual one
  // It outlasts a new entry, so a chest pays out only once, however often the map is run.
  std::set<int> emptied{};                // whatever else begins anew

  static auto Groups() { return All(tableRaidRunMapEnemyGroupDao, &TableRaidRunMapEnemyGroup::episodeId, cove); }
  static auto Boxes() { return All(tableRaidRunMapBoxDao, &TableRaidRunMapBox::episodeId, cove); }
  bool IsOver() const { return beaten.size() == Groups().size() && opened.size() == Boxes().size(); }
  msg::RaidCopyData Data() const {
    msg::RaidCopyData data;
    // The client is told of the groups that still stand, not of the beaten ones.
    for (const auto* group : Groups()) {
      if (!beaten.contains(group->groupId)) data.monsters.push_back(group->groupId);
    }
    return data;
  }
  msg::SCGetRunMapRaidConditions Conditions() const {
    // Three of four chests opened gives 3, 4 and false. The condition is met only when both
    // numbers agree.
    const auto told = [](int condition, size_t done, size_t all) {
      return msg::MainRaidContidion{condition, static_cast<int>(done), static_cast<int>(all), done == all};
    };
    return {{told(msg::WinCondition::KillAllMonster, beaten.size(), Groups().size()),
             told(msg::WinCondition::GetAllBox, opened.size(), Boxes().size())}};
  }
};

static Side CrewOf(GameServer& server, const Copy& copy) {
  return copy.crew ? SideOf(server, copy.crew->formationItems) : OwnSide(server);
}

static void EndWhenOver(GameServer& server, const Copy& copy) {
  if (!copy.IsOver()) return;
  Things found = Rewards(hiddenShip, 3);  // and what the page names before
  std::ranges::copy(
      CommonMethod::ParseItemBase(FieldOr(tableRaidRunMapDao.GetById(cove), &TableRaidRunMap::dropShowItems, "")),
      std::back_inserter(found));
  // The map can be finished again, but its treasure is limited to once a day.
  const TimesADay treasure{server, "the hidden ship in the cove", 1};
  if (treasure.Left() < 1) WorldOf(server).TellOnArrival("The hidden ship has no more treasure for you today.");
  server.PushAfterReply(msg::SCRunMapRaidSettle{Sweep(server, treasure.Pay(found), CrewOf(server, copy)), 1});
  // The task is noted at each finish, even when there was no treasure left.
  TasksOf(server).Note(msg::TargetType::PASS_RAID_FIRST, hiddenShip);
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& copy = server.Keep(Copy());
  server.Answer([&](const msg::CSEnterRunMapRaid& asked) {
    // This empties beaten and opened and sets health back to 100. The new value is complete before
    // it is assigned, so emptied can be moved out of the very object that is replaced.
    copy = {.crew = asked.formation, .emptied = std::move(copy.emptied)};
    WorldOf(server).Leave();  // nobody is told of who strolls about in the town
    return msg::SCEnterRunMapRaid{.runMapId = cove, .raidData = copy.Data()};
  });
  server.Show([&](const msg::CSGetRunMapRaidConditions&) { return copy.Conditions(); });
  server.Answer([&](const msg::CSOpenRunMapRaidBox& asked) {
    if (!tableRaidRunMapBoxDao.GetById(asked.boxId)) throw Refusal{"There is no such chest."};
    copy.opened.insert(asked.boxId);
    // Queued ahead of the settlement that EndWhenOver may add.
    server.PushAfterReply(copy.Conditions());
    EndWhenOver(server, copy);
    // The second part of the result is true only if the id is new. A chest emptied in an earlier
    // run still counts as opened but gives nothing.
    const bool isFull = copy.emptied.insert(asked.boxId).second;
    return msg::SCOpenRunMapRaidBox{isFull ? me.Give(Rewards(asked.boxId, 2)) : Things(), asked.boxId};
  });
  server.Answer([&](const msg::CSRaidHpChange& asked) {
    // The sign of the change doesn't matter, it is always a loss: 100 with -30 or 30 leaves 70,
    // and it stops at 0.
    copy.health = std::max(copy.health - std::abs(asked.changeHp), 0);
    return msg::SCRaidHpChange{copy.health};
  });
  server.Answer([&](const msg::CSRunMapRaidEnterFight& asked) {
    // The group is copied because the request is gone by the time the fight ends.
    const auto ended = [&, group = int{asked.emenyGroupId}](const Referee& fight) {
      if (fight.Winner() == 0) copy.beaten.insert(group);
      // A lost fight reports 0, but the kept health stays as it was, and the group can be fought
      // again.
      const int left = fight.Winner() == 0 ? copy.health : 0;
      server.Push(msg::SCRunMapRaidFightFinish{group, left, copy.Data()});
      EndWhenOver(server, copy);
    };
    const auto* group = tableRaidRunMapEnemyGroupDao.GetById(asked.emenyGroupId);
    if (!group) throw Refusal{"Nobody stands there."};
    Side own = CrewOf(server, copy);
    // The crew starts without anger until a first group is beaten, then with 70 in every fight.
    for (Fighter& fighter : own.waves[0]) fighter.anger = copy.beaten.empty() ? 0 : 70;  // of the last fight
    const int power = 5 * FieldOr(tableRaidRunMapDao.GetById(cove), &TableRaidRunMap::fightPoint, 0);
    Side foes = Band(group->modelId, LevelAgainst(own, LevelOfCrew(power)));
    constexpr double gentle = 0.5;  // here one learns to fight by hand, and that may take a while
    // Half the might and, by dividing by 0.5, twice the toughness: the foes hit softly but last
    // longer.
    for (Fighter& foe : foes.waves[0]) foe.might *= gentle, foe.toughness /= gentle;
    StartFight(server, {.foes = foes,
                        .ended = ended,
                        .own = own,
                        .ground = group->fightSceneId,
                        .roomType = msg::RoomType::Main_Copy});
    return msg::SCRunMapRaidEnterFight{};
  });
}};
}
