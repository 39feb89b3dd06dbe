#pragma once
#include "features/guild_fight/views/movement/UFMovingBehaviour.h"

class UFBattleMovingBehaviour : public UFMovingBehaviour {
 public:
  void SetBattleMovingActive(bool) {}
  void SetBattleMoveSpeed(float) {}
  void SetBattleArea(const Vec3& /*center*/, float /*radius*/) {}
  float CurrProgress() const { return 0; }
  void SetCurrProgress(float) {}
  void SetCurrProgressByPos(const Vec3&) {}
  void SetSyncProgressBhr(UFBattleMovingBehaviour*) {}
};
