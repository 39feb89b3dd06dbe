#pragma once
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "kit/game/InScene.h"
#include "local_servers/state/SeaFight.h"
#include "protocol/union_sea_fight.h"

// The sample player in the harbour town, who may enter the sample server's sea fight.
struct AtSea : InScene {
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();

  sample::SeaFight& War() { return sample::SeaFightOf(server); }
  bool UntilAtSea(const std::function<bool()>& test, double limit = 60) {
    return Until([&] { return War().Step(), test(); }, limit);
  }
  bool EnterFight() {
    fight.SendEnterUnionFight();
    return UntilAtSea([&] { return fight.IsFighting(); });
  }
  UnionFightFortress& Fortress(int uid) const { return *fight.unitManager->GetItem<UnionFightFortress>(uid); }
};
