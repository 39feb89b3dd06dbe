/*
 * Carries what scene objects share: a node under the scene root, a position and heading mirrored
 * onto it, and states that do the moving. Init makes the node once and may run again; End closes
 * the object down while its memory remains. Movement orders become states, and are dropped while
 * the states forbid them.
 */
#include "scene/objects/GameObj.h"

#include "base/maths/Maths.h"
#include "data/scenes/SceneExtraData.h"
#include "engine/nodes/Node.h"
#include "scene/auto_path/PlayerStateController.h"
#include "scene/objects/ActorRoot.h"
#include "scene/objects/GameObjManager.h"
#include "tables/TableConfig.h"

int64_t GameObjParam::GenerateGUID() {
  // Counts down: the first is -1, the next -2.
  static int64_t last = 0;
  return --last;
}

Node& SceneRootNode() {
  constexpr const char* path = "GameMain/SceneRoot";
  static Handle<Node> root;
  // The handle may have lost its node, so it is looked up before one is made.
  if (!root) root = Find(path);
  if (!root) root = MakeNode(path);
  return *root;
}

GameObj::~GameObj() { DestroyNow(root); }

void GameObj::Init(const GameObjParam& param) {
  ObjType = param.ObjType;
  GUID = param.Guid;
  ObjName = param.NickName;
  ModelId = param.ModelId;
  // A later Init keeps the node and the speed.
  if (!root) {
    root = MakeNode(param.objectName.empty() ? std::to_string(GUID) : param.objectName, &SceneRootNode());
    root->SetLayer(layers::SceneActor);
    root->Add<ActorRoot>().belongObj = this;
    MoveSpeed = TableConfig::scenePlayerSpeedNormal;
  }
  SetPosition(param.Position);
  SetDirection(param.Direction);
}

void GameObj::BecomeHost() {
  if (std::exchange(isHost, true)) return;
  isAlwaysShow = ShowOnMap = true;
  // Hiding rules may ask whether it is the host, so they are judged again.
  if (auto* manager = GameObjManager::ManagerOf(GUID)) manager->RefreshVisible();
  if (InState(PostureState_Idle)) AddState(PostureState_Idle);
  PlayerStateController::AddTo(*this);
}

void GameObj::End() {
  Expire();
  lasting.End();
  states.Clear();
  Release();
  if (root) root->SetActive(false);
  Destroy(root);
}

Vec3 GameObj::RealPosition() const { return root ? root->Position() : Position(); }

void GameObj::SetTPosition(const TInt3& value) {
  position = value;
  if (root) PlaceNode();
}

void GameObj::PlaceNode() { root->SetLocalPosition(Position()); }

float GameObj::GroundDistanceTo(const Vec3& point) const {
  const Vec3 way = point - Position();
  return Length(Vec2{way.x, way.z});
}

void GameObj::SetDirection(const Vec3& value) {
  if (value.x == 0 && value.z == 0) return;
  // (3, 0, 4) has a squared length of 25 and becomes (0.6, 0, 0.8); up to 2 the value is kept as
  // given.
  direction = SqrLength(value) > 2 ? Normalize(Vec3{value.x, 0, value.z}) : value;
  if (root) root->SetForward(direction);
}

// 0 degrees faces along z, 90 along x.
void GameObj::SetYaw(float degrees) { SetDirection({std::sin(ToRadians(degrees)), 0, std::cos(ToRadians(degrees))}); }

void GameObj::LookAt(const Vec3& point) {
  const Vec3 way = point - Position();
  SetDirection(Normalize(Vec3{way.x, 0, way.z}));
}

void GameObj::AutoPathTo(const TInt3& destination, Callback<void()> onArrival, Callback<void()> onNoWay) {
  // Refused here, neither callback is called.
  if (!states.CanMoveByItself()) return;
  AutoPathStateData path;
  path.Destination = destination;
  path.ArrivalCallback = std::move(onArrival);
  path.NoWayCallback = std::move(onNoWay);
  path.SendServer = true;
  states.AddState(MoveState_AutoPath, &path);
}

void GameObj::Steer(Vec2 groundDirection) {
  SteerStateData stick;
  stick.direction = Normalize(Vec3{groundDirection.x, 0, groundDirection.y});
  if (states.CanMoveByItself() && stick.direction != Vec3::zero) states.AddState(MoveState_Move, &stick);
}

void GameObj::StopOwnMovement() {
  StopState(MoveState_Move);
  StopState(MoveState_AutoPath);
}

// isAlwaysShow makes up only for being out of view; the other flags can still hide it.
bool GameObj::visible() const {
  return SelfVisible && ManagerVisible && CulloffVisible && OcclusionVisible && (isInView || isAlwaysShow) &&
         !isCrowdedOut && !SceneExtraData::GlobalDisableEntityCull;
}
