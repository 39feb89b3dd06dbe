#pragma once
#include <cstdint>

#include "base/maths/Vectors.h"

// What a scene object is doing: one mask of three layers, for movement, posture and action.
enum StateTypeDef : int64_t {
  MoveState_Idle = 1,
  MoveState_AutoPath = 2,
  MoveState_Move = 4,
  MoveState_Follow = 8,
  MoveState_TransferJumpMove = 128,
};

// What a state is entered with.
struct StateDataBase {
  virtual ~StateDataBase() = default;
};

struct FollowStateData : StateDataBase {
  int64_t Guid = 0;  // who is followed
  bool SendServer = false;
  Vec3 StopDirection;
  std::optional<Vec3> Destination;
};

struct JumpStateData : StateDataBase {
  JumpStateData(int transferId, Vec3 startPos) : transferId(transferId), startPos(startPos) {}
  int transferId;
  Vec3 startPos;
};
