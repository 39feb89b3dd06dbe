#pragma once
#include "features/sea_treasure/units/STBoxUnit.h"
#include "features/sea_treasure/units/STPlayerUnit.h"
#include "framework/core/Singleton_Plano.h"

namespace msg {
struct HideTreasureStateUpdate;
}

// All that swims on the treasure map.
class STUnitManager : public Singleton_Plano<STUnitManager> {
 public:
  std::vector<std::unique_ptr<STMonsterUnit>> unitMList;  // in the order of their coming
  std::vector<std::unique_ptr<STBoxUnit>> unitBoxList;
  std::unique_ptr<STPlayerUnit> playerUnit;

  STPlayerUnit* GetPlayerUnit() const { return playerUnit.get(); }
  STMonsterUnit* GetMonsterUnitById(int positionId) const;
  STBoxUnit* GetBoxUnitById(int positionId) const;
  // The first of those that are nearest, and closer than `reach`.
  STMonsterUnit* Nearest(const STPlayerUnit& player, float reach,
                         const std::function<bool(const STMonsterUnit&)>& suits = {}) const;

  STUnitBase* CreateObj(const msg::BoxInfo& info);  // none of an unknown kind or place
  STPlayerUnit* CreatePObj(const Vec3& place, int hp, int maxHp);
  void DestroyBoxUnit(const STBoxUnit& box);
  void DestroyMonsterUnit(const STMonsterUnit& monster);
  void ClearUnit();

  STMonsterUnit* Apply(const msg::HideTreasureStateUpdate& state);  // answers whom it is about, if he is still afloat
  void TriggerObjScanAll(const std::function<void(const STUnitBase&)>& visit) const;
};
