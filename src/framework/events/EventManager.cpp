#include "framework/events/EventManager.h"

void EventManager::Refuse(int eventID, const std::type_info& signature) {
  throw InvalidCast(fmt::format("Event {} is not heard as {}", eventID, TypeName(signature)));
}
