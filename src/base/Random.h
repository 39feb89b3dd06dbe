#pragma once
#include <cstdint>
#include <vector>

// The one source of chance, for the main thread. The same seed gives the same numbers everywhere.
class Random {
 public:
  static void Seed(uint64_t seed);  // at the first use without one: a fresh seed

  static uint64_t Bits();
  static int Int(int min, int max);                  // never `max`; `min` if there is nothing between
  static float Float(float min = 0, float max = 1);  // both ends may come
  static bool Chance(float part) { return Float() < part; }

  template <class T>
  static void Shuffle(std::vector<T>& list) {
    for (size_t left = list.size(); left > 1; --left) std::swap(list[left - 1], list[Int(0, static_cast<int>(left))]);
  }
};
