#pragma once
#include <optional>

// What a hero is worth on the board of war chess, where they have values and levels of their own. The fights
// themselves go by the server's.
struct WCHeroInfoUtility {
  // One of HeroPropEnum; none for another number, and for a hero who never plays.
  static std::optional<double> GetHeroPropValue(int property, int heroId, int starLv, int level);
  // As players read it. Speed is how far they walk.
  static std::string TextOf(int property, double value);
  static std::string GetHeroPropText(int property, int heroId, int starLv, int level);

  static constexpr int count = 8;  // of the properties, which count from 1
};
