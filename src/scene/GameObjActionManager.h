#pragma once
#include <map>

#include "base/maths/Vectors.h"
#include "data/common/Arguments.h"
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"

class CameraShake;
class CommonEffect;
class GameObj;
struct TableHeroSceneAction;
struct TableSceneObjectAction;

// What players do when idle, the emotes that they choose, freezing and breaking free, and things that answer a tap.
// All others in the scene are told.
class GameObjActionManager : public Singleton_Plano<GameObjActionManager> {
 public:
  bool JoystickDetect = false;  // the player is frozen, and swings of the stick count

  void Init();  // with each scene
  void UnInit();

  void PlayerSelfEnterIdleAction();
  bool BroadcastPlayerAction(int64_t playerId, int heroSceneActionId);  // false while busy, or too soon
  std::optional<double> LastBroadCastActionTime() const { return _lastBroadCastActionTime; }
  static int GetValidRandomSceneActionIdWithCondition(std::vector<TableHeroSceneAction*> actions);  // -1: none
  static bool CheckCanTriggerAnim(std::string_view condition);

  void SetJoyStickAxis(Vec2 axis);
  // `effectNum`: 1 as the ice forms, 2 while it holds, 3 as it breaks.
  void SetEffect(int64_t guid, int modelId, int sceneType, int effectNum, const Vec3& worldPos);

  static void PlayAction(GameObj& target, int type, std::string_view args);

 private:
  struct Ice {
    std::shared_ptr<CommonEffect> effect;
    Handle<CameraShake> shake;
  };

  void OnPlaySpecialSceneAction(const SceneEventArgs& args);
  void Shake(int64_t guid);
  void ClearIce(int64_t guid);
  void LeaveFreezing();
  void ClearAllSceneEffect();
  void OnClickObj(const SceneEventArgs& args);
  void StartAction(int64_t guid, const TableSceneObjectAction* action, bool turnsToPlayer);

  std::map<int64_t, Ice> ice;
  int _joystickTriggerTimes = 0;
  Vec2 _lastJoyStickAxis;
  std::optional<double> _lastBroadCastActionTime;
  double _lastObjActionPlayTime = 0, _lastObjActionDuration = 0;
  const TableSceneObjectAction* _savedAction = nullptr;
  Running runningAction;
};
