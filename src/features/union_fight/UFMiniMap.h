#pragma once

class UnionFightBattleCtrl;

// The small map of the sea fight, which shows its units in place of the scene's objects.
namespace UFMiniMap {
void Begin(UnionFightBattleCtrl& fight);  // until the end of the visit
void Update(const UnionFightBattleCtrl& fight);
}
