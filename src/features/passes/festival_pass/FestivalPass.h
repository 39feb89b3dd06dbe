#pragma once
#include <array>

#include "protocol/passes.h"
#include "tables/ItemStrings.h"
#include "ui/rewards/CommonTaskItem.h"
#include "ui/rewards/TrackLevelCell.h"

struct TableFestivalBattlePassLevel;

// The pass of a festival as its page knows it. Each level gives something in three lanes: to everybody, for diamonds,
// and for money. The last level pays again for each further share of experience.
class FestivalPass {
 public:
  enum Lane { Free, Currency, Money, LaneCount };
  using Levels = std::vector<msg::Ref<msg::FestivalPassLevelItem>>;

  void Enter(const msg::SCEnterFestivalPass& reply);
  void SetStates(const Levels& items);   // as the server has them
  void SetProgress(int level, int exp);  // what was reached becomes ready
  void SetTasks(const std::vector<msg::Ref<msg::FestivalPassTaskItem>>& items);
  void Unlock(Lane lane, bool isUnlocked) { unlocked[lane] = isUnlocked; }
  void NoteLoopTaken(int exp);  // the last level was claimed at that experience

  int CurLevel() const { return curLevel; }
  int CurLevelExp() const { return curLevelExp; }
  int ShownExp() const;  // of the share that has begun
  int TargetExp() const;
  int LoopRewardLevel() const { return loopRewardLevel; }
  int BuyMaxLevel() const { return buyMaxLevel; }  // the highest before the last
  int SessionId() const { return sessionId; }
  bool IsUnlocked(Lane lane) const { return unlocked[lane]; }
  bool IsAtLoop() const { return curLevel + 1 == loopRewardLevel; }
  bool IsAnyTaskReady() const;

  std::vector<TrackLevel> Track() const;
  std::vector<CommonTaskItemData> Tasks() const;  // what is ready comes first
  ItemList RewardsUpTo(int toLevel) const;        // that buying levels would bring, in all

 private:
  struct Level {
    const TableFestivalBattlePassLevel* row;
    int needExp;  // to the next one
    std::array<ItemList, LaneCount> rewards;
    std::array<RewardState, LaneCount> states{};
  };
  void InitData(int passId);
  int LoopShares(int exp) const { return loopLevelExp > 0 ? exp / loopLevelExp : 0; }
  ItemList RewardsOf(const Level& level, int lane) const;

  std::vector<Level> levels;
  std::vector<CommonTaskItemData> tasks;
  int sessionId = 0, curLevel = 0, curLevelExp = 0;
  int loopRewardLevel = 0, loopLevelExp = 0, buyMaxLevel = 0;
  std::array<int, LaneCount> loopGetTimes{};  // shares that were claimed
  std::array<bool, LaneCount> unlocked{true};
};
