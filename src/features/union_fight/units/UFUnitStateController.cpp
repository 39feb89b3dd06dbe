/*
 * Ties nine unit states of the server to the classes that show them, so that a change of state
 * runs the matching Enter, Update and Leave.
 */
#include "features/union_fight/units/UFUnitStateController.h"

#include "features/union_fight/units/UFUnitStates.h"

using enum msg::USFUnitStateType;

// Unit is bound before the states are added, since they reach it through the controller. A virtual
// call made here would not reach an override in a derived class.
UFUnitStateController::UFUnitStateController(UnionFightUnit& unit) : Unit(unit) { UFUnitStateController::InitState(); }

void UFUnitStateController::InitState() {
  FsmControllerBase::InitState();
  AddState<UFUnitStateNormal>(USF_UNIT_STATE_NORMAL);
  AddState<UFUnitStateGarrison>(USF_UNIT_STATE_GARRISON);
  AddState<UFUnitStateMoving>(USF_UNIT_STATE_MOVING);
  AddState<UFUnitStateBattling>(USF_UNIT_STATE_BATTLING);
  AddState<UFUnitStateDeath>(USF_UNIT_STATE_DEATH);
  AddState<UFUnitStateWaiting>(USF_UNIT_STATE_WAITING);
  AddState<UFUnitStateBeAttacked>(USF_UNIT_STATE_BE_ATTACKED);
  AddState<UFUnitStateGhost>(USF_UNIT_STATE_GHOST);
  AddState<UFUnitStateReorganize>(USF_UNIT_STATE_REORGANIZE);
}
