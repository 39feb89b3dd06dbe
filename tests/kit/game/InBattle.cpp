/*
 * Starts, plays, leaves and checks battles between the client and the sample referee.
 * `AskForFight` teaches the server to answer the client's request with a plan, and the waiting
 * functions then run frames until the battle reaches a state. The checks compare the client's
 * units with the referee's, or look for remains after `LeaveResult`. Failures come back as
 * assertion results whose text names the first mismatch.
 */
#include "kit/game/InBattle.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/units/BattleHero.h"
#include "data/player/PlayerData.h"
#include "engine/scenes/Scenes.h"
#include "framework/audio/AudioChannelDefine.h"
#include "framework/audio/AudioManager.h"
#include "kit/FindShown.h"
#include "render/lighting/ShadowManager.h"
#include "scene/NetSceneReference.h"

using testing::AssertionFailure;
using testing::AssertionResult;
using testing::AssertionSuccess;

// Reads the player's id, so the login has to be over. The plan holds a single wave with a single
// crab.
sample::FightPlan Skirmish(int heroId, int crabLevel) {
  const sample::Fighter hero{.heroId = heroId, .guid = sample::HeroGuid(heroId)};
  return {.foes = {.name = "Crab", .waves = {{{sample::Crab, crabLevel}}}},
          .own = sample::Side{Me().playerId, "Captain", {{hero}}}};
}

void AskForFight(sample::FightPlan plan) {
  GameServer& server = Online::Current().server;
  // A plan without an ending of its own settles with the sample rewards; otherwise nothing would
  // tell the client the result.
  if (!plan.ended) {
    plan.ended = [&server](const sample::Referee& fight) {
      server.Push(msg::SCSceneBattleResult{.raidSettleInfo = sample::Settle(server, fight, sample::Rewards())});
    };
  }
  // The answer keeps its own copy of the plan, so a later request meets the same fight, also when
  // a mode's button sends it.
  server.Answer([&server, plan](const msg::CSScenePreBattle&) {
    sample::StartFight(server, plan);
    return msg::SCScenePreBattle{.fightType = plan.roomType};
  });
  NetSceneReference::SendScenePreBattle(0);
}

void GivenFight(sample::FightPlan plan) {
  AskForFight(std::move(plan));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttackWait));
}

AssertionResult UntilBattleIs(BattleStateEnum state, double limit) {
  // With no battle the state counts as `None`, so the wait can begin before the battle exists, and
  // a failure can still name a state.
  const auto now = [] { return CurrentBattle() ? CurrentBattle()->GetCurrentStateType() : BattleStateEnum::None; };
  if (Online::Current().Until([&] { return now() == state; }, limit)) return AssertionSuccess();
  return AssertionFailure() << "the battle stays in state " << std::to_underlying(now());
}

AssertionResult PlayToResult() {
  constexpr int automaticAndQuickest = 15;
  // Relies on the order of the enum: whatever comes after `Entrance` counts as begun. The
  // automatic mode is switched on only then, because before that there may be no battle to switch.
  const auto hasBegun = [] { return CurrentBattle() && TheBattle().GetCurrentStateType() > BattleStateEnum::Entrance; };
  if (!Online::Current().Until(hasBegun, 60)) return AssertionFailure() << "no battle begins";
  TheBattle().OnAutoButtonClick(automaticAndQuickest);
  return UntilBattleIs(BattleStateEnum::Result, 600);
}

AssertionResult LeaveResult(const Any& chosenPage) {
  // Needs a battle that still exists, since the winner is read from it. The player's side is the
  // left one.
  BattleManager::Instance().BattleOver(TheBattle().winCamp == FightCampEnum::Left, chosenPage);
  const auto isBack = [] {
    return !CurrentBattle() && SceneManager::Instance().currentScene && TheScene().HasEntered();
  };
  // Looked at only once the scene is back: `lateTaps` may still be shown then, and a test that
  // pressed a button at once would press in vain.
  const auto takesTaps = [] { return !FindShown("lateTaps"); };
  if (!Online::Current().Until(isBack)) return AssertionFailure() << "the scene does not come back";
  return Online::Current().Until(takesTaps) ? AssertionSuccess() : AssertionFailure() << "the scene takes no taps";
}

AssertionResult ShowsWhatTheRefereeKnows() {
  for (const auto& unit : TheReferee().Units()) {
    const BattleHero* shown = TheBattle().unitManager->GetBattleHero(unit.hero.uid);
    // A missing unit is forgiven only if it is dead and had a parent unit; any other must be known
    // to the client.
    if (!shown && !unit.IsAlive() && unit.hero.parentUnit) continue;  // came and went while the line was broken
    auto failure = AssertionFailure() << "unit " << unit.hero.uid << " (hero " << unit.hero.heroId << ") ";
    if (!shown) return failure << "is missing";
    if (shown->hp != unit.hero.hp) return failure << "has " << shown->hp << " health for " << unit.hero.hp;
    if (shown->isAlive != unit.IsAlive()) return failure << (unit.IsAlive() ? "is dead" : "is alive");
    const auto isShown = [&](const auto& buff) { return shown->buffMgr->GetBattleBuffByBuffUid(buff.uid) != nullptr; };
    // Buffs with ids 7, 7 and 9 make two kinds, so the client must hold two buffs, yet each of the
    // three uids must still lead to one.
    std::set<int> kinds;  // one that stacks is shown once
    for (const auto& buff : unit.buffs) kinds.insert(buff.id);
    if (shown->buffMgr->GetAllBuffs().size() != kinds.size() || !std::ranges::all_of(unit.buffs, isShown)) {
      return failure << "shows " << shown->buffMgr->GetAllBuffs().size() << " buffs for " << kinds.size();
    }
  }
  return AssertionSuccess();
}

// Run this once the scene is back. It goes from the view itself to what a battle changes
// elsewhere: scenes, clock speed, shadows and music, which must all be as before.
AssertionResult NothingOfTheBattleIsLeft() {
  const auto& view = BattleViewManager::Instance();
  if (view.enabled() || view.viewCtrl || view.connectLayer) return AssertionFailure() << "it still runs";
  if (!view.node.Children().empty()) return AssertionFailure() << Online::Current().Tree(view.node);
  if (view.battlePanel || !FindAll<BattleHero>().empty()) return AssertionFailure() << "its panel or a unit is left";
  if (Scenes().size() > 1) return AssertionFailure() << "its ground is left";
  if (TheClock().scale != 1) return AssertionFailure() << "time runs at " << TheClock().scale;
  if (!ShadowManager::Instance().node.Active()) return AssertionFailure() << "there are no shadows any more";
  if (AudioManager::Instance().Channel(CHANNEL_TYPE_BACKGROUND).Volume() < 1) return AssertionFailure() << "low music";
  return AssertionSuccess();
}
