#pragma once

struct TableHeroGroup;

enum class PokedexGroupTag { kFormation, kQuality, kHeroActionPictorial };

// Names a group of heroes in the collection's selector: those of a hero group, or those of a quality.
struct GroupData {
  PokedexGroupTag groupTag = PokedexGroupTag::kFormation;
  TableHeroGroup* groupInfo = nullptr;
  int qualityInfo = 0;  // -1: rows that are no heroes

  bool isGroup(const GroupData& other) const;  // whether both name the same
  bool isGroup(int heroId) const;              // whether the hero belongs to it
};
