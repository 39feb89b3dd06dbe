#pragma once
#include "startup/updates/EnterLogicBase.h"

struct JsonReply;

// Asks the account server which versions of the application, its data and its resources are current.
class EnterLogicCheckVersion : public EnterLogicBase {
 public:
  using EnterLogicBase::EnterLogicBase;
  void Enter() override;

 private:
  void OnReply(const JsonReply& reply);
};
