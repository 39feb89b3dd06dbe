#include "framework/switches/SwitchConditionShowHide.h"

#include "engine/templates/Class.h"
#include "framework/switches/SwitchManager.h"

static Class<SwitchConditionShowHide> entry{"SwitchConditionShowHide"};

void SwitchConditionShowHide::OnStart() {
  if (showOrHideObj) showOrHideObj->SetActive(SwitchManager::Instance().GetSwitchStates(*switchName));
}
