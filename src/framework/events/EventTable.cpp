/*
 * Throws when a listener's types differ from those already filed under its number, before anything
 * is added to that chain.
 */
#include "framework/events/EventTable.h"

// Names just the count, so an int and a text both read as Callback`1.
static std::string ShortName(size_t arguments) { return fmt::format("Callback`{}", arguments); }

void EventTable::RefuseAdding(int number, const events::Chain& chain, size_t arguments) {
  throw InvalidOperation(fmt::format("Try to add not correct event {}. Current type is {}, adding type is {}.", number,
                                     ShortName(chain.arguments), ShortName(arguments)));
}
