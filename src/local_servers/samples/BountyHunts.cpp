#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Talks.h"
#include "local_servers/state/World.h"
#include "protocol/bounty_and_prison.h"
#include "queries/TableRefreshCostBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableBountyHuntChat.h"
#include "tables/TableConfig.h"

// Whom the player hunts waits on Palm Shore. Whoever has a price on them by the player is soon led through the harbour.
namespace sample::bounty_hunts {
using enum msg::BountyHuntState;
using Person = msg::Ref<msg::BountyHuntWantedPerson>;
constexpr int shore = 2001, nobody = -1, surrender = 1001702;
const msg::FPoint3 hidingPlace{.x = 55, .z = 52}, atTheConstable{.x = 90, .z = 43};

struct WayToPrison {
  int sceneId;
  std::vector<msg::FPoint3> stops;
};
const WayToPrison waysToPrison[] = {
    {shore, {{.x = 48, .z = 46}, {.x = 41, .z = 40}, {.x = 34, .z = 33}}},
    {World::firstScene, {{.x = 102, .z = 46}, {.x = 106, .z = 53}, {.x = 101, .z = 64}, {.x = 100, .z = 86}}}};

// A way to prison that the player takes part in.
struct Convoy {
  int partner = nobody;  // which of the others
  bool isLed = false;    // the player is the prisoner
};

struct Hunts {
  std::vector<Person> wanted, accepted;
  std::map<int, bool> grudges{{4, false}, {6, false}, {9, false}, {12, false}, {15, false}};  // who, and a price is set
  int asked = 0, accepts = 0, releases = 0;
  int arrested = nobody;  // until the player has decided
  Convoy convoy;
  std::vector<int> ledByOthers;  // whom the player has set a price on

