#pragma once
#include "scene/SceneBase.h"

// The open sea, where the player is a ship.
class SceneSeaArea : public SceneBase {
 public:
  void Init(const TableSceneClient& row, Any extra) override;
  std::string_view PageName() const override { return "SeaAreaPage"; }
  void PreEnter() override;

  void OnJoystickMoveStart() override;  // a ship without fuel stays where it is
  void OnJoystickMove(Vec2 groundDirection) override;
  bool IsPointInNavMesh(const Vec3& position) const;  // elsewhere the sea is open, and needs no mesh
};

class SceneSeaAreaPvp : public SceneSeaArea {};

class SceneSeaAreaIsland : public SceneBase {
 public:
  void Init(const TableSceneClient& row, Any extra) override;
  std::string_view PageName() const override { return "SeaAreaIslandPage"; }
};
