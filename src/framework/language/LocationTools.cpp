/*
 * Hands the request for a location to the platform and turns a non-empty answer into an event; an
 * empty one raises none.
 */
#include "framework/language/LocationTools.h"

#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "platform/PlatformSDK.h"

void LocationTools::GetPlayerLocation() { PlatformSDK::GetPlayerLocation(); }

void LocationTools::LocationCallback(const std::string& locationResult) {
  if (!locationResult.empty()) EventManager::TriggerEvent(CommonEvent::ON_GET_PLAYER_LOCATION, locationResult);
}
