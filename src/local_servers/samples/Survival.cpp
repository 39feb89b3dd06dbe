/*
 * Plays a survival challenge in which the player's heroes carry their wounds from one level to the
 * next. A kept Run holds the level, its enemies and the player's own heroes; Begin sets it up,
 * Enlist keeps the heroes up to date, and Meet brings in the enemies of a level. Single fights and
 * Sweep both go through Fight, which changes the health of the run's heroes through shared
 * references. Replies therefore carry copies, taken at the moment they are to show.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "tables/TableBloodChapter.h"
#include "tables/TablesurvivalLevel.h"
#include "tables/TablesurvivalResetCost.h"

namespace sample::survival {
using Heroes = std::vector<msg::Ref<msg::SurvivalHero>>;

struct Run {
  int level = 1, resets = 0;
  Heroes enemies{}, own{};
};

// Health is counted in thousandths of full health, for heroes and enemies alike.
static constexpr int unhurt = 1000;

static Heroes Copy(const Heroes& heroes) {  // what is sent must not change afterwards
  Heroes copies;
  for (const auto& hero : heroes) copies.push_back(msg::SurvivalHero(*hero));
  return copies;
}

static void Meet(Run& run, int level) {
  run.level = level;
  // A level without rows leaves no enemies, and the fight request then refuses it as not open.
  run.enemies.clear();
  for (const auto* row : All(tablesurvivalLevelDao, &TablesurvivalLevel::level, level))
    run.enemies.push_back(msg::SurvivalHero{.heroId = row->heroId, .fightPower = row->fightPower, .hp = unhurt});
}

static void Enlist(Run& run, const Player& me) {  // whoever is new, and all as strong as they are by now
  for (const auto& hero : me.heroes) {
    auto own = Find(run.own, &msg::SurvivalHero::heroId, int{hero->heroId});
    // Heroes are matched by their id. Those already enlisted keep their health, so growing
    // stronger or logging in again heals nobody.
    if (!own) own = run.own.emplace_back(msg::SurvivalHero{.heroId = hero->heroId, .hp = unhurt});
    own->fightPower = me.PowerOf(*hero);
  }
}

static void Begin(Run& run, const Player& me) {
  // Clearing the list is what heals: Enlist then adds everybody anew at full health. The count of
  // resets is left to the caller.
  run.own.clear();
  Enlist(run, me);
  Meet(run, 1);
}

static msg::SCSurvivalChallengeInfo Info(const Run& run) {
  // Has to agree with the limit of the same name in Sweep, or the client would offer levels that
  // are refused.
  constexpr int sweepsTo = 3;
  return {.level = run.level,
          .defendHeros = Copy(run.enemies),
          .myHeros = Copy(run.own),
          .resetCount = run.resets,
          .canSweepLevel = run.level <= sweepsTo ? sweepsTo : 0};
}

static double Strength(const Heroes& heroes) {
  double strength = 0;
  // Wounds lower the strength in proportion: a power of 2000 at health 500 counts as 1000.
  for (const auto& hero : heroes) strength += static_cast<double>(hero->fightPower) * hero->hp / unhurt;
  return strength;
}

static void Weaken(const Heroes& heroes, double part) {
  // The part is one of full health, not of what is left, and health stops at 0.
  for (const auto& hero : heroes) hero->hp = std::max(0, hero->hp - static_cast<int>(part * unhurt));
}

// The weaker side falls, and takes its share of the other's health along. Answers whether the player has won.
static bool Fight(Run& run, const Heroes& party) {
  const double own = Strength(party), foes = Strength(run.enemies), share = 0.8;
  const bool isWon = own >= foes;
  Weaken(isWon ? run.enemies : party, 1);
  // With 3000 against 2000 the winner loses 0.8 * 2000 / 3000, which is 533 of 1000. Beaten
  // enemies are replaced by Meet, but after a defeat they stay weakened for the next try. The 1.0
  // prevents a division by zero when neither side has strength.
  Weaken(isWon ? party : run.enemies, share * std::min(own, foes) / std::max({own, foes, 1.0}));
  return isWon;
}

static Things Reward(Player& me, int level) {
  const auto* chapter = tableBloodChapterDao.GetById(level);
  return chapter ? me.Give(CommonMethod::ParseItemBase(chapter->award)) : Things();
}

static Heroes Strongest(const Run& run) {
  Heroes party = All(run.own, [](const msg::SurvivalHero& hero) { return hero.hp > 0; });
  // Sorted by present strength, so a badly wounded hero may fall behind a weaker healthy one;
  // equals keep their order.
  std::ranges::stable_sort(party, std::greater(), [](const auto& hero) { return Strength({hero}); });
  party.resize(std::min<size_t>(party.size(), 5));
  return party;
}

static msg::SCSurvivalSweep Sweep(Run& run, Player& me) {
  constexpr int sweepsTo = 3;
  if (run.level > sweepsTo) throw Refusal{"From here on you have to lead the fights yourself."};
  msg::SCSurvivalSweep sweep{.firstLevel = run.level, .isWin = true};
  // Ends with a lost fight or past the last level to sweep: winning from level 2 on leaves the run
  // at level 4. The party is chosen anew for each fight, as the last one cost health.
  for (bool isFirst = true; run.level <= sweepsTo; isFirst = false) {
    const Heroes party = Strongest(run);
    if (isFirst) sweep.firstBattleHerosBefore = Copy(party);
    const bool isWon = Fight(run, party);
    if (isFirst) {
      sweep.firstBattleHerosAfter = Copy(party);
      // Has to be copied before Meet replaces the enemies.
      sweep.firstDefendHeros = Copy(run.enemies);
    }
    if (!isWon) break;
    for (const auto& reward : Reward(me, run.level)) sweep.allRewards.push_back(reward);
    Meet(run, run.level + 1);
  }
  sweep.nowLevel = run.level;
  sweep.nowDefendHeros = Copy(run.enemies);
  sweep.myAllHeros = Copy(run.own);
  return sweep;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& run = server.Keep(Run(), ForHours(72));
  server.EachDay([&] { run.resets = 0; });
  // An empty list of heroes means that the run has not begun yet; otherwise a login only refreshes
  // it.
  server.AtLogin([&] { run.own.empty() ? Begin(run, me) : Enlist(run, me); });
  me.afterGrowth.push_back([&] {
    if (!run.own.empty()) Enlist(run, me);  // else the run begins with the login
  });
  server.Show([&](const msg::CSSurvivalChallengeInfo&) { return Info(run); });
  server.Answer([&](const msg::CSSurvivalChallengeFight& asked) {
    if (asked.level != run.level || run.enemies.empty()) throw Refusal{"That chapter is not open."};
    // Fallen heroes and ids the run does not know are left out without complaint.
    const Heroes party = All(run.own, [&](const msg::SurvivalHero& hero) {
      return hero.hp > 0 && std::ranges::count(asked.heroIds, int{hero.heroId}) > 0;
    });
    if (party.empty()) throw Refusal{"Nobody can fight."};
    msg::SCSurvivalChallengeFight result{.level = run.level, .isWin = Fight(run, party)};
    result.defendHeros = Copy(run.enemies);
    result.myBattleHeros = Copy(party);
    if (result.isWin) {
      result.rewards = Reward(me, run.level);
      // Comes after the copies and the reward, for it changes both the enemies and the level.
      Meet(run, run.level + 1);
    }
    return result;
  });
  server.Answer([&](const msg::CSSurvivalSweep&) { return Sweep(run, me); });
  server.Answer([&](const msg::CSResetSurvivalChallenge&) {
    // Rows are numbered by reset: after two today the third sets the price, and a missing row
    // means that no more are allowed.
    const auto* reset = tablesurvivalResetCostDao.GetById(run.resets + 1);
    if (!reset) throw Refusal{"There is no new beginning left."};
    me.Take(CommonMethod::ParseItemBase(reset->cost));
    ++run.resets;
    Begin(run, me);
    return msg::SCResetSurvivalChallenge{};
  });
}};
}
