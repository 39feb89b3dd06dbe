#pragma once
#include "data/LoginDataOf.h"
#include "protocol/puzzle.h"
#include "queries/PuzzleRewardBlo.h"

struct Jigsaw {
  msg::SCPuzzleInfo info;
  std::map<int, int> taskTypeNumDict;     // the progress of each kind of task
  std::vector<int> alreadyTaskRewards{};  // tasks whose reward was taken
};

// The jigsaw as the server keeps it: the chapter's picture of five by five pieces, what is held of each, and which
// rewards were taken. A piece lies on the board from its first copy on; the others are spare.
class PuzzleData : public LoginDataOf<Jigsaw> {
 public:
  static constexpr int MAX_ROW = 5, MAX_COL = 5, Pieces = MAX_ROW * MAX_COL;
  enum Line { Row, Column };

  static PuzzleData& Instance() { return Data<PuzzleData>(); }

  void RecvSCPuzzleTaskInfo(const msg::SCPuzzleTaskInfo& told);

  int Amount(int piece) const;
  int Spare(int piece) const { return std::max(Amount(piece) - 1, 0); }
  static int PieceAt(Line line, int number, int place);  // of a row or column, all from 0
  static std::string CodeOf(int piece);                  // "B3"
  const TablePuzzleFragment* Fragment(int piece) const;  // none where the table's row stands elsewhere
  const TablePuzzleFragment* Picture() const;

  const TablePuzzleReward* Reward(Line line, int number) const;  // from 0
  bool HaveRewardActived(Line line, int number) const;           // it is complete
  bool HaveRewardTaken(Line line, int number) const;
  bool AnyActiveRewardNoTaken() const;

  const TablePuzzleChapter* Chapter() const;
  static int MaxChapterId();
  bool HaveCurChapterPassed() const;
  bool IsPassRewardTaken() const { return info.passRewardState == 1; }

  bool IsFinished(const TablePuzzleTask& task) const;
  bool IsRewarded(const TablePuzzleTask& task) const;
  bool HaveTaskRewardUnTaken() const;
};
