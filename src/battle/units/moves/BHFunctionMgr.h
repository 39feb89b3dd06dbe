/*
 * Bundles five movements of one unit behind a shared Tick and a shared check for whether one is
 * under way.
 */
#pragma once
#include "battle/units/moves/BHDropDownFunction.h"
#include "battle/units/moves/BHForceDisplacementFunction.h"
#include "battle/units/moves/BHForceUnderDisplacementFunction.h"
#include "battle/units/moves/BHMovementFunction.h"

// All the ways in which a unit leaves its spot.
class BHFunctionMgr {
 public:
  explicit BHFunctionMgr(BattleHero& hero);
  BHFunctionMgr(const BHFunctionMgr&) = delete;
  void Tick();
  bool IsFunctionDoing() const;

  // Must stay above the movements, whose initializers read it.
  BattleHero& ownHero;
  BHJumpFunction jumpbFunction{ownHero};
  BHRushFunction rushFunction{ownHero};
  BHDropDownFunction dropDownFunction{ownHero};
  BHForceDisplacementFunction forceFunction{ownHero};
  BHForceUnderDisplacementFunction forceUnderFunction{ownHero};

 private:
  void OnDropDownEnd();
};
