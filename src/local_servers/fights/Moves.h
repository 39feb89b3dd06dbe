#pragma once
#include <array>

// What the sample fighters can do. The client's rows in content/tables/ say what each skill and buff looks like.
namespace sample {
enum Buff {
  NoBuff = 0,
  Burning = 801,
  Shielded,
  Emboldened,
  Stunned,
  Buried,   // until its next turn; nobody aims at it
  Hidden,   // nobody aims at it
  Raging,
  Frozen,
  Choking,  // no special skill, and no final one
  Covered,
  Swept,    // back by a line
  Risen,
  Dread,    // over a whole camp
};
enum Monster { Crab = 190001, Brigand = 190002, SeaWolf = 190003, Parrot = 190004 };

struct Move {
  // A line runs across, a file back.
  enum Aim { Foe, FoesLine, FoesFile, AllFoes, WeakestFriend, Friends, Self, Summon };
  int skillId;
  Aim aim;
  double power;  // of the caster's strength: harm for foes, healing for friends
  Buff buff = NoBuff;
};

inline constexpr Move strike{901, Move::Foe, 1}, shot{902, Move::Foe, 1}, tidalWrath{931, Move::AllFoes, 1.2};
inline constexpr int specialCost = 2, extraCost = 1, ultimateCost = 100;  // in action points, and in anger

struct Style {
  int heroId;
  Move plain, special;
};
inline constexpr std::array styles{
    Style{111001, strike, {911, Move::Foe, 1.6}},                 // a flurry of blows
    Style{112001, strike, {912, Move::Foe, 1.4}},                 // an uppercut that knocks up
    Style{112002, strike, {913, Move::AllFoes, 0.5, Burning}},    // a fire storm
    Style{112003, shot, {914, Move::WeakestFriend, 1.5, Risen}},  // a healing light, which wakes the fallen once
    Style{113001, shot, {915, Move::AllFoes, 0.7}},               // a volley
    Style{111002, strike, {916, Move::Foe, 0.8, Stunned}},        // a cast net
    Style{111003, strike, {917, Move::Friends, 0, Emboldened}},   // a battle cry
    Style{112004, shot, {918, Move::FoesFile, 1.2}},              // a piercing beam
    Style{112005, shot, {919, Move::Friends, 0.6}},               // a healing rain
    Style{113002, strike, {920, Move::FoesLine, 1.1, Swept}},     // a wave that throws back
    Style{113003, strike, {921, Move::Friends, 0, Shielded}},     // a bulwark
    Style{113004, shot, {922, Move::Summon, 0}},                  // calls her parrot
    Style{114001, strike, {923, Move::AllFoes, 0.5, Dread}},      // hoists a black flag
    Style{114002, strike, {924, Move::Foe, 0.8, Frozen}},         // an icy stare
    Style{114003, shot, {925, Move::AllFoes, 0.5, Choking}},      // a smoke bomb
    Style{114004, strike, {926, Move::Friends, 0, Covered}},      // builds a barricade
    Style{Crab, strike, {927, Move::Self, 0, Buried}},            // digs itself in
    Style{Brigand, strike, {928, Move::Self, 0, Hidden}},         // slips out of sight
    Style{SeaWolf, strike, {929, Move::Self, 0, Raging}},         // grows with its rage
};

// Whoever has no style of their own borrows one.
constexpr const Style& StyleOf(int heroId) {
  for (const Style& style : styles) {
    if (style.heroId == heroId) return style;
  }
  return styles[static_cast<unsigned>(heroId) % 3];
}
}
