#pragma once
#include "engine/nodes/Component.h"
#include "features/union_fight/views/movement/UFMovingLogic.h"

class UnionFightObjBehaviourBase;

// Sails the view that owns it. The view ticks the one of its kinds that fits what the ship does.
class UFMovingBehaviour : public Component {
 public:
  void SetOwner(UnionFightObjBehaviourBase& view);
  void SetMovingActive(bool active) { isMovingActive = active; }
  bool IsMovingActive() const { return isMovingActive; }
  virtual void Tick(float deltaTime);

  float MoveSpeed() const { return movingLogic.moveSpeed; }
  void SetMoveSpeed(float speed) { movingLogic.moveSpeed = speed; }
  void SetRotateSpeed(float degrees) { movingLogic.rotateSpeed = degrees; }
  void SetMoveAcceleration(float value) { movingLogic.moveAcceleration = value; }
  void SetRotateAcceleration(float value) { movingLogic.rotateAcceleration = value; }
  void SetMoveStyle(UFMovingStyle style) { movingLogic.movingStyle = style; }

  const Vec3& CurrPos() const { return movingLogic.curr.pos; }
  const Vec3& CurrDir() const { return movingLogic.curr.dir; }
  void SetCurrPos(const Vec3& pos, bool immediately);  // the latter: the view as well
  void SetCurrDir(const Vec3& dir, bool immediately);
  virtual const Vec3& DestPos() const { return movingLogic.dest.pos; }
  virtual const Vec3& DestDir() const { return movingLogic.dest.dir; }
  void SetDestPos(const Vec3& pos) { movingLogic.dest.pos = pos; }
  void SetDestDir(const Vec3& dir) { movingLogic.dest.dir = dir; }

  void SetEntitySize(float radius) { movingLogic._entitySize = radius; }
  void SetAvoidObstacleActive(bool active) { movingLogic._isAvoidObstacleActive = active; }
  void AddObstacle(UFMovingBehaviour& other) { movingLogic.AddObstacle(other); }
  void RemoveObstacle(const UFMovingBehaviour& other) { movingLogic.RemoveObstacle(other); }
  void RemoveAllObstacles() { movingLogic.RemoveAllObstacles(); }

  UFAdvancedMovingLogic movingLogic;

 protected:
  void PlaceOwner();

 private:
  Handle<UnionFightObjBehaviourBase> owner;
  bool isMovingActive = false;
};
