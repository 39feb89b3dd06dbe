#include "framework/events/EventTable.h"

static std::string ShortName(size_t arguments) { return fmt::format("Callback`{}", arguments); }

void EventTable::RefuseAdding(int eventID, const events::Chain& chain, size_t arguments) {
  throw InvalidOperation(fmt::format("Try to add not correct event {}. Current type is {}, adding type is {}.", eventID,
                                     ShortName(chain.arguments), ShortName(arguments)));
}

void EventTable::RefuseRemoving(int eventID, const events::Chain& chain, const std::type_info& signature) {
  throw InvalidOperation(fmt::format("Remove listener {}\" failed, Current type is {}, adding type is {}.", eventID,
                                     TypeName(chain.signature), TypeName(signature)));
}