  auto Saved() { return std::tie(accepted, grudges, asked, accepts, releases, ledByOthers); }
};

static Person Wanted(int which, int worth) {
  constexpr int64_t hour = 3'600'000, day = 24 * hour;
  return msg::BountyHuntWantedPerson{.bountyHuntPersonId = 9000 + which,
                                     .endTime = (Now() / day + 1) * day + which % 12 * hour,
                                     .worth = worth,
                                     .playerInfo = Other(which),
                                     .sceneId = -1,
                                     .createrName = Other(which + 7).nickName};
}

static Person HuntFor(const Hunts& hunts, int which) {
  return Find(hunts.accepted, &msg::BountyHuntWantedPerson::bountyHuntPersonId, 9000 + which);
}

static void Offer(Hunts& hunts) {
  hunts.wanted.clear();
  for (int i = 0; i < 6; ++i) {
    const int which = 18 + (hunts.asked * 5 + i * 2) % 16;  // none that only the strongest could arrest
    const Person accepted = HuntFor(hunts, which);
    hunts.wanted.push_back(accepted ? accepted : Wanted(which, 80'000 - i * 12'000));
  }
}

static void Finish(GameServer& server, Hunts& hunts, int which, int state) {
  if (const Person hunt = HuntFor(hunts, which)) {
    hunt->state = state;
    hunt->sceneId = -1;
    if (state == FINISH) PlayerOf(server).Give(Money(msg::ItemBaseType::COIN2, hunt->worth));
    server.Push(msg::SCUpdateAcceptedBountyHuntPerson{hunt});
  }
}

static void EndConvoy(GameServer& server, Hunts& hunts, bool isSuccess) {
  World& world = WorldOf(server);
  const Convoy convoy = std::exchange(hunts.convoy, {});
  if (convoy.partner == nobody) return;
  world.ownState.reset();
  world.follower = 0;
  world.SetOwnState(msg::SceneObjectState::STATE_STAND);
  world.Remove(Other(convoy.partner).playerId);
  server.Push(msg::SCPlayerConvoyEnd{.isBeConvoy = convoy.isLed, .convoySuccess = isSuccess});
  if (!convoy.isLed) return Finish(server, hunts, convoy.partner, isSuccess ? FINISH : FAIL);
  if (!isSuccess) return;
  world.lockUp();
  server.Push(msg::SCTransferSceneImmediately{});
}

static std::string LeadingState(int64_t prisoner) { return Codec::Write(msg::SceneObjectConvoyData{prisoner}); }
static std::string LedState(int64_t hunter) { return Codec::Write(msg::SceneObjectBeConvoyData{.convoyGuid = hunter}); }

// Both go on from stop to stop, and rest there for some words. After the last one the constable takes over.
static void WalkOn(GameServer& server, Hunts& hunts, size_t stop = 0) {
  constexpr float pace = 5, rest = 6;
  if (hunts.convoy.partner == nobody) return;
  World& world = WorldOf(server);
  const auto* way = std::ranges::find(waysToPrison, world.sceneId, &WayToPrison::sceneId);
  if (way == std::end(waysToPrison) || stop == way->stops.size()) return EndConvoy(server, hunts, true);
  const msg::FPoint3 from = *world.Self().pos, to = way->stops[stop];
  const int64_t self = PlayerOf(server).info.playerId;
  server.Push(msg::SCSceneObjectMove{
      .time = Now(), .infos = {msg::SceneObjectMove{.type = World::PlayerKind, .guid = self, .posDst = to}}});
  world.MoveTo(to);
  const float seconds = std::hypot(to.x - from.x, to.z - from.z) / pace + rest;
  world.Later(seconds, [&, stop] { WalkOn(server, hunts, stop + 1); });
}

// The partner walks beside the player until both are there, also through other scenes.
static void Accompany(GameServer& server, Hunts& hunts) {
  using enum msg::SceneObjectState;
  World& world = WorldOf(server);
  const int64_t self = PlayerOf(server).info.playerId, partner = Other(hunts.convoy.partner).playerId;
  const bool isLed = hunts.convoy.isLed;
  msg::FPoint3 where = *world.Self().pos;
  where.x -= 1.5f;
  msg::SceneObject object = world.Captain(Other(hunts.convoy.partner), where);
  object.extCustom->stateData = isLed ? msg::SceneObjectStateData{partner, STATE_CONVOY, LeadingState(self)}
                                      : msg::SceneObjectStateData{partner, STATE_BE_CONVOY, LedState(self)};
  world.Add(std::move(object));
  world.follower = partner;
  world.ownState = isLed ? msg::SceneObjectStateData{self, STATE_BE_CONVOY, LedState(partner)}
                         : msg::SceneObjectStateData{self, STATE_CONVOY, LeadingState(partner)};
  if (world.IsEntered()) world.SetOwnState(world.ownState->stateType, world.ownState->stateData);
  world.Later(3, [&] { WalkOn(server, hunts); });
}

static void BeginConvoy(GameServer& server, Hunts& hunts, const Convoy& convoy) {
  hunts.convoy = convoy;
  Accompany(server, hunts);
  server.Push(msg::SCPlayerConvoyStart{convoy.isLed});
}

// Whoever wins finds the other at their feet, back in the scene.
static void Arrest(GameServer& server, Hunts& hunts, int which) {
  constexpr int secondsToDecide = 15;
  hunts.arrested = which;
  if (const Person hunt = HuntFor(hunts, which)) {  // nobody is after them any more
    hunt->sceneId = -1;
    server.Push(msg::SCUpdateAcceptedBountyHuntPerson{hunt});
  }
  WorldOf(server).ownState = msg::SceneObjectStateData{
      PlayerOf(server).info.playerId, msg::SceneObjectState::STATE_ARREST,
      Codec::Write(msg::SceneObjectArrestData{secondsToDecide, Other(which).playerId, Other(which).nickName})};
}

static msg::FPoint3 HidingPlaceOf(const Hunts& hunts, int which) {
  const auto aside =
      static_cast<float>(3 * (std::ranges::find(hunts.accepted, HuntFor(hunts, which)) - hunts.accepted.begin()));
  return {.x = hidingPlace.x + aside, .z = hidingPlace.z + aside};
}

static void FillShore(GameServer& server, Hunts& hunts) {
  World& world = WorldOf(server);
  for (const Person& hunt : hunts.accepted) {
    const int which = static_cast<int>(hunt->bountyHuntPersonId - 9000);
    if (hunt->state != DOING || which == hunts.convoy.partner) continue;
    world.Add(world.Captain(*hunt->playerInfo, HidingPlaceOf(hunts, which), true));
    if (which == hunts.arrested) {
      world.SetState(hunt->playerInfo->playerId, msg::SceneObjectState::STATE_BE_ARRESTED);
      continue;
    }
    world.fights[hunt->playerInfo->playerId] = [&server, &hunts, which] {
      return FightRival(server, which, msg::RoomType::FieldPvP, [&server, &hunts, which](bool isWon) {
        if (isWon) Arrest(server, hunts, which);
      });
    };
  }
}

static void LeadThroughTheHarbour(GameServer& server, int which, size_t place) {
  using enum msg::SceneObjectState;
  World& world = WorldOf(server);
  const auto hunter = Other(which + 20), prisoner = Other(which);
  const float x = atTheConstable.x + 4 * static_cast<float>(place);
  msg::SceneObject leads = world.Captain(hunter, {.x = x, .z = atTheConstable.z});
  msg::SceneObject isLed = world.Captain(prisoner, {.x = x + 1.5f, .z = atTheConstable.z}, true);
  leads.extCustom->stateData =
      msg::SceneObjectStateData{hunter.playerId, STATE_CONVOY, LeadingState(prisoner.playerId)};
  isLed.extCustom->stateData = msg::SceneObjectStateData{prisoner.playerId, STATE_BE_CONVOY, LedState(hunter.playerId)};
  world.Add(std::move(leads));
  world.Add(std::move(isLed));
}

static void ServeWanted(GameServer& server, Hunts& hunts) {
  server.Show([&](const msg::CSBountyHuntPersonList&) {
    return msg::SCBountyHuntPersonList{hunts.wanted, hunts.accepts, hunts.asked};
  });
  server.Answer([&](const msg::CSRefreshBountyHuntPersonList&) {
    constexpr int ofHunts = 2, dearest = 12;
    if (const int paid = hunts.asked++ - TableConfig::bountyhuntRefreshLimit; paid >= 0) {
      const auto* row =
          &Needed(First(TableRefreshCostBlo::GetRefreshCostByTwoIndex(std::min(paid + 1, dearest), ofHunts)));
      PlayerOf(server).Take(CommonMethod::ParseItemBaseOne(row->cost));
    }
    Offer(hunts);
    return msg::SCRefreshBountyHuntPersonList{hunts.wanted, hunts.accepts, hunts.asked};
  });
  server.Answer([&](const msg::CSAcceptBountyHuntPerson& asked) {
    constexpr int most = 5;
    const Person hunt = Find(hunts.wanted, &msg::BountyHuntWantedPerson::bountyHuntPersonId, asked.bountyHuntPersonId);
    if (!hunt || hunt->state != CAN_CLIAM) throw Refusal{"Somebody else was quicker."};
    TimesADay(server, hunts.accepts, most).Use();
    hunt->state = DOING;
    hunt->sceneId = shore;
    hunts.accepted.push_back(hunt);
    server.PushAfterReply(msg::SCUpdateAcceptedBountyHuntPerson{hunt});
    return msg::SCAcceptBountyHuntPerson{hunt->bountyHuntPersonId, hunts.accepts};
  });
}

static void ServeAccepted(GameServer& server, Hunts& hunts) {
  server.Show(
      [&](const msg::CSAcceptedBountyHuntPersonList&) { return msg::SCAcceptedBountyHuntPersonList{hunts.accepted}; });
  server.Show([&](const msg::CSGetHumanActiveLineInfo& asked) {
    auto besideThem = HidingPlaceOf(hunts, WhichOther(asked.playerId));
    besideThem.x -= 1.5f;
    return msg::SCGetHumanActiveLineInfo{asked.playerId, shore, WorldOf(server).lineId, besideThem};
  });
}

static void ServeGrudges(GameServer& server, Hunts& hunts) {
  server.Answer([&](const msg::CSBountyHuntHatePersons&) {
    msg::SCBountyHuntHatePersons all{.releseCount = hunts.releases};
    for (const auto& [which, isHunted] : hunts.grudges)
      all.list.push_back(msg::BountyHuntHatePerson{Other(which), 10 + which * 7 % 40, isHunted});
    return all;
  });
  server.Answer([&](const msg::CSReleaseBountyHunt& asked) {
    const auto grudge = hunts.grudges.find(WhichOther(asked.playerId));
    if (grudge == hunts.grudges.end() || grudge->second) throw Refusal{"They are hunted already."};
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN2, asked.worth));
    grudge->second = true;
    WorldOf(server).Later(6, [&, which = grudge->first] {
      if (WorldOf(server).sceneId == World::firstScene) LeadThroughTheHarbour(server, which, hunts.ledByOthers.size());
      hunts.ledByOthers.push_back(which);
    });
    return msg::SCReleaseBountyHunt{++hunts.releases};
  });
}

