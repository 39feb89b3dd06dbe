#pragma once
#include "features/mini_games/catch_puzzle/CatchGrid.h"
#include "protocol/Ref.h"

namespace msg {
struct CatchActionCell;
}

// The board of the catch puzzle, and how the runaway finds its way to the open water around it.
class CatchMapManager {
 public:
  static constexpr int MAX_ROW = 9, MAX_COL = 9, OBSTACLE_VALUE = 100;
  static constexpr float X_DISTANCE = 78, Y_DISTANCE = 66;
  static constexpr Vec2 beginPos{-408.8f, 330.5f};

  void InitMap();  // a board without anything on it
  void UnInit();
  CatchGrid* GetGrid(int row, int col) const;  // none outside of the board

  void CalculateGridValue();
  void UpdateGridValue(const std::vector<msg::Ref<msg::CatchActionCell>>& cells);
  void UpdateGridValue(CatchGrid& grid);

  bool IsHaveExit(const CatchGrid& currGrid, const CatchGrid& AIGrid) const;
  static std::vector<CatchGrid*> GetAroundGridsByValue(const std::vector<const CatchGrid*>& gridList, int value);
  CatchGrid* GetNextMinGrid(const CatchGrid& currGrid, int minValue, const CatchGrid& AIGrid) const;
  CatchGrid* GetNextGrid(const CatchGrid& current);  // where the runaway goes; none if it is hemmed in

  // Another way to choose, which looks further ahead. The game does without it.
  CatchGrid* GetBestGrid(CatchGrid& currGrid);
  CatchGrid* FindBestGrid(CatchGrid& grid);

 private:
  static void CalculateValue(CatchGrid& grid);
  static CatchUIGrid* CreateUIGrid();
  CatchGrid& At(int rowIndex, int colIndex) const {
    return *mapGrids[static_cast<size_t>(rowIndex * MAX_COL + colIndex)];
  }

  void InitPathStruct(CatchGrid& currGrid);
  void CreatChildList(CatchGrid& grid, int depth);
  static std::vector<CatchGrid*> FindVictoryGrid(CatchGrid& parent);
  static void FindPath(std::vector<CatchGrid*>& path, const std::vector<CatchGrid*>& children);

  std::vector<std::unique_ptr<CatchGrid>> mapGrids;  // row by row
  std::vector<CatchGrid*> tempGrids;                 // those that the search has seen
};
