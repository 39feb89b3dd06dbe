#pragma once
#include "base/Find.h"
#include "base/OrderedMap.h"
#include "base/SharedList.h"
#include "data/formations/FormationData.h"
#include "data/player/Me.h"
#include "data/progress/RoleChapters.h"
#include "data/ships/ShipData.h"

// The player's heroes, formations, ships and chapters. Made anew for each login.
class PlayerRoleData : public RoleChapters {
 public:
  using OwnedHeroes = SharedList<std::shared_ptr<HeroData>>;
  static constexpr int formationSlotNum = 5;

  OrderedMap<int, std::shared_ptr<HeroData>> allHeroInfos;  // one for each row of the table, owned or not
  std::vector<std::shared_ptr<FormationData>> battleFormations;
  std::vector<std::shared_ptr<ArrayData>> arrays;
  std::shared_ptr<FormationData> curSelectFormation;
  int outSideShowFashionId = 0;  // of the hero that the player shows in the world; 0: the captain of the formation
  std::vector<std::shared_ptr<ShipData>> allShips;
  Heroes demoHeroSet;                                            // all that were lent, also those whose time is over
  std::vector<msg::Ref<msg::DemoHeroFormation>> demoFormations;  // of the modes, one for each type

  void Init();  // once in a login, when the tables are there
  void Clear();
  using RoleChapters::SetData;

  // Heroes.
  void SetData(const std::vector<msg::Ref<msg::Hero>>& heroes);
  void SetData(const std::vector<msg::Ref<msg::HeroPropertyInfo>>& heroInfos);
  void SetBaseProps(const std::vector<msg::Ref<msg::HeroBasePropInfo>>& infos);
  void CheckFightPowerAndSetDirty() { isHaveHeroListDirty = true; }
  std::shared_ptr<HeroData> GetHeroData(int heroId) const;  // owned or not; none without a table row
  std::shared_ptr<HeroData> GetHeroDataByGuid(int64_t guid) const;
  bool CantianHero(int heroId, std::shared_ptr<HeroData>& hero) const;  // whether it is owned
  const auto& GetAllHeroDatas() const { return allHeroInfos; }
  OwnedHeroes GetAllHaveHerosDatas() const;  // in the order of the table
  OwnedHeroes GetITemUseHero() const { return GetAllHaveHerosDatas(); }
  int64_t GetFightPower() const;  // of the current formation
  bool IsSkillCanLevelUp(const HeroData&) const { return false; }

  // Equipment, on heroes and in the bags.
  Equips GetAllHeroEquips() const;
  EquipItems GetAllHeroEquipItems() const;
  EquipItems GetHeroEquipItemByType(int type) const;
  std::shared_ptr<EquipData> GetEquipInHero(int64_t guid) const;
  std::shared_ptr<EquipData> EquipDataInBagByGuid(int64_t guid) const;
  std::shared_ptr<EquipData> GetFirstInBagEquipById(int equipId) const;
  std::shared_ptr<EquipData> GetEquipByGuid(int64_t guid, bool isAllBag) const;  // logs where it is nowhere
  Equips GetAllEquips(bool isIdetify) const;
  EquipItems GetAllEquipItems() const;
  EquipItems GetEquipItemsByType(int type) const;
  Equips GetAllEquipsByType(int type, bool isIdetify) const;

  // Heroes that are lent for a while.
  void SyncDemoHero(const std::vector<msg::Ref<msg::DemoHero>>& demoHeros);
  void CleanAndSyncDemoHero(const msg::Ref<msg::DemoHero>& demoHero);  // those whose time is over leave all formations
  void UpdateDemoHeroLevel(int level);
  Heroes GetDemoHeroList() const { return All(demoHeroSet, &HeroData::IsValidDemoHero); }
  void SyncDemoFormation(const std::vector<msg::Ref<msg::DemoHeroFormation>>& heroFormations);  // all of them anew
  void SetDemoFormation(const msg::Ref<msg::DemoHeroFormation>& entry);  // also empties the slots that it does not name
  void UpdateDemoFormation(const msg::Ref<msg::DemoHeroFormation>& entry);
  msg::Ref<msg::DemoHeroFormation> GetDemoHeroFormation(int formationType, int formationId) const;
  static void CleanFormationDemoData(FormationData& formation);
  void ResetDemoData();

