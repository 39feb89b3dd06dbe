#pragma once
#include "features/sea_treasure/views/STShipBehaviour.h"

class STMonsterUnit;
class STPlayerUnit;

// The player's ship on the treasure map, with her guns.
class STPlayerUnitBehaviour : public STShipBehaviour {
 public:
  STPlayerUnitBehaviour();
  void SetData(STUnitBase& unit) override;
  void Load() override;
  void OnFrame() override;

  void StartFire(STMonsterUnit* target);  // without one into the water ahead; she may refuse
  void Return();                          // a wreck is a ship again

 private:
  Handle<STPlayerUnit> playerUnit;
  float preparationTime = 0;  // seconds until the guns are ready
};
