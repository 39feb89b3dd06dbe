/*
 * Declares the bag of pieces and the task list, each as a page with the cell it repeats. A cell is
 * filled by its page and hands presses back through a callback, so requests and selection stay
 * with the page. Neither page keeps a copy of the progress: both read it from PuzzleData.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/mini_games/puzzle/PuzzleData.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardMarks.h"

class PuzzleChipCell : public Component {
 public:
  void FillCell(int piece);
  void SetSelected(bool isSelected) { selectBar.SetActive(isSelected); }
  Callback<void()> clicked;

 private:
  void Click() { clicked(); }

  Ui<Button> button{this, "button", &PuzzleChipCell::Click};
  Ui<Text> code{this, "code"}, num{this, "num"};
  Ui<Node> inActiveIcon{this, "inActiveIcon"}, selectBar{this, "selectBar"};
};

// The bag of pieces: those with spare copies first, the missing ones last.
class PuzzleChipPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  // Takes a position in the sorted list, which usually differs from the number of the piece.
  void ClickPiece(int place);

  Cell<PuzzleChipCell> content{this, "content"};
};

class PuzzleTaskCell : public Component {
 public:
  void SetTaskInfo(const TablePuzzleTask& task, Callback<void()> clickCallback);

 private:
  void GetReward() { onClaim(); }

  Ui<Text> taskName{this, "taskName"}, desc{this, "desc"};
  Ui<Text> pieces{this, "pieces"}, jokers{this, "jokers"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<RewardMarks> marks{this, "marks", &PuzzleTaskCell::GetReward};
  // Replaced on each SetTaskInfo, so a cell that is filled again claims its new task.
  Callback<void()> onClaim;
};

// Tasks in other games that give pieces.
class PuzzleTaskPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void UpdateTaskPanel(const msg::SCPuzzleTaskInfo& told);
  void ShowRewardPanel(const msg::SCPuzzleGetTaskReward& reply);
  // Returns pointers to table rows, ordered by the progress PuzzleData holds at that moment.
  static std::vector<const TablePuzzleTask*> SortTaskCells();

  Cell<PuzzleTaskCell> content{this, "content"};
};
