/*
 * Puts the units of the catch puzzle on the board and gives each its view. CreateUnit sets the
 * cell and then calls OnStart, which makes the view under the node of that cell; OnStop destroys
 * it again. A unit also works without a view, so each call to one is guarded.
 */
#include "features/mini_games/catch_puzzle/CatchUnits.h"

#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/catch_puzzle/CatchUIGrid.h"
#include "features/mini_games/catch_puzzle/CatchUnitViews.h"

// Without a page the game has no views.
template <class View>
static View* CreateUI(const std::function<View&(Node&)>& make, const CatchGrid& grid) {
  return make && grid.uiGrid ? &make(grid.uiGrid->node) : nullptr;
}

void CatchUnitNavy::OnStart() {
  nevyUI = CreateUI(CatchActionManager::Instance().nevyPref, *grid);
  if (nevyUI) nevyUI->Init();
}

void CatchUnitNavy::OnStop() {
  if (nevyUI) Destroy(&nevyUI->node);
}

void CatchUnitNavy::PlayBoomEffect() const {
  if (nevyUI) nevyUI->PlayBoomEffect();
}

void CatchUnitAI::SetGrid(CatchGrid& newGrid) {
  CatchUnitBase::SetGrid(newGrid);
  // Stays where it is seen for now; ResetPostion later takes it to the middle of the new cell.
  if (aiUI && newGrid.uiGrid) aiUI->node.SetParent(&newGrid.uiGrid->node, Keep::World);
}

void CatchUnitAI::OnStart() {
  aiUI = CreateUI(CatchActionManager::Instance().aiPref, *grid);
  if (aiUI) aiUI->Init();
}

void CatchUnitAI::OnStop() {
  if (aiUI) Destroy(&aiUI->node);
}

void CatchUnitAI::ResetPostion() {
  if (aiUI) aiUI->SetPostion();
}

void CatchUnitAI::PlayEffect(int gameState) const {
  if (!aiUI) return;
  if (gameState == CatchActionManager::Caught) aiUI->PlaySuccessEffect();
  if (gameState == CatchActionManager::Escaped) aiUI->PlayFailEffect();
}

CatchUnitBase& CatchUnitManager::CreateUnit(CatchActionUnitType type, CatchGrid& grid) {
  const bool isRunaway = type == CatchActionUnitType::AI;
  // Asking for the runaway again moves the one there is, together with its view, and does not
  // start it a second time.
  if (isRunaway && unitAI) {
    unitAI->SetGrid(grid);
    return *unitAI;
  }
  if (isRunaway) {
    auto runaway = std::make_unique<CatchUnitAI>();
    unitAI = *runaway;
    unitList.push_back(std::move(runaway));
  } else {
    unitList.push_back(std::make_unique<CatchUnitNavy>());
  }
  CatchUnitBase& unit = *unitList.back();
  // The cell comes first, because OnStart reads it to place the view.
  unit.SetGrid(grid);
  unit.OnStart();
  return unit;
}

void CatchUnitManager::RemoveUnit(CatchUnitBase& unit) {
  const auto place = std::ranges::find(unitList, &unit, &std::unique_ptr<CatchUnitBase>::get);
  if (place == unitList.end()) return;
  // Takes ownership before the erase, so that the unit still lives when OnStop runs.
  const auto removed = std::move(*place);
  unitList.erase(place);
  removed->OnStop();
}

void CatchUnitManager::ClearAll() {
  for (const auto& unit : unitList) unit->OnStop();
  unitList.clear();
}
