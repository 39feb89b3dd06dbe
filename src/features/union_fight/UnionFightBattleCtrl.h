#pragma once
#include <memory>

#include "data/LoginData.h"
#include "engine/routines/Routine.h"
#include "features/union_fight/managers/UnionFightRouteManager.h"
#include "features/union_fight/managers/UnionFightUnitManager.h"
#include "framework/core/FsmControllerBase.h"

namespace msg {
struct SCUFFortressAttack;
struct SCUFFortressPromotionBegin;
struct SCUFFortressPromotionComplete;
struct SCUSFCampInfoChange;
struct SCUSFCampPromotionInfoChange;
struct SCUSFightSettlement;
struct SCUSFightStateChange;
struct SCUSFPlayerBattleResult;
struct SCUSFPlayerBot;
struct SCUSFPlayerEnter;
struct SCUSFPlayerQuit;
struct SCUSFPlayerSwitchFormation;
struct SCUSFPlayerSyncData;
struct SCUSFSyncFortressBuffInfos;
struct USFClientCampInfo;
struct USFClientInfo;
struct USFClientStateInfo;
}

enum class UFState { None, ResLoad, Ready, Fight, End, Reconnect };

// One visit to the sea war between two unions. The server runs the war; this builds the map from what it tells, hands
// its news to the units, and leaves the world as it was.
class UnionFightBattleCtrl : public LoginData, public FsmControllerBase<UFState> {
 public:
  static UnionFightBattleCtrl& Instance() { return Data<UnionFightBattleCtrl>(); }
  UnionFightBattleCtrl();
  ~UnionFightBattleCtrl() override;
  void Reset() override;

  bool IsEnterUnionFight = false;                      // from the server's reply until the end of the visit
  std::unique_ptr<UnionFightUnitManager> unitManager;  // both are none outside of a visit
  std::unique_ptr<UnionFightRouteManager> routeManager;
  Handle<UnionFightPlayer> SelfPlayer;  // a viewer has no ship
  bool IsViewer = false;
  msg::USFCampType SelfCamp{};
  int MapId = 0;        // of TableUSFMap and TableSceneClient
  int64_t EndTime = 0;  // of the present phase, of the server in milliseconds
  msg::Ref<msg::USFClientStateInfo> UsfClientStateInfo;
  std::vector<msg::Ref<msg::USFClientCampInfo>> campList;
  bool isReplay = false;              // a file plays it
  msg::USFCampType replayCampType{};  // whose side the file is watched from
  float replayCountDown = 0;          // seconds
  int replaySpeed = 1;
  bool hasLastBattle = false;  // of the own ship, not yet watched

  const msg::USFClientCampInfo* GetCampInfo(msg::USFCampType camp) const;
  const msg::USFClientCampInfo* GetMyCampInfo() const { return GetCampInfo(SelfCamp); }
  UnionFightFortress* OwnBase() const { return unitManager ? unitManager->GetBase(SelfCamp) : nullptr; }

  // What the player asks for.
  Running SendEnterUnionFight();
  void SendPlayerMove(int targetFortressId, bool isDive);
  void SendCSUSFPlayerBot();  // the ship sails by itself, or no longer
  void SendQuitUnionFight();
  void SendGM();  // enters a fight of the test server
  void SendFightReplayForUnionSeaFight(int64_t fightId, bool isInUF);
  void AdjustCameraToFortress(bool isRevive);  // turns to the own base

  // Around a battle that is watched during the fight.
  void WatchReplay();
  void ReturnFromReplay();  // back into the fight, if it still runs and lets the player in

  bool EnterUFReplay();  // before a file's first message; false where the player may not enter
  void PlaceUnits(const msg::USFClientInfo& info);  // on a map that is there already
  void LeaveUnionFight();
  void ResetDataAndHandler();

  void Tick();
  bool IsFighting() const { return GetCurrentStateType() == UFState::Fight; }
  void SwitchUFState();          // to the server's phase, once the map is there
  void SetUnionFightCamera();    // follows the own ship; a viewer's, the base
  Running Run(Routine routine);  // ends with the visit
  Scope& Visit() { return visit; }

  // What the server says, or a file in its place.
  void Apply(const msg::SCUSFPlayerEnter& reply);
  void Apply(const msg::SCUSFPlayerQuit&);
  void Apply(const msg::SCUSFPlayerBot& reply);
  void Apply(const msg::SCUSFUnitStateChange& changes);
  void Apply(const msg::SCUSFUnitProChange& changes);
  void Apply(const msg::SCUSFUnitBuffChange& change);
  void Apply(const msg::SCUSFightStateChange& change);
  void Apply(const msg::SCUSFightSettlement& result);
  void Apply(const msg::SCUSFCampInfoChange& change);
  void Apply(const msg::SCUSFCampPromotionInfoChange& change);
  void Apply(const msg::SCUSFPlayerSyncData& data);
  void Apply(const msg::SCUSFPlayerBattleResult& result);
  void Apply(const msg::SCUSFPlayerSwitchFormation& change);
  void Apply(const msg::SCUSFSyncFortressBuffInfos& buffs);
  void Apply(const msg::SCUFFortressPromotionBegin& promotion);
  void Apply(const msg::SCUFFortressPromotionComplete& promotion);
  void Apply(const msg::SCUFFortressAttack& attack);

 private:
  void InitState() override;
  void RegistHandler();
  void UnRegistHandler() { handlers.End(); }
  void RegisterUFState();
  void UnRegisterUFState() { stateHandler.End(); }
  void ClearPreSceneLogic(int64_t fightId);
  Routine Enter();
  Routine ComeBack();
  void EndVisit();
  void PlayOpenFightAnim();

  template <class T>
  T* Unit(int uid) const {
    return unitManager ? unitManager->GetItem<T>(uid) : nullptr;
  }

  int64_t battleFightId = 0;  // its chats outlast a lost connection
  Scope handlers, stateHandler, visit;
};
