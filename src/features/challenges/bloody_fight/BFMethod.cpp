/*
 * Gives the bloody fight's pages a check before a fight, the number of a raid's final effect and a
 * short shake.
 */
#include "features/challenges/bloody_fight/BFMethod.h"

#include "common/SceneChecks.h"
#include "ui/tweens/UGUITweens.h"

bool BFMethod::CanEnterGame() {
  // The checks stop at the first that holds, so the player is told one reason at most.
  return !CommonMethod::IsInTeam() && !CommonMethod::IsSeekingRival() && !CommonMethod::IsSeekingChessPlayers();
}

int BFMethod::GetAllFinishEffectId(int raidId) {
  switch (raidId) {
    case 1: return 81;
    case 2: return 101;
    case 3: return 119;
    default: return 0;
  }
}

void BFMethod::Shake(Node& part) {
  auto& swing = UGUITweenRotation::Begin(part, 0.5f, Vec3::zero);
  // The part starts tilted by 4 degrees and swings back to zero within half a second, so it ends
  // upright.
  swing.from = Vec3{0, 0, 4};
  swing.method = Tweener::Method::ElasticEaseOut;
}
