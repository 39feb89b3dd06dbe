#pragma once
#include "battle/FPosition.h"

// How pages draw the twelve battle positions: the front line on the right, where the opponents are.
namespace battle_grid {
inline constexpr int columns = FPosition::MAX_COL_NUM, places = columns * FPosition::MAX_ROW_NUM;
constexpr int PositionAt(int place) { return FPosition::ToFPId(place / columns, columns - 1 - place % columns); }
}
