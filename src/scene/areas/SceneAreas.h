#pragma once
#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/areas/TriggerMsg.h"

class GameObj;
class Player;

// The areas that the tables give the current scene: where one is safe, and which tell of the player's coming.
class SceneAreas : public Singleton_Plano<SceneAreas> {
 public:
  static bool PointInArea(const Vec3& position, const TableSceneArea& area);

  void Load(int sceneId);
  void Clear();
  SceneStateTyle StateAt(const Vec3& position) const;
  void OnMoved(Player& player);
  void TellTriggers(GameObj& host);  // where the player is by now

 private:
  struct Trigger {
    SceneAreaData area;
    TriggerWatch watch{};
  };
  SceneStateTyle usualState = SceneStateTyle::None;
  std::vector<SceneAreaData> stateAreas;
  std::vector<Trigger> triggers;
};
