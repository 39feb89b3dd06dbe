#include "features/challenges/bloody_fight/BFMethod.h"

#include "common/SceneChecks.h"
#include "render/cameras/effects/CameraShake.h"

bool BFMethod::CanEnterGame() {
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

void BFMethod::Shake(Node& part) { part.GetOrAdd<CameraShake>().StartShake(&part, {}); }
