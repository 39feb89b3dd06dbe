/*
 * Builds the cells of the board and carries out the messages that change what stands on them.
 * InitMap creates the cells area by area in one owning list and files a pointer to each under its
 * area; lookups by position then go through GridsOf. The RunAction overloads take one kind of
 * message each, work on cells and pieces, and tell others by events and by calls to
 * AutoChessManager. They lean on HeroUnit to keep the link between piece and cell right at both
 * ends.
 */
#include "features/auto_chess/field/FieldMap.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "queries/AutoChessBlo.h"

namespace {
void TellSelected(GridUnit* grid) { EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_SELECT_UNIT, grid); }
void TellChanged(GridType area) { EventManager::TriggerEvent(CommonEvent::ON_GAMEFIELD_CHESS_UPDATE, area); }

void HideSelection() { AutoChessManager::Ins().SetFloorEffectSelect(false, nullptr); }

void Deselect(GridUnit& grid) {
  grid.isSelect = false;
  grid.RefreshRenderer();
}
}

void FieldMap::InitMap() {
  // InitMap may run again for a new board, so the old cells go first; otherwise the areas would
  // grow and their positions no longer start at 0.
  Release();
  LayShop();
  const auto* field = FieldRootRenderer::Ins();
  auto* places = field ? field->SceneConfig() : nullptr;
  // Without a scene each area gets a null layout. Its cells are still made and can hold pieces,
  // but Lay gives them no position or size.
  const auto layout = [&](auto part) { return places ? (places->*part).Get() : nullptr; };
  Lay(GridType::FightGrid, fightMapHeigh, fightMapWidth, layout(&AutoChessConfig::selfGrid));
  Lay(GridType::EnemyGrid, fightMapHeigh, fightMapWidth, layout(&AutoChessConfig::enemyGrid));
  Lay(GridType::PreChooseGrid, 1, preChooseMapWidth, layout(&AutoChessConfig::preChooseGrid));
  Lay(GridType::CenterGrid, 1, centerWidth, layout(&AutoChessConfig::centerGrid));
  constexpr float height = 1.2f;  // whoever sits on the bench hides no other cell, so all of them can be touched
  // The offset is half the height, so the box reaches from 0 to 1.2 above the cell instead of
  // sinking 0.6 below it.
  for (GridUnit* grid : preChooseGrids) grid->size.y = height, grid->boxOffset.y = height / 2;
}

// The cells of the shop follow the slots of its page later.
void FieldMap::LayShop() {
  Lay(GridType::ShopGrid, 1, shopGridWidth, nullptr);
  for (GridUnit* grid : shopGrids) {
    grid->position = {100, 100, 100};
    grid->size = {0.36f, 0.89f, 1};
    grid->boxOffset = {-0.16f, 0.48f, 0};
  }
}

// Cells are added row by row, so a cell's localIndex is also its position in the list of its area,
// which GetGridPos relies on. In the fight area of 4 rows by 3, row 2 and column 1 give 2 * 3 + 1
// = 7, which ServerIndex turns into 8.
void FieldMap::Lay(GridType area, int rows, int columns, ArtGridComponent* layout) {
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      GridUnit& grid = grids.emplace_back(area, row, column, row * columns + column);
      GridsOf(area).push_back(&grid);
      if (!layout) continue;
      grid.position = layout->GridPos().at(row).at(column);
      // The layout is flat: its y is the depth of the cell along z, and the cell itself is only
      // 0.1 high.
      grid.size = {layout->Size->x, 0.1f, layout->Size->y};
    }
  }
}

// Renderers let go while the cells still exist, and the area lists are emptied before the cells
// they point to are destroyed.
void FieldMap::Release() {
  for (GridUnit& grid : grids) grid.DisconnectRenderer();
  for (Grids* area : {&formationGrids, &preChooseGrids, &shopGrids, &enemy_Grids, &center_Grids}) area->clear();
  grids.clear();
}

const FieldMap::Grids& FieldMap::GridsOf(GridType area) const {
  switch (area) {
    case GridType::FightGrid: return formationGrids;
    case GridType::PreChooseGrid: return preChooseGrids;
    case GridType::ShopGrid: return shopGrids;
    case GridType::EnemyGrid: return enemy_Grids;
    default: return center_Grids;
  }
}

GridUnit* FieldMap::GetGridPos(GridType type, int pos) const {
  const Grids& area = GridsOf(type);
  // The size is taken as a signed number, so a negative position is refused and not turned into a
  // huge one. The fight area has 12 cells: 0 to 11 are found, 12 gives null.
  return pos >= 0 && pos < std::ssize(area) ? area[pos] : nullptr;
}

