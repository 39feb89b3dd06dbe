#pragma once

// Something that features tell each other about, with the types of what it carries. Who raises it declares it, in the
// `Events.h` of its folder:
//   inline constexpr GameEvent<int> ON_PLAYER_LEVEL_CHANGE{8123};
// The number is given: tables and servers raise some events by it.
template <class... T>
struct GameEvent {
  int number;
  constexpr operator int() const { return number; }
};
