#pragma once
#include "scene/SceneBase.h"

// Any scene that lies under the town page.
class SceneWithTownPage : public SceneBase {
 public:
  std::string_view PageName() const override { return "TownPage"; }
};

// The player comes back here after battles, and finds the page that the result pointed to.
class SceneTown : public SceneWithTownPage {
 protected:
  void OnStart() override;
};

class SceneWild : public SceneTown {};
class ScenePrison : public SceneWithTownPage {};
