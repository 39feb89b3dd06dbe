#pragma once
#include "framework/core/FsmControllerBase.h"
#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

class UnionFightUnit;

namespace msg {
struct USFClientUnitStateInfo;
}

using UFUnitStateInfo = msg::Ref<msg::USFClientUnitStateInfo>;

// What a unit does, as the server says. The states only show it; they are in UFShipStates.cpp and UFUnitStates.cpp.
class UFUnitStateController : public FsmControllerBase<msg::USFUnitStateType> {
 public:
  explicit UFUnitStateController(UnionFightUnit& unit);
  void InitState() override;

  UnionFightUnit& Unit;
  const UFUnitStateInfo& GetStateInfo() const { return stateInfo; }
  void SetStateInfo(UFUnitStateInfo value) { stateInfo = std::move(value); }

 private:
  UFUnitStateInfo stateInfo;  // now in force
};
