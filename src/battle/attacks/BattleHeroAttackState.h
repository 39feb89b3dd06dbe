#pragma once
#include "battle/units/states/BattleHeroState.h"

class BattleHeroSkill;
struct FightSkillExport;
class SkillCast;
enum class SpecialCamJumpbackType;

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
  void ForceOver();  // abandons the skill

 private:
  void Ready();
  void UpdateReady();
  void UpdateAttack();
  bool TakeNextExport();
  void AwaitActionDone();
  void NotifyHeroActionDone();

  void Attack();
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
  void DropMovement();

  AttackPhaseEnum curPhase = AttackPhaseEnum::Attack;
  std::shared_ptr<FightSkillExport> curExport, curExportCache;  // the second stays when the record ends
  BattleHeroSkill *curSkill = nullptr, *lastSkill = nullptr;
  std::shared_ptr<SkillCast> cast;  // stays too
  std::vector<std::weak_ptr<SkillCast>> castsOfTurn;
  float passTime = 0;  // of the phase
  float readyTimeout = 0, lastTimeout = 0, backTimeout = 0;
  bool isExportLast = false, isNotifyHeroActionDone = false;
};
