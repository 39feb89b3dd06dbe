#pragma once
#include "base/maths/TInt3.h"
#include "framework/core/Singleton_Plano.h"

class GameObj;

namespace msg {
struct SCSceneObjectMove;
struct SCSceneObjectMoveStop;
struct SCSceneObjectSelfMove;
}

// Movement on the wire, both ways. Outside a scene it neither hears nor says anything.
class NetPlayerMove : public Singleton_Plano<NetPlayerMove> {
 public:
  void Register();
  void UnRegister() { Lasting().End(); }

  void SendMove(const GameObj& mover, const TInt3& goal);
  void SendStop(const GameObj& mover);
  void SendTeamMove(const GameObj& follower, const TInt3& goal);

  static void SetSpeed(GameObj& object, float speed);  // nonsense changes nothing
  static void WalkTo(GameObj& object, const Vec3& goal, const Vec3& stopDirection = {});

 private:
  bool IsRegistered() { return !Lasting().IsEmpty(); }
  void OnMove(const msg::SCSceneObjectMove& moves);
  void OnMoveStop(const msg::SCSceneObjectMoveStop& stops);
  void OnSelfMove(const msg::SCSceneObjectSelfMove& move);
};
