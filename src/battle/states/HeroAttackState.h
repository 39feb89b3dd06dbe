#pragma once
#include "battle/states/BattleState.h"
#include "battle/units/HeroOnceAction.h"

// The acting unit plays its skills, which it takes from here, until it is idle again or dead.
class HeroAttackState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

  HeroOnceAction::Cell DequeueSkillExport() { return curHeroOnceAction->DequeueSkillExport(); }
  bool IsHaveNextSkillInQueue() const { return curHeroOnceAction->IsHaveNextSkillExport(); }
  void NotifyHeroAction(SkillClassType skillClass, int skillIndex) const;
  void NotifyHeroActionDone() const;

 private:
  bool IsTimeForResult() const;

  std::shared_ptr<HeroOnceAction> curHeroOnceAction;
  Handle<BattleHero> curActionHero;
};
