/*
 * Answers questions about the jigsaw from the server's last messages and the puzzle tables: which
 * pieces are held, which lines are complete, and which rewards and tasks are still open. Pieces
 * are numbered from 0 row by row, while the tables count rows and columns from 1, and the methods
 * convert between the two.
 */
#include "features/mini_games/puzzle/PuzzleData.h"

#include "base/Find.h"

static const LoginDataEntry<PuzzleData> puzzleDataEntry;

void PuzzleData::RecvSCPuzzleTaskInfo(const msg::SCPuzzleTaskInfo& told) {
  taskTypeNumDict.clear();
  // The two lists run in parallel; entries without a partner are dropped.
  for (size_t i = 0; i < std::min(told.taskTypes.size(), told.taskTypeNums.size()); ++i)
    taskTypeNumDict[told.taskTypes[i]] = told.taskTypeNums[i];
  alreadyTaskRewards = told.alreadyTaskRewards;
}

int PuzzleData::Amount(int piece) const {
  const int* amount = At(info.fragNums, piece);
  return amount ? *amount : 0;
}

// Place 2 of row 1 is piece 7, and place 2 of column 1 is piece 11.
int PuzzleData::PieceAt(Line line, int number, int place) {
  return line == Row ? number * MAX_COL + place : place * MAX_COL + number;
}

std::string PuzzleData::CodeOf(int piece) {
  // Piece 7 has 7 / 5 = 1 and 7 % 5 + 1 = 3, which gives "B3".
  return fmt::format("{}{}", static_cast<char>('A' + piece / MAX_COL), piece % MAX_COL + 1);
}

const TablePuzzleFragment* PuzzleData::Fragment(int piece) const {
  if (piece < 0 || piece >= Pieces) return nullptr;
  for (const auto* row : PuzzleRewardBlo::GetAllTablePuzzleFragments()) {
    if (row->chapterId != info.currChapter) continue;
    if (row->row == piece / MAX_COL + 1 && row->col == piece % MAX_COL + 1) return row;
  }
  return nullptr;
}

const TablePuzzleFragment* PuzzleData::Picture() const {
  // Row 0 and column 0 mark the whole picture, which no piece can match since theirs start at 1.
  for (const auto* row : PuzzleRewardBlo::GetAllTablePuzzleFragments())
    if (row->chapterId == info.currChapter && row->row == 0 && row->col == 0) return row;
  return nullptr;
}

const TablePuzzleReward* PuzzleData::Reward(Line line, int number) const {
  int place = 0;
  // place advances only on rows of this chapter and line type, so number picks the nth such row in
  // table order.
  for (const auto* row : PuzzleRewardBlo::GetAllTablePuzzleReward())
    if (row->chapterId == info.currChapter && row->type == int{line} && place++ == number) return row;
  return nullptr;
}

bool PuzzleData::HaveRewardActived(Line line, int number) const {
  // A row has one place for each column, and a column one for each row.
  return std::ranges::all_of(std::views::iota(0, line == Row ? MAX_COL : MAX_ROW),
                             [&](int place) { return Amount(PieceAt(line, number, place)) >= 1; });
}

bool PuzzleData::HaveRewardTaken(Line line, int number) const {
  const auto* reward = Reward(line, number);
  return reward && std::ranges::count(info.alreadyRewards, reward->id) > 0;
}

bool PuzzleData::AnyActiveRewardNoTaken() const {
  for (const Line line : {Column, Row})
    for (int i = 0; i < MAX_ROW; ++i)
      if (Reward(line, i) && HaveRewardActived(line, i) && !HaveRewardTaken(line, i)) return true;
  return false;
}

const TablePuzzleChapter* PuzzleData::Chapter() const {
  return PuzzleRewardBlo::GetTablePuzzleChapterByChapterId(info.currChapter);
}

int PuzzleData::MaxChapterId() {
  // Stays -1 when there are no chapters.
  int last = -1;
  for (const auto* row : PuzzleRewardBlo::GetAllTablePuzzleChapters()) last = std::max(last, int{row->chapterId});
  return last;
}

bool PuzzleData::HaveCurChapterPassed() const {
  return std::ranges::all_of(info.fragNums, [](int amount) { return amount >= 1; });
}

bool PuzzleData::IsFinished(const TablePuzzleTask& task) const {
  // A kind of task without reported progress counts as unfinished.
  const auto progress = taskTypeNumDict.find(task.type);
  return progress != taskTypeNumDict.end() && progress->second >= task.num;
}

bool PuzzleData::IsRewarded(const TablePuzzleTask& task) const {
  return std::ranges::count(alreadyTaskRewards, task.id) > 0;
}

bool PuzzleData::HaveTaskRewardUnTaken() const {
  return std::ranges::any_of(PuzzleRewardBlo::GetAllTablePuzzleTasks(),
                             [this](const auto* task) { return IsFinished(*task) && !IsRewarded(*task); });
}
