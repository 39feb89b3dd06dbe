#pragma once

// The areas of the board. The server numbers the first three alike, see `UtilityHelper::GetGridType`.
enum class GridType {
  FightGrid,      // 4 rows of 3
  PreChooseGrid,  // the bench
  ShopGrid,
  EnemyGrid,   // the opponent's pieces, as they are seen from here
  CenterGrid,  // where the pieces of a column meet
};
