#pragma once
#include "data/LoginDataOf.h"
#include "engine/routines/Routine.h"
#include "tables/ItemStrings.h"

namespace msg {
struct PromoteRecruitItem;
struct RecruitInfo;
struct SCDoRecruit;
struct SCGetAdditionalReward;
struct SCGetRecruitInfo;
struct SCGetSpecialRecruitExchangeReward;
struct SCGetSuperiorRecruitReward;
struct SCSaveClassicCustomRecruitWishlist;
}

using RecruitPool = msg::Ref<msg::RecruitInfo>;

struct CustomSelectHeroState {
  int heroId = 0;
  int state = 0;  // 1: still wished for, 2: drawn
};

struct RecruitState {
  std::vector<RecruitPool> recruits;  // one for each open pool
};

// The pools of heroes as the server last told of them. Types and modes are those of the protocol.
class RecruitManager : public LoginDataOf<RecruitState> {
 public:
  static RecruitManager& Instance() { return Data<RecruitManager>(); }
  void Listen() override;

  static Running SendSGetRecruitInfoMsg();  // done when they have been told, or refused
  void SendDoRecruitMsg(int recruitType, int recruitMode, int64_t recruitActivityGuid);
  static void SendGetRewardBoxMsg(const msg::Ref<msg::ItemBase>& item);
  static void SendGetSpecialRecruitExchangeReward(int64_t activityAwardId, int heroId);
  static void ResetOptionalRecruitHeroGroup();
  static void SelectOptionalRecruitHeroGroup(int64_t groupId);
  static void SendSuperiorRewardItem();
  static void SendPromoteRewardItem();
  static void SendGetRecruitSingleRewardItems(int doTimes, int recruitType);
  static void SendGetRecruitAllRewardsItems(int recruitType);
  static void ChangeHeroSelectStates(std::vector<int> heroIds);

  void ReplaceRecruitInfo(const RecruitPool& info);  // it keeps its place

  RecruitPool GetRecruitInfoByType(int recruitType) const;
  static msg::Ref<msg::PromoteRecruitItem> GetAwakeRecruitHeroItem(const RecruitPool& info);

  // Empty where the pool is not open.
  ItemList GetOptionalRecruitHeros() const;
  ItemList GetSuperiorRecruitHeros() const;
  ItemList GetPromoteRecruitHeros() const;
  ItemList GetClassicCustomRecruitHeros() const;
  ItemList GetClassicLimitedRecruitHeros() const;  // with the featured hero
  std::vector<int> GetOptionalRecruitUpHeroIds() const;
  std::vector<int> GetAllUPHeroId() const;
  std::vector<int> GetClassicCustomUPHeroId() const;
  std::vector<int> GetClassicCustomSelectHeros() const;
  std::vector<int> GetClassicLimitedUPHeroId() const;
  std::vector<CustomSelectHeroState> GetHeroSelectStates() const;
  int64_t GetCurOptionalRecruitActivityId() const;

 private:
  void SCGetRecruitInfoCallBack(const msg::SCGetRecruitInfo& reply);
  void SCDoRecruitCallBack(const msg::SCDoRecruit& reply);
  void SCGetAdditionalRewardCallBack(const msg::SCGetAdditionalReward& reply);
  void SCGetSpecialRecruitExchangeReward(const msg::SCGetSpecialRecruitExchangeReward& reply);
  void ReceiveSuperiorReward(const msg::SCGetSuperiorRecruitReward& reply);
  void SaveClassicCustomRecruitWishlist(const msg::SCSaveClassicCustomRecruitWishlist& reply);

  void UpdateRecruitInfo(const RecruitPool& info);  // it becomes the last one
  ItemList HeroesOf(int recruitType) const;
};
