/*
 * Declares the ship half and the crew half of a formation editor; the ship half remembers its
 * chosen cell between calls, while the crew half is refilled whole.
 */
#pragma once
#include "features/union_fight/pages/formation/UFFormationCells.h"

class BattleHeroData;

// The ship of the formation being edited, and the fleet to choose it from.
class UFFormationShipPart : public Component {
 public:
  void InitUFFormationShipPart(int64_t shipGuid);  // -1: none
  void SetBattleShip(UFFShipItem& ship);
  void SetDownShip();

 private:
  void ShowShip(int64_t guid);

  Ui<TextureKit> currentShipIcon{this, "currentShipIcon"};
  Ui<Text> currentShipName{this, "currentShipName"};
  Ui<Node> noShip{this, "noShip"};
  Ui<UFShipSkillInfo> skillItem{this, "skillItem"};
  Ui<Button> downShip{this, "downShip", &UFFormationShipPart::SetDownShip};
  Cell<UFFShipItem> shipItem{this, "shipItem"};
  // The chosen cell, or null when no ship of the fleet is chosen; it points into shipItem, so
  // refilling the list must set it anew.
  Handle<UFFShipItem> currentShip;
};

// Its crew.
class UFFormationSailorPart : public Component {
 public:
  void InitUFFormationSailorPart(std::vector<std::shared_ptr<BattleHeroData>> formationItems);

 private:
  Cell<UFFChooseHeroItem> hero{this, "hero"};
};
