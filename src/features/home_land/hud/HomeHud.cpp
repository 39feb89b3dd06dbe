#include "features/home_land/hud/HomeHud.h"

#include "features/home_land/HomeLandData.h"
#include "features/tasks/TaskAutomationManager.h"
#include "scene/auto_path/AutoPathManager.h"
#include "tables/TableConfig.h"

void HomeHud::ShowOwner() {
  const auto& home = HomeLandData::Instance();
  owner->Show(home.Viewed(), home.HomeLobbyLevel());
  tipButton.SetActive(home.Camp == HomelandCamp::MySelf && TableConfig::IsShowHomeLandSkillButton >= 1);
}

void HomeHud::LeaveByHand() {
  TaskAutomationManager::ClearAutoCompleteTask();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
}