static void ServeConvoys(GameServer& server, Hunts& hunts) {
  server.Answer([&](const msg::CSConfirmArrest& asked) {
    const int which = std::exchange(hunts.arrested, nobody);
    if (which == nobody) return Message();
    World& world = WorldOf(server);
    world.ownState.reset();
    if (world.objects.contains(Other(which).playerId)) world.Remove(Other(which).playerId);
    if (asked.state == 1) return BeginConvoy(server, hunts, {which}), Message();
    world.SetOwnState(msg::SceneObjectState::STATE_STAND);
    Finish(server, hunts, which, FAIL);
    return Message();
  });
  server.Answer([&](const msg::CSForgiveBeConvoyer&) { EndConvoy(server, hunts, false); });
  server.Answer([&](const msg::CSRescueEnterFight& asked) {
    const int which = WhichOther(asked.beRescuedId);
    if (!std::ranges::count(hunts.ledByOthers, which)) throw Refusal{"They are gone already."};
    FightRival(server, which + 20, msg::RoomType::RescueFight, [&, which](bool isWon) {
      server.Push(msg::SCRescueResult{isWon});
      if (!isWon) return;
      std::erase(hunts.ledByOthers, which);
      hunts.grudges[which] = false;
    });
    return msg::SCRescueEnterFight{};
  });
  server.Shared<Talks>().deeds[surrender] = [&] { BeginConvoy(server, hunts, {.partner = 21, .isLed = true}); };
  server.Answer([&](const msg::CSInviteRescue&) {  // a friend comes after a while
    if (hunts.convoy.isLed) WorldOf(server).Later(8, [&] { EndConvoy(server, hunts, false); });
    return Message();
  });
}

