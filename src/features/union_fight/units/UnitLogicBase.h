#pragma once
#include "base/Object.h"

// A thing on a mode's map. Whoever keeps it tells it when the whole map stands, in each frame, and when it ends.
template <class Kind>
class UnitLogicBase : public Object {
 public:
  explicit UnitLogicBase(Kind type) : type(type) {}

  const Kind type;
  virtual void OnStart() {}
  virtual void OnStop() {}
  virtual void OnTick() {}
};
