#pragma once
#include "battle/units/states/BattleHeroState.h"

class BattleHeroSkill;
struct FightSkillExport;
class HeroAttackState;
class SkillCast;

// A unit's turn: it takes the turn's skills one after another, goes where each is cast and has a `SkillCast` play it,
// reports the end to the server, lingers, and returns to its place.
class BattleHeroAttackState : public BattleHeroState {
 public:
  enum class AttackPhaseEnum { None, Ready, Attack, Last, Back };

  using BattleHeroState::BattleHeroState;
  void Enter() override;
  void Update() override;
  void Leave() override;

  AttackPhaseEnum GetCurPhase() const { return curPhase; }
  bool IsAttackOver() const { return !curExport; }
  BattleHeroSkill* GetCurSkill() const { return curSkill; }  // none between skills
  BattleHero* GetCurMainTarget() const;
  float GetReadTimeout() const;
  void FinishSkillAtOnce();  // all that it does counts
  void ForceOver();          // abandons it

 private:
  static HeroAttackState& heroAttackState();
  void Ready();
  void UpdateReady();
  void UpdateAttack();
  bool TakeNextExport();
  void AwaitActionDone();
  void NotifyHeroActionDone();

  void Attack();
  void OnFEffectCompleteCallback();
  void RealAttack();
  void Rush(Vec3 stand);
  void DoSkill();
  void EndSkill();

  // BattleHeroAttackStateReturn.cpp
  void Last();
  void UpdateLast();
  void CheckDefaultPosition();
  void Back();
  void BackUpdate();
  bool IsAllShowOver() const;
  void SwitchToIdle();
  void DropSkill();

  AttackPhaseEnum curPhase = AttackPhaseEnum::Attack;
  std::shared_ptr<FightSkillExport> curExport, curExportCache;  // the second stays when the record ends
  BattleHeroSkill *curSkill = nullptr, *lastSkill = nullptr;
  std::vector<std::shared_ptr<SkillCast>> casts;  // until its next turn, since waves and close-ups outlast them
  float passTime = 0;                             // of the phase
  float readyTimeout = 0, lastTimeout = 0, backTimeout = 0;
  bool isRealAttack = true;  // not while the skill waits for its feature effect
  bool isExportLast = false, isNotifyHeroActionDone = false;
};
