#pragma once
#include "battle/buffs/IBuffFunction.h"

class BattleHeroFollower;

// Sets a model beside the unit, or on the one that it is attacking, for as long as that lives.
class BuffSummonFollowerFunction : public BuffFunctionOf<BuffFunctionType::CreateFollower> {
 public:
  void OnBuffMount() override;
  void OnBuffUnmount() override { Dismiss(); }
  void Tick() override;

 private:
  void Dismiss();

  Handle<BattleHero> attackMainTarget;
  std::vector<Handle<BattleHeroFollower>> followers;  // one for each stack
};