// Empty slots are left out, so an index into the result is not the number of a shop slot.
std::vector<HeroUnit*> FieldMap::GetShopHeros() const {
  std::vector<HeroUnit*> heroes;
  for (const GridUnit* grid : shopGrids) {
    if (grid->heroUnit) heroes.push_back(grid->heroUnit);
  }
  return heroes;
}

void FieldMap::RunAction(const SelectGridMsg& message) {
  if (curSelectGrid) {
    Deselect(*curSelectGrid);
    HideSelection();
  }
  if (curSelectGrid || !message.action) TellSelected(nullptr);
  if (!message.action) return;
  curSelectGrid = message.action;
  curSelectGrid->isSelect = true;
  curSelectGrid->RefreshRenderer();
  TellSelected(curSelectGrid);
  // Cells of the shop are selected and announced like others but get no effect on the floor.
  if (curSelectGrid->gridType != GridType::ShopGrid) {
    AutoChessManager::Ins().SetFloorEffectSelect(true, curSelectGrid);
  }
}

void FieldMap::RunAction(const HighLightGridMsg& message) {
  // The old highlight is switched off before the new cell is stored; a message without a cell just
  // switches it off.
  if (curHighLightGrid) AutoChessManager::Ins().SetFloorEffectHighLight(false, nullptr);
  curHighLightGrid = message.action;
  if (curHighLightGrid) AutoChessManager::Ins().SetFloorEffectHighLight(true, curHighLightGrid);
}

void FieldMap::RunAction(const SwitchGridHeroMsg& message) {
  const auto& [from, to] = message;
  if (!from || !to || !from->heroUnit) return;
  // Both pieces are noted before anything moves, because EnterGrid overwrites the piece of the
  // target cell. With A on 1 and B on 2, A enters 2 and leaves 1 empty; then B enters 1, and as
  // cell 2 already names A, B's leaving does not clear it.
  const Handle<HeroUnit> moved = from->heroUnit, other = to->heroUnit;
  moved->EnterGrid(to);
  Deselect(*from);
  if (other) {
    other->EnterGrid(from);
    Deselect(*to);
  }
  // The sound belongs to joining the fight; shifting a piece within the fight area is silent.
  if (to->gridType == GridType::FightGrid && from->gridType != GridType::FightGrid) {
    AutoChessManager::Ins().PlayHeroSetSound(moved->heroId);
  }
  HideSelection();
  TellSelected(nullptr);
  TellChanged(to->gridType);
}

void FieldMap::RunAction(const HeroDisappearMsg& message) {
  const auto& [area, chessId, index] = message.package;
  const GridUnit* grid = GetGridPos(area, index);
  if (!grid || !grid->heroUnit) return;
  grid->heroUnit->LeaveBattleField();
  // Told after the piece has left, so that listeners who look at the cell find it empty. The cell
  // outlives its piece and can still place the effect of a sale below.
  TellChanged(area);
  if (message.opType != msg::AutoChessOpType::AUTO_CHESS_OP_SELL) return;
  AutoChessManager::Ins().ShotSellChessEffect(*grid);
  TellSelected(nullptr);
  HideSelection();
}

void FieldMap::RunAction(const HeroAppearMsg& message) {
  const auto& [area, chessId, index] = message.heroData;
  GridUnit* const grid = GetGridPos(area, index);
  const auto& watched = EntityManager::Ins().currentPlayer;
  if (!grid || !watched) return;
  // A cell holds one piece, so the one already there leaves the field altogether before its
  // successor is made.
  if (grid->heroUnit) grid->heroUnit->LeaveBattleField();
  HeroUnit& hero = EntityManager::CreateHeroUnit(chessId, *watched, *grid);
  TellChanged(area);
  Greet(hero, *grid, message.opType);
}

// What is seen and heard of a piece that comes.
void FieldMap::Greet(HeroUnit& hero, GridUnit& grid, msg::AutoChessOpType reason) {
  using enum msg::AutoChessOpType;
  auto& manager = AutoChessManager::Ins();
  const bool isBought = reason == AUTO_CHESS_OP_BUG, hasGrown = reason == AUTO_CHESS_OP_STAR_GROWTH;
  if (isBought) manager.ShotAppearEffect(grid);
  if (hasGrown) {
    manager.ShotStarUpgradeEffect(grid);
    TellSelected(nullptr);
    HideSelection();
  }
  // A grown piece is checked just like a bought one, since it may itself be the third of its new
  // kind. AutoUpgradeStarMsg does the counting and ignores pieces outside the fight area.
  if ((isBought || hasGrown) && manager.currentField) manager.currentField->AutoUpgradeStarMsg(grid);
  if (isBought || hasGrown || reason == AUTO_CHESS_OP_REFRESH_BUG_CHESSES) hero.ShowUp();
  if (isBought || grid.gridType == GridType::FightGrid) manager.PlayHeroSetSound(hero.heroId);
}
