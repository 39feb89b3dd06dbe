#pragma once
#include "features/auto_chess/actors/ActorCmpt.h"

class XStateMachine;

// A state of an actor, and where its transitions lead.
class SMBaseState : public Object {
 public:
  static constexpr int NullTransitonID = 0, NullStateId = 0;  // neither leads anywhere
  explicit SMBaseState(int id) : ID(id) {}

  const int ID;
  XStateMachine* StateMachine = nullptr;  // which owns it
  bool IsRunning() const;

  void AddTransition(int trans, int id);  // the first one stays
  void DeleTransition(int trans) { map.erase(trans); }
  int GetOutputState(int trans) const;
  void OnReason(int transID, const Any& data = {});  // goes where that leads, if anywhere

  virtual void OnEnter(const Any&) {}
  virtual void OnLeave() {}
  virtual void OnUpdate() {}

 private:
  std::map<int, int> map;
};

// Leads its actor from state to state. A derived class adds the states; the first one is where it begins.
class XStateMachine : public ActorCmpt {
 public:
  void PerformTransition(int transID, const Any& data);
  int GetCurrentStateID() const { return currentState ? currentState->ID : SMBaseState::NullStateId; }

  void Awake() override;
  void Update() override;

 protected:
  virtual void initiallizeStateMachine() {}
  SMBaseState& AddState(std::unique_ptr<SMBaseState> state);

 private:
  std::vector<std::unique_ptr<SMBaseState>> states;
  SMBaseState* currentState = nullptr;
};
