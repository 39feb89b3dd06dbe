#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class UFMovingBehaviour;

enum class UFMovingStyle { MoveThenRotate, MoveAndRotate };

// Brings a ship to a place, and turns it: the plain way.
class UFMovingLogic {
 public:
  struct Pose {
    Vec3 pos, dir;
  };

  virtual ~UFMovingLogic() = default;
  void Tick(float deltaTime);
  bool IsArrived() const;

  float moveSpeed = 0, rotateSpeed = 0;                // units and degrees a second; without the first it stands still
  float moveAcceleration = 0, rotateAcceleration = 0;  // known, but ships are at their speed at once
  Pose curr, dest;
  UFMovingStyle movingStyle = UFMovingStyle::MoveThenRotate;

 protected:
  virtual Pose EvaluateNextMove(float deltaTime) const;
  static Vec3 TurnTowards(const Vec3& now, const Vec3& goal, float degrees);
};

// The same, but around other ships that are in its way.
class UFAdvancedMovingLogic : public UFMovingLogic {
 public:
  void AddObstacle(UFMovingBehaviour& other);
  void RemoveObstacle(const UFMovingBehaviour& other);
  void RemoveAllObstacles() { _obstacles.clear(); }

  float _entitySize = 0;
  bool _isAvoidObstacleActive = false;

 protected:
  Pose EvaluateNextMove(float deltaTime) const override;

 private:
  Vec3 PushOfObstacles() const;

  std::vector<Handle<UFMovingBehaviour>> _obstacles;
};
