#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"
#include "features/auto_chess/field/BaseUnit.h"
#include "features/auto_chess/field/GridType.h"

class GridUnitRenderer;
class HeroUnit;

// One cell of the board, and the piece that stands on it.
class GridUnit : public BaseUnit {
 public:
  GridUnit(GridType type, int row, int column, int localIndex)
      : gridType(type), Row(row), Column(column), localIndex(localIndex) {}

  const GridType gridType;
  const int Row, Column;
  const int localIndex;  // within its area, from 0
  Vec3 position;         // its middle, in the world
  Vec3 size, boxOffset;  // of what the finger touches
  Handle<HeroUnit> heroUnit;
  Handle<GridUnitRenderer> gridUnitRender;
  bool isSelect = false;

  // The server's names for the cell, see `UtilityHelper`.
  int ServerIndex() const { return static_cast<int>(gridType) * 100 + localIndex + 1; }
  int EnemyServerIndex() const { return localIndex + 1; }  // on the opponent's own board

  bool CanStand() const { return gridType == GridType::FightGrid || gridType == GridType::PreChooseGrid; }

  void ConnectRenderer(GridUnitRenderer* renderer);
  void DisconnectRenderer() override;
  void RefreshRenderer() const;
  std::string ToString() const override;
};
