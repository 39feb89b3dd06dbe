/*
 * Fills the owner's badge from the home on show, and stops automatic tasks for pages that are left
 * by hand.
 */
#include "features/home_land/hud/HomeHud.h"

#include "common/Walks.h"
#include "features/home_land/HomeLandData.h"
#include "tables/TableConfig.h"

void HomeHud::ShowOwner() {
  const auto& home = HomeLandData::Instance();
  owner->Show(home.Viewed(), home.HomeLobbyLevel());
  // The skill button needs both the player's own home and a table value of at least 1.
  tipButton.SetActive(home.Camp == HomelandCamp::MySelf && TableConfig::IsShowHomeLandSkillButton >= 1);
}

void HomeHud::LeaveByHand() { CommonMethod::StopTaskAutomation(); }
