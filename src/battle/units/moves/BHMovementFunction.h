#pragma once
#include <functional>

#include "base/maths/Vectors.h"

class BattleHero;
struct TableSailorModel;

// From one point to another in the time that the model's row gives: on foot, or by vanishing and appearing.
class BHMovementFunction {
 public:
  explicit BHMovementFunction(BattleHero& hero) : ownHero(hero) {}
  virtual ~BHMovementFunction() = default;

  void Begin(Vec3 sourcePosition, Vec3 targetPosition);
  void Tick();
  void Reset();      // stays where it is
  void ForceStop();  // arrives
  bool IsInMovement() const { return isInMovement; }

  std::function<void()> onFunctionBegin, onFunctionEnd;

 protected:
  struct Manner {
    const char* aniName;
    double beginTime, stopTime;  // between them it is on its way
    int beginParticleId, endParticleId;
  };
  virtual Manner MannerOf(const TableSailorModel& row) const = 0;

 private:
  void SetVanished(bool value);
  void End();

  BattleHero& ownHero;
  Manner manner{};
  int movementType = 0;
  Vec3 sourcePos, targetPos;
  float passTime = 0, duration = 0;
  bool isInMovement = false, isVanished = false;
};

// To where it casts.
class BHRushFunction : public BHMovementFunction {
  using BHMovementFunction::BHMovementFunction;
  Manner MannerOf(const TableSailorModel& row) const override;
};

// Back to its place.
class BHJumpFunction : public BHMovementFunction {
  using BHMovementFunction::BHMovementFunction;
  Manner MannerOf(const TableSailorModel& row) const override;
};
