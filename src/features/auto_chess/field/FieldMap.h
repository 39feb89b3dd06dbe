/*
 * Holds the cells of the board and a list of pointers for each of its areas, with one RunAction
 * for each kind of message that acts on them. The cells belong to the board and live until Release
 * or the next InitMap, so pointers to them must not be kept beyond that.
 */
#pragma once
#include <deque>

#include "base/The.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/OpretionMsg.h"

class ArtGridComponent;

// The board: its cells, and what happens on them.
class FieldMap {
 public:
  static FieldMap& Ins() { return The<FieldMap>(); }
  static constexpr int fightMapWidth = 3, fightMapHeigh = 4, preChooseMapWidth = 8, shopGridWidth = 5, centerWidth = 3;

  using Grids = std::vector<GridUnit*>;
  Grids formationGrids, enemy_Grids;  // row by row
  Grids preChooseGrids, shopGrids, center_Grids;
  // A deque leaves its elements where they are when more are added at the end, so the pointers in
  // the area lists stay valid while Lay is still adding cells.
  std::deque<GridUnit> grids;  // all of them
  Handle<GridUnit> curSelectGrid, curHighLightGrid;

  void InitMap();
  void Release();

  GridUnit* GetGridPos(GridType type, int pos) const;  // none where there is no such cell
  std::vector<HeroUnit*> GetShopHeros() const;
  bool IsSelectGrid(const GridUnit& grid) const { return curSelectGrid == &grid; }

  void RunAction(const SelectGridMsg& message);
  void RunAction(const HighLightGridMsg& message);
  void RunAction(const SwitchGridHeroMsg& message);
  void RunAction(const HeroDisappearMsg& message);
  void RunAction(const HeroAppearMsg& message);

 private:
  void LayShop();
  void Lay(GridType area, int rows, int columns, ArtGridComponent* layout);
  const Grids& GridsOf(GridType area) const;
  // Casting const away is allowed here because this overload is only reached on a board that is
  // not const.
  Grids& GridsOf(GridType area) { return const_cast<Grids&>(std::as_const(*this).GridsOf(area)); }
  static void Greet(HeroUnit& hero, GridUnit& grid, msg::AutoChessOpType reason);
};
