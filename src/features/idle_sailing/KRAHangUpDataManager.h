#pragma once
#include "data/LoginData.h"
#include "features/idle_sailing/fleets/FleetManagement.h"
#include "features/idle_sailing/SeaHangAudioHelper.h"
#include "network/Talk.h"
#include "protocol/equipment.h"
#include "protocol/kra.h"

// What the player has of idle sailing, and all that is said with the server about it. It hears the server only while
// one of the mode's pages is open: each of them says `Register` and `UnRegister`.
//
// The fleets are kept twice, as they are edited and as they were saved. An edit goes to the server at once, which
// counts what it is worth; only a save makes it last.
class KRAHangUpDataManager : public LoginData {
 public:
  static KRAHangUpDataManager& Instance() { return Data<KRAHangUpDataManager>(); }

  FleetManagement fleetManagement, savedFleetManagement;
  int curFormationType = FleetManagement::types[0];  // the fleet being looked at
  SeaHangAudioHelper seaHangAudioHelper;
  bool hasSave = true;                // the two are equal
  bool enableSaveSuccessInfo = true;  // the player is told of each save
  bool sweepShowAnim = true;          // the sea comes behind a curtain; once after a fight, behind the loading screen

  int chapterId = 0, tollgateId = 0, tollgateState = 0;
  int botChapterId = 0;                // whose rewards are earned
  int curBotTime = 0, botTimeMax = 0;  // seconds
  bool hasFormation = false;           // anything was ever saved
  msg::Ref<msg::ItemBase> botAwardPerHour;
  std::vector<msg::Ref<msg::KraPlaceBattleDisplayInfo>> displayInfos;  // who meets in the next fight

  static void Sample();  // one fleet
  void Initialize();     // the mode is entered: empty fleets, until the server tells of them
  void Register();
  void UnRegister();
  void Reset() override;
  Scope& Lasting() { return handlers; }

  Fleet& CurFleet() { return *fleetManagement.GetFleet(curFormationType); }
  int64_t FightPower() const { return fleetManagement.GetTotalPower(); }
  std::optional<int> FleetOf(int heroId) const;  // the type of the fleet that a hero sails with
  bool CanFleetFight(int place) const;           // among the three
  bool GetTollgateState() const;                 // whether there is a tollgate to fight for; if not, the player is told
  void Revert();                                 // what was not saved is lost

  void SendCSKraPlaceGetInfo() const { Ask(msg::CSKraPlaceGetInfo{}); }
  void SendCSKraPlaceGetFormation() const { Ask(msg::CSKraPlaceGetFormation{}); }
  // Of the current fleet. What is not `isSet` is an edit.
  void SendCSKraPlaceSetFormation(const FormationData& formation, int64_t mainShip, int64_t secondShip, bool isSet);
  void SaveFleet(bool isSet = true);  // as it stands
  void SendCSKraPlaceOneKeyFormation();
  static void SendCSKraPlaceGetQuickBotAward() { Ask(msg::CSKraPlaceGetQuickBotAward{}); }

 private:
  void ChangeHero(const std::shared_ptr<FormationData>& changed);
  void OnInfo(const msg::SCKraPlaceGetInfo& told);
  void OnFormations(const msg::SCKraPlaceGetFormation& told);
  void OnFormationSet(const msg::SCKraPlaceSetFormation& reply);
  void OnOneKeyFormation(const msg::SCKraPlaceOneKeyFormation& reply);
  void OnStartBattle(const msg::SCKraPlaceStartBattle& reply);
  void OnBeginBot(const msg::SCKraPlaceBeginBot& reply);
  static void OnQuickBotAward(const msg::SCKraPlaceGetQuickBotAward& reply);

  msg::CommonFormationData Wire(const FormationData& formation, int64_t mainShip, int64_t secondShip) const;
  static void TellNewHeroes(const Fleet& before, const msg::CommonFormationData& now);

  Scope handlers;
  int registCount = 0;
  bool isSaving = false;  // by the last request for a formation
};
