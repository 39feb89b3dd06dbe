#pragma once
#include <vector>

// A value over time, cubic between its keys.
struct Curve {
  struct Key {
    float time = 0, value = 0;
    float in = 0, out = 0;  // slopes before and after the key; an infinite one holds the value until the next key
    bool operator==(const Key&) const = default;
  };
  enum class Wrap { Clamp, Loop, PingPong };

  std::vector<Key> keys{{0, 0, 1, 1}, {1, 1, 1, 1}};  // in order of time; without keys the value is 0
  Wrap before = Wrap::Clamp, after = Wrap::Clamp;

  float At(float time) const;
  float Length() const { return keys.empty() ? 0 : keys.back().time; }
  bool operator==(const Curve&) const = default;
};
