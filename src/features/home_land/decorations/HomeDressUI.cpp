/*
 * A press sends the camera event with the plot's id and -1 as second value.
 */
#include "features/home_land/decorations/HomeDressUI.h"

#include "features/home_land/Events.h"
#include "framework/events/EventManager.h"

static Class<HomeDressUI> homeDressUiEntry{"HomeDressUI"};

void HomeDressUI::Choose() { EventManager::TriggerEvent(CommonEvent::HOME_LAND_CAM_BEGIN_MOVE, dressGridId, -1); }
