/*
 * Sets and clears the heroes of slots, and lets a lent hero stand before the regular one only
 * while it is valid.
 */
#include "data/formations/FormationSlots.h"

void BattleHeroData::SetBattleHero(std::shared_ptr<HeroData> hero, int64_t owner) {
  battleHero = std::move(hero);
  playerId = owner;
}

void BattleHeroData::CleanHero() {
  playerId = 0;
  battleHero = nullptr;
  // Ranks behind each real place when the line-up is sorted.
  soltIndex = emptySolt;
  isDragable = true;
}

std::shared_ptr<HeroData> BattleHeroData::GetBattleHeroWithDemo() const {
  return IsHaveDemoHero() ? demoHeroData : battleHero;
}

void BattleHeroData::ClearInVaildDemoHero() {
  if (!IsHaveDemoHero()) demoHeroData = nullptr;
}

void SubBattleHeroData::CleanHero() {
  playerId = 0;
  battleHero = nullptr;
  pos = -1;
}
