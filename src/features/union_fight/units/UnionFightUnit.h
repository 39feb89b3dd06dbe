#pragma once
#include "base/maths/Vectors.h"
#include "features/union_fight/units/UFBuffCollection.h"
#include "features/union_fight/units/UFUnitStateController.h"
#include "features/union_fight/units/UnionFightObjBase.h"
#include "protocol/Enumerations.h"

class UnionFightObjBehaviourBase;

namespace msg {
struct USFClientUnitFloatProChange;
struct USFClientUnitInfo;
struct USFClientUnitIntProChange;
struct USFClientUnitLongProChange;
}

// A fortress or a ship. What it shows, `behaviourUnit` does; that is none where its template is missing.
class UnionFightUnit : public UnionFightObjBase {
 public:
  UnionFightUnit(UnionFightObjType type, const msg::USFClientUnitInfo& info);

  const msg::USFUnitType unitType;
  msg::USFCampType camp;
  Vec3 position, direction;  // of a fortress
  UFBuffCollection buffs;
  Handle<UnionFightObjBehaviourBase> behaviourUnit;
  UFUnitStateController Fsm{*this};
  msg::USFUnitStateType PrevImportantState = msg::USFUnitStateType::USF_UNIT_STATE_NORMAL;  // the last but "normal"

  msg::USFUnitStateType State() const { return Fsm.GetCurrentStateType(); }
  void ChangeState(const UFUnitStateInfo& info);
  virtual void ChangeProperty(const msg::USFClientUnitIntProChange&) {}
  virtual void ChangeProperty(const msg::USFClientUnitLongProChange&) {}
  virtual void ChangeProperty(const msg::USFClientUnitFloatProChange&) {}

  virtual void AddOrUpdateBuff(const UFBuffInfo& info);  // keeps those that last
  virtual void RemoveBuff(int buffGuid) { buffs.Remove(buffGuid); }
  virtual void RemoveAllBuffs();
  virtual void NotifyBuffAdd(const UFBuffInfo&) {}
  virtual void NotifyBuffChange();

  void Show() { OnVisibleChange(true); }
  void Hide() { OnVisibleChange(false); }
  void OnStart() override;
  void OnStop() override;
  void OnVisibleChange(bool visible) override;

 protected:
  void InitInitialState();

 private:
  UFUnitStateInfo stateInfo;  // in which it was created
};
