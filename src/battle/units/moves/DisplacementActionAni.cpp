/*
 * Turns the moments of a throw into float animations on the unit's controller, and plays nothing
 * under KeepCurAni.
 */
#include "battle/units/moves/DisplacementActionAni.h"

#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"

void DisplacementActionAni::OnForce() const {
  if (actionAniType == DisplacementAniType::PlayFloatAni) ownHero.battleHeroCtrl->PlayFloat(0);
}

void DisplacementActionAni::OnStraight() const {
  if (actionAniType == DisplacementAniType::PlayFloatAni) ownHero.battleHeroCtrl->PlayFloat(0.4f);
}

// With no hp left the float is not ended.
void DisplacementActionAni::OnFallGround() const {
  if (actionAniType == DisplacementAniType::PlayFloatAni && ownHero.hp > 0) ownHero.battleHeroCtrl->PlayFloatEnd();
}