  // Formations, by their index 0 to 4, and layouts.
  void SetPlayerFormation(const std::vector<msg::Ref<msg::PlayerFormation>>& formations,
                          const std::vector<msg::Ref<msg::FormationLevel>>& levels, int currentIndex);
  void SCFormationUpdate(const msg::SCFormationUpdate& update);
  void UnlockFormation(int index);
  void UnlockArray(const std::vector<int>& arrayIds);
  void SelectArray(int formationIndex, int arrayId);
  void SelectCurFormationArray(int arrayId);
  void UpdateCurFormation(int index);
  void UpdateCurFormation(std::shared_ptr<FormationData> formation);
  std::shared_ptr<FormationData> GetCurFormationData() const { return curSelectFormation; }
  std::shared_ptr<FormationData> GetFormationDataById(int index) const {
    return Find(battleFormations, &FormationData::formationId, index);
  }
  std::shared_ptr<ArrayData> GetArrayDataById(int arrayId) const { return Find(arrays, &ArrayData::arrayId, arrayId); }
  const auto& GetAllBattleFormations() const { return battleFormations; }
  const auto& GetAllArrayData() const { return arrays; }
  std::vector<BattleSlot> GetCurFormationBattleHeros() const;
  Heroes GetFormationHeros() const;
  int GetSoltIndexByHeroId(int heroId) const;
  std::shared_ptr<HeroData> GetCaptainHero() const;  // whom the player shows outside, owned or not
  // Owned heroes that a picker offers: those that the formation does not hold, and `exceptHeroId`.
  Heroes GetSwitchBattleHeros(const FormationData& formation, bool countingSubFormation, int exceptHeroId = 0) const;
  Heroes GetSwitchBattleHeros(int formationId, bool countingSubFormation) const;
  void ExchangeFormationPos(int curPos, int targetPos);
  void ExchangeAssistPos(int curPos, int targetPos);

  // Ships.
  void SetData(const std::vector<msg::Ref<msg::ShipInfo>>& ships);
  void UpdateShipData(const msg::ShipInfo& info);
  void SyncShips(const msg::SCSyncShipInfos& sync);
  void AddShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos);
  void DeleteShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos);
  void RefreshShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos);  // adds none
  std::shared_ptr<ShipData> GetShipDataByGuid(int64_t guid) const { return Find(allShips, &ShipData::guid, guid); }
  auto GetShipDataById(int shipId) const { return All(allShips, &ShipData::shipId, shipId); }
  std::shared_ptr<ShipData> GetFleetShipDataById(int shipId) const;
  auto GetAllHaveShipData() const { return All(allShips, &ShipData::IsGet); }
  auto GetHaveShipsByShipId(int shipId) const { return All(GetAllHaveShipData(), &ShipData::shipId, shipId); }
  bool IsShipUnlock(int shipId) const { return !GetHaveShipsByShipId(shipId).empty(); }
  auto GetHaveShipFleets() const { return All(GetAllHaveShipData(), &ShipData::IsSelect); }
  std::vector<std::shared_ptr<ShipData>> GetCanSetFleetShipId(int shipId) const;
  auto GetAllCanTradeShip() const {
    return All(GetHaveShipFleets(), &ShipData::tradeState, msg::ShipTradeState::IN_IDLE);
  }
  std::vector<std::shared_ptr<ShipData>> GetCanSellAllShip() const;
  std::shared_ptr<ShipData> GetCreateShipdata() const;
  std::shared_ptr<ShipData> GetCreatingShip(int shipId) const;
  std::shared_ptr<ShipData> GetFightShipData() const { return Find(allShips, &ShipData::IsFight); }
  std::vector<std::shared_ptr<ShipData>> GetShipFleets() const;  // the fleet, then what else the manual shows
  bool CheckIsShipItem(int itemId) const;
  bool CheckIsShipAndHave(int itemId) const;

 private:
  void InitFormationData();
  bool EachShipOf(int itemId, const std::function<bool(int shipId)>& test, int depth = 0) const;

  mutable OwnedHeroes haveHeroList;
  mutable bool isHaveHeroListDirty = true;
  mutable std::unordered_map<int64_t, std::shared_ptr<HeroData>> foundByGuid;  // checked before it is believed
};
