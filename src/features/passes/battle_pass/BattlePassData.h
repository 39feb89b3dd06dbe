#pragma once
#include "data/LoginDataOf.h"
#include "features/passes/battle_pass/TableBattlePassBlo.h"
#include "network/Talk.h"
#include "protocol/passes.h"

struct BattlePassState {
  int curLv = 0, curExp = 0;  // within the level
  int curWeekExp = 0;         // from the week's tasks, which give only so much
  int curType = 0;            // 0: the free pass alone
  int curActive = 0;          // points of the day's tasks
  int remainBuyLv = 0, openShop = 0;
  int64_t endTime = 0;
  int LastLv = 0, LastExp = 0, LastActive = 0;                     // before the last change, for what runs from there
  std::vector<msg::Ref<msg::NavigationPassLevelItem>> levelItems;  // of level 1, 2 and so on
  std::vector<msg::Ref<msg::NavigationPassActiveItem>> activeItems;
  std::vector<msg::Ref<msg::NavigationPassTaskItem>> taskItems;
};

// The season's pass: levels with a free and a paid reward, and tasks that lead there. The events ON_BP_... tell what
// has changed.
class BattlePassData : public LoginDataOf<BattlePassState> {
 public:
  using Tasks = std::vector<msg::Ref<msg::NavigationPassTaskItem>>;
  static BattlePassData& Instance() { return Data<BattlePassData>(); }
  void Listen() override;

  static void CSEnternNavigationPass() { Ask(msg::CSEnterNavigationPass{}); }
  static void CSGetLevelReward(int level) { Ask(msg::CSGetLevelReward{.level = level}); }
  static void CSGetLevelRewardOneKey() { Ask(msg::CSGetLevelRewardOneKey{}); }
  static void CSBuyPass(int passType) { Tell(msg::CSBuyPass{.type = passType}); }  // the payment may take its time
  static void CSBuyLevel(int toLevel) { Ask(msg::CSBuyLevel{.buyNum = toLevel}); }
  static void CSGetTaskReward(int taskType) { Ask(msg::CSGetTaskReward{.taskType = taskType}); }
  static void CSGetActiveReward(int id) { Ask(msg::CSGetActiveReward{.id = id}); }

  msg::Ref<msg::NavigationPassLevelItem> GetLvItem(int index) const;  // none beyond the list
  const TableNavigationPassLevel* GetPassLevel(int level) const;
  int GetMaxLevel() const;
  float Progress(int level, int exp) const;  // of the way to the next level; 1 at the last one
  int64_t PriceOfLevels(int toLevel) const;
  int GetDataVersion() const;  // which season; -1 before it was told

  Tasks DailyTaskItems() const;
  Tasks WeeklyTaskItems() const;

  bool GetOpenStateById(int targetId) const;  // whether what a task leads to is open today
  bool GetGoBtnStateById(int targetId) const;

 private:
  void SCEnterNavigationPass(const msg::SCEnterNavigationPass& reply);
  void SCGetLevelReward(const msg::SCGetLevelReward& reply);
  void SCGetLevelRewardOneKey(const msg::SCGetLevelRewardOneKey& reply);
  void SCBuyPass(const msg::SCBuyPass& reply);
  void SCBuyLevel(const msg::SCBuyLevel& reply);
  void SCGetTaskReward(const msg::SCGetTaskReward& reply);
  void SCGetActiveReward(const msg::SCGetActiveReward& reply);
  void NoteLast();
  void Changed() const;
  Tasks TasksOfType(int type) const;
};
