/*
 * Compares and fills the common record; with a target, its handle decides and `self` is not
 * compared.
 */
#include "base/Callback.h"

bool CallbackData::operator==(const CallbackData& other) const {
  return call == other.call && operation == other.operation && target == other.target &&
         (target.Serial() != 0 || self == other.self);
}

void CallbackData::Own(void* thing, void (*free)(void*)) {
  self = thing;
  owned.reset(thing, free);
}
