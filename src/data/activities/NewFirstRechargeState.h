#pragma once
#include "data/LoginDataOf.h"
#include "protocol/recharge.h"

enum class ChargeBtnState { ToRecharge, Lock, CanReceive, AlreadyReceive };

using RewardStates = std::vector<msg::Ref<msg::RewardState>>;

struct FirstRechargeOffers {
  bool needShow = false;
  bool theReward = false;  // one of `states` can be received
  RewardStates states;

  // Classic servers have groups of rewards.
  bool classicNeedShow = false;
  std::map<int, msg::Ref<msg::FirstRechargeTaskGroup>> classicData;  // by FirstRechargeTaskGroupType
  int classicRechargeNum = 0;                                        // paid so far
};

// What the first payment earns.
class NewFirstRechargeState : public LoginDataOf<FirstRechargeOffers> {
 public:
  void Listen() override;

  void RefreshData(bool show, RewardStates rewards);
  bool NeedShow() const { return needShow; }
  const RewardStates& GetStates() const { return states; }
  int GetRewardIndex() const;       // of the reward that the page opens on
  int GetStateID(int index) const;  // 0 where there is none
  bool NotCharge() const;
  msg::Ref<msg::RewardState> GetRewardStateByID(int id) const;
  ChargeBtnState GetBtnState(int id) const;

  void RefreshClassicData(const msg::SCRefreshClassicalNewFirstRecharge& push);
  void RefreshClassicStates(int groupType, RewardStates rewards);
  void RefreshClassicRechargeNum(int paid) { classicRechargeNum = paid; }
  msg::Ref<msg::FirstRechargeTaskGroup> GetClassicGroupDataById(int groupType) const;
  const auto& ClassicGroupData() const { return classicData; }
  int ClassicRechargeNum() const { return classicRechargeNum; }
  bool ClassicNeedShow() const { return classicNeedShow; }
  bool ShowTownPageIcon() const { return classicNeedShow; }
};
