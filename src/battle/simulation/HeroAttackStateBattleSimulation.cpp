/*
 * Runs the staged fight as nested routines. StagedFight awaits a wave of the heroes and then the
 * boss, twice over, and ActInTurn lets the members of one group act one by one. It relies on
 * SimulationBattleHero to say when an action is over.
 */
#include "battle/simulation/HeroAttackStateBattleSimulation.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/simulation/SimulationBattleHero.h"
#include "queries/SimulationBattleBlo.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

namespace {
using StagedGroup = std::vector<Handle<SimulationBattleHero>>;

Routine ActInTurn(StagedGroup group, Handle<BattleHero> target, int skillIndex) {
  for (const auto& hero : group) {
    hero->SimulateOnceAction(target, skillIndex);
    // A unit without the wanted skill never counts as being in action, so the turn passes on to
    // the next.
    co_await Until{[&] { return !hero->IsInAction(); }};
  }
}

Routine PlayerWave(const SimulationBattleManager& show) {
  std::map<int, StagedGroup> allGroups;
  for (const auto& hero : show.allPlayerHeros) {
    const auto* place = SimulationBattleBlo::GetPosData(hero->fightPos);
    // Heroes without a table row share group 0. With groups 1, 1 and 2, the first two heroes act
    // in turn while the third acts beside them.
    allGroups[place ? place->group : 0].push_back(hero);
  }
  PushCameraEvent(BattleCameraEvent::DoSkillBegin{{}, FightCampEnum::Left});
  std::vector<Running> acting;
  for (const auto& [number, group] : allGroups) {
    acting.push_back(BattleViewManager::Instance().Run(ActInTurn(group, show.boss.Get(), 0)));
  }
  co_await NextFrame();
  // The slowest group decides when the wave is over.
  co_await Until{[&] { return std::ranges::all_of(acting, &Running::Done); }};
  PushCameraEvent(BattleCameraEvent::HeroActionDone{});
}

Routine StagedFight(const SimulationBattleManager& show) {
  co_await Seconds(1);
  for (int bossSkill = 0; bossSkill < 2; ++bossSkill) {
    co_await PlayerWave(show);
    // The boss gets no single target. It uses its first skill in round 0 and its second in round
    // 1, and the latter also reports the final skill.
    co_await ActInTurn({show.boss}, nullptr, bossSkill);
  }
  for (const BattleHero* hero : show.GetAllBattleHeros()) {
    if (SailorAnimation* body = hero->GetAnimationCtrl()) body->Play(AniName::STANDFIGHT);
  }
}
}

void HeroAttackStateBattleSimulation::Enter() {
  BattleViewManager::battleCamera()->SwitchBattleCameraState(BattleCameraState::Rounding);
  viewCtrl.manager.Run(StagedFight(SimulationBattleManager::Instance()));
}
