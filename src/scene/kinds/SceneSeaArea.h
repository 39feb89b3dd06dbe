#pragma once
#include "scene/SceneBase.h"

// The open sea, where the player is a ship.
class SceneSeaArea : public SceneBase {
 public:
  std::string_view PageName() const override { return "SeaAreaPage"; }
  void PreEnter() override;

  bool IsPointInNavMesh(const Vec3& position) const;  // elsewhere the sea is open, and needs no mesh
};

class SceneSeaAreaPvp : public SceneSeaArea {};

class SceneSeaAreaIsland : public SceneBase {
 public:
  std::string_view PageName() const override { return "SeaAreaIslandPage"; }
};
