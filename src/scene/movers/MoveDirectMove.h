#pragma once
#include "scene/movers/MoveComponent.h"

// Goes straight to a point of the ground. It turns towards new points only for its first two seconds of them.
class MoveDirectMove : public MoveComponent {
 public:
  explicit MoveDirectMove(GameObj& owner);

  void DoStart() override { arrive = false; }
  void Tick() override;
  void SetSpeed(float value) override { speed = value; }
  void MoveTo(const Vec3& to) override;
  void StopTo(const Vec3& to) override { MoveTo(to); }

 private:
  Vec3 target;
  float furtureY;  // the yaw that it returns to
  float speed = 5, safeTime = 2;
  bool arrive = false;
};
