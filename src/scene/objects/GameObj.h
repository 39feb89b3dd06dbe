#pragma once
#include <memory>
#include <string>

#include "base/Handle.h"
#include "base/Hearing.h"
#include "base/Scope.h"
#include "scene/objects/GameObjParam.h"
#include "scene/states/StateController.h"

class Node;

enum class BubbleType { Normal, Boom, UIPlot };

// Anything that stands or moves in a scene. Its manager makes and owns it; others hold a Handle, and what it hears
// ends with it.
class GameObj : public Object, public Hearing {
 public:
  GameObj() = default;
  GameObj(const GameObj&) = delete;
  ~GameObj() override;

  SceneObjectType ObjType{};
  int64_t GUID = 0;
  std::string ObjName;
  std::string RaidObjectId;  // by which a level's stories know it
  int ModelId = 0, Level = 0;
  float MoveSpeed = 0;
  Vec3 modelScale = Vec3::one;
  bool ShowOnMap = false;
  std::string isNeedSpecialRun;                                   // the animation, in place of "run"
  std::shared_ptr<FollowStateData> followCacheAfterTransferJump;  // taken up when the jump ends

  Node& Root() const { return *root; }  // carries its `ActorRoot`
  virtual int TableId() const { return 0; }
  bool IsHostPlayer() const { return isHost; }  // the player's own
  virtual void ChangeName(const std::string& name) { ObjName = name; }
  Scope& Lasting() { return lasting; }

  Vec3 Position() const { return position.vec3(); }
  const TInt3& TPosition() const { return position; }
  Vec3 RealPosition() const;  // of its node, which stands on the ground while it is seen
  void SetPosition(const Vec3& value) { SetTPosition(TInt3(value)); }
  void SetTPosition(const TInt3& value);
  float GroundDistanceTo(const Vec3& point) const;

  const Vec3& Direction() const { return direction; }
  void SetDirection(const Vec3& value);  // one that points nowhere on the ground is ignored
  void SetYaw(float degrees);
  void LookAt(const Vec3& point);

  bool InState(int64_t anyOf) const { return states.InState(anyOf); }
  void AddState(StateTypeDef stateType, const std::shared_ptr<StateDataBase>& data = nullptr) {
    states.AddState(stateType, data.get());
  }
  void StopState(StateTypeDef stateType) { states.StopState(stateType); }
  void PauseState(StateTypeDef stateType) { states.PauseState(stateType); }
  void ResumeState(StateTypeDef stateType) { states.ResumeState(stateType); }
  bool IsMoving() const { return states.IsMoving(); }
  StateController& States() { return states; }
  const StateController& States() const { return states; }

  // How the player moves it: nothing happens while its states forbid that.
  void AutoPathTo(const TInt3& destination, Callback<void()> onArrival = {}, Callback<void()> onNoWay = {});
  void Steer(Vec2 groundDirection);
  void StopOwnMovement();

  // It is seen while all of these allow it; its view follows within the frame. Hidden, it goes on as before.
  bool SelfVisible = true, ManagerVisible = true, CulloffVisible = true, OcclusionVisible = true;
  bool isAlwaysShow = false;  // however far away
  bool visible() const;

  // `time` in seconds: 0 for the usual one, -1 for ever.
  virtual void PlayBubble(const std::string& /*text*/, float /*time*/ = 0, BubbleType = BubbleType::Normal,
                          Vec2 /*offset*/ = {}) {}
  virtual void PlayBubbleEnd() {}

  void Init(const GameObjParam& param);  // again whenever the server tells of it anew
  virtual void BecomeHost();

 protected:
  virtual void Update(float seconds) { states.Update(seconds); }
  virtual void RefreshView(float /*seconds*/) {}  // once all have moved
  virtual void Release() {}                       // it is gone, though its memory stays for the frame
  virtual void PlaceNode();

 private:
  friend class GameObjManager;
  friend class EntityCulling;
  void End();

  Handle<Node> root;
  TInt3 position;
  Vec3 direction = Vec3::forward;
  StateController states{*this};
  bool isHost = false;
  bool isInView = false, isCrowdedOut = false;
  Scope lasting;
};

// Under which all objects hang. It outlives the scenes.
Node& SceneRootNode();
