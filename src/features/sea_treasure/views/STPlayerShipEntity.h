#pragma once
#include "base/Callbacks.h"
#include "features/guild_fight/views/entities/UFShipEntity.h"

class NavNode;
struct TInt3;

// A ship that sails to where the player has tapped, and tells the server where she has come to.
class STPlayerShipEntity : public UFShipEntity {
 public:
  void SetData(const Vec3& place);  // the chosen ship, turned anyhow
  void SetShipStartMove(const Vec3& goal, Callback<void()> arrived);
  bool IsMoving() const { return StartMove; }
  void OnStart() override { node.SetLayerBelow(layers::Models); }
  void OnFrame() override;

 private:
  void Arrive();

  static constexpr float moveSpeed = 2;
  bool StartMove = false;
  std::vector<TInt3> resultPath;  // the corners ahead
  size_t pathIndex = 0;
  const NavNode* nearNode = nullptr;
  Callback<void()> OnArriveCallBack;
};
