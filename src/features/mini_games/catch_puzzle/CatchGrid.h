#pragma once
#include <array>

#include "base/Handle.h"
#include "base/maths/Vectors.h"

class CatchMapManager;
class CatchUIGrid;
class CatchUnitBase;

// What stands on a cell. Messages have these numbers too.
enum class CatchActionUnitType { NONE, NAVY, AI };

// One of the hexagons of the catch puzzle. Rows count from 1 at the top, columns from 1 at the left.
class CatchGrid : public Object {
 public:
  static constexpr int notComputed = -100;

  struct Place {
    int row, col;
  };
  // Even rows stand half a cell further right. Some of these may lie outside of the board.
  static constexpr std::array<Place, 6> PlacesAround(int row, int col) {
    const int left = col - row % 2;
    return {
        {{row, col + 1}, {row, col - 1}, {row - 1, left}, {row - 1, left + 1}, {row + 1, left}, {row + 1, left + 1}}};
  }

  CatchGrid(CatchMapManager& map, int row, int col, CatchUIGrid* uiGrid);
  void ResetGrid();
  void SetGridUnitType(CatchActionUnitType newType);  // as the server says

  std::vector<CatchGrid*> GetAroundGrids() const;
  std::vector<CatchGrid*> GetAroundFreeGrids() const;
  CatchGrid* GetMinGrid() const;           // the free neighbour nearest to the open water
  CatchGrid* GetMaxFressSideGrid() const;  // the neighbour with the most room around it
  int GetChildBorderCount() const;
  bool IsVictoryGrid() const { return GetChildBorderCount() > 1; }
  bool IsBorderGrid() const;
  bool IsCanUse() const { return type != CatchActionUnitType::NAVY; }
  Vec2 GetGridPos() const;

  const int row, col;
  CatchActionUnitType type = CatchActionUnitType::NONE;
  int value = notComputed;  // steps to the open water
  Handle<CatchUnitBase> unit;
  const Handle<CatchUIGrid> uiGrid;

  // Of the search that looks ahead.
  int depth = 0;
  std::vector<CatchGrid*> childList;

 private:
  CatchMapManager& map;
};
