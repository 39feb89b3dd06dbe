#pragma once
#include <memory>
#include <string_view>

#include "base/Hearing.h"
#include "base/Scope.h"
#include "scene/states/States.h"

class GameObj;

// One visit of an object to a state. What it hears ends with the visit.
class LogicStateBase : public Object, public Hearing {
 public:
  LogicStateBase(GameObj& belongObj, StateTypeDef type) : belongObj(belongObj), type(type) {}

  GameObj& belongObj;
  const StateTypeDef type;

  virtual void OnStart() {}
  virtual void Update(float /*seconds*/) {}
  virtual void OnEnd() {}  // the object is in its layer's idle state already
  virtual void Clear() {}  // after `OnEnd`, and alone where the object goes

  // Whether it goes on with data that came for its own type. Else it ends, and a new visit begins.
  virtual bool TakeOver(const StateDataBase*) { return false; }
  virtual std::string_view Animation() const { return {}; }  // empty: that of the layers below
  virtual bool IsMoving() const { return false; }

  Scope& Lasting() { return lasting; }

 protected:
  void Finish();

 private:
  Scope lasting;
};

// A state with its own copy of its data.
template <class Data, class Base = LogicStateBase>
class StateWith : public Base {
 public:
  StateWith(GameObj& belongObj, StateTypeDef type, const StateDataBase* given) : Base(belongObj, type) {
    if (const Data* own = Own(given)) data = *own;
  }

 protected:
  static const Data* Own(const StateDataBase* given) { return dynamic_cast<const Data*>(given); }

  Data data;
};

// None for a state that is only a flag.
std::shared_ptr<LogicStateBase> MakeLogicState(GameObj& object, StateTypeDef type, const StateDataBase* data);
