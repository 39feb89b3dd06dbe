#pragma once
#include <functional>
#include <optional>

#include "base/maths/Vectors.h"

class BattleHero;

// A unit falls onto its place, from above and behind.
class BHDropDownFunction {
 public:
  explicit BHDropDownFunction(BattleHero& hero) : ownHero(hero) {}

  void DropDown() { DropDownWithDelay(0); }
  void DropDownWithDelay(float delayTime);
  void Tick();
  void ForceStop();  // has landed
  void Reset() { isInDropDown = false; }
  bool IsInDropDown() const { return isInDropDown; }

  std::function<void()> onHeroDropDownStart, onHeroDropDownStop;

 private:
  BattleHero& ownHero;
  std::optional<float> delay;  // until it falls
  Vec3 targetPosition, dropDownDir;
  bool isInDropDown = false;
};
