#pragma once
#include "base/Log.h"
#include "base/maths/Vectors.h"
#include "data/LoginData.h"

// The sea war between unions.
class UnionFightBattleCtrl : public LoginData {
 public:
  static UnionFightBattleCtrl& Instance() { return Data<UnionFightBattleCtrl>(); }
  void Reset() override { ResetDataAndHandler(); }

  bool IsEnterUnionFight = false;

  void ResetDataAndHandler() { IsEnterUnionFight = false; }  // forgets a visit

  std::optional<Vec3> OwnBasePosition() const {
    NOT_BUILT("the last fortress of the unitManager that is a USF_FORTRESS_BASE of SelfCamp");
    return {};
  }
  void WatchReplay() { NOT_BUILT("leaving the union fight for a WatchReplay battle"); }
  void ReturnFromReplay() {
    NOT_BUILT("UnRegisterUFState; SendEnterUnionFight while it runs, else LeaveUnionFightAfterWatchReplay");
  }
  void InitInteraction() { NOT_BUILT("UnionFightInteractionManager::Init"); }
};
