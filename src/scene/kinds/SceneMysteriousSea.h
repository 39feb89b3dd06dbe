/*
 * The island scene holds what both share, the handlers and the fog; the sea derives from it and
 * adds size and camera.
 */
#pragma once
#include "scene/SceneBase.h"

class SceneMysteriousIsland : public SceneBase {
 public:
  void Init(const TableSceneClient& row, Any extra) override;
  std::string_view PageName() const override { return "SeaArea/SeaPage"; }

 private:
  void ClearFogAhead();
};

class SceneMysteriousSea : public SceneMysteriousIsland {
 public:
  int SeaWidth = 0, SeaLength = 0;

  void Init(const TableSceneClient& row, Any extra) override;
  void PreEnter() override;
};
