#pragma once
#include "base/Log.h"
#include "base/maths/Vectors.h"
#include "data/LoginData.h"
#include "features/guild_fight/UnionFightUnits.h"

struct TableUSFRoute;

// The sea war between unions.
class UnionFightBattleCtrl : public LoginData {
 public:
  static UnionFightBattleCtrl& Instance() { return Data<UnionFightBattleCtrl>(); }
  void Reset() override { ResetDataAndHandler(); }

  bool IsEnterUnionFight = false;
  bool IsViewer = false, isReplay = false, IsGettingReady = false;
  msg::USFCampType SelfCamp{}, replayCampType{};
  Handle<UnionFightPlayer> SelfPlayer;  // a viewer has no ship

  void ResetDataAndHandler() { IsEnterUnionFight = false; }  // forgets a visit

  std::optional<Vec3> OwnBasePosition() const {
    NOT_BUILT("the last fortress of the unitManager that is a USF_FORTRESS_BASE of SelfCamp");
    return {};
  }
  void SendGM();  // enters it on a test server
  void WatchReplay() { NOT_BUILT("leaving the union fight for a WatchReplay battle"); }
  void ReturnFromReplay() {
    NOT_BUILT("UnRegisterUFState; SendEnterUnionFight while it runs, else LeaveUnionFightAfterWatchReplay");
  }
  void SendPlayerMove(int targetFortressId, bool isDive);
  bool CanDiveTo(const UnionFightFortress&) const {
    NOT_BUILT("UnionFightCommonMethod::IsNeighbourFortress from the own ship's fortress, without a base at the end");
    return false;
  }
  int CountFortressPlayers(const UnionFightFortress&) const {
    NOT_BUILT("the unitManager's GetFortressPlayers");
    return 0;
  }
  std::vector<const TableUSFRoute*> RoutesOf(const UnionFightFortress&) const {
    NOT_BUILT("the routes of the routeManager that begin or end at a fortress");
    return {};
  }
  void InitInteraction() { NOT_BUILT("UnionFightInteractionManager::Init"); }
};
