/*
 * Adapts the ladder's daily task page and item to auto-chess by overriding their hooks. The page
 * holds the lock state and the item asks for it, so a finished task offers either its reward or
 * the way to the card.
 */
#pragma once
#include "features/pvp/ladder/LadderDailyTaskPage.h"

// A weekly task of auto-chess. Those of the chess club are paid out only to its members.
class ChessWeeklyTaskItem : public LadderDailyTaskItem {
 public:
  bool CanReceive() const override { return IsDone() && !IsLocked(); }

 protected:
  void UpdateTaskDesc(int taskId) override;
  void UpdateTaskReward(int taskId) override;
  void UpdateUITaskProgress(int taskId, int64_t taskProgress) override;
  void UpdateUIBtnState() override;
  void OnClickReceiveBtn() override;

 private:
  void OpenActiveMonthCard() { OpenPage("ChessCitationPage"); }
  bool IsLocked() const;

  Ui<Button> activeMonthCardBtn{this, "activeMonthCardBtn", &ChessWeeklyTaskItem::OpenActiveMonthCard};
};

// What auto-chess asks for this week.
class ChessWeeklyTaskPage : public LadderDailyTaskPage {
 public:
  void NotifyCoverPageRemove() override;
  // With monthCardTasks {7} and no card, task 7 is locked and task 8 is not. With the card nothing
  // is locked.
  bool IsLocked(int taskId) const { return !HasChessMonthCard && monthCardTasks.contains(taskId); }

 protected:
  void Register() override;
  void RequrestTaskInfo() override;
  // Each item is a copy of the chessTask template, handed back as its base type.
  LadderDailyTaskItem& CreateItem() override { return chessTask.Copy(); }
  int RedPointType() const override;

 private:
  Cell<ChessWeeklyTaskItem> chessTask{this, "chessTask"};
  std::set<int> monthCardTasks;
  bool HasChessMonthCard = false;
};
