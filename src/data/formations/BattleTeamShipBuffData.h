#pragma once
#include <string>
#include <vector>

class BattleHero;
struct TableBuffView;

// A ship's buff as the battle's team panel would show it over a team. No buff is shown that way, so it stays blank.
struct BattleTeamShipBuffData {
  explicit BattleTeamShipBuffData(const TableBuffView&) {}

  int buffId = 0;
  std::string buffIcon, buffDesc;
  std::vector<BattleHero*> heros;

  bool CheckContainHero(int) const { return false; }
  void RemoveHeroData(BattleHero*) {}
};
