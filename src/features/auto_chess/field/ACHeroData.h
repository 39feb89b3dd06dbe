#pragma once
#include "features/auto_chess/field/GridType.h"

// A piece as the server tells of it: the kind of hero and star, and the cell that it stands on.
struct ACHeroData {
  GridType gridType{};
  int chessId = 0;
  int gridIndex = 0;  // within its area, from 0
};
