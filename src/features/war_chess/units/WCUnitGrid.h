#pragma once
#include "features/war_chess/board/WarChessMapManager.h"
#include "protocol/war_chess.h"

class WCBehaviourGrid;

// One cell of the board, and what stands or lies on it.
class WCUnitGrid : public Object {
 public:
  WCUnitGrid(int gridId, AStarNode& node);
  ~WCUnitGrid() override;

  const int gridId;
  AStarNode& Node;
  const Vec3 position;
  Handle<WCBehaviourGrid> gridBehaviour;
  Handle<WCUnitHero> hero;
  msg::Ref<msg::WarChessBuffData> buff;
  msg::Ref<msg::WarChessChestData> chest;

  void OnStart();
  void InitGrid(const msg::WarChessGrid& data);
  void CreateGridHero(int heroId, bool isResLoaded);  // of the team that is being arranged; 0 empties the cell

  // What the server has changed.
  void RefreshGrid(msg::Ref<msg::WarChessBuffData> data) { buff = std::move(data); }
  void RefreshGrid(msg::Ref<msg::WarChessChestData> data);
  void RefreshGrid(const msg::WarChessHeroData& data);
  void RefreshGrid(const msg::WarChessGrid& data);
  void RefreshGridHero(const msg::WarChessHeroData& data);

  void SetUnitHero(WCUnitHero* unit);
  WCUnitHero* GetHero() const { return hero; }
  bool IsHaveHero() const;  // a living one
  bool IsHaveHeroInHeroList() const;
  bool IsObstacle() const { return Node.isObstacle; }
  void SetObstacleState(bool isBlock) { Node.isObstacle = isBlock; }

 private:
  void PlaceNewHero(const msg::WarChessHeroData& data);
};
