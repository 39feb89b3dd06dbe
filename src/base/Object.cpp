#include "base/Object.h"

namespace {
// Objects are made on several threads (singletons, jobs), handles are read on the main one.
struct Slots {
  std::mutex lock;
  uint64_t lastSerial = 0;
  std::deque<Object::Slot> all;
  std::vector<Object::Slot*> free;
};

Slots& TheSlots() {
  static Slots& slots = *new Slots;  // outlives objects that are destroyed after main() returns
  return slots;
}
}

Object::Object() {
  Slots& slots = TheSlots();
  std::lock_guard guard(slots.lock);
  if (slots.free.empty()) {
    slot = &slots.all.emplace_back();
  } else {
    slot = slots.free.back();
    slots.free.pop_back();
  }
  serial = ++slots.lastSerial;
  *slot = {serial, this};
}

Object::~Object() { Expire(); }

void Object::Expire() {
  if (IsGone()) return;
  Slots& slots = TheSlots();
  std::lock_guard guard(slots.lock);
  *slot = {};
  slots.free.push_back(slot);
}
