#pragma once
#include "base/Log.h"
#include "scene/SceneManager.h"

// The manor of a union.
class SceneUnion : public SceneBase {
 public:
  SceneUnion() { SceneType = msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR; }

  void RegisterJoyStick() { NOT_BUILT("walking in the manor"); }
};
