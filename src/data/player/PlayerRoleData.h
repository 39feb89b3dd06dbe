#pragma once
#include "base/Find.h"
#include "base/OrderedMap.h"
#include "data/formations/FormationData.h"
#include "data/player/Me.h"
#include "data/ships/ShipData.h"

struct TableHero;

// The player's heroes, formations and ships. Made anew for each login.
class PlayerRoleData {
 public:
  using Heroes = std::vector<std::shared_ptr<HeroData>>;
  static constexpr int formationSlotNum = 5;

  OrderedMap<int, std::shared_ptr<HeroData>> allHeroInfos;  // one for each row of the table, owned or not
  std::vector<std::shared_ptr<FormationData>> battleFormations;
  std::vector<std::shared_ptr<ArrayData>> arrays;
  std::shared_ptr<FormationData> curSelectFormation;
  int curIndex = 0;
  std::vector<std::shared_ptr<ShipData>> allShips;
  int FinishChapterId = 1;

  void Init();  // once in a login, when the tables are there

  // Heroes.
  void SetData(const std::vector<msg::Ref<msg::Hero>>& heroes);
  void SetData(const std::vector<msg::Ref<msg::HeroPropertyInfo>>& heroInfos);
  void SetBaseProps(const std::vector<msg::Ref<msg::HeroBasePropInfo>>& infos);
  void CheckFightPowerAndSetDirty() { isHaveHeroListDirty = true; }
  std::shared_ptr<HeroData> GetHeroData(int heroId) const;  // owned or not; none without a table row
  std::shared_ptr<HeroData> GetHeroDataByGuid(int64_t guid) const;
  bool CantianHero(int heroId, std::shared_ptr<HeroData>& hero) const;  // whether it is owned
  const Heroes& GetAllHaveHerosDatas() const;
  const Heroes& GetITemUseHero() const { return GetAllHaveHerosDatas(); }
  int64_t GetFightPower() const;
  std::vector<std::shared_ptr<EquipData>> GetAllHeroEquips() const;
  std::vector<msg::Ref<msg::Item>> GetAllHeroEquipItems() const;
  std::shared_ptr<EquipData> GetEquipInHero(int64_t guid) const;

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
  Heroes GetFormationHeros() const;
  int GetSoltIndexByHeroId(int heroId) const;
  std::shared_ptr<HeroData> GetCaptainHero() const;
  // Owned heroes that a picker offers: those that the formation does not hold, and `exceptHeroId`.
  Heroes GetSwitchBattleHeros(const FormationData& formation, bool countingSubFormation, int exceptHeroId = 0) const;
  void ExchangeFormationPos(int curPos, int targetPos);
  void ExchangeAssistPos(int curPos, int targetPos);
  void SetNextFormationServer() { AskForNextFormation(&FormationData::GetBattleHeroCount); }
  void SetNextSubFormationServer() { AskForNextFormation(&FormationData::GetSubBattleHeroCount); }

  // Ships.
  void SetData(const std::vector<msg::Ref<msg::ShipInfo>>& ships);
  void UpdateShipData(const msg::ShipInfo& info);
  void SyncShips(const msg::SCSyncShipInfos& sync);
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
  void AskForNextFormation(int (FormationData::*count)() const);
  bool EachShipOf(int itemId, const std::function<bool(int shipId)>& test, int depth = 0) const;

  mutable Heroes haveHeroList;
  mutable bool isHaveHeroListDirty = true;
};
