#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Rows.h"
#include "protocol/bloody_fight.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::bloody_fight {
enum StageState { Locked, Current, Passed };
enum HeroState { Fit, Fallen, Out };
constexpr int chestRatio = 2;

struct Run {
  int raidId = 1, reselect = 1, revives = 1, purchases = 2;
  bool isBattled = false;
  std::vector<msg::Ref<msg::BloodyFightTollgateData>> stages;
  std::map<int, msg::Ref<msg::BloodyFightHeroData>> heroes;
  std::set<int> beatenRaids;  // they may be swept
};

static void Choose(Run& run, int raidId) {
  run.raidId = raidId;
  run.isBattled = false;
  run.stages.clear();
  for (const auto* row : All(tableBloodyFightRaidTollgateDao, &TableBloodyFightRaidTollgate::raidId, raidId))
    run.stages.push_back(msg::BloodyFightTollgateData{
        .tollgateId = row->id, .state = run.stages.empty() ? Current : Locked, .starProgresses = {0, 0, 0}});
}

static void Win(Run& run, msg::BloodyFightTollgateData& stage, std::vector<int> stars) {
  stage.state = Passed;
  stage.starProgresses.assign(stars.begin(), stars.end());
  const auto next = Find(run.stages, &msg::BloodyFightTollgateData::state, int{Locked});
  if (next) next->state = Current;
  if (!next) run.beatenRaids.insert(run.raidId);
}

static void Enlist(Run& run, const Player& me) {  // whoever is new
  for (const auto& hero : me.heroes)
    run.heroes.try_emplace(
        hero->heroId, msg::BloodyFightHeroData{.heroId = hero->heroId, .hp = 1, .heroGuid = hero->guid, .anger = 0.2});
}

// The sample player comes in the middle of a run through the first raid.
static Run Begin(const Player& me) {
  Run run;
  Choose(run, 1);
  if (me.isNewcomer) return Enlist(run, me), run;
  run.beatenRaids = {1};
  run.isBattled = true;
  Win(run, *run.stages.at(0), {1, 1, 1});
  Win(run, *run.stages.at(1), {1, 1, 0});
  Enlist(run, me);
  run.heroes[112001]->hp = 0.6;
  for (const int fallen : {113004, 111003}) {
    run.heroes[fallen]->hp = 0;
    run.heroes[fallen]->state = fallen == 113004 ? Fallen : Out;
  }
  return run;
}

static msg::BloodyFightReviveData Revives(const Run& run) {
  return {run.revives, run.purchases, Money(msg::ItemBaseType::DIAMOND, 30)};
}

static msg::BloodyFightData Tell(const Run& run) {
  msg::BloodyFightData told{.selectedRaidId = run.raidId,
                            .tollgateDatas = run.stages,
                            .reelect = run.reselect,
                            .reviveData = Revives(run),
                            .chestAwardsRatio = chestRatio};
  for (const auto* row : tableBloodyFightRaidDao.CacheList()) {
    const bool isKnown = run.beatenRaids.contains(row->id);
    told.raidDatas.push_back(msg::BloodyFightRaidData{.raidId = row->id,
                                                      .entered = row->id == run.raidId,
                                                      .battled = row->id == run.raidId && run.isBattled,
                                                      .canSweep = isKnown,
                                                      .unlockSweep = isKnown});
  }
  for (const auto& [id, hero] : run.heroes) told.heroDatas.push_back(hero);
  return told;
}

static msg::BloodyFightTollgateData& StageOf(const Run& run, int tollgateId, int state) {
  const auto stage = Find(run.stages, &msg::BloodyFightTollgateData::tollgateId, tollgateId,
                          &msg::BloodyFightTollgateData::state, state);
  if (!stage) throw Refusal{"That can't be done at this stage."};
  return *stage;
}

