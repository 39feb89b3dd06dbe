#pragma once
#include "engine/widgets/Graphic.h"
#include "features/mini_games/catch_puzzle/CatchGrid.h"

// A hexagon of the board. Those at the rim lie in the open water.
class CatchUIGrid : public Graphic {
 public:
  void Init(CatchGrid& newGrid);
  void OnClickGrid();

  void Fill(Quads& quads) override;
  void OnClick(PointerEvent&) override { OnClickGrid(); }

 private:
  Handle<CatchGrid> grid;
};
