#pragma once
#include "startup/updates/EnterLogicBase.h"

// Offers or demands the new application, which comes from its store.
class EnterLogicAppUpdate : public EnterLogicBase {
 public:
  using EnterLogicBase::EnterLogicBase;
  void Enter() override;
  void ReplyChooseUpdateApp(bool chooseUpdate);
  void ReplyForceUpdateApp(bool chooseUpdate);
};
