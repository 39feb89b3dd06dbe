#pragma once
#include "scene/objects/Player.h"

// Points from a ship towards a treasure.
class TreasureArrow {
 public:
  TreasureArrow(Node& ship, const Vec3& angle);
  TreasureArrow(const TreasureArrow&) = delete;
  ~TreasureArrow();

  void UpdateTreasureArrow(const Vec3& angle);

 private:
  Handle<Node> view;
};

// A player's ship on the mysterious sea.
class ShipObj : public Player {
 public:
  void LoadTreasureArrow(const Vec3& angle) override;
  void Update(float seconds) override;

 private:
  void OnModelLoaded(Node& loaded) override;
};
