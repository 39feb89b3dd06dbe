#pragma once
#include "scene/movers/MoveComponent.h"

// Goes from point to point. Once it has followed a path, it turns towards each point before it sets off.
class MoveMonster : public MoveComponent {
 public:
  explicit MoveMonster(GameObj& owner) : MoveComponent(MoveType::Monster, owner) {}
  void Init(float degreesPerSecond) { rotateSpeed = degreesPerSecond; }

  void Tick() override;
  void MoveTo(const Vec3& to) override { targets = {to}; }  // in a straight line
  void StopTo(const Vec3& to) override;                     // over the navigation mesh
  bool IsMoving() const override { return !targets.empty(); }

 private:
  static constexpr float speed = 4;
  float rotateSpeed = 180;
  std::deque<Vec3> targets;
  bool needRotate = false;
};
