#pragma once
#include "scene/kinds/SceneTown.h"

// The player sees only as far as a disc reaches.
class SceneMaze : public SceneWithTownPage {
 public:
  void Init(const TableSceneClient& row, Any extra) override;

 private:
  void SetFogRadius(int radius);
};
