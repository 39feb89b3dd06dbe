#pragma once
#include <cstdint>

// Whatever may be held by a Handle or called back: engine objects, managers, holders of data.
// Each object has a serial that is never used again, so what outlives it can tell.
class Object {
 public:
  Object();
  Object(const Object&) : Object() {}
  Object& operator=(const Object&) { return *this; }
  virtual ~Object();

  uint64_t Serial() const { return serial; }
  bool IsGone() const { return slot->serial != serial; }

  // A place that handles point to. It outlives its objects and is used again, always with a new serial.
  struct Slot {
    uint64_t serial = 0;
    Object* object = nullptr;
  };
  Slot* Place() const { return slot; }

 protected:
  void Expire();  // from now on every handle reads as none, though the memory may live on for a while

 private:
  Slot* slot;
  uint64_t serial;
};
