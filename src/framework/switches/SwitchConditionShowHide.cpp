#include "framework/switches/SwitchConditionShowHide.h"

#include "engine/templates/Class.h"
#include "framework/switches/SwitchManager.h"

static Class<SwitchConditionShowHide> switchConditionShowHideEntry{"SwitchConditionShowHide"};

void SwitchConditionShowHide::OnStart() {
  if (showOrHideObj) showOrHideObj->SetActive(SwitchManager::Instance().GetSwitchStates(*switchName));
}

template ClassInfo& ClassInfo::Of<SwitchConditionShowHide>();
