#pragma once
#include "engine/nodes/Component.h"

enum class UFMovingStyle { MoveThenRotate, MoveAndRotate };

class UFMovingBehaviour : public Component {
 public:
  void SetMovingActive(bool) {}
  void SetEntitySize(float) {}
  void SetMoveSpeed(float) {}
  void SetRotateSpeed(float) {}
  void SetMoveAcceleration(float) {}
  void SetRotateAcceleration(float) {}
  void SetMoveStyle(UFMovingStyle) {}
  void SetAvoidObstacleActive(bool) {}
  void SetCurrPos(const Vec3&, bool /*immediately*/) {}
  void SetCurrDir(const Vec3&, bool /*immediately*/) {}
  void SetDestPos(const Vec3&) {}
  void SetDestDir(const Vec3&) {}
  Vec3 DestPos() const { return {}; }
  float MoveSpeed() const { return 0; }
  void AddObstacle(UFMovingBehaviour&) {}
  void RemoveObstacle(UFMovingBehaviour&) {}
  void RemoveAllObstacles() {}
};
