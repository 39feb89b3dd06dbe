/*
 * Keeps a piece's place on the board and passes on to its renderer what is to be seen of it. The
 * piece and its cell point at each other, and EnterGrid and LeaveGrid are where both ends are
 * changed. A piece works without a renderer: its state changes all the same and only the showing
 * is skipped.
 */
#include "features/auto_chess/field/HeroUnit.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/PlayerEntity.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/HeroUnitRenderer.h"
#include "queries/AutoChessBlo.h"

// Each lookup feeds the next, from chess row to heroId to hero row. Members are initialised in the
// order the class declares them, so that order must match.
HeroUnit::HeroUnit(int chessId, PlayerEntity& owner)
    : ChessId(chessId),
      ChessTable(AutoChessBlo::GetChessTable(chessId)),
      heroId(FieldOr(ChessTable, &TableAutoChessHeroChess::heroId, 0)),
      HeroTable(AutoChessBlo::GetChessHero(heroId)),
      playerEntity(owner) {}

void HeroUnit::EnterGrid(GridUnit* grid) {
  if (!grid) return Log::Error("HeroUnit {} enter grid failed , grid is null.", ChessId);
  GridUnit* const from = mapGrid;
  // Leaving comes before entering. If the piece enters the cell it already stands on, the reverse
  // order would empty that cell again. The old cell is noted above because LeaveGrid forgets it.
  LeaveGrid();
  grid->heroUnit = this;
  mapGrid = grid;
  if (heroUnitRenderer) heroUnitRenderer->UpdatePosition(from, grid, true);
}

void HeroUnit::LeaveGrid() {
  // During a swap the other piece may already have taken this cell, and then its entry must stay.
  if (mapGrid && mapGrid->heroUnit == this) mapGrid->heroUnit = nullptr;
  mapGrid = nullptr;
}

void HeroUnit::LeaveBattleField() {
  if (heroUnitRenderer) heroUnitRenderer->StopAll();
  DisconnectRenderer();
  LeaveGrid();
  // Comes last, when neither cell nor renderer points to the piece any more, and nothing of the
  // piece is touched after it.
  if (playerEntity) playerEntity->RemoveHeroUnit(*this);
}

void HeroUnit::ConnectRenderer(HeroUnitRenderer* renderer) {
  if (!renderer) return Log::Error("HeroUnit connect renderer failed. RD is null");
  DisconnectRenderer();
  heroUnitRenderer = renderer;
  renderer->OnConnect(this);
}

void HeroUnit::DisconnectRenderer() {
  if (heroUnitRenderer) heroUnitRenderer->OnDisconnect();
  heroUnitRenderer = nullptr;
}

std::string HeroUnit::ToString() const {
  if (!mapGrid) return fmt::format("HeroUnit_{}_{}", ChessId, playerEntity ? playerEntity->playerGuid : 0);
  return fmt::format("HeroUnit_{}_{}_{}", text::NameOf(mapGrid->gridType), ChessId, mapGrid->ServerIndex());
}

void HeroUnit::JumpToPosition(const Vec3& target, JumpType type, End jumpEnd) {
  // Without a renderer the jump does not happen and jumpEnd is not called; the same holds for the
  // ends given to ShowUp and Show.
  if (heroUnitRenderer) heroUnitRenderer->JumpToTarget(target, type, std::move(jumpEnd));
}

void HeroUnit::ShowUp(End end) {
  if (heroUnitRenderer) heroUnitRenderer->ShowUp(std::move(end));
}

void HeroUnit::Show(const std::string& animName, End end) {
  if (heroUnitRenderer) heroUnitRenderer->Show(animName, std::move(end));
}

void HeroUnit::RefrehRenderer() {
  if (heroUnitRenderer) heroUnitRenderer->RefreshRenderer();
}

void HeroUnit::SetDeath(bool isHidden) {
  isDeathHide = isHidden;
  if (heroUnitRenderer) heroUnitRenderer->SetModelActiveState(!isDeathHide);
}

void HeroUnit::OnUpStarBuff(int chessId) {
  // Only ChessId changes; heroId and the table rows stay as the constructor set them.
  // AutoUpgradeStarMsg compares ChessId, so from here on the piece counts with its new kind.
  ChessId = chessId;
  if (heroUnitRenderer) heroUnitRenderer->OnUpStarBuff();
}

void HeroUnit::OffUpStarBuff(int chessId) {
  ChessId = chessId;
  if (heroUnitRenderer) heroUnitRenderer->OnOffStarBuff();
}
