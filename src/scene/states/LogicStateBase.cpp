/*
 * Makes the state object that belongs to a state type. MakeLogicState looks the type up in
 * stateMakers and calls the maker beside it, which builds a state for the given object and data.
 * The result can be null, so callers must be ready for a type that yields no state.
 */
#include "scene/states/LogicStateBase.h"

#include "scene/objects/GameObj.h"
#include "scene/states/ActionStates.h"
#include "scene/states/AutoPathState.h"
#include "scene/states/DeathState.h"
#include "scene/states/FollowState.h"
#include "scene/states/MoveStates.h"
#include "scene/states/PostureStates.h"

namespace {
// Gives every state class the same function signature, so that the table can hold plain function
// pointers.
template <class State>
std::shared_ptr<LogicStateBase> NewState(GameObj& object, StateTypeDef type, const StateDataBase* data) {
  return std::make_shared<State>(object, type, data);
}

std::shared_ptr<LogicStateBase> NewMove(GameObj& object, StateTypeDef type, const StateDataBase* data) {
  // The kind of data decides, not the type. Null data fails the cast too and gives a
  // StraightMoveState.
  const bool isSteered = dynamic_cast<const SteerStateData*>(data);
  return isSteered ? NewState<SteerState>(object, type, data) : NewState<StraightMoveState>(object, type, data);
}

std::shared_ptr<LogicStateBase> NewIdlePosture(GameObj& object, StateTypeDef type, const StateDataBase* data) {
  // For objects other than the host player, an idle posture is simply no state.
  return object.IsHostPlayer() ? NewState<PostureIdleState>(object, type, data) : nullptr;
}

// A new type needs an entry here, or it yields null, as MoveState_Idle does. Types may share a
// class: ConvoyState serves both sides and tells them apart by its type.
constexpr std::pair<StateTypeDef, decltype(&NewMove)> stateMakers[] = {
    {MoveState_AutoPath, NewState<AutoPathState>},
    {MoveState_Move, NewMove},
    {MoveState_Follow, NewState<FollowState>},
    {MoveState_TransferJumpMove, NewState<TransferJumpState>},
    {PostureState_Idle, NewIdlePosture},
    {PostureState_Pick, NewState<PickState>},
    {PostureState_Chest, NewState<ChestState>},
    {PostureState_Death, NewState<DeathState>},
    {PostureState_Display, NewState<DisplayState>},
    {PostureState_Story, NewState<PoseState>},
    {PostureState_Freeze, NewState<FreezeState>},
    {PostureState_Animator, NewState<PoseState>},
    {ActionState_Attack, NewState<AttackState>},
    {ActionState_Arrest, NewState<ArrestState>},
    {ActionState_Convoy, NewState<ConvoyState>},
    {ActionState_BeConvoy, NewState<ConvoyState>},
    {ActionState_Transfer, NewState<TransferState>},
    {ActionState_Hit, NewState<HitState>},
};
}

// Ending goes through the object, which is asked to stop whatever it has under this type.
void LogicStateBase::Finish() { belongObj.StopState(type); }

std::shared_ptr<LogicStateBase> MakeLogicState(GameObj& object, StateTypeDef type, const StateDataBase* data) {
  for (const auto& [made, make] : stateMakers) {
    if (made == type) return make(object, type, data);
  }
  return nullptr;
}
