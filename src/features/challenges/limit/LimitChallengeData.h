#pragma once
#include "features/challenges/bloody_fight/BFRun.h"
#include "protocol/activity.h"
#include "tables/ItemStrings.h"

// What the player gets for their points.
struct BF2Reward {
  enum State { NotReached = 1, CanGet, Claimed };

  int id = 0, score = 0;
  ItemList items;
  int state = NotReached;
};

struct LimitChallengeState {
  std::vector<BF2Reward> rewards;
  std::optional<BF2Reward> changedRewardData;  // as it was when it was asked for
  int lastCurLv = 0;                           // 0: a change of level is not worth showing
  int todayResetNum = 0, freeResetNum = 0;     // those that were paid for today, and those left that cost nothing
  int integral = 0;
  int tempSelectLv = 0;  // the level that the player looks at
  bool isSwip = false;   // a sweep is under way
};

// A ladder of levels, each with three conditions to meet. It is fought with healthy heroes, and may be begun anew.
class LimitChallengeData : public BFRun, public LimitChallengeState {
 public:
  static LimitChallengeData& Instance() { return Data<LimitChallengeData>(); }
  LimitChallengeData() : BFRun("BF2") {}
  void Listen() override;
  void Reset() override;

  int RequiredHeroLevel() const override;
  int CheckCanSwipLevelCount() const;            // how many levels a sweep would take; 0: none
  std::vector<BF2Reward> GetBF2Rewards() const;  // those to be claimed first, and those claimed last

  // What is asked of the server, after its questions to the player.
  static void CSLimitChallengeInfo();
  void CSLimitChallengeFight() const;
  void CSLimitChallengeFightSwip() const;
  void CSResetLimitChallenge() const;
  void CSGetTimelimitReward(int id);

 private:
  using RewardStates = std::vector<msg::Ref<msg::LimitChallengeRewardState>>;

  void SetData(const msg::SCLimitChallengeInfo& info);
  void SetLevels(const msg::SCLimitChallengeInfo& info);
  void SetRewardData(const RewardStates& states, int points);
  void OnFight(const msg::SCLimitChallengeFight& started);
  void OnSwept(const msg::SCLimitChallengeLevelReward& result);
  void OnRewardTaken(const msg::SCGetTimelimitReward& told);
  std::string UnmetCondition() const;  // that the player can do something about; else nothing
  void GoFight() const;
};