// What the pages name: something of the raid, and a reward for each star.
static Things Found(const TableBloodyFightRaidTollgate& row, const std::vector<int>& stars) {
  const auto ofRaid = Cells<int, int>(Needed(tableBloodyFightRaidDao.GetById(row.raidId)).dropShowItems);
  Things found;
  if (!ofRaid.empty()) {
    const auto& [type, id] = ofRaid[static_cast<size_t>(row.id) % ofRaid.size()];
    found.push_back(msg::ItemBase{.id = id, .type = type, .num = 2});
  }
  const Things named = CommonMethod::ParseItemBase(row.starAwardsShowItems);
  for (size_t i = 0; i < std::min(named.size(), stars.size()); ++i) {
    if (stars[i] > 0) found.push_back(named[i]);
  }
  return found;
}

static Things OpenChest(msg::BloodyFightTollgateData& stage) {
  const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(stage.tollgateId);
  if (!row || stage.state != Passed || std::exchange(stage.gotChestAwards, true)) return {};
  Things found = CommonMethod::ParseItemBase(row->chestAwardsShowItems);
  for (const auto& thing : found) thing->num *= chestRatio;
  return found;
}

// What lies in the chests of a run belongs to who has won them, also after another run was chosen.
static void SendChests(GameServer& server, const Run& run) {
  Things rest;
  for (const auto& stage : run.stages) std::ranges::copy(OpenChest(*stage), std::back_inserter(rest));
  SendRest(server, "The chests of your last run", rest);
}

static void SettleHeroes(Run& run, const Referee& fight, msg::SCBloodyFightBattleSettle& result) {
  for (const auto& unit : fight.Units()) {
    const auto hero = run.heroes.find(unit.hero.heroId);
    if (hero == run.heroes.end() || unit.hero.uid != hero->second->heroGuid) continue;
    const double before = hero->second->hp, health = std::max(0.0, unit.hero.hp / unit.hero.maxHp);
    result.heroSettleDatas.push_back(
        msg::BloodyFightHeroSettleData{hero->first, before, hero->second->anger * 100, health, 50});
    hero->second->hp = health;
    hero->second->anger = 0.5;
    if (health == 0) hero->second->state = Fallen;
  }
}

static void Settle(GameServer& server, Run& run, int tollgateId, const Referee& fight) {
  auto& stage = StageOf(run, tollgateId, Current);
  const auto& row = Needed(TableBloodyFightBlo::GetBloodyFightTollgateById(tollgateId));
  const bool isWon = fight.Winner() == 0;
  const auto stars = Stars(fight, row.starConditions);
  msg::SCBloodyFightBattleSettle result{.raidSettleInfo = sample::Settle(server, fight, Found(row, stars)),
                                        .succ = isWon};
  SettleHeroes(run, fight, result);
  if (isWon) Win(run, stage, stars);
  result.tollgateData = stage;
  result.raidSettleInfo->finishList = stage.starProgresses;
  server.Shared<Deeds>().Note(Deeds::WinBloodyStars, static_cast<int>(std::ranges::count_if(
                                                         stage.starProgresses, [](int star) { return star > 0; })));
  server.Push(result);
}

static void Sweep(GameServer& server, Run& run, int tollgateId) {
  Player& me = PlayerOf(server);
  auto& stage = StageOf(run, tollgateId, Current);
  me.Take(CommonMethod::ParseItemBase(TableConfig::bloodyFightSweepCost));
  Win(run, stage, {1, 1, 1});
  const auto& row = Needed(TableBloodyFightBlo::GetBloodyFightTollgateById(tollgateId));
  const msg::RaidSettleInfo found{.dropItems = me.Give(Found(row, {1, 1, 1}))};
  server.PushAfterReply(
      msg::SCBloodyFightBattleSettle{.raidSettleInfo = found, .tollgateData = stage, .isSweep = true, .succ = true});
}

