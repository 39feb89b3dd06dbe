/*
 * Runs the one fight that a player is in, from the line-up of both sides to the pay afterwards.
 * StartFight builds a Referee from a FightPlan and keeps it in the shared Fights; the client's
 * requests then go through Refer, which lets the referee act, pushes its news and, once it is
 * over, calls the plan's `ended`. FightAtOnce plays a whole fight in a single call, and Sweep pays
 * without one. Unfinished notes a fight that costs something to leave, which is charged at the
 * exit, at the next start or at the next login.
 */
#include "local_servers/fights/Fights.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Morale.h"
#include "local_servers/state/Skills.h"
#include "local_servers/state/Spells.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/scene.h"

namespace sample {
// The guid becomes the unit's uid in the referee; that is how Settle can tell later which heroes
// fought.
Side SideOf(GameServer& server, const std::vector<msg::Ref<msg::FormationItem>>& items) {
  Player& me = PlayerOf(server);
  Side side{me.info.playerId, me.info.nickName, {{}}};
  for (const auto& item : items) {
    const msg::Hero& hero = me.HeroOf(item->heroGuid);
    side.waves[0].push_back({.heroId = hero.heroId,
                             .level = hero.level,
                             .place = item->battlePos,
                             .guid = hero.guid,
                             .fashion = hero.fashionId,
                             .might = MightOf(me.PowerOf(hero), hero.level)});
  }
  return side;
}

Side OwnSide(GameServer& server) {
  const auto& formations = server.Shared<msg::SCGetFormationInfo>();
  const auto formation = At(formations.formationInfoList, formations.currentformationInfoIndex);
  if (!formation || formation->formationItems.empty()) throw Refusal{"Nobody is there to fight"};
  return SideOf(server, formation->formationItems);
}

// A mode that has kept no formation of this type falls back to OwnSide, and so to its Refusal
// where nobody is lined up.
Side SideOfMode(GameServer& server, int formationType) {
  const auto& kept = server.Shared<ModeFormations>().byType;
  const auto found = kept.find(formationType);
  const bool has = found != kept.end() && found->second && found->second->playerFormation;
  return has ? SideOf(server, found->second->playerFormation->formationItems) : OwnSide(server);
}

// fightPower belongs to the whole crew, hence MightOfCrew and not MightOf. Without guid and place,
// the referee hands out uids and free places itself.
Side Rivals(int which) {
  const auto rival = OtherWithCrew(which);
  Side side{rival.disPlay->playerId, rival.disPlay->nickName, {{}}};
  for (const auto& hero : rival.heroes) {
    side.waves[0].push_back({.heroId = hero->heroId,
                             .level = hero->level,
                             .might = MightOfCrew(double(rival.disPlay->fightPower), hero->level)});
  }
  return side;
}

// The captain has a level of their own, which the referee does not know.
static msg::FightRoom RoomOf(GameServer& server) {
  const msg::Player& captain = PlayerOf(server).info;
  // Room() builds its roles anew at each call, so the level written below does not reach the
  // referee. Without it the captain would show the highest level among their heroes.
  msg::FightRoom room = server.Shared<Fights>().Room();
  for (const auto& wave : room.leftRole) {
    for (const auto& role : wave->roles)
      if (role->pid == captain.playerId) role->level = captain.level;
  }
  return room;
}

// The reference points into the shared Fights and dangles as soon as another fight replaces the
// referee, so read it at once.
const Referee& FightAtOnce(GameServer& server, const Side& foes) {
  auto& fights = server.Shared<Fights>();
  fights.referee.emplace(OwnSide(server), foes, ++fights.count);
  // Taken before the first step: Room() shows the present state, and a replay has to start from
  // the untouched line-up.
  fights.beginning = RoomOf(server);
  fights.referee->FightToTheEnd();
  const Recording recording{fights.beginning, fights.referee->Records()};
  recording.Keep(server);
  recording.Push(server);
  server.Shared<Spells>().NoteFight();
  return *fights.referee;
}

// The skip handler counts here, and StartFight tells the client the number with each SCFightBegin.
struct Skips {
  static constexpr Span span = ForToday;
  int today = 0;
};

struct Unfinished {  // a fight that it costs something to leave
  int roomType = 0, which = 0;
};

// Answers whether there was one.
static bool LeaveUnfinished(GameServer& server) {
  // Emptied before the cost is charged, so that the same fight cannot be charged twice. A room
  // type without an entry in `left` costs nothing.
  const auto [roomType, which] = std::exchange(server.Shared<Unfinished>(), {});
  const auto& costs = server.Shared<Fights>().left;
  const auto cost = costs.find(roomType);
  if (cost == costs.end()) return false;
  cost->second(which);
  return true;
}

void StartFight(GameServer& server, FightPlan plan) {
  auto& fights = server.Shared<Fights>();
  // A fight still noted here is charged before the new one takes its place in Unfinished.
  LeaveUnfinished(server);
  ++fights.count;
  // The plan's ground goes before the foes' home, and the player's own fightMapId before both.
  if (plan.ground) plan.foes.ground = plan.ground;
  if (const int own = server.Shared<Figure>().fightMapId) plan.foes.ground = own;
  // The count was raised above, so without a seed of its own each fight gets a different one.
  fights.referee.emplace(plan.own ? *plan.own : OwnSide(server), plan.foes, plan.seed ? plan.seed : fights.count);
  fights.roomType = plan.roomType;
  // Needs the new referee and roomType, since Room() reads both.
  fights.beginning = RoomOf(server);
  fights.ended = std::move(plan.ended);
  fights.goesOn = std::move(plan.goesOn);
  fights.loaded = std::move(plan.loaded);
  fights.isRunning = true;
  if (fights.left.contains(plan.roomType)) server.Shared<Unfinished>() = {plan.roomType, plan.which};
  server.Shared<Spells>().NoteFight();
  const msg::SCFightBegin begin{fights.beginning, server.Shared<Skips>().today, 10};
  if (plan.isUnasked) {
    server.Push(begin);
  } else {
    server.PushAfterReply(begin);
  }
}

int FightRival(GameServer& server, int which, int roomType, std::function<void(bool isWon)> ended) {
  const TimesADay booty{server, "booty of other captains", 5};
  // The plan keeps this function until the fight is over, long after FightRival has returned, so
  // `which`, `ended` and `booty` are copied.
  const auto told = [&server, which, ended, booty](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    if (isWon && booty.Left() < 1) WorldOf(server).TellOnArrival("Other captains have no more booty for you today.");
    server.Push(msg::SCScenePvPBattleResult{
        .isWin = isWon,
        .mine = msg::ArenaFightPlayerData{PlayerOf(server).Display(), isWon},
        .other = msg::ArenaFightPlayerData{Other(which), !isWon},
        .dropItems = isWon ? PlayerOf(server).Give(booty.Pay(Rewards(which, 2))) : Things()});
    ended(isWon);
  };
  StartFight(server, {.foes = Rivals(which), .ended = told, .roomType = roomType});
  return roomType;
}

// Beginners have most to learn.
static int Learnt(const msg::Hero& hero, int experience) {
  // With 120 experience, a hero up to level 10 learns 120 * 30 / 10 = 360, one of level 20 gets
  // 180, and from level 30 on it is 120.
  constexpr int beginner = 10, seasoned = 30;
  return experience * seasoned / std::clamp<int>(hero.level, beginner, seasoned);
}

// Shared by Settle and Sweep. `fighters` may hold uids of foes as well, since only the player's
// own heroes are looked up in it.
static msg::RaidSettleInfo Pay(GameServer& server, const std::set<int64_t>& fighters, const Things& loot) {
  Player& me = PlayerOf(server);
  const int experience = server.Shared<Spells>().WithLuck(120);
  msg::RaidSettleInfo settled{.dropItems = me.Give(loot), .heroShouldAddExp = experience};
  settled.beforeLevel = settled.currentLevel = me.info.level;
  settled.beforeExp = me.info.exp;
  settled.currentExp = me.info.exp = me.info.exp + experience;
  me.Sync();
  for (const auto& hero : me.heroes) {
    if (!fighters.contains(hero->guid)) continue;
    // Teach changes this same hero, so the values before it must be copied first. Both lists get
    // one entry per hero and stay in step.
    settled.beforeHeroInfos.push_back(msg::RaidSettleHeroInfo{hero->heroId, hero->level, hero->exp});
    Teach(me, *hero, Learnt(*hero, experience));
    settled.currentHeroInfos.push_back(msg::RaidSettleHeroInfo{hero->heroId, hero->level, hero->exp});
  }
  return settled;
}

// "2,6": within six rounds. "3,1": with one hero lost at most. "12,30-3-112001": with that hero.
static bool IsMet(const Referee& fight, std::string_view condition) {
  enum Kind { Rounds = 2, Lost = 3, FightsAlong = 12 };
  // Only the first and the last number count: "12,30-3-112001" gives kind 12 and value 112001, and
  // what lies between is ignored.
  const auto parts = text::SplitAny(condition, ",-");
  const int kind = text::ParseOr(parts.front(), 0), value = text::ParseOr(parts.back(), 0);
  int lost = 0;
  bool isThere = false;
  for (const auto& unit : fight.Units()) {
    if (unit.hero.camp != 0) continue;
    lost += !unit.IsAlive();
    isThere |= unit.hero.heroId == value;
  }
  // A kind that is not known here counts as met. For FightsAlong it is enough that the hero was
  // enlisted, even if it has fallen since.
  return kind == Rounds ? fight.Round() <= value : kind == Lost ? lost <= value : kind != FightsAlong || isThere;
}

// Who won is not asked: a fight lost in round 4 would still meet "2,6". The order is that of the
// conditions.
std::vector<int> Stars(const Referee& fight, std::string_view conditions) {
  std::vector<int> stars;
  for (const auto condition : text::Split(conditions, ";")) stars.push_back(IsMet(fight, condition));
  return stars;
}

// A fight that was not won gives an empty settlement, and neither loot nor experience is handed
// out.
msg::RaidSettleInfo Settle(GameServer& server, const Referee& fight, const Things& loot) {
  if (fight.Winner() != 0) return {};
  std::set<int64_t> fighters;
  for (const auto& unit : fight.Units()) fighters.insert(unit.hero.uid);
  return Pay(server, fighters, loot);
}

msg::RaidSettleInfo Sweep(GameServer& server, const Things& loot, const std::optional<Side>& own) {
  std::set<int64_t> fighters;
  const Side side = own ? *own : OwnSide(server);
  // Only the first wave is paid, which is where SideOf puts all of the player's heroes.
  for (const Fighter& fighter : side.waves[0]) fighters.insert(fighter.guid);
  return Pay(server, fighters, loot);
}

// A star once earned stays. Kept {1, 0, 0} and earned {0, 1, 1} become {1, 1, 1}, and the answer
// is 3 - 1 = 2. The resize comes first, so that missing entries start as 0 and both lists have the
// same length.
int KeepStars(std::vector<int>& kept, const std::vector<int>& earned) {
  kept.resize(earned.size());
  const auto before = std::ranges::count(kept, 1);
  std::ranges::transform(kept, earned, kept.begin(), std::logical_or());
  return static_cast<int>(std::ranges::count(kept, 1) - before);
}

// Needs a referee, so call it only after a fight has been set up. The referee itself does not know
// the room type.
msg::FightRoom Fights::Room() const {
  msg::FightRoom room = referee->Room();
  room.roomType = roomType;
  return room;
}

void AnnounceRunningFight(GameServer& server) {
  const auto& fights = server.Shared<Fights>();
  const bool waitsForItsBoard = fights.roomType == msg::RoomType::WarChess;
  if (fights.isRunning && !waitsForItsBoard) server.Push(msg::SCFightReconnect{RoomOf(server)});
}

// What the referee does about a request is its whole answer.
template <class Request>
static void Refer(GameServer& server, auto act) {
  auto& fights = server.Shared<Fights>();
  server.Answer([&server, &fights, act](const Request& asked) {
    // A request that arrives after the end, or without a fight, changes nothing and gets an empty
    // answer.
    if (!fights.isRunning) return Message();
    act(*fights.referee, asked);
    // Stands between the act and the news, so a mode can still change the fight and have that told
    // along with the rest.
    if (fights.goesOn) fights.goesOn(*fights.referee);
    for (const Message& news : fights.referee->TakeNews()) server.Push(news);
    fights.isRunning = !fights.referee->IsOver();
    // Whoever has fought to the end owes nothing for leaving.
    if (!fights.isRunning) server.Shared<Unfinished>() = {};
    if (!fights.isRunning && fights.referee->Winner() != 0) LoseMorale(server);
    if (!fights.isRunning && fights.ended) fights.ended(*fights.referee);
    return Message();
  });
}

// By the next login a fight of the client before is over.
static void ServeLeaving(GameServer& server) {
  auto& fights = server.Shared<Fights>();
  server.Shared<Unfinished>();
  server.Answer([&](const msg::CSFightPlayerExit&) {
    // A second exit finds the flag down and does nothing. Neither LoseMorale nor `ended` is called
    // on this way out; only the cost in `left` is charged.
    if (!std::exchange(fights.isRunning, false)) return;
    fights.referee->GiveUp();
    LeaveUnfinished(server);
  });
  server.AtLogin([&] {
    // While the fight still runs, the player can come back to it, so nothing is charged yet.
    if (!fights.isRunning && LeaveUnfinished(server))
      WorldOf(server).TellOnArrival("You were gone in the middle of a fight. It counts as lost.");
  });
}

static SampleReplies fightsEntry{[](GameServer& server) {
  auto& fights = server.Shared<Fights>();
  auto& skips = server.Shared<Skips>();
  ServeLeaving(server);
  Refer<msg::CSFightLoadStatus>(server, [&](Referee& referee, const auto& asked) {
    // Reports of partial loading are passed over. Once the client is done, both sides are told as
    // complete, because the foes have no client that could report.
    if (!asked.progress || !asked.progress->isOver) return;
    msg::SCFightLoadStatus all;
    const auto room = referee.Room();
    for (const auto& side : {room.leftRole.front(), room.rightRole.front()}) {
      all.progresses.push_back(msg::LoadProgress{side->captainPid, 100, 1});
    }
    server.Push(all);
    if (fights.loaded) fights.loaded();
  });
  // One request moves the fight on by one step, so the client sets the pace and can play each turn
  // before it asks for the next.
  Refer<msg::CSNextActionReady>(server, [](Referee& referee, const auto&) { referee.Step(); });
  Refer<msg::CSFightUnitAction>(server, [](Referee& referee, const auto& asked) {
    referee.Cast(asked.operate->optUnit->uid, asked.operate->optSkill->skillClass);
  });
  Refer<msg::CSFightUnitActionDone>(server,
                                    [](Referee& referee, const auto& asked) { referee.EndTurn(asked.doneHero->uid); });
  Refer<msg::CSFightAutoSetting>(server, [&](Referee& referee, const auto& asked) {
    server.Push(msg::SCFightAutoSetting{.playerUid = PlayerOf(server).info.playerId, .isAuto = asked.isAuto});
    referee.SetAuto(0, asked.isAuto);
  });
  Refer<msg::CSFightSkipRequest>(server, [&](Referee& referee, const auto&) {
    ++skips.today;
    referee.FightToTheEnd();
    // The result is the last thing that a referee tells, so back() is the SCFightResult. The turns
    // before it are taken out of the news here and are not sent.
    server.Push(referee.TakeNews().back());
  });
  Refer<msg::CSFightRefresh>(server, [&](Referee& referee, const auto&) {
    // The room carries no buffs, so a client that rebuilds its picture from it would not know of
    // those still running. The referee drops them to match.
    referee.ForgetBuffs();
    server.Push(msg::SCFightRefresh{.room = RoomOf(server)});
  });
  server.Show([&](const msg::CSFightReconnect&) {
    return fights.isRunning ? msg::SCFightReconnect{RoomOf(server)} : msg::SCFightReconnect{};
  });
}};
}