// The partner has an answer to everything.
static void ServeTalks(GameServer& server, Hunts& hunts) {
  const auto say = [&](int64_t who, std::string_view line) {
    server.Push(msg::SCSceneTriggerEvent{{msg::SceneEvent{who, "ON_SE_ConvoyChat", fmt::format("text:{}", line)}}});
  };
  server.Answer([&, say](const msg::CSSceneTriggerEvent& asked) {
    for (const auto& event : asked.events) {
      if (event->eventName != "ON_SE_ConvoyChat" || hunts.convoy.partner == nobody) continue;
      const std::string line = std::string(event->eventArgs).substr(std::string_view("text:").size());
      say(PlayerOf(server).info.playerId, line);
      const int starter = hunts.convoy.isLed ? 2001 : 1001;
      const auto* answer = Find(tableBountyHuntChatDao, &TableBountyHuntChat::text, line);
      const auto* other = Find(tableBountyHuntChatDao, &TableBountyHuntChat::chatType, starter);
      WorldOf(server).Later(2, [=, partner = Other(hunts.convoy.partner).playerId] {
        if (answer || other) say(partner, answer ? answer->replyText : other->text);
      });
    }
    return msg::SCSceneTriggerEvent{};
  });
}

// A price on somebody's head holds until then.
static void BeginTheDay(Hunts& hunts) {
  hunts.asked = hunts.accepts = hunts.releases = 0;
  for (auto& [which, isHunted] : hunts.grudges) isHunted = false;
  hunts.ledByOthers.clear();
}

static void Fill(GameServer& server, Hunts& hunts) {
  const int scene = WorldOf(server).sceneId;
  if (scene == shore) FillShore(server, hunts);
  for (size_t i = 0; scene == World::firstScene && i < hunts.ledByOthers.size(); ++i)
    LeadThroughTheHarbour(server, hunts.ledByOthers[i], i);
  if (hunts.convoy.partner != nobody) Accompany(server, hunts);
}

static SampleReplies entry{[](GameServer& server) {
  auto& hunts = server.Keep(Hunts());
  server.EachDay([&] { BeginTheDay(hunts); });
  std::erase_if(hunts.accepted, [](const Person& hunt) { return hunt->endTime < Now(); });
  for (const Person& hunt : hunts.accepted)
    if (hunt->state == DOING) hunt->sceneId = shore;  // also whom the player was about to arrest
  Offer(hunts);
  WorldOf(server).atEntry.push_back([&] { Fill(server, hunts); });
  ServeWanted(server, hunts);
  ServeAccepted(server, hunts);
  ServeGrudges(server, hunts);
  ServeConvoys(server, hunts);
  ServeTalks(server, hunts);
}};
}
