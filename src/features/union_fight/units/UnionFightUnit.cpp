/*
 * Holds what fortresses and ships have in common: a view, a set of buffs and a state machine. The
 * view is created in the constructor but gets its data and loads only in OnStart; subclasses call
 * InitInitialState when they are ready for the first state. Later states go through ChangeState,
 * and calls to the view are skipped if there is none.
 */
#include "features/union_fight/units/UnionFightUnit.h"

#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "protocol/union_sea_fight.h"

using enum msg::USFUnitStateType;

static UnionFightObjBehaviourBase* MakeView(msg::USFUnitType type) {
  auto& views = UnionFightObjBehaviourManager::Instance();
  if (type == msg::USFUnitType::USF_UNIT_FORTRESS)
    return views.CreateBehaviour<UnionFightFortressBehaviour>("Fortress");
  // Every type other than a fortress gets the ship's view.
  return views.CreateBehaviour<UnionFightPlayerBehaviour>("Player");
}

UnionFightUnit::UnionFightUnit(UnionFightObjType type, const msg::USFClientUnitInfo& info)
    : UnionFightObjBase(type, info.id),
      unitType(info.unitType),
      camp(info.campType),
      behaviourUnit(MakeView(info.unitType)),
      stateInfo(info.stateInfo) {
  buffs.AddOrUpdateRange(info.buffInfos);
}

void UnionFightUnit::OnStart() {
  if (!behaviourUnit) return;
  behaviourUnit->SetData(*this);
  behaviourUnit->Load();
}

void UnionFightUnit::OnStop() { UnionFightObjBehaviourManager::RemoveBehaviour(behaviourUnit); }

void UnionFightUnit::OnVisibleChange(bool visible) {
  if (behaviourUnit) behaviourUnit->SetVisible(visible);
}

void UnionFightUnit::InitInitialState() { ChangeState(stateInfo); }

void UnionFightUnit::ChangeState(const UFUnitStateInfo& info) {
  // An empty message, or a state type the machine does not have, changes nothing.
  if (!info || !Fsm.GetState(info->stateType)) return;
  Fsm.SetStateInfo(info);
  // The same state again only refreshes it with the info just set. Before the first switch there
  // is no current state, so that case always goes on to SwitchState.
  if (Fsm.GetCurrentState() && State() == info->stateType) return Fsm.UpdateState();
  // Recorded before the switch, while State() is still the old one. After death, then normal, then
  // another state, it still says death, since leaving normal does not overwrite it.
  if (State() != USF_UNIT_STATE_NORMAL) PrevImportantState = State();
  Fsm.SwitchState(info->stateType);
}

void UnionFightUnit::AddOrUpdateBuff(const UFBuffInfo& info) {
  // Instant buffs are not kept, so they never enter the collection or play the activation effect
  // here.
  if (UnionFightCommonMethod::IsInstantBuff(info)) return;
  buffs.AddOrUpdate(info);
  if (info->state == 0 && behaviourUnit) behaviourUnit->PlayBuffActivateEffect(info);
}

void UnionFightUnit::RemoveAllBuffs() {
  buffs.RemoveAll();
  if (behaviourUnit) behaviourUnit->RemoveAllBuffEffect();
}

void UnionFightUnit::NotifyBuffChange() {
  if (behaviourUnit) behaviourUnit->UpdateBuffStateEffect(buffs);
}
