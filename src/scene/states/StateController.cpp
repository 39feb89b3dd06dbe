/*
 * Keeps one state in each of three layers and decides which may begin, which must end and which
 * runs. `AddState` checks what holds the object and passes on to `ForceState`, which offers the
 * data to a running state of the same type, or else ends what is excluded, empties the layer and
 * starts the new state. `Set` keeps a layer's type, the shared mask and the pause bits in step.
 * States can call back into this class, so a layer is settled before its state is told.
 */
#include "scene/states/StateController.h"

#include "features/team/TeamTools.h"
#include "scene/objects/GameObj.h"
#include "scene/states/LogicStateBase.h"

namespace {
constexpr int64_t ownMoves = MoveState_AutoPath | MoveState_Move;
constexpr int64_t allMoves = ownMoves | MoveState_Follow | MoveState_TransferJumpMove;
constexpr int64_t heldByServer =
    PostureState_Death | ActionState_Arrest | ActionState_BeArrested | ActionState_Convoy | ActionState_BeConvoy;
constexpr int64_t standingStill = PostureState_Death | PostureState_Freeze | PostureState_Pick | PostureState_Chest |
                                  ActionState_Attack | ActionState_Arrest | ActionState_BeArrested |
                                  ActionState_BeConvoy | ActionState_Transfer;
}

// Nor may a player who is being taken back to their team's leader.
bool StateController::CanMoveByItself() const {
  return !InState(standingStill | MoveState_Follow | MoveState_TransferJumpMove) &&
         !(object.IsHostPlayer() && TeamTools::PlayerIsBacking());
}

bool StateController::IsMoving() const { return Runs(layers[0]) && layers[0].state->IsMoving(); }

// The view may point into the state's own data, so it must not outlive that state.
std::string_view StateController::Animation() const {
  const auto& [move, posture, action] = layers;
  for (const Layer* layer : {&posture, &action, &move}) {
    if (const auto name = Runs(*layer) ? layer->state->Animation() : ""; !name.empty()) return name;
  }
  return {};
}

StateController::Layer& StateController::LayerOf(StateTypeDef type) {
  return type & layers[0].bits ? layers[0] : type & layers[1].bits ? layers[1] : layers[2];
}

void StateController::AddState(StateTypeDef type, const StateDataBase* data) {
  if (LayerOf(type).type & heldByServer) return;
  // Death sits in the posture layer, so the check above does not stop a move, which belongs to
  // another layer.
  if (InState(PostureState_Death) && (type & allMoves)) return;
  ForceState(type, data);
}

void StateController::ForceState(StateTypeDef type, const StateDataBase* data) {
  Layer& layer = LayerOf(type);
  if (const auto running = layer.state; running && layer.type == type && running->TakeOver(data)) return;
  EndWhatItExcludes(type);
  End(layer);
  End(layer);  // what the first one's end began
  Start(layer, type, data);
}

void StateController::EndWhatItExcludes(StateTypeDef type) {
  const auto stop = [this](int64_t anyOf) {
    for (const Layer& layer : layers) {
      if (layer.type & anyOf) StopState(layer.type);
    }
  };
  if (type == PostureState_Death) {
    // A jump that is stopped never lands to take this, and a later jump would pick up the old
    // follow.
    object.followCacheAfterTransferJump = nullptr;
    stop(allMoves);
  }
  if ((type & standingStill) && object.IsHostPlayer()) stop(ownMoves);
  if (type & ownMoves) stop(PostureState_Display | PostureState_Story);
}

void StateController::StopState(StateTypeDef type) {
  Layer& layer = LayerOf(type);
  if (layer.type != type || type == layer.idle) return;
  End(layer);
  // Idle begins only if nothing was started from the ended state's `OnEnd` or `Clear`.
  if (layer.type == layer.idle && !layer.state) Start(layer, layer.idle, nullptr);
}

void StateController::Set(Layer& layer, StateTypeDef type) {
  layer.type = type;
  // From Move to Follow the low 12 bits go from 4 to 8, and the other layers' bits stay.
  mask = (mask & ~layer.bits) | type;
  paused &= ~layer.bits;
}

void StateController::Start(Layer& layer, StateTypeDef type, const StateDataBase* data) {
  if (object.IsGone()) return;
  Set(layer, type);
  // Stored before `OnStart` and held by the local copy, so that the state may stop itself there.
  if (const auto state = layer.state = MakeLogicState(object, type, data)) state->OnStart();
}

void StateController::End(Layer& layer) {
  const auto state = std::exchange(layer.state, nullptr);
  Set(layer, layer.idle);
  if (!state) return;
  state->Lasting().End();
  state->OnEnd();
  state->Clear();
}

void StateController::Update(float seconds) {
  for (const Layer& layer : layers) {
    if (Runs(layer)) std::shared_ptr(layer.state)->Update(seconds);  // held, since it may end itself
  }
}

void StateController::Clear() {
  for (Layer& layer : layers) {
    const auto state = std::exchange(layer.state, nullptr);
    Set(layer, layer.idle);
    if (!state) continue;
    state->Lasting().End();
    state->Clear();
  }
}
