#pragma once
#include <vector>

#include "scene/navigation/PathUtil.h"
#include "scene/states/LogicStateBase.h"

// What the states of the movement layer share: the gait, and steps over the ground.
class MovingState : public LogicStateBase {
 public:
  using LogicStateBase::LogicStateBase;

  std::string_view Animation() const override;
  bool IsMoving() const override { return isMoving; }

 protected:
  enum class Footing { Free, OnMesh };

  void SetMoving(bool moving);
  virtual bool IsWalking() const;  // else it runs
  void Face(const TInt3& point);
  // Uses up `reach`, in scene units, and answers whether it has arrived.
  bool StepTowards(const TInt3& goal, float& reach, Footing footing);

  const NavNode* ground = nullptr;  // the triangle that it stood on last

 private:
  bool isMoving = false;
};
