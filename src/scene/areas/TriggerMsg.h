#pragma once
#include <string>

#include "queries/TableSceneExtraBlo.h"

class GameObj;

enum class TriggerMsgId { Active, Destroy, Enter, Stay, Exit };

// What `On_TriggerMsg` tells of an area or a cave.
struct TriggerMsg {
  std::string triggerName;
  TriggerMsgId msgId = TriggerMsgId::Active;
  SceneStateTyle sceneStyle = SceneStateTyle::None;
  GameObj* triggee = nullptr;  // who came or went; none for a cave
};

// Tells of somebody's coming, staying and going, each time that it is told where they are.
class TriggerWatch {
 public:
  void Test(bool isInside, std::string_view triggerName, SceneStateTyle style, GameObj& who);

 private:
  bool wasInside = false;
};
