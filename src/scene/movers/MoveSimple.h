/*
 * Declares a mover whose `arrived` flag decides whether `Tick` does anything.
 */
#pragma once
#include "scene/movers/MoveComponent.h"

// Faces the point and goes straight to it.
class MoveSimple : public MoveComponent {
 public:
  explicit MoveSimple(GameObj& owner);

  // Nothing moves until the first `MoveTo`.
  void DoStart() override { arrived = true; }
  void Tick() override;
  void SetSpeed(float value) override { speed = value; }
  void MoveTo(const Vec3& to) override;
  void StopTo(const Vec3& to) override { MoveTo(to); }
  void StopMove() override;
  bool IsMoving() const override { return !arrived; }

 private:
  Vec3 target;
  float speed = 3;
  bool arrived = false;
};
