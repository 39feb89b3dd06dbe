/*
 * Lets the player gather resources, haul things out of the sea and open chests, each of which can
 * take a while. Gathering and chests run through one Work, so only one of them goes on at a time,
 * and breaking off or starting anew cancels the one before. Hauling runs beside it on its own
 * timer, with a set of guids that keeps a thing from being hauled twice at once. Objects carry
 * their state as encoded detail, which is read, changed and written back.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/SeaFinds.h"
#include "local_servers/state/Skills.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/crafting.h"
#include "tables/ItemStrings.h"
#include "tables/TableSceneResource.h"
#include "tables/TableSceneResourceDetail.h"

namespace sample::gathering {
using State = msg::SceneObjectState;
constexpr int plank = 211002, herb = 212001;

// What the player does for a while, unless they break it off.
struct Work {
  World& world;
  // Goes up at each start and end, and so tells a timer whether its work is still the current one.
  // Begin makes it 1; if End then makes it 2, the timer that remembers 1 does nothing.
  int begun = 0;

  void Begin(State state, std::string data, int seconds, std::function<void()> reward) {
    world.SetOwnState(state, std::move(data));
    // The timer holds a pointer to this Work, which must stay at its address while one is pending.
    // Raising the number here also cancels older work that has not finished yet.
    world.Later(seconds, [this, reward, which = ++begun] {
      if (which != begun) return;
      reward();
      End();
    });
  }
  void End() {
    ++begun;
    world.SetOwnState(State::STATE_STAND);
  }
};

static void SetProperty(GameServer& server, int64_t guid, msg::SceneProType type, int value) {
  server.Push(msg::SCSceneProUpdate{.guid = guid, .pros = {msg::ScenePro{.proType = type, .intValue = value}}});
}

static void WearOut(GameServer& server, int64_t guid, const TableSceneResourceDetail& row) {
  World& world = WorldOf(server);
  msg::SceneObject& resource = world.objects.at(guid);
  auto detail = World::DetailOf<msg::SceneResourceObjectDetail>(resource);
  // The client is told the count that was reached, before it goes back to 0 for the resource that
  // grows anew. With row.times at 3, the third time sends 3, stores 0 and removes the resource.
  SetProperty(server, guid, msg::SceneProType::SCENE_GATHER_NUM, ++detail.gatheredTimes);
  const bool isEmpty = detail.gatheredTimes >= row.times;
  if (isEmpty) detail.gatheredTimes = 0;
  resource.extCustom->data = Codec::Write(detail);
  if (!isEmpty) return;
  // grown is a copy, and it has to be made before Remove, because resource refers to the entry in
  // world.objects. After refreshTime it is put back under the same guid and shown again.
  world.Later(row.refreshTime, [&server, &world, grown = resource] {
    server.Push(msg::SCSceneObjectAppear{.infos = {world.objects[grown.guid] = grown}});
  });
  world.Remove(guid);
}

// What floats in the open sea is hauled aboard.
static void Haul(GameServer& server, std::set<int64_t>& hauled, int64_t guid, const TableSceneResourceDetail& row) {
  if (hauled.contains(guid)) throw Refusal{"The crew is busy with it."};
  server.Shared<SeaFinds>().find(row);
  // Marks the thing until the timer is done. Hauling does not go through Work, so the player's
  // state stays as it is and a cancel does not stop it.
  hauled.insert(guid);
  constexpr int castaway = 6;  // who has something to say first
  // row is held by reference until the timer runs, so it has to be one that lasts that long.
  WorldOf(server).Later(row.type == castaway ? 20 : 7, [&, guid] {
    hauled.erase(guid);
    WearOut(server, guid, row);
  });
}

static void Gather(GameServer& server, Work& work, int64_t guid, const TableSceneResourceDetail& row) {
  auto& me = PlayerOf(server);
  auto& skills = SkillsOf(server);
  // The energy is paid at the start, and breaking off gives none of it back.
  me.Take(Money(msg::ItemBaseType::ENERGY, row.costEnergy));
  const msg::SceneObjectGatherData data{row.keepTime * 1000, guid, skills.byType[row.type].level, row.addExp};
  work.Begin(State::STATE_GATHER, Codec::Write(data), row.keepTime, [&, guid] {
    // Felling gives planks, and any other kind that comes here gives herbs. WearOut comes last, as
    // it may take the resource out of the world.
    const bool isWood = row.type == msg::LifeSkillType::LIFE_SKILL_FELLING;
    server.Push(msg::SCSceneGatherResult{me.Give(Item(isWood ? plank : herb)), skills.Practise(row.type, row.addExp)});
    TasksOf(server).Note(msg::TargetType::COLLECT_ITEM, isWood ? plank : herb);
    WearOut(server, guid, row);
  });
}

static void ServeSkills(GameServer& server) {
  auto& skills = SkillsOf(server);
  server.Show([&](const msg::CSLifeInfo&) {
    msg::SCLifeInfo life;
    for (const auto& [type, skill] : skills.byType) life.lifeSkills.push_back(skill);
    return life;
  });
  server.Answer(
      [&](const msg::CSSkillLevelUp& asked) { return msg::SCSkillLevelUp{skills.Advance(server, asked.skillType)}; });
}

static void ServeResources(GameServer& server, Work& work) {
  World& world = WorldOf(server);
  auto& hauled = server.KeepForNow(std::set<int64_t>());  // what is on its way aboard, and still in sight
  // Marks left from before would keep a thing busy for good, so each entry starts without them.
  world.atEntry.push_back([&] { hauled.clear(); });
  server.Answer([&](const msg::CSSceneGather& asked) {
    const auto detail = World::DetailOf<msg::SceneResourceObjectDetail>(world.ObjectOf(asked.guid));
    const auto* row = tableSceneResourceDetailDao.GetById(detail.dictId);
    if (!row) throw Refusal{"There is nothing to gather."};
    // Types 5 to 8 are hauled and the others gathered. Either way nothing is returned here; what
    // comes of it is pushed when the time is up.
    const bool isAtSea = row->type >= 5 && row->type <= 8;
    if (isAtSea) return Haul(server, hauled, asked.guid, *row);
    Gather(server, work, asked.guid, *row);
  });
  server.Answer([&](const msg::CSSceneGameGather& asked) {
    const auto found = world.objects.find(asked.guid);
    if (found == world.objects.end()) return;  // only a try
    const auto detail = World::DetailOf<msg::SceneResourceObjectDetail>(found->second);
    const auto* spot = tableSceneResourceDao.GetById(detail.resourceId);
    const auto* row = tableSceneResourceDetailDao.GetById(detail.dictId);
    if (!spot || !row || asked.decideCount < 0) throw Refusal{"There is nothing to gather."};
    auto& me = PlayerOf(server);
    me.Take(Money(msg::ItemBaseType::ENERGY, row->costEnergy));
    // A decideCount of 0 earns the first reward and 2 the first three. take stops at the end of
    // the list if there are fewer.
    for (const auto reward : spot->miniGameRewards | std::views::take(asked.decideCount + 1))
      me.Give(CommonMethod::ParseItemBase(reward));
    WearOut(server, asked.guid, *row);
  });
}

// Counts by dictId and not by guid, so chests with the same dictId share one filling a day.
static TimesADay Fillings(GameServer& server, int chestId) { return {server, fmt::format("chest {}", chestId), 1}; }

// A chest stands open for as long as it is empty.
static void ShowChests(GameServer& server) {
  World& world = WorldOf(server);
  for (auto& [guid, object] : world.objects) {
    if (object.type != World::InteractiveKind) continue;
    auto detail = World::DetailOf<msg::SceneInteractiveObjectDetail>(object);
    // Becomes 1 for a chest that has been emptied today and 0 for one that is still full.
    detail.state = Fillings(server, detail.dictId).Left() < 1;
    object.extCustom->data = Codec::Write(detail);
    // The object's data is brought up to date in any case, but a push is sent only once the world
    // has been entered.
    if (world.IsEntered()) SetProperty(server, guid, msg::SceneProType::INTERACTIVE_OBJ_STATE, detail.state);
  }
}

static void ServeChests(GameServer& server, Work& work) {
  WorldOf(server).atEntry.push_back([&] { ShowChests(server); });
  server.EachDay([&] { ShowChests(server); });
  server.Answer([&](const msg::CSSceneOpenChest& asked) {
    constexpr int seconds = 2;
    const auto data = Codec::Write(msg::SceneObjectOpenChestData{seconds * 1000});
    const auto& chest = WorldOf(server).ObjectOf(asked.guid);
    const int chestId = World::DetailOf<msg::SceneInteractiveObjectDetail>(chest).dictId;
    work.Begin(State::STATE_OPEN_CHEST, data, seconds, [&, chestId] {
      using enum msg::OpenChestResultTypeEnum;
      // The filling is used up only now, when the time is over, so breaking off leaves the chest
      // full.
      const auto found = PlayerOf(server).Give(Fillings(server, chestId).Pay(Rewards(1, 2)));
      server.Push(msg::SCSceneOpenChestResult{found.empty() ? RESULT_EMPTY : RESULT_REWARD, found});
      ShowChests(server);
    });
  });
}

static SampleReplies entry{[](GameServer& server) {
  // Kept by the server and not as a local variable, because handlers and timers refer to it after
  // this function has returned.
  Work& work = server.KeepForNow(Work{WorldOf(server)});
  ServeSkills(server);
  ServeResources(server, work);
  ServeChests(server, work);
  server.Answer([&](const msg::CSSceneCancelState& asked) {
    // Only these two states belong to Work; a request to cancel another one changes nothing here.
    if (asked.stateType == State::STATE_GATHER || asked.stateType == State::STATE_OPEN_CHEST) work.End();
  });
  server.Show([](const msg::CSSceneClickObject& asked) { return msg::SCSceneClickObject{asked.guid}; });
}};
}
