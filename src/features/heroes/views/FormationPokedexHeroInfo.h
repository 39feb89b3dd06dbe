#pragma once
#include <memory>
#include <vector>

class PokedexHeroPreviewData;

// A hero of the collection, as the hero screen leafs through it.
struct FormationPokedexHeroInfo {
  int heroId = 0;
  bool isHero = false, isFullAnim = false;  // else a figure, and one that only fights

  // Of a catalogue's list, those whom the player has, and those still to be won. `curIndex`, the place of a hero in
  // that list, becomes its place in the answer.
  using List = std::vector<FormationPokedexHeroInfo>;
  using Previews = std::vector<std::shared_ptr<PokedexHeroPreviewData>>;
  static List GetAllPokedexHeroInfo(const Previews& previews, int& curIndex);
  static List GetAllPokedexHeroInfoCantHave(const Previews& previews, int& curIndex);
};
