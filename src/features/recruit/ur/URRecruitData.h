#pragma once
#include "data/LoginDataOf.h"
#include "features/recruit/video/VideoRecruitTableUtility.h"
#include "tables/ItemStrings.h"

struct TableURRecruitConfig;
struct TableURRecruitUI;
namespace msg {
struct SCDoURRecruit;
struct SCGetURRecruitInfo;
struct SCGetURRecruitRecord;
struct SCGetURRecruitSingleReward;
struct URRecruitInfo;
struct URRecruitRecord;
}

struct URRecruitReward {
  const TableURRecruitConfig* config = nullptr;
  bool hasGets = false;  // it has been received
};

// How far the player is on the way to the next reward.
struct URRewardProgress {
  float progress = 0;
  std::string rewardIcon;  // a texture type and a name: "5,item_214011"
  int nextDoTimes = 0;
  bool canGetReward = false, allGet = false;
};

struct URRecruitState {
  msg::Ref<msg::URRecruitInfo> info;  // none before the first reply
  std::vector<msg::Ref<msg::URRecruitRecord>> records;
  ItemList getResults;  // of the last recruit, until they are shown
};

// The pool of a single hero of the rarest kind.
class URRecruitData : public LoginDataOf<URRecruitState> {
 public:
  static URRecruitData& Instance() { return Data<URRecruitData>(); }
  void Listen() override;

  // What the pool's page hears.
  Callback<void()> OnOpenPage, OnRefreshDoTimes, OnOpenRecord;
  Callback<void()> OnGetURShowUR;  // the hero was won, and is to be shown first

  void CSDoURRecruit(int mode);  // or offers the tickets that are missing
  void CSGetURRecruitSingleReward(int doTimes) const;
  void CSGetURRecruitRecord() const;

  const TableURRecruitUI* CurHeroUI() const;
  int HeroId() const;
  std::vector<URRecruitReward> RewardsStates() const;
  std::vector<URRecruitReward> CurrentRewardProgressConfig() const;  // those that were received come last
  URRewardProgress CurrentRewardProgress() const;
  VideoRecruitTableUtility::VideoTable GetVideoTable() const;

 private:
  void SCGetURRecruitInfo(const msg::SCGetURRecruitInfo& reply);
  void SCDoURRecruit(const msg::SCDoURRecruit& reply);
  void SCGetURRecruitSingleReward(const msg::SCGetURRecruitSingleReward& reply);
  void SCGetURRecruitRecord(const msg::SCGetURRecruitRecord& reply);
  bool HasWonHero(const ItemList& get) const;
  void OnGetURShowResult();
};
