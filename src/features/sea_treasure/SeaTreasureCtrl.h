#pragma once
#include "base/Date.h"
#include "data/LoginData.h"
#include "engine/routines/Routine.h"
#include "protocol/sea_treasure.h"

// The hunt for treasure on a map of the sea. The server runs it; this keeps what it told, asks, and leads to the pages.
// Two modes share the map. In the first the player hunts with a crew, a ship and equipment from a pool, steers the ship
// and meets others at sea ("HideTreasure"). In the second they choose what to take along, and search areas.
class SeaTreasureCtrl : public LoginData {
 public:
  static constexpr const char *MapPage = "SeaMysteryMainPage", *ChoicePage = "SeaMysteryPage",
                              *FormationPage = "SeaFormationPage";
  static SeaTreasureCtrl& Instance() { return Data<SeaTreasureCtrl>(); }
  void Listen() override;
  void Reset() override;

  bool isShipOut = false;
  int shipOutTimes = 0;

  // Of the hunt with a crew.
  std::vector<int> heroList, shipList;                              // unlocked in the pools
  msg::Ref<msg::SeaAreaInfo> hideAreaInfo;                          // the map as it is now; none before the ship is out
  Date GameEndTime;                                                 // on the player's own clock face
  bool isHuntOver = false;                                          // the server has closed it
  std::vector<msg::Ref<msg::HideTreasureEquip>> equipList() const;  // four plain pieces while nothing is unlocked
  void SetEquipList(std::vector<msg::Ref<msg::HideTreasureEquip>> value) { _equipList = std::move(value); }
  msg::Ref<msg::HideTreasureFormation> Formation();  // the one on this device; none before the first
  static void SetFormation(const msg::Ref<msg::HideTreasureFormation>& formation);
  std::string WhatWasFound() const;  // since the ship left, as a line of words; empty for nothing

  // Of the search of areas.
  enum SelectItemType { HERO = 1, EQUIP, GEM, SHIP, MATERIAL };
  std::vector<msg::Ref<msg::SelectItemModel>> selectItems;  // what there is to choose from
  int refreshTimes = 0;
  const msg::Ref<msg::WholeSeaAreaInfo>& areaInfo() const { return _areaInfo; }
  bool IsSearch() const { return _areaInfo && !hideAreaInfo; }  // the map is that of the areas
  void SetAreaInfo(const msg::Ref<msg::WholeSeaAreaInfo>& info);
  int GetShipId() const;  // the chosen one

  // To the pages.
  void EnterSeaTreasureScene();  // what the player does in the world ends
  void EnterSeaMysteryPage();
  void EnterSeaFormationPage() { Enter(FormationPage, true); }

  // What the player asks for.
  static void SendEnterHideTreasure();
  static void SendUnlockHero();
  static void SendUnlockEquip();
  static void SendUnlockShip();
  static void BuyHero();  // after asking about the price
  static void BuyEquip();
  static void BuyShip();
  void SendHideTreasureShipOut();
  void SendOpenBox(int type, int positionId);                          // of a chest that is on the map; it goes
  static void SendHideTreasureFire(bool playerOpera, int positionId);  // a shell has hit that unit, or came from it

  static void SendEnterSeaArea();
  static void SendRefreshSelectItem();
  void SendShipOut();
  static void SendSearch(int type, int areaId, int positionId);
  static void SendMissionDispatch(int type);
  void SendGetMissionReward();
  static void SendGetSelectedReward(int node);
  static void SendShipReturn();
  static void SendShipFight(int areaId, int positionId);

  // In both modes.
  void TellPosition(const Vec3& position);
  static void SendLeaveHideTreasure();

 private:
  static void ClearPreSceneLogic();
  void ClearLocalData();
  void Enter(const char* page, bool removesCurrent);
  static Routine OpenBehindSweep(const char* page, bool removesCurrent);
  static void ToBattle();
  static Routine ShowGains(std::vector<msg::Ref<msg::ItemBase>> gains);
  template <class M>
  void TakeCounts(const M& told);

  // SeaTreasureNews.cpp: what the server says.
  void ReceivedEnterSeaArea(const msg::SCEnterSeaArea& reply);
  void ReceivedRefreshSelectItem(const msg::SCRefreshSelectItem& reply);
  void ReceivedSearch(const msg::SCSearch& reply);
  void ReceivedMissionDispatch(const msg::SCMissionDispatch& reply);
  void ReceivedShipReturn(const msg::SCShipReturn& reply);
  void ReceivedEnterHideTreasure(const msg::SCEnterHideTreasure& reply);
  void ReceivedHideTreasureShipOut(const msg::SCHideTreasureShipOut& reply);
  void ReceivedUnlockHero(const msg::SCUnlockHero& reply);
  void ReceivedUnlockEquip(const msg::SCUnlockEquip& reply);
  void ReceivedUnlockShip(const msg::SCUnlockShip& reply);
  void ReceivedOpenBox(const msg::SCOpenBox& reply);
  void ReceivedHideTreasureFire(const msg::SCHideTreasureFire& reply);
  void ReceivedHideTreasureRes(const msg::SCHideTreasureRes& push);
  void ReceivedHideTreasurePlunder(const msg::SCHideTreasurePlunder& reply);
  void ReceivedHideTreasureSyncHp(const msg::SCHideTreasureSyncHp& push);

  // The map is built anew after each battle, so its record is kept up to date.
  using Boxes = std::vector<msg::Ref<msg::BoxInfo>>;
  void AddUnits(const Boxes& boxes);
  void NoteStates(const std::vector<msg::Ref<msg::HideTreasureStateUpdate>>& states);
  void NoteGone(int positionId);
  void NoteHp(int hp, int maxHp);
  void NoteFinds(const std::vector<msg::Ref<msg::ItemBase>>& things);

  msg::Ref<msg::HideTreasureFormation> _formation;
  std::vector<msg::Ref<msg::HideTreasureEquip>> _equipList;
  msg::Ref<msg::WholeSeaAreaInfo> _areaInfo;
  std::map<std::string, int64_t> found;
  Running entering, showingGains;
};
