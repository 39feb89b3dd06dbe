#pragma once
#include "features/union_fight/views/movement/UFMovingBehaviour.h"

// In a duel two ships circle each other: one leads, and the other keeps to the far side of the circle.
class UFBattleMovingBehaviour : public UFMovingBehaviour {
 public:
  void SetBattleMovingActive(bool active) { isBattleMovingActive = active; }
  void SetBattleArea(const Vec3& center, float radius);
  void SetBattleMoveSpeed(float speed) { battleMoveSpeed = speed; }
  void SetCurrProgress(float turns) { currProgress = turns; }
  void SetCurrProgressByPos(const Vec3& pos);
  void SetSyncProgressBhr(UFBattleMovingBehaviour* leader) { syncProgressBhr = leader; }

  bool IsBattleMovingActive() const { return isBattleMovingActive; }
  const Vec3& BattleCenter() const { return battleCenter; }
  float BattleRadius() const { return battleRadius; }
  float CurrProgress() const { return currProgress; }
  UFBattleMovingBehaviour* SyncProgressBhr() const { return syncProgressBhr; }

  void Tick(float deltaTime) override;

 private:
  bool isBattleMovingActive = false;
  Vec3 battleCenter;
  float battleRadius = 0, battleMoveSpeed = 0;  // along the circle
  float currProgress = 0;                       // in turns, from +x towards -z
  Handle<UFBattleMovingBehaviour> syncProgressBhr;
};
