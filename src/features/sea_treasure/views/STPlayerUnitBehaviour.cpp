#include "features/sea_treasure/views/STPlayerUnitBehaviour.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "features/sea_treasure/map/STCannonballLife.h"
#include "features/sea_treasure/units/STPlayerUnit.h"
#include "features/sea_treasure/views/SeaMysteryHeads.h"
#include "ui/MessageBoxManager.h"

static const Class<STPlayerUnitBehaviour> treasurePlayerViewEntry{"STPlayerUnitBehaviour"};

STPlayerUnitBehaviour::STPlayerUnitBehaviour() : STShipBehaviour("SeaMysteryPlayerHead") {}

void STPlayerUnitBehaviour::SetData(STUnitBase& unit) {
  STShipBehaviour::SetData(unit);
  playerUnit = dynamic_cast<STPlayerUnit*>(&unit);
}

void STPlayerUnitBehaviour::Load() {
  if (playerUnit) LoadShip(playerUnit->ShipId, 1, SeaMysteryPlayerHeadArgs{playerUnit});
}

void STPlayerUnitBehaviour::OnFrame() {
  STShipBehaviour::OnFrame();
  preparationTime = std::max(preparationTime - TheClock().delta, 0.f);
}

void STPlayerUnitBehaviour::StartFire(STMonsterUnit* target) {
  if (!playerUnit->IsFree()) {
    return MessageBoxManager::CreatePopupWordTip("Cannot launch the rocket in the current state.");
  }
  if (preparationTime > 0) return MessageBoxManager::CreatePopupWordTip("Bombardment in preparation");
  preparationTime = playerUnit->State() == PlayerShipState::Motionless ? 1.f : 2.f;
  const Vec3 ahead = GetPosition() + Normalize(GetDirection()) * playerUnit->shellingRedius;
  STCannonballLife::Fire(*playerUnit, ahead, target);
}

void STPlayerUnitBehaviour::Return() {
  ships.Raise();
  ships.FadeIn(0.5f);
}
