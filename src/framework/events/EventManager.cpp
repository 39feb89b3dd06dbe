/*
 * Logs an event raised with types that its listeners do not take.
 */
#include "framework/events/EventManager.h"

#include "base/Log.h"

void EventManager::Refuse(int number, const std::type_info& signature) {
  Log::Error("Event {} is not heard as {}", number, TypeName(signature));
}
