#pragma once
#include "battle/resolves/ReplayResolve.h"

// The fight against a wanted boss is shown as a replay; the player's rank comes apart from it.
class BountyHuntBossResolve : public ReplayResolve {
 public:
  int myRank = 0;
  std::string bossname;

  BountyHuntBossResolve() : ReplayResolve(FightType::BountyHuntBoss, "UI/FightResult/FightDataResult") {}
  void RegistSocketHandler() override;
};
