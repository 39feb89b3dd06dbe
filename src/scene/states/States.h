#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "base/Callback.h"
#include "base/maths/TInt3.h"
#include "base/maths/Vectors.h"

// What a scene object is doing: one mask of three layers, with one state in each.
enum StateTypeDef : int64_t {
  MoveState_Idle = 1,
  MoveState_AutoPath = 2,
  MoveState_Move = 4,
  MoveState_Follow = 8,
  MoveState_TransferJumpMove = 128,

  PostureState_Idle = 1LL << 12,
  PostureState_Pick = 1LL << 17,
  PostureState_Chest = 1LL << 18,
  PostureState_Death = 1LL << 20,
  PostureState_Display = 1LL << 22,
  PostureState_Story = 1LL << 23,
  PostureState_Freeze = 1LL << 25,
  PostureState_Animator = 1LL << 26,

  ActionState_Idle = 1LL << 28,
  ActionState_Attack = 1LL << 29,
  ActionState_Arrest = 1LL << 30,
  ActionState_BeArrested = 1LL << 31,
  ActionState_Convoy = 1LL << 32,
  ActionState_BeConvoy = 1LL << 33,
  ActionState_Transfer = 1LL << 34,
  ActionState_Escort = 1LL << 35,
  ActionState_BeEscort = 1LL << 36,
  ActionState_Hit = 1LL << 40,
};

// What a state is entered with. One that gets none, or another's, begins with its own record blank.
struct StateDataBase {
  virtual ~StateDataBase() = default;
};

struct AutoPathStateData : StateDataBase {
  TInt3 Destination;
  Vec3 StopDirection;
  Callback<void()> ArrivalCallback, NoWayCallback;  // the latter where none leads there; neither if it is stopped
  bool isWalk = false, SendServer = false;
};

// The two ways of `MoveState_Move`: straight to where the server says, or wherever the stick points.
struct MoveStateData : StateDataBase {
  TInt3 Destination;
  Vec3 StopDirection;
};
struct SteerStateData : StateDataBase {
  Vec3 direction;
};

struct FollowStateData : StateDataBase {
  int64_t Guid = 0;  // who is followed
  bool SendServer = false;
  Vec3 StopDirection;
  std::optional<Vec3> Destination;  // where to go while that one is not in the scene
};

struct JumpStateData : StateDataBase {
  JumpStateData() = default;
  JumpStateData(int transferId, Vec3 startPos) : transferId(transferId), startPos(startPos) {}
  int transferId = 0;
  Vec3 startPos;
};

enum class PickType { Normal, OnlyAnim };

// Of gathering, and of opening a chest.
struct PickStateData : StateDataBase {
  PickType pickType = PickType::Normal;
  int64_t guid = 0;  // of the resource
  int time = 0;      // milliseconds
  int lifeSkilllevel = 0, addExp = 0;
};

struct DeathStateData : StateDataBase {
  int time = 0;  // seconds until the player is taken back
};

// Of `PostureState_Display` and `PostureState_Story`.
struct DisplayStateData : StateDataBase {
  std::string animeName;
};

struct ActionHitData : StateDataBase {
  std::string animation;
  float scale = 1;  // how fast the animation plays
  float speed = 0;  // at which the object is thrown back
};

struct ArrestStateData : StateDataBase {
  int time = 0;  // seconds
  int64_t beArrestedId = 0;
  std::string beArrestedName;
};

// Of both sides of a convoy or an escort.
struct ConvoyStateData : StateDataBase {
  int64_t partnerGuid = 0;
  std::string standAnim, walkAnim;
  bool showEffect = false;
};

struct TransferStateData : StateDataBase {
  int time = 0;  // milliseconds
  bool force = false;
  int countDownType = 0;
};
