#pragma once
#include "scene/kinds/SceneTown.h"
#include "scene/SceneManager.h"

// The manor of a union.
class SceneUnion : public SceneWithTownPage {
 public:
  SceneUnion() { SceneType = msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR; }

 protected:
  void OpenScenePage() override;
};

// Its banquet.
class SceneUnionDinner : public SceneBase {
 protected:
  void OnStart() override;
};
