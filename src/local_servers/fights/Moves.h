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
  Buried,  // until its next turn; nobody aims at it
  Hidden,  // nobody aims at it
  Raging,
  Frozen,
  Choking,  // no special skill, and no final one
  Covered,
  Swept,  // back by a line
  Risen,
  Dread,  // over a whole camp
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
  Move second{};  // special as well, and used in turn with the first
  bool HasSecond() const { return second.skillId != 0; }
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
    Style{SeaWolf, strike, {929, Move::Self, 0, Raging}, {911, Move::Foe, 1.6}},  // grows with its rage, and bites
};

// Who fights like whom. Captains and great beasts have learnt from two, so that a crew can tell what comes next.
struct Pupil {
  int heroId, first, second = 0;
};
inline constexpr Pupil pupils[] = {
    {190021, Brigand},          // beach thief
    {190022, 111003},           // deserter
    {190023, 111002},           // thieving parrot
    {190031, 114004},           // wrecker
    {190032, 112002},           // lamp bearer
    {190033, 113001},           // powder boy
    {190034, Crab},             // rock crab
    {190035, 111001},           // cutthroat
    {190036, 112002, 114003},   // Mother Lantern
    {190041, 111003},           // old whaler
    {190042, 112004},           // harpooner
    {190043, 111002},           // net caster
    {190044, Crab},             // ice crab
    {190045, 113002},           // grey squid
    {190046, SeaWolf, 113002},  // Captain Blubber
    {190051, 111001},           // corsair
    {190052, 113001},           // deck gunner
    {190053, 112005},           // ship's surgeon
    {190054, 111003},           // boatswain
    {190055, 113002},           // ink squid
    {190056, 113001, 111001},   // the Black Gull
    {190061, 114001},           // drowned sailor
    {190062, 112002},           // lantern squid
    {190063, 113003},           // pearl guard
    {190064, 112003},           // reed witch
    {190065, SeaWolf},          // young shark
    {190066, 114002, 113002},   // Eye of the deep
    {190011, 113002, 114003},   // Mother of Storms
    {190012, 114004, 111001},   // the Crab King
    {190013, 114002, 114001},   // the Pale One
    {190014, SeaWolf, 111001},  // Old Ironjaw
    {190015, 113002, 113001},   // the Leviathan
    {190016, Brigand, 111001},  // Nippers
    {190071, 114003, 113002},   // the reef mother
    {190072, SeaWolf, 111001},  // the iron shark
    {190073, 112002, 114002},   // who keeps the last lighthouse
    {190074, SeaWolf, 111001},  // Old Sawtooth
    {190075, 113001, 111002},   // Black Petra
    {190076, 114003, 113002},   // Auntie Ink
    {190077, 114004, 111001},   // Granny Pincers
    {190081, 114004},           // turnkey
    {190082, 112004},           // crossbow guard
    {190083, 111003},           // drummer
    {190084, Brigand},          // old convict
    {190085, 113001},           // gaol parrot
    {190086, 111002, 114004},   // the warden
};

constexpr Style StyleOf(int heroId) {
  for (const Style& style : styles) {
    if (style.heroId == heroId) return style;
  }
  for (const Pupil& pupil : pupils) {
    if (pupil.heroId != heroId) continue;
    Style learnt = StyleOf(pupil.first);
    if (pupil.second) learnt.second = StyleOf(pupil.second).special;
    return learnt;
  }
  return styles[static_cast<unsigned>(heroId) % 3];
}
}
