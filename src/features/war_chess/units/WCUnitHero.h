#pragma once
#include "features/war_chess/units/WCHeroStateFSM.h"
#include "features/war_chess/units/WCUnitGrid.h"

class BattleHero;
class Node;
class WCBehaviourHero;

// One piece: a hero of the player, an enemy or a companion. The server decides what befalls it.
class WCUnitHero : public Object {
 public:
  WCUnitHero();
  ~WCUnitHero() override;

  int64_t unitId = 0;
  int heroId = 0;    // whom an enemy looks like
  int unitType = 0;  // WarChessUnitType: hero, enemy or NPC
  int camp = 0;      // WarChessRoundTurnEnum
  int heroType = 0;  // its class; 1, 2 and 3 counter each other
  int level = 0, exp = 0;
  int apCount = 0;  // action points
  float hp = 0, maxHp = 0;
  int walkStep = 0, attackStep = 0;  // what it may still walk, and how far it strikes
  bool isCanMove = false, isCanAttack = false, isCanReleaseSkill = false;  // in this round
  bool isIgnoreBlock = false, isIgnoreMarsh = false;
  int currState = 0;  // WarChessUnitStateEnum
  int defaultSkillId = 0;
  std::string moveAnimation;
  int moveType = 0, rushBeginParticle = 0, rushEndParticle = 0;
  bool isResLoaded = false;

  Handle<WCUnitGrid> grid;  // where it stands, or is shown while its walk waits for the server
  Handle<WCBehaviourHero> heroBehaviour;
  WCHeroStateFSM Fsm{*this};
  WCGrids canReachGrids, canAttackGrids;

  void Init(const msg::WarChessHeroData& data, WCUnitGrid& itsGrid);
  void InitTemp(int itsHeroId, WCUnitGrid& itsGrid);  // of a team that is being arranged
  void SetData(const msg::WarChessHeroData& data);
  void OnStart();
  void SetGrid(WCUnitGrid* value);

  float hpPercent() const { return maxHp > 0 ? hp / maxHp : 1; }
  bool IsHero() const { return unitType == msg::WarChessUnitType::UNIT_HERO; }
  bool IsAlive() const { return currState != msg::WarChessUnitStateEnum::STATE_DEATH; }
  bool HasFallen() const { return GetHeroState() == WCHeroState::Death || (maxHp > 0 && hp <= 0); }  // or will at once
  bool IsCanOperate(bool isCanMove) const;  // also while it walks, if asked so
  bool IsCanTeleport() const { return moveType == 1; }

  // Where it can go and strike.
  void RefreshCanReachGrids(const WCUnitGrid& startGrid);
  WCGrids GetCanNotWalkGrids() const;
  WCGrids GetCanWalkGrids(const WCUnitGrid& originalGrid) const;
  WCGrids GetAttackWithoutWalkGrids(const WCGrids& walkList, const WCUnitGrid& startGrid);
  bool IsGridCanReach(const WCUnitGrid& cell) const { return std::ranges::count(canReachGrids, &cell) > 0; }
  bool IsGridCanAttack(const WCUnitGrid& cell) const { return std::ranges::count(canAttackGrids, &cell) > 0; }
  bool IsGridCanAttack(const WCUnitGrid& testGrid, WCUnitGrid*& moveToGrid) const;  // none: from where it stands
  std::optional<WCGrids> GetSkillRangeGrids(int skillId) const;
  bool IsGridSkillAttackValid(const WCUnitGrid& cell, int skillId) const;
  void DrawSkillRangeArea(int skillId);
  void DrawSkillEffectArea(int skillId, const WCUnitGrid& selectGrid);

  // How it shows.
  void SetState();  // as the server says, once it stands still
  void ResetPosition();
  void SwitchState(WCHeroState state) { Fsm.SwitchState(state); }
  WCHeroState GetHeroState() const { return Fsm.GetCurrentStateType(); }
  void LeaveCurrState();
  void OnHeroMoveEnd();
  void OnGridClick();              // it is chosen: its ranges, and whom it is strong against
  void OnHeroLoaded(Node* model);  // none: it has no picture
  void OnBattleHeroLoaded(Node& heroIns);
  void OnHeroChange();
  void RefreshUI();
  void SetHp(const BattleHero& battleHero);
  void SetApCount(const BattleHero& battleHero);
  void Upgrade(int newLv, int newExp);

 private:
  void SetDictData();
  void SetDirection();
  void RefreshCanAttackGrids(const WCUnitGrid& startGrid);
  WCGrids ReachableFrom(const WCUnitGrid& startGrid) const;
  WCGrids LineFrom(const WCUnitGrid& selectGrid, int length) const;
};
