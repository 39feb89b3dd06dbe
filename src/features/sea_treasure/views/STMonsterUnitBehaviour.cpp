#include "features/sea_treasure/views/STMonsterUnitBehaviour.h"

#include "engine/templates/Class.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/SeaMysteryHeads.h"

static const Class<STMonsterUnitBehaviour> treasureMonsterViewEntry{"STMonsterUnitBehaviour"};

STMonsterUnitBehaviour::STMonsterUnitBehaviour() : STShipBehaviour("SeaMysteryMonsterHead") {}

void STMonsterUnitBehaviour::SetData(STUnitBase& unit) {
  STShipBehaviour::SetData(unit);
  monsterUnit = dynamic_cast<STMonsterUnit*>(&unit);
}

void STMonsterUnitBehaviour::Load() {
  if (monsterUnit) LoadShip(monsterUnit->ShipId, monsterUnit->Scale, SeaMysteryMonsterHeadArgs{monsterUnit});
}

void STMonsterUnitBehaviour::OnClickEntity() {
  auto* player = STUnitManager::Instance().GetPlayerUnit();
  if (player && monsterUnit) player->SetTargetUnit(*monsterUnit);
}
