/*
 * Works out the goals of one hero or ship and which of them can be claimed. Refresh builds the
 * list from the tables, the player's progress and the rows claimed so far; Count and DefaultGoal
 * only read that list, so they are as current as the last Refresh.
 */
#include "features/collections/review/ReviewUnit.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "data/ships/ShipData.h"
#include "queries/PokedexReviewDataBlo.h"

using enum ActiveStateType;
using enum msg::CollectionRewardType;

// Ships are told one level higher than they are counted.
bool ReviewUnit::IsReached(int kind, int target) const {
  if (kind == COLLECTION_REFORM) {
    const auto ship = Role().GetFleetShipDataById(id);
    // A target of 5 is reached at level 4.
    return ship && ship->level >= target - 1;
  }
  const auto hero = Role().GetHeroData(id);
  if (!hero || !hero->isHave) return false;
  switch (kind) {
    case COLLECTION_STAR: return hero->star >= target;
    case COLLECTION_BREAK: return hero->breachLevel >= target;
    case COLLECTION_LEVEL: return hero->level >= target;
    case COLLECTION_PROMOTION: return hero->promotionLevel >= target;
    default: return false;
  }
}

void ReviewUnit::Refresh(const std::vector<int>& claimed) {
  goals.clear();
  for (const auto* icon : PokedexReviewDataBlo::GetAllIntimacyIcon()) {
    // Ships have only COLLECTION_REFORM goals and heroes have all the other kinds, so an icon is
    // kept when both sides agree.
    if ((icon->activeType == COLLECTION_REFORM) != (type == Ship)) continue;
    const auto* unit = Find(tableIntimacyUnitDao, &TableIntimacyUnit::unitType, type, &TableIntimacyUnit::unitId, id,
                            &TableIntimacyUnit::activeType, icon->activeType, &TableIntimacyUnit::target, icon->target);
    if (!unit) continue;
    const bool isClaimed = std::ranges::count(claimed, unit->id) > 0;
    goals.push_back({icon, unit,
                     isClaimed                                   ? ACTIVE
                     : IsReached(icon->activeType, icon->target) ? TO_ACTIVATE
                                                                 : UNABLE_TO_ACTIVATE});
  }
  // Stable, so goals of one kind keep the order of the table. DefaultGoal relies on this sorting.
  std::ranges::stable_sort(goals, {}, [](const ReviewGoal& goal) { return goal.icon->activeType; });
}

int ReviewUnit::Count(ActiveStateType state) const {
  return static_cast<int>(std::ranges::count(goals, state, &ReviewGoal::state));
}

// What can be claimed, else what cannot yet, else what has been; of a hero the lowest rank. Where several goals have
// it, promotions come first, then levels, breaks and stars.
const ReviewGoal* ReviewUnit::DefaultGoal() const {
  // The result points into `goals` and is no longer valid after the next Refresh.
  std::vector<const ReviewGoal*> pool;
  for (const auto state : {TO_ACTIVATE, UNABLE_TO_ACTIVATE, ACTIVE}) {
    for (const auto& goal : goals)
      if (goal.state == state) pool.push_back(&goal);
    if (!pool.empty()) break;
  }
  if (pool.empty() || type == Ship) return pool.empty() ? nullptr : pool.front();
  const int lowest =
      (*std::ranges::min_element(pool, {}, [](const auto* goal) { return goal->icon->rank; }))->icon->rank;
  std::erase_if(pool, [&](const auto* goal) { return goal->icon->rank != lowest; });
  // The pool still has the order of `goals`, so the last one has the highest activeType among
  // those of the lowest rank. With ranks 2, 1, 1 the first is dropped and the third is taken.
  return pool.back();
}
