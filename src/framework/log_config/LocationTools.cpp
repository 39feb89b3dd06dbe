/*
 * Passes a location answer on as an event, with the text as its argument, and lets an empty answer
 * go by without one.
 */
#include "framework/log_config/LocationTools.h"

#include "base/Log.h"
#include "framework/events/EventManager.h"

void LocationTools::GetPlayerLocation() { NOT_BUILT("the device's location"); }

void LocationTools::LocationCallback(const std::string& locationResult) {
  if (!locationResult.empty()) EventManager::TriggerEvent(CommonEvent::ON_GET_PLAYER_LOCATION, locationResult);
}
