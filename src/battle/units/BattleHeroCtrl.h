#pragma once
#include "battle/exports/FightExport.h"
#include "battle/units/moves/BHFunctionMgr.h"
#include "engine/routines/Routine.h"
#include "framework/core/FsmControllerBase.h"

class BattleHero;
class BattleHeroAttackState;
class BattleHeroDeadState;
class BattleHeroIdleState;
class BattleHeroSkill;
class FightQteCtrl;
struct HeroOnceActionCell;

enum class FightUnitStateEnum { None, Idle, Attack, Dead };

// What one unit is doing, and its side of a turn. Its states are made of (their key, this controller).
class BattleHeroCtrl : public FsmControllerBase<FightUnitStateEnum> {
 public:
  explicit BattleHeroCtrl(BattleHero& hero);
  ~BattleHeroCtrl() override;
  void InitState() override;
  void UpdateState() override;

  void None() { SwitchState(FightUnitStateEnum::None); }
  void Idle() { SwitchState(FightUnitStateEnum::Idle); }
  void Attack() { SwitchState(FightUnitStateEnum::Attack); }
  void Dead0() { SwitchState(FightUnitStateEnum::Dead); }
  void Dead() { isNeedDead = true; }  // as soon as it is idle
  void Revive();                      // loads it again, then
  void StandUp();                     // shows it alive

  // Each is none unless it is the current one.
  BattleHeroIdleState* AsIdle() const;
  BattleHeroAttackState* AsAttack() const;
  BattleHeroDeadState* AsDead() const;
  // Whether current or not.
  BattleHeroIdleState& IdleState() const;
  BattleHeroAttackState& AttackState() const;

  // A turn, in its order.
  void RoundBegin();
  void ActionBegin(const msg::Ref<msg::Sequential>& seqInfo);
  void Action(SkillClassType skillClass, int skillIndex);  // the player asks for a skill
  void ActionConfirmed(const HeroOnceActionCell& cell);
  bool IsReadyForNextAction() const;
  void ActionDone();
  void ActionFinish();

  // The time in which one more skill can be chained to the turn.
  void InitQTE();
  void ResetQTE(const BattleHeroSkill& skill, bool isLast);
  void SetLastSkill(bool isLast);
  void TickQTE(float deltaTime);
  void QteTimeSkip();
  bool IsQTEValid() const;

  void Dizzy(bool isD, int64_t buffUid, std::string_view dizzyState);
  bool isDizzy() const { return !dizzyBuffs.empty(); }

  // Nothing without a model.
  void PlayIdle(bool isForce);
  void PlayEnter(bool isForce);
  void PlayRun();
  void PlayRush();
  void PlayJumpb();
  void PlaySummon();
  void PlayFloat(float normalizedTime);
  void PlayFloatEnd();
  void PlaySkill(BattleHeroSkill& skill);

  BattleHero& battleHero;
  BHFunctionMgr bhFunctionMgr;
  const std::unique_ptr<FightQteCtrl> qteCtrl;
  bool isNeedDead = false, isActionDone = false;

 private:
  struct DizzyBuff {
    int64_t uid;
    std::string state;
  };

  void Play(std::string_view aniName, std::optional<float> normalizedTime = {});
  Routine ComeBackToLife();

  std::vector<DizzyBuff> dizzyBuffs;
};
