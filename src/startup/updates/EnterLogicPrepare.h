#pragma once
#include "startup/updates/EnterLogicBase.h"

// Turns the network layer to the account server.
class EnterLogicPrepare : public EnterLogicBase {
 public:
  using EnterLogicBase::EnterLogicBase;
  void Enter() override;
};
