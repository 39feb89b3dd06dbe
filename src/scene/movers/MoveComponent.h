#pragma once
#include "base/maths/Vectors.h"

class GameObj;

enum class MoveType { None, Simple, Navigation, Monster, SamplePosition, Fixed, DirectMove, AutoMove };

// Moves a scene object in a simple way of which the server knows nothing. Who holds it calls `Tick` once a frame.
class MoveComponent {
 public:
  MoveComponent(MoveType type, GameObj& owner) : type(type), owner(owner) {}
  virtual ~MoveComponent() = default;

  virtual void DoStart() {}
  virtual void Tick() {}
  virtual void SetSpeed(float /*speed*/) {}
  virtual void MoveTo(const Vec3& /*to*/) {}
  virtual void StopTo(const Vec3& /*to*/) {}
  virtual void LerpPosition(const Vec3& /*to*/) {}
  virtual void StopMove() {}
  virtual bool IsMoving() const { return false; }
  virtual void RotateTo(float angleY);
  virtual void ResetPosition() {}
  virtual float GetCurrentSpeed() const { return 5; }

  const MoveType type;

 protected:
  static float YawOf(const Vec3& direction) { return ToDegrees(std::atan2(direction.x, direction.z)); }
  float TurnTowards(float yaw, float degreesPerSecond);  // for this frame; answers the angle that is left
  void StepTowards(const Vec3& point, float speed);      // never past it
  bool IsAt(const Vec3& point) const;                    // within a tenth of a unit

  GameObj& owner;
};
