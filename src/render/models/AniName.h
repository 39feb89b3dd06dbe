/*
 * Names animation states in one place and tells which of them count as looping.
 */
#pragma once
#include <string_view>

// The states of the controllers of heroes, monsters and ships.
struct AniName {
  // Capitals matter: "Idle" and "Dead" have one, and `FALL` is "death", a state apart from `DEAD`.
  static constexpr const char *STAND = "stand", *STANDFIGHT = "standfight", *IDLE = "Idle", *ENTER = "show",
                              *RUSH = "jumpf", *JUMPB = "jumpb", *RUN = "run", *DEAD = "Dead", *FALL = "death",
                              *FLOAT = "floata", *FLOATB = "floatb", *FLOATC = "floatc", *WALK = "walk", *LIFE = "life",
                              *DIZZY = "dizzy", *WIN = "win", *DISPLAY = "display02", *INTO = "display01",
                              *SUMMON = "summon", *SHIP_DIVE = "dive", *SHIP_UNDERWATER = "underwater",
                              *SHIP_FLOAT = "float", *STRONG = "strong";

  static constexpr bool IsAnimLoop(std::string_view aniName) {
    // Compares the text, not the pointers, so names built at run time match too. Unlisted ones,
    // such as "floata", don't loop.
    return aniName == STAND || aniName == IDLE || aniName == RUN || aniName == WALK || aniName == DIZZY;
  }
};
