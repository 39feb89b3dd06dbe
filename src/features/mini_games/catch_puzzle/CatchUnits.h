/*
 * Describes the runaway and the mines as units with a cell and an optional view, and the manager
 * that owns them. Units enter through CreateUnit and leave through RemoveUnit or ClearAll, which
 * both call OnStop before the unit is freed.
 */
#pragma once
#include "features/mini_games/catch_puzzle/CatchGrid.h"

class CatchUnitUIAI;
class CatchUnitUINavy;

// What stands on the board of the catch puzzle.
class CatchUnitBase : public Object {
 public:
  explicit CatchUnitBase(CatchActionUnitType unitType) : unitType(unitType) {}

  // Changes the cell only; the runaway overrides it to take its view along.
  virtual void SetGrid(CatchGrid& newGrid) { grid = newGrid; }
  virtual void OnStart() {}
  virtual void OnStop() {}
  virtual void ResetPostion() {}

  const CatchActionUnitType unitType;
  Handle<CatchGrid> grid;
};

// A mine that the player has laid.
class CatchUnitNavy : public CatchUnitBase {
 public:
  CatchUnitNavy() : CatchUnitBase(CatchActionUnitType::NAVY) {}
  void OnStart() override;
  void OnStop() override;
  void PlayBoomEffect() const;

 private:
  Handle<CatchUnitUINavy> nevyUI;
};

// The runaway.
class CatchUnitAI : public CatchUnitBase {
 public:
  CatchUnitAI() : CatchUnitBase(CatchActionUnitType::AI) {}
  void SetGrid(CatchGrid& newGrid) override;
  void OnStart() override;
  void OnStop() override;
  void ResetPostion() override;
  void PlayEffect(int gameState) const;

 private:
  Handle<CatchUnitUIAI> aiUI;
};

class CatchUnitManager {
 public:
  CatchUnitBase& CreateUnit(CatchActionUnitType type, CatchGrid& grid);  // there is only one runaway
  // Does nothing for a unit that is not in the list.
  void RemoveUnit(CatchUnitBase& unit);
  void ClearAll();
  const std::vector<std::unique_ptr<CatchUnitBase>>& UnitList() const { return unitList; }

  // Points into unitList, which owns the runaway.
  Handle<CatchUnitAI> unitAI;

 private:
  std::vector<std::unique_ptr<CatchUnitBase>> unitList;
};
