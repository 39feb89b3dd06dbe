#pragma once
#include "features/sea_treasure/views/STShipBehaviour.h"

class STMonsterUnit;

// Another ship on the treasure map. A tap on her makes her the player's target.
class STMonsterUnitBehaviour : public STShipBehaviour {
 public:
  STMonsterUnitBehaviour();
  void SetData(STUnitBase& unit) override;
  void Load() override;

 private:
  void OnClickEntity() override;

  Handle<STMonsterUnit> monsterUnit;
};
