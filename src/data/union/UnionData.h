#pragma once
#include "base/OrderedMap.h"
#include "data/LoginDataOf.h"
#include "protocol/union.h"

namespace msg {
struct SCHaveUnionTask;
struct SCTRStrongerChangeToAllUnionInSence;
struct UnionTrainRoomSkill;
}

struct UnionState {
  // The player's part in it.
  int64_t unionId = 0;  // 0: the player has none
  msg::UnionPlayerType identity = {};
  int contribution = 0;
  bool micAuthority = false;  // may speak in its voice channel
  bool haveUnionTask = false;
  int leftTaskAll = 0, leftTaskHaveDo = 0;
  int demandTimes = 0, giveTimes = 0;  // of resources, today

  std::string unionName, unionNotice, unionDeclaration;
  int unionLev = 0, unionExp = 0, curMember = 0, maxMember = 0;
  bool isNameRepeated = false;  // it must be changed
  int isCloseApply = 0, lackUnionFundDay = 0;

  // The sea war: its flag, and whether the player and the union take part.
  std::string ufIconName;
  bool isPlayerGuildUSF = false, isUnionGuildUSF = false;

  // The strongest member, whose figure stands in the manor.
  std::string strongerName;
  int strongerModel = 0, strongerFashionId = 0;

  OrderedMap<msg::UnionBuilding, msg::Ref<msg::UnionBuildingInfo>> buildingDict;
  OrderedMap<int, int64_t> unionResDict;  // by UnionCurrencyType
  OrderedMap<int, msg::Ref<msg::UnionTrainRoomSkill>> allSkills;
};

// The player's union.
class UnionData : public LoginDataOf<UnionState> {
 public:
  void Listen() override;

  void InitUnion(const msg::Ref<msg::UnionPlayerInfo>& myInfo, const msg::Ref<msg::UnionBaseInfo>& unionInfo);
  void ClearUnionInfo();  // buildings, resources and skills stay
  void UpdateMyUnionInfo(const msg::Ref<msg::UnionPlayerInfo>& info);
  void UpdateUnion(const msg::Ref<msg::UnionBaseInfo>& info);
  void UpdateStrongerInfo(std::string name, int model, int64_t playerId, int fashionId);
  void ResetUnionTaskState() { haveUnionTask = false; }
  int IsCloseApply() const { return isCloseApply; }
  int LackUnionFunDay() const { return lackUnionFundDay; }

  void UpdateBuildingInfo(msg::UnionBuilding build, msg::Ref<msg::UnionBuildingInfo> info);
  void UpdateBuildingInfo(const std::vector<msg::Ref<msg::UnionBuildingInfo>>& buildings);
  msg::Ref<msg::UnionBuildingInfo> GetBuildingInfo(msg::UnionBuilding build) const;
  int GetBuildingLev(msg::UnionBuilding build) const;
  std::vector<msg::Ref<msg::UnionBuildingInfo>> GetAllBuildings() const;
  int GetBuildingUpgradingCount() const;

  void UpdateUnionRes(const std::vector<msg::Ref<msg::UnionCurrencyInfo>>& list);
  int64_t GetUnionRes(msg::UnionCurrencyType type) const { return unionResDict.GetOr(type, 0); }
  static std::string GetUnionResName(int type);
  static std::string_view GetCurrencyIconName(int type);
  void UpdateDemandTimes(int times) { demandTimes = times; }
  void UpdateDemandGiveTimes(int times) { giveTimes = times; }
  int GetDemandTimes() const { return demandTimes; }
  int GetDemandGiveTimes() const { return giveTimes; }

  void UpdateTrainSkill(const std::vector<msg::Ref<msg::UnionTrainRoomSkill>>& skills);
  void RefreshSkill(const msg::Ref<msg::UnionTrainRoomSkill>& skill);  // only one that is known

 private:
  void ListenToBuildings();
  void RecriveUnionChangeStronger(const msg::SCTRStrongerChangeToAllUnionInSence& push);
  void ReceiveSCHaveUnionTask(const msg::SCHaveUnionTask& push);
  void ReceiveSCKickOutUnion(const msg::SCKickOutUnionToPlayer& push);
};
