/*
 * Draws one cell of the board and turns a click on it into a request for a mine. Init ties the
 * view to its cell, which supplies position, colour and whether a mine may be laid.
 */
#include "features/mini_games/catch_puzzle/CatchUIGrid.h"

#include "engine/widgets/Theme.h"
#include "features/mini_games/catch_puzzle/CatchActionManager.h"

static Class<CatchUIGrid> catchUIGridEntry{"CatchUIGrid"};

void CatchUIGrid::Init(CatchGrid& newGrid) {
  grid = newGrid;
  node.SetName(fmt::format("{}_{}", newGrid.row, newGrid.col));
  Rect().SetAnchored(newGrid.GetGridPos());
  // Drawn again because the colour depends on the cell just set.
  MarkVertices();
}

void CatchUIGrid::OnClickGrid() {
  auto& game = CatchActionManager::Instance();
  // Clicks count only in the player's turn and on a cell without a mine.
  if (grid && grid->IsCanUse() && game.IsCanSetNavy()) game.OnSetNavy(*grid);
}

void CatchUIGrid::Fill(Quads& quads) {
  // A radius of 43 makes a hexagon about 74.5 wide, leaving a small gap at the 78 between columns.
  constexpr float size = 43, rim = 3;
  const bool isOpenWater = grid && grid->IsBorderGrid();
  const Vec2 middle = Rect().Area().Center();
  const auto hexagon = [&](float radius, const ::Color& outside, const ::Color& inside) {
    const auto corner = [&](int which) {
      const float angle = ToRadians(90 + 60 * static_cast<float>(which));
      return middle + Vec2{std::cos(angle), std::sin(angle)} * radius;
    };
    for (int side = 0; side < 6; ++side) {
      // The quad starts with no size at the middle. Moving two corners out makes it a triangle,
      // and six of them close the hexagon, as corner 6 falls on corner 0.
      auto& corners = quads.Add(middle, middle, Color32(inside)).corners;
      corners[0].position = corner(side);
      corners[1].position = corner(side + 1);
      corners[0].color = corners[1].color = Color32(outside);
    }
  };
  // The dark hexagon comes first, and the smaller one over it leaves a rim of 3.
  hexagon(size, theme::Deep, theme::Deep);
  if (isOpenWater) {
    hexagon(size - rim, theme::Sky, theme::Cream);
  } else {
    hexagon(size - rim, theme::Lagoon, theme::Sky);
  }
}
