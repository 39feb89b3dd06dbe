/*
 * Registers the daily activity card that walks the player to the entrance NPC. If the activity is
 * switched off or the NPC has no row, the activity page stays open.
 */
#include "common/Walks.h"
#include "features/open_sea/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneNpc.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static void WalkToEntrance() {
  if (!DailyActivityEntrance::IsSwitchedOn("Kra") || !tableSceneNpcDao.GetById(TableConfig::kraEntranceNPC)) return;
  EventManager::TriggerEvent(CommonEvent::CLOSE_DailyActivityPage);
  CommonMethod::AutoGoToNpcAndClick(TableConfig::kraEntranceNPC);
}

static const DailyActivityEntrance kraEntranceCard{msg::DailyActivityModuleType::KRA_TYPE, WalkToEntrance};
