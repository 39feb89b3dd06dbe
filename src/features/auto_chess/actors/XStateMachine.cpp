/*
 * Moves an actor between states by numbered transitions. A state maps a transition to the id of
 * the next state, and the machine looks that id up among the states it owns. Awake enters the
 * first state with empty data, and Update steps the current one.
 */
#include "features/auto_chess/actors/XStateMachine.h"

bool SMBaseState::IsRunning() const { return StateMachine && StateMachine->GetCurrentStateID() == ID; }

void SMBaseState::AddTransition(int trans, int id) {
  if (trans != NullTransitonID && id != NullStateId) map.try_emplace(trans, id);
}

int SMBaseState::GetOutputState(int trans) const {
  const auto found = map.find(trans);
  return found == map.end() ? NullStateId : found->second;
}

void SMBaseState::OnReason(int transID, const Any& data) {
  if (StateMachine && GetOutputState(transID) != NullStateId) StateMachine->PerformTransition(transID, data);
}

SMBaseState& XStateMachine::AddState(std::unique_ptr<SMBaseState> state) {
  state->StateMachine = this;
  return *states.emplace_back(std::move(state));
}

void XStateMachine::Awake() {
  initiallizeStateMachine();
  if (states.empty()) return;
  currentState = states.front().get();
  currentState->OnEnter({});
}

void XStateMachine::Update() {
  if (currentState) currentState->OnUpdate();
}

void XStateMachine::PerformTransition(int transID, const Any& data) {
  const int id = currentState ? currentState->GetOutputState(transID) : SMBaseState::NullStateId;
  if (id == SMBaseState::NullStateId) return;
  const auto next = std::ranges::find(states, id, [](const auto& state) { return state->ID; });
  // Checked before OnLeave, so a transition to an id that no state has leaves the current state
  // running.
  if (next == states.end()) return;
  currentState->OnLeave();
  // Changed before OnEnter, so the new state already counts as running there and may itself ask
  // for the next transition.
  currentState = next->get();
  currentState->OnEnter(data);
}
