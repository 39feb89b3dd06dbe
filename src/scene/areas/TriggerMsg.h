#pragma once
#include <string>

#include "queries/TableSceneExtraBlo.h"

enum class TriggerMsgId { Active, Destroy, Enter, Stay, Exit };

// What `On_TriggerMsg` tells of an area or a cave.
struct TriggerMsg {
  std::string triggerName;
  TriggerMsgId msgId = TriggerMsgId::Active;
  SceneStateTyle sceneStyle = SceneStateTyle::None;
};

// Tells of the player's coming, staying and going, each time that it is told where they are.
class TriggerWatch {
 public:
  void Test(bool isInside, std::string_view triggerName, SceneStateTyle style);

 private:
  bool wasInside = false;
};
