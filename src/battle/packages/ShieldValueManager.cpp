/*
 * Keeps a unit's shield cells in the order their buffs came, so the front one is the oldest. Buffs
 * coming and going raise the HP change event, while harm changes the front cell in silence.
 */
#include "battle/packages/ShieldValueManager.h"

#include "base/Find.h"
#include "battle/Events.h"
#include "battle/units/BattleHero.h"
#include "framework/events/EventManager.h"

void ShieldValueManager::OnShieldBuffOn(int64_t buffUid, double value) {
  shieldCellCache.push_back({value, value, buffUid});
  EventManager::TriggerEvent(CommonEvent::ON_HERO_HP_CHANGE, &ownHero);
}

// An unknown uid removes nothing, yet the event is still raised.
void ShieldValueManager::OnShieldBuffOff(int64_t buffUid) {
  const auto cell = std::ranges::find(shieldCellCache, buffUid, &SheildCell::belongBuffUid);
  if (cell != shieldCellCache.end()) shieldCellCache.erase(cell);
  EventManager::TriggerEvent(CommonEvent::ON_HERO_HP_CHANGE, &ownHero);
}

// Nothing spills over to the next cell: -40 on cells of 30 and 50 leaves -10 and 50, which still
// sum to 40.
void ShieldValueManager::OnShieldDelta(double delta) {
  if (auto* oldest = GetFirstShieldCell()) oldest->curValue += delta;
}

ShieldValueManager::SheildCell* ShieldValueManager::GetShieldCellByBelongBuffUid(int64_t buffUid) {
  return Find(shieldCellCache, &SheildCell::belongBuffUid, buffUid);
}

double ShieldValueManager::Sum(double SheildCell::* value) const {
  double sum = 0;
  for (const SheildCell& cell : shieldCellCache) sum += cell.*value;
  return sum;
}
