#pragma once
#include "base/Handle.h"

// A square of the board, the bench or the shop.
struct GridUnit {
  static constexpr int ShopGrid = 2;
  int gridType = 0, ServerIndex = 0;
};

// A piece.
struct HeroUnit : Object {
  int ChessId = 0;
  GridUnit mapGrid;
};