// Wounds and anger last from one fight to the next.
static Side OwnSide(GameServer& server, const Run& run, const msg::PlayerFormation& formation) {
  Side own = SideOf(server, formation.formationItems);
  for (Fighter& fighter : own.waves[0]) {
    const auto& hero = *run.heroes.at(fighter.heroId);
    if (hero.state != Fit) throw Refusal{"Whoever has fallen can't fight."};
    fighter.wholeness = hero.hp;
    fighter.anger = hero.anger * 100;
  }
  return own;
}

static void Fight(GameServer& server, Run& run, const msg::CSBloodyFightBattleStart& asked) {
  const int tollgateId = asked.tollgateId;
  StageOf(run, tollgateId, Current);
  const auto& row = Needed(TableBloodyFightBlo::GetBloodyFightTollgateById(tollgateId));
  const auto ended = [&server, &run, tollgateId](const Referee& fight) { Settle(server, run, tollgateId, fight); };
  StartFight(server, {.foes = Band(FoeNamed(row.bossImage), 12),
                      .ended = ended,
                      .own = OwnSide(server, run, *asked.formation),
                      .roomType = msg::RoomType::BloodyFight});
}

static void ServeRun(GameServer& server, Run& run) {
  server.Show([&](const msg::CSBloodyFightGetData&) { return msg::SCBloodyFightGetData{Tell(run)}; });
  server.Answer([&](const msg::CSBloodyFightSelectRaid& asked) {
    if (run.raidId != 0 && run.isBattled) throw Refusal{"One run at a time."};
    Choose(run, asked.raidId);
    for (const auto& [id, hero] : run.heroes) hero->hp = 1, hero->state = Fit;
    return msg::SCBloodyFightSelectRaid{Tell(run)};
  });
  server.Answer([&](const msg::CSBloodyFightReelect&) {
    if (run.isBattled && run.reselect-- < 1) throw Refusal{"You can't leave another run today."};
    SendChests(server, run);
    run.raidId = 0;
    run.stages.clear();
    return msg::SCBloodyFightReelect{Tell(run)};
  });
  server.Answer([&](const msg::CSBloodyFightGetChestAwards& asked) {
    auto& stage = StageOf(run, asked.tollgateId, Passed);
    const Things found = OpenChest(stage);
    if (found.empty()) throw Refusal{"That chest is empty."};
    return msg::SCBloodyFightGetChestAwards{stage, PlayerOf(server).Give(found)};
  });
  server.Answer([&](const msg::CSBloodyFightBattleStart& asked) {
    run.isBattled = true;
    (asked.isSweep ? Sweep(server, run, asked.tollgateId) : Fight(server, run, asked));
    return msg::SCBloodyFightBattleStart{asked.isSweep};
  });
}

static void ServeRevivals(GameServer& server, Run& run) {
  server.Answer([&](const msg::CSBloodyFightReviveHero& asked) {
    const auto found = run.heroes.find(asked.heroId);
    if (run.revives < 1 || found == run.heroes.end() || found->second->state != Fallen)
      throw Refusal{"That hero can't be revived now."};
    auto& hero = found->second;
    --run.revives;
    hero->hp = 1;
    hero->state = Fit;
    return msg::SCBloodyFightReviveHero{hero, Revives(run)};
  });
  server.Answer([&](const msg::CSBloodyFightBuyReviveTimes&) {
    if (run.purchases < 1) throw Refusal{"There is none left to buy."};
    PlayerOf(server).Take(Money(msg::ItemBaseType::DIAMOND, 30));
    --run.purchases;
    ++run.revives;
    return msg::SCBloodyFightBuyReviveTimes{Revives(run)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& run = server.Keep(Begin(me));
  server.EachDay([&] { run.reselect = 1, run.revives = std::max(run.revives, 1), run.purchases = 2; });
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::BLOOD_BATTLE_TYPE] = [&] {
    return run.raidId != 0 && run.isBattled ? run.reselect : 1;  // in its middle there may be another one to come
  };
  Enlist(run, me);
  me.afterGrowth.push_back([&] { Enlist(run, me); });
  ServeRun(server, run);
  ServeRevivals(server, run);
}};
}
