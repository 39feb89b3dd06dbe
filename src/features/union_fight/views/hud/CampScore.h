#pragma once
#include "features/union_fight/UnionFightBattleCtrl.h"

// How the camps are counted wherever they are shown.
struct CampScore {
  static int FortressesOf(msg::USFCampType camp) {  // beside its home
    const auto& units = UnionFightBattleCtrl::Instance().unitManager;
    return units ? std::max(static_cast<int>(units->GetCampFotress(camp).size()) - 1, 0) : 0;
  }
};
