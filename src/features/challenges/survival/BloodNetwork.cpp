/*
 * Keeps the state of the survival challenge and talks to the server about it. Fight and Sweep send
 * a request and set isAwaited; the reply is stored and announced by an event, but the chapter,
 * enemies and wounds stay as they were. Once the page has shown the fight, it calls TakeOverFight
 * or TakeOverSweep, which bring the state up to date. This order lets the animation start from the
 * health before the fight.
 */
#include "features/challenges/survival/BloodNetwork.h"

#include "base/Find.h"
#include "features/challenges/Events.h"
#include "features/challenges/survival/BloodFightUtility.h"
#include "features/challenges/survival/BloodSettings.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "startup/loading/Curtain.h"
#include "tables/TablesurvivalLevel.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<BloodNetwork> bloodNetworkEntry;

static constexpr int unhurt = 1000;

static int64_t HealthOf(const BloodState::Heroes& heroes) {
  int64_t health = 0;
  for (const auto& hero : heroes) health += hero->hp;
  return health;
}

static BloodState::Heroes EnemiesOf(int chapterId) {
  BloodState::Heroes enemies;
  for (const auto* row : All(tablesurvivalLevelDao, &TablesurvivalLevel::level, chapterId)) {
    enemies.push_back(msg::SurvivalHero{.heroId = row->heroId, .fightPower = row->fightPower, .hp = unhurt});
  }
  return enemies;
}

// The page shows everything anew.
static Routine ReSet() {
  constexpr float pause = 0.2f;
  const std::string page = "BloodPage";
  // A closed page needs no redrawing, as BloodPage asks for the state whenever it opens. That
  // request is also how the reopened page gets the new run.
  if (!PageManager::Instance().IsOpen(page)) co_return;
  const Hold curtain = LowerCurtain();
  co_await Seconds(pause);
  ClosePage(page);
  co_await Seconds(pause);
  OpenPage(page);
}

void BloodNetwork::Listen() {
  On([this](const msg::SCSurvivalChallengeInfo& info) {
    SCSurvivalChallengeInfo0 = info;
    party.SetHeroes(BloodFightUtility::ServerDataToClientData(info.myHeros));
    EventManager::TriggerEvent(CommonEvent::Blood_SCOpen);
  });
  On([this](const msg::SCSurvivalChallengeFight& result) {
    // The flag is taken down with the first reply, so a repeated or unasked one changes nothing.
    // Sweep shares the flag.
    if (!std::exchange(isAwaited, false)) return;
    FightResultInfo = result;
    EventManager::TriggerEvent(CommonEvent::BloodFight_SC);
  });
  On([this](const msg::SCSurvivalSweep& result) {
    if (!std::exchange(isAwaited, false)) return;
    OneKeyFightResultInfo = result;
    EventManager::TriggerEvent(CommonEvent::Blood_OneKeyFight_SC);
  });
  On([](const msg::SCResetSurvivalChallenge&) { CoroutineManager::Instance().Run(ReSet()); });
}

void BloodNetwork::Fight() {
  msg::CSSurvivalChallengeFight fight{.level = canFightChapterId()};
  // The order is that of ourAllHeros, not of the places.
  for (const auto& hero : party.GetOurWillFightHeros()) fight.heroIds.push_back(hero->heroId);
  fight.heroIds.resize(std::min(fight.heroIds.size(), party.willFightHeroDatas.size()));
  isAwaited = true;
  Ask(std::move(fight));
}

void BloodNetwork::Sweep() {
  isAwaited = true;
  Ask(msg::CSSurvivalSweep{});
}

void BloodNetwork::TakeOverFight() {
  if (!FightResultInfo) return;
  auto& state = SCSurvivalChallengeInfo0;
  if (FightResultInfo->isWin) {
    // The chapter is worked out before level and enemies change, because it depends on both.
    // Winning chapter 3 gives level 4 with unhurt enemies from the table; winning the last gives a
    // level past the end.
    state.level = canFightChapterId() + 1;
    state.defendHeros = EnemiesOf(state.level);
  } else {
    for (const auto& enemy : state.defendHeros) {
      // Enemies the result does not name keep their health.
      if (const auto after = Find(FightResultInfo->defendHeros, &msg::SurvivalHero::heroId, int{enemy->heroId}))
        enemy->hp = int{after->hp};
    }
  }
  // These are shared pointers to the heroes in ourAllHeros, so the wounds show in the party and in
  // every list of it.
  for (const auto& hero : party.GetOurWillFightHeros()) {
    if (const auto after = Find(FightResultInfo->myBattleHeros, &msg::SurvivalHero::heroId, hero->heroId))
      hero->hp = BloodFightUtility::HealthOf(*after);
  }
  selectChapterId = canFightChapterId();
}

void BloodNetwork::TakeOverSweep() {
  if (!OneKeyFightResultInfo) return;
  SCSurvivalChallengeInfo0.level = int{OneKeyFightResultInfo->nowLevel};
  SCSurvivalChallengeInfo0.defendHeros = OneKeyFightResultInfo->nowDefendHeros;
  selectChapterId = canFightChapterId();
  party.SetHeroes(BloodFightUtility::ServerDataToClientData(OneKeyFightResultInfo->myAllHeros));
  // SetHeroes has just emptied all places, so this builds a new party from the weakest who still
  // stand.
  party.AIChangeHero();
}

// The server does not count on after the last chapter.
int BloodNetwork::canFightChapterId() const {
  const int level = SCSurvivalChallengeInfo0.level, last = blood::ChapterCount();
  if (level < 1 || last == 0) return 1;
  // With 10 chapters, level 10 and enemies at 0 health in all, the result is 11, which IsFinished
  // takes as the end. An empty enemy list at the last level counts the same way.
  return level > last || (level == last && HealthOf(enemyHerosThisChapter()) == 0) ? last + 1 : level;
}

bool BloodNetwork::IsFinished() const { return canFightChapterId() > blood::ChapterCount(); }

bool BloodNetwork::DayFirstChapterUnbegin() const {
  const auto& enemies = enemyHerosThisChapter();
  // Five enemies must add up to 5000; a single wound makes the sum smaller. Without the test for
  // empty, 0 would equal 0 and pass.
  return canFightChapterId() == 1 && !enemies.empty() && HealthOf(enemies) == unhurt * std::ssize(enemies);
}
